/*
 * The active skill is a chain of callbacks: ShootActiveSkill loads the blade and raises the
 * shield, then hands DrawBlade to LeadIn and SendWave to EndAfterSkillTime. DrawBlade starts the
 * blade, its animation, the gun and the repeated sound, and EndActiveSkill takes them back. The
 * numbers come from sheet rows, through ReadLevel for the ordinary powers and MorePowers for the
 * extra ones. The auto skill adds a healing drone to the spin it inherits.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Dances with a shielded blade, and ends the dance with a wave.</summary>
public sealed class Aircraft20ZadavorOderar : MergedShip
{
    public Aircraft14Blade aircraft14BladeActiveSkill = null!;
    public Aircraft14ChangeAnim aircraft14ChangeAnimActiveSkill = null!;
    public BrxShotCtrl gunWaveActiveSkill = null!;
    public ShockWave collider_SockWave = null!;
    public Aircraft7SupperAttack aircraft7SupperAttack = null!;
    [SoundName] public string soundSockWave = "";
    public float timeDelaySoundActiveSkill = 1;
    public float timedurationScale = 1.65f;
    public float timeDelayScale = 0.05f;

    private const float RadiusOfWave = 15;

    /// <summary>
    /// Set only by DrawBlade, so it is still null if the skill ends before the first blade is
    /// drawn.
    /// </summary>
    private Routine? _song;

    /// <summary>Percent of its full health that its drone heals a second.</summary>
    public float autoSkillHpRepairPower =>
        (1 + percentBonusDamageByStar) * AirC20ZadavorOderarSheetSource.Get(RowNumber(AutoSkillLevel)).autoSkill_Repair_rate;

    protected override int LevelCount => AirC20ZadavorOderarSheetSource.GetDictionary().Count;

    /// <summary>
    /// Each entry ties a name to the sheet column it reads. SendWave asks for Skill2 by that name.
    /// </summary>
    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC20ZadavorOderarSheetSource.Get(row).mainweapon_power1),
        new(Skill1, TypeGunPlayerShotBulletHell.ActiveSkillGunPower, row => AirC20ZadavorOderarSheetSource.Get(row).activeSkill_power1),
        new(Skill2, TypeGunPlayerShotBulletHell.ActiveSkillGunPower, row => AirC20ZadavorOderarSheetSource.Get(row).activeSkill_power2) { HasBareBase = true },
    ];

    protected override (float Seconds, float Hits) SuperRhythm => (0.8f, 2);

    public override void ShotSuperAttack() => aircraft7SupperAttack.ActiveLaser(this);

    public override void StopShotSuperAttack() => aircraft7SupperAttack.DeActiveLaser();

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC20ZadavorOderarSheetSource.Get(level);
        // The values go by position, and zeros hold the three places that this ship doesn't fill
        // from its row. The columns mainweapon_power1, activeSkill_power1 and activeSkill_power2
        // are left to MorePowers.
        return new ShipLevel(row.mainweapon_power, 0, 0, row.secondweapon_power, 0, row.activeSkill_power, row.autoSkill_power1, row.HP, row.damageCrash);
    }

    protected override void ShootActiveSkill()
    {
        // Only Base is replaced, by the value in the row of activeSkillLevel; the rest of
        // SkillPower stays as it is. The blade gets its data here, before DrawBlade shows it.
        aircraft14BladeActiveSkill.SetData(this, SkillPower with { Base = RowOf(activeSkillLevel).SkillPower });
        UseSkillShield();
        LeadIn(DrawBlade);
        EndAfterSkillTime(SendWave);
    }

    /// <summary>
    /// Whatever DrawBlade or ShootActiveSkill switches on has to be switched off here. The wave is
    /// left alone, as it spreads by itself after the dance.
    /// </summary>
    protected override void EndActiveSkill()
    {
        _song?.Stop();
        gunWaveActiveSkill.CeaseFire();
        aircraft14BladeActiveSkill.Object.Show(false);
        aircraft14ChangeAnimActiveSkill.CloseAnim();
        EndSkillShield();
    }

    private void DrawBlade()
    {
        aircraft14BladeActiveSkill.Object.Show(true);
        aircraft14ChangeAnimActiveSkill.PlayAnimActiveSkillGun(Rank, overrideByRank: false);
        gunWaveActiveSkill.StartIfIdle();
        _song = Run(PlaySoundSkill());
    }

    private IEnumerator PlaySoundSkill()
    {
        var rest = Wait.Seconds(timeDelaySoundActiveSkill);
        // The count is cut to a whole number. A skill of 6 seconds with a delay of 1 gives 5
        // sounds, the first at once and the last 4 seconds later; one shorter than 2 seconds gives
        // none.
        for (var left = (int)((SkillSeconds - 1) / timeDelaySoundActiveSkill); left > 0; left--)
        {
            SoundManager.SoundAirCraftSkill(soundUseSkill);
            yield return rest;
        }
    }

    private void SendWave()
    {
        // The record is written before the wave starts to grow, so that it spreads with this
        // ship's current power. If Skill2 isn't found, the power is the default one.
        _ = MakeRecord(collider_SockWave.Record, GetPower(Skill2) ?? default);
        SetFree(collider_SockWave.Object, Object.Position);
        SoundManager.SoundAirCraftSkill(soundSockWave);
        // With the default times the radius goes from 0 to 15 in 1.65 seconds, after a pause of
        // 0.05.
        collider_SockWave.ScaleCollider(0, RadiusOfWave, timedurationScale, after: timeDelayScale);
    }
}

/// <summary>The spinning blade and the healing drone at once.</summary>
public sealed class Aircraft20AutoSkill : SpinningBladeSkill<Aircraft20ZadavorOderar>
{
    public Aircraft7RozereraHealer aircraft7RozereraHealer = null!;

    /// <summary>
    /// The healer's own rule picks the place, in the stead of the blade's.
    /// </summary>
    protected override Vector2 PickTarget() => Aircraft7RozereraHealer.PickPlace();

    protected override IEnumerator Spin()
    {
        // Spin has no yield of its own, so the drone starts at the call itself and not at the
        // routine's first step. Target must therefore be set before Spin is called.
        aircraft7RozereraHealer.StartReleaseDrone(timeDuration, Target, aircraft, aircraft.autoSkillHpRepairPower);
        return base.Spin();
    }
}
