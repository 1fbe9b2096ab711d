namespace Quorvel.Game.Tests.Ui;

/// <summary>An empty screen that popups can be opened on.</summary>
public abstract class InterfaceTest : IDisposable
{
    protected InterfaceTest()
    {
        World.Reset();
        World.Failed += (_, e) => Failures.Add(e);
        Scenes.Open("Test");
        Room = PopupRoom.Open();
    }

    protected PopupRoom Room { get; }

    /// <summary>Errors of behaviours; a test that causes them on purpose empties the list.</summary>
    protected List<Exception> Failures { get; } = [];

    protected static void Tap(Widget widget)
    {
        World.Step();
        var place = widget.WorldBounds.Centre * View.CanvasPerUnit;
        Input.FeedTouch(0, true, place);
        World.Step();
        Input.FeedTouch(0, false, place);
        World.Step();
    }

    public void Dispose()
    {
        World.Reset();
        if (Failures.Count > 0) throw new AggregateException(Failures);
        GC.SuppressFinalize(this);
    }
}
