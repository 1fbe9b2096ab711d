namespace Quorvel.Game.Ui;

/// <summary>A screen to open popups on, for the gallery and for tests.</summary>
public sealed class PopupRoom : UIManagerBase<PopupRoom>
{
    public static PopupRoom Open()
    {
        var canvas = Canvas.Create();
        Templates.Spawn("Toast", canvas.Object);
        return canvas.Object.AddChild("Popups").Add<PopupRoom>();
    }

    protected override void OnUpdate()
    {
        if (Input.IsPressed(GameKey.Back) && !PanelTooltipInfo.CloseOpen() && !PopupStageManager.isWaiting && PopupStack.PopupStackCount > 0
            && !ClosedByKey.CloseTop()) PopupStack.Peek()!.OnClickBtnBack();
    }
}
