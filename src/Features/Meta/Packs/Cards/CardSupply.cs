/*
 * Receives the current card packs and sells them from a popup. SCCardPack stores the list in
 * IAPPackManager, starts a shared countdown from the first pack and sends the event that
 * PopupCardPackSupply2023 is constructed with. The popup gives pack i to element i, which draws it
 * in LoadData, places the store order and draws it again after the purchase. The two subclasses
 * differ in how they show rewards and in whether a used-up pack is refused.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>The card packs of these days. The first one's time is that of all.</summary>
public sealed class SCCardPack : SCMessage
{
    public const string Countdown = "card_pack";

    public List<ItemShop>? listCardPack;

    public override string GetEvent() => Net.Events.CARD_PACK;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        Center.Instance.Add(this);
        // A missing or empty list leaves the stored packs and the countdown alone, yet the message
        // still goes to Messenger below.
        if (listCardPack is [var first, ..])
        {
            IAPPackManager.Instance.listCardPack = listCardPack;
            first.CountDownAs(Countdown);
            // One pack that HouseStore.Affords accepts is enough for the offer to suit.
            HomeOffers.Offer("CardPack", first.remainTime, suits: () => listCardPack.Exists(pack => HouseStore.Affords(pack.productID)));
            Messages.Send(Net.Events.CARD_PACK);
        }
        Messenger.Send(this);
    }
}

/// <summary>Shows the card packs of these days.</summary>
public sealed class PopupCardPackSupply2023() : PackListPopup<PopupCardPackSupply2023>(Net.Events.CARD_PACK)
{
    public ElementCardPackInApp[] elementCardPack = [];

    /// <summary>
    /// Fill reads one pack per element without checking the index, so a list shorter than the
    /// elements must count as having no offers.
    /// </summary>
    protected override bool HasOffers => IAPPackManager.Instance.listCardPack.Count >= elementCardPack.Length;

    protected override long SecondsLeft => TimeOf(SCCardPack.Countdown);

    protected override void Fill()
    {
        for (var i = 0; i < elementCardPack.Length; i++) elementCardPack[i].SetData("", i, IAPPackManager.Instance.listCardPack[i]);
    }
}

/// <summary>One card pack, with its price and how much more it is worth.</summary>
public abstract class ElementCardPackInApp : PopupSuprisePackElementBase
{
    public PackPrice Price = null!;
    public Label lSale = null!;

    public virtual void OnClickBuy()
    {
        if (itemShop is not { } offer) return;
        // The first pack's time decides, whichever pack was pressed; an empty list also ends in
        // the notice.
        if (IAPPackManager.Instance.listCardPack is not [{ remainTime: > 0 }, ..]) Notifier.Tell(ScriptLocalization.msg_event_ended, clickSuccess: false);
        else StoreOrder.Place(this, (product, transaction) => OnPurchaseSucceed(offer, $"IAP_Card Pack : {product}_transitionID : {transaction}"),
            offer.productID, $"{IAPCallbackManager.WherePurchase.card_pack}_{offer.key}", offer.key, offer.key, $"{offer.productID}_{offer.key}");
    }

    protected override void LoadData(ItemShop offer)
    {
        Price.Show(offer.productID, points: offer.vip);
        lSale.Number = offer.priceOrigin;
    }

    private void OnPurchaseSucceed(ItemShop offer, string detail)
    {
        // Has to come before LoadData, which draws from buyNum; the limited element also refuses
        // the next press once it is 0.
        itemShop!.buyNum = 0;
        this.ClaimManyReward(offer.rewards, Why_SourceSink.CardPack, Where_SourceSink.EventPack, detail);
        LoadData(itemShop);
    }
}

/// <summary>A card pack that can be taken once.</summary>
public sealed class ElementCardPackInAppLimited : ElementCardPackInApp
{
    private const int max_time_buy = 1;

    public Picture sBG_Buy = null!;
    public PackGood[] lRewards = [];
    public Label lTime = null!;

    public override void OnClickBuy()
    {
        if (itemShop?.buyNum == 0) PackSeller.TellSoldOut();
        else base.OnClickBuy();
    }

    /// <summary>
    /// buyNum is what is left, while the label counts what was taken: 1 left reads 0/1 with btn_1,
    /// and 0 left reads 1/1 with btn_0.
    /// </summary>
    protected override void LoadData(ItemShop offer)
    {
        base.LoadData(offer);
        PackGood.Show(lRewards, offer.rewards, amount => CalculatePower.FormatNumber(amount));
        (lTime.Text, sBG_Buy.Sprite) = ($"{max_time_buy - offer.buyNum}/{max_time_buy}", offer.buyNum != 0 ? "UI5_GeneralP_btn_1" : "UI5_GeneralP_btn_0");
    }
}

/// <summary>A card pack that can be taken again and again.</summary>
public sealed class ElementCardPackInAppUnlimited : ElementCardPackInApp
{
    public UIItemAdapter[] itemAdapters = [];

    protected override void LoadData(ItemShop offer)
    {
        base.LoadData(offer);
        PackGood.Show(itemAdapters, offer.rewards);
    }
}
