namespace Quorvel.Game.Combat;

/// <summary>The first ship: even guns, and a fan of fire as its skill.</summary>
public sealed class Aircraft1BataFD : GunSkillShip
{
    protected override int BulletsPerLine => 8;

    protected override int LevelCount => AirC1BataFDSheetSource.GetDictionary().Count;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC1BataFDSheetSource.Get(level);
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_Power, row.HP, row.damageCrash);
    }

    /// <summary>Few bullets stand wider apart than many.</summary>
    protected override void OnLinesChanged(int lines)
    {
        foreach (var shot in listMainWeaponBrxSetData)
            if (shot is VelkorNwayShot fan) fan.m_betweenAngle = lines switch { <= 2 => 1.5f, 3 => 4, 4 => 3.5f, 5 => 3, _ => 2.5f };
    }
}
