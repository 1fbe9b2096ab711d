using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Quorvel.Content.Pictures;

/// <summary>What any drawing may use by id without defining it: gradients, letters, signs, and other drawings whole.</summary>
public sealed partial class SharedPieces
{
    private readonly Dictionary<string, XElement> _pieces;
    private readonly Dictionary<string, string> _drawings;

    public SharedPieces(string art)
    {
        // Drawings beside the atlas folders hold the shared pieces.
        Files = Directory.GetFiles(art, "*.svg");
        _pieces = Files.SelectMany(file => Drawing.Parse(file, File.ReadAllText(file)).Descendants())
            .Where(element => element.Attribute("id") != null)
            .ToDictionary(element => element.Attribute("id")!.Value);
        _drawings = Directory.GetDirectories(art).SelectMany(folder => Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories))
            .ToDictionary(file => System.IO.Path.GetFileNameWithoutExtension(file));
    }

    public IReadOnlyCollection<string> Files { get; }

    public XElement AddTo(string drawing, XElement root)
    {
        var known = root.Descendants().Attributes("id").Select(id => id.Value).ToHashSet();
        var defs = new XElement(root.Name.Namespace + "defs");
        var open = new Stack<XElement>([root]);
        while (open.TryPop(out var element))
            foreach (var id in UsedIds(element).Where(known.Add))
            {
                var piece = Find(id) ?? throw ContentException.At(drawing, $"Nothing is called \"{id}\".");
                defs.Add(piece);
                known.UnionWith(piece.Descendants().Attributes("id").Select(inner => inner.Value));
                open.Push(piece);
            }

        root.AddFirst(defs);
        return root;
    }

    /// <summary>The files of the other drawings that a drawing's text uses.</summary>
    public IEnumerable<string> UsedDrawings(string text) => Reference().Matches(text)
        .Select(match => _drawings.GetValueOrDefault(match.Groups[1].Value)).OfType<string>();

    public string? Path(string id) => _pieces.TryGetValue(id, out var piece) ? (string?)piece.Attribute("d") : null;

    private XElement? Find(string id)
    {
        if (_pieces.TryGetValue(id, out var piece)) return piece;
        return _drawings.TryGetValue(id, out var file) ? _pieces[id] = AsGroup(id, file) : null;
    }

    /// <summary>The drawing as one group; its own ids get its name in front, or they would meet those of its new home.</summary>
    private static XElement AsGroup(string name, string file)
    {
        var root = Drawing.Parse(file, File.ReadAllText(file));
        var own = root.Descendants().Attributes("id").ToArray();
        var ids = own.Select(id => id.Value).ToHashSet();
        foreach (var attribute in root.Descendants().Attributes().Where(attribute => attribute.Value.Contains('#')).ToArray())
            attribute.Value = Reference().Replace(attribute.Value, match =>
                ids.Contains(match.Groups[1].Value) ? $"#{name}-{match.Groups[1].Value}" : match.Value);
        foreach (var id in own) id.Value = $"{name}-{id.Value}";
        return new XElement(root.Name.Namespace + "g", new XAttribute("id", name), root.Elements());
    }

    private static IEnumerable<string> UsedIds(XElement element) => element.DescendantsAndSelf().Attributes()
        .Where(attribute => attribute.Name.LocalName == "href" || attribute.Value.Contains("url("))
        .SelectMany(attribute => Reference().Matches(attribute.Value)).Select(match => match.Groups[1].Value);

    [GeneratedRegex("#([A-Za-z][\\w-]*)")]
    private static partial Regex Reference();
}
