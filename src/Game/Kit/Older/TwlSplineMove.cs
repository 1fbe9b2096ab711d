namespace Tarnwell;

/// <summary>Flies a Bézier path without turning; each of its segments takes the same time, however long it is.</summary>
public sealed class TwlSplineMove : Behaviour
{
    public WaypointPath bezierPath = null!;

    /// <summary>Segments a second.</summary>
    public float speed = 1;

    private CatmullRom _walker = null!;
    private float _t;

    public int CurrentPoint { get; private set; }

    protected override void OnStart() => _walker = new CatmullRom(bezierPath);

    protected override void OnUpdate()
    {
        if (_t < 1)
        {
            _t = MathF.Min(1, _t + speed * Time.Delta);
            Object.Position = _walker.PointAt(_t);
        }
        else if (_walker.GoToWaypoint(CurrentPoint + 1)) (CurrentPoint, _t) = (CurrentPoint + 1, 0);
    }
}
