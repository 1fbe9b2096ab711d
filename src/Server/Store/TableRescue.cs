using Microsoft.Data.Sqlite;

namespace Quorvel.Server;

/// <summary>Fills one table of a new store with what a damaged one and the copy have of it.</summary>
internal sealed class TableRescue(RescuedTable table, PlayerStore? damaged, PlayerStore? copy, PlayerStore made, RescueNews news)
{
    // Sound pages between damaged ones are found in gaps of some thousand rows.
    private const int MostHalvings = 12;

    // So many rows beside the damage may have got some of it and be readable for all that.
    private const int Neighbours = 12;

    private readonly List<long> _unreadable = [];
    private int _copied, _mended, _lost;
    private bool _mayLackMore;

    public void Run()
    {
        if (damaged == null) TakeCopy();
        else if (table.IsNumbered) ReadNumbered();
        else if (!ReadByKey()) TakeCopy();
        foreach (var number in _unreadable) Fill(number - 1, number + 1);
        news.Count(table.Name, _copied, _mended, _lost, _mayLackMore);
    }

    /// <summary>From both ends up to the damage.</summary>
    private void ReadNumbered()
    {
        if (Read(long.MinValue, long.MaxValue) is { } after && Read(after, long.MaxValue, isBackwards: true) is { } before)
        {
            if (after != long.MinValue && before != long.MaxValue) Search(after, before, MostHalvings);
            Fill(after, before);
        }
        else if (FindFaults() is { Count: > 0 } faults) FillHoles(faults);
        else return;
        foreach (var index in table.Indexes) Compare(index.Name, index.Columns);
    }

    /// <summary>A page may have forgotten some of its rows, and can be read for all that.</summary>
    private List<string> FindFaults()
    {
        try { return [.. damaged!.All($"PRAGMA integrity_check({RescuedTable.Quote(table.Name)})", row => row.GetString(0)).Where(fault => fault != "ok")]; }
        catch (SqliteException e) { return [e.Message]; }
    }

    private void Search(long after, long before, int halvings)
    {
        if (halvings == 0 || before - after < 2) return;
        var middle = after + (before - after) / 2;
        if (Read(middle - 1, before) is { } low) Search(low, before, halvings - 1);
        if (Read(after, middle, isBackwards: true) is { } high) Search(after, high, halvings - 1);
    }

    /// <returns>The last row before the damage; none when there was no damage.</returns>
    private long? Read(long after, long before, bool isBackwards = false)
    {
        var last = isBackwards ? before : after;
        try
        {
            damaged!.Each($"{table.Selected} WHERE rowid > $0 AND rowid < $1 ORDER BY rowid{(isBackwards ? " DESC" : "")}", row =>
            {
                var number = row.GetInt64(0);
                // Damage may lead in a circle.
                if (isBackwards ? number >= last : number <= last) throw new InvalidDataException();
                last = number;
                if (row.GetBoolean(row.FieldCount - 1)) _unreadable.Add(number);
                else Insert(ValuesOf(row));
            }, after, before);
            return null;
        }
        catch (Exception e) when (e is SqliteException or InvalidDataException) { return last; }
    }

    /// <summary>Between two rows all is missing. What was written there since the copy nobody can know, unless an index does.</summary>
    private void Fill(long after, long before)
    {
        var isWhole = TakeMissing(after, before, _ => { });
        if (table.Number != null && table.Number == table.Owner) news.Tell(table.Name, after, before);
        else if (!isWhole) TellAll();
        TellBeside("<=", after, "DESC");
        TellBeside(">=", before, "");
    }

    /// <summary>Rows of which nothing is left may have been anybody's.</summary>
    private void TellAll()
    {
        _mayLackMore = true;
        news.TellAll(table.Name);
    }

    private void TellBeside(string side, long number, string order)
    {
        if (table.Owner == null) return;
        made.Each($"SELECT {table.Owner} FROM {RescuedTable.Quote(table.Name)} WHERE rowid {side} $0 ORDER BY rowid {order} LIMIT {Neighbours}", row =>
            news.Tell(table.Name, row.GetInt64(0) - 1, row.GetInt64(0) + 1), number);
    }

    /// <summary>
    /// Of a row and an index that say different things, the copy knows which is damaged. Without it the index holds: it is read when the row is looked for.
    /// </summary>
    private void Compare(string index, List<string> columns)
    {
        var isSame = string.Join(" AND ", columns.Select((column, at) => $"{RescuedTable.Quote(column)} IS ${at + 1}"));
        var (own, suspects) = ($"FROM {RescuedTable.Quote(table.Name)} WHERE rowid = $0", new List<object?[]>());
        try
        {
            damaged!.Each($"SELECT rowid, {RescuedTable.List(columns)} FROM {RescuedTable.Quote(table.Name)} INDEXED BY \"{index}\"", row =>
            {
                if (made.Number($"SELECT 1 {own} AND {isSame}", ValuesOf(row)) == null) suspects.Add(ValuesOf(row));
            });
        }
        catch (SqliteException) { return; }
        foreach (var known in suspects)
        {
            var rows = new List<object?[]>();
            made.Each($"{table.Selected} WHERE rowid = $0", row => rows.Add(ValuesOf(row)), known[0]);
            if (rows is not [var row] || columns.TrueForAll(column => IsAsCopied(column, known[0]))) continue;
            made.Run($"DELETE {own}", known[0]);
            Overlay(row, columns.Zip(known.Skip(1)).ToDictionary());
            if (Insert(row)) _mended++;
            TellOwner(row);
        }
    }

    private bool IsAsCopied(string column, object? number)
    {
        var (value, name) = ($"SELECT quote({RescuedTable.Quote(column)}) FROM", RescuedTable.Quote(table.Name));
        try
        {
            var copied = copy?.First($"{value} {name} WHERE rowid = $0", row => row.GetString(0), number);
            return copied != null && copied == made.First($"{value} {name} WHERE rowid = $0", row => row.GetString(0), number);
        }
        catch (SqliteException) { return false; }
    }

    private void FillHoles(List<string> faults)
    {
        var (first, last) = (long.MaxValue, long.MinValue);
        var isWhole = TakeMissing(long.MinValue, long.MaxValue, number => (first, last) = (Math.Min(first, number), Math.Max(last, number)));
        if (!isWhole && AreItsOwn(faults)) TellAll();
        if (first > last) return;
        if (table.Number == table.Owner) news.Tell(table.Name, first - 1, last + 1);
        TellBeside("<", first, "DESC");
        TellBeside(">", last, "");
    }

    /// <summary>Not those of an index, without which all rows are there.</summary>
    private bool AreItsOwn(List<string> faults)
    {
        var root = damaged!.Number("SELECT rootpage FROM sqlite_master WHERE name = $0", table.Name);
        return table.Indexes.Count == 0 || faults.Exists(fault => fault.Contains($"Tree {root} ", StringComparison.Ordinal));
    }

    /// <summary>What the indexes know of the missing rows is newer than the copy; a row that none of them names had been removed.</summary>
    /// <returns>Whether an index knew them all.</returns>
    private bool TakeMissing(long after, long before, Action<long> onCopied)
    {
        var (known, isWhole) = AskIndexes(after, before);
        made.Each($"SELECT rowid FROM {RescuedTable.Quote(table.Name)} WHERE rowid > $0 AND rowid < $1", row => known.Remove(row.GetInt64(0)), after, before);
        ReadCopy($"{table.Selected} WHERE rowid > $0 AND rowid < $1", values =>
        {
            var number = (long)values[0]!;
            if (isWhole && !known.ContainsKey(number)) return;
            if (known.Remove(number, out var latest)) Overlay(values, latest);
            if (!Insert(values)) return;
            _copied++;
            news.Copied(table.Name, number);
            TellOwner(values);
            onCopied(number);
        }, after, before);
        foreach (var (number, latest) in known) Mend(number, latest);
        return isWhole;
    }

    private (Dictionary<long, Dictionary<string, object?>> Rows, bool IsWhole) AskIndexes(long after, long before)
    {
        var (rows, isWhole) = (new Dictionary<long, Dictionary<string, object?>>(), false);
        if (damaged == null) return (rows, isWhole);
        foreach (var (name, columns) in table.Indexes)
            try
            {
                var covered = $"SELECT rowid, {RescuedTable.List(columns)} FROM {RescuedTable.Quote(table.Name)} INDEXED BY \"{name}\"";
                damaged.Each($"{covered} WHERE rowid > $0 AND rowid < $1", row =>
                {
                    if (!rows.TryGetValue(row.GetInt64(0), out var known)) rows[row.GetInt64(0)] = known = [];
                    for (var i = 0; i < columns.Count; i++) known[columns[i]] = row.GetValue(i + 1);
                }, after, before);
                isWhole = true;
            }
            catch (SqliteException) { }
        return (rows, isWhole);
    }

    /// <summary>A player whose tokens and device are known is no stranger: the game sends all else again.</summary>
    private void Mend(long number, Dictionary<string, object?> known)
    {
        if (table.Name == "player")
            (known["record"], known["sequence"], known["created"]) = ("{}", 0, (long)(WallClock.UtcNow - DateTime.UnixEpoch).TotalMilliseconds);
        if (table.Number is { } key) known[key] = number;
        var values = table.Columns.Select(column => known.GetValueOrDefault(column)).Prepend(number).ToArray();
        if (table.Columns.TrueForAll(known.ContainsKey) && Insert(values)) _mended++;
        else _lost++;
        TellOwner(values);
    }

    private bool ReadByKey()
    {
        var isWhole = true;
        foreach (var order in (string[])["", " DESC"])
            isWhole = TryRead($"{table.Selected} ORDER BY {string.Join(", ", table.Key.Select(column => RescuedTable.Quote(column) + order))}") && isWhole;
        return isWhole || table.Indexes.Exists(index => TryRead($"{table.Selected} INDEXED BY \"{index.Name}\""));
    }

    /// <summary>Who has new rows since then is not known.</summary>
    private void TakeCopy()
    {
        TellAll();
        ReadCopy(table.Selected, values => _copied += Insert(values) ? 1 : 0);
    }

    private bool TryRead(string sql)
    {
        try
        {
            damaged!.Each(sql, row => Insert(ValuesOf(row)));
            return true;
        }
        catch (SqliteException) { return false; }
    }

    // The copy may have been damaged since.
    private void ReadCopy(string sql, Action<object?[]> take, params ReadOnlySpan<object?> values)
    {
        try
        {
            copy?.Each(sql, row =>
            {
                if (!row.GetBoolean(row.FieldCount - 1)) take(ValuesOf(row));
            }, values);
        }
        catch (SqliteException e) { Log.Error($"The copy of {table.Name} is damaged as well: {e.Message}"); }
    }

    /// <summary>Not an error of the damaged store, which would be passed over.</summary>
    private bool Insert(object?[] values)
    {
        try { return made.Run(table.Insert, values.AsSpan(table.Inserted)) == 1; }
        catch (SqliteException e) { throw new IOException($"The new store cannot be written: {e.Message}", e); }
    }

    private void Overlay(object?[] values, Dictionary<string, object?> latest)
    {
        for (var i = 0; i < table.Columns.Count; i++)
            if (latest.TryGetValue(table.Columns[i], out var value)) values[i + 1] = value;
    }

    private void TellOwner(object?[] values)
    {
        if (table.Owner is { } owner && values[table.Columns.IndexOf(owner) + 1] is long player) news.Tell(table.Name, player - 1, player + 1);
        else news.TellAll(table.Name);
    }

    private static object?[] ValuesOf(SqliteDataReader row)
    {
        var values = new object?[row.FieldCount];
        row.GetValues(values!);
        return values;
    }
}
