namespace Quorvel.Game.Combat;

/// <summary>A heavy cannon and a turning fan as its skill, and the two escort planes as its super attack.</summary>
public sealed class Aircraft23Ki84Guardian : MergedShip, ILevelsFrom<AirC23Ki84GuardianSheetSource>
{
    public BrxShotCtrl activeSkillBrxShotCtrl1 = null!;

    /// <summary>Those of the skill's shots that turn.</summary>
    public VelkorShootSetData[] listGunSkillActiveBrxSetData1 = [];

    protected override NamedPower[] MorePowers { get; } =
    [
        new(Main1, TypeGunPlayerShotBulletHell.AircraftMainPower, row => AirC23Ki84GuardianSheetSource.Get(row).mainweapon_power1),
        new(Auto1, TypeGunPlayerShotBulletHell.AutoSkillPower, row => AirC23Ki84GuardianSheetSource.Get(row).autoSkill_power1),
        new(Skill1, TypeGunPlayerShotBulletHell.ActiveSkillGunPower, row => AirC23Ki84GuardianSheetSource.Get(row).activeSkill_power1),
    ];

    protected override bool UsesSkillAsCarrier => true;

    /// <summary>Bound to the turning fan.</summary>
    public void ShiftAngleBullet() => Turn(listGunSkillActiveBrxSetData1);

    /// <summary>Bound to the cannon.</summary>
    public void SoundActiveSkill() => SoundManager.SoundAirCraftSkill(soundUseSkill);

    protected override void ShootActiveSkill()
    {
        LeadIn();
        FireSkillGun();
        activeSkillBrxShotCtrl1.StartIfIdle();
        EndAfterSkillTime();
    }

    protected override void EndActiveSkill()
    {
        if (activeSkillBrxShotCtrl1.shooting) SoundManager.StopSoundAirCraftSkill();
        activeSkillBrxShotCtrl1.CeaseFire();
    }
}

/// <summary>Two more guns join in.</summary>
public sealed class Aircraft23AutoSkill : ShipAutoSkill<Aircraft23Ki84Guardian>
{
    public BrxShotCtrl autoSkill1 = null!;

    protected override void Fire(bool fires)
    {
        base.Fire(fires);
        autoSkill1.FireWhile(fires);
    }
}

/// <summary>A flying bomb that fires from where it is sent. No ship carries it yet.</summary>
public sealed class Aircraft23Ki84HayateBomb : SentDrone;
