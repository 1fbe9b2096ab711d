namespace Quorvel.Game.Data;

/// <summary>A row of a data table, as the table set carries it.</summary>
public interface ITableRow<out TKey>
{
    TKey Key { get; }

    void Read(TableCells cells);
}

/// <summary>A row as the game reads it, made from the row of a set.</summary>
public interface IKeyedRow<in TRow>
{
    void Copy(TRow row);
}
