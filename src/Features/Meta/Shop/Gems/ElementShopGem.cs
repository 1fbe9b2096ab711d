/*
 * Runs the purchase of a currency pack, from the press on its tile to the grant. Offer sets the
 * product and its price, and OnClickBtnBuy places the order for that product with
 * OnPurchaseSuccessed as the callback, where the subclass grants the currency. For gem packs,
 * Create picks the usual or the sale product from RoyaltyCache.PackSaleGem, and ActiveRewardNormal
 * or ActiveRewardSale then dresses the tile. A purchase ends the sale of its pack by writing
 * NoSale back to that array.
 */
using static Quorvel.Game.Meta.IAPCallbackManager;

namespace Quorvel.Game.Meta;

/// <summary>A tile that sells gems or gold from the store.</summary>
public abstract class CurrencyTile : Behaviour
{
    protected const string UsualGround = SpriteNameConst.NORMAL_SHOP_ITEM_BACKGROUND, DoubleGround = SpriteNameConst.REWARD_X2_SHOP_ITEM_BACKGROUND,
        TripleGround = SpriteNameConst.REWARD_X3_SHOP_ITEM_BACKGROUND;

    private const float SecondsOfToast = 1.5f;

    private static readonly Where_SourceSink[] Places =
        [Where_SourceSink.Dollar_2, Where_SourceSink.Dollar_5, Where_SourceSink.Dollar_10, Where_SourceSink.Dollar_20, Where_SourceSink.Dollar_50,
            Where_SourceSink.Dollar_100];

    public Label lVipPoint = null!, lReward = null!, lPrice = null!;
    public Picture sBackground = null!;

    public string productID { get; private set; } = "";

    /// <summary>Its row of the table, from 1.</summary>
    protected int Index { get; set; }

    protected WherePurchase wherePurchase { get; set; } = WherePurchase.shop;

    public void OnClickBtnBuy()
    {
        if (PopupStageManager.isWaiting) return;
        if (!NetManager.Instance.IsOnline) Notifier.Tell(ScriptLocalization.notifi_failed_to_connect, clickSuccess: true, SecondsOfToast);
        else if (!PackSeller.HasStore) HomeWays.TellNotYet();
        else StoreOrder.Place(this, OnPurchaseSuccessed, productID, $"{wherePurchase}", GetResourceName(), "");
    }

    /// <summary>
    /// Counts from 1: index 3 gives Dollar_10, while 0 or 7 gives Unknown.
    /// </summary>
    public Where_SourceSink GetSourceSink() => Index >= 1 && Index <= Places.Length ? Places[Index - 1] : Where_SourceSink.Unknown;

    protected virtual string GetResourceName() => nameof(ItemTypeEnum.Gem);

    protected abstract void OnPurchaseSuccessed(string productId, string transactionId);

    protected void Offer(string product, int vipPoints) =>
        (productID, lPrice.Text, lVipPoint.Text) = (product, YarroUtils.GetIapLocalizedPrice(product), $"{vipPoints}");

    protected void AddGems(int gems, string detail) => Purse.Gems.Add(gems, Why_SourceSink.IAPGemShop, GetSourceSink(), detail);
}

/// <summary>A pack of gems. On sale it is another, cheaper product with the same gems.</summary>
public sealed class ElementShopGem : CurrencyTile
{
    private const int LargestPack = 6, DoubleValue = 2;

    /// <summary>The usual price, while a lower one is asked.</summary>
    public Label lSale = null!;

    public Picture sTagBG = null!;

    /// <summary>
    /// Kept apart from productID, which may be the sale product; comparing the two tells whether a
    /// cheaper product is on offer.
    /// </summary>
    private (string Product, int Points) _normal;
    private int _originalReward, _saleNum;

    /// <summary>The percent that the server has told for a pack.</summary>
    public static int SaleOf(int index) => index <= RoyaltyCache.PackSaleGem.Length ? RoyaltyCache.PackSaleGem[index - 1] : SCShopGoldGem.NoSale;

    public void Create(int index, int vipPoint, int vipPointSale, int gems, string product, string productSale)
    {
        (Index, _originalReward, _normal, lReward.Text) = (index, gems, (product, vipPoint), GameContext.FormatNumber(gems));
        // Only 200 percent or more switches to the sale product. At 150, or for an index past the
        // end of the array, which counts as 100, the usual one is offered.
        if (SaleOf(index) >= SCShopGoldGem.Double) Offer(productSale, vipPointSale);
        else Offer(product, vipPoint);
    }

    public void ActiveRewardNormal()
    {
        Offer(_normal.Product, _normal.Points);
        (wherePurchase, lSale.Object.Active, sTagBG.Object.Active, sBackground.Sprite) = (WherePurchase.shop, false, false, UsualGround);
    }

    /// <summary>
    /// Needs Create first, which has chosen the product. With the number 1, as 150 percent gives,
    /// the tag stays off, and so does the usual price, because productID is still the usual
    /// product.
    /// </summary>
    public void ActiveRewardSale(int saleNumber)
    {
        (_saleNum, wherePurchase, sTagBG.Object.Active, sBackground.Sprite) = (saleNumber, WherePurchase.shop_sale, saleNumber == DoubleValue, DoubleGround);
        (lSale.Object.Active, lSale.Text) = (productID != _normal.Product, YarroUtils.GetIapLocalizedPrice(_normal.Product));
    }

    protected override void OnPurchaseSuccessed(string productId, string transactionId)
    {
        var report = new CSShopGoldGem { productId = productId, sale = _saleNum * SCShopGoldGem.NoSale };
        // The bought product, not the tile's present look, decides whether this counts as a sale
        // purchase; if it does, Tell notes the pack before it sends the report.
        GemPacksBought.Tell(Index, report, isInSale: productId != _normal.Product);
        AddGems(_originalReward, $"IAP_Shop gem pack : {productId}_transition : {transactionId}");
        if (Index == LargestPack)
        {
            QuorvelFirebaseLogger.LogBuyGem100(productId);
            QuorvelLog.AppsFlyerLogBuyGem100(productId);
        }

        ShowNotifiComplete(_originalReward);
        // Cleared before Bought is sent. Later calls of Create and DealWithSale read the same
        // array, so a redraw does not bring the sale back on this pack.
        if (Index <= RoyaltyCache.PackSaleGem.Length) RoyaltyCache.PackSaleGem[Index - 1] = SCShopGoldGem.NoSale;
        else Log.Error("SCShopGoldGem chưa được trả về");
        Messages.Send(TabGemShop.Bought, this);
    }

    private static void ShowNotifiComplete(int gems) =>
        PelloGeneralExtension.GetPopupRewardItem(new[] { new RewardInfo(ItemTypeEnum.Gem, gems) }, Why_SourceSink.IAPGemShop, Where_SourceSink.Home,
            autoClaim: false)?.ShowPopup();
}
