using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Sends carriers of ice into the crowd; its super attack is a cold flame.</summary>
public sealed class Aircraft9IceShard : ShipModel, ILevelsFrom<AirC9IceShardSheetSource>
{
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
