/*
 * Holds the raw text of one cell and works out its value when it is asked for as a number, a text
 * or a list. The ranges of the row's key come with each call, because one cell can serve many
 * rows. So a plain number is kept after its first reading, but of a "=" formula only the parsed
 * tree is kept, and it is worked out anew for each row.
 */
using System.Globalization;
using System.Text;

namespace Quorvel.Game.Data;

/// <summary>A cell: a number, a text, a list joined by ";", or a formula over the row's key ("=100*n", "Card{n+1}").</summary>
internal sealed class TableCell
{
    private readonly Formulas _formulas;
    private readonly string _place;
    private Formula? _formula;
    private double? _number;
    private TableCell[]? _parts;

    public TableCell(string raw, Formulas formulas, string place)
    {
        Raw = raw;
        _formulas = formulas;
        _place = place;
    }

    /// <summary>A cell that is a number from the start.</summary>
    public TableCell(int number) : this(number.ToString(), Formulas.None, "") => _number = number;

    public static TableCell Empty { get; } = new("", Formulas.None, "");

    public string Raw { get; }

    /// <summary>
    /// An empty cell is a list of none. An empty part still counts: "5;;7" has three, and the
    /// middle one reads as the number 0.
    /// </summary>
    public TableCell[] Parts => _parts ??=
        Raw.Length == 0 ? [] : Array.ConvertAll(Raw.Split(';'), part => new TableCell(part, _formulas, _place));

    public double Number(in FormulaArgs ranges)
    {
        if (_number is { } number) return number;
        if (_formula == null && Raw.StartsWith('=')) _formula = Parse(Raw[1..]);
        if (_formula != null) return _formula.At(ranges);

        // A column that the file leaves out also comes here, as the Empty cell, and reads as 0.
        if (Raw.Length == 0) number = 0;
        else if (!double.TryParse(Raw, NumberStyles.Float, CultureInfo.InvariantCulture, out number))
            throw new FormatException($"{_place}: \"{Raw}\" is no number");
        _number = number;
        return number;
    }

    public string Text(in FormulaArgs ranges)
    {
        if (!Raw.Contains('{')) return Raw;

        var text = new StringBuilder();
        for (var i = 0; i < Raw.Length; i++)
        {
            if (Raw[i] != '{')
            {
                text.Append(Raw[i]);
                continue;
            }

            var close = Raw.IndexOf('}', i);
            text.Append(Filled(Raw[(i + 1)..close], ranges));
            // Goes on behind the brace: with n = 3, "Card{n+1}" has by now become "Card4".
            i = close;
        }

        return text.ToString();
    }

    /// <summary>"{n+1}" writes the number; "{n%2:Gold|Gem}" picks a name by it, the last one for all that lie beyond.</summary>
    private string Filled(string part, in FormulaArgs ranges)
    {
        var colon = part.IndexOf(':');
        // A half goes to the even neighbour here, so 2.5 writes 2.
        var value = (long)Math.Round(Parse(colon < 0 ? part : part[..colon]).At(ranges));
        if (colon < 0) return value.ToString(CultureInfo.InvariantCulture);

        var names = part[(colon + 1)..].Split('|');
        // For "{n%2:Gold|Gem}", n = 4 gives 0 and Gold, n = 5 gives 1 and Gem. Numbers below 0
        // take the first name.
        return names[Math.Clamp(value, 0, names.Length - 1)];
    }

    /// <summary>
    /// Puts the file and line before the message, which the parser does not know.
    /// </summary>
    private Formula Parse(string text)
    {
        try
        {
            return _formulas.Parse(text);
        }
        catch (FormatException fault)
        {
            throw new FormatException($"{_place}: {fault.Message}", fault);
        }
    }
}
