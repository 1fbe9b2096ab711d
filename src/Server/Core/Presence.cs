namespace Quorvel.Server;

/// <summary>Who is logged in, and on which lines. For use in the server's queue only.</summary>
public sealed class Presence
{
    // A broken line lingers beside its successor.
    private const int MostLinesEach = 4;

    private readonly Dictionary<long, List<Session>> _lines = [];

    public IReadOnlyCollection<long> Players => _lines.Keys;

    public bool Has(long player) => _lines.ContainsKey(player);

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<Session> LinesOf(long player) => _lines.GetValueOrDefault(player) ?? [];

    internal void Add(Session session)
    {
        if (!_lines.TryGetValue(session.PlayerId, out var lines)) _lines[session.PlayerId] = lines = [];
        lines.Add(session);
        if (lines.Count > MostLinesEach) lines[^(MostLinesEach + 1)].Refuse("its player has too many lines");
    }

    internal bool Remove(Session session, long player)
    {
        if (!_lines.TryGetValue(player, out var lines) || !lines.Remove(session)) return false;
        if (lines.Count == 0) _lines.Remove(player);
        return true;
    }
}
