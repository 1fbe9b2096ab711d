using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Asks before medals are spent on a new offer.</summary>
public sealed class ShopResetPopup : SubPopupTeam
{
    public SceneObject bResetShop = null!, bResetShopDeactive = null!;

    private int _price;

    public override void Active(Type type, TeamPopupData? payload)
    {
        if (type != GetType() || payload is not TeamShopResetData reset) return;

        base.Active(type, payload);
        (_price, bResetShop.Active, bResetShopDeactive.Active) = (reset.shopResetPrice, true, false);
        foreach (var button in (SceneObject[])[bResetShop, bResetShopDeactive]) button.GetInChildren<Label>(alsoInactive: true)!.Text = $"{_price}";
    }

    public void ConfirmReset()
    {
        if (!PopupShopClan.CanPay(_price) || !HomeWays.IsOnline()) return;

        SCShopReset.Ask();
        (bResetShop.Active, bResetShopDeactive.Active) = (false, true);
    }

    public void OnShopReset(Message message) => Run(CloseInTurn());

    protected override void OnShown()
    {
        Listen(SCShopReset.News, OnShopReset);
        // The question was about an offer that the shop below no longer has.
        Listen(SCMyShop.News, OnShopReset);
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => OnNewLine());
    }

    /// <summary>The medals may be gone and the answer lost: the shop below shows what it offers now.</summary>
    private void OnNewLine()
    {
        if (bResetShopDeactive.Active) new CSMyShop().Send(false);
    }

    private IEnumerator CloseInTurn()
    {
        while (!PopupStageManager.isTop(GetType())) yield return null;
        OnClickBtnBack();
    }
}

/// <summary>The same question as a panel that stands by itself.</summary>
public sealed partial class PopupResetClanShop : Behaviour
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
}
