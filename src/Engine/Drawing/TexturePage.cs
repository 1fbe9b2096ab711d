using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Pixels that the graphics card draws from: a picture's file, a sheet that many pictures share, or glyphs drawn as they are needed.</summary>
public sealed class TexturePage(string name, int width, int height, string? file = null)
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

    /// <summary>With the smaller copies that the card draws from a distance.</summary>
    public long Bytes => Distances == null ? Width * Height * 4L * 4 / 3 : Width * Height;

    /// <summary>A scene that is still there has asked for it, and may draw it at any time.</summary>
    public bool IsNeeded => _wantedIn is { Awake: true };

    /// <summary>Whoever holds its pixels says where.</summary>
    public void PutOn(TexturePage sheet, int x = 0, int y = 0)
    {
        Sheet = sheet;
        var size = new Vector2(sheet.Width, sheet.Height);
        (_place, _share) = (new Vector2(x, y) / size, new Vector2(Width, Height) / size);
    }

    /// <summary>Whoever held its pixels has let them go; the next who asks has it read again.</summary>
    public void Release()
    {
        (Sheet, _place, _share, _isWanted) = (null, default, Vector2.One, false);
        Early.Remove(this);
    }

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

    /// <summary>The rows written since the last call.</summary>
    public bool TakeChange(out int firstRow, out int lastRow)
    {
        (firstRow, lastRow) = (_firstChanged, _lastChanged);
        (_firstChanged, _lastChanged) = (int.MaxValue, -1);
        return lastRow >= 0;
    }

    /// <summary>Reads only the head of a PNG file.</summary>
    public static TexturePage FromFile(string name, string file)
    {
        Span<byte> head = stackalloc byte[24];
        using var stream = System.IO.File.OpenRead(file);
        stream.ReadExactly(head);
        return new TexturePage(name, ReadNumber(head[16..]), ReadNumber(head[20..]), file);
    }

    private static int ReadNumber(ReadOnlySpan<byte> bytes) => System.Buffers.Binary.BinaryPrimitives.ReadInt32BigEndian(bytes);
}
