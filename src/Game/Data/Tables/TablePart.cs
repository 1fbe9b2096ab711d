namespace Quorvel.Game.Data;

/// <summary>One table of the set: how its file becomes rows, and its rows the store that the game reads.</summary>
internal abstract class TablePart(string name, string columns)
{
    public string Name { get; } = name;

    protected string[] Columns => columns.Split(',');

    public abstract Array Empty { get; }

    public abstract Array Read(string file, Formulas formulas);

    /// <summary>Builds the new store; nothing is seen of it until the returned action runs.</summary>
    public abstract Action Prepare(Array rows);
}

internal sealed class TablePart<TKey, TRow, TKeyed>(string name, string columns) : TablePart(name, columns)
    where TKey : notnull
    where TRow : class, ITableRow<TKey>
    where TKeyed : class, TRow, IKeyedRow<TRow>, new()
{
    public override Array Empty => Array.Empty<TRow>();

    public override Array Read(string file, Formulas formulas)
    {
        var rows = new List<TRow>();
        var cells = new TableCells(file, Columns, formulas);
        while (cells.NextRow())
        {
            // Made as keyed rows at once, so that the built-in set needs no second copy.
            TRow row = new TKeyed();
            row.Read(cells);
            rows.Add(row);
        }

        return rows.ToArray();
    }

    public override Action Prepare(Array rows)
    {
        var store = new Dictionary<TKey, TKeyed>(rows.Length);
        foreach (var row in (TRow[])rows)
        {
            if (!store.TryAdd(row.Key, row as TKeyed ?? Copy(row)))
                throw new ArgumentException($"Table {Name} has two rows \"{row.Key}\"");
        }

        return () => TableStore<TKey, TKeyed>.Rows = store;
    }

    private static TKeyed Copy(TRow row)
    {
        var copy = new TKeyed();
        copy.Copy(row);
        return copy;
    }
}
