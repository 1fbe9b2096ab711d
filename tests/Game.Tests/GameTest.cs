namespace Quorvel.Game.Tests;

/// <summary>Gives each test an empty world, and fails it when a behaviour's call failed.</summary>
public abstract class GameTest : IDisposable
{
    protected GameTest()
    {
        CleanSlate.Make(level: 1);
        World.Failed += (_, e) => Failures.Add(e);
        _ = Scenes.Open("Test");
    }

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

    public virtual void Dispose()
    {
        NetManager.Instance.Stop();
        World.Reset();
        Simple.Center.Instance.Clear();
        TestSquad.PutAway();
        if (Failures.Count > 0) throw new AggregateException(Failures);
        GC.SuppressFinalize(this);
    }
}
