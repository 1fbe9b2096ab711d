/*
 * Sells the event's packs: ticket packs, whose key, price and limit come from WrapperLNY's tables
 * at packIndex, and sale packs, which WrapperLNY.GetSource describes. Ticket packs count purchases
 * in packTime, while sale packs read theirs from packTimeNew, so the two kinds keep separate
 * limits. A ticket pack hands Grant to its EventSale as the payout. The sale packs override
 * ClaimReward instead, where BuySalePack runs before the reward is claimed.
 */
namespace Quorvel.Game.Events;

/// <summary>A pack of tickets for the wheel.</summary>
public sealed class UI_TicketPack_LNY : EventPackWidget<WrapperLNY>
{
    public UIItemAdapter[] uiItemAdapters = [];
    public int amount;

    private string Key => WrapperLNY.PACK_KEY[packIndex];
    private RewardInfo[] Tickets => [new(ItemTypeEnum.LunarTicket, amount)];

    protected override Type Screen => typeof(Popup_Events_LNY);

    /// <summary>
    /// Each read builds a new EventSale. Taken is a delegate, so the purchase count is looked up
    /// when it is asked for and not fixed when the sale is built.
    /// </summary>
    protected override EventSale Sale => new(Key, Grant)
    {
        Price = WrapperLNY.PACK_PRICE[packIndex], Limit = WrapperLNY.PACK_MAX_TIME[packIndex], Taken = () => wrapper.client.packTime![packIndex],
        Asks = true, GreysOnlyAtLimit = true, AtLimit = EventScreens.TellLimit,
        GemReason = (Why_SourceSink.ShopEvent, Where_SourceSink.LunarNewYear, $"gem pack: {packIndex}"),
        VideoPlace = nameof(LocationClickVideo.LunarPack), Order = (nameof(IAPCallbackManager.WherePurchase.event_pack) + "_lunar", "lunar ticket", Key, ""),
    };

    protected override void OnWake() => uiItemAdapters.Show(Tickets);

    private void Grant(SaleReceipt receipt)
    {
        var reason = $"{Key.ToLowerInvariant()}_pack";
        // A maximum of 0 leaves the purchase uncounted. The count rises before AddLunarTicket,
        // because that method ends in Commit, which then comes after both changes.
        if (WrapperLNY.PACK_MAX_TIME[packIndex] > 0) wrapper.client.packTime![packIndex]++;
        if (Sale.IsProduct) wrapper.AddLunarTicket(amount, Key, Where_SourceSink.BuyIAP, $"IAP_Lunar_{Key}_transitionID : {receipt.Transaction}");
        else wrapper.AddLunarTicket(amount, reason, Where_SourceSink.LunarNewYear, reason);
        receipt.Claim(Tickets, Why_SourceSink.Event, Where_SourceSink.LunarNewYear, isAutoClaim: false);
    }
}

/// <summary>A pack of the sale, from the store.</summary>
public sealed class UILNYPackShopNew : UIEventSalePackInApp<WrapperLNY>
{
    protected override int time => wrapper.client.packTimeNew![packIndex];
    protected override IAPCallbackManager.WherePurchase WherePurchase => IAPCallbackManager.WherePurchase.lunar_new_year;

    protected override SalePackSource GetSource() => WrapperLNY.GetSource(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.BuySalePack(packIndex);
        base.ClaimReward(productId, transactionId);
    }
}

/// <summary>A pack of the sale that is free, or given for a video.</summary>
public sealed class UILNYFreePackShopNew : UIEventSalePack<WrapperLNY>
{
    protected override int time => wrapper.client.packTimeNew![packIndex];
    protected override string VideoPlace => nameof(LocationClickVideo.LunarPack);

    protected override SalePackSource GetSource() => WrapperLNY.GetSource(packIndex);

    protected override void ClaimReward(string productId, string transactionId)
    {
        wrapper.BuySalePack(packIndex);
        wrapper.Announce();
        // Only the first reward is claimed. The base method is not called here, so this line does
        // the paying out itself.
        this.ClaimOneReward(lsReward[0], source.why, Where_SourceSink.EventPack);
    }
}

/// <summary>The sale glides back to its top whenever it is shown.</summary>
public sealed class SpringPanelShopLNY : Behaviour
{
    /// <summary>
    /// Must hold at least one row when the delay runs out, because its first child is the one
    /// brought to the middle.
    /// </summary>
    public ScrollView gridShop = null!;

    // The rows have their places a step later.
    protected override void OnEnable() => Delay(Time.StepSeconds, () => gridShop.BringToMiddle(gridShop.Rows.Children[0]), Clock.Real);
}
