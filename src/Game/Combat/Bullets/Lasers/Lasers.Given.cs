namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public abstract partial class OrbLaser
{
    public virtual void Explode()
    {
        StopShootLaserForce();
        _ = Fu.SpawnExplosion(fxDestroy, Object.Position);
        _ = Delay(2, () => Object.Active = false);
    }
}

public sealed partial class OrbLaserController
{
    public override void Explode()
    {
        base.Explode();
        avt.Enabled = false;
    }
}
