using System;
using System.Collections.Generic;
using System.Linq;

namespace Quorvel.Generators;

/// <summary>Columns that several tables have, so that one piece of code can read the rows of all of them.</summary>
internal sealed class SharedColumns
{
    private List<TableColumn> _columns = [];

    public string Name = "";

    public string Interface =>
        $"public interface {Name}\n{{\n{string.Join("\n", _columns.Select(column => $"    {column.Type} {column.Name} {{ get; }}"))}\n}}";

    public static bool IsOne(string line) => line.Contains(" = ");

    public static SharedColumns Parse(string line)
    {
        var at = line.IndexOf(" = ", StringComparison.Ordinal);
        return new SharedColumns
        {
            Name = line.Substring(0, at),
            _columns = line.Substring(at + 3).Split(',').Select(column => TableColumn.Parse(column.Trim())).ToList(),
        };
    }

    public bool AreIn(TableSchema table) => _columns.All(column => In(table, column)?.Fits(column) == true);

    /// <summary>The members that make a row of this table one of them.</summary>
    public string AsReadFrom(TableSchema table) =>
        string.Join("\n", _columns.Select(column => $"    {column.Type} {Name}.{column.Name} => ({column.Type}){In(table, column)!.Name};"));

    private static TableColumn? In(TableSchema table, TableColumn column) =>
        table.Columns.FirstOrDefault(one => string.Equals(one.Name, column.Name, StringComparison.OrdinalIgnoreCase));
}
