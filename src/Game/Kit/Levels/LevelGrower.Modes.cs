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
        Opening();
        Wave(0.5f, Castaway("0,-1", teaches), Stream(Pick(_world.Feed), 6, Pick(_world.Paths), begin: 5));
        Shapes();
        Wave(0.5f, Castaway("-2,-1"), Stream(Pick(_world.Press), 3, Pick(_world.Paths), begin: 3), Stream(Pick(_world.Feed), 7, Pick(_world.Paths), begin: 7));
        Reward();
        Wave(0.5f, Castaway("2,-1"), Place(Pick(_world.Deny), "-2,0.5"), Stream(Pick(_world.Feed), 8, Pick(_world.Paths), begin: 6));
    }

    /// <summary>Ten short waves, with bonus cards between them.</summary>
    private void WriteSurvival()
    {
        for (var wave = 0; wave < WavesToSurvive; wave++)
        {
            var (feed, path) = (Pick(_world.Feed), Pick(_world.Paths));
            if (wave % 3 == 0) Wave(0.5f, Stream(feed, 6 + wave / 2, path), Stream(feed, 6, Mirrored(path), begin: 1.5f));
            else if (wave % 3 == 1) Wave(0.5f, Stream(Pick(_world.Press), 2 + wave / 3, path), Stream(feed, 6, Mirrored(path), begin: 2));
            else Wave(0.5f, Place(Pick(_world.Challenge), wave < WavesToSurvive / 2 ? "0,-0.5" : "-2,-0.4 2,-0.4"), Stream(feed, 6, path, begin: 2));
        }
    }

    /// <summary>No warming up and no boss: the world's guests, an elite pair, and the finale.</summary>
    private void WriteGauntlet()
    {
        Shapes();
        foreach (var guest in _world.Guests.Skip(_place % 2).Take(2)) Guest(guest);
        Reward();
        Elite();
        Finale();
    }

    private void WriteRoom(int room, bool hasElite)
    {
        Opening();
        if (room % RoomsInWorld == 0)
        {
            Wave(2, "<Boss enemy=\"BossClimbTower\"/>");
            return;
        }

        Action[] middle = [Shapes, Ring, Pincers, Blocks, () => Mixed(Pick(_world.Press))];
        middle[room % middle.Length]();
        middle[(room + 2) % middle.Length]();
        if (hasElite) Elite();
    }

    private void Elite() => Wave(1.5f, Line($"<Drop enemy=\"{Pick(_world.Challenge)}\" places=\"-1.8,-0.4 1.8,-0.4\" path=\"Arrive\" grade=\"2\" end=\"{SecondsOfVisit}\"/>"));

    private static string Castaway(string place, bool teaches = false) =>
        $"<Drop enemy=\"Castaway\" places=\"{place}\" path=\"Fall\" speed=\"0.9\">{(teaches ? "<On afterSecond=\"3: PilotRescueTutorial\"/>" : "")}</Drop>";
}
