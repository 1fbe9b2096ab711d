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

    /// <summary>How far a hit throws it, and how many degrees it rolls.</summary>
    public float Blow = 0.38f, BlowDegrees = 18;

    private const float KickBack = 14, SecondsOfBlow = 0.45f;

    /// <summary>One that takes another's place unfolds there.</summary>
    private const float SecondsToUnfold = 0.3f, SizeAtFirst = 0.35f;

    /// <summary>How near a danger has to be, and how long the core is seen after it has passed.</summary>
    private const float NearDanger = 1.5f, SecondsAfterDanger = 0.5f;

    private const uint Dangerous = 1u << BattleLayers.EnemyBullet | 1u << BattleLayers.ShootableBullet | 1u << BattleLayers.Enemy;

    private static readonly List<Shape> Near = new(256);

    private Aircraft _ship = null!;
    private Vector2 _last;
    private Vector2 _speed;
    private float _kick, _blow, _age;
    private double _underFireUntil;

    protected override void OnWake() => _ship = Object.GetInParent<Aircraft>() ?? throw new InvalidOperationException($"{Object} has no ship above it");

    protected override void OnEnable() => (_last, _speed, _kick, _blow, _age, ShowsCore) = (Object.Position, Vector2.Zero, 0, 0, 0, false);

    /// <summary>Its guns fired.</summary>
    public void Recoil() => _kick = Kick;

    /// <summary>It was hit: it is thrown back, and caught again.</summary>
    public void Stagger() => _blow = 1;

    protected override void OnLateUpdate()
    {
        var now = Object.Position;
        var speed = (now - _last) / MathF.Max(Time.RealDelta, Time.StepSeconds);
        _last = now;
        _speed += (speed - _speed) * 0.18f;
        var lean = Math.Clamp(_speed.X / 12, -1, 1);
        _blow = MathF.Max(0, _blow - Time.RealDelta / SecondsOfBlow);
        // Over to one side and past the middle to the other, weaker and weaker.
        var blow = _blow * MathF.Sin((1 - _blow) * 1.5f * MathF.Tau);
        body.LocalRotation = -lean * LeanDegrees + blow * BlowDegrees;
        _age += Time.RealDelta;
        var size = Maths.Lerp(SizeAtFirst, 1, Ease.OutBack.At(MathF.Min(1, _age / SecondsToUnfold)));
        body.LocalScale = new Vector2(1 - MathF.Abs(lean) * LeanWidth, 1) * size;
        _kick -= _kick * MathF.Min(1, KickBack * Time.Delta);
        body.LocalPosition = new Vector2(0, -_kick - _blow * _blow * Blow);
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
