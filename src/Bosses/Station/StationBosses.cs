/*
 * Holds the two station fights, the old one and the tenth world's ruler on the harder roads. Both
 * work alike: an action hands Once a routine from Every, which calls the first step of a beam,
 * missile or boomerang weapon. They differ in their beam and missile weapons and in their
 * collision settings, but share the boomerang gun's class, so a change there reaches both.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The old station: arms of beams that turn, missiles and boomerangs.</summary>
public class Boss8Action : ScriptedBoss
{
    public Boss8LaserGun boss8LaserGun = null!;
    public Boss8MissileGun boss8MissileGun = null!;
    public Boss8BoomerangGun boss8BoomerangGun = null!;

    public void ShootLaser(int timeDelay) => Once(ShootLaserLoop(timeDelay));

    public void ShootMissilleGun(int timeDelay) => Once(ShootMissilleGunLoop(timeDelay));

    public void ShootBoomerangGun(int timeDelay) => Once(ShootBoomerangGunLoop(timeDelay));

    /// <summary>
    /// The weapon is bound when the routine is built; replacing the field later does not affect a
    /// routine already running.
    /// </summary>
    private IEnumerator ShootLaserLoop(int seconds) => Every(seconds, boss8LaserGun.ShootLaserStep1);

    private IEnumerator ShootMissilleGunLoop(int seconds) => Every(seconds, boss8MissileGun.ShootMainWeaponStep1);

    private IEnumerator ShootBoomerangGunLoop(int seconds) => Every(seconds, boss8BoomerangGun.ShootMainWeaponStep1);
}

/// <summary>
/// Sets only where the second form begins and leaves the other settings at their defaults.
/// </summary>
public sealed class Boss8Collision() : ScriptedCollision(AtThird);

/// <summary>The tenth world's ruler on the harder roads: a station.</summary>
public sealed class BossW10ActionNew : ScriptedBoss
{
    public BossW10LaserGun bossW10LaserGun = null!;
    public BossW10MissileGun bossW10MissileGun = null!;
    public Boss8BoomerangGun boss8BoomerangGun = null!;

    protected override bool CountsBarsByShare => true;

    [EnemyAction] public void ShootLaser(int timeDelay) => Once(ShootLaserLoop(timeDelay));

    [EnemyAction] public void ShootMissile(int timeDelay) => Once(ShootMissileGunLoop(timeDelay));

    [EnemyAction] public void ShootBoomerangGun(int timeDelay) => Once(ShootBoomerangGunLoop(timeDelay));

    private IEnumerator ShootLaserLoop(int seconds) => Every(seconds, bossW10LaserGun.ShootLaserStep1);

    private IEnumerator ShootMissileGunLoop(int seconds) => Every(seconds, bossW10MissileGun.ShootMainWeaponStep1);

    private IEnumerator ShootBoomerangGunLoop(int seconds) => Every(seconds, boss8BoomerangGun.ShootMainWeaponStep1);
}

/// <summary>
/// Has the same second-form mark and burst as BossW10Collision, and passes only testsBefore
/// differently.
/// </summary>
public sealed class BossW10CollisionNew() : ScriptedCollision(AtThird, testsBefore: false, burst: AtOnce);
