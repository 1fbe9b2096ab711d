using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An orb on a boss's turning ring that aims at the ship, warns, charges and fires. Beam and line hang under its picture.</summary>
public sealed class OrbLaserController : Behaviour, IWeapon
{
    public float timeCharge;
    public float timeLaser;
    public SceneObject? fxDestroy;
    public SceneObject? fxCharge;
    public Sprite avt = null!;
    public Beam laser = null!;
    public LineDrawer lineWarning = null!;

    /// <summary>The ring that carries it.</summary>
    public SceneObject? listOrbs;
    public TweenRotation? tweenRotation;
    [SoundName] public string soundChargeLaser = "";
    [SoundName] public string soundShootLaser = "";

    private const float SecondsToTurn = 0.5f;

    private EnemyDamage _damage = null!;

    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        _damage = Object.Need<EnemyDamage>();
        laser.StartsOn = false;
        laser.Hit += LaserOnOnLaserHitTriggered;
    }

    protected override void OnEnable()
    {
        avt.Enabled = true;
        Darken();
    }

    // Upright within a degree, however the ring stands.
    protected override void OnLateUpdate() => Object.Rotation = -Angles.Direction((listOrbs?.Rotation ?? 0) / 2).Y;

    public void ShotLaser()
    {
        if (BattleTargets.Player is not { } ship) return;
        tweenRotation?.Pause();
        StopAll();
        _ = Run(StartShotLaser(Object.Position, ship.Position));
    }

    public void StopShootLaserForce()
    {
        StopAll();
        Darken();
        Face(0);
    }

    public void CeaseFire() => StopShootLaserForce();

    public void Explode()
    {
        StopShootLaserForce();
        _ = Fu.SpawnExplosion(fxDestroy, Object.Position);
        avt.Enabled = false;
        _ = Delay(2, () => Object.Active = false);
    }

    private IEnumerator StartShotLaser(Vector2 start, Vector2 target)
    {
        Face(HelperWexopp.RotateLookAt((target - start) * 15 - start));
        (lineWarning.Object.LocalPosition, lineWarning.Object.Rotation) = (default, avt.Object.Rotation);
        laser.Object.Rotation = avt.Object.Rotation - 90;
        lineWarning.Object.Active = true;
        yield return Wait.Seconds(SecondsToTurn);
        yield return ShootLaserStep1();
    }

    private IEnumerator ShootLaserStep1()
    {
        fxCharge.Light();
        return ShootLaserStep2();
    }

    private IEnumerator ShootLaserStep2()
    {
        SoundManager.SoundBossAction(soundChargeLaser);
        yield return Wait.Seconds(timeCharge);
        Darken();
        SoundManager.SoundBossAction(soundShootLaser);
        laser.TurnOn();
        yield return StopShootLaser();
    }

    private IEnumerator StopShootLaser()
    {
        yield return Wait.Seconds(timeLaser);
        Darken();
        Face(0);
    }

    private void Darken()
    {
        laser.TurnOff();
        fxCharge.Show(false);
        lineWarning.Object.Active = false;
    }

    private void Face(float angle)
    {
        Tweens.KillAll(avt.Object);
        _ = avt.Object.TurnTo(avt.Object.LocalRotation + Angles.Difference(avt.Object.Rotation, angle), SecondsToTurn);
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) => Aircraft.Of(hit.Object)?.Hurt(_damage);
}
