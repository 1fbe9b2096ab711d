namespace Quorvel.Game.Combat;

/// <summary>Makes a ship feel like one: it leans into turns, breathes fire when it climbs, and shows its core when it is in trouble or under fire.</summary>
public sealed class ShipLook : Behaviour
{
    public SceneObject body = null!;
    public SceneObject[] flames = [];

    /// <summary>The small place that can be hit.</summary>
    public SceneObject? core;

    /// <summary>A lesson speaks of it.</summary>
    public bool ShowsCore { get; set; }

    public float LeanDegrees = 9;
    public float LeanWidth = 0.22f;

    /// <summary>How far a volley pushes it back.</summary>
    public float Kick = 0.07f;

    private const float KickBack = 14;

    /// <summary>How near a danger has to be, and how long the core is seen after it has passed.</summary>
    private const float NearDanger = 1.5f, SecondsAfterDanger = 0.5f;

    private const uint Dangerous = 1u << BattleLayers.EnemyBullet | 1u << BattleLayers.ShootableBullet | 1u << BattleLayers.Enemy;

    private static readonly List<Shape> Near = new(256);

    private Aircraft _ship = null!;
    private Vector2 _last;
    private Vector2 _speed;
    private float _kick;
    private double _underFireUntil;

    protected override void OnWake() => _ship = Object.GetInParent<Aircraft>() ?? throw new InvalidOperationException($"{Object} has no ship above it");

    protected override void OnEnable() => (_last, _speed, _kick, ShowsCore) = (Object.Position, Vector2.Zero, 0, false);

    /// <summary>Its guns fired.</summary>
    public void Recoil() => _kick = Kick;

    protected override void OnLateUpdate()
    {
        var now = Object.Position;
        var speed = (now - _last) / MathF.Max(Time.RealDelta, Time.StepSeconds);
        _last = now;
        _speed += (speed - _speed) * 0.18f;
        var lean = Math.Clamp(_speed.X / 12, -1, 1);
        body.LocalRotation = -lean * LeanDegrees;
        body.LocalScale = new Vector2(1 - MathF.Abs(lean) * LeanWidth, 1);
        _kick -= _kick * MathF.Min(1, KickBack * Time.Delta);
        body.LocalPosition = new Vector2(0, -_kick);
        var thrust = Math.Clamp(1 + _speed.Y / 14, 0.6f, 1.7f);
        foreach (var flame in flames) flame.LocalScale = new Vector2(1, thrust);
        if (!core.Alive()) return;
        if (HasDangerNear(now)) _underFireUntil = Time.Now + SecondsAfterDanger;
        core.Active = ShowsCore || _ship.aircraftIsReloading || _ship.CurrentHP < _ship.maxHP * 0.35f || Time.Now < _underFireUntil;
    }

    /// <summary>Shots, beams, blades and whoever hurls himself at the ship.</summary>
    private static bool HasDangerNear(Vector2 place)
    {
        Contacts.Circle(place, NearDanger, Near, Dangerous);
        return Near.Count > 0;
    }
}
