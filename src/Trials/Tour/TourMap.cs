namespace Quorvel.Game.Flow;

/// <summary>In the order in which they are tried on a screen: what leaves it comes last.</summary>
internal enum MoveKind { Touch, Close, Confirm, Back, Fly, Drift, Enter }

/// <summary>One thing that a player can do on a screen, and what came of it so far.</summary>
internal sealed class TourMove(string screen, string name, MoveKind kind)
{
    private const int MostFlights = 4, MostStarts = 12;

    private int _usesBefore;

    public string Screen { get; } = screen;

    public string Name { get; } = name;

    public MoveKind Kind { get; } = kind;

    /// <summary>What was done on its screen just before it first showed: the tab that it lies under.</summary>
    public TourMove? After { get; init; }

    /// <summary>What was done on another screen just before it first showed: by another way its page may open with other things on it.</summary>
    public TourMove? Entry { get; init; }

    /// <summary>What brought it back into view on its screen the last time.</summary>
    public TourMove? Again { get; set; }

    /// <summary>The tabs that were open when it first showed.</summary>
    public TourMove[]? Under { get; set; }

    /// <summary>The higher, the sooner it is made: what has just appeared may soon be gone.</summary>
    public double Urgency { get; init; }

    /// <summary>The screens it has led to, and how often it may still fail to.</summary>
    public Dictionary<string, int> Leads { get; } = [];

    public int Uses { get; set; }

    /// <summary>How often the tour set out for it.</summary>
    public int Journeys { get; set; }

    public bool HasWorked { get; set; }

    /// <summary>The last time it brought something for nothing, and how many gifts there had been before.</summary>
    public bool Gives { get; set; }

    public int GiftsBefore { get; set; }

    /// <summary>The taps up to one after which nothing happened.</summary>
    public string[]? InVain { get; set; }

    /// <summary>It begins a level. Where the level's end leads depends on who began it, so such a way is soon given up.</summary>
    public bool StartsLevel { get; set; }

    /// <summary>It left the player stuck.</summary>
    public bool IsTrap { get; set; }

    /// <summary>A button that did nothing gets a second chance: it may have been the chosen one of several.</summary>
    public bool DeservesAnotherTry => Uses == 1 && InVain != null;

    public bool IsWay => !IsTrap && Uses - _usesBefore < (Kind is MoveKind.Fly or MoveKind.Drift ? MostFlights : StartsLevel ? MostStarts : int.MaxValue);

    public void Renew(int trust)
    {
        (Journeys, _usesBefore) = (0, Uses);
        foreach (var screen in Leads.Keys.ToArray()) Leads[screen] = trust;
    }

    /// <summary>What may bring it into view, the likeliest first.</summary>
    public IEnumerable<TourMove> Openers()
    {
        if (Again != null) yield return Again;
        for (var before = After; before != null; before = before.After) yield return before;
        foreach (var tab in Under ?? []) yield return tab;
    }

    public override string ToString() => $"{Screen}: {Name}";
}

/// <summary>The screens and moves that the tour has met, and the ways between them.</summary>
internal sealed class TourMap(int seed)
{
    /// <summary>A long list is more of the same.</summary>
    private const int MostAlike = 16;

    private readonly Dictionary<string, Dictionary<string, TourMove>> _screens = [];
    private readonly Dictionary<string, int> _alike = [];
    private readonly Random _chance = new(seed);
    private int _sightings;

    public IEnumerable<TourMove> Moves => _screens.Values.SelectMany(moves => moves.Values);

    /// <summary>Moves met from now on come before all earlier ones.</summary>
    public void BeginSighting() => _sightings++;

    /// <summary>The move of that name, new or known; none for one more of a kind of which there are enough.</summary>
    public TourMove? Meet(string screen, string name, MoveKind kind, TourMove? last, string? family = null)
    {
        if (!_screens.TryGetValue(screen, out var moves)) _screens[screen] = moves = [];
        if (moves.TryGetValue(name, out var known)) return known;
        var key = $"{screen} {family ?? name}";
        if ((_alike[key] = _alike.GetValueOrDefault(key) + 1) > MostAlike) return null;
        var isSameScreen = last?.Screen == screen;
        return moves[name] = new TourMove(screen, name, kind)
        {
            After = isSameScreen ? last : null, Entry = isSameScreen ? null : last, Urgency = _sightings + _chance.NextDouble(),
        };
    }

    /// <summary>Every screen that can be reached from this one, the nearest first, with the first move of the way and where that should lead.</summary>
    public IEnumerable<(string Screen, TourMove? First, string Via)> From(string start)
    {
        var seen = new HashSet<string> { start };
        var open = new Queue<(string Screen, TourMove? First, string Via)>([(start, null, start)]);
        while (open.TryDequeue(out var way))
        {
            yield return way;
            foreach (var move in MovesOn(way.Screen).Where(move => move.IsWay).OrderBy(move => move.Kind == MoveKind.Back ? -1 : (int)move.Kind))
                foreach (var (next, trust) in move.Leads)
                    if (trust > 0 && seen.Add(next)) open.Enqueue((next, way.First ?? move, way.First == null ? next : way.Via));
        }
    }

    public IEnumerable<TourMove> MovesOn(string screen) => _screens.TryGetValue(screen, out var moves) ? moves.Values : [];
}
