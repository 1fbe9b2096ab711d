/*
 * Fetches the guns that the current phase lists for a skill and starts the weapon part that fires
 * them. Volley finds the list by the name of the calling method, so renaming a skill cuts it off
 * from its entry, and a name without an entry gives an empty list.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The firefly: its lantern aims, its feelers weave, what its launchers throw splits, and its beams turn a corner.</summary>
public sealed class BossDomDomClanWarAction : ClanWarBoss
{
    public BossDomDomChuaTargetGun bossTargetGun = null!;
    public BossDomDomChuaMainWeaponCenter bossMainWeanponCenter = null!;
    public BossDomDomMainWeaponLeftRight bossMainWeanponLeftRight = null!;
    public BossDomDomChuaLaserGunLeftRight bossDomDomChuaLaserLeftRight = null!;
    public BossDomDomChuaMainWeaponRau bossMainWeanponRau = null!;

    [ReadsEntry("ShootTargetDuoi")] public void ShootTargetDuoi() => Volley(bossTargetGun);

    [ReadsEntry("ShootPlasma")]
    public void ShootPlasma()
    {
        // Kept apart from the lantern's bulletData, so that each attack silences its own guns. The
        // lantern reads it 1.36 seconds later, when it opens.
        bossTargetGun.bulletDataPlasma = GetBulletDataAction(nameof(ShootPlasma));
        bossTargetGun.ShootPlasmaStep1();
    }

    [ReadsEntry("ShootRau")] public void ShootRau() => Volley(bossMainWeanponRau);

    [ReadsEntry("ShootMainWeanponCenter")] public void ShootMainWeanponCenter() => Volley(bossMainWeanponCenter);

    [ReadsEntry("ShootMainWeanponLeftRight")] public void ShootMainWeanponLeftRight() => Volley(bossMainWeanponLeftRight);

    [ReadsEntry("ShootLaserLeftRight")] public void ShootLaserLeftRight() => Volley(bossDomDomChuaLaserLeftRight);
}

public sealed class BossDomDomClanWarCollision() : BossClanWarCollision(ClanWarHits.OnScreen);
