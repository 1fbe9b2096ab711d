namespace Quorvel.Server;

/// <summary>Work for the end of each run of a period; it is given the run that has ended. The store knows it by its name.</summary>
public sealed record Chore(string Name, Period Period, Action<long> OnEnded)
{
    /// <summary>Work that does not ask which run it was: of several that have ended it is done once, for all of them.</summary>
    public Chore(string name, Period period, Action onEnded) : this(name, period, _ => onEnded()) => IsOnceForAll = true;

    public bool IsOnceForAll { get; }

    /// <summary>The date was ahead for a while, and is right again: what has ended only there goes on.</summary>
    public Action? OnTakenBack { get; init; }
}

/// <summary>Does every chore for the runs that have ended, oldest first, also for those that ended while the server was off.</summary>
internal sealed class Chores(GameServer server, IEnumerable<Chore> chores)
{
    public static readonly Tables Tables = new("chore", "CREATE TABLE chore (name TEXT PRIMARY KEY, run INTEGER NOT NULL)",
        "ALTER TABLE chore ADD aside INTEGER; CREATE TABLE clock (now INTEGER NOT NULL, since INTEGER NOT NULL, parted INTEGER)");

    private static readonly TimeSpan AfterFault = TimeSpan.FromMinutes(1), BetweenNotes = TimeSpan.FromHours(1);

    private readonly Chore[] _chores = [.. chores.ToDictionary(chore => chore.Name).Values];
    private PriorityQueue<(int Chore, long Run), (DateTime Due, int Chore)>? _next;
    private ClockRoad? _road;
    private DateTime _notedAt;

    public bool IsBehind => _road is { IsBehind: true };

    /// <inheritdoc cref="GameServer.SureNow"/>
    public DateTime SureNow => _road is { IsBehind: false, Parted: { } parted } ? parted : server.Now;

    /// <summary>Before the first message: a new chore begins with the run in which the server first sees it.</summary>
    public void Plan()
    {
        Follow();
        _next ??= new(_chores.Select(Resume));
    }

    public void CatchUp()
    {
        Plan();
        while (_next!.TryPeek(out var next, out var when) && when.Due <= server.Now)
        {
            var (chore, run) = (_chores[next.Chore], next.Run);
            var following = chore.IsOnceForAll ? chore.Period.RunAt(server.Now) : run + 1;
            // The work and its mark are one write: neither can be there without the other.
            var isDone = server.Guard(chore.Name, () =>
            {
                chore.OnEnded(run);
                server.Players.Run("UPDATE chore SET run = $1 WHERE name = $0", chore.Name, following);
            });
            _next.DequeueEnqueue((next.Chore, isDone ? following : run), (isDone ? chore.Period.EndOf(following) : server.Now + AfterFault, next.Chore));
        }
    }

    /// <summary>The last write was lost: only the store knows what is done.</summary>
    public void Forget() => (_next, _road) = (null, null);

    // A new chore owes nothing for the time before it was known.
    private ((int, long), (DateTime, int)) Resume(Chore chore, int index)
    {
        server.Players.Run("INSERT OR IGNORE INTO chore (name, run) VALUES ($0, $1)", chore.Name, chore.Period.RunAt(server.Now));
        var run = server.Players.Number("SELECT run FROM chore WHERE name = $0", chore.Name)!.Value;
        return ((index, run), (chore.Period.EndOf(run), index));
    }

    /// <summary>
    /// A clock that leaps by more than a week is wrong, or has just been set right, whether the server was off or runs. So the runs at which it left the road
    /// stay aside, and count again as soon as it is back there.
    /// </summary>
    private void Follow()
    {
        var (road, now) = (_road ??= Read(), server.Now);
        if (!road.IsLeap(now))
        {
            _road = road.On(now);
            if ((now - _notedAt).Duration() >= BetweenNotes) Note(_road);
            return;
        }

        _next = null;
        var (parted, since, isRightAgain) = (road.Parted, now, road.WasWrong(now));
        if (road.LeadsBack(now))
        {
            (parted, since, isRightAgain) = (null, DateTime.MinValue, now < road.Now);
            server.Players.Run("DELETE FROM chore WHERE aside IS NULL");
            server.Players.Run("UPDATE chore SET run = aside, aside = NULL");
        }
        else
        {
            if (!road.IsBehind && !isRightAgain) (parted, _) = (road.Now, server.Players.Run("UPDATE chore SET aside = run"));
            if (road.IsBehind || now < road.Now)
                foreach (var chore in _chores) server.Players.Run("UPDATE chore SET run = $1 WHERE name = $0", chore.Name, chore.Period.RunAt(now));
        }
        Log.Info($"The date was {road.Now:yyyy-MM-dd} and is {now:yyyy-MM-dd} now");
        Note(_road = new(now, since, parted));
        foreach (var chore in _chores.Where(chore => isRightAgain && chore.OnTakenBack != null)) _ = server.Guard(chore.Name, chore.OnTakenBack!);
    }

    private void Note(ClockRoad road)
    {
        _notedAt = road.Now;
        server.Players.Run("DELETE FROM clock");
        server.Players.Run("INSERT INTO clock VALUES ($0, $1, $2)", road.Now.Ticks, road.Since.Ticks, road.Parted?.Ticks);
    }

    /// <summary>A store that has noted no time yet was last used in the latest run that it knows.</summary>
    private ClockRoad Read()
    {
        if (server.Players.First("SELECT now, since, coalesce(parted, 0) FROM clock", row => new ClockRoad(Time(row.GetInt64(0)), Time(row.GetInt64(1)),
            row.GetInt64(2) is > 0 and var parted ? Time(parted) : null)) is { } known) return known;

        var latest = _chores.Max(chore => server.Players.Number("SELECT run FROM chore WHERE name = $0", chore.Name) is { } run
            ? chore.Period.StartOf(run) : DateTime.MinValue);
        return latest == DateTime.MinValue ? new(server.Now, server.Now, null) : new(latest, DateTime.MinValue, null);

        static DateTime Time(long ticks) => new(ticks, DateTimeKind.Utc);
    }
}
