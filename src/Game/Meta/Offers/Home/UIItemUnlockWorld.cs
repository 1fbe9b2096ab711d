/*
 * Sells one world pack and hands out its rewards once the store reports success. SetData must come
 * first, for a click without an offer does nothing. OnClick notes the offer's key in WexoCacheGame
 * and starts the purchase; OnPurchaseSucceed checks that key when the answer comes. A buyNum of 0
 * means bought: it shows the mark and blocks both buying and claiming.
 */
namespace Quorvel.Game.Meta;

/// <summary>One row of the packs that each new world brings.</summary>
public sealed class UIItemUnlockWorld : Behaviour, ICastReward
{
    private const int PercentSaved = 80;

    public UIItemReward[] uIItemRewards = [];
    public SceneObject sBG_Bought = null!;
    public Label lVipPoint = null!, lPrice = null!, lPriceOrigin = null!, lName = null!;

    private IAPCallbackManager _purchases = null!;
    private ItemShop? _itemShop;
    private int _index;

    protected override void OnWake() => (_purchases = IAPCallbackManager.Instance).OnPurchaseSuccessed += OnPurchaseSucceed;

    protected override void OnDestroy() => _purchases?.OnPurchaseSuccessed -= OnPurchaseSucceed;

    public void SetData(ItemShop offer, int index)
    {
        (_itemShop, _index) = (offer, index);
        for (var i = 0; i < uIItemRewards.Length; i++)
        {
            uIItemRewards[i].Object.Active = i < offer.rewards.Count;
            if (i < offer.rewards.Count) uIItemRewards[i].Show(offer.rewards[i]);
        }
        lVipPoint.Text = $"{Products.VipPoints.GetValueOrDefault(offer.productID)}";
        (lPrice.Text, lPriceOrigin.Text) = (YarroUtils.GetIapLocalizedPrice(offer.productID), YarroUtils.GetIapOriginPrice(offer.productID, PercentSaved));
        (lName.Text, sBG_Bought.Active) = (ScriptLocalization.pack_unlock_world.Replace("%{number}", $"{index + 1}"), offer.buyNum == 0);
    }

    public void OnClick()
    {
        if (PopupStageManager.isWaiting || !HomeWays.IsOnline() || _itemShop is not { buyNum: not 0 } offer) return;
        // Set before the purchase starts, since OnPurchaseSucceed pays only the row whose key
        // stands here.
        WexoCacheGame.cacheKeyPack = offer.key;
        _purchases.BuyProduct(offer.productID, $"{IAPCallbackManager.WherePurchase.unlock_world_pack}_{_index + 1}", "", offer.key);
    }

    public void OnPurchaseSucceed(string productId, string transactionId)
    {
        // Each listening row hears each success, so product and key must both match. buyNum and
        // the key are cleared before the claim, so a repeated report stops here.
        if (_itemShop is not { buyNum: not 0 } offer || productId != offer.productID || offer.key != WexoCacheGame.cacheKeyPack) return;
        (offer.buyNum, sBG_Bought.Active, WexoCacheGame.cacheKeyPack) = (0, true, "");
        IAPPackManager.Instance.listShopUnlockWord.ElementAtOrDefault(_index)?.buyNum = 0;
        this.ClaimManyReward(offer.rewards, Why_SourceSink.UnlockWorldPack, Where_SourceSink.BuyItem, $"IAP_Pack {offer.key}_transitionID :{transactionId}");
    }
}
