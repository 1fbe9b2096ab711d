namespace Quorvel.Game.Kit;

/// <summary>"gallery Level3": the level plays, flown by the pilot, with its paths, shapes and time line drawn over it.</summary>
public sealed class LevelExhibit : IExhibitFamily
{
    public bool Show(string name)
    {
        if (Levels.TextOf(name) == null || BattleStage.Open(name, Difficulty.Normal, withPilot: true) is not { } level) return false;
        new SceneObject("overlay").Add(new LevelOverlay { Level = level });
        return true;
    }
}

/// <summary>"gallery Flights": every named path and shape on one page.</summary>
public sealed class FlightsExhibit : IExhibit
{
    public void Show() => new SceneObject("flights").Add<FlightSheet>();
}
