namespace Quorvel.Game.Ui;

/// <summary>Every popup by its name, opened over a screen.</summary>
public sealed class PopupExhibits : IExhibitFamily
{
    public bool Show(string name)
    {
        if (!Templates.Has(name) || Templates.Get(name).Get<IPopup>() is not { } popup) return false;
        var room = PopupRoom.Open();
        Templates.Spawn("WidgetsShow", room.Object);
        room.GetPopup(popup.GetType())!.ShowPopup();
        return true;
    }
}
