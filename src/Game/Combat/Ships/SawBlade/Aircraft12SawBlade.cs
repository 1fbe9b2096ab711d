using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Saws that go from enemy to enemy, and saws that bounce round the screen.</summary>
public sealed class Aircraft12SawBlade : ShipModel
{
    protected override int LevelCount => AirC12SawBladeSheetSource.GetDictionary().Count;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC12SawBladeSheetSource.Get(level);
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }

    protected override void ShootActiveSkill() => LeadIn(FireSkillGun);
}

/// <summary>Lets the big saw hunt.</summary>
public sealed class Aircraft12AutoSkill : ShipAutoSkill<Aircraft12SawBlade>
{
    public Aircraft12SawBladeSawReflect aircraft12SawBladeSawReflect = null!;

    protected override IEnumerator StartAutoSkill()
    {
        aircraft12SawBladeSawReflect.StartAction(timeDuration, aircraft, aircraft.AutoSkillPower);
        yield return Wait.Seconds(timeDuration);
    }
}
