/*
 * Turns formula text into a tree of Formula objects and keeps the curves that such text may call.
 * Read adds a curve for each line, and Parse serves the table cells, where the arguments are
 * called n, m and k. Both use the Parser, which cuts the text into words and then walks them once
 * by recursive descent, with _next as the place that its methods share. Text that the Parser
 * cannot read ends in a FormatException.
 */
using System.Globalization;

namespace Quorvel.Game.Data;

/// <summary>The named curves of the balance, and the reader of formulas that may use them.</summary>
public sealed class Formulas
{
    public const string MeasuredFile = "weights.txt";

    // What is measured comes before what is chosen, so that curves may use it.
    private static readonly string[] Files = [MeasuredFile, "curves.txt"];

    private static readonly string[] RangeNames = ["n", "m", "k"];

    private readonly Dictionary<string, NamedCurve> _curves = [];

    public static Formulas None { get; } = new();

    /// <summary>Reads lines like "name(a, b) = formula" from a folder's files; each may use those above it.</summary>
    public static Formulas Read(string folder)
    {
        var formulas = new Formulas();
        // A file that is not there is skipped, and a formula that calls one of its curves then
        // fails to parse.
        foreach (var line in Files.Select(name => Path.Combine(folder, name)).Where(File.Exists).SelectMany(File.ReadLines)) formulas.Add(line);
        return formulas;
    }

    public Formula Parse(string text) => new Parser(this, RangeNames, text).Whole();

    private void Add(string line)
    {
        var text = line.Split('#')[0].Trim();
        if (text.Length == 0) return;

        // Only the first "=" divides, so the body may compare: "f(a) = a = 3" has the head "f",
        // "a" and the body "a = 3".
        var equals = text.IndexOf('=');
        var head = text[..equals].Split('(', ')', ',').Select(name => name.Trim()).Where(name => name.Length > 0).ToArray();
        // The body is parsed before the name is stored, so a curve cannot call itself. A name
        // given twice throws.
        _curves.Add(head[0], new NamedCurve(new Parser(this, head[1..], text[(equals + 1)..]).Whole(), head.Length - 1));
    }

    /// <summary>Numbers, names and single signs, with an empty word as the end.</summary>
    private static List<string> Words(string text)
    {
        var words = new List<string>();
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == ' ') continue;

            // The word grows while this sign and the next are both letters, digits, "_" or ".":
            // "1.5*n" gives "1.5", "*" and "n".
            var start = i;
            while (i + 1 < text.Length && IsLetter(text[i]) && IsLetter(text[i + 1])) i++;
            words.Add(text[start..(i + 1)]);
        }

        words.Add("");
        return words;
    }

    private static bool IsLetter(char sign) => char.IsAsciiLetterOrDigit(sign) || sign is '_' or '.';

    private sealed class Parser(Formulas formulas, string[] names, string text)
    {
        // Later ones bind tighter; "^" alone groups from the right.
        private static readonly string[] Signs = ["<>=", "+-", "*/%", "^"];

        private readonly List<string> _words = Words(text);
        private int _next;

        public Formula Whole()
        {
            var formula = Operation(0);
            // Operation stops at the first word it has no use for; unless that is the end, as in
            // "n 2", the text is refused.
            return _words[_next].Length == 0 ? formula : throw Fault();
        }

        private Formula Operation(int level)
        {
            if (level == Signs.Length) return Value();

            var left = Operation(level + 1);
            while (_words[_next] is [var sign] && Signs[level].Contains(sign))
            {
                _next++;
                // "^" reads its right side at its own level, so 2^3^2 is 2^9 = 512. The others
                // read it one level tighter, so 8-3-2 is (8-3)-2 = 3.
                left = new OperatorFormula(sign, left, Operation(sign == '^' ? level : level + 1));
            }

            return left;
        }

        private Formula Value()
        {
            var word = _words[_next++];
            if (word.Length == 0) throw Fault();
            // The minus takes everything from level 2 up, so -2^2 is 0-(2^2) = -4, while -n+1 is
            // (0-n)+1.
            if (word == "-") return new OperatorFormula('-', new ConstantFormula(0), Operation(2));
            if (word == "(") return List() is [var inside] ? inside : throw Fault();
            if (double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) return new ConstantFormula(number);

            // The test of ++_next always holds; it is there to step over the bracket.
            var parts = _words[_next] == "(" && ++_next > 0 ? List() : [];
            // The order decides between equal names: an argument hides a curve, and a curve hides
            // a built-in function.
            if (Array.IndexOf(names, word) is >= 0 and var index) return new ArgumentFormula(index);
            if (formulas._curves.TryGetValue(word, out var curve)) return new CurveFormula(curve, parts);
            return FunctionFormula.Takes(word, parts.Length) ? new FunctionFormula(word, parts) : throw Fault();
        }

        private Formula[] List()
        {
            var parts = new List<Formula>();
            do parts.Add(Operation(0)); while (_words[_next++] == ",");
            // The loop has already stepped past the word that ended it, hence the look back.
            return _words[_next - 1] == ")" ? parts.ToArray() : throw Fault();
        }

        private FormatException Fault() => new($"cannot read the formula \"{text}\"");
    }
}
