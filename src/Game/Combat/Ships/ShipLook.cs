namespace Quorvel.Game.Combat;

/// <summary>Makes a ship feel like one: it leans into turns, breathes fire when it climbs, and shows its core when it is in trouble.</summary>
public sealed class ShipLook : Behaviour
{
    public SceneObject body = null!;
    public SceneObject[] flames = [];

    /// <summary>The small place that can be hit.</summary>
    public SceneObject? core;
    public float LeanDegrees = 9;
    public float LeanWidth = 0.22f;

    private Aircraft _ship = null!;
    private Vector2 _last;
    private Vector2 _speed;

    protected override void OnWake() => _ship = Object.GetInParent<Aircraft>() ?? throw new InvalidOperationException($"{Object} has no ship above it");

    protected override void OnEnable() => (_last, _speed) = (Object.Position, Vector2.Zero);

    protected override void OnLateUpdate()
    {
        var now = Object.Position;
        var speed = (now - _last) / MathF.Max(Time.RealDelta, Time.StepSeconds);
        _last = now;
        _speed += (speed - _speed) * 0.18f;
        var lean = Math.Clamp(_speed.X / 12, -1, 1);
        body.LocalRotation = -lean * LeanDegrees;
        body.LocalScale = new Vector2(1 - MathF.Abs(lean) * LeanWidth, 1);
        var thrust = Math.Clamp(1 + _speed.Y / 14, 0.6f, 1.7f);
        foreach (var flame in flames) flame.LocalScale = new Vector2(1, thrust);
        if (core.Alive()) core.Active = _ship.aircraftIsReloading || _ship.CurrentHP < _ship.maxHP * 0.35f;
    }
}
