namespace Quorvel.Game.Social;

// What these classes offer besides, and the game itself never calls.

/// <summary>Asks whether to pay for a new shelf of the clan's shop, as a panel that stands by itself.</summary>
public sealed class PopupResetClanShop : Behaviour
{
    private const float SecondsToClose = 0.1f;

    public Label lPriceActive = null!, lPriceDeactive = null!;
    public SceneObject bSendActive = null!, bSendDeactive = null!;

    public int price { get; private set; }

    public void PressButtonSendActive()
    {
        if (!PopupShopClan.CanPay(price)) return;

        SCShopReset.Ask();
        OfferSending(false);
    }

    public void PressButtonSendDeactive() => ClanRefusals.Tell(ScriptLocalization.msg_wait_until_ready);

    public void bBack() => PopupManager.Instance.HideResetShopClanPopup();

    public void OnShopReset(Message message)
    {
        OfferSending(true);
        Delay(SecondsToClose, bBack, Clock.Real);
    }

    protected override void OnEnable()
    {
        Listen(SCShopReset.News, OnShopReset);
        OfferSending(true);
    }

    private void OfferSending(bool isOffered) => (bSendActive.Active, bSendDeactive.Active) = (isOffered, !isOffered);

    public void SetData(int medals) => lPriceActive.Text = lPriceDeactive.Text = GameContext.FormatNumber(price = medals);
}

/// <summary>The order in which the general shop offers its gold and gems, and the tab that it opens at. No server sends it.</summary>
public sealed class SCShop : SCMessage
{
    public List<int>? ordersGold, promotionsGold, ordersGem, promotionsGem;
    public int serverX2PurchaseGold, serverX2PurchaseGem, firstTabIndex;

    public override string GetEvent() => Net.Events.SHOP;

    public override void OnData()
    {
        if (ordersGold != null) CachePvp.listOrdersGold = ordersGold;
        if (ordersGem != null) CachePvp.listOrdersGem = ordersGem;
        CachePvp.FirstTabIndex = firstTabIndex;
        Messages.Send(MessageID.ON_SHOW_EFFECT_GEM_SALE);
    }
}
