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

    /// <summary>Goes up when pixels changed, so that the window hands them to the card again.</summary>
    public int Version { get; set; }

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
