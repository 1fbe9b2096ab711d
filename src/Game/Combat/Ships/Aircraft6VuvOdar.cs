namespace Quorvel.Game.Combat;

/// <summary>Big and small bullets in turn, and a stream of sound as its skill.</summary>
public sealed class Aircraft6VuvOdar : GunSkillShip
{
    protected override int BulletsPerLine => 1;

    protected override int LevelCount => AirC6VuvOdarSheetSource.GetDictionary().Count;

    protected override ShipLevel ReadLevel(int level)
    {
        var row = AirC6VuvOdarSheetSource.Get(level);
        return new ShipLevel(row.mainweapon_power, row.mainweapon_quantity, row.mainweapon_speed, row.secondweapon_power, row.secondweapon_speed,
            row.activeSkill_power, row.autoSkill_power, row.HP, row.damageCrash);
    }
}

/// <summary>A fan whose bullets are big in the middle and then small and big in turn.</summary>
public sealed class VelkorNWayShotVuvOdar : VelkorNwayShot
{
    public Vector2 vectorLocalScaleMin = new(0.75f);
    public Vector2 vectorLocalScaleMax = new(1.15f);

    protected override bool Load(BrxBullet bullet, int number)
    {
        bullet.Object.LocalScale = IsBig(number % Ways, Ways) ? vectorLocalScaleMax : vectorLocalScaleMin;
        return base.Load(bullet, number);
    }

    public static bool IsBig(int way, int ways)
    {
        var fromCentre = ways % 2 == 1 ? Math.Abs(way - ways / 2) : way < ways / 2 ? ways / 2 - 1 - way : way - ways / 2;
        return fromCentre % 2 == 0;
    }
}
