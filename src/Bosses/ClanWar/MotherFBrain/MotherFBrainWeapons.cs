/*
 * Runs the timed weapons of one boss. The aimed gun and the moons' main gun follow PhaseGun's
 * steps, while the moons' second list has three steps of its own, the last of which no timer here
 * calls. A large moon goes through its whole cycle from ShowShieldStep1, and CeaseFire breaks it
 * off.
 */
namespace Quorvel.Game.Bosses;

/// <summary>The brain's aimed gun.</summary>
public sealed class BossMotherFBrainTargetGun() : PhaseGun(toFire: 2);

/// <summary>Its small moons, with two guns.</summary>
public sealed class BossMotherFBrainVeTinhNho() : PhaseGun(toFire: SecondsToFire)
{
    private const float SecondsToFire = 2;

    /// <summary>
    /// The same list as bulletData under another name, so PhaseGun's own steps fire and silence it.
    /// </summary>
    public IReadOnlyList<BulletData> bulletDataMainGun { get => bulletData; set => bulletData = value; }

    public IReadOnlyList<BulletData> bulletDataSecondGun { get; set; } = [];

    public void ShootSecondWeaponStep1()
    {
        ShowCharge();
        ShootSecondWeaponStep2();
    }

    public void ShootSecondWeaponStep2() => this.After(SecondsToFire, moons => moons.Open(moons.bulletDataSecondGun));

    public void ShootSecondWeaponStep3()
    {
        Silence(bulletDataSecondGun);
        HideCharge();
    }
}

/// <summary>Its ring of large moons.</summary>
public sealed class BossMotherFBrainVeTinhTo : Boss10VeTinhTo
{
    public BossMotherFBrainVeTinhToMainGun[] listVeTinhTo = [];
}

/// <summary>A large moon raises its shield, and fires from behind it.</summary>
public sealed class BossMotherFBrainVeTinhToMainGun : Behaviour, IWeapon
{
    public BrxShotCtrl? gun;
    public SceneObject effectShield = null!;
    public float timeShowShield = 4;

    private const float SecondsToFire = 0.75f;

    protected override void OnDisable() => CeaseFire();

    public void ShowShieldStep1()
    {
        effectShield.Active = true;
        this.After(SecondsToFire, moon => moon.ShowShieldStep2());
    }

    public void ShowShieldStep2()
    {
        ShootMainGun();
        // With the defaults the shield stands for 0.75 + 4 = 4.75 seconds, and the gun works
        // behind it for the last four.
        this.After(timeShowShield, moon => moon.ShowShieldStep3());
    }

    public void ShowShieldStep3()
    {
        StopShootMainGun();
        effectShield.Active = false;
    }

    public void ShootMainGun()
    {
        if (!InPlay || gun == null) return;
        gun.m_loop = true;
        gun.StartIfIdle();
    }

    public void StopShootMainGun() => gun?.StopShotRoutine();

    public void CeaseFire()
    {
        // The waiting steps go first, or a pending ShowShieldStep2 could start the gun again after
        // it was stopped.
        StopAll();
        ShowShieldStep3();
    }
}
