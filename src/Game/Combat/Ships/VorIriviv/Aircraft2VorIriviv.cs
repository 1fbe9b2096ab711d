namespace Quorvel.Game.Combat;

/// <summary>Its skill wraps it in a shield that nothing breaks and throws fireballs.</summary>
public sealed class Aircraft2VorIriviv : ShipModel, ILevelsFrom<AirC2VorIrivivSheetSource>
{
    public BrxShotCtrl fireBallBrxShotCtrl = null!;

    protected override void ShootActiveSkill()
    {
        UseSkillShield();
        Stretch(fireBallBrxShotCtrl, numberWay: 3);
        LeadIn(ShootFireBall);
    }

    protected override void EndActiveSkill() => fireBallBrxShotCtrl.CeaseFire();

    private void ShootFireBall() => fireBallBrxShotCtrl.StartIfIdle();
}

/// <summary>One more gun joins in.</summary>
public sealed class Aircraft2AutoSkill : ShipAutoSkill<Aircraft2VorIriviv>;
