using System.Globalization;

namespace Quorvel.Game.Data;

/// <summary>One engine that a player owns: which of the eighteen it is, its star, its rarity and its place in the inventory.</summary>
public sealed partial class BaseEngine(string id, int starLevel, EngineRarity rarity, int index, EngineTypeEnum type) : AQData, IItemData, IPlainReward
{
    private const int PartsOfText = 5;

    /// <summary>An empty one, to be filled from a text.</summary>
    public BaseEngine() : this("", 0, 0, 0)
    {
    }

    public BaseEngine(string id, int starLevel, EngineRarity rarity, EngineTypeEnum type) : this(id, starLevel, rarity, 0, type)
    {
    }

    public string ID { get; set; } = id;

    public int StarLevel { get; set; } = starLevel;

    public EngineRarity Rarity { get; private set; } = rarity;

    /// <summary>1 to 100; 0 is an engine in no inventory.</summary>
    public int Index { get; set; } = index;

    public EngineTypeEnum Type { get; private set; } = type;

    /// <summary>The tables know its ID, star, rarity and type. A damaged text gives one that they don't.</summary>
    [System.Text.Json.Serialization.JsonIgnore]
    public bool IsSound => Enum.IsDefined(Rarity) && Enum.IsDefined(Type) && EngineRankUpSheetSource.GetDictionary().ContainsKey(StarLevel)
        && EnginesSheetSource.GetDictionary().ContainsKey(ID);

    /// <summary>The same engine outside any inventory.</summary>
    public BaseEngine Clone() => new(ID, StarLevel, Rarity, Type);

    IItemData IItemData.Clone() => Clone();

    public void ToUI(ItemInterface cell) =>
        cell.Reset().SetIcon(HangarValue.EngineIconSpriteName(ID)).SetEngineRarity((int)Rarity).SetStar(StarLevel, HangarValue.GetEngineStarSprite(Rarity));

    /// <summary>Rarity counts first, then the star.</summary>
    public bool MoreValuableThan(BaseEngine other) => (Rarity, StarLevel).CompareTo((other.Rarity, other.StarLevel)) > 0;

    /// <summary>As it is saved: "7_3_4_12_1" is ID, star, rarity, index and type.</summary>
    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{ID}_{StarLevel}_{(int)Rarity}_{Index}_{(int)Type}");

    IReadOnlyList<IReward> IReward.GrantBy(BaseCollector collector, Type from, Where_SourceSink where, Why_SourceSink why, string detail) =>
        collector.Claim(this, from, where, why, detail);
}

public static class BaseEngineExtensionMethods
{
    /// <summary>Also reads the older form without an index; none for what is no engine.</summary>
    public static BaseEngine? ToEngine(this string? text)
    {
        if (string.IsNullOrEmpty(text)) return null;
        var parts = text.Split('_');
        if (parts.Length is 4 or 5)
            return new BaseEngine(parts[0], Number(parts[1]), (EngineRarity)Number(parts[2]), parts.Length == 5 ? Number(parts[3]) : 0,
                (EngineTypeEnum)Number(parts[^1]));
        Log.Error("String engine cannot be splitted");
        return null;
    }

    private static int Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}

/// <summary>What happened to an engine, as the server is told.</summary>
public static class EngineAction
{
    public const string BUY = "buy";
    public const string CLAIM = "claim";
    public const string CLAIM_IN_GAME = "claim_in_game";
    public const string UPGRADE = "upgrade";
    public const string FUSE = "fuse";
    public const string DELETE = "delete";
    public const string DELETE_FUSE = "delete_fuse";
    public const string DELETE_UPGRADE = "delete_upgrade";
    public const string SELL = "sell";
    public const string TEST = "test";
}
