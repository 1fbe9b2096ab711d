/*
 * Ties the ship's long attacks to the objects that carry them out: the skill to a storm, the super
 * attack to a laser, the auto skill to a lightning device. The ship passes itself along, so that
 * they take their power from it. EndActiveSkill takes down storm and shield together.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Calls a storm that strikes everybody on the screen.</summary>
public sealed class Aircraft19Apocalypse : MergedShip, ILevelsFrom<AirC19ApocalypseSheetSource>
{
    public Aircraft19ThunderGodWrath activeSkill = null!;
    public Aircraft10SupperAttack aircraft10SupperAttack = null!;

    /// <summary>
    /// Auto1 is also the name that autoSkillBulletPower1 asks for, and the auto skill hands that
    /// power to the lightning.
    /// </summary>
    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC19ApocalypseSheetSource.Get(row).mainweapon_power1),
        new(Auto1, TypeGunPlayerShotBulletHell.AutoSkillPower, row => AirC19ApocalypseSheetSource.Get(row).autoSkill_power1),
    ];

    protected override bool LendsStars => true;

    protected override (float Seconds, float Hits) SuperRhythm => (aircraft10SupperAttack.bulletPlayerValue.timeIntervalDamage, 1);

    public override void ShotSuperAttack() => aircraft10SupperAttack.SetPower(this).ActiveLaser();

    public override void StopShotSuperAttack() => aircraft10SupperAttack.DeActiveLaser();

    protected override void ShootActiveSkill()
    {
        UseSkillShield();
        LeadIn(() => activeSkill.StartShootThunder(this));
        EndAfterSkillTime();
    }

    protected override void EndActiveSkill()
    {
        activeSkill.EndThunder();
        EndSkillShield();
    }
}

/// <summary>The field of lightning, and a gun that fires on after it.</summary>
public sealed class Aircraft19AutoSkill : ShipAutoSkill<Aircraft19Apocalypse>
{
    public Aircraft10ThunderBoltDevice aircraftThunderBoltDevice = null!;

    private float SecondsOfGun => AircraftSheetSource.Get((int)aircraft.AircraftType).skill_auto[2];

    protected override IEnumerator StartAutoSkill()
    {
        // The guns come out, and timeDuration begins to count, only when this opening is through.
        yield return aircraftThunderBoltDevice.StartShootLightning1(aircraft, aircraft.autoSkillBulletPower1);
        GunsAreOut = true;
        yield return Wait.Seconds(timeDuration);
        aircraftThunderBoltDevice.EndShootLightning();
        // The lightning is over, but the routine lasts on for the gun: with 8 seconds of gun and a
        // timeDuration of 5, that is 3 more.
        yield return Wait.Seconds(SecondsOfGun - timeDuration);
    }

    protected override void EndAutoSkill() => aircraftThunderBoltDevice.EndShootLightning();
}
