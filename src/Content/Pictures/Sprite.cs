using System.Runtime.InteropServices;
using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>A drawn picture without what was empty around it.</summary>
public sealed class Sprite : IDisposable
{
    /// <summary>Pixels around each picture, so that none shows its neighbour on the card: enough for one drawn at a quarter of its size.</summary>
    public const int Border = 4;

    private readonly SKBitmap _bitmap;

    public Sprite(Drawing drawing)
    {
        Drawing = drawing;
        _bitmap = drawing.Draw();
        Bounds = drawing.TilesVertically ? _bitmap.Info.Rect : UsedArea(_bitmap);
    }

    public Drawing Drawing { get; }
    public SKRectI Bounds { get; }

    public void Save(string file)
    {
        using var framed = new SKBitmap(_bitmap.Info.WithSize(Bounds.Width + 2 * Border, Bounds.Height + 2 * Border));
        var from = PixelsOf(_bitmap);
        var to = PixelsOf(framed);
        to.Clear();
        for (var y = 0; y < framed.Height; y++)
        {
            // A tile's border shows how its next copy goes on, so that no line is seen between the two.
            var inside = y >= Border && y < framed.Height - Border;
            if (!inside && !Drawing.TilesVertically) continue;
            var row = (y - Border + Bounds.Height) % Bounds.Height + Bounds.Top;
            var source = from.Slice(row * _bitmap.Width + Bounds.Left, Bounds.Width);
            var target = to.Slice(y * framed.Width, framed.Width);
            source.CopyTo(target[Border..]);
            if (!Drawing.TilesVertically) continue;
            target[..Border].Fill(source[0]);
            target[^Border..].Fill(source[^1]);
        }
        using var pixels = framed.PeekPixels();
        ContentBuild.Replace(file, aside =>
        {
            using var stream = new SKFileWStream(aside);
            if (!pixels.Encode(stream, new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 6))) throw new ContentException($"{file} cannot be written.");
        });
    }

    public void Dispose() => _bitmap.Dispose();

    private static Span<uint> PixelsOf(SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    private static SKRectI UsedArea(SKBitmap bitmap)
    {
        var pixels = bitmap.GetPixelSpan();
        var (left, top, right, bottom) = (bitmap.Width, bitmap.Height, 0, 0);
        for (var y = 0; y < bitmap.Height; y++)
            for (var x = 0; x < bitmap.Width; x++)
            {
                if (pixels[(y * bitmap.Width + x) * 4 + 3] == 0) continue;
                (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
                (top, bottom) = (Math.Min(top, y), y + 1);
            }

        return right > left ? new SKRectI(left, top, right, bottom) : new SKRectI(0, 0, 1, 1);
    }
}
