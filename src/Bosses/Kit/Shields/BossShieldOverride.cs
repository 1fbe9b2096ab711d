using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The shield that a boss raises for a set piece. Its strength is a share of the boss's health, by phase.</summary>
public partial class BossShieldOverride : BossCollision, IBossPart, IChecksSettings
{
    public BossAction bossAction = null!;
    public EventCalls actionBreakShield = new();

    /// <summary>Its look while it stands, its cracks, and its burst.</summary>
    public Particles? fx_Shield, fx_BreakShield, fx_ExpShield;

    /// <summary>For each phase, in percent of the boss's full health: the shield's own size, and the health it is counted from.</summary>
    public float[] percentHPShieldByPhase = [];
    public float[] percentHPBoss = [];
    public Vector2 offsetEffect;

    private const float SecondsToSink = 0.5f;

    private Shape circleCollider = null!;
    private Routine? _sinking;
    private float _raisedAt;
    private float _breaksAt;

    public long maxHpShield { get; private set; }

    public long currentHpShield { get; private set; }

    /// <summary>It is broken, or down.</summary>
    public bool isShieldCoreDie { get; set; } = true;

    private float Fill => (float)currentHpShield / maxHpShield;

    protected override void OnWake()
    {
        base.OnWake();
        circleCollider = Object.Need<Shape>();
    }

    public void OnBossRestart()
    {
        Sink();
        fx_BreakShield.StopAndHide();
    }

    /// <summary>Raises it.</summary>
    public void ResetData()
    {
        _sinking?.Stop();
        fx_Shield.ShowAndPlay();
        fx_BreakShield.StopAndHide();
        maxHpShield = bossAction.maxHP;
        currentHpShield = (long)((OfPhase(percentHPBoss) + OfPhase(percentHPShieldByPhase)) * maxHpShield / 100);
        (_raisedAt, _breaksAt) = (Fill, (float)bossAction.currentHP / maxHpShield);
        PanelBossHealbar.Instance?.ShowBossShield(_breaksAt, currentHpShield, maxHpShield);
        (isShieldCoreDie, circleCollider.Enabled) = (false, true);
    }

    /// <summary>The set piece is over: it sinks, broken or not. Until it is down a last hit can still break it.</summary>
    public void EndOverride()
    {
        SoundManager.SoundBreakShield();
        fx_BreakShield.StopAndHide();
        if (IsOpen) _sinking = Run(SinkSlowly());
    }

    /// <summary>The last half second of one that was not broken: its look goes as it came.</summary>
    public IEnumerator Shrink()
    {
        fx_Shield?.Get<TweenScale>()?.PlayReverse();
        yield return Wait.Seconds(SecondsToSink);
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        var total = BeforeTakeDamage(damage);
        if (!isShieldCoreDie)
        {
            currentHpShield -= total;
            if (Fill <= (_raisedAt + _breaksAt) / 2 && fx_BreakShield is { Object.Active: false }) fx_BreakShield.ShowAndPlay();
            PanelBossHealbar.Instance?.ChangeBossShield(currentHpShield, maxHpShield);
            if (Fill <= _breaksAt) Break();
        }
        SoundManager.SoundBullet_Enemy();
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position + offsetEffect);

    protected virtual void OnBroken() => actionBreakShield.Invoke();

    protected void Sink()
    {
        (isShieldCoreDie, circleCollider.Enabled) = (true, false);
        fx_Shield.StopAndHide();
    }

    private IEnumerator SinkSlowly()
    {
        yield return Shrink();
        Sink();
        yield return Wait.Seconds(SecondsToSink);
        PanelBossHealbar.Instance?.HideBossShield();
    }

    private float OfPhase(float[] percents) => percents[Math.Clamp(bossAction.phaseBoss, 0, percents.Length - 1)];

    private void Break()
    {
        Log.Info("Break Shield ============================ ");
        Sink();
        fx_BreakShield.StopAndHide();
        fx_ExpShield.ShowAndPlay();
        OnBroken();
        Pool_EffectDie();
    }
}
