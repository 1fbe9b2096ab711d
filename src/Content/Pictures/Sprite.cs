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
        Bounds = drawing.TilesVertically ? new SKRectI(0, 0, drawing.Width, drawing.Height) : UsedArea(_bitmap, drawing.Detail);
    }

    public Drawing Drawing { get; }

    /// <summary>In the drawing's own pixels, whatever its detail.</summary>
    public SKRectI Bounds { get; }

    /// <summary>With all of a part, also where it reaches further from its joint than its drawing does from the middle.</summary>
    public static Sprite Of(Drawing drawing)
    {
        var sprite = new Sprite(drawing);
        if (!sprite.ReachesEdge || drawing.WithRoom() is not { } roomy) return sprite;
        sprite.Dispose();
        return new Sprite(roomy);
    }

    private bool ReachesEdge => Bounds.Left == 0 || Bounds.Top == 0 || Bounds.Right == Drawing.Width || Bounds.Bottom == Drawing.Height;

    public void Save(string file)
    {
        var (border, used) = (Border * Drawing.Detail, Scaled(Bounds, Drawing.Detail));
        using var framed = new SKBitmap(_bitmap.Info.WithSize(used.Width + 2 * border, used.Height + 2 * border));
        var from = PixelsOf(_bitmap);
        var to = PixelsOf(framed);
        to.Clear();
        for (var y = 0; y < framed.Height; y++)
        {
            // A tile's border shows how its next copy goes on, so that no line is seen between the two.
            var inside = y >= border && y < framed.Height - border;
            if (!inside && !Drawing.TilesVertically) continue;
            var row = (y - border + used.Height) % used.Height + used.Top;
            var source = from.Slice(row * _bitmap.Width + used.Left, used.Width);
            var target = to.Slice(y * framed.Width, framed.Width);
            source.CopyTo(target[border..]);
            if (!Drawing.TilesVertically) continue;
            target[..border].Fill(source[0]);
            target[^border..].Fill(source[^1]);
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

    private static SKRectI Scaled(SKRectI area, int by) => new(area.Left * by, area.Top * by, area.Right * by, area.Bottom * by);

    private static SKRectI UsedArea(SKBitmap bitmap, int detail)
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

        return right > left
            ? new SKRectI(left / detail, top / detail, (right + detail - 1) / detail, (bottom + detail - 1) / detail) : new SKRectI(0, 0, 1, 1);
    }
}
