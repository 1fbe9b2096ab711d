namespace Quorvel.Game.Flow;

/// <summary>The popups of a level, and the back key.</summary>
public sealed class InGameUIManager : UIManagerBase<InGameUIManager>
{
    public PopupGameComplete? PopupGameWin => GetPopup<PopupGameComplete>();

    public PopupGameLose? PopupGameLose => GetPopup<PopupGameLose>();

    public PopupPause? PopupPause => GetPopup<PopupPause>();

    public PopupRevival? PopupRevival => GetPopup<PopupRevival>();

    public PopupNotice? PopupNotice => GetPopup<PopupNotice>();

    protected override int Rank => 1;

    public void ShowNotification(string text, bool success, float showTime, float delay) => Notifier.Tell(text, success, showTime, delay);

    protected override void OnUpdate()
    {
        if (!Input.IsPressed(GameKey.Back) || PopupStageManager.isWaiting) return;
        if (PopupStack.PopupStackCount > 0) PopupStack.Peek()!.OnClickBtnBack();
        else MainScene.Instance?.PauseButtonClick();
    }
}
