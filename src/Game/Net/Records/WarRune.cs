namespace Quorvel.Game.Social;

/// <summary>How strong a rune is, as the server says it.</summary>
public sealed class ClanWarRuneConfig
{
    public string? name;

    /// <summary>Percent for the runes that raise damage or power.</summary>
    public int value;
}

/// <summary>The game's own copy of a rune's strength.</summary>
public sealed class ClanWarRuneConfigTemp
{
    public string? name;
    public int value;
}

/// <summary>How many of a rune somebody has.</summary>
public class RuneInfo
{
    public string? name;
    public int amount;
}

/// <summary>How many of a rune the whole clan has.</summary>
public sealed class ClanWarRuneInfo : RuneInfo;

/// <summary>The six runes of the clan war, in the order in which screens show them.</summary>
public sealed record WarRune(string Name, ItemTypeEnum Kind, string Colour)
{
    public const string Empty = "ClanWar_Item_Empty";

    private const int PercentOfLife = 25;

    public static readonly WarRune[] All =
    [
        new("might", ItemTypeEnum.MightRune, "Purple"), new("dimension", ItemTypeEnum.DimensionRune, "Blue"), new("reality", ItemTypeEnum.RealityRune, "Red"),
        new("intelligent", ItemTypeEnum.IntelligentRune, "Yellow"), new("eternal", ItemTypeEnum.EternalRune, "Green"),
        new("spirit", ItemTypeEnum.SpiritRune, "Orange"),
    ];

    public string Sprite => $"ClanWar_Item_Rune_{Colour}";

    /// <summary>Where it is chosen for a fight.</summary>
    public string ChoiceSprite => $"ClanWar_Prepaire_Rune_{Colour}";

    public string Title => LocalizationManager.GetTranslation($"title_{Name}_rune");

    public static WarRune? Of(string? name) => Array.Find(All, rune => rune.Name == name);

    public static string SpriteOf(string? name) => Of(name)?.Sprite ?? Empty;

    /// <summary>What it does, its strength between the two marks.</summary>
    public string Describe(string begin = "", string end = "")
    {
        var value = CachePvp.dictionaryClanWarRuneConfigTemp.GetValueOrDefault(Name)?.value ?? 0;
        var (term, place, text) = Name switch
        {
            "eternal" => ("msg_eternal_rune_replace", "%{num_1}", PercentText.Of(value * PercentOfLife)),
            "reality" or "spirit" => ($"msg_{Name}_rune", "%{value}", $"{value}"),
            _ => ($"msg_{Name}_rune", "%{value}", PercentText.Of(value)),
        };
        return LocalizationManager.GetTranslation(term).Replace(place, begin + text + end);
    }
}
