namespace Quorvel.Game.Combat;

public abstract partial class Aircraft
{
    public BrxShotCtrl? superAttackBrxShotCtrl;
    public VelkorShootSetData[] listGunSupperAttack = [];
    public string spriteSuperAttack = "";
    public string soundSupperAttack = "";

    /// <summary>How much stronger than the main gun the super attack is.</summary>
    public float efficiencySuper = 1;
    public float powerStatSuper = 2;

    public int UsingSkillNumber { get; private set; }
    public float UsingSkillTime { get; private set; }
    public float UsingSkillCountdownTime { get; private set; }
    public float timeBonusUsingSkillTime { get; private set; }
    public bool isSupperAttack { get; private set; }
    public float coeffSupperAttack { get; private set; } = 1;

    /// <summary>The attack power-up in force; bullets look stronger with it.</summary>
    public float BonusAtkPowerUp { get; set; }

    /// <summary>Seconds that the active skill lasts.</summary>
    public float SkillSeconds => UsingSkillTime + timeBonusUsingSkillTime;

    /// <summary>Told with the uses left.</summary>
    public event Action<int>? onUsingSkillNumberChange;

    public void ChangeUsingSkillNumber(int amount)
    {
        UsingSkillNumber = Math.Max(0, UsingSkillNumber + amount);
        onUsingSkillNumberChange?.Invoke(UsingSkillNumber);
    }

    public void ChangeUsingSkillCountdownTime(float amount) => UsingSkillCountdownTime = MathF.Max(0, UsingSkillCountdownTime + amount);

    public void IncreaseRangeCollectItem(float amount)
    {
        if (rangeColletItem != null) rangeColletItem.Radius += rangeColletItem.Radius * amount;
    }

    public void ActivePowerupShield()
    {
        if (PowerUpShield.Alive()) PowerUpShield.Active = true;
    }

    public void DeactivePowerupShield()
    {
        if (PowerUpShield.Alive()) PowerUpShield.Active = false;
    }

    public virtual void ShootPowerupSuperAttack()
    {
        if (superAttackBrxShotCtrl == null || isSupperAttack) return;
        StopShootMainWeapon();
        isSupperAttack = true;
        coeffSupperAttack = SuperAttackFactor();
        foreach (var shot in listGunSupperAttack)
            (shot.playerInitScript, shot.typeGunPlayerShotBulletHell) = (playerInitScript, TypeGunPlayerShotBulletHell.AircraftMainPower);
        if (soundSupperAttack.Length > 0) Sound.PlayOn("General", soundSupperAttack);
        superAttackBrxShotCtrl.StartShotRoutine();
    }

    public virtual void StopShootPowerupSuperAttack()
    {
        if (!isSupperAttack) return;
        ResetShootPowerupSuperAttack();
        if (Object.ActiveInTree) ShootMainWeapon();
    }

    /// <summary>Ends the super attack and leaves the guns silent.</summary>
    public void ResetShootPowerupSuperAttack()
    {
        isSupperAttack = false;
        superAttackBrxShotCtrl?.StopShotRoutine();
    }

    // Bullets a second times power stay those of the main gun, times what the ship is good for.
    private float SuperAttackFactor()
    {
        var main = BulletsPerSecond(mainWeaponBrxShotCtrl, listMainWeaponBrxSetData);
        var super = BulletsPerSecond(superAttackBrxShotCtrl!, listGunSupperAttack);
        return super <= 0 ? 1 : efficiencySuper * powerStatSuper * main / super;
    }

    private static float BulletsPerSecond(BrxShotCtrl gun, VelkorShootSetData[] shots)
    {
        var (bullets, seconds) = (0, 0f);
        foreach (var shot in shots)
            if (shot.Object.Active) bullets += shot.m_bulletNum;
        foreach (var entry in gun.m_shotList) seconds += entry.m_afterDelay;
        return seconds <= 0 ? 0 : bullets / seconds;
    }

    private void TakeSkillSettings()
    {
        var row = AircraftSheetSource.Get((int)AircraftType);
        (UsingSkillTime, UsingSkillCountdownTime, UsingSkillNumber) = (row.using_skill_time, row.using_skill_cooldown_time, 0);
        ChangeUsingSkillNumber(row.using_skill_number);
        if (row.efficiencySuper > 0) efficiencySuper = row.efficiencySuper;
    }
}
