using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A drone that hovers around the ship, stops, warns and burns a line through it. An enemy may be one, a boss may carry several.</summary>
public sealed class DroneLaserController : Behaviour, IWeapon
{
    /// <summary>How briskly it hovers and turns.</summary>
    public float speed = 2;
    public float timeCharge = 1, timeLaser = 1;

    /// <summary>From the start of a charge to the next aimed shot.</summary>
    public float timeDelay = 4;
    public RandomPositionMoveAround randomPositionMoveAround = null!;
    public SceneObject? fxDestroy;
    public Particles fxCharge = null!;

    /// <summary>The body.</summary>
    public Drawable avt = null!;
    public Beam laser = null!;

    /// <summary>How far before its middle the beam begins.</summary>
    public float Muzzle;

    /// <summary>For its boss to fire.</summary>
    public BrxShotCtrl? gun;
    public LineDrawer lineWarning = null!;

    private const float SecondsToAim = 0.5f, SecondsToClose = 0.15f;
    private const long DamageInFirstWorld = 800;

    private EnemyDamage? _damage;

    protected override void OnWake()
    {
        _damage = Get<EnemyDamage>();
        laser.Hit += LaserOnOnLaserHitTriggered;
        Object.GetOrAdd<ShownDanger>();
    }

    protected override void OnEnable()
    {
        (avt.Enabled, avt.Object.LocalRotation) = (true, 0);
        CeaseFire();
    }

    protected override void OnDisable() => Tweens.KillAll(avt.Object);

    protected override void OnUpdate()
    {
        if (!randomPositionMoveAround.isFollowPlayer) return;
        Object.Position = Maths.Lerp(Object.Position, randomPositionMoveAround.randomPoint, MathF.Min(1, speed * Time.Delta));
        Object.TurnToShip(speed);
    }

    public void StartAction() => _ = Run(Begin());

    /// <summary>At the ship, again and again; or once straight down.</summary>
    public void ShotLaser(bool isAimPlayer) => _ = Run(Shoot(isAimPlayer));

    public void StopShootLaserForce()
    {
        CeaseFire();
        TurnBody(0, 1);
    }

    public void CeaseFire()
    {
        StopAll();
        laser.TurnOff();
        lineWarning.Clear();
        fxCharge.Shine(false);
    }

    public void Explode()
    {
        Fu.SpawnExplosion(fxDestroy, Object.Position);
        avt.Enabled = false;
        CeaseFire();
    }

    /// <summary>The body's angle when it looks that way.</summary>
    public static float RotateLookAt(Vector2 direction) => (Angles.Of(direction) + 450) % 360;

    private IEnumerator Begin()
    {
        yield return Wait.Seconds(0.2f);
        Hover(true);
        yield return Wait.Seconds(3);
        ShotLaser(isAimPlayer: true);
    }

    private IEnumerator Shoot(bool isAimed)
    {
        var way = isAimed ? Aiming.Way(Object.Position, Aiming.Ship) : -Vector2.UnitY;
        Hover(false);
        TurnBody(RotateLookAt(way), SecondsToAim);
        (laser.Object.Position, laser.Object.Rotation) = (Object.Position + way * Muzzle, Angles.Of(way));
        lineWarning.Span(laser.Object.Position, laser.Object.Position + way * laser.Length);
        yield return Wait.Seconds(SecondsToAim);
        if (isAimed) _ = Delay(timeDelay, () => ShotLaser(isAimPlayer: true));
        fxCharge.Shine(true);
        yield return Wait.Seconds(timeCharge);
        fxCharge.Shine(false);
        lineWarning.Clear();
        laser.TurnOn();
        SoundManager.SoundLaser();
        yield return Wait.Seconds(timeLaser);
        laser.TurnOff();

        // The last of the beam would swing along.
        yield return Wait.Seconds(SecondsToClose);
        Hover(isAimed);
    }

    private void Hover(bool hovers)
    {
        randomPositionMoveAround.isFollowPlayer = hovers;
        randomPositionMoveAround.PickRandomPointAroundPlayer();
    }

    private void TurnBody(float angle, float seconds)
    {
        var body = avt.Object;
        Tweens.KillAll(body);
        _ = body.TurnShortest(angle, seconds);
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) =>
        Aircraft.Of(hit.Object)?.Hurt(_damage?.Damage ?? EnemyDamageController.HitOf(this, DamageInFirstWorld), _damage is { isPlayerDieImmediate: true });
}

/// <summary>A laser drone that comes alone.</summary>
public sealed class EnemyDroneLaser : NewTool<DroneLaserController>
{
    public override void Restart()
    {
        ChangeColliderStatus(true);
        Trick.randomPositionMoveAround.angleOld = 0;
        base.Restart();
    }

    public override void ForceRemove()
    {
        Trick.CeaseFire();
        Trick.randomPositionMoveAround.isFollowPlayer = false;
        base.ForceRemove();
    }

    [EnemyAction]
    public void StartAction()
    {
        _ = Delay(0.2f, LeavePath);
        Trick.StartAction();
    }

    [EnemyAction]
    public void Explode()
    {
        Trick.Explode();
        ChangeColliderStatus(false);
        _ = Delay(2, () => Die(EnemyKilledBy.Player));
    }
}

/// <summary>Marks the emitter of a satellite's laser.</summary>
public sealed class EnemyLaserStatelliteController : Behaviour;
