/*
 * Turns a kraken's attack calls into timed routines on its weapons. Each public Shoot method
 * passes its delay to a loop method, which pairs it through Every with one weapon's
 * ShootMainWeaponStep1, and Once receives the result. Tentacles and launchers are fields of the
 * base class, while tail and mouth come from the subclass through abstract properties, so both
 * bosses share the same four attacks.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A beast with tentacles, a tail that aims, a mouth, and launchers whose bullets burst.</summary>
public abstract class KrakenBoss : ScriptedBoss
{
    /// <summary>
    /// Its draw of 1 or 2 is static: Boss9BulletX2 reads it less one, as choice 0 or 1, whichever
    /// kraken drew it.
    /// </summary>
    public Boss9MainWeanponLeftRight boss9MainWeanponLeftRight = null!;
    public Boss9MainWeanponRau boss9MainWeanponRau = null!;

    protected abstract GunPart Tail { get; }

    protected abstract GunPart Mouth { get; }

    public void ShootTargetDuoi(int timeDelay) => Once(ShootTargetDuoiLoop(timeDelay));

    public void ShootRau(int timeDelay) => Once(ShootRauLoop(timeDelay));

    public void ShootMainWeanponCenter(int timeDelay) => Once(ShootMainWeanponCenterLoop(timeDelay));

    public void ShootMainWeanponLeftRight(int timeDelay) => Once(ShootMainWeanponLeftRightLoop(timeDelay));

    /// <summary>
    /// No iterator itself, so Tail is read as soon as the attack is called, not when the routine
    /// first steps.
    /// </summary>
    private IEnumerator ShootTargetDuoiLoop(int seconds) => Every(seconds, Tail.ShootMainWeaponStep1);

    private IEnumerator ShootRauLoop(int seconds) => Every(seconds, boss9MainWeanponRau.ShootMainWeaponStep1);

    private IEnumerator ShootMainWeanponCenterLoop(int seconds) => Every(seconds, Mouth.ShootMainWeaponStep1);

    private IEnumerator ShootMainWeanponLeftRightLoop(int seconds) => Every(seconds, boss9MainWeanponLeftRight.ShootMainWeaponStep1);
}

/// <summary>The old kraken.</summary>
public class Boss9Action : KrakenBoss
{
    public Boss9TargetGun boss9TargetGun = null!;
    public Boss9MainWeanponCenter boss9MainWeanponCenter = null!;

    protected override GunPart Tail => boss9TargetGun;

    protected override GunPart Mouth => boss9MainWeanponCenter;
}

public sealed class Boss9Collision() : ScriptedCollision(AtThird);

/// <summary>The eleventh world's ruler.</summary>
public sealed class BossW11ActionNew : KrakenBoss
{
    /// <summary>
    /// Its class adds nothing to Boss9TargetGun, so a change to that gun's numbers reaches both
    /// krakens.
    /// </summary>
    public BossW11TargetGun bossW11TargetGun = null!;
    public BossW11MainWeaponCenter bossW11MainWeaponCenter = null!;

    protected override HitLook Look => HitLook.None;

    protected override GunPart Tail => bossW11TargetGun;

    protected override GunPart Mouth => bossW11MainWeaponCenter;
}

public sealed class BossW11CollisionNew() : ScriptedCollision(AtThird, testsBefore: false, bar: BossBar.Single);

public sealed class BossW11ChangeAnim : NamedRigControl;
