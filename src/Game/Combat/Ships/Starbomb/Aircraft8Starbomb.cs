using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>A bomber: behind a shield it throws bombs that burst in wide circles.</summary>
public sealed class Aircraft8Starbomb : ShipModel, ILevelsFrom<AirC8StarbombSheetSource>
{
    public BrxShotCtrl fireBallBrxShotCtrl = null!;

    protected override void ShootActiveSkill()
    {
        UseSkillShield();
        Stretch(fireBallBrxShotCtrl);
        if (Log.On) Log.Info($"timeBonusEngine ======= {timeBonusEngine}");
        Log.Info(KeptText.Of("NumberBulletBonusTime ======= ", fireBallBrxShotCtrl.m_shotList[0].m_shotObj!.m_bulletNum));
        LeadIn(ShootFireBall);
    }

    protected override void EndActiveSkill() => fireBallBrxShotCtrl.CeaseFire();

    private void ShootFireBall() => fireBallBrxShotCtrl.StartIfIdle();
}

/// <summary>Launches the crusher, which finishes by itself.</summary>
public sealed class Aircraft8AutoSkill : ShipAutoSkill<Aircraft8Starbomb>
{
    public Aircraft8StarbombShieldBurst aircraft8StarbombShieldBurst = null!;

    protected override IEnumerator StartAutoSkill()
    {
        aircraft8StarbombShieldBurst.StartActionStep1(aircraft, aircraft.AutoSkillPower with { Base = aircraft.autoSkillBulletPower });
        yield return Wait.Seconds(timeDuration);
    }
}
