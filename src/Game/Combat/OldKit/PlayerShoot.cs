/*
 * Chooses which guns of a plain ship fire, by starting and stopping shot controllers and switching
 * the laser object. SetBulletGun turns the chosen type into flags for Switch, and the timed calls
 * come back to the main gun through Delay. The first entry of the main gun's shot list must hold a
 * VelkorNwayShot, since SetDataWeaponSystem casts it and SetInterval writes to the same entry.
 */
namespace Quorvel.Game.Combat;

/// <summary>Switches a plain ship between its four weapons.</summary>
public sealed class PlayerShoot : Behaviour
{
    public BrxShotCtrl mainWeaponBrx = null!;
    public SceneObject laserHitScript = null!;
    public BrxShotCtrl[] listGunMissile = [];
    public BrxShotCtrl windSlashBrx = null!;

    private const float SecondsBetweenShots = 0.21f;
    private const float SecondsBetweenQuickShots = 0.1f;

    private Routine? _restore;

    public enum TypeBulletGun { MainWeapon = 0, Lazer = 1, HomingMissle = 2, WindSlash = 3 }

    public bool setHomingMissle { get; private set; }

    public void SetBulletGun(TypeBulletGun gun)
    {
        // Choosing the main gun also ends a spell of quick shots, as the interval returns to 0.21.
        if (gun == TypeBulletGun.MainWeapon) SetInterval(SecondsBetweenShots);
        // Must be set before Switch, which reads it for the launchers. Missiles fly along with the
        // main gun, so that choice turns on both.
        setHomingMissle = gun == TypeBulletGun.HomingMissle;
        Switch(main: setHomingMissle || gun == TypeBulletGun.MainWeapon, laser: gun == TypeBulletGun.Lazer, slash: gun == TypeBulletGun.WindSlash);
    }

    public void StopAllGun()
    {
        // Ends waiting delays too, or a timed return could start the main gun again afterwards.
        StopAll();
        setHomingMissle = false;
        Switch(main: false, laser: false, slash: false);
    }

    public void SetWindSlash(float showTime)
    {
        SetBulletGun(TypeBulletGun.WindSlash);
        // An older return would cut this spell short, so it goes before the new one is booked. If
        // RestoreSpeedShot is dropped with it, the return to the main gun sets the interval
        // instead.
        StopAll();
        HideWindSlash(showTime);
    }

    /// <summary>Back to the main gun after so long.</summary>
    public void HideMissle(float showTime) => Delay(showTime, () => SetBulletGun(TypeBulletGun.MainWeapon));

    public void HideWindSlash(float runTime) => HideMissle(runTime);

    public void SetChangeSpeedShot(float runTime)
    {
        SetInterval(SecondsBetweenQuickShots);
        // The newest call sets the end: 5 seconds asked for at 0 and again at 3 last until 8, not
        // 5.
        _restore?.Stop();
        _restore = Delay(runTime, RestoreSpeedShot);
    }

    public void SetDataWeaponSystem()
    {
        var (fan, shop) = ((VelkorNwayShot)mainWeaponBrx.m_shotList[0].m_shotObj!, GetDataShopToMain.Instance);
        (fan.m_wayNum, fan.m_bulletNum, fan.m_bulletSpeed) = (shop.mainWeaponQuantity, shop.mainWeaponQuantity, shop.mainWeaponSpeed);
    }

    private void RestoreSpeedShot() => SetInterval(SecondsBetweenShots);

    private void SetInterval(float seconds) => mainWeaponBrx.m_shotList[0].m_afterDelay = seconds;

    private void Switch(bool main, bool laser, bool slash)
    {
        Fire(mainWeaponBrx, main);
        laserHitScript.Active = laser;
        Fire(windSlashBrx, slash);
        foreach (var launcher in listGunMissile) Fire(launcher, setHomingMissle);
    }

    private static void Fire(BrxShotCtrl gun, bool fires)
    {
        // A gun that already shoots is not started again, so choosing the same weapon twice leaves
        // its routine running.
        if (!fires) gun.StopShotRoutine();
        else if (!gun.shooting) gun.StartShotRoutine();
    }
}
