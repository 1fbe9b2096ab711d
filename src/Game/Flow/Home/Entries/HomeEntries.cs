namespace Quorvel.Game.Flow;

/// <summary>Fills a place with its entries: those that stand in it, and every template named Entry... that asks for it.</summary>
public sealed class HomeEntries : Behaviour
{
    private const string Prefix = "Entry";

    public HomePlace Place;

    /// <summary>Off where something else shows and hides them.</summary>
    public bool ShowsThem = true;

    private HomeEntry[] _entries = [];

    public IReadOnlyList<HomeEntry> All => _entries;

    /// <summary>Whether an entry of that place, due or not, has a red dot; for buttons that lead to it.</summary>
    public static bool HasDot(HomePlace place) => FilesOf(place).Any(file => HomeOffers.HasDot(file[Prefix.Length..]));

    protected override void OnWake()
    {
        foreach (var file in FilesOf(Place)) Templates.Spawn(file, Object).Name = file[Prefix.Length..];
        _entries = [.. Object.Children.Select(child => child.Get<HomeEntry>()).OfType<HomeEntry>().OrderBy(entry => entry.Order)
            .ThenBy(entry => entry.Object.Name, StringComparer.Ordinal)];
        for (var i = 0; i < _entries.Length; i++) _entries[i].Object.IndexInParent = i;
    }

    protected override void OnEnable()
    {
        if (!ShowsThem) return;

        Listen(HomeOffers.Changed, _ => Refresh());

        // Offers also end by the clock.
        Repeat(1, Refresh, clock: Clock.Real);
        Refresh();
    }

    private static IEnumerable<string> FilesOf(HomePlace place) => Assets.PathsOf(".xml").Select(path => Path.GetFileNameWithoutExtension(path))
        .Where(file => file.StartsWith(Prefix, StringComparison.Ordinal) && Templates.Has(file) && Templates.Get(file).Get<HomeEntry>()?.Place == place);

    private void Refresh()
    {
        foreach (var entry in _entries) entry.Refresh();
        if (Object.GetInParent<ScrollView>() is { } column && Object.Get<Grid>() is { } grid) Arrange((int)(column.Size.Y / grid.Cell.Y));
    }

    /// <summary>
    /// What waits for the player is seen: an entry with a dot below the end of its column takes the place of the last above it that has none.
    /// </summary>
    private void Arrange(int places)
    {
        var due = Array.FindAll(_entries, entry => entry.Object.Active);
        var inSight = due.Take(places).ToArray();
        var waiting = due.Skip(places).Where(HasDot).Take(places / 2).ToArray();
        var giveWay = inSight.Reverse().OrderBy(HasDot).Take(waiting.Length);
        HomeEntry[] first = waiting.Length == 0 ? [] : [.. inSight.Except(giveWay), .. waiting];
        foreach (var (place, entry) in first.Concat(_entries.Except(first)).Index()) entry.Object.IndexInParent = place;

        static bool HasDot(HomeEntry entry) => entry.Dot is { Active: true };
    }
}
