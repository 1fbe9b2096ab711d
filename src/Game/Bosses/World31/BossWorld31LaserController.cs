/*
 * Runs one shot as a coroutine: the warning line shows alone for SecondsToAim, the charge joins it
 * for timeCharge, then the beam burns for timeLaser, 3.5 seconds in all with the defaults.
 * Enabling the orb goes through CeaseFire, so each use starts with line, charge and beam off.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>An orb that shows its line, charges, and burns along it once.</summary>
public sealed class BossWorld31LaserController : Behaviour, IWeapon
{
    public float timeCharge = 1, timeLaser = 2;
    public SceneObject? fxDestroy;
    public Particles fxCharge = null!;
    public Beam laser = null!;
    public LineDrawer lineWarning = null!;
    [SoundName] public string soundChargeLaser = "LaserCharge", soundShootLaser = "Laser";

    public const float SecondsToAim = 0.5f;

    protected override void OnWake()
    {
        var enemyDamage = Object.Need<EnemyDamage>();
        // Hooked up once on waking rather than per shot, so repeated shots do not multiply the
        // damage of a hit.
        laser.Hit += hit => Aircraft.Of(hit.Object)?.Hurt(enemyDamage);
        Object.GetOrAdd<ShownDanger>();
    }

    protected override void OnEnable() => CeaseFire();

    public void ShotLaser() => _ = Run(StartShotLaser());

    public IEnumerator StartShotLaser()
    {
        lineWarning.Enabled = true;
        yield return Wait.Seconds(SecondsToAim);
        fxCharge.Shine(true);
        Sound.PlayOn("BossAction", soundChargeLaser);
        yield return Wait.Seconds(timeCharge);
        fxCharge.Shine(false);
        Sound.PlayOn("BossAction", soundShootLaser);
        lineWarning.Enabled = false;
        laser.TurnOn();
        yield return Wait.Seconds(timeLaser);
        laser.TurnOff();
    }

    public void StopShootLaserForce()
    {
        // The coroutine goes first, or it could light the beam again later. Line and charge are
        // left to CeaseFire.
        StopAll();
        laser.TurnOff();
    }

    public void CeaseFire()
    {
        StopShootLaserForce();
        lineWarning.Enabled = false;
        fxCharge.Shine(false);
    }

    public void Explode()
    {
        Fu.SpawnExplosion(fxDestroy, Object.Position);
        _ = Delay(2, () => Object.Active = false);
    }
}
