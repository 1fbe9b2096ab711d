namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupExtra
{
    public void OnConnectSuccessed() => Scenes.Load("UIPVP");

    public void OnConnectFailed() => Notifier.Tell(ScriptLocalization.notifi_failed_to_connect, clickSuccess: false, ShortToast);
}
