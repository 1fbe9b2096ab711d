namespace Quorvel.Game.Bosses;

/// <summary>The hit side of a template boss. Nothing reaches it, no bomb either, while its hit area is off or it guards itself.</summary>
public abstract class TemplateCollision<TBoss> : BossCollisionBase where TBoss : BossAction
{
    protected TemplateCollision() => (TestsBeforeDamage, SecondsToBurst) = (true, 0.8f);

    protected TBoss bossObj => (TBoss)bossActionBase;

    protected virtual bool IsGuarded => false;

    /// <summary>Its great burst comes two at once.</summary>
    protected virtual bool BurstsDouble => false;

    protected override bool RepelsShots => base.RepelsShots || IsGuarded;

    public override void Pool_EffectDie()
    {
        base.Pool_EffectDie();
        if (BurstsDouble) Burst(Object.Position);
    }

    protected override bool RefusesHit() => base.RefusesHit() || !IsOpen || IsGuarded;
}

/// <summary>The hit side of a boss's part that is an enemy of its own, with health from its record.</summary>
public abstract class MinionCollision : EnemyCollisionBase
{
    public EnemyHPbar? enemyHPBar;
    public Sprite? spr;

    public override bool IsPart => true;

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!IsOpen) return;

        baseEnemy.currentHP -= BeforeTakeDamage(damage);
        enemyHPBar?.ChangeHPBar(baseEnemy.currentHP, baseEnemy.maxHP);
        if (baseEnemy.currentHP < 1)
        {
            baseEnemy.fxDie = true;
            enemyHPBar?.HideBar();
            Break();
        }
        else EffectHit();

        AfterTakeDamage(damage, fromServer);
    }

    public virtual void EffectHit() => PoolExplosiveSmall(spr, baseEnemy is EnemyAction2017 { isSlow: true });

    protected abstract void Break();
}
