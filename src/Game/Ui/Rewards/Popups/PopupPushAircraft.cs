using System.Collections;

namespace Quorvel.Game.Ui;

/// <summary>The place of an offer for a ship. It has the calls of the other offers, but shows and sells nothing, and nothing opens it.</summary>
public sealed partial class PopupPushAircraft : BasePopup<PopupPushAircraft>
{
    public void SetData(object? packInfo) { }

    public void SetDataStart(int salePercent, int aircraftIndex) { }

    public void Btn_Buy_InApp() { }

    public void OnPurchaseSuccessed(string productName) { }

    public override void OnClickBtnBack()
    {
        SoundManager.PlayClickButton();
        base.OnClickBtnBack();
    }

    public override IEnumerator OnShowPopup()
    {
        yield break;
    }

    public override IEnumerator OnHidePopup()
    {
        yield break;
    }
}
