namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BossW7LaserGun
{
    public void StopShootLaserWhenTransform() => End(fliesOn: false);
}
