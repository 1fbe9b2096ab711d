/*
 * Starts the crab spider's attacks; each method only hands over to her weapon parts, whose own
 * timers carry the attack on.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The crab spider: silk that bursts, missiles from her claws, a barrage from above, and young that count hits.</summary>
public sealed class BossNhenCuaClanWarAction : ClanWarBoss
{
    public BossNhenClanWarMainWeapon bossMainWeanponCenter = null!;
    public BossNhenClanWarMainWeaponLeftRight bossMainWeanponLeft = null!, bossMainWeanponRight = null!;
    public BossNhenCuaClanWarMissileLeftRight bossNhenCuaMissileLeft = null!, bossNhenCuaMissileRight = null!;
    public BossNhenCuaShootRandomBullet bossNhenCuaShootRandom = null!;
    public BossNhenClanWarSpawnSpiderBaby bossSpawnSpiderBaby = null!;

    [ReadsEntry("ShootMainWeaponCenter")] public void ShootMainWeaponCenter() => Volley(bossMainWeanponCenter);

    [ReadsEntry("ShootMainWeaponLeftRight")] public void ShootMainWeaponLeftRight() => Volley(bossMainWeanponLeft, bossMainWeanponRight);

    [ReadsEntry("ShootMissile")]
    public void ShootMissile()
    {
        if (InPlay) Volley(bossNhenCuaMissileLeft, bossNhenCuaMissileRight);
    }

    /// <summary>
    /// The timers lead only as far as the volley; the part's third step, bound to the volley's end,
    /// brings the barrage two seconds later.
    /// </summary>
    public void ShootRandomBullet() => bossNhenCuaShootRandom.ShootBulletRandomStep1();

    /// <summary>
    /// The belly lets the young out after 0.5 seconds, if it may fire then, and closes 0.75 seconds
    /// later.
    /// </summary>
    public void SpawnBabyEnemy() => bossSpawnSpiderBaby.ShootMainWeaponStep1();
}

public sealed class BossNhenCuaClanWarCollision() : BossClanWarCollision(ClanWarHits.OnScreen);
