namespace Quorvel.Game.Combat;

/// <summary>Where every bullet comes from and goes back to.</summary>
public sealed class BrxObjectPool : BrxSingletonMonoBehavior<BrxObjectPool>
{
    private static Pool Bullets => Pools.Named("BulletPool");

    /// <summary>A bullet of that template, in play at the place given and not yet on its way.</summary>
    public BrxBullet? GetBullet(SceneObject? template, Vector2 position, float rotation = 0)
    {
        if (template == null) return null;
        // The clock and the manager come to life with the first bullet.
        _ = BrxTimer.instance;
        var bullet = Bullets.Spawn(template, position, rotation).GetOrAdd<BrxBullet>();
        BrxBulletManager.instance?.AddBullet(bullet);
        return bullet;
    }

    /// <summary>The one way out of play. Missing, resting and destroyed bullets are ignored.</summary>
    public void ReleaseBullet(BrxBullet? bullet, bool destroy = false)
    {
        if (!bullet.Alive()) return;
        bullet.OnFinishedShot();
        BrxBulletManager.instance?.RemoveBullet(bullet);
        if (destroy) bullet.Object.Destroy();
        else Bullets.Despawn(bullet.Object);
    }

    public void ReleaseAllBullet(bool destroy = false)
    {
        var flying = BrxBulletManager.instance!.Bullets;
        for (var i = flying.Count - 1; i >= 0; i--)
            if (i < flying.Count) ReleaseBullet(flying[i], destroy);
    }

    /// <summary>Makes bullets ahead, so that the first volley costs nothing.</summary>
    public void CreatePool(SceneObject template, int count) => Bullets.Prepare(template, count);
}
