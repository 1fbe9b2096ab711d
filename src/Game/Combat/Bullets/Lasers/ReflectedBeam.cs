namespace Quorvel.Game.Combat;

/// <summary>A beam that bounces off the walls and ends on the ship: first a thin line, then the light.</summary>
public abstract class ReflectedBeam : Behaviour, IWeapon
{
    /// <summary>How many straight pieces it has at most.</summary>
    public int reflections = 2;
    public float timeActiveLaser = 3;
    public float timeWarning = 1;
    public LineDrawer lineSign = null!;
    public Vector2 direction = -Vector2.UnitY;
    public uint layerMaskReflect = 1u << BattleLayers.Wall;
    public uint layerMaskHit = 1u << BattleLayers.Player;
    public float maxLength = 10000;
    /// <summary>Shown where it stands while the beam burns.</summary>
    public SceneObject? fx_Hit;
    /// <summary>Shown at the beam's end instead.</summary>
    public SceneObject? fx_hitPrefab;

    private const float StepBack = 0.01f;

    private LineDrawer _beam = null!;
    private float _width;
    private float _opening;

    /// <summary>In every step in which the beam ends on something.</summary>
    public event Action<RayHit>? onHit;

    public bool isStart { get; private set; }

    public bool isStartSign { get; private set; }

    protected override void OnWake()
    {
        _beam = Object.Need<LineDrawer>();
        _width = _beam.StartWidth;
        _beam.IsLocal = lineSign.IsLocal = false;
        if (fx_hitPrefab != null) fx_Hit = fx_hitPrefab.Copy(Object);
        onHit += OnHit;
    }

    protected override void OnEnable()
    {
        Silence();
        _opening = 0;
        ReflectWalls.Raise();
    }

    protected override void OnUpdate()
    {
        if (Time.Delta == 0) return;

        _opening = WeaponParts.Opening(_opening, isStart);
        _beam.SetWidth(_width * _opening);
        lineSign.Clear();
        // Harmless once it ends; what is seen of it closes where it stood.
        if (isStart || _opening == 0) _beam.Clear();
        if (isStartSign) Trace(lineSign, burns: false);
        if (isStart) Trace(_beam, burns: true);
        fx_Hit.Show(_opening > 0);
    }

    public void CeaseFire()
    {
        StopAll();
        Silence();
    }

    protected abstract void OnHit(RayHit hit);

    protected void Warn(Vector2 way, Action then)
    {
        StopAll();
        (direction, isStart, isStartSign) = (way, false, true);
        SoundManager.Play("LaserCharge");
        _ = Delay(timeWarning, then);
    }

    protected void Burn(Action then)
    {
        (isStart, isStartSign) = (true, false);
        SoundManager.SoundLaser();
        _ = Delay(timeActiveLaser, then);
    }

    protected void Silence() => (isStart, isStartSign) = (false, false);

    private void Trace(LineDrawer line, bool burns)
    {
        var (from, way) = (Object.Position, WeaponParts.Unit(direction));
        line.Points.Add(from);
        for (var piece = 0; piece < reflections; piece++)
        {
            if (Contacts.Ray(from, way, maxLength, layerMaskHit) is { } hit)
            {
                line.Points.Add(hit.Point);
                if (burns) onHit?.Invoke(hit);
                break;
            }

            if (Contacts.Ray(from, way, maxLength, layerMaskReflect) is not { } wall) break;

            line.Points.Add(new Vector2(MathF.Round(wall.Point.X, 2), MathF.Round(wall.Point.Y, 2)));
            (from, way) = (wall.Point - way * StepBack, Maths.Reflect(way, wall.Normal));
        }

        if (burns && fx_hitPrefab != null) fx_Hit!.Position = line.Points[^1];
    }
}

/// <summary>A boss's reflected beam that creeps after the ship while it burns.</summary>
public class RayCastReflection : ReflectedBeam
{
    /// <summary>The share of the gap that it closes in a second.</summary>
    public float speedRotate = 1;

    private const long DamageInFirstWorld = 100;

    protected virtual bool Follows => true;

    protected override void OnWake()
    {
        base.OnWake();
        Object.GetOrAdd<ShownDanger>();
    }

    protected override void OnUpdate()
    {
        if (isStart && Follows && BattleTargets.Player is { } ship)
            direction = Maths.Lerp(direction, ship.Position - Object.Position, Math.Clamp(Time.Delta * speedRotate, 0, 1));
        base.OnUpdate();
    }

    public void DivineLight_Step1() => Warn(BattleTargets.Player is { } ship ? ship.Position - Object.Position : direction, DivineLight_Step2);

    public void DivineLight_Step2() => Burn(DivineLight_Step3);

    public void DivineLight_Step3()
    {
        StopAll();
        Silence();
    }

    protected override void OnHit(RayHit hit)
    {
        if (Aircraft.Of(hit.Object) is { aircraftUsingUltimateShield: false } ship) _ = ship.Hurt(EnemyDamageController.HitOf(this, DamageInFirstWorld));
    }
}
