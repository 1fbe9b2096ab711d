namespace Quorvel.Game.Kit;

// The campaign's extra levels and the rooms of the tower: the worlds' pieces, put together by other plans.
public sealed partial class LevelGrower
{
    /// <summary>Before a room's number, 1 to 20.</summary>
    public const string Room = "HLW_Level";

    private const string ExtraEnding = "Ex";
    private const int RoomsInTower = 20, RoomsInWorld = 10, ExtraVariant = 7, RoomVariant = 8, WavesToSurvive = 10;

    /// <summary>"Level7Ex" or "HLW_Level3"; none for any other name.</summary>
    public static string? GrowNamed(string name)
    {
        if (name.EndsWith(ExtraEnding, StringComparison.Ordinal) && Levels.NumberOf(name[..^ExtraEnding.Length]) is > 0 and <= GameContext.TOTAL_LEVEL and var level)
            return new LevelGrower(level, ExtraVariant).WriteExtra(LevelExtra.KindOf(level), teaches: level < LevelsInWorld);
        return name.StartsWith(Room, StringComparison.Ordinal) && int.TryParse(name[Room.Length..], out var room) && room is > 0 and <= RoomsInTower ? GrowRoom(room, hasElite: false) : null;
    }

    /// <summary>A floor's rooms share one level; that of a mini boss ends with one wave more.</summary>
    public static string GrowRoom(int room, bool hasElite)
    {
        var grower = new LevelGrower(1 + 4 * room, RoomVariant);
        grower.WriteRoom(room, hasElite);
        return $"<Level idea=\"Room {room} of the tower\">\n{grower._text}</Level>";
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
        Wave(0.5f, Castaway("0,-1", teaches), Company("feed", 6, begin: 5));
        Add("fight");
        Wave(0.5f, Castaway("-2,-1"), Company("press", 3, begin: 3), Company("feed", 7, begin: 7));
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

    private void WriteRoom(int room, bool hasElite)
    {
        Add("open");
        if (room % RoomsInWorld == 0)
        {
            Wave(2, "<Boss enemy=\"BossClimbTower\"/>");
            return;
        }

        _drawn["fight"] = room * 2;
        Add("fight");
        Add("fight");
        if (hasElite) Add("duel");
    }

    private string Company(string job, int count, float begin)
    {
        var (who, paths) = (_world.Who(job), _world.Paths);
        return Line($"<Stream enemy=\"{who[_rng.Range(0, who.Length)]}\" count=\"{count}\" every=\"0.45\" path=\"{paths[_rng.Range(0, paths.Length)]}\" speed=\"3.8\" begin=\"{begin}\"/>");
    }

    private static string Castaway(string place, bool teaches = false) =>
        $"<Drop enemy=\"Castaway\" places=\"{place}\" path=\"Fall\" speed=\"0.9\">{(teaches ? "<On afterSecond=\"3: PilotRescueTutorial\"/>" : "")}</Drop>";
}
