namespace Quorvel.Server;

/// <summary>Work for the end of each run of a period; it is given the run that has ended. The store knows it by its name.</summary>
public sealed record Chore(string Name, Period Period, Action<long> OnEnded)
{
    /// <summary>Work that does not ask which run it was: of several that have ended it is done once, for all of them.</summary>
    public Chore(string name, Period period, Action onEnded) : this(name, period, _ => onEnded()) => IsOnceForAll = true;

    public bool IsOnceForAll { get; }
}

/// <summary>Does every chore for the runs that have ended, oldest first, also for those that ended while the server was off.</summary>
internal sealed class Chores(GameServer server, IEnumerable<Chore> chores)
{
    public static readonly Tables Tables = new("chore", "CREATE TABLE chore (name TEXT PRIMARY KEY, run INTEGER NOT NULL)");

    private static readonly TimeSpan AfterFault = TimeSpan.FromMinutes(1);

    private readonly Chore[] _chores = [.. chores.ToDictionary(chore => chore.Name).Values];
    private PriorityQueue<(int Chore, long Run), (DateTime Due, int Chore)>? _next;

    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(_next))]
    public void Plan() => _next ??= new(_chores.Select(Resume));

    public void CatchUp()
    {
        Plan();
        while (_next.TryPeek(out var next, out var when) && when.Due <= server.Now)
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
    public void Forget() => _next = null;

    // A new chore owes nothing for the time before it was known.
    private ((int, long), (DateTime, int)) Resume(Chore chore, int index)
    {
        server.Players.Run("INSERT OR IGNORE INTO chore (name, run) VALUES ($0, $1)", chore.Name, chore.Period.RunAt(server.Now));
        var run = server.Players.Number("SELECT run FROM chore WHERE name = $0", chore.Name)!.Value;
        if (chore.Period.IsFarAhead(run, server.Now)) run = chore.Period.RunAt(server.Now);
        return ((index, run), (chore.Period.EndOf(run), index));
    }
}
