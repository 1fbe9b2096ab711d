namespace Quorvel.Game.Ui;

/// <summary>Leaves the popup that it stands on.</summary>
public sealed class CloseButton : Button
{
    protected override void OnClick() => Object.GetInParent<IPopup>()?.OnClickBtnBack();
}
