namespace Quorvel.Game.Combat;

/// <summary>A dart with four lamps; its skill's fire rises from the bottom of the screen.</summary>
public sealed class Aircraft24Delta7Interceptor : ShipModel
{
    protected override int LevelCount => AirC24Delta7InterceptorSheetSource.GetDictionary().Count;

    protected override bool MayForceMain => !isSupperAttack;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC24Delta7InterceptorSheetSource.Get(level);
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }

    protected override int LoadMainWeaponQuantityData() => 2;

    protected override void OnLinesChanged(int lines, int extraLines) => ShareLines(extraLines);

    protected override void ShootActiveSkill()
    {
        LeadIn();
        FireSkillGun();
        EndAfterSkillTime();
    }
}

/// <summary>Two fans sweep outwards beside the main gun.</summary>
public sealed class Aircraft24AutoSkill : ShipAutoSkill<Aircraft24Delta7Interceptor>;
