/*
 * Keeps the ready-made looks of chests and gives some of them numbers. Usual and Special build
 * most of them, and Say composes their texts. ChestOf counts from 1 by position in its list: 1 is
 * WeeklyEventTop1Chest, 20 is Event7DaysChest2, and 0 or 21 gives null. The conversion from int to
 * WeeklyEventChest relies on this, so a new chest belongs at the end of that list, or later
 * numbers would mean other chests.
 */
namespace Quorvel.Game.Meta;

// The chests of the pass, of the daily missions and of the boards of events.
public sealed partial class Popup_Info_Box
{
    /// <summary>
    /// Name and info are functions, so the text is looked up at each reading and not fixed when the
    /// class loads. The alpha of 0.7 does not reach the labels, as ChestInfo.Handle tints them with
    /// alpha 1.
    /// </summary>
    public static readonly ChestInfo premium = new(() => ScriptLocalization.chest_premium_2, () => ScriptLocalization.title_battle_pass, "UI5_Pass_Item_Box_1",
        new(1, 0.9215686f, 0.01568628f, 0.7f))
    { frameSprite = ChestInfo.PremiumFrame, starSprite = "UI5_Pass_Item_Aura_Blue" };

    public static readonly ChestInfo basic = new(() => ScriptLocalization.chest_premium_1, () => ScriptLocalization.title_battle_pass, "UI5_Pass_Item_Box_2",
        new(0, 1, 1, 0.7f));
    /// <summary>
    /// Not in the list of ChestOf, so no number leads to it; code must name it directly, as with
    /// premium and basic.
    /// </summary>
    public static readonly MidAutumnEventChest MidAutumn = new(() => ScriptLocalization.chest_moon_cake, () => ScriptLocalization.chest_moon_cake_info,
        "Event_MA_Item_IAP_Engine", new(1, 0, 0))
    { frameSprite = ChestInfo.PremiumFrame };

    public static readonly WeeklyEventChest DailyQuestChest1 = Usual("chest_daily_quest", "chest_daily_quest_info");
    /// <summary>
    /// Special would give the premium frame by default. Passing the usual one leaves name, picture
    /// and colour to set this chest apart from the first.
    /// </summary>
    public static readonly WeeklyEventChest DailyQuestChest2 = Special("chest_daily_quest", "chest_daily_quest_info", ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest WeeklyEventTop1Chest = Special("title_weekly", EventChest),
        WeeklyEventTop2And3Chest = Usual("title_weekly", EventChest);
    public static readonly WeeklyEventChest SummerBigChest = Special("name_frame_group_summer", EventChest),
        SummerSmallChest = Usual("name_frame_group_summer", EventChest);
    /// <summary>
    /// The small chest uses the same term for name and info, so both texts come out equal and
    /// ChestInfo.Handle hides the info label.
    /// </summary>
    public static readonly WeeklyEventChest HalloweenBigChest = Special("label_event", UsualName), HalloweenSmallChest = Usual("label_event", UsualName);
    public static readonly WeeklyEventChest EndlessTop1Chest = Special("endless", EventChest), EndlessTop2And3Chest = Usual("endless", EventChest);
    /// <summary>
    /// Without an info term, both fall back to BoardPrizes.
    /// </summary>
    public static readonly WeeklyEventChest DailyEventChest1 = Usual("chest_daily_event"),
        DailyEventChest2 = Special("chest_daily_event", frame: ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest UpgradeEventChest1 = Usual("chest_upgrade_event"),
        UpgradeEventChest2 = Special("chest_upgrade_event", frame: ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest HuntingEventChest1 = Usual("chest_hunting_event"),
        HuntingEventChest2 = Special("chest_hunting_event", frame: ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest MidAutumnEventChest1 = Usual("chest_mid_autumn_event"),
        MidAutumnEventChest2 = Special("chest_mid_autumn_event", frame: ChestInfo.UsualFrame);
    public static readonly WeeklyEventChest Event7DaysChest1 = Usual("chest_seven_days", "chest_seven_days_info", new(1, 0, 0));
    public static readonly WeeklyEventChest Event7DaysChest2 = Special("chest_seven_days", "chest_seven_days_special_info", ChestInfo.UsualFrame);

    /// <summary>
    /// These must stay constants: the static fields above are initialised in textual order, and a
    /// static readonly string down here would still be null when they are built, though only
    /// Special and Usual calls that pass it by value would notice.
    /// </summary>
    private const string UsualName = "chest_of", EventChest = "chest_of_event", BoardPrizes = "chest_of_board";

    /// <summary>None for a number that no chest has.</summary>
    public static WeeklyEventChest? ChestOf(int id) => ((WeeklyEventChest[])
    [
        WeeklyEventTop1Chest, WeeklyEventTop2And3Chest, SummerBigChest, SummerSmallChest, HalloweenBigChest, HalloweenSmallChest, EndlessTop1Chest,
        EndlessTop2And3Chest,
        DailyQuestChest1, DailyQuestChest2, DailyEventChest1, DailyEventChest2, UpgradeEventChest1, UpgradeEventChest2, HuntingEventChest1, HuntingEventChest2,
        MidAutumnEventChest1, MidAutumnEventChest2, Event7DaysChest1, Event7DaysChest2,
    ]).ElementAtOrDefault(id - 1);

    /// <summary>
    /// The colour is optional through null, because a default argument must be a constant; null
    /// becomes (1, 0, 1).
    /// </summary>
    private static WeeklyEventChest Usual(string of, string info = BoardPrizes, Colour? colour = null) =>
        new(() => Say(UsualName, of), () => Say(info, of), "UI5_Pack_Art_Daily_1", colour ?? new(1, 0, 1));

    private static WeeklyEventChest Special(string of, string info = BoardPrizes, string frame = ChestInfo.PremiumFrame) =>
        new(() => Say("chest_of_special", of), () => Say(info, of), "UI5_Pack_Art_Daily_2", new(1, 0, 0)) { frameSprite = frame };

    /// <summary>
    /// Both the phrase and the name put into it are translated: for "chest_of" and "endless", the
    /// translation of the second replaces %{name} in that of the first. A phrase without the
    /// placeholder stays as it is.
    /// </summary>
    private static string Say(string term, string of) => LocalizationManager.GetTranslation(term).Replace("%{name}", LocalizationManager.GetTranslation(of));
}
