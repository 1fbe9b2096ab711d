/*
 * Hits add to a part's loss until its health is below one; then Break, which the subclass
 * supplies, runs, and further hits are ignored until Mend.
 */
namespace Quorvel.Game.Combat;

/// <summary>A part of an enemy with health of its own, which grows with that of its enemy.</summary>
public abstract class EnemyPartCollision : EnemyCollisionBase
{
    public float ShareOfHealth = 1;
    public EnemyHPbar? enemyHpBarIns;

    /// <summary>
    /// The loss is kept, not the rest, so health follows the enemy's maxHP. With a share of 0.25
    /// and 100 lost, 1000 leaves 150 and 2000 leaves 400.
    /// </summary>
    private long _lost;

    public override bool IsPart => true;

    public Sprite spr => field ??= Object.Need<Sprite>();

    protected long FullHealth => Math.Max(1, (long)(baseEnemy.maxHP * (double)ShareOfHealth));

    protected long Health => FullHealth - _lost;

    protected override void OnEnable()
    {
        base.OnEnable();
        Mend();
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (Health < 1) return;
        if (!LevelIsOver) _lost += BeforeTakeDamage(damage);
        if (Health < 1) Break(fromServer);
        else
        {
            enemyHpBarIns?.ChangeHPBar(Health, FullHealth);
            Pool_EffectTriggerBullet(Object.Position);
            PoolExplosiveSmall(spr);
            SoundManager.SoundBullet_Enemy();
        }

        AfterTakeDamage(damage, fromServer);
    }

    protected void Mend() => _lost = 0;

    protected abstract void Break(bool fromServer);
}
