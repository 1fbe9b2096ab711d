namespace Quorvel.Game.Combat;

/// <summary>Moves all bullets, each once a step.</summary>
public sealed class BrxBulletManager : BrxSingletonMonoBehavior<BrxBulletManager>
{
    private readonly List<BrxBullet> _bullets = new(2048);

    public int activeBulletCount => _bullets.Count;

    /// <summary>In no lasting order: a bullet that leaves gives its place to the last one.</summary>
    public IReadOnlyList<BrxBullet> Bullets => _bullets;

    public void AddBullet(BrxBullet bullet)
    {
        if (bullet.ManagerIndex >= 0) return;
        (bullet.Manager, bullet.ManagerIndex) = (this, _bullets.Count);
        _bullets.Add(bullet);
    }

    public void RemoveBullet(BrxBullet bullet)
    {
        var index = bullet.ManagerIndex;
        if (index < 0 || index >= _bullets.Count || _bullets[index] != bullet) return;
        var last = _bullets[^1];
        _bullets[index] = last;
        last.ManagerIndex = index;
        _bullets.RemoveAt(_bullets.Count - 1);
        bullet.ManagerIndex = -1;
    }

    /// <summary>From the last to the first, so that a bullet may release itself or others.</summary>
    internal void UpdateBullets(float deltaTime)
    {
        for (var i = _bullets.Count - 1; i >= 0; i--)
        {
            if (i >= _bullets.Count) continue;
            if (_bullets[i].Destroyed) RemoveBullet(_bullets[i]);
            else _bullets[i].UpdateMove(deltaTime);
        }
    }
}
