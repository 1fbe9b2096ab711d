namespace Quorvel.Server;

/// <summary>What a rescue could not read, for the log and for the players whom it concerns.</summary>
internal sealed class RescueNews
{
    // Nobody misses these, or a game says them again.
    private static readonly string[] _unnoticed = ["chore", "language", "latest_line", "log", "offer_shown", "player_state", "step", "store_loss"];

    private readonly List<string> _counts = [];
    private readonly HashSet<(long After, long Before)> _concerned = [];
    private readonly List<(string Table, long Number)> _copied = [];
    private bool _isAnew;

    /// <summary>Rows that are as old as the copy.</summary>
    public IEnumerable<long> CopiedIn(string table) => _copied.Where(row => row.Table == table).Select(row => row.Number);

    public void Copied(string table, long number) => _copied.Add((table, number));

    public void Tell(string table, long after, long before)
    {
        if (!_unnoticed.Contains(table)) _concerned.Add((after, before));
    }

    public void TellAll(string table) => Tell(table, long.MinValue, long.MaxValue);

    public void Count(string table, int copied, int mended, int lost, bool mayLackMore)
    {
        if (copied + mended + lost == 0 && !mayLackMore) return;
        _counts.Add($"{table} ({copied} rows from the copy, {mended} from indexes, {lost} lost{(mayLackMore ? ", perhaps more" : "")})");
    }

    /// <summary>Writes down who is to be told.</summary>
    public void Keep(PlayerStore made, bool isAnew)
    {
        _isAnew = isAnew;
        made.Run(StoreLosses.Table);
        StoreLosses.Note(made, StoreLosses.Anybody);
        if (isAnew) return;
        foreach (var (after, before) in _concerned)
            made.Run("INSERT OR IGNORE INTO store_loss (player) SELECT id FROM player WHERE id > $0 AND id < $1", after, before);
    }

    public override string ToString() =>
        _isAnew ? "Nothing of it could be read and there is no copy: all begins anew, and the games send their saves again"
        : _counts.Count == 0 ? "All rows could be read" : $"Not all could be read of: {string.Join(", ", _counts)}";
}
