namespace Quorvel.Game.Combat;

// How hard each gun hits: its table's row at its level, times its bonuses. Worked out when asked, so no bonus counts twice.
public abstract partial class Aircraft
{
    /// <summary>Slow, critical and burn chances that its bullets carry.</summary>
    public SpecialDamage Special;

    private static readonly (string Name, TypeGunPlayerShotBulletHell Gun)[] CommonPowers =
    [
        ("mainWeaponPower", TypeGunPlayerShotBulletHell.AircraftMainPower), ("secondWeaponPower", TypeGunPlayerShotBulletHell.AircraftSecondPower),
        ("autoSkillBulletPower", TypeGunPlayerShotBulletHell.AutoSkillPower), ("powerGunActiveSkill", TypeGunPlayerShotBulletHell.ActiveSkillGunPower),
    ];

    private float? _skillFactorOfWing;

    public int mainWeaponPowerLevel { get; private set; }
    public int secondWeaponPowerLevel { get; private set; }
    public int activeSkillLevel { get; private set; }
    public int AutoSkillLevel { get; private set; }
    public int damageCrashLevel { get; private set; }

    public float MainWeaponPowerPercent { get; private set; } = 1;
    public float SecondWeaponPowerPercent { get; private set; } = 1;
    public float activeSkillPowerPercent { get; private set; } = 1;
    public float autoSkillPowerPercent { get; private set; } = 1;

    public int mainWeaponPowerBase => LoadMainWeaponPowerData();
    public int mainWeaponPower => (int)(PlainMainPower * (isSupperAttack ? coeffSupperAttack : 1));
    public int secondWeaponPowerBase => LoadSecondWeaponPowerData();
    public int secondWeaponPower => (int)(SecondWeaponPowerPercent * secondWeaponPowerBase);
    public int powerGunActiveSkillBase => LoadActiveSkillData();
    public int powerGunActiveSkill => (int)(SkillFactor * powerGunActiveSkillBase);
    public int autoSkillBulletPowerBase => LoadAutoSkillData();
    public int autoSkillBulletPower => (int)(autoSkillPowerPercent * autoSkillBulletPowerBase);
    public int damageCrash => LoadDamageCrashData();

    /// <summary>The further powers of a ship with several guns of one kind.</summary>
    protected virtual NamedPower[] MorePowers => [];

    /// <summary>The main gun's power, whether a super attack runs or not.</summary>
    protected int PlainMainPower => (int)(MainWeaponPowerPercent * mainWeaponPowerBase);

    /// <summary>Its skill keeps the bonus of its stars when a wing borrows it.</summary>
    protected virtual bool LendsStars => false;

    private float SkillFactor => _skillFactorOfWing ?? activeSkillPowerPercent;

    public virtual void AddMainWeaponPowerLevel(int amount, bool sendData = false)
    {
        mainWeaponPowerLevel = RowNumber(mainWeaponPowerLevel + amount);
        if (sendData) CoopRelay.Send(RelayCode.PowerUp, amount);
    }

    public virtual void AddSecondWeaponPowerLevel(int amount) => secondWeaponPowerLevel = RowNumber(secondWeaponPowerLevel + amount);

    public virtual void AddActiveSkillLevel(int amount) => activeSkillLevel = RowNumber(activeSkillLevel + amount);

    public virtual void AddAutoSkillPowerLevel(int amount) => AutoSkillLevel = RowNumber(AutoSkillLevel + amount);

    public virtual void AddDamageCrashLevel(int amount) => damageCrashLevel = RowNumber(damageCrashLevel + amount);

    public virtual void ChangeMainWeaponPowerPercent(float amount, bool sendToServer = false)
    {
        MainWeaponPowerPercent = Sum(MainWeaponPowerPercent, amount);
        if (sendToServer) CoopRelay.Send(RelayCode.PowerUp, (int)MathF.Round(amount * 100));
    }

    public virtual void ChangeSecondWeaponPowerPercent(float amount) => SecondWeaponPowerPercent = Sum(SecondWeaponPowerPercent, amount);

    public virtual void ChangeActiveSkillPowerPercent(float amount) => activeSkillPowerPercent = Sum(activeSkillPowerPercent, amount);

    public virtual void ChangeAutokillPowerPercent(float amount) => autoSkillPowerPercent = Sum(autoSkillPowerPercent, amount);

    /// <summary>A wing borrows the ship's skill: it hits with this share of the table's power, without bonuses and stars.</summary>
    public virtual void ChangeActivePowerByWing(float percent) => _skillFactorOfWing = LendsStars ? percent : percent / (1 + percentBonusDamageByStar);

    public virtual void RestoreActivePowerByWing() => _skillFactorOfWing = null;

    /// <summary>No chance of anything; ranks and engines raise them.</summary>
    public void InitSpecialPower() => Special = new SpecialDamage { percentValueSlowEnemy = 1, percentCritDamage = 100, percentBurnByHP = 1 };

    public virtual GunPower? PowerOf(TypeGunPlayerShotBulletHell gun) => gun switch
    {
        TypeGunPlayerShotBulletHell.AircraftMainPower => new GunPower(mainWeaponPower, mainWeaponPowerBase, Special),
        TypeGunPlayerShotBulletHell.AircraftSecondPower => new GunPower(secondWeaponPower, secondWeaponPowerBase, Special),
        TypeGunPlayerShotBulletHell.ActiveSkillGunPower => new GunPower(powerGunActiveSkill, powerGunActiveSkillBase, Special),
        TypeGunPlayerShotBulletHell.AutoSkillPower => new GunPower(autoSkillBulletPower, autoSkillBulletPowerBase, Special),
        _ => null,
    };

    /// <summary>What every blade, field, wave and beam of the ship carries. A partner's hurt nobody here.</summary>
    public BulletDataBase MakeRecord(BulletDataBase record, GunPower power)
    {
        // Both for the pilot's forte, which asks for the ship's own weapons and how far they reach.
        (record.typeGunPlayer, record.startPos) = (TypeGunPlayerShotBulletHell.AircraftMainPower, Object.Position);
        return playerInitScript.IsTeammate ? record.Fill(0, 0) : record.Fill(power.Total, power.Base);
    }

    public virtual GunPower? GetPower(string name)
    {
        if (SlotOf(name) is { } slot) return slot.GetPower(name);

        return name switch
        {
            nameof(damageHeatMissile) => new GunPower(damageHeatMissile, damageHeatMissile),
            nameof(damageWaveCutter) => new GunPower(damageWaveCutter, damageWaveCutter),
            _ => null,
        };
    }

    protected GunPower PowerOf(NamedPower power)
    {
        var (level, factor) = power.Gun switch
        {
            TypeGunPlayerShotBulletHell.AircraftSecondPower => (secondWeaponPowerLevel, SecondWeaponPowerPercent),
            TypeGunPlayerShotBulletHell.ActiveSkillGunPower => (activeSkillLevel, SkillFactor),
            TypeGunPlayerShotBulletHell.AutoSkillPower => (AutoSkillLevel, autoSkillPowerPercent),
            _ => (mainWeaponPowerLevel, MainWeaponPowerPercent),
        };
        var bare = power.OfRow(RowNumber(level));
        return new GunPower((int)(factor * WithStars(bare)), power.HasBareBase ? bare : WithStars(bare), Special);
    }

    // What a bonus that has gone leaves of itself in the last digit would cost a point of power.
    internal static float Sum(float percent, float amount) => MathF.Round(percent + amount, 5);

    private int LoadMainWeaponPowerData() => WithStars(RowOf(mainWeaponPowerLevel).MainPower);

    private int LoadSecondWeaponPowerData() => WithStars(RowOf(secondWeaponPowerLevel).SecondPower);

    private int LoadActiveSkillData() => WithStars(RowOf(activeSkillLevel).SkillPower);

    private int LoadAutoSkillData() => WithStars(RowOf(AutoSkillLevel).AutoSkillPower);

    private int LoadDamageCrashData() => WithStars(RowOf(damageCrashLevel).CrashDamage);

    private PowerSlot? SlotOf(string name)
    {
        foreach (var common in CommonPowers)
            if (common.Name == name) return new PowerSlot(this, common.Gun, null);
        foreach (var power in MorePowers)
            if (power.Name == name) return new PowerSlot(this, power.Gun, power);

        return null;
    }

    /// <summary>A power whose name was looked up once, not for every bullet.</summary>
    private readonly partial struct PowerSlot(Aircraft ship, TypeGunPlayerShotBulletHell gun, NamedPower? more) : IGetPower
    {
        public GunPower? GetPower(string name) => more == null ? ship.PowerOf(gun) : ship.PowerOf(more);
    }
}
