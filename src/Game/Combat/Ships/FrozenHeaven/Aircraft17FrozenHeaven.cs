using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Its bullets bounce off the sides; its skill's stop at the first enemy and fire again from there.</summary>
public sealed class Aircraft17FrozenHeaven : MergedShip, ILevelsFrom<AirC17FrozenHeavenSheetSource>
{
    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC17FrozenHeavenSheetSource.Get(row).mainweapon_power1),
        new(Auto1, TypeGunPlayerShotBulletHell.AutoSkillPower, row => AirC17FrozenHeavenSheetSource.Get(row).autoSkill_Power1),
    ];

    protected override bool LendsStars => true;
}

/// <summary>The ice drone and the big saw share the work.</summary>
public sealed class Aircraft17AutoSkill : ShipAutoSkill<Aircraft17FrozenHeaven>
{
    public Aircraft9IceShardDroneSummon autoSkillIceDrone = null!;
    public Aircraft12SawBladeSawReflect autoSkillSaw = null!;
    public float speedDrone = 10;

    private const float SecondsToWindDown = 0.25f;

    protected override Vector2 PickTarget() => Aircraft9IceShardDroneSummon.PickPlace();

    protected override IEnumerator StartAutoSkill()
    {
        autoSkillIceDrone.StartShoot(Target, timeDuration, speedDrone, aircraft);
        autoSkillSaw.StartAction(timeDuration, aircraft, aircraft.autoSkillBulletPower1);
        yield return Wait.Seconds(timeDuration + SecondsToWindDown);
    }
}
