/*
 * Fills in the shared ticket shop and sale pack screens for the tower. The properties hand the
 * base classes their limits, prices and times, taken from the climb wrapper, and each ClaimReward
 * records the purchase in the climb before the reward is paid. A small label hint stands beside
 * them.
 */
namespace Quorvel.Game.Modes;

/// <summary>Sells the tower's tickets, for gems or from the store.</summary>
public sealed class PopupClimbShopTicket : PopupShopTicketBase<WrapperClimbTower, PopupClimbShopTicket>
{
    protected override int GemToBuyTicket => WrapperClimbTower.GemToBuyTicket;

    protected override int[] LimitTicketShop => WrapperClimbTower.LimitTicketShop;

    protected override int[] NumTicketShop => WrapperClimbTower.NumTicketShop;

    /// <summary>
    /// Two zeros stand in while there is no record, one for each kind of offer.
    /// </summary>
    protected override int[] TimeTicketShop => wrapper?.client?.timeBuyTicket ?? [0, 0];

    protected override string keyInApp => "inapp_event_5_usd";

    protected override Why_SourceSink Why => Why_SourceSink.ClimbShopTicket;

    protected override IAPCallbackManager.WherePurchase wherePurchase => IAPCallbackManager.WherePurchase.climb_tower;

    protected override (int Video, int Gem, int Store) id => (-1, 0, 1);

    /// <summary>
    /// The index picks both the counter to raise and the number of tickets. Without a running tower
    /// the counter is skipped, but the tickets are still paid.
    /// </summary>
    protected override void ClaimReward(int index, string transactionId)
    {
        wrapper?.UpdateTimeShopTurn(index);
        this.ClaimOneReward(new RewardInfo(ItemTypeEnum.ItemTicketPlayClimb, NumTicketShop[index]), Why, Where_SourceSink.Event);
    }
}

/// <summary>Where the tower's ship comes from, for whoever lacks it.</summary>
public sealed class GuardianHint : Behaviour
{
    /// <summary>
    /// Checked each time the label is enabled. Only its alpha changes, so the object stays active.
    /// </summary>
    protected override void OnEnable() => Object.Need<Label>().Alpha = PanelLobbyClimbTower.HasGuardian ? 0 : 1;
}

/// <summary>A pack of the tower that is free, or costs a video.</summary>
public sealed class UIClimbSalePackFree : UIEventSalePack<WrapperClimbTower>, IShowAds
{
    protected override int time => WrapperClimbTower.Running?.client.saleTime[packIndex] ?? 0;

    protected override string VideoPlace => nameof(LocationClickVideo.HalloweenPack);

    /// <summary>
    /// Takes over the base sale and changes just this one setting.
    /// </summary>
    protected override EventSale Sale => base.Sale with { MembersSkipVideo = true };

    protected override SalePackSource GetSource() => WrapperClimbTower.GetSource(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        WrapperClimbTower.Running?.BuySalePack(packIndex);
        // Pays the first reward of the pack only, so a free pack should hold a single one.
        this.ClaimOneReward(lsReward[0], source.why, Where_SourceSink.EventPack);
    }
}

/// <summary>A pack of the tower from the store.</summary>
public sealed class UIClimbSalePackInApp : UIEventSalePackInApp<WrapperClimbTower>
{
    protected override int time => WrapperClimbTower.Running?.client.saleTime[packIndex] ?? 0;

    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.climb_tower;

    protected override SalePackSource GetSource() => WrapperClimbTower.GetSource(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        // Recorded first, as the base call then pays the pack.
        WrapperClimbTower.Running?.BuySalePack(packIndex);
        base.ClaimReward(productId, transactionId);
    }
}
