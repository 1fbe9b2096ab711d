using System.Numerics;

namespace Quorvel.Engine;

/// <summary>How a band runs: its width and colour at both ends, and how often its picture repeats.</summary>
public readonly record struct BandLook(float StartWidth, float EndWidth, Colour StartColour, Colour EndColour, Blend Blend = Blend.Normal)
{
    /// <summary>Length that one copy of the picture covers; 0 stretches it over the whole band.</summary>
    public float Repeat { get; init; }

    /// <summary>Moves the picture along the band, in copies.</summary>
    public float Offset { get; init; }

    /// <summary>Rounds both ends off beyond the last points, where a wide band would be cut off straight.</summary>
    public bool HasRoundEnds { get; init; }
}

public sealed partial class DrawList
{
    private const int PiecesOfRoundEnd = 5;

    /// <summary>A band through points of the world. The picture's bottom lies at the first point.</summary>
    public void Band(SpriteInfo sprite, ReadOnlySpan<Vector2> points, in BandLook look)
    {
        if (points.Length < 2) return;
        var whole = 0f;
        for (var i = 1; i < points.Length; i++) whole += Vector2.Distance(points[i - 1], points[i]);
        if (whole <= 0) return;
        var (along, side) = (0f, Side(points, 0));
        for (var i = 1; i < points.Length; i++)
        {
            var length = Vector2.Distance(points[i - 1], points[i]);
            var turnsBack = TurnsBack(points, i);
            var nextSide = turnsBack ? Across(points[i] - points[i - 1]) : Side(points, i);
            var (from, to) = (along / whole, (along + length) / whole);
            if (look.Repeat <= 0) Piece(sprite, points[i - 1], points[i], side, nextSide, from, to, from, to, look);
            else Repeated(sprite, points[i - 1], points[i], side, nextSide, along, length, whole, look);
            (along, side) = (along + length, nextSide);
            if (!turnsBack) continue;

            var backwards = Across(points[i + 1] - points[i]);
            if (look.HasRoundEnds)
            {
                var width = Maths.Lerp(look.StartWidth, look.EndWidth, to);
                RoundEnd(sprite, points[i], -side, width, to, look);
                RoundEnd(sprite, points[i], backwards, width, to, look);
            }
            side = backwards;
        }
        if (!look.HasRoundEnds) return;

        RoundEnd(sprite, points[0], Side(points, 0), look.StartWidth, 0, look);
        RoundEnd(sprite, points[^1], -side, look.EndWidth, 1, look);
    }

    private void RoundEnd(SpriteInfo sprite, Vector2 end, Vector2 side, float width, float at, in BandLook look)
    {
        var outwards = new Vector2(side.Y, -side.X) * (width / 2);
        // Not the picture's very last row: its neighbour on the sheet would shine through.
        var row = Maths.Lerp(0.05f, 0.95f, at);
        var (place, wide) = (end, side);
        for (var i = 1; i <= PiecesOfRoundEnd; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.PI / 2 * i / PiecesOfRoundEnd);
            var (nextPlace, nextWide) = (end + outwards * sine, side * cosine);
            Piece(sprite, place, nextPlace, wide, nextWide, at, at, row, row, look);
            (place, wide) = (nextPlace, nextWide);
        }
    }

    private void Repeated(SpriteInfo sprite, Vector2 a, Vector2 b, Vector2 sideA, Vector2 sideB, float along, float length, float whole, in BandLook look)
    {
        // A copy of the picture never runs over its own edge on the sheet: the band is cut there.
        for (float done = 0; done < length - 1e-4f;)
        {
            var copies = (along + done) / look.Repeat - look.Offset;
            var start = copies - MathF.Floor(copies + 1e-4f);
            var step = MathF.Min(length - done, MathF.Max(1e-3f, (1 - start) * look.Repeat));
            var (from, to) = (done / length, (done + step) / length);
            Piece(sprite, Maths.Lerp(a, b, from), Maths.Lerp(a, b, to), Maths.Lerp(sideA, sideB, from), Maths.Lerp(sideA, sideB, to),
                (along + done) / whole, (along + done + step) / whole, MathF.Max(0, start), MathF.Min(1, start + step / look.Repeat), look);
            done += step;
        }
    }

    private void Piece(SpriteInfo sprite, Vector2 a, Vector2 b, Vector2 sideA, Vector2 sideB, float from, float to, float pictureFrom, float pictureTo,
        in BandLook look)
    {
        var (wideA, wideB) = (sideA * (Maths.Lerp(look.StartWidth, look.EndWidth, from) / 2), sideB * (Maths.Lerp(look.StartWidth, look.EndWidth, to) / 2));
        var (first, second) = (Colour.Between(look.StartColour, look.EndColour, from), Colour.Between(look.StartColour, look.EndColour, to));
        var (corner1, corner2, corner3, corner4) = (a - wideA, a + wideA, b + wideB, b - wideB);
        if (IsOutside(corner1, corner2, corner3, corner4)) return;
        Join(sprite.Page?.Use(), isGlyph: false);
        var effect = (look.Blend == Blend.Add ? 255u : 0) | (sprite.Page == null ? PlainKind : 0);
        // Half a pixel off both ends: neither copies in a row nor round ends show a seam.
        var seam = (look.Repeat > 0 || look.HasRoundEnds) && sprite.Page != null ? 0.5f / sprite.Page.Height : 0;
        var (bottom, top) = (sprite.UvEnd.Y - seam, sprite.UvStart.Y + seam);
        var (low, high) = (Maths.Lerp(bottom, top, pictureFrom), Maths.Lerp(bottom, top, pictureTo));
        var (left, right) = (sprite.UvStart.X, sprite.UvEnd.X);
        if (_vertexCount + 4 > _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        _vertices[_vertexCount++] = new DrawVertex(corner1, OnSheet(left, low), Faded(first), effect);
        _vertices[_vertexCount++] = new DrawVertex(corner2, OnSheet(right, low), Faded(first), effect);
        _vertices[_vertexCount++] = new DrawVertex(corner3, OnSheet(right, high), Faded(second), effect);
        _vertices[_vertexCount++] = new DrawVertex(corner4, OnSheet(left, high), Faded(second), effect);

        Vector2 OnSheet(float x, float y) => sprite.Page?.OnSheet(new(x, y)) ?? default;
    }

    /// <summary>Square to the way at a point, a little longer at a bend so that the band keeps its width.</summary>
    private static Vector2 Side(ReadOnlySpan<Vector2> points, int at)
    {
        var into = at > 0 ? points[at] - points[at - 1] : points[1] - points[0];
        var outOf = at + 1 < points.Length ? points[at + 1] - points[at] : into;
        (into, outOf) = (Unit(into), Unit(outOf));
        var middle = Unit(into + outOf);
        if (middle == default) middle = into;
        return new Vector2(middle.Y, -middle.X) / MathF.Max(0.5f, Vector2.Dot(middle, into));
    }

    /// <summary>A bend so sharp that one edge for both ways would pinch the band: each way then ends on its own.</summary>
    private static bool TurnsBack(ReadOnlySpan<Vector2> points, int at) =>
        at + 1 < points.Length && Vector2.Dot(Unit(points[at] - points[at - 1]), Unit(points[at + 1] - points[at])) < -0.5f;

    private static Vector2 Across(Vector2 way) => new(Unit(way).Y, -Unit(way).X);

    private static Vector2 Unit(Vector2 way) => way.LengthSquared() < 1e-12f ? default : Vector2.Normalize(way);
}
