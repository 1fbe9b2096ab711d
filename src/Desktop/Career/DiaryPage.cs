using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>One evening of a player's.</summary>
internal sealed class DiaryPage
{
    /// <summary>The name of the campaign's flights among all that he did.</summary>
    public const string Campaign = "campaign";

    public const string Heading =
        "| evening | levels | met | opened | new ship, drone, wing | to choose from | first tries lost | walks | minutes: gold's worth |\n"
        + "|---|---|---|---|---|---|---|---|---|";

    /// <summary>Of a whole ship: who has lost no more was out for a walk.</summary>
    private const float Scratch = 0.1f;

    /// <summary>Enemies whom he had never met before.</summary>
    public List<string> Met { get; init; } = [];

    public List<string> Opened { get; init; } = [];

    public List<string> Gained { get; init; } = [];

    public HashSet<string> Wishes { get; init; } = [];

    public List<DiaryFlight> Flights { get; init; } = [];

    public List<Outing> Outings { get; init; } = [];

    /// <summary>The share of the flights that cost him next to nothing.</summary>
    public double Walks => Flights.Count(flight => flight is { IsLost: false, Hulls: <= Scratch }) / (double)Flights.Count;

    /// <summary>The share of the first tries that failed.</summary>
    public double Lost => FirstTries.Count(flight => flight.IsLost) / (double)Math.Max(1, FirstTries.Count());

    public long WorthOfFlights => Outings.Where(one => one.Name == Campaign).Sum(one => one.Worth);

    /// <summary>Flights of a kind together.</summary>
    public IEnumerable<Outing> Sums =>
        Outings.GroupBy(one => one.Name).Select(kind => new Outing(kind.Key, kind.Sum(one => one.Seconds), kind.Sum(one => one.Worth)));

    private IEnumerable<DiaryFlight> FirstTries => Flights.Where(flight => flight.IsFirstTry);

    public string AsRow(int evening)
    {
        var levels = Flights.Where(flight => flight.Road == GameContext.DIFFICULT_NOMAL).Select(flight => flight.Level).ToArray();
        var lost = FirstTries.Where(flight => flight.IsLost).Select(flight => flight.Name);
        // Trials pay in coins for cards, which have no price in gold.
        var paid = Sums.Select(one => FormattableString.Invariant($"{one.Name} {one.Seconds / 60:0}") + (one.Worth > 0 ? $": {one.Worth:N0}" : ""));
        return string.Create(CultureInfo.InvariantCulture, $"| {evening} | {levels.Min()}–{levels.Max()} | {Met.Count} | {Told(Opened)} | {Told(Gained)} "
            + $"| {Told(Wishes)} | {Told(lost)} | {Walks * 100:0} % | {Told(paid)} |");
    }

    private static string Told(IEnumerable<string> all) => string.Join(", ", all.DefaultIfEmpty("–"));
}

internal readonly record struct DiaryFlight(int Level, string Road, float Hulls, bool IsLost, bool IsFirstTry)
{
    public string Name => Road == GameContext.DIFFICULT_NOMAL ? $"{Level}" : $"{Road} {Level}";
}
