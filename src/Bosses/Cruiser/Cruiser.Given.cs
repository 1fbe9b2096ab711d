namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossW7LaserGun
{
    public void StopShootLaserWhenTransform() => End(fliesOn: false);
}

public partial class Boss1MainWeanponGun
{
    /// <summary>It flies on, and its guns go on firing.</summary>
    public void BossResumeMove()
    {
        Log.Info("============================");
        Rest();
        ResumePath();
    }
}
