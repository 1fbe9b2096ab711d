using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Quorvel.Content.Pictures;

/// <summary>Gradients, letters and shapes that any drawing may use by id without defining them.</summary>
public sealed partial class SharedPieces(string file)
{
    private readonly Dictionary<string, XElement> _pieces = Drawing.Parse(file, File.ReadAllText(file))
        .Descendants().Where(element => element.Attribute("id") != null)
        .ToDictionary(element => element.Attribute("id")!.Value);

    public XElement AddTo(string drawing, XElement root)
    {
        var known = root.Descendants().Attributes("id").Select(id => id.Value).ToHashSet();
        var defs = new XElement(root.Name.Namespace + "defs");
        var open = new Stack<XElement>([root]);
        while (open.TryPop(out var element))
            foreach (var id in UsedIds(element).Where(known.Add))
            {
                if (!_pieces.TryGetValue(id, out var piece)) throw ContentException.At(drawing, $"Nothing is called \"{id}\".");
                defs.Add(piece);
                open.Push(piece);
            }

        root.AddFirst(defs);
        return root;
    }

    private static IEnumerable<string> UsedIds(XElement element) => element.DescendantsAndSelf().Attributes()
        .Where(attribute => attribute.Name.LocalName == "href" || attribute.Value.Contains("url("))
        .SelectMany(attribute => Reference().Matches(attribute.Value)).Select(match => match.Groups[1].Value);

    [GeneratedRegex("#([A-Za-z][\\w-]*)")]
    private static partial Regex Reference();
}
