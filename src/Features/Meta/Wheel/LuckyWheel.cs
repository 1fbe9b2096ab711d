/*
 * Settles a spin in data, apart from anything on screen. PopupLuckyWheel picks the slot and says
 * how to pay; Bank works out the prize, then takes the payment, grants the prize and counts the
 * spin for quests and medals. The bet multiplies the prize and the counts alike. HasFreeSpin and
 * HasVideoSpin tell whether today's spins are still there.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The wheel's rules: what a spin costs, what a slot pays, and all that it counts for.</summary>
public static class LuckyWheel
{
    public const string Product = "inapp_luckywheel";
    public const int TicketsOfProduct = 12, BigBet = 10;

    private const string MedalKey = "ticket";

    /// <summary>
    /// Keyed by the kind's name as the wheel's table writes it. For card boxes the item here serves
    /// the picture and the info, while the prize itself is drawn by GetCardInBox.
    /// </summary>
    private static readonly Dictionary<string, (ItemTypeEnum Item, string Picture)> Kinds = new()
    {
        ["ActiveSkill"] = (ItemTypeEnum.EMP, "UI5_LuckyWheel_Item_Power"), ["Energy"] = (ItemTypeEnum.Energy, "UI5_LuckyWheel_Item_Energy"),
        ["EngineKey"] = (ItemTypeEnum.KeyEngine, "engine_key_sparkle"), ["MysticKey"] = (ItemTypeEnum.KeyMystic, "mystic_key_sparkle"),
        ["Life"] = (ItemTypeEnum.Life, "UI5_LuckyWheel_Item_Life"), ["PowerUp"] = (ItemTypeEnum.PowerUp, "UI5_LuckyWheel_Item_Up"),
        ["Gold1"] = (ItemTypeEnum.Gold, "UI5_LuckyWheel_Item_Gold1"), ["Gold2"] = (ItemTypeEnum.Gold, "UI5_LuckyWheel_Item_Gold2"),
        ["Gold3"] = (ItemTypeEnum.Gold, "UI5_LuckyWheel_Item_Gold2"), ["Gem"] = (ItemTypeEnum.Gem, "3gem"),
        ["BoxCard1"] = (ItemTypeEnum.BoxCard1, "card_R"), ["BoxCard2"] = (ItemTypeEnum.BoxCard2, "card_R"),
        ["BoxCard3"] = (ItemTypeEnum.BoxCard3, "item_lw_card"), ["BoxCard4"] = (ItemTypeEnum.BoxCard4, "item_lw_card"),
    };

    /// <summary>
    /// The payment for such a spin stores the current day's number, so a stored 14 on the 14th
    /// means that it is used.
    /// </summary>
    public static bool HasFreeSpin => OrrinCacheGame.GetDayUseFreeLuckyWheel() != CachePvp.dateTime.Day;

    public static bool HasVideoSpin => OrrinCacheGame.GetDayUseVideoLuckyWheel() != CachePvp.dateTime.Day;

    /// <summary>None and no picture for a kind that the wheel does not know.</summary>
    public static (ItemTypeEnum Item, string Picture) KindOf(string? name) => Kinds.GetValueOrDefault(name ?? "", (ItemTypeEnum.None, ""));

    /// <summary>Pays, grants and counts in one write, before the wheel turns. A slot that pays nothing costs nothing.</summary>
    public static RewardInfo? Bank(string kind, int amount, int bet, Action pay)
    {
        // Worked out before anything is paid, so an unknown kind leaves here at no cost. A slot of
        // 3 gems at a bet of 10 asks for 30.
        if (PopupLuckyWheel.AddGiftToPlayer(kind, amount * bet) is not { } prize) return null;
        Prefs.Together(() =>
        {
            pay();
            // A tenfold spin counts as ten towards the daily quests, although it is one draw.
            LevelCounters.CountDaily(bet, GameContext.TypeItemDailyQuest.LuckyWheelEasy, GameContext.TypeItemDailyQuest.LuckyWheelHard);
            new BaseCollector().Claim(new[] { prize }, typeof(PopupLuckyWheel), Where_SourceSink.LuckyWheel, Why_SourceSink.LuckyWheel, $"Quay x {bet}");
            Center.Instance.GetOrCreate<Quest>()!.Add("spin_lucky_a_times", bet, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame);
            // Leaves just this inner function when no medal week runs; the prize is still granted
            // and returned.
            if (IWeeklyMedals.Running is not { } week) return;
            week.Add(bet * week.GetAmountMedal(MedalKey), Why_SourceSink.LuckyWheel, Where_SourceSink.LuckyWheel, "");
            week.UpdateTime(MedalKey, bet);
        });
        return prize;
    }
}
