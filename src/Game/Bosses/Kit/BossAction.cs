using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The base of every boss: its health in bars, its entrance, its change of form, and a death that fills the screen.</summary>
public abstract partial class BossAction : EnemyData
{
    private const int MostBars = 30;

    /// <summary>Health of one bar.</summary>
    public long hpHealthBar = 100000;

    /// <summary>Where it flies to between its attacks.</summary>
    public Vector2 HomeFrom = new(-1.8f, 3.4f);
    public Vector2 HomeTo = new(1.8f, 4.6f);
    public WaypointPath[] listPathRandom = [];
    public Rig Rig = null!;

    [EnemyEventCustom(displayName = "Every X second", paramName = "Second")] public EnemyEvent<float> EveryXSecond = new();

    private readonly HashSet<BossWeapon> _beats = [];
    private BossPhases? _phases;
    private Life _now;

    /// <summary>Bars left, the one that is shown included.</summary>
    public int numberHealbar { get; private set; } = 1;

    /// <summary>It has changed its form at least once.</summary>
    public bool bossDamged { get; protected set; }

    /// <summary>It is dying.</summary>
    public bool bossFx { get; private set; }

    /// <summary>It changes its form: nothing hurts it, and it does nothing.</summary>
    public bool enemyTransforming { get; private set; }

    protected bool IsFree => State == EnemyState.Started && !bossFx && !enemyTransforming;

    protected override void OnWake()
    {
        base.OnWake();
        _phases = Get<BossPhases>();
    }

    protected override void OnDisable()
    {
        PanelBossHealbar.Instance?.HideBossHealBarNew();
        base.OnDisable();
    }

    public override void Restart()
    {
        base.Restart();
        (bossDamged, bossFx, enemyTransforming, isTakeDamage) = (false, false, false, true);
        _now = default;
        _beats.Clear();
        SetShapes(true);
        Rig.Play("idle", loops: true, mix: 0);
        startTime = (float)Time.Now;
        SetHpBoss();
        started?.Invoke();
        foreach (var call in afterSecond) _ = Delay(call.param, call.Invoke);
        foreach (var call in EveryXSecond)
            if (call.param > 0) _ = Repeat(call.param, call.Invoke);
        _phases?.Begin(this);
    }

    /// <summary>Splits the health into 1 to 30 bars.</summary>
    public virtual void SetHpBoss()
    {
        numberHealbar = Math.Clamp((int)MathF.Round((float)maxHP / hpHealthBar), 1, MostBars);
        currentHpPhase = maxHpPhase = maxHP / numberHealbar;
        PanelBossHealbar.Instance?.ShowBossHealBarNew(numberHealbar);
    }

    /// <summary>Carries what a hit took beyond the shown bar over to the next ones.</summary>
    public void CheckChangeHealbar()
    {
        if (numberHealbar == 1 || currentHpPhase > 0) return;
        var over = -currentHpPhase;
        var crossed = over / maxHpPhase;
        if (crossed + 1 >= numberHealbar) (numberHealbar, currentHpPhase) = (1, 0);
        else (numberHealbar, currentHpPhase) = (numberHealbar - (int)crossed - 1, maxHpPhase - over % maxHpPhase);
    }

    /// <summary>Shows an animation once and returns to rest.</summary>
    public void Animate(string animation)
    {
        var play = Rig.Play(animation);
        play.Rig.Completed += Rest;

        void Rest(RigPlay done)
        {
            if (done != play) return;
            Rig.Completed -= Rest;
            if (!bossFx) Rig.Play("idle", loops: true);
        }
    }

    /// <summary>Glides to another place of its own height, away from where it is.</summary>
    public void Drift(float seconds)
    {
        if (!IsFree || _now.Holds > 0) return;
        var x = Rng.Play.Range(HomeFrom.X, HomeTo.X);
        if (MathF.Abs(x - Object.Position.X) < 0.8f) x = -x;
        _now.Way?.Kill();
        _now.Way = Object.MoveTo(new Vector2(x, Rng.Play.Range(HomeFrom.Y, HomeTo.Y)), seconds).Ease(Ease.InOutSine);
    }

    /// <summary>A weapon that needs a quiet stand holds it; it moves on when all have let go.</summary>
    internal void Hold(bool holds)
    {
        _now.Holds = Math.Max(0, _now.Holds + (holds ? 1 : -1));
        if (_now.Way != null) _now.Way.Paused = _now.Holds > 0;
        if (_now.Holds > 0) M_SplineMove.Pause();
        else M_SplineMove.Resume();
    }

    /// <summary>Comes in from above while the warning shows.</summary>
    internal IEnumerator Enter()
    {
        isTakeDamage = false;
        WarningBoss();
        var home = (HomeFrom + HomeTo) / 2;
        Object.Position = new Vector2(home.X, View.Height / 2 + 3);
        yield return Wait.Seconds(1.6f);
        SoundManager.Play("BossAppear");
        yield return Object.MoveTo(home, 1.8f).Ease(Ease.OutCubic);
        SoundManager.Play("BossRoar");
        CameraShake.Big();
        Animate("attack2");
        yield return Wait.Seconds(0.8f);
        isTakeDamage = true;
    }

    /// <summary>A volley now, and again every so many seconds for the rest of this life. A second call changes nothing; 0 fires once.</summary>
    protected void ShootEvery(BossWeapon weapon, int seconds)
    {
        if (!IsFree || !_beats.Add(weapon)) return;
        weapon.ShootMainWeaponStep1();
        if (seconds <= 0) _beats.Remove(weapon);
        else _ = Repeat(seconds, () =>
        {
            if (IsFree) weapon.ShootMainWeaponStep1();
        });
    }

    [EnemyAction]
    public void WarningBoss()
    {
        SoundManager.SoundPlayer_WarnigBoss();
        if (EffectList.Instance?.WarningBoss is not { } warning) return;
        warning.Active = true;
        _ = Delay(2, () => warning.Active = false, Clock.Real);
    }

    [EnemyAction]
    public void DropItem()
    {
        if (_now.Dropped) return;
        _now.Dropped = true;
        Get<EnemyDropItem>()?.Drop();
    }

    [EnemyAction]
    public void StartMove(WaypointPath pathManager, float speed)
    {
        SetPath(pathManager);
        M_SplineMove.ChangeSpeed(speed > 0 ? speed : 1);
        foreach (var call in reachingWaypoint)
            if (call.param < M_SplineMove.WaypointCount) M_SplineMove.AtWaypoint(call.param, call.Invoke);
    }

    [EnemyAction]
    public void SetNextPath()
    {
        if (listPathRandom.Length == 0) return;
        M_SplineMove.FliesToPath = true;
        SetPath(listPathRandom[Rng.Play.Range(0, listPathRandom.Length)]);
    }

    [EnemyAction] public void ChangeSpeed(float speed) => M_SplineMove.ChangeSpeed(speed);

    [EnemyAction]
    public void DelayTakeDamage(float timeDelay)
    {
        isTakeDamage = false;
        _ = Delay(timeDelay, () => isTakeDamage = true);
    }

    /// <summary>Another share of its full health; below 1 nothing changes.</summary>
    [EnemyAction]
    public void ChangeHPBossByPercent(int percent)
    {
        if (percent < 1) return;
        currentHP = maxHP = maxHP * percent / 100;
        SetHpBoss();
    }

    // Bosses fly in no formation.
    public override void OnTransformShapeComplete(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionStart(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionEnd(int shapeIndex, string shapeName) { }

    public override void OnChoosingMe() { }

    private void SetShapes(bool on)
    {
        foreach (var shape in Object.GetAll<Shape>(alsoInactive: true)) shape.Enabled = on;
    }

    private struct Life
    {
        public int Holds;
        public bool Dropped;
        public Tween? Way;
    }
}
