namespace Quorvel.Game.Bosses;

/// <summary>The first world's ruler: main guns, head gun and missiles, each on a beat of its own.</summary>
public sealed class Boss2Action : KitBoss
{
    public BossWeapon boss2MainWeanponGun = null!;
    public BossWeapon boss2MainWeanponHead = null!;
    public BossWeapon boss2MissileGun = null!;

    [EnemyAction] public void ShootMainWeapon(int timeDelay) => ShootEvery(boss2MainWeanponGun, timeDelay);

    [EnemyAction] public void ShootMissile(int timeDelay) => ShootEvery(boss2MissileGun, timeDelay);

    [EnemyAction] public void ShootMainWeaponHead(int timeDelay) => ShootEvery(boss2MainWeanponHead, timeDelay);
}
