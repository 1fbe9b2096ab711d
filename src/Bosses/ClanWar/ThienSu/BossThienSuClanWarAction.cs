/*
 * Passes each attack call on to the weapon part that carries it out. The aiming gun and the arrow
 * gun are first given bullet data, looked up under the calling method's own name, and then told to
 * begin; the beams and the random boomerangs get no data here. From the first step on, timers and
 * template bindings in the parts carry the attack.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The steel angel: beams that sweep one way and then the other, volleys of arrows, and boomerangs that rain from above.</summary>
public sealed class BossThienSuClanWarAction : ClanWarBoss
{
    public BossThienSuLaserGun bossThienSuLaserGun = null!;
    public BossThienSuMissileGun bossThienSuMissileGun = null!;
    public BossThienSuBoomerangGun bossThienSuBoomerangGun = null!;
    public BossThienSuAmingGun bossThienSuAmingGun = null!;
    public BossThienSuArrowGun bossThienSuArrowGun = null!;
    public BossThienSuBoomerangRandom bossThienSuBoomerangRandom = null!;

    public void ShootLaser() => bossThienSuLaserGun.ShootLaserStep1();

    [ReadsEntry("ShootMissilleGun")] public void ShootMissilleGun() => Volley(bossThienSuMissileGun);

    [ReadsEntry("ShootBoomerangGun")] public void ShootBoomerangGun() => Volley(bossThienSuBoomerangGun);

    [ReadsEntry("ShootArrow")]
    public void ShootArrow()
    {
        // Set before the first step; the volley reads this list only when it fires, three seconds
        // later.
        bossThienSuArrowGun.bulletDataArrow = GetBulletDataAction(nameof(ShootArrow));
        bossThienSuArrowGun.ShootArrowStep1();
    }

    public void ShootBoomerangRandom() => bossThienSuBoomerangRandom.ShootBoomerangRandomStep1();

    [ReadsEntry("ShootAmingBullet")]
    public void ShootAmingBullet()
    {
        bossThienSuAmingGun.bulletDataAming = GetBulletDataAction(nameof(ShootAmingBullet));
        bossThienSuAmingGun.ShootAmingWeaponStep1();
    }
}

public sealed class BossThienSuClanWarCollision() : BossClanWarCollision(ClanWarHits.OnScreen);
