/*
 * Adds three more timed weapons and a shield to the gunship's attacks. Each action starts a loop
 * that repeats its weapon's first step, while BossShield_Hide lowers the shield, halts the path
 * and restores both after timeHideShield.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The armoured gunship: it also has a beam, blades and boomerangs, behind a shield of three cores.</summary>
public sealed class Boss1 : Boss2Action, IShieldedBoss
{
    public BossShield shieldController = null!;
    public float timeHideShield = 6;
    public BossLaserGun bossLaserGunLeft = null!;
    public BossLanCut bossLanCut = null!;
    public BossBoomerangGun bossBoomerangGun = null!;

    public bool shieldIsActive => shieldController.Object.Active;

    [EnemyAction] public void ShootLaser(int timeDelay) => Once(ShootLaserLoop(timeDelay));

    [EnemyAction] public void ShootCut(int timeDelay) => Once(ShootCutLoop(timeDelay));

    [EnemyAction] public void ShootBoomerangGun(int timeDelay) => Once(ShootBoomerangGunLoop(timeDelay));

    /// <summary>Without its shield it stands still, but fires on.</summary>
    public void BossShield_Hide()
    {
        // When Lower reports false nothing else happens, so the path is not paused again and no
        // second timer is started.
        if (!shieldController.Lower()) return;
        M_SplineMove.Pause();
        this.After(timeHideShield, boss =>
        {
            boss.M_SplineMove.Resume();
            boss.shieldController.Raise();
        });
    }

    protected override void OnLifeBegins()
    {
        base.OnLifeBegins();
        shieldController.Raise();
    }

    /// <summary>
    /// This beat and the two below do not test isDieInTutorial themselves, unlike the inherited
    /// ones.
    /// </summary>
    private IEnumerator ShootLaserLoop(int seconds) => Every(seconds, bossLaserGunLeft.ShootLaserStep1);

    private IEnumerator ShootCutLoop(int seconds) => Every(seconds, bossLanCut.ShootMainWeaponStep1);

    private IEnumerator ShootBoomerangGunLoop(int seconds) => Every(seconds, bossBoomerangGun.ShootMainWeaponStep1);
}
