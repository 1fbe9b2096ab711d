namespace Quorvel.Game.Combat;

/// <summary>The super bomb: rises from below to the middle of the screen and hits everybody there.</summary>
public sealed class BulletBomb : Behaviour
{
    private const float UnitsPerSecond = 9;

    private readonly List<EnemyCollisionBase> _hit = new(64);
    private readonly BulletDataBase _record = new();
    private long _damage;

    public void Drop(long damage)
    {
        _damage = damage;
        Object.Active = true;
        Object.Position = new Vector2(0, -View.Height / 2);
        Tweens.KillAll(Object);
        _ = Object.MoveTo(Vector2.Zero, View.Height / 2 / UnitsPerSecond).On(BattleClock.Player).Ease(Ease.Linear).WhenDone(Explode);
    }

    private void Explode()
    {
        Object.Active = false;
        ShakeCamera.Instance?.DoShake();
        SoundManager.SoundBossExplode();
        Fu.SpawnExplosion(EffectList.Instance?.EffectSuperBoom, Vector2.Zero);
        // Those that die of it leave the list while it is walked.
        _hit.Clear();
        _hit.AddRange(EnemyCollisionBase.enemyCollisionBases);
        foreach (var enemy in _hit)
            if (enemy.InPlay) enemy.TakeDamage(_record.Fill(_damage, _damage));
    }
}
