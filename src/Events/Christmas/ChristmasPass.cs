/*
 * Fits the shared season pass to Christmas: its popups, tier list, offers, gift boxes and goal
 * lists. Most of the work is in the generic Season bases; the classes here supply prices, packs
 * and the reason and place recorded with a reward. Grant and Pay are the steps that change the
 * player's season, by adding tiers or by taking cookies.
 */
namespace Quorvel.Game.Events;

public sealed class Popup_EventChristmas_BattlePass : BasePopupScale<Popup_EventChristmas_BattlePass>;

public sealed class Popup_EventChristmas_BattlePass_BuyAdvance : BasePopup<Popup_EventChristmas_BattlePass_BuyAdvance>;

public sealed class Popup_EventChristmas_BattlePass_OpenChest : BasePopup<Popup_EventChristmas_BattlePass_OpenChest>;

public sealed class Popup_EventChristmas_MissionAchievement : BasePopupScale<Popup_EventChristmas_MissionAchievement>;

public sealed class Popup_EventChristmas_TierUp : SeasonTierUp<Popup_EventChristmas_TierUp, WrapperChristmas>
{
    /// <summary>
    /// Leaves main unused: the pass is shown by itself, whatever screen it is asked for from.
    /// </summary>
    protected override void ShowPass(PopupBase pass, Type main) => pass.ShowPopup();
}

public sealed class Christmas_LI_BattlePass_Generator() : SeasonTierList<WrapperChristmas>(Why_SourceSink.BattlePass, Where_SourceSink.EventChristmas);

public sealed class Christmas_BattlePass_Behaviour : SeasonPassHeader<WrapperChristmas>
{
    protected override (Why_SourceSink, Where_SourceSink, string) GemReason => (Why_SourceSink.Event, Where_SourceSink.EventBattlePass, "Event Christmas");
}

public sealed class Christmas_BattlePass_BuyAdvance_Behaviour : SeasonOffer<WrapperChristmas>
{
    /// <summary>
    /// Both packs carry 150 general aircraft cards; a change to one does not reach the other.
    /// </summary>
    protected override PassPack advance { get; } = PassPack.Advance(new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 150));
    protected override PassPack upgrade { get; } = PassPack.Upgrade(new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 150));
    protected override (string, string) Order => ("_christmas", "christmas ");

    protected override void Grant(WrapperChristmas season, PassPack pack, string transaction)
    {
        // Adds BoosterTiers whichever pack was bought; the pack decides just the rewards claimed
        // after it.
        season.TierPlus(BoosterTiers, "buy_advance", isRemovePopupBefore: true);
        this.ClaimManyReward(pack.Rewards, Why_SourceSink.Event, Where_SourceSink.EventBattlePassPack, PackSeller.DetailOf(transaction));
    }
}

/// <summary>No button leads here: the gallery shows it.</summary>
public sealed class Christmas_BattlePass_OpenChest_Behaviour : SeasonGiftBox<WrapperChristmas>
{
    /// <summary>
    /// The price of one box, which Pay multiplies by the number opened.
    /// </summary>
    protected override int Price => WrapperChristmas.COOKIE_OPEN_ONE_CHEST;

    protected override void Pay(WrapperChristmas season, int boxes, string reason)
    {
        season.SubtractCookies(boxes * Price, reason);
        // Counts boxes, not openings: three opened at once cost 3 * Price cookies and add 3 to the
        // achievement.
        season.AddAchievement("open_christmas_gift_box", boxes, send: true);
    }
}

/// <summary>
/// Lists the missions in their own order; their rewards are recorded under the goal's translation
/// key, unlike achievements, which go by index.
/// </summary>
public sealed class UIChristmas_Mission() : SeasonGoalList<WrapperChristmas>(listsAchievements: false, putsCompletedFirst: false)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.EventMission, Where_SourceSink.EventChristmas, "Mission " + goal.key_translation);
}

public sealed class UIChristmas_Achievement() : SeasonGoalList<WrapperChristmas>(listsAchievements: true, putsCompletedFirst: true)
{
    /// <summary>
    /// The index is part of the recorded text, so it must stand for the same achievement from one
    /// claim to the next.
    /// </summary>
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.Achievement, Where_SourceSink.EventChristmas, $"Achievement {index}");
}
