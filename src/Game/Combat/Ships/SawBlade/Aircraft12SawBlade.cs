using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Saws that go from enemy to enemy, and saws that bounce round the screen.</summary>
public sealed class Aircraft12SawBlade : ShipModel, ILevelsFrom<AirC12SawBladeSheetSource>
{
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
