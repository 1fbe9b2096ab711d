namespace Quorvel.Game.Data;

/// <summary>One table of a set: how its file becomes rows, and its rows the store that the game reads.</summary>
internal abstract class TablePart
{
    public abstract string Name { get; }

    public abstract Array Empty { get; }

    public abstract Array Read(string folder, Formulas formulas);

    /// <summary>Builds the new store; nothing is seen of it until the returned action runs.</summary>
    public abstract Action Prepare(Array rows);
}

internal sealed class TablePart<TKey, TRow, TKeyed> : TablePart
    where TKey : notnull
    where TRow : class, ITableRow<TKey>
    where TKeyed : class, TRow, IKeyedRow<TRow>, new()
{
    public override string Name => TKeyed.Table;

    public override Array Empty => Array.Empty<TRow>();

    // Made as keyed rows at once, so that the game's own set needs no second copy.
    public override Array Read(string folder, Formulas formulas) => TableStore<TKey, TKeyed>.Read(folder, formulas);

    public override Action Prepare(Array rows)
    {
        var keyed = rows as TKeyed[] ?? Array.ConvertAll((TRow[])rows, row => row as TKeyed ?? Copy(row));
        var store = TableStore<TKey, TKeyed>.ByKey(keyed);
        return () => TableStore<TKey, TKeyed>.Rows = store;
    }

    private static TKeyed Copy(TRow row)
    {
        var copy = new TKeyed();
        copy.Copy(row);
        return copy;
    }
}
