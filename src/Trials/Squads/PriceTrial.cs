using System.Globalization;
using Quorvel.Game.Flow;

namespace Quorvel.Game.Meta;

/// <summary>
/// "squads --prices": ships, drones and wings that cost the same fly the same levels, each with the same squad and a person's eyes. Who leads another in
/// nothing is not worth its price.
/// </summary>
public sealed class PriceTrial(HangarShelf shelf, int type)
{
    private const int FirstWorld = 14, LastWorld = 16;
    private const float SecondsToFirstSkill = 6, SecondsBetweenLooks = 0.5f, PatienceWithSkills = 35, ShareToAskForHelp = 0.75f;

    /// <summary>Her skill makes her untouchable: one of the wings repeats it.</summary>
    private const int ShipOfWings = (int)AircraftTypeEnum.RozereraR;

    public string Name { get; } = shelf.NameOf(type);

    /// <summary>Those that have a rival, beside each other.</summary>
    public static IEnumerable<PriceTrial[]> SamePrices =>
        from shelf in (HangarShelf[])[HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings]
        from rivals in shelf.Types.Where(type => shelf.TierOf(type) == 1).GroupBy(type => (shelf.UnlockOf(type).Cards, shelf.UnlockOf(type).Gems))
        where rivals.Key.Cards + rivals.Key.Gems > 0 && rivals.Count() > 1
        select rivals.Select(type => new PriceTrial(shelf, type)).ToArray();

    public PriceReport Fly(int seeds)
    {
        var levels = Enumerable.Range(GameContext.LevelsInWorld * (FirstWorld - 1) + 1, GameContext.LevelsInWorld * (LastWorld - FirstWorld + 1));
        var flights = (from seed in Enumerable.Range(1, seeds)
                       from level in levels
                       let place = level % GameContext.LevelsInWorld
                       where place % 2 == 0
                       select (IsRuler: place == 0, Flown: Fly(level, seed))).ToLookup(flight => flight.IsRuler, flight => flight.Flown);
        var (waves, rulers) = (flights[false], flights[true]);
        return new(Name, waves.Average(one => one.Lost), waves.Average(one => one.Report.Killed / (double)one.Report.Enemies),
            rulers.Average(one => one.Lost), rulers.Average(one => one.Report.Seconds));
    }

    private (LevelReport Report, double Lost) Fly(int level, int seed)
    {
        // Whoever flew before has left his hangar.
        Prefs.DeleteAll();
        BattleStage.AwaitBeat();
        Rng.Play.Seed((ulong)seed);
        Rng.Looks.Seed((ulong)seed);
        PlayCommand.FieldSquad(level);
        Join(CacheGame.GetSquadData(0));
        var name = $"Level{level}";
        var run = BattleStage.Open(name, Difficulty.Normal, withPilot: true, level)!;
        Scenes.Find<Pilot>()!.IsHuman = true;
        BattleState.Begin();
        var (side, began) = (AllPlayerManager.Instance!.playerCampaign, Time.Now);
        _ = side.Delay(SecondsToFirstSkill, () => side.Repeat(SecondsBetweenLooks, () =>
        {
            if (HealthOf(AllPlayerManager.Ship) < ShareToAskForHelp || Time.Now - began > PatienceWithSkills)
                _ = side.Skills.BtnUseWingSkill() | side.Skills.BtnUseSkill();
        }));
        var report = LevelRun.Follow(name, run);
        return (report, 1 - (report.End == LevelState.Victory ? HealthOf(AllPlayerManager.Ship) : 0));
    }

    private static float HealthOf(Aircraft? ship) => ship == null ? 0 : ship.CurrentHP / (float)ship.maxHP;

    /// <summary>As far as the ship that it flies with, or that it stands in for. Drones come in twos.</summary>
    private void Join(SquadData squad)
    {
        var (rank, level) = (HangarShelf.Ships.RankOf(squad.AircraftType), HangarShelf.Ships.LevelOf(squad.AircraftType));
        Seat(shelf, type);
        if (shelf == HangarShelf.Drones) squad.RightDroneType = type;
        if (shelf == HangarShelf.Wings) Seat(HangarShelf.Ships, ShipOfWings);
        CacheGame.SetSquadData(0, squad);

        void Seat(HangarShelf place, int newcomer)
        {
            place.SetRank(newcomer, rank);
            place.SetLevel(newcomer, level);
            place.Seat(squad, newcomer);
        }
    }
}

/// <summary>What it costs and how well it shoots, in levels and against rulers: "lost" is the share of the ship that is gone at the end.</summary>
public sealed record PriceReport(string Name, double Lost, double Killed, double LostToRuler, double SecondsOfRuler)
{
    public override string ToString() => string.Create(CultureInfo.InvariantCulture,
        $"{Name,-24} levels: {Lost * 100,3:0} % of the ship lost, {Killed * 100,3:0} % killed  "
        + $" rulers: {LostToRuler * 100,3:0} % lost, {SecondsOfRuler,4:0} s");

    public bool LeadsSomewhere(PriceReport other) =>
        Lost < other.Lost || Killed > other.Killed || LostToRuler < other.LostToRuler || SecondsOfRuler < other.SecondsOfRuler;
}
