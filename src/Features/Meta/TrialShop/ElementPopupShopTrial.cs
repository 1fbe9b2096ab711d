/*
 * Shows one item of a trial shop group and carries its purchase through. A press on buy passes the
 * checks, lets the player choose a card if the item is a box, asks for confirmation, and then
 * opens the reward popup, which calls Pay before the claim. The item shown is the very object
 * inside the group, so raising its count and saving the group is enough to keep the purchase.
 * SetIndex must therefore come before any sale.
 */
namespace Quorvel.Game.Meta;

/// <summary>One item of the trial shop. A box first asks which cards it is to hold.</summary>
public sealed class ElementPopupShopTrial : Behaviour
{
    private const int numberboxReward = 60;

    public Picture sIcon = null!, sItemSelect = null!, s_BG = null!;
    public Label lAmount = null!, lPrice = null!, lTimeBuy = null!;
    public SceneObject sSold = null!, sSale = null!;

    private GroupItemElementShopTrial _group = new();
    private ItemElementShopTrial _item = new();
    private int _indexInGroup;
    /// <summary>
    /// The card chosen for a box; null until then, and null again after a cancel or any SetData.
    /// </summary>
    private ItemTypeEnum? _cardKey;

    private PopupShopTrial popupShopTrial => Object.GetInParent<PopupShopTrial>()!;

    /// <summary>
    /// A sale doubles the amount and leaves the price alone: 10 pieces become 20 for the same
    /// coins.
    /// </summary>
    private RewardInfo Shown => new(_item.itemName, _item.isSale ? 2 * _item.amount : _item.amount);

    private bool IsSoldOut => _item.timeBuy >= _item.timeBuyMax;

    public bool CanPay => Purse.TrialCoins.Held >= _item.price;

    private SelectionType? Box => (ItemTypeEnum)Shown switch
    {
        ItemTypeEnum.ItemSelectBoxAircraftCard => SelectionType.aircraft,
        ItemTypeEnum.ItemSelectBoxDroneCard => SelectionType.drone,
        ItemTypeEnum.ItemSelectBoxWingCard => SelectionType.wing,
        _ => null,
    };

    /// <summary>
    /// A purchase in one row lowers the purse for the others too, so their buttons are coloured
    /// anew on the same event.
    /// </summary>
    protected override void OnEnable() => Listen(EventName.EVENT_BUY_SHOP_TRIAL, OnRefresh);

    /// <summary>It shows that place of the group from now on.</summary>
    public void SetIndex(GroupItemElementShopTrial group, int index)
    {
        (_group, _indexInGroup) = (group, index);
        SetData(group.itemElementShopTrials[index]);
    }

    public void SetData(ItemElementShopTrial item)
    {
        _item = item;
        (sIcon.Sprite, lPrice.Text, lTimeBuy.Text) = (QuorvelMail.GetSpriteName((int)(ItemTypeEnum)Shown), GameContext.FormatNumber(item.price),
            $"{item.timeBuy}/{item.timeBuyMax}");
        (lTimeBuy.Object.Active, sSold.Active, sSale.Active) = (item.timeBuyMax > 1 && !IsSoldOut, IsSoldOut, item.isSale);
        // Comes after _item is set, because the amount it writes is read from Shown.
        Pick(null);
        OnRefresh(null);
    }

    public void OnRefresh(Message? message) => s_BG.Sprite = CanPay ? EventSale.OpenButton : EventSale.GreyButton;

    public void ShowInfo() => UIItemReward.ShowInfo(Shown, Box switch
    {
        SelectionType.aircraft => new SelectiveBoxInfo<AircraftTypeEnum> { number = numberboxReward },
        SelectionType.drone => new SelectiveBoxInfo<WingmanTypeEnum> { number = numberboxReward },
        SelectionType.wing => new SelectiveBoxInfo<WingTypeEnum> { number = numberboxReward },
        _ => null,
    });

    public void OnClickBuy()
    {
        if (!Presses.MayAct() || !popupShopTrial.isGetTimeSucced || !IsOnOffer()) return;
        if (Box is { } kind && _cardKey == null)
        {
            // For a box the first press only picks the card; the next press finds _cardKey set and
            // goes on to the confirmation.
            PackSeller.ChooseCard(kind, numberboxReward, -1, card => Pick(card));
            return;
        }

        var asked = _item;
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent("", ScriptLocalization.msg_are_you_sure)
            .SetBtnOK(() => Buy(asked), autoClose: true).SetBtnCancel(() => Pick(null), autoClose: true).SetPrice(asked.price, "point_trial");
    }

    private bool IsOnOffer()
    {
        if (IsSoldOut) EventSale.TellSoldOut();
        else if (!CanPay) EventSale.Refuse(ScriptLocalization.notifi_not_enough_resources);
        else return true;
        return false;
    }

    private void Pick(ItemTypeEnum? card)
    {
        (_cardKey, sIcon.Object.Active, sItemSelect.Object.Active) = (card, card == null, card != null);
        lAmount.Text = GameContext.FormatNumber(card == null ? Shown.rewardAmount : numberboxReward);
        if (card != null) sItemSelect.Sprite = QuorvelMail.GetSpriteName((int)card);
    }

    // The group may have been drawn anew while the player thought it over.
    private void Buy(ItemElementShopTrial asked)
    {
        // The checks of the press are repeated, since coins, stock or connection may have changed
        // while the notice was open.
        if (asked != _item || _item.price < 1 || !HomeWays.IsOnline() || !IsOnOffer()) return;
        // Worked out before payment, because Pay ends in SetData, which clears the chosen card.
        var reward = _cardKey is { } card ? new RewardInfo(card, numberboxReward) : Shown;
        PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.SetWhyWhere(Why_SourceSink.ShopTrial, Where_SourceSink.Home).SetOneReward(reward)
            .SetOnBeforeClaim(Pay).ShowPopupReplace(canBack: false);
    }

    private void Pay()
    {
        // The coins go first, so that the redraw and the event below already see the smaller
        // purse.
        Purse.TrialCoins.Pay(_item.price, Why_SourceSink.ShopTrial, Where_SourceSink.Shop, $"Group {_group.group} day, item : {_indexInGroup}");
        // Raised before the save, as _group holds this same item and is written with the new
        // count.
        _item.timeBuy++;
        AnticheatCache.SetGroupItemElementShopTrial(_group.group, _group);
        SetData(_item);
        Messages.Send(EventName.EVENT_BUY_SHOP_TRIAL);
        popupShopTrial.ShowPurse();
    }
}
