namespace Quorvel.Game.Meta;

/// <summary>A popup that sells one offer of the server: it buys, and grants when the store has agreed.</summary>
public abstract class PackPopup<T> : BasePopup<T>, ITakesData, ICastReward where T : PackPopup<T>
{
    public PackView View = null!;

    private IAPCallbackManager _purchases = null!;

    public ItemShop? Offer { get; private set; }

    /// <summary>Where its offers are found when it is opened without one.</summary>
    protected abstract IEnumerable<ItemShop> Offers { get; }

    /// <summary>What the reports call it.</summary>
    protected abstract string ItemName { get; }

    protected virtual Where_SourceSink Place => Where_SourceSink.BuyIAP;

    /// <summary>Takes an offer, or the product id by which the server has pushed one; declines what is not on sale.</summary>
    public bool Take(object? data)
    {
        var offer = data as ItemShop ?? Offers.FirstOrDefault(one => one.IsActive() && (data is not string product || one.productID == product));
        if (offer?.IsActive() != true || !IAPCallbackManager.Instance.isReadyReadReceipt) return false;
        IAPCallbackManager.Instance.isServerPush = data is string;
        SetData(offer);
        return true;
    }

    public void SetData(ItemShop offer)
    {
        Offer = offer;
        View.Show(offer);
    }

    public void OnClickBuy()
    {
        if (PopupStageManager.isWaiting || !HomeWays.IsOnline() || Offer is not { rewards.Count: > 0 } offer) return;
        if (!offer.IsActive())
        {
            Notifier.Tell(ScriptLocalization.pack_ended, clickSuccess: false);
            return;
        }
        OrrinCacheGame.IAP_BuyType_ID = GetHashCode();
        var where = _purchases.isServerPush ? IAPCallbackManager.WherePurchase.push_server : IAPCallbackManager.WherePurchase.shop;
        _purchases.BuyProduct(offer.productID, $"{where}", ItemName, PurchaseKeyOf(offer));
    }

    protected virtual string PurchaseKeyOf(ItemShop offer) => offer.key;

    /// <summary>What else the pack changes; saved together with its rewards.</summary>
    protected abstract void OnBought();

    protected override void OnEnable() => (_purchases = IAPCallbackManager.Instance).OnPurchaseSuccessed += OnPurchaseSuccessed;

    protected override void OnDisable()
    {
        base.OnDisable();
        _purchases.OnPurchaseSuccessed -= OnPurchaseSuccessed;
        _purchases.isServerPush = false;
    }

    private void OnPurchaseSuccessed(string productId, string transactionId)
    {
        if (Offer is not { } offer || productId != offer.productID || OrrinCacheGame.IAP_BuyType_ID != GetHashCode()) return;
        (Offer, offer.buyNum) = (null, 0);
        offer.Close();
        OnBought();
        this.ClaimManyRewardReplace(offer.rewards, Why_SourceSink.PurchaseIAP, Place, "IAP_BuyPack");
        IAPTriggerEventSystem.Instance.EndContext();
    }
}
