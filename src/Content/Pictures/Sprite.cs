using SkiaSharp;

namespace Quorvel.Content.Pictures;

/// <summary>A drawn picture without its empty border, ready to be packed.</summary>
public sealed class Sprite : IDisposable
{
    private readonly SKBitmap _bitmap;

    public Sprite(Drawing drawing)
    {
        Drawing = drawing;
        _bitmap = drawing.Draw();
        Bounds = drawing.TilesVertically ? _bitmap.Info.Rect : UsedArea(_bitmap);
    }

    public Drawing Drawing { get; }
    public SKRectI Bounds { get; }

    /// <summary>Writes the picture into the page and spreads its edge colours over the empty pixels around it.</summary>
    public void CopyTo(AtlasPage page, int left, int top)
    {
        var pixels = _bitmap.GetPixelSpan();
        for (var y = -AtlasPage.Padding; y < Bounds.Height + AtlasPage.Padding; y++)
            for (var x = -AtlasPage.Padding; x < Bounds.Width + AtlasPage.Padding; x++)
            {
                var inside = x >= 0 && y >= 0 && x < Bounds.Width && y < Bounds.Height;
                // A tile's border shows how its next copy goes on, so that no line is seen between the two.
                if (!inside && !Drawing.TilesVertically) continue;
                var row = (y + Bounds.Height) % Bounds.Height;
                var from = ((Bounds.Top + row) * _bitmap.Width + Bounds.Left + Math.Clamp(x, 0, Bounds.Width - 1)) * 4;
                page.Set(left + x, top + y, pixels.Slice(from, 4));
            }

        page.BleedColours(left, top, Bounds.Width, Bounds.Height);
    }

    public void Dispose() => _bitmap.Dispose();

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
