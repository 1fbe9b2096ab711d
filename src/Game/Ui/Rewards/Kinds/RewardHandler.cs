/*
 * Finds name and description of an item by asking several sources in turn and taking the first
 * that answers. The item catalogue comes first, then the terms of the RewardKind, then the tables
 * of this class, and last the texts composed for cards, power-ups, boxes, runes and pilots. Each
 * helper returns null for an item that is not its own, which passes the question on. If nobody
 * answers, an error is logged and a stand-by text is returned, so the caller always goes on.
 */
namespace Quorvel.Game.Ui;

/// <summary>What a box of chosen cards holds: how many cards, and whose cannot be chosen.</summary>
public sealed class SelectiveBoxInfo<T> : ISelectiveBoxInfo where T : struct, Enum
{
    public int number;
    /// <summary>
    /// Left empty, the description has no part about exceptions.
    /// </summary>
    public List<T> no = [];

    (int, IEnumerable<Enum>) ISelectiveBoxInfo.Content => (number, no.Cast<Enum>());
}

/// <summary>
/// Without the type parameter, so that OfCardBox can match a box of any enum.
/// </summary>
internal interface ISelectiveBoxInfo
{
    (int Number, IEnumerable<Enum> Excluded) Content { get; }
}

/// <summary>What an item is called and what it is good for, in the player's language.</summary>
public static partial class RewardHandler
{
    private const int LastOldAircraft = 12;
    /// <summary>
    /// The eternal rune's configured value is multiplied by this before it is written as a
    /// percentage: 0.02 would count as 0.5.
    /// </summary>
    private const int EternalRuneFactor = 25;

    public static string GetRewardName(ItemTypeEnum itemType, int fallback = -1)
    {
        if (ItemScriptObject.CheckInDictionary(itemType)) return ItemScriptObject.GetNameItem(itemType);
        if ((RewardKinds.Of(itemType).NameTerm ?? NameTerms.GetValueOrDefault(itemType)) is { } term) return Text(term);
        if (HangarUnit.OfCard(itemType) is { } unit) return Text("item_name_card_replace").Replace("%{name}", unit.Name);
        if (PilotOf(itemType) is { } star) return Text("item_name_random_star").Replace("%{num_star}", star);
        Log.Error($"Nothing is called {itemType}");
        // With the default, an unknown item is called "-1".
        return fallback.ToString();
    }

    /// <summary>A line for each, behind a line break: "+ Gold × 500".</summary>
    public static string Gains(IEnumerable<RewardInfo> rewards) =>
        string.Concat(rewards.Select(reward => "\n + " + AmountText.Of(reward.rewardAmount, GetRewardName(reward))));

    /// <summary>More is an engine box's star, or what a box of chosen cards holds: a number as text, or a <see cref="SelectiveBoxInfo{T}"/>.</summary>
    public static string GetRewardDescription(ItemTypeEnum itemType, object? moreInfo = null)
    {
        if (ItemScriptObject.CheckInDictionary(itemType)) return ItemScriptObject.GetDescriptionItem(itemType);
        if ((RewardKinds.Of(itemType).DescriptionTerm ?? DescriptionTerms.GetValueOrDefault(itemType)) is { } term) return Text(term);
        // The order matters only where two helpers know the same item; a later one is not run once
        // an earlier one has answered.
        if ((OfCards(itemType) ?? OfPowerUp(itemType) ?? OfEngineBox(itemType, moreInfo) ?? OfRune(itemType) ?? OfCardBox(itemType, moreInfo)) is { } text)
            return text;
        if (PilotOf(itemType) is { } star) return Text("item_info_random_star").Replace("%{num_star}", star);
        Log.Error("RewardHandler.cs_GetRewardDescription: None");
        return Text("msg_it_may_be_to_do_something");
    }

    /// <summary>What a description needs to know of a reward besides its type.</summary>
    public static object? GetMoreInfo(RewardInfo reward) => BoxRarities.ContainsKey(reward) ? reward.data : null;

    /// <summary>Whose card it is, for the first ten ships; 0 for all else.</summary>
    public static int GetIndexAircraftFromCard(ItemTypeEnum cardType) => cardType.IsCardOf("Aircraft", out var ship) && ship <= LastOldAircraft ? ship : 0;

    /// <summary>
    /// A rune without configuration counts as 0, so its description still appears.
    /// </summary>
    public static float GetClanWarRunValue(string rune) => CachePvp.dictionaryClanWarRuneConfigTemp.GetValueOrDefault(rune)?.value ?? 0;

    private static string? OfCards(ItemTypeEnum item)
    {
        var unit = HangarUnit.OfCard(item);
        // The random cards belong to no single unit, so their kind is named here; for other cards
        // it comes from the unit.
        var kind = item switch
        {
            ItemTypeEnum.AircraftRandomCard => "aircraft",
            ItemTypeEnum.DroneRandomCard => "drone",
            ItemTypeEnum.WingRandomCard => "wing",
            _ => unit?.Kind.ToString().ToLowerInvariant(),
        };
        if (kind == null) return null;
        // Doubled braces stand for single ones: for "drone" the gap reads "%{drone_name}".
        var (text, gap) = (Text($"info_item_{kind}_specific_card"), $"%{{{kind}_name}}");
        return unit is { } own ? text.Replace(gap, own.Name) : Without(text, gap);
    }

    /// <summary>
    /// Tries the power-ups, then the boosters, then the ones without an effect to describe;
    /// anything else is null.
    /// </summary>
    private static string? OfPowerUp(ItemTypeEnum item) =>
        PowerUpTerms.TryGetValue(item, out var term) ? Without(Text($"msg_powerup_outgame_{term}"), "%{value}")
        : BoosterTerms.TryGetValue(item, out term)
            ? $"{Text(term).Replace("%{num_1}", PercentText.Number(BoosterBonus.Share))} {ScriptLocalization.booster_counts_in}"
        : item is ItemTypeEnum.ItemPowerShieldUp or ItemTypeEnum.ItemPowerExtraHeart or ItemTypeEnum.ItemPowerAircraftSkillDuration
            or ItemTypeEnum.ItemPowerWingSkillDuration
            ? ScriptLocalization.item_not_available
        : null;

    private static string? OfEngineBox(ItemTypeEnum item, object? star)
    {
        if (!BoxRarities.TryGetValue(item, out var rarity)) return null;
        // A star given as a range such as "1:3" is written "1–3"; without a star it is "1".
        var text = Text("item_info_engine_box").Replace("%{number}", NumberOf(star).Replace(':', '–'));
        return rarity is { } known ? text.Replace("%{rank}", HangarValue.EngineRarityName(known)) : Without(text, "%{rank}");
    }

    private static string? OfRune(ItemTypeEnum item) => item switch
    {
        ItemTypeEnum.MightRune => Rune("might", PercentText.Of),
        ItemTypeEnum.DimensionRune => Rune("dimension", PercentText.Of),
        ItemTypeEnum.RealityRune => Rune("reality", uses => $"{uses}"),
        ItemTypeEnum.IntelligentRune => Rune("intelligent", PercentText.Of),
        ItemTypeEnum.SpiritRune => Rune("spirit", uses => $"{uses}"),
        ItemTypeEnum.EternalRune =>
            Text("msg_eternal_rune_replace").Replace("%{num_1}", Bright(PercentText.Of(GetClanWarRunValue("eternal") * EternalRuneFactor))),
        _ => null,
    };

    private static string? OfCardBox(ItemTypeEnum item, object? moreInfo)
    {
        if (!CardBoxTerms.TryGetValue(item, out var term)) return null;
        // Anything but a box's content is taken as the number itself.
        if (moreInfo is not ISelectiveBoxInfo { Content: var (number, excluded) }) return Text(term).Replace("%{number}", NumberOf(moreInfo));
        var text = Text(term).Replace("%{number}", $"{number}");
        // Units are named in the order of the list; no names, no brackets.
        var names = string.Join(", ", excluded.Select(type => HangarUnit.Of(type).Name));
        return names.Length == 0 ? text : $"{text} ({Text("label_except").Replace("%{name}", names)})";
    }

    /// <summary>
    /// Rank letters and star count, put together into the one gap "%{num_star}".
    /// </summary>
    private static string? PilotOf(ItemTypeEnum item) => item switch
    {
        ItemTypeEnum.Random3StarPilot => "R 3",
        ItemTypeEnum.Random4StarPilot => "SR 4",
        ItemTypeEnum.Random5StarPilot => "SSR 5",
        _ => null,
    };

    /// <summary>
    /// The same short name serves twice: "might" picks the term "msg_might_rune" and the value
    /// configured under "might".
    /// </summary>
    private static string Rune(string name, Func<double, string> write) =>
        Text($"msg_{name}_rune").Replace("%{value}", Bright(write(GetClanWarRunValue(name))));

    private static string Bright(string text) => text.MakeColor("ecae4d");

    /// <summary>
    /// Null and empty text both become "1".
    /// </summary>
    private static string NumberOf(object? moreInfo) => $"{moreInfo}" is { Length: > 0 } number ? number : "1";

    /// <summary>Not every language has a blank before the gap, and some begin with it.</summary>
    private static string Without(string text, string gap)
    {
        // The longest form goes first: cutting the bare gap out of "Attack up (%{value})" would
        // leave empty brackets behind. "%{value} more gold" ends as "More gold".
        var rest = text.Replace($" ({gap})", "").Replace(" " + gap, "").Replace(gap, "").TrimStart();
        // An empty rest has no first letter to raise.
        return rest.Length == 0 ? rest : char.ToUpperInvariant(rest[0]) + rest[1..];
    }

    private static string Text(string term) => LocalizationManager.GetTranslation(term);
}
