/*
 * Hands the beetle's skills to its weapon parts, which keep their own timing. Plasma and sole
 * shots first give their part the guns of the entry named after the method; the fire spitter holds
 * its own gun and needs no entry.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The ember beetle: meteors that burst when they are shot down, plasma from both sides, and a sea of fire along the floor.</summary>
public sealed class BossBoLanCutClanWarAction : ClanWarBoss
{
    public BossBoLanCutClanWarMainWeapon bossMainWeanponCenter = null!;
    public BossBoLanCutWeaponLeftRight bossMainWeanponLeft = null!, bossMainWeanponRight = null!;
    public BossBoLanCutClanWarMainWeaponHead bossMainWeanponHead = null!;
    public BossBoLanCutSpitFire bossSpitFire = null!;

    [ReadsEntry("ShootMainWeaponCenter")] public void ShootMainWeaponCenter() => Volley(bossMainWeanponCenter);

    [ReadsEntry("ShootMainWeaponLeftRight")] public void ShootMainWeaponLeftRight() => Volley(bossMainWeanponLeft, bossMainWeanponRight);

    [ReadsEntry("ShootPlasma")]
    public void ShootPlasma()
    {
        // Set before step 1, because step 2 opens this list 0.3 seconds later. Both wing cases
        // share it.
        bossMainWeanponLeft.bulletDataPlasma = bossMainWeanponRight.bulletDataPlasma = GetBulletDataAction(nameof(ShootPlasma));
        bossMainWeanponLeft.ShootPlasmaStep1();
        bossMainWeanponRight.ShootPlasmaStep1();
    }

    [ReadsEntry("ShootMainWeaponHead")] public void ShootMainWeaponHead() => Volley(bossMainWeanponHead);

    [ReadsEntry("ShootBulletSole")]
    public void ShootBulletSole()
    {
        // Kept apart from the horn's bulletData, and opened two seconds after the call.
        bossMainWeanponHead.bulletDataSole = GetBulletDataAction(nameof(ShootBulletSole));
        bossMainWeanponHead.ShootBulletSoleStep1();
    }

    public void ShootSpitFire() => bossSpitFire.SpitFireStep1();
}

/// <summary>
/// OnScreen refuses hits off the screen and while immune.
/// </summary>
public sealed class BossBoLanCutCollision() : BossClanWarCollision(ClanWarHits.OnScreen);
