/*
 * Wraps an XML element so that mistakes in a recipe surface with file and line. The static Read
 * loads the file and hands the root to a reader function, which fetches attributes through Text
 * and the methods built on it, and nested elements through Children or Child. Each fetch notes the
 * name asked for; once a reader returns, the private Read refuses any attribute that was not asked
 * for.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Quorvel.Content.Sounds;

/// <summary>An element of a recipe. What it holds but nobody asked for is a fault, told with its line.</summary>
public sealed class RecipeElement
{
    private readonly XElement _xml;
    private readonly string _file;
    private readonly HashSet<string> _asked = [];

    private RecipeElement(XElement xml, string file) => (_xml, _file) = (xml, file);

    public string Name => _xml.Name.LocalName;

    /// <summary>Reads a whole file and checks that the reader used all of it.</summary>
    public static T Read<T>(string file, Func<RecipeElement, T> reader)
    {
        try
        {
            // Without the line info, Fault would have no line numbers to report.
            var root = new RecipeElement(XDocument.Load(file, LoadOptions.SetLineInfo).Root!, file);
            return root.Read(reader);
        }
        catch (XmlException e)
        {
            throw ContentException.At($"{file}({e.LineNumber})", e.Message);
        }
    }

    /// <summary>
    /// The list is built at once, so faults in a child appear during this call. Elements with other
    /// names are passed over; Allow is what refuses them.
    /// </summary>
    public IReadOnlyList<T> Children<T>(Func<RecipeElement, T> reader, params string[] names) => [.. _xml.Elements()
        .Where(child => names.Contains(child.Name.LocalName))
        .Select(child => new RecipeElement(child, _file).Read(reader))];

    /// <summary>
    /// Null if there is no such element; a second one makes SingleOrDefault throw.
    /// </summary>
    public T? Child<T>(string name, Func<RecipeElement, T> reader) where T : class => Children(reader, name).SingleOrDefault();

    public void Allow(params string[] children)
    {
        foreach (var child in _xml.Elements())
            if (!children.Contains(child.Name.LocalName))
                throw new RecipeElement(child, _file).Fault($"<{child.Name.LocalName}> is not known inside <{Name}>.");
    }

    public string Text(string name, string fallback = "")
    {
        // Noted even when the attribute is missing or its value goes unused; a reader that asks
        // only in one branch has the attribute refused in the other.
        _asked.Add(name);
        return _xml.Attribute(name)?.Value ?? fallback;
    }

    public string Needed(string name) => Text(name) is { Length: > 0 } text ? text : throw Fault($"<{Name}> needs {name}=\"...\".");

    /// <summary>
    /// An empty attribute counts as missing and gives the fallback. The invariant culture reads
    /// "0.5" alike on every machine.
    /// </summary>
    public float Number(string name, float fallback = 0) => Text(name) is { Length: > 0 } text
        ? Checked(() => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture))
        : fallback;

    /// <summary>Decibels in the file, a factor in the code.</summary>
    public float Gain(string name) => Decibels.ToFactor(Number(name));

    public Curve? Curve(string name, CurveShape shape) => Text(name) is { Length: > 0 } text
        ? Checked(() => Sounds.Curve.Parse(text, shape))
        : null;

    public T Checked<T>(Func<T> read)
    {
        // Only format errors become faults with a line; other exceptions pass through unchanged.
        try { return read(); }
        catch (FormatException e) { throw Fault(e.Message); }
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write throw inside an
    /// expression.
    /// </summary>
    public ContentException Fault(string text) => ContentException.At($"{_file}({((IXmlLineInfo)_xml).LineNumber})", text);

    private T Read<T>(Func<RecipeElement, T> reader)
    {
        var result = reader(this);
        var unknown = _xml.Attributes().FirstOrDefault(attribute => !_asked.Contains(attribute.Name.LocalName));
        return unknown == null ? result : throw Fault($"<{Name}> knows no \"{unknown.Name.LocalName}\".");
    }
}
