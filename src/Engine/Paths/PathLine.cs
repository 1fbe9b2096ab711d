using System.Numerics;

namespace Quorvel.Engine;

public enum PathKind { Straight, CatmullRom, Bezier }

/// <summary>A line through points that can be walked by length.</summary>
public sealed class PathLine
{
    private const int StepsPerPoint = 10, UsualPoints = 6;

    private readonly List<Vector2> _places = [];
    private readonly List<float> _ways = [];
    private readonly List<int> _pointAt = [];

    // The angle of a curve at each of its places; a line of straight parts has none, but corners.
    private readonly List<float> _headings = [];

    /// <summary>A line to be traced later.</summary>
    public PathLine() { }

    public PathLine(IReadOnlyList<Vector2> points, PathKind kind, bool closed) => Trace(points, kind, closed);

    public float Length => _ways[^1];

    /// <summary>Becomes another line. For Bezier the points come in threes after the first: leaving handle, arriving handle, point.</summary>
    public void Trace(IReadOnlyList<Vector2> points, PathKind kind, bool closed)
    {
        _places.Clear();
        _ways.Clear();
        _pointAt.Clear();
        if (points.Count == 0) points = [Vector2.Zero];
        Add(points[0]);
        _pointAt.Add(0);
        var stride = kind == PathKind.Bezier ? 3 : 1;
        var parts = kind == PathKind.Bezier ? (points.Count - 1) / 3 : closed ? points.Count : points.Count - 1;
        for (var part = 0; part < parts; part++)
        {
            var steps = kind == PathKind.Straight ? 1 : StepsPerPoint;
            for (var i = 1; i <= steps; i++) Add(Place(points, kind, closed, part * stride, i / (float)steps));
            _pointAt.Add(_places.Count - 1);
        }
        _headings.Clear();
        if (kind != PathKind.Straight) FindHeadings(closed);
    }

    /// <summary>For a usual curve: what flew straight so far may be sent along one in a fight.</summary>
    internal void MakeRoom()
    {
        const int places = UsualPoints * StepsPerPoint + 1;
        _places.EnsureCapacity(places);
        _ways.EnsureCapacity(places);
        _headings.EnsureCapacity(places);
        _pointAt.EnsureCapacity(UsualPoints + 1);
    }

    /// <summary>How far along the line a waypoint lies.</summary>
    public float WayTo(int waypoint) => _ways[_pointAt[Math.Clamp(waypoint, 0, _pointAt.Count - 1)]];

    public int WaypointCount => _pointAt.Count;

    /// <summary>The place after so much way, and the angle of the line there.</summary>
    public Vector2 At(float way, out float heading)
    {
        heading = 0;
        if (_places.Count == 1) return _places[0];
        way = Math.Clamp(way, 0, Length);
        var next = _ways.BinarySearch(way);
        if (next < 0) next = ~next;
        next = Math.Clamp(next, 1, _places.Count - 1);
        var (from, to) = (_places[next - 1], _places[next]);
        var span = _ways[next] - _ways[next - 1];
        var share = span <= 0 ? 1 : (way - _ways[next - 1]) / span;
        heading = _headings.Count == 0 ? Angles.Of(to - from) : Between(_headings[next - 1], _headings[next], share);
        return Maths.Lerp(from, to, share);
    }

    private static float Between(float from, float to, float share) => Angles.Difference(0, from + Angles.Difference(from, to) * share);

    private void FindHeadings(bool closed)
    {
        var last = _places.Count - 1;
        for (var i = 0; i <= last; i++)
        {
            var before = i > 0 ? i - 1 : closed ? last - 1 : 0;
            var after = i < last ? i + 1 : closed ? 1 : last;
            var way = last == 0 ? default : _places[after] - _places[before];
            // Where it turns back on itself, it faces the way that it came.
            _headings.Add(way == default && i > 0 ? _headings[i - 1] : Angles.Of(way));
        }
    }

    private void Add(Vector2 place)
    {
        _ways.Add(_places.Count == 0 ? 0 : _ways[^1] + Vector2.Distance(_places[^1], place));
        _places.Add(place);
    }

    private static Vector2 Place(IReadOnlyList<Vector2> points, PathKind kind, bool closed, int at, float t)
    {
        Vector2 P(int i) => closed ? points[(i + points.Count) % points.Count] : points[Math.Clamp(i, 0, points.Count - 1)];
        return kind switch
        {
            PathKind.Straight => Maths.Lerp(P(at), P(at + 1), t),
            PathKind.CatmullRom => CatmullRom(P(at - 1), P(at), P(at + 1), P(at + 2), t),
            _ => Bezier(points[at], points[at + 1], points[at + 2], points[at + 3], t),
        };
    }

    private static Vector2 CatmullRom(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t) =>
        0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t * t * t);

    private static Vector2 Bezier(Vector2 a, Vector2 b, Vector2 c, Vector2 d, float t)
    {
        var u = 1 - t;
        return u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d;
    }
}
