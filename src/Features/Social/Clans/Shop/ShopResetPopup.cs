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
