namespace Quorvel.Game.Bosses;

/// <summary>The firefly's lantern: it aims, or lets plasma go.</summary>
public sealed class BossDomDomChuaTargetGun() : PhaseGun(toFire: SecondsToFire)
{
    private const float SecondsToFire = 1.36f, SecondsToDim = 1;

    public IReadOnlyList<BulletData> bulletDataPlasma { get; set; } = [];

    public override void ShootMainWeaponStep3() => End(bulletData);

    public void ShootPlasmaStep1()
    {
        ShowCharge();
        ShootPlasmaStep2();
    }

    public void ShootPlasmaStep2() => this.After(SecondsToFire, gun => gun.Open(gun.bulletDataPlasma));

    public void ShootPlasmaStep3() => End(bulletDataPlasma);

    private void End(IReadOnlyList<BulletData> guns)
    {
        Silence(guns);
        this.After(SecondsToDim, gun => gun.HideCharge());
    }
}

/// <summary>The firefly's mouth.</summary>
public sealed class BossDomDomChuaMainWeaponCenter() : PhaseGun(toStep2: 0.2f, toIdle: 0);

/// <summary>Its launchers, left and right.</summary>
public sealed class BossDomDomMainWeaponLeftRight() : PhaseGun(toFire: 0.6f, toIdle: 0.6f);

/// <summary>Its lenses, left and right.</summary>
public sealed class BossDomDomChuaLaserGunLeftRight() : PhaseGun(toFire: 0.6f, toIdle: 0.6f);

/// <summary>Its feelers, each with its glow.</summary>
public sealed class BossDomDomChuaMainWeaponRau() : PhaseGun(toFire: 2, toStop: 0.3f);
