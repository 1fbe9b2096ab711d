namespace Quorvel.Game.Combat;

/// <summary>A propeller plane with a gun in each wing; its super attack calls two more.</summary>
public sealed class Aircraft22Ki84Hayate : ShipModel
{
    protected override int LevelCount => AirC22Ki84HayateSheetSource.GetDictionary().Count;

    protected override bool MayForceMain => !isSupperAttack;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC22Ki84HayateSheetSource.Get(level);
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }

    protected override int LoadMainWeaponQuantityData() => 3;

    protected override void OnLinesChanged(int lines, int extraLines) => ShareLines(extraLines);
}

/// <summary>A burst of rockets. A partner never sees it.</summary>
public sealed class Aircraft22AutoSkill : ShipAutoSkill<Aircraft22Ki84Hayate>
{
    public Aircraft22AutoSkill() => timeDuration = 3;

    protected override bool TellsPartner => false;
}
