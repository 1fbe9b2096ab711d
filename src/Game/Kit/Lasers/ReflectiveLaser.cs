namespace Quorvel.Game.Kit;

/// <summary>Where a beam rests, and for how long since it last said so.</summary>
public record struct LaserHitInfo(float deltaTime, Vector2 point, Shape collider)
{
    public void SetValue(float seconds, Vector2 place, Shape shape) => (deltaTime, point, collider) = (seconds, place, shape);
}

/// <summary>A beam along its object's right side that the field's side borders reflect, one line a stretch.</summary>
public class ReflectiveLaser : Behaviour
{
    private const float NearBorder = 0.1f;

    public LineDrawer[] lines = [];
    public SceneObject? hitFx;
    public uint layerMask;
    public Vector2 bottomLeftOffset, topRightOffset;

    private Vector2[] _positions = [];
    private Shape? _lastCollider;
    private LaserHitInfo _laserHitInfo;

    public event Action<LaserHitInfo>? onHit;

    /// <summary>Its start, its turns and its end; empty while it is hidden.</summary>
    public ReadOnlySpan<Vector2> Points => _positions.AsSpan(0, endPointIndex == 0 ? 0 : endPointIndex + 1);

    protected int endPointIndex { get; private set; }

    protected virtual bool TellsFirstTouch => true;

    private Vector2 Low => TwlCamera.bottomLeft + bottomLeftOffset;

    private Vector2 High => TwlCamera.topRight + topRightOffset;

    protected override void OnEnable()
    {
        if (lines.Length == 0) Log.Error("Không có LineRenderer");
        if (_positions.Length == 0) _positions = new Vector2[lines.Length + 1];
        (endPointIndex, _lastCollider) = (0, null);
        SetPositonForLine();
    }

    protected override void OnUpdate()
    {
        var angle = Clamp0360(Object.Rotation);
        endPointIndex = 0;
        var hit = IsHidden(angle) ? null : Trace(angle);
        SetPositonForLine();
        var isNew = hit?.Shape != _lastCollider;
        _lastCollider = hit?.Shape;
        if (hit is not { } touch || isNew && !TellsFirstTouch) return;
        _laserHitInfo.SetValue(isNew ? 0 : Time.Delta, touch.Point, touch.Shape);
        onHit?.Invoke(_laserHitInfo);
        OnHit(_laserHitInfo);
    }

    protected virtual void OnHit(LaserHitInfo hit) { }

    protected virtual bool IsHidden(float angle) => Fu.Outside(Object.Position, Low, High);

    private static float Clamp0360(float angle) => angle - 360 * MathF.Floor(angle / 360);

    private RayHit? Trace(float angle)
    {
        var current = _positions[0] = Object.Position;
        while (endPointIndex < lines.Length)
        {
            var heading = Angles.Direction(angle);
            var length = CalculateDirect(current, heading);
            var hit = Contacts.Ray(current, heading, length, layerMask);
            current = _positions[++endPointIndex] = hit?.Point ?? current + heading * length;
            if (hit != null) return hit;
            if (current.Y < Low.Y + NearBorder || current.Y > High.Y - NearBorder) break;
            angle = 180 - angle;
        }
        return null;
    }

    /// <summary>How far it is to the next border.</summary>
    private float CalculateDirect(Vector2 from, Vector2 heading)
    {
        var toSide = heading.X == 0 ? float.MaxValue : ((heading.X > 0 ? High.X : Low.X) - from.X) / heading.X;
        var toEnd = heading.Y == 0 ? float.MaxValue : ((heading.Y > 0 ? High.Y : Low.Y) - from.Y) / heading.Y;
        return MathF.Max(0, MathF.Min(toSide, toEnd));
    }

    private void SetPositonForLine()
    {
        for (var i = 0; i < lines.Length; i++)
        {
            lines[i].Clear();
            lines[i].IsLocal = false;
            if (i < endPointIndex) lines[i].Points.AddRange(_positions.AsSpan(i, 2));
        }
        hitFx?.Active = endPointIndex > 0;
        hitFx?.Position = _positions[endPointIndex];
    }
}
