namespace Quorvel.Game.Bosses;

/// <summary>When a boss ignores a hit. While it changes its form or dies, it always does.</summary>
[Flags]
public enum RefusedHits { None = 0, WhileImmune = 1, OffScreen = 2, InOverride = 4 }

public enum BossBar { Multi, Single }

/// <summary>The hit side of a boss's body: it takes the boss's health, moves its bar, and begins its next phase and its death.</summary>
public class BossCollisionBase : BossCollision, IBossPart
{
    /// <summary>Phase and death are judged by the health that earlier hits left, so they come one hit later.</summary>
    public bool TestsBeforeDamage;

    /// <summary>A hit that finds a new phase before its damage does none.</summary>
    public bool SwallowsPhaseHit;
    public RefusedHits Refuses = RefusedHits.WhileImmune;
    public BossBar Bar;

    /// <summary>3 brings the second form at a third of its health; 0 never.</summary>
    public int SecondFormDivisor;
    public EventCalls SecondForm = new();

    /// <summary>At the last hit, after lists, weapons and parts have ended.</summary>
    public EventCalls StopsAtDeath = new();
    public bool DiesInDeadZone;

    /// <summary>In the boss assault its health is noted at every hit, and saved when the run ends.</summary>
    public bool KeepsAssaultHealth = true;
    public bool AssaultCountsWhileStopping;

    /// <summary>What flashes at a hit, besides the boss's figure.</summary>
    public Sprite[] Flashes = [];
    public bool SoundsAtHit = true;

    public override bool IsPart => false;

    protected BossAction bossActionBase { get; private set; } = null!;

    protected override bool IsImmune => !bossActionBase.isTakeDamage && (bossActionBase.enemyTransforming || (Refuses & RefusedHits.WhileImmune) != 0);

    protected static bool IsAssault => ModeRules.Now.IsAssault;

    protected override void OnWake()
    {
        base.OnWake();
        bossActionBase = Object.GetInParent<BossAction>() ?? throw new InvalidOperationException($"{Object.Name} has a boss's hit side, but no boss");
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        base.OnTriggerEnter(contact);
        if (DiesInDeadZone && contact.Tag == BattleTags.DeadZone) bossActionBase.Die(EnemyKilledBy.DeadZone);
    }

    public virtual void OnBossRestart() { }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (RefusesHit()) return;
        if (TestsBeforeDamage && Judge(fromServer) && SwallowsPhaseHit) return;
        if (!bossActionBase.bossFx) Subtract(BeforeTakeDamage(damage));
        if (!TestsBeforeDamage) Judge(fromServer);
        AfterTakeDamage(damage, fromServer);
    }

    protected virtual bool RefusesHit()
    {
        var boss = bossActionBase;
        return boss.bossFx || boss.enemyTransforming || boss.State == EnemyState.InPool
            || IsImmune
            || ((Refuses & RefusedHits.OffScreen) != 0 && !IsOnScreen)
            || ((Refuses & RefusedHits.InOverride) != 0 && boss.isOverride);
    }

    /// <summary>Takes a hit's damage off the health and the bar.</summary>
    protected virtual void Subtract(long damage)
    {
        if (BattleState.GameFinished || (BattleState.GameStopping && !(AssaultCountsWhileStopping && IsAssault))) return;
        var boss = bossActionBase;
        boss.currentHP -= damage;
        boss.currentHpPhase -= damage;
        boss.CheckChangeHealbar();
        if (Bar == BossBar.Single) PanelBossHealbar.Instance?.ChangeBossHealbar(boss.currentHP, boss.maxHP);
        else PanelBossHealbar.Instance?.ChangeBossHealBarNew(boss.currentHpPhase, boss.maxHpPhase, boss.numberHealbar);
    }

    /// <summary>A hit that it survives.</summary>
    protected virtual void ShowHit()
    {
        bossActionBase.EffectHit();
        foreach (var sprite in Flashes) PoolExplosiveSmall(sprite);
        if (SoundsAtHit) SoundManager.SoundBullet_Enemy();
    }

    /// <summary>Acts on the health as it is now. True when that began another phase.</summary>
    private bool Judge(bool fromServer)
    {
        var boss = bossActionBase;
        if (KeepsAssaultHealth) CacheHpBossAssault(boss.currentHP);
        if (boss.currentHP < 1)
        {
            boss.BeginDeath(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player);
            StopsAtDeath.Invoke();
            return false;
        }
        ShowHit();
        if (SecondFormDivisor > 0 && !boss.bossDamged && boss.currentHP <= boss.maxHP / SecondFormDivisor && boss.MayTakeSecondForm)
        {
            boss.bossDamged = true;
            boss.OnSecondForm();
            SecondForm.Invoke();
        }
        return boss.FollowHealth();
    }
}

/// <summary>The hit side of <see cref="BossActionChange"/>.</summary>
public sealed class BossTestCollision : BossCollisionBase
{
    public BossTestCollision()
    {
        TestsBeforeDamage = true;
        SwallowsPhaseHit = true;
        DiesInDeadZone = true;
        SecondsToBurst = 0;
    }
}
