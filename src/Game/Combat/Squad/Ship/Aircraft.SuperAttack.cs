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

    /// <summary>The weapon has taken the main gun's place; one that must fly in first does so later than it begins.</summary>
    protected bool SuperAttackFires { get; private set; }

    /// <summary>So many hits in so many seconds, as the super attack is counted.</summary>
    protected virtual (float Seconds, float Hits) SuperRhythm => (PeriodOf(superAttackBrxShotCtrl), BulletsOf(listGunSupperAttack));

    /// <summary>Its super attack is so many whole times the main gun, and never less than once.</summary>
    protected virtual bool HasWholeFactor => false;

    /// <summary>What the main guns deal in a second.</summary>
    protected virtual float MainOutput => PlainMainPower * BulletsPerSecond(mainWeaponBrxShotCtrl, listMainWeaponBrxSetData);

    public virtual void ShootPowerupSuperAttack()
    {
        if (soundSupperAttack.Length > 0) SoundManager.SoundGeneral(soundSupperAttack);
        // Taken again, it is as strong as the main guns are by now.
        if (SuperAttackFires) TakeOver();
        if (isSupperAttack) return;

        (isSupperAttack, coeffSupperAttack) = (true, 1);
        BeginSuperAttack();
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
        isSupperAttack = SuperAttackFires = false;
        StopShotSuperAttack();
    }

    /// <summary>Switches the weapon on: at the start, and again after a silence.</summary>
    public virtual void ShotSuperAttack()
    {
        if (superAttackBrxShotCtrl is { shooting: false } gun) gun.StartShotRoutine();
    }

    public virtual void StopShotSuperAttack() => superAttackBrxShotCtrl?.StopShotRoutine();

    /// <summary>The power of one hit: the weapon deals what the main guns would, times what ship and pilot are good for.</summary>
    public float CalculatePowerSuperAttack()
    {
        var (seconds, hits) = SuperRhythm;
        return seconds > 0 && hits > 0 && MainOutput > 0 ? efficiencySuper * powerStatSuper * MainOutput * seconds / hits : PlainMainPower;
    }

    public virtual void CalculateCoeffSupperAttack()
    {
        coeffSupperAttack = PlainMainPower > 0 ? CalculatePowerSuperAttack() / PlainMainPower : 1;
        if (HasWholeFactor) coeffSupperAttack = MathF.Max(1, MathF.Floor(coeffSupperAttack + 0.001f));
    }

    protected virtual void BeginSuperAttack() => TakeOver();

    protected static float BulletsPerSecond(BrxShotCtrl gun, VelkorShootSetData[] shots) =>
        PeriodOf(gun) is > 0 and var seconds ? BulletsOf(shots, gun) / seconds : 0;

    protected static float PeriodOf(BrxShotCtrl? gun)
    {
        if (gun == null) return 0;
        var seconds = 0f;
        foreach (var entry in gun.m_shotList) seconds += entry.m_afterDelay;
        return seconds / gun.FireRate;
    }

    private void TakeOver()
    {
        StopShootMainWeapon();
        CalculateCoeffSupperAttack();
        SuperAttackFires = true;
        if (MayFire) ShotSuperAttack();
    }

    /// <summary>With a gun, of its whole list, which may play a shot several times.</summary>
    private static int BulletsOf(VelkorShootSetData[] shots, BrxShotCtrl? gun = null)
    {
        var bullets = 0;
        foreach (var shot in shots)
        {
            if (!shot.Object.Active) continue;
            var times = 0;
            if (gun != null)
                foreach (var entry in gun.m_shotList)
                    if (entry.m_shotObj == shot) times++;
            bullets += shot.m_bulletNum * Math.Max(1, times);
        }
        return bullets;
    }
}
