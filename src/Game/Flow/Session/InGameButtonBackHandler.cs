namespace Quorvel.Game.Flow;

/// <summary>Hands the back key and Enter to the popup on top; with none open that is the level itself.</summary>
public sealed class InGameButtonBackHandler : Behaviour
{
    protected override void OnUpdate()
    {
        if (PopupStageManager.isWaiting || PopupStack.PopupStackCount == 0) return;
        if (Input.IsPressed(GameKey.Back)) PopupStack.Peek()!.OnClickBtnBack();
        else if (Input.IsPressed(GameKey.Confirm)) (PopupStack.Peek() as IConfirm)?.Confirm();
    }
}
