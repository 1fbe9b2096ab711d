/*
 * Cuts one line of a table file into cells and finds the rows that it stands for. PlacesOf takes
 * the line as the head, Keys takes it as data. A key with braces goes through Unfold, which deals
 * with one pair and calls itself for the rest, so that several ranges give every combination. Each
 * TableKey carries the finished key and the range values that the line's formulas know as n, m and
 * k.
 */
using System.Globalization;
using System.Text;

namespace Quorvel.Game.Data;

/// <summary>One line of a table file. Its key may be a range, and then it stands for a row at each step.</summary>
internal sealed class TableLine
{
    private readonly TableCell[] _cells;
    private readonly Formulas _formulas;
    private readonly string _place;

    public TableLine(string text, Formulas formulas, string place)
    {
        _formulas = formulas;
        _place = place;
        _cells = Split(text).ConvertAll(cell => new TableCell(cell, formulas, place)).ToArray();
    }

    /// <summary>
    /// A line may end early: the cells it lacks read as empty, like a column at place -1.
    /// </summary>
    public TableCell CellAt(int place) => place >= 0 && place < _cells.Length ? _cells[place] : TableCell.Empty;

    /// <summary>Reads this line as the head: where each column of the schema stands, -1 for one left out.</summary>
    public int[] PlacesOf(string[] columns)
    {
        var head = Array.ConvertAll(_cells, cell => cell.Raw);
        var stray = head.Except(columns).FirstOrDefault();
        if (stray != null) throw new FormatException($"{_place}: the schema has no column \"{stray}\"");
        // Keys reads the key from cell 0, and TableCells takes place 0 for the key. The other
        // columns may stand in any order.
        if (head[0] != columns[0]) throw new FormatException($"{_place}: the first column must be the key, \"{columns[0]}\"");
        return Array.ConvertAll(columns, column => Array.IndexOf(head, column));
    }

    public IEnumerable<TableKey> Keys()
    {
        var key = _cells[0].Raw;
        if (key.Contains('{')) return Unfold(key, "", default, 0);
        if (key.Contains("..")) return Count(key).Select(value => new TableKey(new TableCell(value), new FormulaArgs(value, 0, 0)));

        // A key that is no number leaves 0 for n, while the key "7" gives n = 7.
        _ = double.TryParse(key, CultureInfo.InvariantCulture, out var number);
        return [new TableKey(_cells[0], new FormulaArgs(number, 0, 0))];
    }

    /// <summary>"{1..43}" counts, "{1..9/2}" in steps, "{Normal|Hard}" goes through names and counts them from 0.</summary>
    private IEnumerable<TableKey> Unfold(string rest, string done, FormulaArgs ranges, int depth)
    {
        var open = rest.IndexOf('{');
        if (open < 0)
        {
            yield return new TableKey(new TableCell(done + rest, _formulas, _place), ranges);
            yield break;
        }

        var close = rest.IndexOf('}', open);
        // "{1..2}_{Normal|Hard}" gives 1_Normal, 1_Hard, 2_Normal and 2_Hard; the last has n = 2
        // and m = 1.
        foreach (var (value, name) in Steps(rest[(open + 1)..close]))
        {
            // What is settled moves into done, and the depth says which range is set. A fourth
            // range throws in With.
            foreach (var key in Unfold(rest[(close + 1)..], done + rest[..open] + name, ranges.With(depth, value), depth + 1))
                yield return key;
        }
    }

    private static IEnumerable<(double Value, string Name)> Steps(string range) => range.Contains("..")
        ? Count(range).Select(value => ((double)value, value.ToString()))
        : range.Split('|').Select((name, i) => ((double)i, name));

    private static IEnumerable<int> Count(string range)
    {
        var ends = range.Split("..");
        var step = ends[1].Split('/') is [_, var stride] ? int.Parse(stride) : 1;
        // The end is a limit that need not be met: "1..10/4" gives 1, 5 and 9.
        var last = int.Parse(ends[1].Split('/')[0]);
        for (var i = int.Parse(ends[0]); i <= last; i += step) yield return i;
    }

    private static List<string> Split(string line)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var quoted = false;
        foreach (var sign in line)
        {
            // Quotes only switch and are not kept: "a,b" in quotes is one cell with the text a,b.
            if (sign == '"') quoted = !quoted;
            else if (sign == ',' && !quoted)
            {
                cells.Add(cell.ToString());
                cell.Clear();
            }
            else cell.Append(sign);
        }

        // No comma follows the last cell, so it is added here.
        cells.Add(cell.ToString());
        return cells;
    }
}

/// <summary>A row's key, and how far each of the ranges it came from has run.</summary>
internal readonly record struct TableKey(TableCell Cell, FormulaArgs Ranges);
