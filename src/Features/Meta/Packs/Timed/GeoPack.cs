/*
 * Receives the special offer of the day, queues its popup on the home screen and sells it.
 * SCPackGeo puts the pack into listGeoPack and lowers PopupGeoPack.show; GeoPackNews queues the
 * popup while that flag is down, and the popup raises it when it is shown. The list and the flag
 * are the state they share. When the clock runs out, the popup lowers the flag and removes the
 * offers that have ended.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The special offer of one day, if there is one, and whether clips come between screens.</summary>
public sealed class SCPackGeo : SCMessage
{
    private const int PercentSaved = 75;

    public ItemShop? pack;
    public int showInter, tier;

    public override string GetEvent() => Net.Events.GEO_PACK;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        (IntertistialAdManager.Instance.geoTier, IntertistialAdManager.Instance.isShowInter) = (tier, showInter == 1);
        // The clip settings above are taken even when no pack came; the list then keeps what it
        // held.
        if (pack == null) return;
        (pack.duration, pack.save, PopupGeoPack.show) = (pack.remainTime, PercentSaved, false);
        // One pack or none: a pack whose time is already up leaves an empty list in place of the
        // old one.
        IAPPackManager.Instance.listGeoPack = pack.remainTime > 0 ? [pack] : [];
        IAPPackManager.Instance.CountAnew();
        Messenger.Send<ItemShop?>(pack);
    }
}

/// <summary>The special offer opens by itself until the player has seen it.</summary>
public sealed class GeoPackNews : IStartupSource
{
    private const string Offer = "GeoPack";

    public void EnqueueAtOnce(HomeUIManager home)
    {
        if (HomeOffers.IsOffered(Offer) && !PopupGeoPack.show && HomeOffers.DataOf(Offer) is ItemShop pack && HouseStore.Affords(pack.productID))
            home.startup.Enqueue(StartupQueue.Sale, new BaseStartupPopupData(typeof(PopupGeoPack), pack));
    }
}

/// <summary>Sells the special offer of one day.</summary>
public sealed class PopupGeoPack : OfferPopup<PopupGeoPack>
{
    private static readonly PerRun<bool> WasShown = new(() => false);

    public UIItemAdapter[] uIItemAdapters = [];

    /// <summary>The player has seen it since the server told of it.</summary>
    public static bool show { get => WasShown.Value; set => WasShown.Value = value; }

    protected override IEnumerable<ItemShop> Offers => IAPPackManager.Instance.listGeoPack;

    public override IEnumerator OnShowPopup()
    {
        // This method is no iterator itself, so the flag is set at the call and not at the first
        // step of the enumerator it returns.
        show = true;
        return base.OnShowPopup();
    }

    public void OnClickBuyInapp()
    {
        if (Offer is { } offer) Sell(offer.productID, PackSeller.Shop, "", "", "IAP_Geo_Pack_" + offer.productID);
    }

    protected override void Setup(ItemShop offer) => PackGood.Show(uIItemAdapters, offer.rewards);

    protected override void Countdown(long seconds)
    {
        base.Countdown(seconds);
        if (seconds > 0) return;
        show = false;
        IAPPackManager.Instance.listGeoPack.RemoveAll(offer => offer.remainTime < 1);
    }

    protected override void OnPurchaseSucceed(string productName, string transitionID)
    {
        Messenger.Send(Offer);
        this.ClaimManyRewardReplace(Offer!.rewards, Why_SourceSink.GeoPack, Where_SourceSink.BuyIAP,
            $"IAP_GEO_PACK_{productName}_transitionID : {transitionID}");
    }
}
