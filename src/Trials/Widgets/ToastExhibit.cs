namespace Quorvel.Game.Ui;

/// <summary>A toast on its way up: "gallery Toast --strip".</summary>
public sealed class ToastExhibit : IExhibit
{
    public void Show()
    {
        var room = PopupRoom.Open();
        Templates.Spawn("WidgetsShow", room.Object);
        Notifier.Tell(ScriptLocalization.notify_internet_connection_required, clickSuccess: false);
    }
}
