/*
 * Fires two skill guns of its own, stretched to the skill's length, and swaps the main guns for
 * others during the auto skill. StopActiveSkill reaches the two guns through EndActiveSkill. The
 * auto skill takes timeDuration plus half a second of change at either end, and EndAutoSkill gives
 * the main guns back even when the run is cut short.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Breathes fire from its nose and lets more rise from below.</summary>
public sealed class Aircraft15FirePhoenix : MergedShip, ILevelsFrom<AirC15FirePhoenixSheetSource>
{
    public BrxShotCtrl activeSkillBrxShotCtrl1 = null!;
    public BrxShotCtrl activeSkillBrxShotCtrl2 = null!;

    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC15FirePhoenixSheetSource.Get(row).mainweapon_power1),
        new(Auto1, TypeGunPlayerShotBulletHell.AutoSkillPower, row => AirC15FirePhoenixSheetSource.Get(row).autoSkill_Power1),
        new(Skill1, TypeGunPlayerShotBulletHell.ActiveSkillGunPower, row => AirC15FirePhoenixSheetSource.Get(row).activeSkill_power1),
    ];

    protected override void ShootActiveSkill()
    {
        LeadIn();
        Stretch(activeSkillBrxShotCtrl1);
        // Lines stay whole: 50 bullets in 5 ways, for a skill stretched from 4 to 5 seconds,
        // become 5 * ceiling(12.5) = 65. Stretch counts from the remembered number, so repeated
        // use does not add up.
        Stretch(activeSkillBrxShotCtrl2, numberWay: 5);
        activeSkillBrxShotCtrl1.StartIfIdle();
        activeSkillBrxShotCtrl2.StartIfIdle();
    }

    /// <summary>
    /// Also runs before each use and with no skill going, so it must do no harm to idle guns.
    /// </summary>
    protected override void EndActiveSkill()
    {
        activeSkillBrxShotCtrl1.CeaseFire();
        activeSkillBrxShotCtrl2.CeaseFire();
    }
}

/// <summary>Phoenix fire and the two side guns take the main guns' place.</summary>
public sealed class Aircraft15AutoSkill : ShipAutoSkill<Aircraft15FirePhoenix>
{
    public Aircraft1AutoSkillGun aircraft15AutoSkillGun = null!;

    private const float SecondsToChange = 0.5f;

    protected override IEnumerator StartAutoSkill()
    {
        yield return Wait.Seconds(SecondsToChange);
        // The right side is assigned first: the main guns rest before the setter of GunsAreOut
        // fires the skill's gun.
        GunsAreOut = aircraft.MainGunRests = true;
        aircraft15AutoSkillGun.StartAction(timeDuration, aircraft);
        yield return Wait.Seconds(timeDuration);
        GunsAreOut = false;
        // The main guns are back for the last half second, while the run itself still goes on.
        EndAutoSkill();
        yield return Wait.Seconds(SecondsToChange);
    }

    protected override void EndAutoSkill() => aircraft.MainGunRests = false;
}
