namespace Quorvel.Game.Ui;

/// <summary>What most buttons of live features ask first.</summary>
public static class Presses
{
    /// <summary>No popup moves and the server is there; if it is not, the player is told.</summary>
    public static bool MayAct() => !PopupStageManager.isWaiting && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action);
}
