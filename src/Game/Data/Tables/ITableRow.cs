namespace Quorvel.Game.Data;

/// <summary>A row of a data table, as the table set carries it.</summary>
public interface ITableRow<out TKey>
{
    TKey Key { get; }

    void Read(TableCells cells);
}

/// <summary>A row as the game reads it; its type knows the table it belongs to.</summary>
public interface IKeyedRow
{
    static abstract string Table { get; }

    /// <summary>The names of the columns, joined by commas, the key first.</summary>
    static abstract string Columns { get; }
}

/// <summary>A keyed row that can be made from the row of a set.</summary>
public interface IKeyedRow<in TRow> : IKeyedRow
{
    void Copy(TRow row);
}
