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

    public static Dictionary<TKey, TKeyed> ByKey(IEnumerable<TKeyed> rows)
    {
        var store = new Dictionary<TKey, TKeyed>();
        foreach (var row in rows)
        {
            if (!store.TryAdd(row.Key, row)) throw new ArgumentException($"Table {TKeyed.Table} has two rows \"{row.Key}\"");
        }

        return store;
    }

    public static List<TKeyed> Read(string folder, Formulas formulas)
    {
        var rows = new List<TKeyed>();
        var file = Path.Combine(folder, TKeyed.Table + ".csv");
        if (!File.Exists(file)) return rows;

        var cells = new TableCells(file, TKeyed.Columns.Split(','), formulas);
        while (cells.NextRow())
        {
            var row = new TKeyed();
            row.Read(cells);
            rows.Add(row);
        }

        return rows;
    }

    private static Dictionary<TKey, TKeyed> Load()
    {
        var rows = ByKey(Read(Deserializer.TableFolder, Deserializer.BuiltInFormulas));
        return Interlocked.CompareExchange(ref _rows, rows, null) ?? rows;
    }
}
