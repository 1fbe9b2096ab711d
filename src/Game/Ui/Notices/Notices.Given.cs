namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupNotice
{
    public PopupNotice SetMoreAction(Action? onMoreInfo, bool autoClose)
    {
        ForgetOld();
        _more = new NoticeButton(onMoreInfo, autoClose, PopupAnswer.Closed);
        return this;
    }

    public void OnMoreInfo() => Press(ref _more);
}
