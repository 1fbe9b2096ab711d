/*
 * Runs a loop that lights the warning and, timeHideFx seconds later, puts it out and starts the
 * pattern of mainWeaponBrx.
 */
namespace Quorvel.Game.Combat;

/// <summary>Every few seconds a warning light, then a pattern.</summary>
public sealed class SecondaryWeaponGunBulletHell : SecondaryWeaponGun
{
    public BrxShotCtrl mainWeaponBrx = null!;
    public float timeHideFx = 1;
    public float timeDelayShootLoop = 6;

    public override void SecondaryWeaponStartShoot()
    {
        // Without this, a second start would leave two loops running.
        SecondaryWeaponStopShoot();
        StartShoot();
    }

    public override void SecondaryWeaponStopShoot()
    {
        base.SecondaryWeaponStopShoot();
        // The pattern has its own routine in mainWeaponBrx, so it needs its own stop.
        mainWeaponBrx.StopShotRoutine();
    }

    public void StartShoot() => Repeat(timeDelayShootLoop, () =>
    {
        FxBeforeShoot(true);
        _ = Delay(timeHideFx, Fire);
    });

    private void Fire()
    {
        FxBeforeShoot(false);
        mainWeaponBrx.StartShotRoutine();
    }
}
