namespace Quorvel.Game.Combat;

// For a few seconds a far stronger weapon takes the main gun's place. One that is no gun replaces the two shot operations and the factor.
public abstract partial class Aircraft
{
    public BrxShotCtrl? superAttackBrxShotCtrl;
    public VelkorShootSetData[] listGunSupperAttack = [];
    public string spriteSuperAttack = "";
    public string soundSupperAttack = "";

    /// <summary>How much stronger than the main gun the super attack is.</summary>
    public float efficiencySuper = 1;

    public float powerStatSuper => 2 + 0.5f * (Squad.PilotItem?.Rarity ?? 0);

    public bool isSupperAttack { get; private set; }

    /// <summary>The main power is so many times its own while the super attack runs.</summary>
    public float coeffSupperAttack { get; protected set; } = 1;

    public virtual void ShootPowerupSuperAttack()
    {
        if (isSupperAttack) return;
        StopShootMainWeapon();
        coeffSupperAttack = 1;
        CalculateCoeffSupperAttack();
        isSupperAttack = true;
        if (soundSupperAttack.Length > 0) SoundManager.SoundGeneral(soundSupperAttack);
        if (MayFire) ShotSuperAttack();
    }

    public virtual void StopShootPowerupSuperAttack()
    {
        if (!isSupperAttack) return;
        ResetShootPowerupSuperAttack();
        ShootMainWeapon();
    }

    /// <summary>Ends the super attack and leaves the guns silent.</summary>
    public virtual void ResetShootPowerupSuperAttack()
    {
        isSupperAttack = false;
        StopShotSuperAttack();
    }

    /// <summary>Switches the weapon on: at the start, and again after a silence.</summary>
    public virtual void ShotSuperAttack()
    {
        if (superAttackBrxShotCtrl is { shooting: false } gun) gun.StartShotRoutine();
    }

    public virtual void StopShotSuperAttack() => superAttackBrxShotCtrl?.StopShotRoutine();

    /// <summary>Bullets a second times power stay those of the main gun, times what the ship is good for.</summary>
    public virtual void CalculateCoeffSupperAttack()
    {
        if (superAttackBrxShotCtrl == null) return;
        var super = BulletsPerSecond(superAttackBrxShotCtrl, listGunSupperAttack);
        if (super > 0) coeffSupperAttack = efficiencySuper * powerStatSuper * BulletsPerSecond(mainWeaponBrxShotCtrl, listMainWeaponBrxSetData) / super;
    }

    protected static float BulletsPerSecond(BrxShotCtrl gun, VelkorShootSetData[] shots)
    {
        var (bullets, seconds) = (0, 0f);
        foreach (var shot in shots)
            if (shot.Object.Active) bullets += shot.m_bulletNum;
        foreach (var entry in gun.m_shotList) seconds += entry.m_afterDelay;
        return seconds <= 0 ? 0 : bullets * gun.FireRate / seconds;
    }
}
