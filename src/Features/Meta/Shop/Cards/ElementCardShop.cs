/*
 * Shows one shop item on its tile and passes a purchase on to CardShopDeals once a chain of checks
 * lets it through. CreateItem must run first: the reward, the checks and the answer all read the
 * item it stores. The answer comes back through SCShopCardItem.News, and a success repaints the
 * tile by calling CreateItem again.
 */
namespace Quorvel.Game.Meta;

/// <summary>One item of the card shop. It asks for the purchase and shows the answer; <see cref="CardShopDeals"/> pays and grants.</summary>
public sealed class ElementCardShop : Behaviour
{
    public Picture sItem = null!, sCurrency = null!;
    public Label lName = null!, lQuantity = null!, lQuantitySale = null!, lPrice = null!;
    public SceneObject enableBtnBuy = null!, disableBtnBuy = null!, saleObjects = null!;

    private ShopCardItem _item = new();

    /// <summary>
    /// Worked out anew at each read, so it follows the item's sale: 10 with 5 extra gives 15 on
    /// sale and 10 otherwise.
    /// </summary>
    private RewardInfo Reward => new((ItemTypeEnum)_item.type, _item.FinalQuantity());

    protected override void OnEnable() => Listen(SCShopCardItem.News, OnBuyItem);

    public void CreateItem(ShopCardItem item)
    {
        _item = item;
        (sItem.Sprite, lName.Text, sCurrency.Sprite) = (QuorvelMail.GetSpriteName(item.type), RewardHandler.GetRewardName(Reward),
            item.currency == ShopCardItem.ForGold ? "Gold_small" : "Gem_Green_small");
        (lQuantity.Text, lQuantitySale.Text, lPrice.Text) = ($"+{item.quantity:N0}", $"{item.FinalQuantity():N0}", GameContext.FormatNumber(item.price));
        (enableBtnBuy.Active, disableBtnBuy.Active, saleObjects.Active) = (!item.soldOut, item.soldOut, item.sale);
    }

    public void ShowInfo() => UIItemReward.ShowInfo(Reward);

    public void OnClickBtnBuy()
    {
        if (PopupStageManager.isWaiting) return;
        if (!NetManager.Instance.IsOnline) TabCardShop.Refuse(ScriptLocalization.notifi_pvp_disconnect_server);
        else if (_item.soldOut) TabCardShop.Refuse(ScriptLocalization.msg_item_sold_out);
        else if (CardShopDeals.Current.IsWaiting) TabCardShop.Refuse(ScriptLocalization.msg_please_wait_from_server);
        else if (CardShopDeals.CanPay(_item)) CardShopDeals.Current.Buy(_item);
        else if (_item.currency == ShopCardItem.ForGold) ReuseFunctions.NotEnoughGold();
        else ReuseFunctions.NotEnoughGem();
    }

    public void OnBuyItem(Message<SCShopCardItem> message)
    {
        // SCShopCardItem.OnData sends failures on as well, and a listening tile hears the answer
        // for any item, so both status and id are checked.
        if (message.Data is not { status: SCMessage.SUCCESS } answer || answer.itemId != _item.id) return;
        _item.soldOut = true;
        CreateItem(_item);
    }
}
