using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Sends carriers of ice into the crowd; its super attack is a cold flame.</summary>
public sealed class Aircraft9IceShard : ShipModel
{
    protected override int LevelCount => AirC9IceShardSheetSource.GetDictionary().Count;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC9IceShardSheetSource.Get(level);
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }

    protected override void ShootActiveSkill() => LeadIn(FireSkillGun);
}

/// <summary>Sends out the ice drone.</summary>
public sealed class Aircraft9AutoSkill : ShipAutoSkill<Aircraft9IceShard>
{
    public Aircraft9IceShardDroneSummon aircraft9IceShardDroneSummon = null!;

    /// <summary>Of the drone's way home.</summary>
    public float speed = 10;

    protected override Vector2 PickTarget() => Aircraft9IceShardDroneSummon.PickPlace();

    protected override IEnumerator StartAutoSkill()
    {
        aircraft9IceShardDroneSummon.StartShoot(Target, timeDuration, speed, aircraft);
        yield return Wait.Seconds(timeDuration);
    }
}
