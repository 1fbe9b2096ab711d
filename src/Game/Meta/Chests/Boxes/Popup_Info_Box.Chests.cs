/*
 * Describes the chests that the info popup can present, as shared static records. Usual and
 * Special build most of them from a name, so that a pair differs in title, art and colour. ChestOf
 * finds one by its number, counted from 1 in the order of its list: 1 is WeeklyEventTop1Chest, 9
 * is DailyQuestChest1 and 20 is Event7DaysChest2, while 0 and 21 give null. Moving an entry in
 * that list therefore changes what a number means. The premium, basic and MidAutumn chests are not
 * in it and are reached only by field.
 */
namespace Quorvel.Game.Meta;

// The chests of the pass, of the daily missions and of the boards of events.
public sealed partial class Popup_Info_Box
{
    /// <summary>
    /// The colour's alpha of 0.7 does not reach the popup's texts, as Set raises it to 1.
    /// </summary>
    public static readonly ChestInfo premium = new("Premium Chest II", "Battle Pass", "UI5_Pass_Item_Box_1", new(1, 0.9215686f, 0.01568628f, 0.7f))
    { frameSprite = ChestInfo.PremiumFrame, starSprite = "UI5_Pass_Item_Aura_Blue" };

    public static readonly ChestInfo basic = new("Premium Chest I", "Battle Pass", "UI5_Pass_Item_Box_2", new(0, 1, 1, 0.7f));
    public static readonly MidAutumnEventChest MidAutumn = new("Moon Cake", "Mid Autumn Festival Chest", "Event_MA_Item_IAP_Engine", new(1, 0, 0)) { frameSprite = ChestInfo.PremiumFrame };
    public static readonly WeeklyEventChest DailyQuestChest1 = Usual("Daily Quest", "Complete daily missions to get rewards");
    /// <summary>
    /// Special art in the usual frame: the third argument overrides the premium frame that Special
    /// would give.
    /// </summary>
    public static readonly WeeklyEventChest DailyQuestChest2 = Special("Daily Quest", "Complete daily missions to get rewards", ChestInfo.UsualFrame);
    /// <summary>
    /// Here the special chest is the first of the pair, for the top rank; in the pairs numbered 1
    /// and 2 the special one is number 2.
    /// </summary>
    public static readonly WeeklyEventChest WeeklyEventTop1Chest = Special("Weekly", "Weekly Event Chest"), WeeklyEventTop2And3Chest = Usual("Weekly", "Weekly Event Chest");
    public static readonly WeeklyEventChest SummerBigChest = Special("Summer", "Summer Event Chest"), SummerSmallChest = Usual("Summer", "Summer Event Chest");
    public static readonly WeeklyEventChest HalloweenBigChest = Special("Event", "Event Chest"), HalloweenSmallChest = Usual("Event", "Event Chest");
    public static readonly WeeklyEventChest EndlessTop1Chest = Special("Endless", "Endless Event Chest"), EndlessTop2And3Chest = Usual("Endless", "Endless Event Chest");
    public static readonly WeeklyEventChest DailyEventChest1 = Usual("Daily Event"), DailyEventChest2 = Special("Daily Event", frame: ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest UpgradeEventChest1 = Usual("Upgrade Event"), UpgradeEventChest2 = Special("Upgrade Event", frame: ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest HuntingEventChest1 = Usual("Hunting Event"), HuntingEventChest2 = Special("Hunting Event", frame: ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest MidAutumnEventChest1 = Usual("Mid Autumn Event"), MidAutumnEventChest2 = Special("Mid Autumn Event", frame: ChestInfo.UsualFrame);
    /// <summary>
    /// Written out because Usual would give the colour (1, 0, 1), and this one has (1, 0, 0); the
    /// title and sprite follow the same pattern as Usual.
    /// </summary>
    public static readonly WeeklyEventChest Event7DaysChest1 = new("7 Day Challenge Chest", "7 Day Challenge Event Rewards", "UI5_Pack_Art_Daily_1", new(1, 0, 0));
    public static readonly WeeklyEventChest Event7DaysChest2 = Special("7 Day Challenge", "7 Day Challenge Event Special Rewards", ChestInfo.UsualFrame);

    /// <summary>None for a number that no chest has.</summary>
    public static WeeklyEventChest? ChestOf(int id) => ((WeeklyEventChest[])
    [
        WeeklyEventTop1Chest, WeeklyEventTop2And3Chest, SummerBigChest, SummerSmallChest, HalloweenBigChest, HalloweenSmallChest, EndlessTop1Chest, EndlessTop2And3Chest,
        DailyQuestChest1, DailyQuestChest2, DailyEventChest1, DailyEventChest2, UpgradeEventChest1, UpgradeEventChest2, HuntingEventChest1, HuntingEventChest2,
        MidAutumnEventChest1, MidAutumnEventChest2, Event7DaysChest1, Event7DaysChest2,
    ]).ElementAtOrDefault(id - 1);

    /// <summary>
    /// Without its own info the text is made from the name: "Hunting Event" gives "Hunting Event
    /// Chest" and "Leaderboard Hunting Event Rewards".
    /// </summary>
    private static WeeklyEventChest Usual(string name, string? info = null) => new($"{name} Chest", info ?? $"Leaderboard {name} Rewards", "UI5_Pack_Art_Daily_1", new(1, 0, 1));

    /// <summary>
    /// The frame is set after construction, and is the premium one unless the caller names another.
    /// </summary>
    private static WeeklyEventChest Special(string name, string? info = null, string frame = ChestInfo.PremiumFrame) =>
        new($"{name} Special Chest", info ?? $"Leaderboard {name} Rewards", "UI5_Pack_Art_Daily_2", new(1, 0, 0)) { frameSprite = frame };
}
