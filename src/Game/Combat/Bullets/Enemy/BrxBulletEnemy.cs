namespace Quorvel.Game.Combat;

/// <summary>A bullet that hurts the player's ship.</summary>
public class BrxBulletEnemy : BrxBullet
{
    public EnemyDamage? enemyDamage;

    protected override void OnWake()
    {
        base.OnWake();
        enemyDamage ??= Object.GetOrAdd<EnemyDamage>();
    }

    public void SetDamage(long damage)
    {
        if (enemyDamage != null) enemyDamage.Damage = damage;
    }
}
