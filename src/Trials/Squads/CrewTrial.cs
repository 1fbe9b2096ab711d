namespace Quorvel.Game.Kit;

/// <summary>
/// "play Crew": each pilot flies a ship that suits him, at a high rank and with a person's eyes: some skills answer to hits. The two after him have squads of
/// their own, and all three take turns.
/// </summary>
public static class CrewTrial
{
    private const string Flown = "Level12";
    private const int Stage = 60, Level = 200, Stars = 5;
    private const float SecondsBetweenSkills = 1, SecondsOfTurn = 11;

    /// <summary>A line each; answers how many met an error.</summary>
    public static int FlyAll(Difficulty difficulty, TextWriter output)
    {
        var errors = 0;
        void Count(object? source, Exception error) => errors++;
        World.Failed += Count;
        var pilots = PilotSheetSource.GetDictionary().Keys.Order().ToArray();
        var faulty = pilots.Index().Count(first =>
        {
            errors = 0;
            var crew = Enumerable.Range(first.Index, SquadRoster.Squads).Select(place => pilots[place % pilots.Length]);
            output.WriteLine($"{PilotSheetSource.Get(first.Item).Name,-10} {Fly([.. crew], difficulty)}" + (errors > 0 ? $" {errors} ERRORS" : ""));
            return errors > 0;
        });
        World.Failed -= Count;
        return faulty;
    }

    private static string Fly(int[] crew, Difficulty difficulty)
    {
        Flight.Choose(Flight.OnMap());
        Rng.Play.Seed((ulong)crew[0]);
        PlayCommand.FieldSquad(Stage);
        HashSet<int> ships = [];
        foreach (var (slot, pilot) in crew.Index()) Field(slot, pilot, ships);
        var level = BattleStage.Open(Flown, difficulty, withPilot: true, Stage)!;
        Scenes.Find<Pilot>()!.IsHuman = true;
        BattleState.Begin();
        var side = AllPlayerManager.Instance!.playerCampaign;
        _ = side.Repeat(SecondsBetweenSkills, () => side.Skills.BtnUseSkill());
        _ = side.Repeat(SecondsOfTurn, () => side.Squads.Switch());
        return LevelRun.Follow(Flown, level).WithSpeed;
    }

    /// <summary>No ship flies in two squads.</summary>
    private static void Field(int slot, int id, HashSet<int> taken)
    {
        var pilot = QuibCacheGame.AddPilotNewById(id)!;
        pilot.star = Math.Max(pilot.star, Stars);
        QuibCacheGame.AddPilotToList(pilot);
        var ships = PelloGeneralExtension.forteList(id)!;
        var ship = ships.Skip(id % ships.Length).Concat(ships).First(taken.Add);
        CacheGame.SetZizurShipLevelRuvoQB(ship, Level);
        CacheGame.SetZizurShipRankRuvoQB(ship, (int)Rank.X5);
        CacheGame.SetSquadData(slot, CacheGame.GetSquadData(0) with { AircraftType = ship, PilotIndex = pilot.index });
    }
}
