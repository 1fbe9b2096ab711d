namespace Quorvel.Game.Kit;

/// <summary>Where a walker is after a step, and the way it faces: 0 is straight down.</summary>
public readonly record struct MoveNextResult(Vector2 pos, float rot);

/// <summary>Walks a path of Bézier pieces by distance, piece after piece.</summary>
public sealed class CatmullRom
{
    /// <summary>After the first point, a path lists leaving handle, arriving handle and point.</summary>
    private const int Stride = 3;

    private readonly WaypointPath _path;
    private CatmullRomDecoder _crd;

    public CatmullRom(WaypointPath path)
    {
        _path = path;
        Restart();
    }

    public event Action<int>? OnWaypointReached;

    public event Action? OnReachedEnd;

    /// <summary>The point at which the piece begins.</summary>
    public int currentPoint { get; private set; }

    /// <summary>0 to 1 within the piece.</summary>
    public float CurrentPercent { get; private set; }

    public void Restart()
    {
        CurrentPercent = 0;
        GoToWaypoint(0);
    }

    /// <summary>False when no piece begins there.</summary>
    public bool GoToWaypoint(int index)
    {
        var first = index * Stride;
        if (index < 0 || first + Stride >= _path.Points.Length) return false;
        _crd.Register(World(first), World(first + 1), World(first + 2), World(first + 3));
        currentPoint = index;
        OnWaypointReached?.Invoke(index);
        return true;
    }

    /// <summary>A place within the piece, from 0 to 1.</summary>
    public Vector2 PointAt(float share) => _crd.GetPoint(share);

    /// <summary>Small steps of about a tenth of the distance, until their chords add up to it.</summary>
    public MoveNextResult MoveNext(float distance)
    {
        var old = _crd.GetPoint(CurrentPercent);
        var step = _crd.CalculateStep(distance);
        for (var travelled = 0f; travelled < distance && step > 0;)
        {
            var (from, to) = (CurrentPercent, CurrentPercent + step);
            if (to > 1)
            {
                travelled += _crd.GetStraightLength(from, 1);
                if (!GoToWaypoint(currentPoint + 1))
                {
                    CurrentPercent = 1;
                    OnReachedEnd?.Invoke();
                    OnWaypointReached?.Invoke(currentPoint + 1);
                    break;
                }
                (from, to) = (0, to - 1);
                step = _crd.CalculateStep(distance);
            }
            travelled += _crd.GetStraightLength(from, to);
            CurrentPercent = to;
        }
        var now = _crd.GetPoint(CurrentPercent);
        return new MoveNextResult(now, Angles.Of(now - old) + 90);
    }

    private Vector2 World(int point) => _path.Object.ToWorld(_path.Points[point]);
}

/// <summary>One Bézier piece and about how long it is.</summary>
public struct CatmullRomDecoder
{
    private const int defaultResolution = 10;

    private Vector2 _p0, _p1, _p2, _p3;

    public float PredictionLength { get; private set; }

    public void Register(Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        _p0 = p0;
        _p1 = p1;
        _p2 = p2;
        _p3 = p3;
        PredictionLength = GetLength(0, 1, defaultResolution);
    }

    public readonly Vector2 GetPoint(float t)
    {
        var u = 1 - t;
        return u * u * u * _p0 + 3 * u * u * t * _p1 + 3 * u * t * t * _p2 + t * t * t * _p3;
    }

    public readonly float GetStraightLength(float tStart, float tEnd) => Vector2.Distance(GetPoint(tStart), GetPoint(tEnd));

    public readonly float GetLength(float tStart, float tEnd, int resolution)
    {
        var length = 0f;
        for (var i = 0; i < resolution; i++)
            length += GetStraightLength(Maths.Lerp(tStart, tEnd, i / (float)resolution), Maths.Lerp(tStart, tEnd, (i + 1) / (float)resolution));
        return length;
    }

    public readonly float CalculateStep(float speed) => PredictionLength > 0 ? speed / (PredictionLength * defaultResolution) : 0;
}
