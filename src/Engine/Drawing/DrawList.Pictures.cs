using System.Numerics;

namespace Quorvel.Engine;

public sealed partial class DrawList
{
    private const uint PlainKind = 255u << 24;

    private static readonly Colour Missing = new(1, 0, 1);

    // What a fill leaves of a picture, in the picture's own space.
    private Vector2 _cutMin = new(float.MinValue);
    private Vector2 _cutMax = new(float.MaxValue);

    /// <summary>A picture of a size, its pivot (0 to 1, from the bottom left) on the place.</summary>
    public void Quad(SpriteInfo sprite, in Placement at, Vector2 size, Vector2 pivot, Paint paint, Fill fill = default)
    {
        var start = -size * pivot;
        if (fill.Kind == FillKind.Round)
        {
            Round(sprite, at, size, start, paint, fill.Amount);
            return;
        }
        Cut(start, size, fill);
        var scale = size / sprite.Size;
        var top = start.Y + size.Y;
        var min = new Vector2(start.X + sprite.TrimStart.X * scale.X, top - (sprite.TrimStart.Y + sprite.TrimSize.Y) * scale.Y);
        Cell(sprite, at, min, min + sprite.TrimSize * scale, sprite.UvStart, sprite.UvEnd, paint);
        EndCut();
    }

    /// <summary>A picture whose borders keep their thickness; a pixel of them measures so much in the object's space.</summary>
    public void Sliced(SpriteInfo sprite, in Placement at, Vector2 size, Vector2 pivot, Paint paint, Fill fill = default, float pixel = 1)
    {
        if (!sprite.IsSliced)
        {
            Quad(sprite, at, size, pivot, paint, fill);
            return;
        }
        var start = -size * pivot;
        Cut(start, size, fill);
        var squeezeX = MathF.Min(pixel, size.X / MathF.Max(1, sprite.SliceLeft + sprite.SliceRight));
        var squeezeY = MathF.Min(pixel, size.Y / MathF.Max(1, sprite.SliceTop + sprite.SliceBottom));

        // What is smaller than its picture both ways is the picture made smaller, not its corners pushed together.
        var squeeze = MathF.Min(MathF.Min(squeezeX, squeezeY), MathF.Max(size.X / sprite.Size.X, size.Y / sprite.Size.Y));
        var (trimEnd, top) = (sprite.TrimStart + sprite.TrimSize, start.Y + size.Y);
        ReadOnlySpan<float> x = [start.X + sprite.TrimStart.X * squeeze, start.X + sprite.SliceLeft * squeeze, start.X + size.X - sprite.SliceRight * squeeze,
            start.X + size.X - (sprite.Size.X - trimEnd.X) * squeeze];
        ReadOnlySpan<float> y = [top - sprite.TrimStart.Y * squeeze, top - sprite.SliceTop * squeeze, start.Y + sprite.SliceBottom * squeeze,
            start.Y + (sprite.Size.Y - trimEnd.Y) * squeeze];
        ReadOnlySpan<float> u = [sprite.TrimStart.X, sprite.SliceLeft, sprite.Size.X - sprite.SliceRight, trimEnd.X];
        ReadOnlySpan<float> v = [sprite.TrimStart.Y, sprite.SliceTop, sprite.Size.Y - sprite.SliceBottom, trimEnd.Y];

        // A narrow middle is cut, not squeezed: the card would blur it into a seam. Half its height does no harm, and keeps what shades from top to bottom
        // whole.
        var narrow = Vector2.Max(default, new(u[2] - u[1] - (x[2] - x[1]) / squeeze, v[2] - v[1] - 2 * (y[1] - y[2]) / squeeze)) / 2;
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row] <= y[row + 1]) continue;
                var spare = new Vector2(column == 1 ? narrow.X : 0, row == 1 ? narrow.Y : 0);
                Cell(sprite, at, new(x[column], y[row + 1]), new(x[column + 1], y[row]),
                    sprite.UvAt(new Vector2(u[column], v[row]) + spare), sprite.UvAt(new Vector2(u[column + 1], v[row + 1]) - spare), paint);
            }
        EndCut();
    }

    /// <summary>A picture repeated in its own size over an area; the offset moves the pattern.</summary>
    public void Tiled(SpriteInfo sprite, in Placement at, Vector2 size, Vector2 pivot, Paint paint, Vector2 offset = default, float pixel = 1,
        Fill fill = default)
    {
        var (start, tile) = (-size * pivot, sprite.Size * pixel);
        if (tile.X <= 0 || tile.Y <= 0) return;
        Cut(start, size, fill);
        (_cutMin, _cutMax) = (Vector2.Max(_cutMin, start), Vector2.Min(_cutMax, start + size));
        var first = new Vector2(offset.X % tile.X, offset.Y % tile.Y);
        if (first.X > 0) first.X -= tile.X;
        if (first.Y > 0) first.Y -= tile.Y;
        for (var y = first.Y; y < size.Y; y += tile.Y)
            for (var x = first.X; x < size.X; x += tile.X)
            {
                var min = start + new Vector2(x + sprite.TrimStart.X * pixel, y + tile.Y - (sprite.TrimStart.Y + sprite.TrimSize.Y) * pixel);
                Cell(sprite, at, min, min + sprite.TrimSize * pixel, sprite.UvStart, sprite.UvEnd, paint);
            }
        EndCut();
    }

    /// <summary>
    /// Four free corners of the world, a to d around, under a part of a picture (0 to 1, from its top left corner). Two equal corners make a triangle.
    /// </summary>
    public void Free(SpriteInfo sprite, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 partStart, Vector2 partEnd, Paint paint)
    {
        var from = Maths.Lerp(sprite.UvStart, sprite.UvEnd, partStart);
        var to = Maths.Lerp(sprite.UvStart, sprite.UvEnd, partEnd);
        Put(sprite, a, b, c, d, new(from.X, to.Y), new(to.X, to.Y), new(to.X, from.Y), new(from.X, from.Y), paint);
    }

    private void Cell(SpriteInfo sprite, in Placement at, Vector2 min, Vector2 max, Vector2 uvStart, Vector2 uvEnd, Paint paint)
    {
        if (min.X < _cutMin.X || min.Y < _cutMin.Y || max.X > _cutMax.X || max.Y > _cutMax.Y)
        {
            var (cutMin, cutMax, size, uv) = (Vector2.Max(min, _cutMin), Vector2.Min(max, _cutMax), max - min, uvEnd - uvStart);
            if (cutMax.X <= cutMin.X || cutMax.Y <= cutMin.Y) return;
            var (left, right) = ((cutMin.X - min.X) / size.X, (max.X - cutMax.X) / size.X);
            var (above, below) = ((max.Y - cutMax.Y) / size.Y, (cutMin.Y - min.Y) / size.Y);
            (uvStart, uvEnd) = (uvStart + new Vector2(left, above) * uv, uvEnd - new Vector2(right, below) * uv);
            (min, max) = (cutMin, cutMax);
        }
        var origin = at.Origin;
        var (x0, x1, y0, y1) = (at.AxisX * min.X, at.AxisX * max.X, at.AxisY * min.Y, at.AxisY * max.Y);
        Put(sprite, origin + x0 + y0, origin + x1 + y0, origin + x1 + y1, origin + x0 + y1,
            new(uvStart.X, uvEnd.Y), uvEnd, new(uvEnd.X, uvStart.Y), uvStart, paint);
    }

    private void Put(SpriteInfo sprite, Vector2 a, Vector2 b, Vector2 c, Vector2 d, Vector2 uvA, Vector2 uvB, Vector2 uvC, Vector2 uvD, Paint paint)
    {
        if (paint.Tint.A <= 0 || IsOutside(a, b, c, d)) return;
        var tint = sprite.IsMissing ? paint.Tint * Missing : paint.Tint;
        if (sprite.Page is { IsOpaque: true } && tint.A * _alpha >= 1 && paint.Blend != Blend.Add && Covers(a, b, c, d)) HideAllBelow();
        Join(sprite.Page?.Use(), isGlyph: false);
        if (sprite.Page is { } page) (uvA, uvB, uvC, uvD) = (page.OnSheet(uvA), page.OnSheet(uvB), page.OnSheet(uvC), page.OnSheet(uvD));
        Add(a, b, c, d, uvA, uvB, uvC, uvD, Faded(tint), paint.Effect | (sprite.Page == null ? PlainKind : 0));
    }

    private uint Faded(Colour tint) => (_alpha < 1 ? tint.WithAlpha(tint.A * _alpha) : tint).Packed;

    private void Cut(Vector2 start, Vector2 size, Fill fill)
    {
        if (fill.Kind == FillKind.Full) return;
        var amount = Math.Clamp(fill.Amount, 0, 1);
        if (fill.Kind == FillKind.FromLeft) _cutMax.X = start.X + size.X * amount;
        if (fill.Kind == FillKind.FromRight) _cutMin.X = start.X + size.X * (1 - amount);
        if (fill.Kind == FillKind.FromBottom) _cutMax.Y = start.Y + size.Y * amount;
        if (fill.Kind == FillKind.FromTop) _cutMin.Y = start.Y + size.Y * (1 - amount);
    }

    private void EndCut() => (_cutMin, _cutMax) = (new(float.MinValue), new(float.MaxValue));

    private void Round(SpriteInfo sprite, in Placement at, Vector2 size, Vector2 start, Paint paint, float amount)
    {
        var scale = size / sprite.Size;
        var middle = start + new Vector2(sprite.TrimStart.X + sprite.TrimSize.X / 2, sprite.Size.Y - sprite.TrimStart.Y - sprite.TrimSize.Y / 2) * scale;
        var half = sprite.TrimSize / 2 * scale;
        var end = Math.Clamp(amount, 0, 1) * 8;
        // From corner to corner and over the middles of the sides, an eighth of a turn each.
        for (var eighth = 0; eighth < end; eighth++)
        {
            var (from, to) = (Rim(eighth), Rim(MathF.Min(eighth + 1, end)));
            Put(sprite, Corner(at, default), Corner(at, from), Corner(at, to), Corner(at, to), Uv(default), Uv(from), Uv(to), Uv(to), paint);
        }

        Vector2 Corner(in Placement place, Vector2 share) => place.At(middle + share * half);
        Vector2 Uv(Vector2 share) => (sprite.UvStart + sprite.UvEnd) / 2 + new Vector2(share.X, -share.Y) / 2 * (sprite.UvEnd - sprite.UvStart);
    }

    /// <summary>A point of the square's rim, clockwise from the middle of its top; 8 is once around.</summary>
    private static Vector2 Rim(float eighths)
    {
        var direction = Angles.Direction(90 - eighths * 45);
        return direction / MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y));
    }
}
