namespace Quorvel.Game.Bosses;

/// <summary>A missile that turns after the ship for a while, and then flies on as it points.</summary>
public sealed class BossNhenCuaBulletMissileControll : ShipChaser
{
    public BossNhenCuaBulletMissileControll() => (initialVelocity, acceleration, speedRotation) = (2, 3, 3);

    protected override bool TakesTheNextShip => false;
}

/// <summary>Silk that bursts after a moment; the burst hurts as much as the silk.</summary>
public sealed class BossNhenCuaBulletSilk() : SilkThread(0.5f, 0.8f)
{
    public SceneObject particleExplosive_Step1 = null!;

    public override void Pool_Boss4SpiderSilk(SceneObject bulletTrans) => this.BurstInto(particleExplosive_Step1, bulletTrans.Position);
}
