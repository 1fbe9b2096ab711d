namespace Quorvel.Game.Flow;

/// <summary>Hands the back key to the popup on top; with none open that is the level itself.</summary>
public sealed class InGameButtonBackHandler : Behaviour
{
    protected override void OnUpdate()
    {
        if (Input.IsPressed(GameKey.Back) && !PopupStageManager.isWaiting && PopupStack.PopupStackCount > 0) PopupStack.Peek()!.OnClickBtnBack();
    }
}
