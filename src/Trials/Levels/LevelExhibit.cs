namespace Quorvel.Game.Kit;

/// <summary>"gallery Level3": the level plays, flown by a pilot who is never lost, with its paths, shapes and time line drawn over it. "gallery Level3-bare":
/// as the player sees it.
/// "gallery Level3-Hell": on that road, with a squad that is a match for it.</summary>
public sealed class LevelExhibit : IExhibitFamily
{
    private const string Bare = "-bare";

    /// <summary>The ship is hit, and repaired at once, where hits are looked at; else they glance off.</summary>
    public static bool IsHit { get; set; }

    public bool Show(string name)
    {
        var (level, road) = (name.EndsWith(Bare, StringComparison.Ordinal) ? name[..^Bare.Length] : name, Difficulty.Normal);
        var isBare = level != name;
        foreach (var harder in Difficulty.All)
            if (level.EndsWith("-" + harder.Name, StringComparison.Ordinal)) (level, road) = (level[..^(harder.Name.Length + 1)], harder);
        if (Levels.TextOf(level) == null) return false;
        if (Levels.NumberOf(level) > 0) PlayCommand.FieldSquad(FightFigures.FairStage(Levels.NumberOf(level), road));
        if (BattleStage.Open(level, road, withPilot: true) is not { } battle) return false;
        _ = battle.Repeat(Time.StepSeconds, () =>
        {
            if (IsHit) AllPlayerManager.Ship?.ChangeHpCurrent((int)AllPlayerManager.Ship.maxHP);
            else AllPlayerManager.Ship?.StartBlockDamageNumberTimes(1);
        });
        if (!isBare) new SceneObject("overlay").Add(new LevelOverlay { Level = battle });
        return true;
    }
}

/// <summary>"gallery Flights": every named path and shape on one page.</summary>
public sealed class FlightsExhibit : IExhibit
{
    public void Show() => new SceneObject("flights").Add<FlightSheet>();
}
