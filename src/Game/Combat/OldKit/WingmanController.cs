/*
 * Makes up to two drones for a plain ship, leads them after it and passes on the orders to shoot.
 * The controller moves out to the ship's parent on start, creates the drones two seconds later and
 * chases the ship in each late update. Orders go through a drone's WingmanShootManager to its
 * WingmanGun, which drives either a shot controller or a laser that goes on and off in a loop.
 * They reach only drones that exist at that moment, so the order to start must come after
 * ShowWingmanChoose.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Brings a plain ship the two drones that the player chose, and leads them after it.</summary>
public sealed class WingmanController : Behaviour
{
    public float wingmanSpeed = 16;
    public SceneObject playerTrans = null!;

    /// <summary>By type, from 1. A type beyond the list stays at home.</summary>
    public SceneObject[] listWingmanTemplate = [];

    private const float SecondsToAppear = 2;
    private const float Below = 0.5f;

    /// <summary>Types that fly in place of the saved ones.</summary>
    public (int Left, int Right)? Lent { get; set; }

    public SceneObject? wingmanLeftUse { get; private set; }
    public SceneObject? wingmanRightUse { get; private set; }

    protected override void OnStart()
    {
        // Beside the ship instead of under it, the drones are moved by the chase alone and not by
        // the ship's own movement as well.
        Object.SetParent(playerTrans.Parent);
        _ = Delay(SecondsToAppear, ShowWingmanChoose);
    }

    protected override void OnLateUpdate()
    {
        // At 60 frames a second the step handed over is 16 / 60, about 0.27. Once the ship is gone
        // this object must remove itself, because it no longer hangs below the ship.
        if (playerTrans.Alive()) WingmanMove.Chase(Object, playerTrans.Position - new Vector2(0, Below), wingmanSpeed * Time.Delta);
        else Object.Destroy();
    }

    public void ShowWingmanChoose()
    {
        // Lent types go before the saved ones, and a trial then replaces one side of either: with
        // (2, 3) lent and type 5 tried on the right, 2 and 5 fly.
        var (left, right) = Lent ?? (CacheGame.GetWingManLeftUserSelected(), CacheGame.GetWingManRightUserSelected());
        if (ModeRules.Now.Tries(GameContext.TypeOpenPopupFromTry.Wingman))
        {
            // Any value but Right puts the tried drone on the left.
            if (GameContext.typeTryWingman == GameContext.TypeTryWingman.Right) right = CacheGame.GetWingManUserTry();
            else left = CacheGame.GetWingManUserTry();
        }
        (wingmanLeftUse, wingmanRightUse) = (Make(left, -1), Make(right, 1));
    }

    public void WingmanStartShoot()
    {
        GunOf(wingmanLeftUse)?.WingmanStartShoot();
        GunOf(wingmanRightUse)?.WingmanStartShoot();
    }

    public void WingmanStopShoot()
    {
        GunOf(wingmanLeftUse)?.WingmanStopShoot();
        GunOf(wingmanRightUse)?.WingmanStopShoot();
    }

    /// <summary>
    /// Type 1 copies the first template. Type 0, a negative one or one beyond the list gives null,
    /// which GunOf passes on, so starting and stopping skip that side.
    /// </summary>
    private SceneObject? Make(int type, float x) =>
        type > 0 && type <= listWingmanTemplate.Length ? listWingmanTemplate[type - 1].Copy(Object, new Vector2(x, 0)) : null;

    private static WingmanGun? GunOf(SceneObject? drone) => drone?.Need<WingmanShootManager>().wingmanGunIns;
}

/// <summary>Names the weapon of a plain ship's drone.</summary>
public sealed class WingmanShootManager : Behaviour
{
    public WingmanGun wingmanGunIns = null!;
}

/// <summary>The weapon of a plain ship's drone.</summary>
public abstract class WingmanGun : Behaviour
{
    public abstract void WingmanStartShoot();

    public abstract void WingmanStopShoot();
}

/// <summary>Bullets.</summary>
public sealed class WingmanGunBulletHell : WingmanGun
{
    public BrxShotCtrl? mainWeaponBrx;

    public override void WingmanStartShoot() => mainWeaponBrx?.StartIfIdle();

    public override void WingmanStopShoot() => mainWeaponBrx?.StopShotRoutine();
}

/// <summary>A beam of the power that was bought for it.</summary>
public sealed class WingmanGunLaser : WingmanGun
{
    public OrrinLaser laserHitScript = null!;
    public float timeShowLaser = 2;
    public float timeHideLaser = 3;

    private readonly BulletDataBase _burn = new();

    protected override void OnWake() => laserHitScript.OnLaserDamageTarget += LaserOnOnLaserHitTriggered;

    public override void WingmanStartShoot()
    {
        // An older loop must end first, or two would switch the same laser against each other.
        WingmanStopShoot();
        _ = Run(LaserShootLoop(Wingman3Lazer.WarmUp));
    }

    public override void WingmanStopShoot()
    {
        StopAll();
        // The loop may be cut while the beam burns and then never reaches its own switch-off, so
        // it is done here.
        laserHitScript.Object.Active = false;
    }

    private IEnumerator LaserShootLoop(float timeDelay)
    {
        // The warm-up is waited for only once. With the default times the laser then burns for 2
        // seconds, rests for 3, burns for 2 and so on, until StopAll ends the loop.
        for (var rest = timeDelay; ; rest = timeHideLaser)
        {
            yield return Wait.Seconds(rest);
            yield return LaserPauseShoot(timeShowLaser);
        }
    }

    private IEnumerator LaserPauseShoot(float timeDelayStop)
    {
        laserHitScript.Object.Active = true;
        yield return Wait.Seconds(timeDelayStop);
        laserHitScript.Object.Active = false;
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit)
    {
        // Read at each hit, so a changed power counts from the next one.
        var power = GetDataShopToMain.Instance.powerWingman3Laser;
        HelperHits.Burn(hit, _burn.Fill(power, power));
    }
}
