namespace Quorvel.Game.Kit;

/// <summary>Writes levels that have no file. The kit finds these classes by itself.</summary>
public interface IWritesLevels
{
    /// <summary>The level of that name; none where the name is another's.</summary>
    string? Write(string name);
}

// The campaign's extra levels: the worlds' pieces, put together by another plan.
public sealed partial class LevelGrower
{
    private const string ExtraEnding = "Ex";
    private const int ExtraVariant = 7, WavesToSurvive = 10;

    /// <summary>"Level7Ex", or a name that a mode knows.</summary>
    public static string? GrowNamed(string name)
    {
        if (name.EndsWith(ExtraEnding, StringComparison.Ordinal)
            && Levels.NumberOf(name[..^ExtraEnding.Length]) is > 0 and <= GameContext.TOTAL_LEVEL and var level)
            return new LevelGrower(level, ExtraVariant).WriteExtra(LevelExtra.KindOf(level), teaches: level < GameContext.LevelsInWorld);
        return Classes.That<IWritesLevels>().Select(mode => ((IWritesLevels)Activator.CreateInstance(mode)!).Write(name)).FirstOrDefault(text => text != null);
    }

    private string WriteExtra(GameContext.LevelCampaignType kind, bool teaches)
    {
        if (kind == GameContext.LevelCampaignType.RescuePilot) WriteRescue(teaches);
        else if (kind == GameContext.LevelCampaignType.Survivor) WriteSurvival();
        else WriteGauntlet();
        return $"<Level idea=\"An extra level: {kind}\">\n{_text}</Level>";
    }

    /// <summary>Three pilots, each in worse company than the one before.</summary>
    private void WriteRescue(bool teaches)
    {
        Add("open");
        Wave(0.5f, Castaway("0,-1", teaches), Company("feed", 8, begin: 3));
        Add("fight");
        Wave(0.5f, Castaway("-2,-1"), Company("press", 3, begin: 1.5f), Company("feed", 7, begin: 6));
        Add("treasure");
        Wave(0.5f, Castaway("2,-1"), Company("challenge", 1, begin: 1), Company("feed", 8, begin: 6));
        Add("fight");
    }

    /// <summary>Ten short waves, with bonus cards between them.</summary>
    private void WriteSurvival()
    {
        for (var wave = 0; wave < WavesToSurvive; wave++) Add(wave % 3 == 0 ? "open" : wave < WavesToSurvive / 2 ? "chase" : "fight", 0.5f);
    }

    /// <summary>No warming up and no boss: what the world brings, an elite pair, and the finale.</summary>
    private void WriteGauntlet()
    {
        foreach (var part in (string[])["fight", "mix", "turn", "treasure", "duel", "finale"]) Add(part);
    }

    private string Company(string job, int count, float begin)
    {
        var (who, paths) = (_world.Who(job, _place), _world.Paths);
        var (enemy, path) = (who[_rng.Range(0, who.Length)], paths[_rng.Range(0, paths.Length)]);
        return Line($"<Stream enemy=\"{enemy}\" count=\"{count}\" every=\"0.45\" path=\"{path}\" speed=\"3.8\" begin=\"{begin}\"/>");
    }

    private static string Castaway(string place, bool teaches = false) =>
        $"<Drop enemy=\"Castaway\" places=\"{place}\" path=\"Fall\" speed=\"0.9\">{(teaches ? "<On afterSecond=\"3: PilotRescueTutorial\"/>" : "")}</Drop>";
}
