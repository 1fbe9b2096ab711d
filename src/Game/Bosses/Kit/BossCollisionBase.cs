namespace Quorvel.Game.Bosses;

/// <summary>The hit side of every boss.</summary>
public class BossCollisionBase : EnemyCollisionBase
{
    private const float SecondsBetweenFlashes = 0.14f;

    /// <summary>So large a thing, hit all the time, would lose its colours to the usual flash.</summary>
    private const float FlashWhiteness = 0.22f;

    private BossAction _boss = null!;
    private double _nextFlash;

    protected override bool IsBoss => true;

    protected override void OnEnable()
    {
        base.OnEnable();
        _nextFlash = 0;
    }

    protected override void OnWake()
    {
        base.OnWake();
        _boss = Object.GetInParent<BossAction>()!;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!_boss.isTakeDamage || _boss.enemyTransforming || _boss.bossFx || LevelIsOver) return;
        var total = BeforeTakeDamage(damage);
        _boss.currentHP -= total;
        _boss.currentHpPhase -= total;
        _boss.CheckChangeHealbar();
        PanelBossHealbar.Instance?.ChangeBossHealBarNew(_boss.currentHpPhase, _boss.maxHpPhase, _boss.numberHealbar);
        Flash();
        SoundManager.SoundBullet_Enemy();
        if (_boss.currentHP < 1) _boss.BeginDeath(fromServer ? EnemyKilledBy.Server : EnemyKilledBy.Player);
        else _boss.CheckChangePhase();
        AfterTakeDamage();
    }

    // Under steady fire it blinks; it must not stay white.
    private void Flash()
    {
        if (Time.RealNow < _nextFlash) return;
        _nextFlash = Time.RealNow + SecondsBetweenFlashes;
        _boss.Rig.Flash(0.035f, FlashWhiteness);
    }
}
