namespace Quorvel.Game.Combat;

/// <summary>Where every bullet comes from and goes back to.</summary>
public sealed partial class BrxObjectPool : BrxSingletonMonoBehavior<BrxObjectPool>
{
    /// <summary>Made ahead when the fight's scene wakes. The first is the ship's own shot, whose number is fixed.</summary>
    public List<InitializePool> m_initializePoolList = [];

    private const int ShipShotsAhead = 114;

    private static Pool Bullets => Pools.Named("BulletPool");

    protected override void OnWake()
    {
        base.OnWake();
        for (var i = 0; i < m_initializePoolList.Count; i++)
            CreatePool(m_initializePoolList[i].m_bulletPrefab, i == 0 ? ShipShotsAhead : m_initializePoolList[i].m_initialPoolNum);
    }

    /// <summary>A bullet of that template, in play at the place given and not yet on its way.</summary>
    public BrxBullet? GetBullet(SceneObject? template, Vector2 position, bool forceInstantiate = false)
    {
        if (template == null) return null;
        // The clock and the manager come to life with the first bullet.
        _ = BrxTimer.instance;
        if (forceInstantiate) Bullets.Grow(template);
        var bullet = Bullets.Spawn(template, position).GetOrAdd<BrxBullet>();
        // A part of it may have ended it as it appeared.
        if (!bullet.isActive) return null;
        (bullet.Template, bullet.Object.Z) = (template, template.Z);
        BrxBulletManager.instance?.AddBullet(bullet);
        return bullet;
    }

    /// <summary>Makes bullets ahead, so that the first volley costs nothing.</summary>
    public void CreatePool(SceneObject? template, int count)
    {
        if (template == null) return;
        // Whoever asks for bullets will fire them: what moves them comes to life now.
        _ = (BrxTimer.instance, BrxBulletManager.instance);
        Bullets.Prepare(template, count);
    }

    // Asks for no singleton: bullets also leave play while their scene is taken down.
    internal static void PutAway(BrxBullet? bullet, bool destroy)
    {
        if (!bullet.Alive()) return;
        bullet.OnFinishedShot();
        if (destroy) bullet.Object.DestroyNow();
        else if (Pools.IsOut(bullet.Object)) Pools.Return(bullet.Object);
        else bullet.SetActive(false);
    }
}

/// <summary>Bullets that a scene wants made ahead.</summary>
[SettingsGroup]
public sealed class InitializePool
{
    public SceneObject? m_bulletPrefab;
    public int m_initialPoolNum;
}
