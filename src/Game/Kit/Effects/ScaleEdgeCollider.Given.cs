namespace Quorvel.Game.Kit;

/// <summary>Shifts its shape to and fro in every step, so that what stands still in it is touched again and again.</summary>
public sealed class ScaleEdgeCollider : Behaviour
{
    public float deltaX;
    public float deltaY;

    private Shape? _collider;
    private bool _shifted;

    protected override void OnWake() => _collider = Get<Shape>();

    protected override void OnEnable() => _shifted = false;

    protected override void OnUpdate()
    {
        if (_collider == null) return;
        var delta = new Vector2(deltaX, deltaY);
        _collider.Offset += _shifted ? delta : -delta;
        _shifted = !_shifted;
    }

    protected override void OnDisable()
    {
        if (_shifted && _collider != null) _collider.Offset += new Vector2(deltaX, deltaY);
    }
}
