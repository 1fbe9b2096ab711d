namespace Quorvel.Game.Meta;

/// <summary>Four boxes of the pass.</summary>
public sealed class Popup_HBP_OpenBoxExhibit : IExhibit
{
    public void Show() => PopupRoom.Open().GetPopup<Popup_HBP_OpenBox>()!.ShowPopup2().InitTest();
}
