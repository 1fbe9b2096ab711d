namespace Quorvel.Game.Tests;

/// <summary>Gives each test an empty world, and fails it when an error was logged: the game catches whatever its listeners and behaviours throw.</summary>
public abstract class GameTest : IDisposable
{
    protected GameTest()
    {
        CleanSlate.Make(level: 1);
        Log.Written += Keep;
        _ = Scenes.Open("Test");
    }

    /// <summary>A test that causes errors on purpose empties the list.</summary>
    protected List<string> Errors { get; } = [];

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
        Log.Written -= Keep;
        Assert.True(Errors.Count == 0, string.Join('\n', Errors));
        GC.SuppressFinalize(this);
    }

    private void Keep(LogKind kind, string line)
    {
        if (kind != LogKind.Error || !line.Contains("Exception: ", StringComparison.Ordinal)) return;
        lock (Errors) Errors.Add(line);
    }
}
