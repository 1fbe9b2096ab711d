/*
 * Makes drawings self-contained by copying into them whatever they refer to by id. The constructor
 * collects the elements with an id from the drawings directly in the art folder; Complete looks
 * there first and then among the pictures of ArtSources, which AsGroup turns into groups. Files
 * follows the same references in the plain text, to tell the build which sources a set of pictures
 * depends on.
 */
using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Quorvel.Content.Pictures;

/// <summary>What any drawing may use by id without defining it: gradients, letters, signs, and other pictures whole.</summary>
public sealed partial class SharedPieces
{
    private readonly ArtSources _sources;
    private readonly string[] _files;
    private readonly Dictionary<string, XElement> _pieces;

    public SharedPieces(string art, ArtSources sources)
    {
        _sources = sources;
        // Drawings beside the atlas folders hold the shared pieces.
        _files = Directory.GetFiles(art, "*.svg");
        // An id that occurs twice among the shared drawings makes ToDictionary throw. Descendants
        // leaves out the root, so an id on the svg element itself gives no piece.
        _pieces = _files.SelectMany(file => Drawing.Parse(file, File.ReadAllText(file)).Descendants())
            .Where(element => element.Attribute("id") != null)
            .ToDictionary(element => element.Attribute("id")!.Value);
    }

    /// <summary>Every file that has a part in these pictures.</summary>
    public IReadOnlyCollection<string> Files(IEnumerable<PictureText> pictures)
    {
        // Follows references from picture to picture; a picture found before is skipped, which
        // also ends circles. The shared files are listed whether used or not, so a change in one
        // concerns every atlas.
        var found = new HashSet<PictureText>();
        var open = new Stack<PictureText>(pictures);
        while (open.TryPop(out var picture))
        {
            if (!found.Add(picture)) continue;
            foreach (Match match in Reference().Matches(picture.Text))
                if (_sources.Find(match.Groups[1].Value) is { } used) open.Push(used);
        }

        return [.. _files, .. found.SelectMany(picture => picture.Files).Distinct()];
    }

    public Drawing Complete(PictureText picture)
    {
        var root = Drawing.Parse(picture.Files[0], picture.Text);
        // Ids that the drawing defines itself count as known, so they win over shared pieces of
        // the same name.
        var known = root.Descendants().Attributes("id").Select(id => id.Value).ToHashSet();
        var defs = new XElement(root.Name.Namespace + "defs");
        var open = new Stack<XElement>([root]);
        while (open.TryPop(out var element))
            foreach (var id in UsedIds(element).Where(known.Add))
            {
                var piece = Find(id) ?? throw ContentException.At(picture.Files[0], $"Nothing is called \"{id}\".");
                defs.Add(new XElement(piece));
                // The copy brings its inner ids along; fetching them again would define them
                // twice.
                known.UnionWith(piece.Descendants().Attributes("id").Select(inner => inner.Value));
                // A piece may use others in turn: a sign filled with a gradient needs that
                // gradient too.
                open.Push(piece);
            }

        // The defs must be a direct child of the root, for Drawing keeps only such ones when it
        // cuts out parts or wrapped elements.
        root.AddFirst(defs);
        return new Drawing(picture.Files[0], picture.Name, root);
    }

    /// <summary>The outline of a letter or sign, none if there is no such piece.</summary>
    public string? Outline(string id) => (string?)_pieces.GetValueOrDefault(id)?.Attribute("d");

    private XElement? Find(string id) =>
        _pieces.GetValueOrDefault(id) ?? (_sources.Find(id) is { } picture ? AsGroup(picture) : null);

    /// <summary>The picture as one group; its own ids get its name in front, or they would meet those of its new home.</summary>
    private static XElement AsGroup(PictureText picture)
    {
        var root = Drawing.Parse(picture.Files[0], picture.Text);
        var own = root.Descendants().Attributes("id").ToArray();
        var ids = own.Select(id => id.Value).ToHashSet();
        // In a picture "tree" with the id "leaf", url(#leaf) becomes url(#tree-leaf). References
        // to ids it lacks stay as they are, for Complete to resolve.
        foreach (var attribute in root.Descendants().Attributes().Where(attribute => attribute.Value.Contains('#')).ToArray())
            attribute.Value = Reference().Replace(attribute.Value, match =>
                ids.Contains(match.Groups[1].Value) ? $"#{picture.Name}-{match.Groups[1].Value}" : match.Value);
        foreach (var id in own) id.Value = $"{picture.Name}-{id.Value}";
        return new XElement(root.Name.Namespace + "g", new XAttribute("id", picture.Name), root.Elements());
    }

    /// <summary>
    /// The first test passes over plain colours: a fill of #abcdef would otherwise be taken for an
    /// id.
    /// </summary>
    private static IEnumerable<string> UsedIds(XElement element) => element.DescendantsAndSelf().Attributes()
        .Where(attribute => attribute.Name.LocalName == "href" || attribute.Value.Contains("url("))
        .SelectMany(attribute => Reference().Matches(attribute.Value)).Select(match => match.Groups[1].Value);

    [GeneratedRegex("#([A-Za-z][\\w-]*)")]
    private static partial Regex Reference();
}
