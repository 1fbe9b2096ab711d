/*
 * Runs one shot of an orb as nested coroutines: warning line, charge, burning beam, darkness.
 * ShotLaser starts the chain and each step yields the next, while StopShootLaserForce breaks it
 * off wherever it stands. Whatever the beam hits is handed to Aiming together with the object's
 * own EnemyDamage.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>An orb that shows its line, charges, and burns along it once.</summary>
public abstract partial class OrbLaser : Behaviour, IWeapon
{
    public float timeCharge = 1;
    public float timeLaser = 2;
    public SceneObject? fxDestroy;
    public SceneObject? fxCharge;
    public Beam laser = null!;
    public LineDrawer lineWarning = null!;
    [SoundName] public string soundChargeLaser = "LaserCharge";
    [SoundName] public string soundShootLaser = "Laser";

    public const float SecondsToAim = 0.5f;

    private EnemyDamage _damage = null!;

    protected override void OnWake()
    {
        Object.GetOrAdd<ShownDanger>();
        _damage = Object.Need<EnemyDamage>();
        laser.StartsOn = false;
        laser.Hit += LaserOnOnLaserHitTriggered;
    }

    protected override void OnEnable() => Darken();

    public virtual void ShotLaser() => _ = Run(StartShotLaser());

    /// <summary>
    /// Ends the waits before darkening, or a shot still charging would light the beam afterwards.
    /// Rest is not reached this way.
    /// </summary>
    public virtual void StopShootLaserForce()
    {
        StopAll();
        Darken();
    }

    public void CeaseFire() => StopShootLaserForce();

    protected IEnumerator StartShotLaser()
    {
        // Stays lit through the charge as well: 0.5 + 1 = 1.5 seconds with the default times.
        lineWarning.Enabled = true;
        yield return Wait.Seconds(SecondsToAim);
        yield return ShootLaserStep1();
    }

    /// <summary>The beam is out again.</summary>
    protected virtual void Rest()
    {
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
        // Puts out line and charge effect, but turns the beam off too, so it has to come before
        // TurnOn.
        Darken();
        SoundManager.SoundBossAction(soundShootLaser);
        laser.TurnOn();
        yield return StopShootLaser();
    }

    private IEnumerator StopShootLaser()
    {
        yield return Wait.Seconds(timeLaser);
        Darken();
        Rest();
    }

    private void Darken()
    {
        laser.TurnOff();
        fxCharge.Show(false);
        lineWarning.Enabled = false;
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit) => Aiming.HurtUnlessUltimateShield(hit.Object, _damage);
}
