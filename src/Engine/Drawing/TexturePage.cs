namespace Quorvel.Engine;

/// <summary>A picture that the graphics card holds: a page of an atlas, or glyphs drawn as they are needed.</summary>
public sealed class TexturePage(string name, int width, int height, string? file = null)
{
    private static int _count;

    public string Name { get; } = name;
    public int Width { get; } = width;
    public int Height { get; } = height;

    /// <summary>None for glyphs, whose pixels are in <see cref="Distances"/>.</summary>
    public string? File { get; } = file;

    /// <summary>How far each pixel is from a glyph's edge: half grey on the edge itself, brighter inside.</summary>
    public byte[]? Distances { get; init; }

    private static readonly List<TexturePage> Early = [];
    private static Action<TexturePage>? _wanted;
    private bool _isWanted;
    private Scene? _wantedIn;

    /// <summary>Raised when a picture of a page that nobody holds is asked for: time to read it, before it is drawn.</summary>
    public static event Action<TexturePage> Wanted
    {
        add
        {
            _wanted += value;
            Early.ForEach(value);
        }
        remove => _wanted -= value;
    }

    /// <summary>A scene that is still there has asked for it, and may draw it at any time.</summary>
    public bool IsNeeded => _wantedIn is { Awake: true };

    /// <summary>Whoever held its pixels has let them go; the next who asks has it read again.</summary>
    public void Release()
    {
        _isWanted = false;
        Early.Remove(this);
    }

    internal void Want()
    {
        _wantedIn = Scenes.Current;
        if (_isWanted) return;
        _isWanted = true;
        Early.Add(this);
        _wanted?.Invoke(this);
    }

    private int _firstChanged = int.MaxValue;
    private int _lastChanged = -1;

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

    /// <summary>A small number of its own, for tables.</summary>
    public int Number { get; } = Interlocked.Increment(ref _count) - 1;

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
