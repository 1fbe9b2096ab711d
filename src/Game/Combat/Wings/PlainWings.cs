namespace Quorvel.Game.Combat;

// The wings that the hangar sells. Class numbers are not type numbers from 13 on.

/// <summary>Volleys rise from the bottom of the screen.</summary>
public sealed class Wing1OfJustice : Wing, IPowersFrom<WingOfJustice1SheetSource>;

/// <summary>A flock of birds.</summary>
public sealed class Wing2OfRedomption : Wing, IPowersFrom<WingOfRedemption2SheetSource>;

/// <summary>A circle of blades.</summary>
public sealed class Wing3OfResolution : Wing, IPowersFrom<WingOfResolution3SheetSource>, IBladeWing
{
    public GunPower BladePower => new(mainWeaponPower, mainWeaponPowerBase);
}

/// <summary>A blast over the whole screen.</summary>
public sealed class Wing4OfDestruction : Wing, IPowersFrom<WingOfDestruction4SheetSource>;

/// <summary>A bell that nothing gets through, and homing missiles.</summary>
public partial class Wing5OfGrace : Wing, IPowersFrom<WingOfGrace5SheetSource>
{
    /// <summary>Seconds that a missile's hit slows an enemy.</summary>
    public float timeSlow = 2;
}

/// <summary>Portals.</summary>
public class Wing6OfTheVoid : Wing, IPowersFrom<WingOfVoid6SheetSource>;

/// <summary>The huntress, and her archers.</summary>
public sealed class Wing7OfArtemis : Wing, IPowersFrom<WingOfArtemis7SheetSource>;

/// <summary>One heal.</summary>
public sealed class Wing8OfLastStand : Wing, IRepairWing
{
    public int restoreHP_power => mainWeaponPower;

    protected override int PowerAt(ref int level) => TableLevels.Row(WingOfLastStand8SheetSource.GetDictionary(), ref level).restoreHP_power;
}

/// <summary>The ship's own skill, for free.</summary>
public sealed class Wing9OfTheIllusion : Wing, IIllusionWing
{
    public float ratioPowerSkill =>
        RowOf(WingOfIllusion9SheetSource.GetDictionary()).ratio_power
            * (Squad.AcObject.tier == 2 ? RowOf(WingOfIllusion9SheetSource.GetDictionary()).ratio_with_t2 : 1) * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfIllusion9SheetSource.GetDictionary(), ref level).ratio_power);
}

/// <summary>Heals from the first hit on an enemy.</summary>
public sealed class Wing10OfTranfusion : Wing, IHealingWing
{
    public float percentHPRestorePerSecond => RowOf(WingOfTransfusion10SheetSource.GetDictionary()).healingRatio_power * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfTransfusion10SheetSource.GetDictionary(), ref level).healingRatio_power);
}

/// <summary>A shield with points of its own.</summary>
public sealed class Wing11OfCrystalShield : Wing, IShieldWing
{
    public int HpShield => mainWeaponPower;

    protected override int PowerAt(ref int level) => TableLevels.Row(WingOfCrystalShield11SheetSource.GetDictionary(), ref level).shield_power;
}

/// <summary>Less damage.</summary>
public sealed class Wing12OfSilverArmor : Wing, IArmourWing
{
    public float reductionDamage => RowOf(WingOfSilverArmor12SheetSource.GetDictionary()).reduction_power * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfSilverArmor12SheetSource.GetDictionary(), ref level).reduction_power);
}

/// <summary>A ghost of the squad.</summary>
public sealed class Wing13OfHoloGranny : Wing, IHologramWing
{
    public float ratioPower =>
        RowOf(WingOfHoloGranny13SheetSource.GetDictionary()).ratio_power
            * (Squad.AcObject.tier == 2 ? RowOf(WingOfHoloGranny13SheetSource.GetDictionary()).ratio_with_tier2 : 1) * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfHoloGranny13SheetSource.GetDictionary(), ref level).ratio_power);
}

/// <summary>Fighters that shoot, then ram.</summary>
public sealed class Wing14OfKamikaze : Wing, IPowersFrom<WingOfKamikaze14SheetSource>, ICrashWing
{
    public int crashPower => WithBonuses(RowOf(WingOfKamikaze14SheetSource.GetDictionary()).crash_power);

    public GunPower CrashPower => new(crashPower, crashPower);
}

/// <summary>A cap on the damage that the ship takes.</summary>
public sealed class Wing15OfGranite : Wing, IDamageCapWing
{
    public float HPMaxLostRatio => RowOf(WingOfGranite15SheetSource.GetDictionary()).damagelimit_power / mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfGranite15SheetSource.GetDictionary(), ref level).damagelimit_power);
}

/// <summary>Faster guns, and nothing touches the ship.</summary>
public sealed class Wing16OfNitroman : Wing, INitroWing
{
    public float speedBonusPower => RowOf(WingOfNitroman16SheetSource.GetDictionary()).speedbonus_power * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfNitroman16SheetSource.GetDictionary(), ref level).speedbonus_power);
}
