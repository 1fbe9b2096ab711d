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
