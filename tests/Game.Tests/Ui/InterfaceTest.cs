namespace Quorvel.Game.Tests.Ui;

/// <summary>An empty screen that popups can be opened on.</summary>
public abstract class InterfaceTest : GameTest
{
    // Not where it is declared: the world would be emptied after that.
    protected InterfaceTest() => Room = PopupRoom.Open();

    protected PopupRoom Room { get; }
}
