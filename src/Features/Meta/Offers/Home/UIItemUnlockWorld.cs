/*
 * Shows one world's pack and sells it. SetData fills the row, and OnClick places the store order
 * with the offer and index of that moment. When the purchase succeeds, the offer is marked as
 * bought and its rewards are claimed, whatever the row shows by then.
 */
namespace Quorvel.Game.Meta;

/// <summary>One row of the packs that each new world brings.</summary>
public sealed class UIItemUnlockWorld : Behaviour, ICastReward
{
    private const int PercentSaved = 80;

    public UIItemReward[] uIItemRewards = [];
    public SceneObject sBG_Bought = null!;
    public Label lVipPoint = null!, lPrice = null!, lPriceOrigin = null!, lName = null!;

    private ItemShop? _itemShop;
    private int _index;

    public void SetData(ItemShop offer, int index)
    {
        (_itemShop, _index) = (offer, index);
        // Slots beyond the rewards are hidden. Rewards beyond the slots are not shown, though a
        // purchase claims them all.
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
        // A row without an offer, or with a buyNum of 0, which means bought, does not react.
        if (!PackSeller.MayBuy() || _itemShop is not { buyNum: not 0 } offer) return;
        SoundManager.SoundClickButton();
        var index = _index;
        StoreOrder.Place(this, (_, transaction) => OnPurchaseSucceed(offer, index, transaction), offer.productID,
            $"{IAPCallbackManager.WherePurchase.unlock_world_pack}_{index + 1}", "", offer.key);
    }

    /// <summary>The list may have turned this row into another world's meanwhile.</summary>
    private void OnPurchaseSucceed(ItemShop offer, int index, string transaction)
    {
        offer.BuyForGood();
        // The list may hold a newer object for the same world by now, so that one is marked too; a
        // shorter list is left alone.
        IAPPackManager.Instance.listShopUnlockWord.ElementAtOrDefault(index)?.buyNum = 0;
        if (this.Alive() && _index == index) sBG_Bought.Active = true;
        this.ClaimManyReward(offer.rewards, Why_SourceSink.UnlockWorldPack, Where_SourceSink.BuyItem, $"IAP_Pack {offer.key}_transitionID :{transaction}");
    }
}
