using System.Globalization;
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>All pictures by name, from the index that the content build writes.</summary>
public static partial class Sprites
{
    private const int NameCell = 1, DetailCell = 13;

    // A row of the index is taken apart only when the picture is asked for.
    private static readonly Dictionary<string, string> Rows = [];
    private static readonly Dictionary<string, TexturePage> Pages = [];
    private static readonly Dictionary<string, SpriteInfo> ByName = [];
    private static readonly Dictionary<string, SpriteInfo[]> Frames = [];
    private static bool _read;

    /// <summary>Raised once with each name that no picture has.</summary>
    public static event Action<string>? Missed;

    /// <summary>A plain white rectangle for lines, dims and fills.</summary>
    public static SpriteInfo Plain { get; } = new() { Name = "", Size = new(8, 8), TrimSize = new(8, 8) };

    public static IReadOnlyCollection<string> Names
    {
        get
        {
            Read();
            return Rows.Keys;
        }
    }

    public static bool Has(string name)
    {
        Read();
        return Rows.ContainsKey(name);
    }

    /// <summary>A missing one shows as a plain square and is told once in the log.</summary>
    public static SpriteInfo Find(string name)
    {
        if (name.Length == 0) return Plain;
        Read();
        if (!ByName.TryGetValue(name, out var sprite) && Rows.TryGetValue(name, out var row)) ByName[name] = sprite = ReadRow(row);
        if (sprite != null)
        {
            sprite.Page?.Want();
            return sprite;
        }
        Log.Warn($"No picture is called \"{name}\"");
        Missed?.Invoke(name);
        return ByName[name] = new SpriteInfo { Name = name, IsMissing = true, Size = new(128, 128), TrimSize = new(128, 128) };
    }

    /// <summary>The frames of a flip-book: name_0, name_1 and so on, in the numbers' order; the picture itself if it has none.</summary>
    public static SpriteInfo[] FindFrames(string name)
    {
        if (!Frames.TryGetValue(name, out var frames)) Frames[name] = frames = GatherFrames(name);
        foreach (var frame in frames) frame.Page?.Want();
        return frames;
    }

    /// <summary>Has the pictures of a template read aside, long before its first copy is drawn.</summary>
    public static void ReadAhead(SceneObject template)
    {
        var ofRigs = template.GetAll<Rig>(alsoInactive: true).SelectMany(rig => RigSheet.Get(rig.Sheet).Parts).Select(part => part.Picture);
        foreach (var name in template.GetAll<Sprite>(alsoInactive: true).Select(sprite => sprite.Name).Concat(ofRigs).Where(Has)) Find(name);
    }

    private static SpriteInfo[] GatherFrames(string name)
    {
        var prefix = name.EndsWith('_') ? name : name + "_";
        SpriteInfo[] frames = [.. Names.Where(IsFrame).OrderBy(NumberOf).Select(Find)];
        return frames.Length > 0 ? frames : [Find(name)];

        bool IsFrame(string other) => other.Length > prefix.Length && other.StartsWith(prefix, StringComparison.Ordinal)
            && !other.AsSpan(prefix.Length).ContainsAnyExceptInRange('0', '9');
        int NumberOf(string other) => int.Parse(other.AsSpan(prefix.Length), CultureInfo.InvariantCulture);
    }

    private static void Read()
    {
        if (_read) return;
        _read = true;
        var index = Path.Combine(ContentFolder.Built, "art", "sprites.csv");
        if (!File.Exists(index))
        {
            Log.Warn("The pictures are not built yet: run dotnet run --project src/Content");
            return;
        }
        Span<Range> cells = stackalloc Range[NameCell + 2];
        foreach (var row in File.ReadLines(index).Skip(1))
            if (row.AsSpan().Split(cells, ',') == cells.Length) Rows[row[cells[NameCell]]] = row;
    }

    private static SpriteInfo ReadRow(string row)
    {
        var cells = row.Split(',');
        var (border, extent) = (Cell(cells, 2), Pair(cells, 3));
        var size = extent + new Vector2(2 * border);
        // Only pictures that are also shown large have more pixels than their size says.
        var pixels = size * (cells.Length > DetailCell ? Cell(cells, DetailCell) : 1);
        if (!Pages.TryGetValue(cells[0], out var page))
            Pages[cells[0]] = page = new TexturePage(cells[0], (int)pixels.X, (int)pixels.Y, FileOf(cells[0])) { HasBorder = border > 0 };
        return new SpriteInfo
        {
            Name = cells[NameCell], Page = page, Size = Pair(cells, 7), TrimStart = Pair(cells, 5), TrimSize = extent,
            UvStart = new Vector2(border) / size, UvEnd = (extent + new Vector2(border)) / size,
            SliceLeft = Cell(cells, 9), SliceTop = Cell(cells, 10), SliceRight = Cell(cells, 11), SliceBottom = Cell(cells, 12),
        };
    }

    private static string FileOf(string name)
    {
        var file = Path.Combine(ContentFolder.Built, "art", name + ".png");
        return ContentFolder.IsPublished && Path.ChangeExtension(file, ".webp") is var packed && File.Exists(packed) ? packed : file;
    }

    private static Vector2 Pair(string[] cells, int at) => new(Cell(cells, at), Cell(cells, at + 1));

    private static float Cell(string[] cells, int at) => float.Parse(cells[at], CultureInfo.InvariantCulture);
}
