using System.Globalization;

namespace Quorvel.Desktop;

/// <summary>"--note-pictures" adds what was shown to the lists content/art/ATLAS/first.txt, where there is one, in the order in which it came. The content build packs pictures by them.</summary>
internal sealed class ShownPictures
{
    private readonly Dictionary<string, (string Name, Area Place)[]> _pages = [];
    private readonly Dictionary<string, List<string>> _lists = [];
    private readonly HashSet<(TexturePage, Vector2)> _seen = [];

    public ShownPictures()
    {
        var rows = File.ReadLines(Path.Combine(ContentFolder.Built, "art", "sprites.csv")).Skip(1).Select(line => line.Split(','));
        foreach (var page in rows.GroupBy(row => $"{row[0]}-{row[1]}"))
        {
            _pages[page.Key] = [.. page.Select(row => (row[2], new Area(Pair(row, 3), Pair(row, 3) + Pair(row, 5))))];
            var list = ListOf(AtlasOf(page.Key));
            if (File.Exists(list)) _lists[AtlasOf(page.Key)] = [.. File.ReadLines(list)];
        }
    }

    public void Look(DrawList list)
    {
        foreach (ref readonly var batch in list.Batches)
            if (batch.Picture is { File: not null } page && _lists.TryGetValue(AtlasOf(page.Name), out var names))
                for (var quad = batch.FirstQuad; quad < batch.FirstQuad + batch.QuadCount; quad++)
                    Note(page, list.Vertices.Slice(quad * 4, 4), names);
    }

    public void Save()
    {
        foreach (var (atlas, names) in _lists) File.WriteAllLines(ListOf(atlas), names);
    }

    private void Note(TexturePage page, ReadOnlySpan<DrawVertex> corners, List<string> names)
    {
        // Glyphs and plain colours ride along.
        if (corners[0].Effect >> 24 != 0 || !_seen.Add((page, corners[0].Uv))) return;
        var middle = (corners[0].Uv + corners[2].Uv) / 2 * new Vector2(page.Width, page.Height);
        // The drawing's own name comes first, then its second names.
        var name = _pages[page.Name].FirstOrDefault(picture => picture.Place.Holds(middle)).Name;
        if (name != null && !names.Contains(name)) names.Add(name);
    }

    private static string AtlasOf(string page) => page[..page.LastIndexOf('-')];

    private static string ListOf(string atlas) => Path.Combine(ContentFolder.Source, "art", atlas, "first.txt");

    private static Vector2 Pair(string[] row, int at) => new(float.Parse(row[at], CultureInfo.InvariantCulture), float.Parse(row[at + 1], CultureInfo.InvariantCulture));
}
