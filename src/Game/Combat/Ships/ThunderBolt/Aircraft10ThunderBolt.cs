using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Behind a shield it strikes the nearest enemies with lightning; its super attack is one broad beam.</summary>
public sealed class Aircraft10ThunderBolt : ShipModel, ILevelsFrom<AirC10ThunderBoltSheetSource>
{
    public OrrinLightningBolt orrinLightningBolt = null!;
    public Aircraft10SupperAttack aircraft10SupperAttack = null!;

    protected override (float Seconds, float Hits) SuperRhythm => (aircraft10SupperAttack.bulletPlayerValue.timeIntervalDamage, 1);

    protected override bool HasWholeFactor => true;

    public override void ShotSuperAttack() => aircraft10SupperAttack.SetPower(this).ActiveLaser();

    public override void StopShotSuperAttack() => aircraft10SupperAttack.DeActiveLaser();

    /// <summary>Its table counts the prongs, and each bullet has two.</summary>
    protected override int LoadMainWeaponQuantityData() => Math.Max(1, base.LoadMainWeaponQuantityData() / 2);

    protected override void ShootActiveSkill()
    {
        UseSkillShield();
        LeadIn(longer: BonusSeconds);
        orrinLightningBolt.ActiveLightning(this);
    }

    protected override void EndActiveSkill() => orrinLightningBolt.EndLightningBolt();
}

/// <summary>A field of lightning round the ship.</summary>
public sealed class Aircraft10AutoSkill : ShipAutoSkill<Aircraft10ThunderBolt>
{
    public Aircraft10ThunderBoltDevice aircraft10ThunderBoltDevice = null!;

    protected override IEnumerator StartAutoSkill()
    {
        yield return aircraft10ThunderBoltDevice.StartShootLightning1(aircraft, aircraft.AutoSkillPower);
        yield return Wait.Seconds(timeDuration);
    }

    protected override void EndAutoSkill() => aircraft10ThunderBoltDevice.EndShootLightning();
}
