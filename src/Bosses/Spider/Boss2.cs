/*
 * Drives the silk queen's fight from actions that take a number of seconds. An action builds a
 * repeating routine with Every, which calls the first step of one gun or of a pair, and hands it
 * to Once. The guns know how to shoot; the boss only sets their beat and changes her head for the
 * second form.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The silk queen: silk, spread guns, bubbles and an aimed gun. At a third of her health her head changes.</summary>
public sealed class Boss2 : ScriptedBoss
{
    public Poses animBoss4Head = null!;
    public BossSpiderSilk bossSpiderSilk = null!;
    public BossDanToaGun bossDanToaGunLeft = null!, bossDanToaGunRight = null!;
    public BossBubbleGun bossBubbleGun = null!;
    public BossTargetGun bossTargetGun = null!;

    [EnemyAction] public void ShootSpiderSilk(int timeDelay) => Once(ShootSpiderSilkLoop(timeDelay));

    [EnemyAction] public void ShootDanToaLeftRight(int timeDelay2Shoot) => Once(ShootDanToaLeftRightLoop(timeDelay2Shoot));

    [EnemyAction] public void ShootBubble(int timeDelay) => Once(ShootBubbleLoop(timeDelay));

    [EnemyAction] public void ShootTargetGun(int timeDelay) => Once(ShootTargetGunLoop(timeDelay));

    public override void OnSecondForm()
    {
        base.OnSecondForm();
        animBoss4Head.Trigger("isForm2");
    }

    /// <summary>
    /// The delegate binds the gun when the routine is built, so the field must be filled before the
    /// action is called.
    /// </summary>
    private IEnumerator ShootSpiderSilkLoop(int seconds) => Every(seconds, bossSpiderSilk.ShootMainWeaponStep1);

    /// <summary>
    /// Reads both guns anew on each beat, and one call serves the pair, so left and right share
    /// their timing.
    /// </summary>
    private IEnumerator ShootDanToaLeftRightLoop(int seconds) => Every(seconds, () => GunPart.Shoot(bossDanToaGunLeft, bossDanToaGunRight));

    private IEnumerator ShootBubbleLoop(int seconds) => Every(seconds, bossBubbleGun.ShootMainWeaponStep1);

    private IEnumerator ShootTargetGunLoop(int seconds) => Every(seconds, bossTargetGun.ShootMainWeaponStep1);
}

public sealed class BossCollisionNew() : ScriptedCollision(AtThird, testsBefore: false, bar: BossBar.Single)
{
    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        Log.Info("boss 4 TakeDamage");
        base.TakeDamage(damage, fromServer);
    }
}

/// <summary>One of a pair of spread guns.</summary>
public sealed class BossDanToaGun : ClipGun;

/// <summary>Nozzles that glow, and blow bubbles.</summary>
public sealed class BossBubbleGun() : ListGun(2, 0.3f);

/// <summary>The silk queen's aimed gun.</summary>
public sealed class BossTargetGun() : FormGun(1.36f, 1);

/// <summary>
/// The inherited first step goes straight to the second, which calls Fire after 1.1 seconds: a beat
/// at 4 seconds spits at 5.1.
/// </summary>
public sealed class BossSpiderSilk : SilkGun;
