using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>
/// What a player would tell of his evenings: what was new, what he could choose, what he lost, what paid. It finds fault with droughts, walks, walls, and
/// answers that are always right.
/// </summary>
internal sealed class CareerDiary
{
    /// <summary>So many evenings in a row may bring no ship, drone or wing.</summary>
    private const int LongestDrought = 3;

    private const double MostWalks = 0.5, MostLost = 0.2;

    /// <summary>Who breaks off sooner, stuck at a level, tells nothing of what pays.</summary>
    private const int FlightsOfEvening = 10;

    private static readonly HangarShelf[] Shelves = [HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings];

    private readonly List<DiaryPage> _pages = [];

    /// <summary>Whom he has met, what was open to him and what he had.</summary>
    private readonly HashSet<string> _known = [.. OpenGates, .. OwnHangar];

    private readonly HashSet<(int Level, string Road)> _tried = [];

    private DiaryPage _page = new();

    private static IEnumerable<string> OpenGates => Gates.Names.Where(name => Gates.Named(name).IsOpen);

    /// <summary>What he has, and what needs no more than a tap.</summary>
    private static IEnumerable<string> OwnHangar =>
        from shelf in Shelves from type in shelf.Types where shelf.IsOwned(type) || HangarUpgrade.IsEarned(shelf, type) select shelf.NameOf(type);

    /// <summary>What his gems and cards would buy him now.</summary>
    private static IEnumerable<string> Wishes =>
        from shelf in Shelves
        from type in shelf.Types
        where shelf.IsOwned(type) ? shelf.IsIn(CacheGame.GetSquadData(CacheGame.GetStartSquad()), type) && HangarUpgrade.CanEvolve(shelf, type)
            : HangarUpgrade.WayTo(shelf, type) == UnlockWay.Gems && shelf.UnlockOf(type).Gems <= CacheGame.GetTotalGem()
        select shelf.IsOwned(type) ? $"a rank for {shelf.NameOf(type)}" : shelf.NameOf(type);

    /// <summary>Before he spends what he has got: that is when he chooses.</summary>
    public void NoteWishes() => _page.Wishes.UnionWith(Wishes);

    public void Note(int level, string road, LevelReport report, Outing outing)
    {
        _page.Met.AddRange(report.Met.Keys.Where(_known.Add));
        _page.Flights.Add(new(level, road, report.HullsLost, report.End != LevelState.Victory, _tried.Add((level, road))));
        _page.Outings.Add(outing);
    }

    public void EndEvening(IEnumerable<Outing> sideModes)
    {
        if (_page.Flights.Count == 0) return;
        _page.Outings.AddRange(sideModes);
        _page.Opened.AddRange(OpenGates.Where(_known.Add));
        _page.Gained.AddRange(OwnHangar.Where(_known.Add));
        _pages.Add(_page);
        _page = new();
    }

    /// <summary>A row for each evening, and a line for each fault. False when there is one.</summary>
    public bool Tell(TextWriter output)
    {
        output.WriteLine($"\n{DiaryPage.Heading}");
        foreach (var (index, page) in _pages.Index()) output.WriteLine(page.AsRow(index + 1));
        output.WriteLine();
        var faults = FaultsOf(_pages).ToArray();
        foreach (var fault in faults) output.WriteLine($"FAULT {fault}");
        return faults.Length == 0;
    }

    internal static IEnumerable<string> FaultsOf(IEnumerable<DiaryPage> pages)
    {
        var drought = 0;
        foreach (var (index, page) in pages.Index())
            foreach (var fault in FaultsOf(page, drought = page.Gained.Count > 0 ? 0 : drought + 1))
                yield return string.Create(CultureInfo.InvariantCulture, $"evening {index + 1}: {fault}");
    }

    private static IEnumerable<string> FaultsOf(DiaryPage page, int drought)
    {
        if (page.Met.Count + page.Opened.Count + page.Gained.Count == 0) yield return "nothing was new";
        if (drought > LongestDrought) yield return $"no ship, drone or wing for {drought} evenings";
        if (page.Wishes.Count == 0) yield return "there was nothing to choose";
        if (page.Walks > MostWalks) yield return FormattableString.Invariant($"{page.Walks * 100:0} % of all flights were walks");
        if (page.Lost > MostLost) yield return FormattableString.Invariant($"{page.Lost * 100:0} % of all first tries were lost");
        if (page.Flights.Count < FlightsOfEvening) yield break;
        foreach (var mode in page.Sums.Where(one => one.Worth > page.WorthOfFlights)) yield return $"{mode.Name} paid more than all flights";
    }
}
