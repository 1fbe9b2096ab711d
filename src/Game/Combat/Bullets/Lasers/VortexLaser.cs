using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A boss's beams: they charge and burn, and then whirls of light grow at the ship's height.</summary>
public sealed class VortexLaser : Behaviour, IWeapon
{
    public float timeLaser = 1.5f;
    public Beam[] spriteBasedLaserList = [];

    /// <summary>Shown while it charges.</summary>
    public SceneObject[] blueLaserArc = [];
    public DrawLineParent? drawLinePrefabs;

    private const long DamageInFirstWorld = 500;

    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        foreach (var laser in spriteBasedLaserList)
        {
            laser.StartsOn = false;
            laser.Hit += LaserOnOnLaserHitTriggered;
        }
    }

    protected override void OnEnable() => Show(charges: false, burns: false);

    public void ShootLaserStep1() => Run(ShootLaserStep2());

    public void FinishTweenShootLaser() => Run(StopShootLaser());

    public void StopShootLaserWhenDie()
    {
        StopAll();
        Show(charges: false, burns: false);
    }

    public void CeaseFire() => StopShootLaserWhenDie();

    // The ultimate shield stands these beams without breaking.
    private void LaserOnOnLaserHitTriggered(RayHit hit)
    {
        if (Aircraft.Of(hit.Object) is { aircraftUsingUltimateShield: false } ship) _ = ship.Hurt(EnemyDamageController.HitOf(this, DamageInFirstWorld));
    }

    private IEnumerator ShootLaserStep2()
    {
        Show(charges: true, burns: false);
        yield return Wait.Seconds(1);
        Show(charges: false, burns: true);
        _ = Delay(timeLaser, FinishTweenShootLaser);
    }

    private IEnumerator StopShootLaser()
    {
        yield return Wait.Seconds(0.1f);
        Show(charges: false, burns: false);
        if (drawLinePrefabs == null) yield break;
        // A group ends with its lines, so each shot takes one.
        var whirls = BattlePools.EffectPool.Spawn(drawLinePrefabs.Object, new Vector2(0, 12)).Need<DrawLineParent>();
        whirls.vortexParent = Object;
        Object.GetInParent<EnemyDamageController>()?.Adopt(whirls.Object);
        whirls.StartSraw();
    }

    private void Show(bool charges, bool burns)
    {
        foreach (var arc in blueLaserArc) arc.Active = charges;
        foreach (var laser in spriteBasedLaserList)
        {
            if (burns) laser.TurnOn();
            else laser.TurnOff();
        }
    }
}

/// <summary>A bullet, fired downwards, that throws a lance of light; whirls grow from its tip.</summary>
public sealed class VortexLaserBullet : StreakBullet
{
    public LineDrawer line = null!;
    /// <summary>Moved to the lance's tip; the whirls hang under it.</summary>
    public SceneObject lineParent = null!;
    public SceneObject? effect;
    public DrawLine[] drawLines = [];

    private const float SecondsPerPoint = 0.04f;
    private const int PointsBeforeTail = 4;

    private readonly List<Vector2> _points = new(PointCount);
    private EdgeShape _edge = null!;

    protected override void OnWake() => _edge = Object.Need<EdgeShape>();

    protected override void OnEnable()
    {
        Vanish(line, _edge);
        effect.Show(false);
        _ = Run(Draw());
    }

    protected override IEnumerator Hide(List<Vector2> points) => Eat(points, line, _edge, SecondsPerPoint);

    private IEnumerator Draw()
    {
        // A ship above the middle would have it thrown upwards.
        var reach = BattleTargets.Player?.Position.Y is { } height and < 0 ? height : -4;
        Trace(_points, new Vector2(0, -reach / PointCount));
        yield return Draw(_points, line, _edge, SecondsPerPoint, PointsBeforeTail);
        lineParent.Position = Object.Position + new Vector2(0, reach);
        if (effect != null) effect.Position = lineParent.Position;
        effect.Light();
        foreach (var whirl in drawLines) whirl.StartDrawLine();
    }
}
