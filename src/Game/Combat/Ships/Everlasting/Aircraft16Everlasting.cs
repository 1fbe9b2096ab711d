/*
 * Sets up a merged ship whose extra powers and shield health are read from its sheet by row, and
 * whose active skill fires one gun after a lead-in. Its auto skill starts repair bots and shields
 * together, waits out its time, puts both away and leaves time for the shields' burst. The shared
 * DeactiveAutoSkill then ends the run, and does the same when it is broken off.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Drops bombs whose waves run across the whole screen.</summary>
public sealed partial class Aircraft16Everlasting : MergedShip, ILevelsFrom<AirC16EverlastingSheetSource>
{
    public int ShieldHealth => WithStars(AirC16EverlastingSheetSource.Get(RowNumber(levelAircraft)).autoSkill_Hp);

    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC16EverlastingSheetSource.Get(row).mainweapon_power1),
        new(Auto1, TypeGunPlayerShotBulletHell.AutoSkillPower, row => AirC16EverlastingSheetSource.Get(row).autoSkill_Power1),
        new(Skill1, TypeGunPlayerShotBulletHell.ActiveSkillGunPower, row => AirC16EverlastingSheetSource.Get(row).activeSkill_power1),
    ];

    protected override (float Seconds, float Hits) SuperRhythm => (PeriodOf(superAttackBrxShotCtrl), Aircraft11SupperAttackBullet.Parts);

    /// <summary>
    /// Unlike the base version this schedules no EndSkill. The gun is made to cease by
    /// StopActiveSkill, which runs at the next use and when the ship is disabled.
    /// </summary>
    protected override void ShootActiveSkill()
    {
        LeadIn();
        FireSkillGun();
    }
}

/// <summary>The ring of shields and the repair bots at once.</summary>
public sealed class Aircraft16AutoSkill : ShipAutoSkill<Aircraft16Everlasting>
{
    public Aircraft11AtomicBlasterBotHealer aircraft11AtomicBlasterBotHealer = null!;
    public Aircraft3RavuDeDozeShield shield = null!;
    public float healRate = 1;

    protected override IEnumerator StartAutoSkill()
    {
        aircraft11AtomicBlasterBotHealer.StartAction(timeDuration, healRate, aircraft);
        shield.ActiveShield(aircraft, aircraft.ShieldHealth, aircraft.autoSkillBulletPower1);
        yield return Wait.Seconds(timeDuration);
        // Called here so that the burst falls within the run. DeactiveAutoSkill calls it again
        // afterwards, so whatever is added to EndAutoSkill must bear being done twice.
        EndAutoSkill();
        yield return Wait.Seconds(Aircraft3RavuDeDozeShieldElement.SecondsOfBurst);
    }

    protected override void EndAutoSkill()
    {
        shield.ExploreAllShield();
        aircraft11AtomicBlasterBotHealer.EndAction();
    }
}
