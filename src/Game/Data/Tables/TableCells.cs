/*
 * Walks through a table file lazily and hands out the values of one row after another. NextRow
 * first goes through the keys of the current line, which can stand for many rows, and only then to
 * the next line; it must have returned true before a value is read. Each value comes from Next,
 * which moves one column on, so a row has to ask in the order of its declared columns.
 */
namespace Quorvel.Game.Data;

/// <summary>Reads a table file row by row and, within a row, cell by cell in the order of the schema.</summary>
public sealed class TableCells
{
    private readonly IEnumerator<TableLine> _lines;
    private readonly string[] _columns;
    /// <summary>
    /// For each column of the schema its place in a line: 0 for the key, -1 for one left out. Empty
    /// until the head is read.
    /// </summary>
    private int[] _places = [];
    private IEnumerator<TableKey>? _keys;
    private int _next;

    internal TableCells(string file, string[] columns, Formulas formulas)
    {
        _columns = columns;
        _lines = Lines(file, formulas).GetEnumerator();
    }

    internal bool NextRow()
    {
        _next = 0;
        // Null keys start the first line. A line without any key, such as one with the range
        // "5..1", is passed over.
        while (_keys?.MoveNext() != true)
        {
            if (!_lines.MoveNext()) return false;
            _keys = _lines.Current.Keys().GetEnumerator();
        }

        return true;
    }

    public int Int() => (int)Whole(Number(), int.MinValue, int.MaxValue);

    public uint Uint() => (uint)Whole(Number(), 0, uint.MaxValue);

    public long Long() => (long)Whole(Number(), long.MinValue, long.MaxValue);

    public float Float() => (float)Number();

    public bool Bool() => Number() != 0;

    public string Text()
    {
        var cell = Next();
        return cell.Text(_keys!.Current.Ranges);
    }

    public int[] Ints() => Array.ConvertAll(Numbers(), value => (int)Whole(value, int.MinValue, int.MaxValue));

    public long[] Longs() => Array.ConvertAll(Numbers(), value => (long)Whole(value, long.MinValue, long.MaxValue));

    public float[] Floats() => Array.ConvertAll(Numbers(), value => (float)value);

    public string[] Texts() => Array.ConvertAll(Next().Parts, part => part.Text(_keys!.Current.Ranges));

    private double Number() => Next().Number(_keys!.Current.Ranges);

    private double[] Numbers() => Array.ConvertAll(Next().Parts, part => part.Number(_keys!.Current.Ranges));

    /// <summary>Formulas give fractions; a table that outgrows its type stops at the type's end instead of wrapping.</summary>
    private static double Whole(double value, double least, double most) =>
        Math.Clamp(Math.Round(value, MidpointRounding.AwayFromZero), least, most);

    private TableCell Next()
    {
        // The key comes from the unfolded range, not from the line: for "Gun{1..3}" the line holds
        // the pattern, the key "Gun2".
        var place = _places[_next++];
        return place == 0 ? _keys!.Current.Cell : _lines.Current.CellAt(place);
    }

    private IEnumerable<TableLine> Lines(string file, Formulas formulas)
    {
        var number = 0;
        foreach (var text in File.ReadLines(file))
        {
            // Skipped lines count too, so that a message names the line as an editor shows it.
            number++;
            if (text.Length == 0 || text[0] == '#') continue;

            var line = new TableLine(text, formulas, $"{Path.GetFileName(file)}({number})");
            // The first line that is neither empty nor a comment is the head; it gives at least
            // one place, so this happens once.
            if (_places.Length == 0) _places = line.PlacesOf(_columns);
            else yield return line;
        }
    }
}
