namespace Quorvel.Game.Tests;

/// <summary>Gives each test an empty world, and fails it when a behaviour's call failed.</summary>
public abstract class GameTest : IDisposable
{
    private readonly List<Exception> _failures = [];

    protected GameTest()
    {
        World.Reset();
        // A level that an earlier test played must not set how fierce this one's enemies are.
        GameContext.CURRENTLEVEL = 1;
        (GameContext.modeGamePlay, GameContext.CURRENTLEVEL, GameContext.DIFFICULT_CAMPAIGN) = (GameContext.ModeGamePlay.Campaign, 1, GameContext.DIFFICULT_NOMAL);
        World.Failed += (_, e) => _failures.Add(e);
        _ = Scenes.Open("Test");
    }

    public virtual void Dispose()
    {
        World.Reset();
        TestSquad.PutAway();
        if (_failures.Count > 0) throw new AggregateException(_failures);
        GC.SuppressFinalize(this);
    }
}
