namespace Quorvel.Game.Bosses;

/// <summary>The second world's ruler: turning barrels, and beams that sweep the field.</summary>
public sealed class BossW2ActionNew : KitBoss
{
    public BossWeapon[] bossW2MainWeaponGun = [];
    public BossLaserGun[] bossW2LaserGun = [];

    [EnemyAction]
    public void ShootMainWeapon(int timeDelay)
    {
        foreach (var weapon in bossW2MainWeaponGun) ShootEvery(weapon, timeDelay);
    }

    [EnemyAction]
    public void ShootLaser()
    {
        if (!IsFree) return;
        Animate("attack2");
        foreach (var laser in bossW2LaserGun) laser.ShootLaserStep1();
    }
}
