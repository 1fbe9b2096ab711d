using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Distances and crossings of measured shapes.</summary>
internal static class Geometry
{
    public static bool Overlap(Shape a, Shape b)
    {
        if (a.CornerCount == 0 || b.CornerCount == 0) return false;
        var reach = a.Reach + b.Reach;
        if (a.CornerCount == 1 && b.CornerCount == 1) return Vector2.DistanceSquared(a.Corners[0], b.Corners[0]) <= reach * reach;
        if (Inside(a, b.Corners[0]) || Inside(b, a.Corners[0])) return true;
        return OutlineDistanceSquared(a, b) <= reach * reach;
    }

    public static Vector2 Closest(Shape shape, Vector2 place)
    {
        if (shape.CornerCount == 0 || Inside(shape, place)) return place;
        var best = shape.Corners[0];
        for (var i = 0; i < SideCount(shape); i++)
        {
            var (from, to) = Side(shape, i);
            var near = ClosestOnSide(from, to, place);
            if (Vector2.DistanceSquared(near, place) < Vector2.DistanceSquared(best, place)) best = near;
        }
        var distance = Vector2.Distance(best, place);
        return distance <= shape.Reach ? place : best + (place - best) / distance * shape.Reach;
    }

    /// <summary>Where a ray first meets a shape: the share of its way, and the way the surface faces.</summary>
    public static bool Ray(Shape shape, Vector2 from, Vector2 way, out float share, out Vector2 normal)
    {
        (share, normal) = (2, -Vector2.Normalize(way));
        if (shape.CornerCount == 0) return false;
        if (Closest(shape, from) == from)
        {
            share = 0;
            return true;
        }
        for (var i = 0; i < shape.CornerCount && shape.Reach > 0; i++)
            if (MeetCircle(shape.Corners[i], shape.Reach, from, way) is var s and >= 0 && s < share)
                (share, normal) = (s, Vector2.Normalize(from + way * s - shape.Corners[i]));
        for (var i = 0; i < SideCount(shape); i++) MeetSide(shape, i, from, way, ref share, ref normal);
        return share <= 1;
    }

    private static void MeetSide(Shape shape, int index, Vector2 from, Vector2 way, ref float share, ref Vector2 normal)
    {
        var (a, b) = Side(shape, index);
        if (a == b) return;
        var out1 = Vector2.Normalize(new Vector2(b.Y - a.Y, a.X - b.X));
        for (var flip = 0; flip < 2; flip++, out1 = -out1)
        {
            var shift = out1 * shape.Reach;
            if (MeetLine(a + shift, b + shift, from, way) is not (var s and >= 0) || s >= share) continue;
            (share, normal) = (s, Vector2.Dot(out1, way) <= 0 ? out1 : -out1);
        }
    }

    private static float MeetLine(Vector2 a, Vector2 b, Vector2 from, Vector2 way)
    {
        var side = b - a;
        var cross = way.X * side.Y - way.Y * side.X;
        if (cross == 0) return -1;
        var gap = a - from;
        var along = (gap.X * side.Y - gap.Y * side.X) / cross;
        var across = (gap.X * way.Y - gap.Y * way.X) / cross;
        return along is >= 0 and <= 1 && across is >= 0 and <= 1 ? along : -1;
    }

    private static float MeetCircle(Vector2 middle, float radius, Vector2 from, Vector2 way)
    {
        var gap = from - middle;
        var a = Vector2.Dot(way, way);
        var b = Vector2.Dot(gap, way);
        var root = b * b - a * (Vector2.Dot(gap, gap) - radius * radius);
        if (root < 0 || a == 0) return -1;
        var share = (-b - MathF.Sqrt(root)) / a;
        return share <= 1 ? share : -1;
    }

    private static bool Inside(Shape shape, Vector2 place)
    {
        if (!shape.Closed) return false;
        var inside = false;
        for (int i = 0, j = shape.CornerCount - 1; i < shape.CornerCount; j = i++)
        {
            var (a, b) = (shape.Corners[i], shape.Corners[j]);
            if (a.Y > place.Y != b.Y > place.Y && place.X < (b.X - a.X) * (place.Y - a.Y) / (b.Y - a.Y) + a.X) inside = !inside;
        }
        return inside;
    }

    private static float OutlineDistanceSquared(Shape a, Shape b)
    {
        var best = float.MaxValue;
        for (var i = 0; i < Math.Max(1, SideCount(a)); i++)
        {
            var (a1, a2) = Side(a, i);
            for (var j = 0; j < Math.Max(1, SideCount(b)); j++)
            {
                var (b1, b2) = Side(b, j);
                if (MeetLine(b1, b2, a1, a2 - a1) >= 0) return 0;
                best = MathF.Min(best, Vector2.DistanceSquared(ClosestOnSide(a1, a2, b1), b1));
                best = MathF.Min(best, Vector2.DistanceSquared(ClosestOnSide(a1, a2, b2), b2));
                best = MathF.Min(best, Vector2.DistanceSquared(ClosestOnSide(b1, b2, a1), a1));
                best = MathF.Min(best, Vector2.DistanceSquared(ClosestOnSide(b1, b2, a2), a2));
            }
        }
        return best;
    }

    private static int SideCount(Shape shape) => shape.Closed ? shape.CornerCount : shape.CornerCount - 1;

    private static (Vector2 From, Vector2 To) Side(Shape shape, int index)
    {
        var next = index + 1 < shape.CornerCount ? index + 1 : 0;
        return (shape.Corners[index], shape.Corners[next]);
    }

    private static Vector2 ClosestOnSide(Vector2 from, Vector2 to, Vector2 place)
    {
        var way = to - from;
        var length = way.LengthSquared();
        return length == 0 ? from : from + way * Math.Clamp(Vector2.Dot(place - from, way) / length, 0, 1);
    }
}
