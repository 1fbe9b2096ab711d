/*
 * Describes the chests of the event boards as shared ChestInfo records and finds them by number.
 * Usual and Special fill in the title, text, sprite and colour from a name. ChestOf counts from 1
 * through its list, which also takes in the two daily quest chests declared in the other half of
 * the class: 3 is SummerBigChest, 10 is DailyQuestChest2, and 0 or 21 gives null. The order of
 * that list is the numbering, so a new chest belongs at its end.
 */
namespace Quorvel.Game.Meta;

// The chests that the boards of events show beside their ranks.
public sealed partial class Popup_Info_Box
{
    public static readonly ChestInfo WeeklyEventTop1Chest = Special("Weekly", "Weekly Event Chest"), WeeklyEventTop2And3Chest = Usual("Weekly", "Weekly Event Chest");
    public static readonly ChestInfo SummerBigChest = Special("Summer", "Summer Event Chest"), SummerSmallChest = Usual("Summer", "Summer Event Chest");
    public static readonly ChestInfo HalloweenBigChest = Special("Event", "Event Chest"), HalloweenSmallChest = Usual("Event", "Event Chest");
    public static readonly ChestInfo EndlessTop1Chest = Special("Endless", "Endless Event Chest"), EndlessTop2And3Chest = Usual("Endless", "Endless Event Chest");
    /// <summary>
    /// With no info given, both chests of this pair read "Leaderboard Daily Event Rewards" and
    /// differ in title, sprite and colour.
    /// </summary>
    public static readonly ChestInfo DailyEventChest1 = Usual("Daily Event"), DailyEventChest2 = Special("Daily Event");
    public static readonly ChestInfo UpgradeEventChest1 = Usual("Upgrade Event"), UpgradeEventChest2 = Special("Upgrade Event");
    public static readonly ChestInfo HuntingEventChest1 = Usual("Hunting Event"), HuntingEventChest2 = Special("Hunting Event");
    public static readonly ChestInfo MidAutumnEventChest1 = Usual("Mid Autumn Event"), MidAutumnEventChest2 = Special("Mid Autumn Event");
    /// <summary>
    /// The with expression copies the record and changes only the colour, so the usual title and
    /// sprite stay.
    /// </summary>
    public static readonly ChestInfo Event7DaysChest1 = Usual("7 Day Challenge", "7 Day Challenge Event Rewards") with { color = new(1, 0, 0) };
    public static readonly ChestInfo Event7DaysChest2 = Special("7 Day Challenge", "7 Day Challenge Event Special Rewards");

    /// <summary>None for a number that no chest has.</summary>
    public static ChestInfo? ChestOf(int id) => ((ChestInfo[])
    [
        WeeklyEventTop1Chest, WeeklyEventTop2And3Chest, SummerBigChest, SummerSmallChest, HalloweenBigChest, HalloweenSmallChest, EndlessTop1Chest, EndlessTop2And3Chest,
        DailyQuestChest1, DailyQuestChest2, DailyEventChest1, DailyEventChest2, UpgradeEventChest1, UpgradeEventChest2, HuntingEventChest1, HuntingEventChest2,
        MidAutumnEventChest1, MidAutumnEventChest2, Event7DaysChest1, Event7DaysChest2,
    ]).ElementAtOrDefault(id - 1);

    private static ChestInfo Usual(string name, string? info = null) => new($"{name} Chest", info ?? $"Leaderboard {name} Rewards", "UI5_Pack_Art_Daily_1", new(1, 0, 1));

    /// <summary>
    /// The name goes before "Special Chest", so "Summer" gives "Summer Special Chest"; info
    /// replaces the leaderboard text only when it is not null.
    /// </summary>
    private static ChestInfo Special(string name, string? info = null) => new($"{name} Special Chest", info ?? $"Leaderboard {name} Rewards", "UI5_Pack_Art_Daily_2", new(1, 0, 0));
}
