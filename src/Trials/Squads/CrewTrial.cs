namespace Quorvel.Game.Kit;

/// <summary>"play Crew": each pilot flies a ship that suits him, at a high rank and with a person's eyes: some skills answer to hits.</summary>
public static class CrewTrial
{
    private const string Flown = "Level12";
    private const int Stage = 60, Level = 200, Stars = 5;

    /// <summary>A line each; answers how many met an error.</summary>
    public static int FlyAll(Difficulty difficulty, TextWriter output)
    {
        var errors = 0;
        void Count(object? source, Exception error) => errors++;
        World.Failed += Count;
        var faulty = PilotSheetSource.GetDictionary().Keys.Order().Count(pilot =>
        {
            errors = 0;
            output.WriteLine($"{PilotSheetSource.Get(pilot).Name,-10} {Fly(pilot, difficulty)}" + (errors > 0 ? $" {errors} ERRORS" : ""));
            return errors > 0;
        });
        World.Failed -= Count;
        return faulty;
    }

    private static string? Fly(int id, Difficulty difficulty)
    {
        Flight.Choose(Flight.OnMap());
        Rng.Play.Seed((ulong)id);
        PlayCommand.FieldSquad(Stage);
        var pilot = QuibCacheGame.AddPilotNewById(id)!;
        pilot.star = Math.Max(pilot.star, Stars);
        QuibCacheGame.AddPilotToList(pilot);
        var squad = CacheGame.GetSquadData(0);
        var ships = PelloGeneralExtension.forteList(id)!;
        squad.AircraftType = ships[id % ships.Length];
        squad.PilotIndex = pilot.index;
        CacheGame.SetZizurShipLevelRuvoQB(squad.AircraftType, Level);
        CacheGame.SetZizurShipRankRuvoQB(squad.AircraftType, (int)Rank.X5);
        CacheGame.SetSquadData(0, squad);
        return LevelRun.Play(Flown, difficulty, withPilot: true, isHuman: true, Stage)?.WithSpeed;
    }
}
