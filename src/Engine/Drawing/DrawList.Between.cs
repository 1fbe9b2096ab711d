using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A thing's quads in one picture, which a number tells from others, and where the thing was.</summary>
internal readonly record struct DrawnAt(long Picture, int First, int Count, Vector2 Place);

/// <summary>Pictures between two steps, for displays that don't show sixty a second: each thing on its way from where it was to where it is.</summary>
public sealed partial class DrawList
{
    /// <summary>Who goes further in one step has been put there.</summary>
    private const float LongestWay = 0.75f;

    /// <summary>Of a sheet: the next picture of a flip-book lies further away.</summary>
    private const float LongestSlide = 0.004f;

    private readonly List<Way> _ways = new(1024);
    private DrawVertex[] _before = [], _between = [];
    private int[] _parts = [], _partsBefore = [];
    private long _picture;
    private bool _isBetween;
    private SceneObject? _steered;
    private Vector2 _steeredBefore, _steeredNow;

    /// <summary>The thing's own way counts where a quad has none: it is new, or shows another picture, which may be cut out otherwise.</summary>
    private readonly record struct Way(int Now, int Before, int Count, Vector2? OfThing, bool IsSteered, bool IsOnCanvas)
    {
        public const int New = -1;
    }

    /// <summary>Remembers from picture to picture where things were. Off, it costs nothing.</summary>
    public bool KnowsWays
    {
        get;
        set
        {
            if (field == value) return;
            (field, _steered) = (value, null);
            _ways.Clear();
            // Where things were drawn until now counts for nothing.
            _picture += 2;
        }
    }

    /// <summary>What is handed to the card: 0 is the picture of the step before, 1 the newest.</summary>
    public void ShowBetween(float share)
    {
        _isBetween = KnowsWays;
        if (!_isBetween) return;
        if (_between.Length < _vertexCount) _between = new DrawVertex[_vertices.Length];
        _vertices.AsSpan(0, _vertexCount).CopyTo(_between);
        var place = _steered.Alive() ? ISteers.Now?.PlaceAfter(share) : null;
        // Who is steered comes along with his ship's whole picture, so that nothing on it trembles.
        var (onWay, there) = place is { } by ? (by - Maths.Lerp(_steeredBefore, _steeredNow, share), by - _steeredNow) : default;
        // A list that is dragged keeps to the finger too: it is shown as new as it can be.
        var isDragged = place == null && Input.Touches.Count > 0;
        foreach (var way in _ways)
        {
            if (isDragged && way.IsOnCanvas) continue;
            for (var quad = 0; quad < way.Count; quad += 4)
            {
                var now = _between.AsSpan(way.Now + quad, 4);
                var moves = way.Before == Way.New ? Follow(now, way.OfThing, share) : Approach(_before.AsSpan(way.Before + quad, 4), now, share, way.OfThing);
                if (way.IsSteered && place != null) Move(now, moves ? onWay : there);
            }
        }
    }

    /// <summary>Names the quad that was added last, for things of many parts that come and go. Later parts have higher numbers.</summary>
    internal void NamePart(int number)
    {
        if (!KnowsWays) return;
        if (_parts.Length < _vertices.Length / 4) Array.Resize(ref _parts, _vertices.Length / 4);
        _parts[_vertexCount / 4 - 1] = number;
    }

    /// <summary>False when it was put elsewhere.</summary>
    private static bool Approach(ReadOnlySpan<DrawVertex> before, Span<DrawVertex> now, float share, Vector2? ofThing)
    {
        if (!IsSamePicture(before, now)) return Follow(now, ofThing, share);
        var way = (now[0].Place + now[2].Place - before[0].Place - before[2].Place) / 2;
        if (way.LengthSquared() > LongestWay * LongestWay) return false;
        if (IsTurned(before, now)) return Follow(now, way, share);
        for (var corner = 0; corner < 4; corner++)
        {
            ref var vertex = ref now[corner];
            vertex = new DrawVertex(Maths.Lerp(before[corner].Place, vertex.Place, share), Maths.Lerp(before[corner].Uv, vertex.Uv, share),
                vertex.Colour, vertex.Effect);
        }
        return true;
    }

    private static bool Follow(Span<DrawVertex> now, Vector2? way, float share)
    {
        if (way is { } whole) Move(now, whole * (share - 1));
        return way != null;
    }

    private static bool IsSamePicture(ReadOnlySpan<DrawVertex> before, ReadOnlySpan<DrawVertex> now)
    {
        for (var corner = 0; corner < 4; corner++)
            if (Vector2.DistanceSquared(before[corner].Uv, now[corner].Uv) >= LongestSlide * LongestSlide) return false;
        return true;
    }

    // Half way between a picture and its mirror image there is only a line.
    private static bool IsTurned(ReadOnlySpan<DrawVertex> before, ReadOnlySpan<DrawVertex> now) =>
        Vector2.Dot(before[1].Place - before[0].Place, now[1].Place - now[0].Place) <= 0
        || Vector2.Dot(before[3].Place - before[0].Place, now[3].Place - now[0].Place) <= 0;

    private static void Move(Span<DrawVertex> quad, Vector2 way)
    {
        foreach (ref var vertex in quad) vertex = new DrawVertex(vertex.Place + way, vertex.Uv, vertex.Colour, vertex.Effect);
    }

    private void BeginPicture()
    {
        _isBetween = false;
        if (!KnowsWays) return;
        (_before, _vertices) = (_vertices, _before.Length < _vertices.Length ? new DrawVertex[_vertices.Length] : _before);
        (_partsBefore, _parts) = (_parts, _partsBefore);
        _ways.Clear();
        _picture++;
        var steered = ISteers.Now?.Steered;
        var place = steered?.Position ?? default;
        (_steeredBefore, _steeredNow, _steered) = (steered == _steered ? _steeredNow : place, place, steered);
    }

    private void Remember(Drawable thing, int first)
    {
        var (before, now) = (thing.Drawn, new DrawnAt(_picture, first, _vertexCount - first, thing.PlaceOfPicture));
        thing.Drawn = now;
        if (now.Count == 0) return;
        var (isSteered, isOnCanvas, wasDrawn) = (IsSteered(thing.Object), thing.DrawSlot < 0, before.Picture == _picture - 1);
        Vector2? ofThing = wasDrawn && Vector2.DistanceSquared(before.Place, now.Place) < LongestWay * LongestWay ? now.Place - before.Place : null;
        if (wasDrawn && thing is Particles) RememberParts(before, now, ofThing, isSteered, isOnCanvas);
        else if (wasDrawn || isSteered)
        {
            // Tiles of a sky take turns at its edges, and letters of a text that changes: there is no telling them apart.
            var isSame = wasDrawn && before.Count == now.Count && thing is not ScrollingLayer;
            _ways.Add(new Way(first, isSame ? before.First : Way.New, now.Count, ofThing, isSteered, isOnCanvas));
        }
    }

    private void RememberParts(DrawnAt before, DrawnAt now, Vector2? ofThing, bool isSteered, bool isOnCanvas)
    {
        var old = before.First;
        for (var part = now.First; part < now.First + now.Count; part += 4)
        {
            while (old < before.First + before.Count && _partsBefore[old / 4] < _parts[part / 4]) old += 4;
            var isOld = old < before.First + before.Count && _partsBefore[old / 4] == _parts[part / 4];
            _ways.Add(new Way(part, isOld ? old : Way.New, 4, ofThing, isSteered, isOnCanvas));
        }
    }

    private bool IsSteered(SceneObject? thing)
    {
        if (_steered == null) return false;
        while (thing != null && thing != _steered) thing = thing.Parent;
        return thing != null;
    }
}
