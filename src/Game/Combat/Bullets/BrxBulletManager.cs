namespace Quorvel.Game.Combat;

/// <summary>Moves all bullets, each once a step.</summary>
public sealed partial class BrxBulletManager : BrxSingletonMonoBehavior<BrxBulletManager>
{
    /// <summary>Nothing comes back from so far out. What sets out beyond the field's edges never meets them.</summary>
    private const float Farthest = 24;
    private const int LookedAtPerStep = 8;

    private readonly List<BrxBullet> _bullets = new(2048);
    private int _lookedAt;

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
        for (var i = 0; i < LookedAtPerStep && _bullets.Count > 0; i++) TakeBackIfLost(_bullets[_lookedAt = (_lookedAt + 1) % _bullets.Count]);
    }

    private static void TakeBackIfLost(BrxBullet bullet)
    {
        var place = bullet.Object.Position;
        if (float.IsNaN(place.X + place.Y)) Log.Error($"{bullet.Object.Name} of {bullet.parentShot?.Object.Name} is nowhere");
        else if (MathF.Max(MathF.Abs(place.X), MathF.Abs(place.Y)) < Farthest) return;
        bullet.Release();
    }
}
