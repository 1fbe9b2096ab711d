using System.Text.Json;

namespace Quorvel.Server;

/// <summary>
/// What this server alone owes its players until each asks for it. That it was paid stands in the <see cref="BelongingsBook"/> and nowhere else: so it is not
/// owed again after this store came back from a backup, and is when the save into which it was paid gives way to another.
/// </summary>
public sealed class Debts : Feature
{
    public override Tables Tables => new("debt", """
        CREATE TABLE debt (player INTEGER NOT NULL, kind TEXT NOT NULL, run INTEGER NOT NULL, prize TEXT NOT NULL, counted INTEGER NOT NULL DEFAULT 0,
            PRIMARY KEY (player, kind, run)) WITHOUT ROWID
        """);

    private BelongingsBook Book => Server.Get<BelongingsBook>();

    internal void Owe(long player, DebtKind kind, long run, object prize) =>
        Store.Run("INSERT OR IGNORE INTO debt (player, kind, run, prize) VALUES ($0, $1, $2, $3)", player, kind.Name, run,
            JsonSerializer.Serialize(prize, Wire.Options));

    /// <summary>The oldest first.</summary>
    internal List<Debt> Of(long player, DebtKind kind) => AllOf(player, kind).FindAll(debt => !Book.HasHadHere(player, kind, debt.Run));

    /// <summary>They are his now.</summary>
    internal List<Debt> Pay(long player, DebtKind kind, int most = int.MaxValue)
    {
        List<Debt> paid = [.. Of(player, kind).Take(most)];
        foreach (var debt in paid) _ = Book.TakeHere(player, kind, debt.Run);
        if (paid.Count > 0)
            Store.Run("DELETE FROM debt WHERE player = $0 AND kind = $1 AND run <= $2", player, kind.Name, paid[^1].Run - kind.MostRunsKnown);
        return paid;
    }

    /// <summary>They go into a letter, which is his whatever save goes on.</summary>
    internal List<Debt> Mail(long player, DebtKind kind)
    {
        var owed = Of(player, kind);
        foreach (var debt in owed) Cancel(player, kind, debt.Run);
        return owed;
    }

    /// <summary>Each that he has had, once: for what of it is this server's own, and went with its store.</summary>
    internal List<Debt> Count(long player, DebtKind kind)
    {
        var paid = AllOf(player, kind, areCounted: false).FindAll(debt => Book.HasHadHere(player, kind, debt.Run));
        foreach (var debt in paid) Store.Run("UPDATE debt SET counted = 1 WHERE player = $0 AND kind = $1 AND run = $2", player, kind.Name, debt.Run);
        return paid;
    }

    /// <summary>That run has not ended after all.</summary>
    internal void TakeBack(DebtKind kind, long firstRun)
    {
        foreach (var (player, run) in Store.All("SELECT player, run FROM debt WHERE kind = $0 AND run >= $1",
            row => (row.GetInt64(0), row.GetInt64(1)), kind.Name, firstRun))
            if (!Book.HasHadHere(player, kind, run)) Cancel(player, kind, run);
    }

    private void Cancel(long player, DebtKind kind, long run) =>
        Store.Run("DELETE FROM debt WHERE player = $0 AND kind = $1 AND run = $2", player, kind.Name, run);

    private List<Debt> AllOf(long player, DebtKind kind, bool areCounted = true) =>
        Store.All("SELECT run, prize FROM debt WHERE player = $0 AND kind = $1 AND counted <= $2 ORDER BY run",
            row => new Debt(row.GetInt64(0), row.GetString(1)), player, kind.Name, areCounted ? 1 : 0);
}

internal sealed record Debt(long Run, string Prize)
{
    public T Read<T>() => JsonSerializer.Deserialize<T>(Prize, Wire.Options)!;
}

/// <param name="Name">Saves know it: their marks have it.</param>
/// <param name="Each">In which it comes once; none for what has no time, and is numbered by its millisecond.</param>
internal sealed record DebtKind(string Name, Period? Each = null)
{
    private static readonly long _millisecondsOfMonth = (long)TimeSpan.FromDays(30).TotalMilliseconds;

    /// <summary>So many marks of each kind a game can name, should this store come back from a backup.</summary>
    private const int MostMarks = 8;

    /// <summary>As long as the save that was paid may still give way.</summary>
    public long MostRunsKnown => Each == null ? _millisecondsOfMonth : MostMarks;

    public string MarkOf(long player, long run) => $"{player} {Name} {(Each == null ? run : run % MostMarks)}";
}
