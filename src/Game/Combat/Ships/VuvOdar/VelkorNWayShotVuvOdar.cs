namespace Quorvel.Game.Combat;

/// <summary>A fan whose bullets are big in the middle and then small and big in turn.</summary>
public sealed class VelkorNWayShotVuvOdar : VelkorNwayShot
{
    public Vector2 vectorLocalScaleMin = new(0.75f);
    public Vector2 vectorLocalScaleMax = new(1.15f);

    public static bool IsBig(int way, int ways)
    {
        var fromCentre = ways % 2 == 1 ? Math.Abs(way - ways / 2) : way < ways / 2 ? ways / 2 - 1 - way : way - ways / 2;
        return fromCentre % 2 == 0;
    }

    protected override bool Load(BrxBullet bullet, int number)
    {
        bullet.Object.LocalScale = IsBig(number, Ways) ? vectorLocalScaleMax : vectorLocalScaleMin;
        return base.Load(bullet, number);
    }
}
