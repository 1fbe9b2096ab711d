namespace Quorvel.Game.Data;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EngineBox
{
    /// <summary>Only for the four boxes whose reward carries their star.</summary>
    public static EngineBox? GetBox(ItemTypeEnum type) => EngineSupport.IsBoxEngine(type) ? new EngineBox(Rarities[type]) : null;
}

public static partial class EngineSupport
{
    /// <summary>None for nothing, and for a box, which is opened instead of counted.</summary>
    public static KeyValueItem? CreateKeyValueItem(ItemTypeEnum type, int value) =>
        type == ItemTypeEnum.None || IsBoxEngine(type) ? null : new KeyValueItem((int)type, value);
}

public sealed partial class BaseEngine
{
    public void SetStar(int star) => StarLevel = star;

    public void SetRarity(EngineRarity to) => Rarity = to;

    /// <summary>Becomes the engine of a text with an index; stays as it is for any other.</summary>
    public void ToEngine(string? text)
    {
        if (string.IsNullOrEmpty(text)) return;
        var parts = text.Split('_');
        if (parts.Length < PartsOfText) Log.Error("String engine cannot be splitted");
        else Copy(string.Join('_', parts[..PartsOfText]).ToEngine()!);
    }

    public void Copy(BaseEngine other)
    {
        ID = other.ID;
        Index = other.Index;
        Type = other.Type;
        Rarity = other.Rarity;
        StarLevel = other.StarLevel;
    }
}
