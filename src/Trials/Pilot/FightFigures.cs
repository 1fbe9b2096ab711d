using System.Globalization;

namespace Quorvel.Game.Kit;

/// <summary>How a world's levels play on one road, its ruler's left out: the mean of several flights of each.</summary>
public sealed record FightFigures(int World, string Road, int Flights, int Lost, double Hulls, double InView, double Thin, double Silence, string SilentLevel)
{
    /// <summary>The first worlds' Hard is fair for somebody so many levels further, and their Hell for somebody so many.</summary>
    private const int LevelsToHard = 14, LevelsToHell = 35;

    private const int LevelsBeforeRuler = GameContext.LevelsInWorld - 1;
    private const double LeastCost = 0.01, MostLost = 0.2, MostLostOfLevel = 0.5;

    public static string Heading =>
        "| world | road | in view | thin | silence | lost | hulls | alike | star | met before |\n|---|---|---|---|---|---|---|---|---|---|";

    /// <summary>Of the lost ones: those whose ship came through, but too many enemies got away.</summary>
    public int Escaped { get; init; }

    /// <summary>More than one flight in five is lost: nobody who belongs there should need a second try that often.</summary>
    public bool IsWall => Lost > Flights * MostLost;

    /// <summary>Levels that beat most who belong there, though their world may not.</summary>
    public IReadOnlyList<string> Walls { get; init; } = [];

    /// <summary>What a flight would cost if all hit just as hard as their health says.</summary>
    public double Weight { get; init; }

    /// <summary>The same for each of its levels, as a share of their mean.</summary>
    public IReadOnlyList<double> Shares { get; init; } = [];

    /// <summary>How much two of its levels have in common, in the mean: 0 when nobody comes in both, 1 when the same come as often.</summary>
    public double Alike { get; init; }

    /// <summary>Each seed flies all of them once, as a person of the strength that the balance expects there.</summary>
    public static FightFigures Of(int world, Difficulty road, int seeds, int firstSeed = 1) =>
        Of(world, road,
            from level in Enumerable.Range(GameContext.LevelsInWorld * (world - 1) + 1, LevelsBeforeRuler)
            from seed in Enumerable.Range(firstSeed, seeds)
            select (level, seed));

    public static FightFigures Of(int world, Difficulty road, IEnumerable<(int Level, int Seed)> flights) =>
        Of(world, road, [.. flights.Select(flight => PlayCommand.AsInCampaign(Fly(flight.Level, flight.Seed, road)))],
            DataCoefficientEnemySheetSource.Get(world).blow);

    /// <summary>
    /// The same for the fight with its ruler. The ship is mended at once, since a lost fight would hide what its rest costs: "lost" are those that took a
    /// whole one.
    /// </summary>
    public static FightFigures OfRuler(int world, Difficulty road, int seeds, int firstSeed = 1)
    {
        var reports = Enumerable.Range(firstSeed, seeds).Select(seed => Fly(GameContext.LevelsInWorld * world, seed, road, isMended: true))
            .Select(report => report with { HullsLost = report.HullsLostToBoss, End = report.HullsLostToBoss < 1 ? report.End : LevelState.Defeat });
        return Of(world, road, [.. reports], Deserializer.BuiltInFormulas.Parse("reign(n)").At(new FormulaArgs(world, 0, 0)));
    }

    private static FightFigures Of(int world, Difficulty road, LevelReport[] reports, double blow)
    {
        var steps = Math.Max(1, reports.Sum(report => report.Screen.Steps));
        var silent = reports.MaxBy(report => report.Screen.LongestSilence.Seconds)!;
        return new FightFigures(
            world, road.Name, reports.Length, reports.Count(report => report.End != LevelState.Victory), reports.Average(report => report.HullsLost),
            reports.Sum(report => report.Screen.InView * report.Screen.Steps) / steps, reports.Sum(report => report.Screen.ThinSteps) / (double)steps,
            silent.Screen.LongestSilence.Seconds, $"{silent.Level}, wave {silent.Screen.LongestSilence.Wave}")
        {
            Escaped = reports.Count(report => report is { End: not LevelState.Victory, HullsLost: < 1 }),
            Weight = reports.Average(report => report.HullsLost) / blow, Alike = AlikeOf(reports), Shares = SharesOf(reports, world),
            Walls = [.. reports.GroupBy(report => report.Level).Where(level => level.Average(LostOne) > MostLostOfLevel).Select(level => level.Key)],
        };

        static int LostOne(LevelReport report) => report.End == LevelState.Victory ? 0 : 1;
    }

    private static double[] SharesOf(LevelReport[] reports, int world)
    {
        var costs = reports.GroupBy(report => report.Level)
            .Select((level, place) => level.Average(report => report.HullsLost) / DataCoefficientEnemySheetSource.Get(world).steps[place]).ToArray();
        // What a lent squad loses tells nothing of those who hit it: on the harder roads the same level is flown with one that is hardly strong enough.
        return [.. costs.Select((cost, place) => LentSquad.LoanOf(GameContext.LevelsInWorld * (world - 1) + place + 1) != null ? 1
            : cost / Math.Max(LeastCost, costs.Average()))];
    }

    /// <summary>The level of the normal road whose squad is a match for this one.</summary>
    public static int FairStage(int level, Difficulty road) => road == Difficulty.Normal ? level
        : level + (int)Deserializer.BuiltInFormulas.Parse($"lead(n, {(road == Difficulty.Hell ? LevelsToHell : LevelsToHard)})")
            .At(new FormulaArgs(GameContext.WorldOf(level), 0, 0));

    /// <summary>A row of the table, with what is known of the world's waves without flying them.</summary>
    public string With(CampaignFigures waves)
    {
        var (share, kind, times) = waves.RepeatedUpTo(GameContext.LevelsInWorld * World);
        return string.Create(
            CultureInfo.InvariantCulture,
            $"| {World} | {Road} | {InView:0.0} | {Thin * 100:0.0} % | {Silence:0.0} s ({SilentLevel}) "
            + $"| {Lost} of {Flights}, {Escaped} by escapes | {Hulls:0.00} | {Alike:0.00} "
            + $"| {CampaignFigures.ShareOfStar(World) * 100:0} % | {share * 100:0} %, {times} x {kind} |");
    }

    private static double AlikeOf(LevelReport[] reports)
    {
        var levels = reports.DistinctBy(report => report.Level).Select(report => report.Met).ToArray();
        var pairs = levels.SelectMany((one, i) => levels.Skip(i + 1)
            .Select(other => Product(one, other) / Math.Sqrt(Product(one, one) * Product(other, other))));
        return pairs.DefaultIfEmpty().Average();

        static double Product(IReadOnlyDictionary<string, int> one, IReadOnlyDictionary<string, int> other) =>
            one.Sum(kind => (double)kind.Value * other.GetValueOrDefault(kind.Key));
    }

    private static LevelReport Fly(int level, int seed, Difficulty road, bool isMended = false)
    {
        Flight.Choose(Flight.Current with { Mode = GameContext.ModeGamePlay.Campaign, Road = road.Name });
        BattleStage.AwaitBeat();
        Rng.Play.Seed((ulong)seed);
        PlayCommand.FieldSquad(FairStage(level, road));
        return LevelRun.Play($"Level{level}", road, withPilot: true, isHuman: true, isMended: isMended)!;
    }
}
