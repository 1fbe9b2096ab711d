using System.Numerics;

namespace Quorvel.Engine;

public sealed partial class TexturePage
{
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
        Sheet = null;
        _place = default;
        _share = Vector2.One;
        _isWanted = false;
        Early.Remove(this);
    }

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
