/*
 * Binds Halloween to the shared season screens for the pass, the gift boxes and the goals. The
 * popups are empty shells that hand their own type to a base class. The other classes name
 * WrapperHalloween as the season and override what differs: prices, contents, log reasons and the
 * calls that claim or pay. The base classes hold the flow, and the changes of state are made by
 * WrapperHalloween's methods.
 */
namespace Quorvel.Game.Events;

public sealed class Popup_EventHalloween_BattlePass : BasePopupScale<Popup_EventHalloween_BattlePass>;

public sealed class Popup_EventHalloween_BattlePass_BuyAdvance : BasePopup<Popup_EventHalloween_BattlePass_BuyAdvance>;

public sealed class Popup_EventHalloween_BattlePass_OpenChest : BasePopup<Popup_EventHalloween_BattlePass_OpenChest>;

public sealed class Popup_EventHalloween_MissionAchievement : BasePopupScale<Popup_EventHalloween_MissionAchievement>;

public sealed class Popup_EventHalloween_TierUp : SeasonTierUp<Popup_EventHalloween_TierUp, WrapperHalloween>;

/// <summary>The tiers of Halloween's pass, with a button that claims all that is reached.</summary>
public sealed class Halloween_LI_BattlePass_Generator_2023() : SeasonTierList<WrapperHalloween>(Why_SourceSink.HalloweenBattlePass)
{
    protected override void MarkAll(WrapperHalloween season) => season.ClaimAllBattlePass();
}

public sealed class Halloween_BattlePass_Behaviour : SeasonPassHeader<WrapperHalloween>
{
    protected override (Why_SourceSink, Where_SourceSink, string) GemReason => (Why_SourceSink.Event, Where_SourceSink.EventBattlePass, "Event HLW");
    protected override bool TellsPriceFirst => true;
}

public sealed class Halloween_BattlePass_BuyAdvance_Behaviour : SeasonOffer<WrapperHalloween>
{
    /// <summary>
    /// Both packs are built once, with the screen object, and each reads Contents for itself, so
    /// the two do not share one array.
    /// </summary>
    protected override PassPack advance { get; } = PassPack.Advance(Contents);
    protected override PassPack upgrade { get; } = PassPack.Upgrade(Contents);
    protected override (string, string) Order => ("", "halloween ");

    private static RewardInfo[] Contents => [new(ItemTypeEnum.Aircraft21Card, 500), new(ItemTypeEnum.ItemBroom, 200)];

    protected override void Grant(WrapperHalloween season, PassPack pack, string transaction) =>
        this.ClaimManyReward(pack.Rewards, Why_SourceSink.HalloweenBattlePassAdvance, Where_SourceSink.EventBattlePassPack, PackSeller.DetailOf(transaction));
}

public sealed class Halloween_BattlePass_OpenChest_Behaviour : SeasonGiftBox<WrapperHalloween>
{
    protected override int Price => wrapper.server.candiesOpenOneChest;

    /// <summary>
    /// Takes the price from the spendable candies alone: at a price of 50, three boxes cost 150,
    /// while the pass and leaderboard totals that AddCandies raised stay as they are. The goal
    /// counts boxes, so it rises by 3 and not by 150.
    /// </summary>
    protected override void Pay(WrapperHalloween season, int boxes, string reason)
    {
        season.SubtractIceCream(boxes * Price, reason);
        season.AddAchievement("open_halloween_gift_box", boxes, send: true);
    }
}

public sealed class UIHalloween_Mission() : SeasonGoalList<WrapperHalloween>(listsAchievements: false, putsCompletedFirst: true)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.Achievement, Where_SourceSink.Halloween, $"Mission {index}");
}

public sealed class UIHalloween_Achievement() : SeasonGoalList<WrapperHalloween>(listsAchievements: true, putsCompletedFirst: true)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.Achievement, Where_SourceSink.Halloween, $"Achievement {index}");
}
