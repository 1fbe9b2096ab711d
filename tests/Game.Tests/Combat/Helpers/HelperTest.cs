namespace Quorvel.Game.Tests.Combat;

/// <summary>A squad with one drone or wing that has flown in and stands in the middle of an empty sky.</summary>
public abstract class HelperTest : GameTest
{
    protected PlayerInit Side { get; private set; } = null!;

    protected Aircraft Ship => Side.aircraft!;

    protected Wing Wing => Side.wing!;

    protected Wingman Drone => Side.leftWingman!;

    /// <summary>Its guns are silent until the test frees them.</summary>
    protected void Field(string helper, Rank rank = Rank.C, bool alone = true, WingmanTypeEnum escort = default)
    {
        Rng.Play.Seed(1);
        Side = HelperExhibits.Field(new HelperSquad(helper, rank, 1) { IsAlone = alone, Escort = escort });
        World.Run(4);
        Side.StopShoot();
        Ship.DeactiveShieldReload();
        Ship.Object.Position = new Vector2(0, -4);
        World.Run(1);
        BrxObjectPool.instance!.ReleaseAllBullet();
    }

    protected T Effect<T>() where T : class => Side.Object.GetInChildren<T>(alsoInactive: true)!;

    protected static BaseEnemy Target(float x, float y) => HelperExhibits.AddTarget(new Vector2(x, y));

    protected static long Lost(BaseEnemy target) => int.MaxValue - target.currentHP;

    protected static long BytesIn(double seconds)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        World.Run(seconds);
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    /// <summary>The seconds, to a tenth, at which something comes on or goes off.</summary>
    protected static double[] Switches(Func<bool> isOn, int seconds)
    {
        var (moments, was) = (new List<double>(), false);
        for (var step = 0; step < seconds * 60; step++)
        {
            if (isOn() != was) moments.Add(Math.Round(step / 60.0, 1));
            was = isOn();
            World.Step();
        }
        return [.. moments];
    }
}
