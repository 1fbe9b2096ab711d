using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Pixels that the graphics card draws from: a picture's file, a sheet that many pictures share, or glyphs drawn as they are needed.</summary>
public sealed partial class TexturePage(string name, int width, int height, string? file = null)
{
    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>None for sheets, and for glyphs, whose pixels are in <see cref="Distances"/>.</summary>
    public string? File { get; } = file;

    /// <summary>How far each pixel is from a glyph's edge: half grey on the edge itself, brighter inside.</summary>
    public byte[]? Distances { get; init; }

    /// <summary>Empty all around, so that it may lie beside others on a sheet.</summary>
    public bool HasBorder { get; init; }

    /// <summary>Nothing shines through it. Known to whoever has read its pixels.</summary>
    public bool IsOpaque { get; set; }

    /// <summary>A small number of its own, for tables.</summary>
    public int Number { get; } = Interlocked.Increment(ref _count) - 1;

    private static readonly HashSet<TexturePage> Early = [];
    private static int _count;
    private static Action<TexturePage>? _wanted;

    private bool _isWanted;
    private Scene? _wantedIn;
    private Vector2 _place;
    private Vector2 _share = Vector2.One;
    private int _firstChanged = int.MaxValue;
    private int _lastChanged = -1;

    /// <summary>Raised when a picture of a page that nobody holds is asked for: time to read it, before it is drawn.</summary>
    public static event Action<TexturePage> Wanted
    {
        add
        {
            _wanted += value;
            foreach (var page in Early) value(page);
        }
        remove => _wanted -= value;
    }

    /// <summary>Raised when a picture is drawn that nobody holds.</summary>
    public static event Action<TexturePage>? Missing;

    /// <summary>What the card holds it on: a sheet, or itself. None while nobody holds it.</summary>
    public TexturePage? Sheet { get; private set; }

    /// <summary>When it was last drawn or asked for.</summary>
    public double LastUse { get; private set; }

    /// <summary>What a batch draws it from.</summary>
    internal TexturePage Use()
    {
        LastUse = Time.RealNow;
        if (Sheet == null) Missing?.Invoke(this);
        return Sheet ?? this;
    }

    /// <summary>A place of the picture, 0 to 1, on its sheet.</summary>
    internal Vector2 OnSheet(Vector2 uv) => _place + uv * _share;

    internal void Want()
    {
        (_wantedIn, LastUse) = (Scenes.Current, Time.RealNow);
        if (_isWanted) return;
        _isWanted = true;
        Early.Add(this);
        _wanted?.Invoke(this);
    }

    /// <summary>Says which rows of <see cref="Distances"/> were written, so that the window hands them to the card.</summary>
    public void Change(int firstRow, int lastRow) =>
        (_firstChanged, _lastChanged) = (Math.Min(_firstChanged, firstRow), Math.Max(_lastChanged, lastRow));
}
