namespace Quorvel.Game.Flow;

/// <summary>Tells that the game has something new.</summary>
public sealed class PopupNotifyFeature : BasePopup<PopupNotifyFeature>, IConfirm
{
    public void Confirm() => OnClickBtnBack();
}
