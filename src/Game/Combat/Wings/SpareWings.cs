namespace Quorvel.Game.Combat;

// The wings of LentWingEnum: the hangar has none of them.

/// <summary>Seeking spears.</summary>
public sealed class Wing17OfHunter : Wing, IPowersFrom<WingOfHunter17SheetSource>;

/// <summary>Covering fire from both sides.</summary>
public sealed class Wing18OfSupporter : Wing, IPowersFrom<WingOfSupporter18SheetSource>;

/// <summary>Health paid for power; a merged ship gains less.</summary>
public sealed class Wing19OfBerserker : Wing, IBerserkWing
{
    public float percentHPLost => RowOf(WingOfBerserker19SheetSource.GetDictionary()).percentHPlost / mainWeaponPowerPercent;

    public float PowerBonus => Squad.AcObject.tier == 1 ? 1 : 0.3f;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfBerserker19SheetSource.GetDictionary(), ref level).percentHPlost);
}

/// <summary>Thorns, and nothing touches the ship.</summary>
public sealed class Wing20OfArmordillo : Wing, ICrashWing
{
    public GunPower CrashPower => new(mainWeaponPower, mainWeaponPowerBase);

    protected override int PowerAt(ref int level) => TableLevels.Row(WingOfArmordillo20SheetSource.GetDictionary(), ref level).crashdamage_power;
}

/// <summary>Heals from the first hit on the ship.</summary>
public sealed class Wing21OfWolverine : Wing, IHealingWing
{
    public float percentHPRestorePerSecond => RowOf(WingOfWolverine21SheetSource.GetDictionary()).ratiohealing_power * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfWolverine21SheetSource.GetDictionary(), ref level).ratiohealing_power);
}

/// <summary>Heals every second.</summary>
public sealed class Wing22OfElysium : Wing, IHealingWing
{
    public float percentHPRestorePerSecond => RowOf(WingOfElysium22SheetSource.GetDictionary()).ratiohealing_power * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfElysium22SheetSource.GetDictionary(), ref level).ratiohealing_power);
}

/// <summary>Slashes that cut through.</summary>
public sealed class Wing23OfSwordman : Wing, IPowersFrom<WingOfSwordman23SheetSource>;

/// <summary>A flame gun, and a shield for one hit.</summary>
public sealed class Wing24OfOverhead : Wing, IPowersFrom<WingOfOverhead24SheetSource>;

/// <summary>Slashes, and healing from the first hit on the ship.</summary>
public sealed class WingBlackWolverine : Wing, IPowersFrom<WingOfBlackWolverineSheetSource>, IHealingWing
{
    public float percentHPRestorePerSecond => RowOf(WingOfBlackWolverineSheetSource.GetDictionary()).ratio_heal * Stars * mainWeaponPowerPercent;
}

/// <summary>A flame gun, a shield for one hit, and healing.</summary>
public sealed class WingOverlysium : Wing, IPowersFrom<WingOfOverlysiumSheetSource>, IHealingWing
{
    public float percentHPRestorePerSecond => RowOf(WingOfOverlysiumSheetSource.GetDictionary()).ratio_heal * Stars * mainWeaponPowerPercent;
}

/// <summary>Covering fire and thorns, and nothing touches the ship.</summary>
public sealed class WingSupportArmor : Wing, IPowersFrom<WingOfSupportArmorSheetSource>, ICrashWing
{
    public int crash_power => WithBonuses(RowOf(WingOfSupportArmorSheetSource.GetDictionary()).crash_power);

    public GunPower CrashPower => new(crash_power, crash_power);
}

/// <summary>Seeking spears, and health paid for power.</summary>
public sealed class WingBerserkHunter : Wing, IPowersFrom<WingOfBerserkHunterSheetSource>, IBerserkWing
{
    public float percentHPLost => RowOf(WingOfBerserkHunterSheetSource.GetDictionary()).maxHPLost / Stars / mainWeaponPowerPercent;

    public float PowerBonus => 1;
}
