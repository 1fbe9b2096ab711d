/*
 * Supplies GunSkillShip with level data from the AirC2VorIriviv sheet and ties a shield to the
 * active skill. UseActiveSkill raises the shield and StopActiveSkill ends it, so the two overrides
 * must stay a pair.
 */
namespace Quorvel.Game.Combat;

/// <summary>Its skill wraps it in a shield that nothing breaks and throws fireballs.</summary>
public sealed class Aircraft2VorIriviv : GunSkillShip
{
    protected override int BulletsPerLine => 3;

    protected override int LevelCount => AirC2VorIrivivSheetSource.GetDictionary().Count;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC2VorIrivivSheetSource.Get(level);
        // Values go in by position, so their order must match ShipLevel's.
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }

    public override void UseActiveSkill()
    {
        base.UseActiveSkill();
        UseSkillShield();
    }

    public override void StopActiveSkill()
    {
        base.StopActiveSkill();
        EndSkillShield();
    }
}
