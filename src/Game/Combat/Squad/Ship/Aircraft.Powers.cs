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

    public int mainWeaponPowerBase => WithStars(RowOf(mainWeaponPowerLevel).MainPower);
    public int mainWeaponPower => (int)((int)(MainWeaponPowerPercent * mainWeaponPowerBase) * (isSupperAttack ? coeffSupperAttack : 1));
    public int secondWeaponPowerBase => WithStars(RowOf(secondWeaponPowerLevel).SecondPower);
    public int secondWeaponPower => (int)(SecondWeaponPowerPercent * secondWeaponPowerBase);
    public int powerGunActiveSkillBase => WithStars(RowOf(activeSkillLevel).SkillPower);
    public int powerGunActiveSkill => (int)(SkillFactor * powerGunActiveSkillBase);
    public int autoSkillBulletPowerBase => WithStars(RowOf(AutoSkillLevel).AutoSkillPower);
    public int autoSkillBulletPower => (int)(autoSkillPowerPercent * autoSkillBulletPowerBase);
    public int damageCrash => WithStars(RowOf(damageCrashLevel).CrashDamage);

    /// <summary>The further powers of a ship with several guns of one kind.</summary>
    protected virtual NamedPower[] MorePowers => [];

    private float SkillFactor => _skillFactorOfWing ?? activeSkillPowerPercent;

    public virtual void AddMainWeaponPowerLevel(int amount, bool sendData = false)
    {
        mainWeaponPowerLevel = Math.Max(0, mainWeaponPowerLevel + amount);
        if (sendData) CoopRelay.Send(RelayCode.PowerUp, amount);
    }

    public virtual void AddSecondWeaponPowerLevel(int amount) => secondWeaponPowerLevel = Math.Max(0, secondWeaponPowerLevel + amount);

    public virtual void AddActiveSkillLevel(int amount) => activeSkillLevel = Math.Max(0, activeSkillLevel + amount);

    public virtual void AddAutoSkillPowerLevel(int amount) => AutoSkillLevel = Math.Max(0, AutoSkillLevel + amount);

    public virtual void AddDamageCrashLevel(int amount) => damageCrashLevel = Math.Max(0, damageCrashLevel + amount);

    public virtual void ChangeMainWeaponPowerPercent(float amount, bool sendToServer = false)
    {
        MainWeaponPowerPercent += amount;
        if (sendToServer) CoopRelay.Send(RelayCode.PowerUp, (int)MathF.Round(amount * 100));
    }

    public virtual void ChangeSecondWeaponPowerPercent(float amount) => SecondWeaponPowerPercent += amount;

    public virtual void ChangeActiveSkillPowerPercent(float amount) => activeSkillPowerPercent += amount;

    public virtual void ChangeAutokillPowerPercent(float amount) => autoSkillPowerPercent += amount;

    /// <summary>A wing borrows the ship's skill: it hits with this share of the table's power, without bonuses and stars.</summary>
    public virtual void ChangeActivePowerByWing(float percent) => _skillFactorOfWing = percent / (1 + percentBonusDamageByStar);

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

    public virtual GunPower? GetPower(string name)
    {
        foreach (var common in CommonPowers)
            if (common.Name == name) return PowerOf(common.Gun);
        foreach (var power in MorePowers)
            if (power.Name == name) return PowerOf(power);
        return name switch
        {
            nameof(damageHeatMissile) => new GunPower(damageHeatMissile, damageHeatMissile),
            nameof(damageWaveCutter) => new GunPower(damageWaveCutter, damageWaveCutter),
            _ => null,
        };
    }

    public virtual List<string> GetListPower() => [.. CommonPowers.Select(power => power.Name), .. MorePowers.Select(power => power.Name)];

    /// <summary>Each power's name with that of its value before bonuses.</summary>
    public virtual Dictionary<string, string> GetDictPower() => GetListPower().ToDictionary(name => name, name => name + "Base");

    private GunPower PowerOf(NamedPower power)
    {
        var (level, factor) = power.Gun switch
        {
            TypeGunPlayerShotBulletHell.AircraftSecondPower => (secondWeaponPowerLevel, SecondWeaponPowerPercent),
            TypeGunPlayerShotBulletHell.ActiveSkillGunPower => (activeSkillLevel, SkillFactor),
            TypeGunPlayerShotBulletHell.AutoSkillPower => (AutoSkillLevel, autoSkillPowerPercent),
            _ => (mainWeaponPowerLevel, MainWeaponPowerPercent),
        };
        var plain = WithStars(power.OfRow(RowNumber(level)));
        return new GunPower((int)(factor * plain), plain, Special);
    }
}
