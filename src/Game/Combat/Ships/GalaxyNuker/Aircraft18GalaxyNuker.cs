using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Empties its star reactor forwards.</summary>
public sealed class Aircraft18GalaxyNuker : MergedShip, ILevelsFrom<AirC18GalaxyNukerSheetSource>
{
    public int ShieldHealth => WithStars(AirC18GalaxyNukerSheetSource.Get(RowNumber(levelAircraft)).autoSkill_shieldHp);

    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC18GalaxyNukerSheetSource.Get(row).mainweapon_power1),
        new(Auto1, TypeGunPlayerShotBulletHell.AutoSkillPower, row => AirC18GalaxyNukerSheetSource.Get(row).autoSkill_power1),
        // No column of the table feeds it: a shot that asks for it does no damage.
        new(Skill1, TypeGunPlayerShotBulletHell.ActiveSkillGunPower, _ => 0),
    ];

    protected override bool LendsStars => true;
}

/// <summary>The titan's shield and the crusher at once.</summary>
public sealed class Aircraft18AutoSkill : ShipAutoSkill<Aircraft18GalaxyNuker>
{
    public Aircraft13Shield shield = null!;
    public Aircraft8StarbombShieldBurst aircraft8StarbombShieldBurst = null!;

    protected override IEnumerator StartAutoSkill()
    {
        shield.ResetData(aircraft, aircraft.ShieldHealth, aircraft.autoSkillBulletPower1);
        aircraft8StarbombShieldBurst.StartActionStep1(aircraft, aircraft.AutoSkillPower);
        yield return Wait.Seconds(timeDuration);
    }

    protected override void EndAutoSkill() => shield.DeActiveShield();
}
