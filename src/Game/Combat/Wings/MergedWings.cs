/*
 * Supplies the numbers for wings that join two skills. Each reads its own table row and offers the
 * values through small interfaces such as IHealingWing or IShieldWing, which the matching effects
 * read as Numbers. Whole amounts go through WithBonuses, while ratios are multiplied or divided by
 * the power percent directly.
 */
namespace Quorvel.Game.Combat;

// The wings that are merged from two others.

/// <summary>Justice and Silver Armour.</summary>
public sealed class WingValkyrie : Wing, IPowersFrom<WingOfValkyrieSheetSource>, IArmourWing
{
    /// <summary>
    /// A table value of 0.1 at a power percent of 1.5 takes off 0.15.
    /// </summary>
    public float reductionDamage => RowOf(WingOfValkyrieSheetSource.GetDictionary()).reduction_power * mainWeaponPowerPercent;
}

/// <summary>The Void and Transfusion.</summary>
public sealed class WingNullSphere : Wing6OfTheVoid, IHealingWing
{
    public float percentHPRestorePerSecond => RowOf(WingOfNullSphereSheetSource.GetDictionary()).healingRatio_power * mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => TableLevels.Row(WingOfNullSphereSheetSource.GetDictionary(), ref level).mainweapon_power;
}

/// <summary>The Last Stand and Redemption.</summary>
public sealed class WingLastRedemption : Wing, IPowersFrom<WingOfLastRedemptionSheetSource>, IRepairWing
{
    public int restoreHP_power => WithBonuses(RowOf(WingOfLastRedemptionSheetSource.GetDictionary()).restoreHP_power);
}

/// <summary>Illusion and Destruction.</summary>
public sealed class WingHallucinate : Wing, IPowersFrom<WingOfHallucianteSheetSource>, IIllusionWing
{
    public float ratioPowerSkill => RowOf(WingOfHallucianteSheetSource.GetDictionary()).ratio_power * mainWeaponPowerPercent;
}

/// <summary>Grace and Resolution.</summary>
public sealed class WingGracelution : Wing5OfGrace, IBladeWing
{
    public int mainWeaponPowerBlade => WithBonuses(RowOf(WingOfGracelutionSheetSource.GetDictionary()).mainweapon_power);

    /// <summary>
    /// The first value carries the bonuses, the second is the plain one from the table.
    /// </summary>
    public GunPower BladePower => new(mainWeaponPowerBlade, RowOf(WingOfGracelutionSheetSource.GetDictionary()).mainweapon_power);

    /// <summary>
    /// The row holds two powers: this second one is the wing's own, and mainweapon_power belongs to
    /// the blades.
    /// </summary>
    protected override int PowerAt(ref int level) => TableLevels.Row(WingOfGracelutionSheetSource.GetDictionary(), ref level).mainweapon_power2;
}

/// <summary>Artemis and the Crystal Shield.</summary>
public sealed class WingArtemisShield : Wing, IPowersFrom<WingOfArtemisShieldSheetSource>, IShieldWing
{
    public int HpShield => WithBonuses(RowOf(WingOfArtemisShieldSheetSource.GetDictionary()).shield_power);
}

/// <summary>The hologram and Granite.</summary>
public sealed class WingHoloGranite : Wing, IHologramWing, IDamageCapWing
{
    public float ratioPower => RowOf(WingOfHoloGraniteSheetSource.GetDictionary()).ratio_power * Stars * mainWeaponPowerPercent;

    /// <summary>
    /// Divided where ratioPower is multiplied, because a smaller share lost is the better one: a
    /// limit of 0.5 with Stars at 1.25 and a percent of 1 becomes 0.4. Neither divisor may be zero.
    /// </summary>
    public float HPMaxLostRatio => RowOf(WingOfHoloGraniteSheetSource.GetDictionary()).ratio_damagelimit / Stars / mainWeaponPowerPercent;

    protected override int PowerAt(ref int level) => Percent(TableLevels.Row(WingOfHoloGraniteSheetSource.GetDictionary(), ref level).ratio_power);
}

/// <summary>Kamikaze and Nitroman.</summary>
public sealed class WingKamikaze_man : Wing, IPowersFrom<WingOfKamikazemanSheetSource>, ICrashWing, INitroWing
{
    public int crashPower => WithBonuses(RowOf(WingOfKamikazemanSheetSource.GetDictionary()).crash_power);

    /// <summary>
    /// Both values carry the bonuses here, unlike BladePower, whose second value is the plain one.
    /// </summary>
    public GunPower CrashPower => new(crashPower, crashPower);

    public float speedBonusPower => RowOf(WingOfKamikazemanSheetSource.GetDictionary()).speedbonus_power * Stars * mainWeaponPowerPercent;
}
