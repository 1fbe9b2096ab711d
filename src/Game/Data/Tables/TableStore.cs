namespace Quorvel.Game.Data;

/// <summary>All rows of one table by their key, in the order of the table. Read when first asked for.</summary>
internal static class TableStore<TKey, TKeyed>
    where TKey : notnull
    where TKeyed : class, ITableRow<TKey>, IKeyedRow, new()
{
    private static Dictionary<TKey, TKeyed>? _rows;

    public static Dictionary<TKey, TKeyed> Rows
    {
        get => _rows ?? Load();
        set => _rows = value;
    }

    public static TKeyed Get(TKey key) =>
        Rows.TryGetValue(key, out var row) ? row : throw new KeyNotFoundException($"Table {TKeyed.Table} has no row \"{key}\"");

    public static Dictionary<TKey, TKeyed> ByKey(TKeyed[] rows)
    {
        var store = new Dictionary<TKey, TKeyed>(rows.Length);
        foreach (var row in rows)
        {
            if (!store.TryAdd(row.Key, row)) throw new ArgumentException($"Table {TKeyed.Table} has two rows \"{row.Key}\"");
        }

        return store;
    }

    public static TKeyed[] Read(string folder, Formulas formulas)
    {
        var file = Path.Combine(folder, TKeyed.Table + ".csv");
        if (!File.Exists(file)) return [];

        // A list of objects, because a list type of its own for each of the many tables would cost more than the reading.
        var rows = new List<object>();
        var cells = new TableCells(file, TKeyed.Columns.Split(','), formulas);
        while (cells.NextRow())
        {
            var row = new TKeyed();
            row.Read(cells);
            rows.Add(row);
        }

        var all = new TKeyed[rows.Count];
        rows.CopyTo(all);
        return all;
    }

    private static Dictionary<TKey, TKeyed> Load()
    {
        var rows = ByKey(Read(Deserializer.TableFolder, Deserializer.BuiltInFormulas));
        return Interlocked.CompareExchange(ref _rows, rows, null) ?? rows;
    }
}
