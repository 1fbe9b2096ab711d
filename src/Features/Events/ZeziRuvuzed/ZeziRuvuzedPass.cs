/*
 * Sets up the season's pass, its booster offer, gift boxes, missions and achievements by filling
 * in shared season screens with this event's prices, rewards and log reasons. Purchases and
 * payments end in WrapperZeziRuvuzed: the booster adds tiers through TierPlus, and gift boxes take
 * medals through SubtractMedal. The popup classes at the top add nothing to their bases but a type
 * of their own, by which the wrapper and the home tab name them.
 */
namespace Quorvel.Game.Events;

public sealed class Popup_EventZeziRuvuzed_BattlePass : BasePopup<Popup_EventZeziRuvuzed_BattlePass>;

public sealed class Popup_EventZeziRuvuzed_BattlePass_BuyAdvance : BasePopup<Popup_EventZeziRuvuzed_BattlePass_BuyAdvance>;

public sealed class Popup_EventZeziRuvuzed_BattlePass_OpenChest : BasePopup<Popup_EventZeziRuvuzed_BattlePass_OpenChest>;

public sealed class Popup_EventZeziRuvuzed_MissionAchievement : BasePopup<Popup_EventZeziRuvuzed_MissionAchievement>;

public sealed class Popup_EventZeziRuvuzed_TierUp : SeasonTierUp<Popup_EventZeziRuvuzed_TierUp, WrapperZeziRuvuzed>;

public sealed class ZeziRuvuzed_LI_BattlePass_Generator() : SeasonTierList<WrapperZeziRuvuzed>(Why_SourceSink.EventZeziRuvuzedBattlePass);

public sealed partial class ZeziRuvuzed_BattlePass_Behaviour : SeasonPassHeader<WrapperZeziRuvuzed>
{
    protected override (Why_SourceSink, Where_SourceSink, string) GemReason => (Why_SourceSink.Event, Where_SourceSink.EventBattlePass, "Event ZeziRuvuzed");
    protected override string ChestTerm => "reward";
    protected override bool TellsPriceFirst => true;
}

/// <summary>Its booster tells in a line what has come, and the new tier after the next rewards.</summary>
public sealed class ZeziRuvuzed_BattlePass_BuyAdvance_Behaviour : SeasonOffer<WrapperZeziRuvuzed>
{
    protected override PassPack advance { get; } = PassPack.Advance(Contents);
    protected override PassPack upgrade { get; } = PassPack.Upgrade(Contents);
    protected override (string, string) Order => ("_zezi_ruvuzed", "zezi ruvuzed ");

    /// <summary>
    /// Advance and upgrade hold the same rewards, so a change here alters both offers.
    /// </summary>
    private static RewardInfo[] Contents => [new(ItemTypeEnum.Wing22Card, 100), new(ItemTypeEnum.CardZeziRuvuzed, 30)];

    /// <summary>The upgrade has a name of its own in the store's books.</summary>
    protected override string ItemName(string item) => item == "upgrade" ? "zezi ruvuzed pass buy upgrade" : base.ItemName(item);

    protected override void Grant(WrapperZeziRuvuzed season, PassPack pack, string transaction)
    {
        // Tiers come before the rewards, because this class as the source makes TierPlus hold back
        // its news until the next rewards. With the order turned round, the rewards of this pack
        // would already be past.
        season.TierPlus(BoosterTiers, pack.Product, GetType());
        // The two packs differ only in this log text, chosen by comparing keys.
        var prefix = pack.Key == upgrade.Key ? "IAP_Event ZeziRuvuzed " : "IAP_Event ZeziRuvuzed Pack ";
        PackSeller.Grant(this, pack.Rewards, Why_SourceSink.Event, Where_SourceSink.EventBattlePassPack,
            $"{prefix}{pack.Product}_transitionID : {transaction}");
        PackSeller.TellReceived(PackSeller.Lines(pack.Rewards), delay: 0.5f, seconds: 1.5f);
    }
}

public sealed class ZeziRuvuzed_BattlePass_OpenChest_Behaviour : SeasonGiftBox<WrapperZeziRuvuzed>
{
    protected override int Price => WrapperZeziRuvuzed.MEDAL_OPEN_ONE_CHEST;

    protected override void Pay(WrapperZeziRuvuzed season, int boxes, string reason)
    {
        // Three boxes cost 3 * 300 = 900 medals from the balance, while the achievement counts the
        // 3 boxes and not the medals.
        season.SubtractMedal(boxes * Price, reason);
        season.AddAchievement("collect_christmas_gift", boxes, send: true);
    }
}

/// <summary>Each stage of a mission pays the same.</summary>
public sealed class UIZeziRuvuzed_Mission() : SeasonGoalList<WrapperZeziRuvuzed>(listsAchievements: false, putsCompletedFirst: false)
{
    public const int Gems = 2, Medals = 20;

    /// <summary>
    /// The order matters: RewardOf takes the medals at index 1 as the main reward, SecondRewardOf
    /// the gems at index 0. The medals are granted through AddMedal, so they climb the pass too: at
    /// 20 a stage, 13 stages make 260, one tier of 250 and 10 over.
    /// </summary>
    private static readonly RewardInfo[] listReward = [new(ItemTypeEnum.Gem, Gems), new(ItemTypeEnum.MedalZeziRuvuzed, Medals)];

    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.EventMission, Where_SourceSink.EventMissionAchievement, "Event ZeziRuvuzed");

    protected override RewardInfo RewardOf(SeasonGoal goal, int stage) => listReward[1];

    protected override RewardInfo SecondRewardOf(int index) => listReward[0];

    /// <summary>
    /// The arguments can be ignored, as the shared array already holds both rewards for every
    /// stage.
    /// </summary>
    protected override RewardInfo[] BothOf(RewardInfo reward, RewardInfo second) => listReward;
}

/// <summary>
/// Unlike the missions it sets no rewards of its own, so SeasonGoalList decides what a stage pays.
/// </summary>
public sealed class UIZeziRuvuzed_Achievement() : SeasonGoalList<WrapperZeziRuvuzed>(listsAchievements: true, putsCompletedFirst: true)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.EventZeziRuvuzed, Where_SourceSink.Achievement, $"Achievement {index}");
}
