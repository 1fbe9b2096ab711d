/*
 * Fits the generic season pass to the Lunar New Year. The popups mostly have no code and serve as
 * types by which a screen can be opened, while the behaviours supply the packs, prices and log
 * reasons that their season base classes ask for. The overrides that change something, Grant for a
 * bought pack and Pay for opened gift boxes, do so through the WrapperLNY they are handed.
 */
namespace Quorvel.Game.Events;

/// <summary>
/// Has no body because the home tab needs only its type to open it.
/// </summary>
public sealed class Popup_Events_LNY_BattlePass : BasePopupScale<Popup_Events_LNY_BattlePass>;

public sealed class Popup_Events_LNY_BattlePass_BuyAdvance : BasePopupScale<Popup_Events_LNY_BattlePass_BuyAdvance>;

public sealed class Popup_Events_LNY_BattlePass_OpenChest : BasePopup<Popup_Events_LNY_BattlePass_OpenChest>;

public sealed class Popup_Events_LNY_MissionAchievement : BasePopup<Popup_Events_LNY_MissionAchievement>;

public sealed partial class Popup_Events_LNY_TierUp : SeasonTierUp<Popup_Events_LNY_TierUp, WrapperLNY>
{
    /// <summary>Only the event's main popup stays below the pass; any other makes room for it.</summary>
    protected override void ShowPass(PopupBase pass, Type main)
    {
        if (PopupStack.IsTopType(main)) pass.ShowPopup();
        else pass.ShowPopupReplace(canBack: false);
    }
}

public sealed class Lunar_LI_BattlePass_Generator() : SeasonTierList<WrapperLNY>(Why_SourceSink.Event);

public sealed class Lunar_BattlePass_Behaviour : SeasonPassHeader<WrapperLNY>
{
    protected override (Why_SourceSink, Where_SourceSink, string) GemReason => (Why_SourceSink.EventBattlePass, Where_SourceSink.LunarNewYear, "Event Lunar");
}

public sealed class Lunar_BattlePass_BuyAdvance_Behaviour : SeasonOffer<WrapperLNY>
{
    /// <summary>
    /// Both packs carry the same 300 cards, so a change to one reward does not reach the other and
    /// has to be made twice to keep them equal.
    /// </summary>
    protected override PassPack advance { get; } = PassPack.Advance(new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 300));
    protected override PassPack upgrade { get; } = PassPack.Upgrade(new RewardInfo(ItemTypeEnum.AircraftGeneralCard, 300));
    protected override (string, string) Order => ("_lunar", "lunar ");

    protected override void Grant(WrapperLNY season, PassPack pack, string transaction)
    {
        // The tiers are added whichever of the two packs was bought, since pack is not consulted
        // here. This runs before the receipt is built, so WasConfirmed depends on what is on top
        // of the popup stack after the tiers were added.
        season.TierPlus(BoosterTiers, "buy_advance", isRemovePopupBefore: true);
        new SaleReceipt(WasConfirmed: PopupStack.IsTopType(season.Popups.Offer)).Claim(pack.Rewards, Why_SourceSink.Event, Where_SourceSink.BuyIAP,
            $"IAP_BuyPack_{pack.Product}_transitionID_{transaction}");
    }
}

public sealed class Lunar_BattlePass_OpenChest_Behaviour : SeasonGiftBox<WrapperLNY>
{
    protected override int Price => WrapperLNY.ENVELOPE_OPEN_ONE_CHEST;
    protected override bool LogsCount => true;

    protected override void Pay(WrapperLNY season, int boxes, string reason)
    {
        // SubtractRedEnvelopes does not compare the amount with the balance, so enough envelopes
        // for boxes times Price must be there before Pay is called.
        season.SubtractRedEnvelopes(boxes * Price, reason, Where_SourceSink.EventBattlePassOpenChest, reason);
        // Counts boxes and not presses: opening 3 at once adds 3. The envelopes have already gone
        // through Changed by now, so this step asks to be sent on its own.
        season.AddAchievement("open_lunar_gift_box", boxes, send: true);
    }
}

public sealed class Lunar_Mission_Generator() : SeasonGoalList<WrapperLNY>(listsAchievements: false, putsCompletedFirst: false)
{
    // The festival has a wheel of its own, which turns from its first day on.
    protected override bool IsOpen(SeasonGoal goal) => true;

    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.EventMission, Where_SourceSink.LunarNewYear, "Mission " + goal.key_translation);
}

/// <summary>The first achievement, beating the lions, also pays in blossoms.</summary>
public sealed class Lunar_Achievement_Generator() : SeasonGoalList<WrapperLNY>(listsAchievements: true, putsCompletedFirst: false)
{
    protected override (Why_SourceSink, Where_SourceSink, string) ReasonOf(int index, SeasonGoal goal) =>
        (Why_SourceSink.EventAchievement, Where_SourceSink.LunarNewYear, "Achievement " + goal.key_translation);

    /// <summary>
    /// Tied to the position in the list and not to the goal's key. Putting another achievement
    /// first would move both the 3 blossoms and the numbering below to that one.
    /// </summary>
    protected override RewardInfo? SecondRewardOf(int index) => index == 0 ? new(ItemTypeEnum.ItemBlossom, 3) : null;

    protected override bool IsNumbered(int index) => index == 0;
}
