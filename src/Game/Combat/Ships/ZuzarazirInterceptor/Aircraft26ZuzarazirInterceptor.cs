/*
 * This ship pairs its main gun and its skill gun with a second weapon each. The beams follow the
 * main gun through the overrides of ShootMainWeapon and StopShootMainWeapon, and
 * activeSkillBrxShotCtrl1 fires beside the gun that FireSkillGun starts. MorePowers names the
 * sheet columns for the extra powers. The auto skill only supplies a power to the wave loop it
 * inherits.
 */
using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A gun and pulsing beams; as a ghost it fires from two sides.</summary>
public sealed class Aircraft26ZuzarazirInterceptor : MergedShip, ILevelsFrom<AirC26ZuzarazirInterceptorSheetSource>
{
    public PulsingLasers MainLasers = null!;
    public BrxShotCtrl activeSkillBrxShotCtrl1 = null!;

    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC26ZuzarazirInterceptorSheetSource.Get(row).mainweapon_power1),
        new(Auto1, TypeGunPlayerShotBulletHell.AutoSkillPower, row => AirC26ZuzarazirInterceptorSheetSource.Get(row).autoSkill_power1) { HasBareBase = true },
        new(Skill1, TypeGunPlayerShotBulletHell.ActiveSkillGunPower, row => AirC26ZuzarazirInterceptorSheetSource.Get(row).activeSkill_power1),
    ];

    protected override bool UsesSkillAsCarrier => true;

    protected override float HitsOfGun2PerSecond => MainLasers.HitsPerSecond;

    public override void ShootMainWeapon(bool isForce = false)
    {
        base.ShootMainWeapon(isForce);
        // The base method doesn't report whether it fired, so the beams need a test of their own.
        // A forced call starts them even when MayFireMain is false.
        if (isForce || MayFireMain) StartShootMainGun2();
    }

    public override void StopShootMainWeapon()
    {
        base.StopShootMainWeapon();
        // The beams are started apart from the gun, so they have to be stopped apart from it too.
        MainLasers.StopFiring();
    }

    protected override void ShootActiveSkill()
    {
        LeadIn();
        BeGhost(true);
        FireSkillGun();
        activeSkillBrxShotCtrl1.StartIfIdle();
        EndAfterSkillTime();
    }

    /// <summary>
    /// The counterpart of ShootActiveSkill: both the ghost state and the second skill gun would
    /// otherwise outlast the skill.
    /// </summary>
    protected override void EndActiveSkill()
    {
        BeGhost(false);
        activeSkillBrxShotCtrl1.CeaseFire();
    }

    private void StartShootMainGun2() => MainLasers.StartFiring(this);
}

/// <summary>Two sweeping fans, and a wave a second.</summary>
public sealed class Aircraft26AutoSkill : WaveSkill<Aircraft26ZuzarazirInterceptor>
{
    protected override IEnumerator Waves() => StartShootAutoSkill1();

    /// <summary>
    /// A function is passed and not a value, so a change of autoSkillBulletPower1 during the skill
    /// reaches the next wave.
    /// </summary>
    private IEnumerator StartShootAutoSkill1() => WavesOf(() => aircraft.autoSkillBulletPower1);
}
