namespace Quorvel.Game.Meta;

/// <summary>A purchase that is handed over whether or not the screen that began it is still there.</summary>
public static class StoreOrder
{
    private static (string Product, string Key, int Buyer, Action<string, string> Deliver)? _open;

    /// <summary>The action gets product and transaction, once, inside the purchase's one write.</summary>
    public static void Place(object buyer, Action<string, string> deliver, string product, string where, string item, string key, string customProduct = "")
    {
        if (!PackSeller.HasStore)
        {
            HomeWays.TellNotYet();
            return;
        }
        var store = IAPCallbackManager.Instance;
        if (store.isClickBtnPurchase || Outside.Services.Store.IsBusy) return;

        store.OnPurchaseSuccessed -= Deliver;
        store.OnPurchaseSuccessed += Deliver;
        _open = (product, WexoCacheGame.cacheKeyPack = key, OrrinCacheGame.IAP_BuyType_ID = buyer.GetHashCode(), deliver);
        store.BuyProduct(product, where, item, key, customProduct);
    }

    private static void Deliver(string product, string transaction)
    {
        if (_open is not { } order || (order.Product, order.Key, order.Buyer) != (product, IAPCallbackManager.Instance.key, OrrinCacheGame.IAP_BuyType_ID))
            return;

        (_open, WexoCacheGame.cacheKeyPack) = (null, "");
        order.Deliver(product, transaction);
    }
}
