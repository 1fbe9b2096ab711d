namespace Quorvel.Game.Combat;

/// <summary>Its skill wraps it in a shield that nothing breaks and throws fireballs.</summary>
public sealed class Aircraft2VorIriviv : ShipModel
{
    public BrxShotCtrl fireBallBrxShotCtrl = null!;

    protected override int LevelCount => AirC2VorIrivivSheetSource.GetDictionary().Count;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC2VorIrivivSheetSource.Get(level);
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }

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
