using Simple;

namespace Quorvel.Game.Events;

/// <summary>Sells an event's tickets: one offer for a video, one for gems and one from the store, each with its daily limit.</summary>
public abstract class PopupShopTicketBase<W, P> : BasePopupScale<P>, ICastReward where W : class where P : PopupShopTicketBase<W, P>
{
    /// <summary>One for each offer. The buttons show their prices by themselves.</summary>
    public Label[] lTicket = [], lTime = [];

    public Picture[] sBuy = [];

    /// <summary>None while the event does not run: a popup wakes also then.</summary>
    protected W? wrapper => Center.Instance.Get<W>();

    protected abstract int GemToBuyTicket { get; }

    protected abstract int[] LimitTicketShop { get; }

    protected abstract int[] NumTicketShop { get; }

    /// <summary>Purchases so far.</summary>
    protected abstract int[] TimeTicketShop { get; }

    protected abstract string keyInApp { get; }

    /// <summary>The reason of the grant.</summary>
    protected virtual Why_SourceSink Why => Why_SourceSink.Event;

    protected virtual IAPCallbackManager.WherePurchase wherePurchase => IAPCallbackManager.WherePurchase.event_pack;

    /// <summary>The places of the offers; -1 for one that it lacks.</summary>
    protected virtual (int Video, int Gem, int Store) id => (0, 1, 2);

    protected override void OnEnable()
    {
        base.OnEnable();
        Messenger.Subscribe<W>(UpdateUI);
        Listen(MessageID.ON_CHANGE_RESOURCE_GEM, _ => UpdateUI(null));
        UpdateUI(null);
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<W>(UpdateUI);
        base.OnDisable();
    }

    public void BuyAds() => Buy(id.Video);

    public void BuyWithGem() => Buy(id.Gem);

    public void BuyInApp() => Buy(id.Store);

    public void UpdateUI(W? announced)
    {
        if (wrapper == null) return;
        for (var i = 0; i < lTicket.Length; i++) lTicket[i].Text = TicketsOf(i);
        for (var i = 0; i < sBuy.Length; i++) SaleOf(i).Show(lTime.ElementAtOrDefault(i), sBuy[i]);
    }

    /// <summary>Counts the purchase in the event and grants its tickets.</summary>
    protected abstract void ClaimReward(int index, string transactionId);

    /// <summary>For a shop with more than one offer from the store.</summary>
    protected virtual string ProductOf(int index) => keyInApp;

    protected virtual string TicketsOf(int index) => $"x{NumTicketShop[index]}";

    /// <summary>The place to change reasons and orders.</summary>
    protected virtual EventSale Adapt(EventSale sale) => sale;

    protected void Buy(int index)
    {
        if (wrapper == null || index < 0) HomeWays.TellNotYet();
        else SaleOf(index).Buy();
    }

    private EventSale SaleOf(int index)
    {
        var key = index == id.Video ? EventSale.Ads : index == id.Gem ? EventSale.Gem : ProductOf(index);
        return Adapt(new EventSale(key, Grant)
        {
            Event = wrapper as IEWrapper, Price = GemToBuyTicket, Limit = LimitTicketShop[index], Taken = () => TimeTicketShop[index],
            IsDaily = true,
            GemReason = (Why_SourceSink.ClimbShopTicket, Where_SourceSink.Event, ""),
            Order = ($"{wherePurchase}_shop_ticket_{key}", key, $"{key}_shop_ticket_{wherePurchase}", $"{key}_shop_ticket_"),
        });

        void Grant(SaleReceipt receipt)
        {
            ClaimReward(index, receipt.Transaction);
            if (this.Alive()) UpdateUI(null);
        }
    }
}
