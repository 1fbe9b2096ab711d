/*
 * Shows the tier 2 packs held by IAPPackManager and sells them. The popup pairs each widget with
 * the pack at the same place, and the widget keeps it in Set and draws it in LoadUI, which does
 * nothing without an offer. A finished order lowers buyNum, claims the rewards and draws the
 * widget again.
 */
namespace Quorvel.Game.Meta;

/// <summary>Three packs of general cards, each of which may be taken a few times.</summary>
public sealed class PopupShopTier2() : PackListPopup<PopupShopTier2>(MessageID.ON_UPDATE_PACK_DATA_FROM_SERVER)
{
    public UIPackTier2[] packTier2s = [];

    protected override bool HasOffers => Packs.Count >= packTier2s.Length;

    /// <summary>
    /// The first pack's time stands for the whole list; without packs it is 0.
    /// </summary>
    protected override long SecondsLeft => Packs is [var first, ..] ? first.remainTime : 0;

    private static List<ItemShop> Packs => IAPPackManager.Instance.tier2Pack;

    protected override void Fill()
    {
        foreach (var (widget, offer) in packTier2s.Zip(Packs)) widget.Set(offer).LoadUI();
    }
}

/// <summary>One of the three packs.</summary>
public sealed class UIPackTier2 : Behaviour, ICastReward
{
    private static readonly string[] Keys = [ShopDataKey.tier_2_general_card_50, ShopDataKey.tier_2_general_card_gem_50,
        ShopDataKey.tier_2_general_card_gem_100];

    public Picture sIcon = null!, sBgBtn = null!;
    public PackGood[] lReward = [];
    public Label lCount = null!;
    public PackPrice Price = null!;

    private ItemShop? _itemShop;

    public UIPackTier2 Set(ItemShop offer)
    {
        _itemShop = offer;
        return this;
    }

    public void LoadUI()
    {
        if (_itemShop is not { } offer) return;
        // buyNum is what is left and data holds the limit, so data 3 with buyNum 2 reads 1/3. If
        // data is not a number, buyNum serves as the limit.
        var limit = int.TryParse(offer.data, out var told) ? told : offer.buyNum;
        PackGood.Show(lReward, offer.rewards);
        (lCount.Text, sBgBtn.Sprite) = ($"{limit - offer.buyNum}/{limit}", offer.buyNum > 0 ? "UI5_GeneralP_btn_1" : "UI5_GeneralP_btn_0");
        Price.Show(offer);
        // The order of Keys picks the icon: the second key gives UI5_GeneralP_Item_2. An unknown
        // key keeps the present icon.
        if (Array.IndexOf(Keys, offer.key) is >= 0 and var place) sIcon.Sprite = $"UI5_GeneralP_Item_{place + 1}";
    }

    public void OnClickBtnBuyIAP()
    {
        if (!PackSeller.MayBuy() || _itemShop is not { } offer) return;
        if (offer.buyNum < 1) PackSeller.TellSoldOut();
        else if (IAPPackManager.Instance.tier2Pack is [{ remainTime: < 1 }, ..]) HomeWays.TellNotYet();
        else StoreOrder.Place(this, (_, transaction) => OnPurchaseSucceed(offer, transaction), offer.productID,
            nameof(IAPCallbackManager.WherePurchase.tier_pack), offer.key, offer.key);
    }

    private void OnPurchaseSucceed(ItemShop offer, string transaction)
    {
        // Lowered before LoadUI, so that the count moves on, from 1/3 to 2/3 for example.
        _itemShop!.buyNum--;
        this.ClaimManyReward(offer.rewards, Why_SourceSink.ShopTier2, Where_SourceSink.ShopTier2, PackSeller.DetailOf(transaction));
        LoadUI();
    }
}
