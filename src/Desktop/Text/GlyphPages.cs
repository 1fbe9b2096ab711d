using SkiaSharp;

namespace Quorvel.Desktop;

/// <summary>Draws letters once each, as distances from their edge: sharp in every size, and outlines come for free.</summary>
internal sealed class GlyphPages
{
    public const int Em = 48;

    private const int Border = (int)(Em * Fonts.Spread);
    private const int PageSize = 2048;

    private TexturePage _page = NewPage(0);
    private int _pageCount = 1;
    private int _x;
    private int _y;
    private int _rowHeight;

    public Glyph Draw(SKFont font, ushort id)
    {
        using var path = font.GetGlyphPath(id);
        return path == null || path.IsEmpty ? new Glyph() : Draw(path);
    }

    /// <summary>An outline of <see cref="Em"/> pixels a letter, y down from the writing line.</summary>
    public Glyph Draw(SKPath path)
    {
        var bounds = path.TightBounds;
        var (left, top) = ((int)MathF.Floor(bounds.Left) - Border, (int)MathF.Floor(bounds.Top) - Border);
        var (width, height) = ((int)MathF.Ceiling(bounds.Right) + Border - left, (int)MathF.Ceiling(bounds.Bottom) + Border - top);
        MakeRoom(width, height);
        var coverage = Cover(path, left, top, width, height);
        DistanceField.Write(coverage, width, height, Border, _page.Distances.AsSpan(_y * PageSize + _x), PageSize);
        _page.Change(_y, _y + height - 1);
        var start = new Vector2(_x, _y) / PageSize;
        _x += width + 1;
        return new Glyph
        {
            Page = _page, UvStart = start, UvEnd = start + new Vector2(width, height) / PageSize,
            Min = new Vector2(left, -top - height) / Em, Max = new Vector2(left + width, -top) / Em,
        };
    }

    private static byte[] Cover(SKPath path, int left, int top, int width, int height)
    {
        (width, height) = (width * DistanceField.Fine, height * DistanceField.Fine);
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Alpha8, SKAlphaType.Premul));
        bitmap.Erase(SKColors.Transparent);
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = new SKPaint { IsAntialias = true, Color = SKColors.White })
        {
            canvas.Scale(DistanceField.Fine);
            canvas.Translate(-left, -top);
            canvas.DrawPath(path, paint);
        }
        var coverage = new byte[width * height];
        for (var y = 0; y < height; y++) bitmap.GetPixelSpan().Slice(y * bitmap.RowBytes, width).CopyTo(coverage.AsSpan(y * width));
        return coverage;
    }

    private void MakeRoom(int width, int height)
    {
        if (_x + width > PageSize) (_x, _y, _rowHeight) = (0, _y + _rowHeight + 1, 0);
        if (_y + height > PageSize) (_page, _x, _y, _rowHeight) = (NewPage(_pageCount++), 0, 0, 0);
        _rowHeight = Math.Max(_rowHeight, height);
    }

    private static TexturePage NewPage(int number) => new($"glyphs-{number}", PageSize, PageSize) { Distances = new byte[PageSize * PageSize] };
}
