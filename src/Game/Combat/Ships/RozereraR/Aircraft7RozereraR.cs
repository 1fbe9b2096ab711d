using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A twin hull of light: a shielded beam as its skill, two sweeping ones as its super attack.</summary>
public sealed class Aircraft7RozereraR : ShipModel, ILevelsFrom<AirC7RozereraRSheetSource>
{
    public OrrinLaser laserHitScript = null!;
    public Aircraft7SupperAttack aircraft7SupperAttack = null!;

    private readonly BulletDataBase _beam = new();

    /// <summary>Percent of its full health that its drone heals a second.</summary>
    public float HealPercent => autoSkillPowerPercent * AirC7RozereraRSheetSource.Get(RowNumber(AutoSkillLevel)).autoSkill_power;

    protected override (float Seconds, float Hits) SuperRhythm => (0.6f, 4);

    protected override void OnWake()
    {
        base.OnWake();
        laserHitScript.OnLaserDamageTarget += LaserOnOnLaserHitTriggered;
    }

    public override void ShotSuperAttack() => aircraft7SupperAttack.ActiveLaser(this);

    public override void StopShotSuperAttack() => aircraft7SupperAttack.DeActiveLaser();

    protected override void ShootActiveSkill()
    {
        UseSkillShield();
        ShootLaser();
    }

    protected override void EndActiveSkill() => laserHitScript.Close();

    private void ShootLaser()
    {
        LeadIn();
        laserHitScript.Open();
        EndAfterSkillTime();
    }

    private void LaserOnOnLaserHitTriggered(RayHit hit)
    {
        if (!hit.Burn(MakeRecord(_beam, SkillPower))) Log.Error($"Aircaft7 lazer khong tru mau {hit.Object.Name}");
    }
}

/// <summary>Sends out the healing drone.</summary>
public sealed class Aircraft7AutoSkill : ShipAutoSkill<Aircraft7RozereraR>
{
    public Aircraft7RozereraHealer aircraft7RozereraHealer = null!;

    protected override Vector2 PickTarget() => Aircraft7RozereraHealer.PickPlace();

    protected override IEnumerator StartAutoSkill()
    {
        aircraft7RozereraHealer.StartReleaseDrone(timeDuration, Target, aircraft, aircraft.HealPercent);
        yield return Wait.Seconds(timeDuration);
    }
}
