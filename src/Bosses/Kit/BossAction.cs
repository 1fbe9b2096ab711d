using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The base of every boss: its health in bars, its entrance, its change of form, and a death that fills the screen.</summary>
public abstract partial class BossAction : EnemyData, IBoss
{
    /// <summary>Health of one bar.</summary>
    public long hpHealthBar = 100000;

    /// <summary>Bars of the clan war's health.</summary>
    public int number = 100;

    /// <summary>Comes in from above with a warning. Off for a boss that its level brings in, or that appears in its own way.</summary>
    public bool Enters = true;

    /// <summary>Off: it waits for a call of <see cref="StartBossAction"/>.</summary>
    public bool StartsByItself = true;

    /// <summary>After its entrance, or at once without one.</summary>
    public EventCalls Arrived = new();

    /// <summary>Its figure: it flashes at hits, and shows "idle", "transform" and "stun" unless poses or a control steer it.</summary>
    public Rig? Rig;

    /// <summary>What its guns sound like. Empty for one whose weapons make their own noise.</summary>
    [SoundName] public string ShotSound = "EnemyShotBig";

    [EnemyEventCustom(displayName = "Every X second", paramName = "Second")] public EnemyEvent<float> EveryXSecond = new();

    /// <summary>Of the hit flash of those jointed figures that only pale.</summary>
    protected const float HitEffectBlend = 0.05f, SecondsOfBlend = 0.05f;

    private const float SecondsBetweenFlashes = 0.14f;
    private const float SecondsBetweenShotSounds = 0.3f;
    private const float SecondsToArrive = 1.8f;

    /// <summary>So large a thing, hit all the time, would lose its colours to the usual flash.</summary>
    private const float FlashWhiteness = 0.22f;

    private readonly List<Routine?> _levelEvents = [];
    private (Shape Shape, bool IsOn, bool Waits)[] _shapes = [];
    private SceneObject[] _effects = [];
    private Errands _errands = null!;
    private Life _now;

    /// <summary>From 0.</summary>
    public int phaseBoss { get; protected set; }

    public virtual int PhaseCount => 1;

    /// <summary>It has changed its form at least once.</summary>
    public bool bossDamged { get; set; }

    /// <summary>The level goes on after its death.</summary>
    public bool IsEcho { get; private set; }

    /// <summary>It is dying.</summary>
    public bool bossFx { get; set; }

    /// <summary>It changes its form: nothing hurts it, and it does nothing.</summary>
    public bool enemyTransforming { get; protected set; }

    /// <summary>A set piece runs.</summary>
    public bool isOverride { get; protected set; }

    /// <summary>Its own body's hit area.</summary>
    public Shape? circleCollider { get; private set; }

    /// <summary>While not, hits that would bring its second form bring none.</summary>
    public virtual bool MayTakeSecondForm => true;

    /// <summary>It has arrived and fights, so that the player expects something of it.</summary>
    public bool MayBeHeard => _now.HasArrived && IsFree && !MustHoldFire;

    /// <summary>The player has earned a rest: it is stunned, or has nothing left to fire with.</summary>
    public virtual bool MustHoldFire => false;

    /// <summary>It has vanished for a moment: nothing may come from where it was.</summary>
    public virtual bool IsOutOfSight => false;

    protected bool IsFree => State == EnemyState.Started && !bossFx && !enemyTransforming;

    protected override void OnWake()
    {
        base.OnWake();
        _errands = Object.GetOrAdd<Errands>();
        _shapes = [.. Object.GetAll<Shape>(alsoInactive: true).Select(shape => (shape, shape.Enabled, false))];
        _effects = [.. Object.GetAll<Particles>(alsoInactive: true).Select(effect => effect.Object).Where(effect => !effect.Active)];
        circleCollider = Get<Shape>();
        IsEcho = Get<RulerEcho>() != null;
        M_SplineMove.Turns = false;
        Rig?.Completed += Rest;
        foreach (var gun in Object.GetAll<BrxShotCtrl>(alsoInactive: true)) gun.Fired += ReportShot;
        Object.GetAll(_inPlay, alsoInactive: true);
        Object.GetAll(_beams, alsoInactive: true);
        _inPlay.Clear();
        _beams.Clear();
    }

    protected override void OnDisable()
    {
        PanelBossHealbar.Instance?.HideBossHealbar();
        ReleaseParts();
        Speak(0);
        base.OnDisable();
    }

    public override void Restart()
    {
        base.Restart();
        bossDamged = false;
        bossFx = false;
        enemyTransforming = false;
        isOverride = false;
        isTakeDamage = true;
        phaseBoss = 0;
        (_now, IsLeaving) = (default, false);
        foreach (var (shape, isOn, _) in _shapes) shape.Enabled = isOn;
        // Death may have cut off what would have put them out.
        foreach (var effect in _effects) effect.Active = false;
        OwnFigure?.Play("idle", loops: true, mix: 0);
        if (!ModeRules.Now.IsBossOfServer) SetHpBoss();
        foreach (var part in Object.GetAll<IBossPart>(alsoInactive: true)) part.OnBossRestart();
        OnLifeBegins();
        Speak(GameContext.IsBossLevel && !IsEcho ? BattleState.Pressure.Verses : 0);
        _ = _errands.Run(Arrive());
        StartLevelEvents();
    }

    /// <summary>Begins to fight, or begins again with what its health now asks for.</summary>
    [EnemyAction]
    public virtual void StartBossAction() { }

    /// <summary>Its hit side asks at every hit. True when the fight has moved on to another phase or tier.</summary>
    public virtual bool FollowHealth() => false;

    /// <summary>Its hit side has just set <see cref="bossDamged"/>.</summary>
    public virtual void OnSecondForm() { }

    /// <summary>Under steady fire it blinks; it must not stay white.</summary>
    public virtual void EffectHit()
    {
        if (Time.RealNow < _now.NextFlash) return;
        _now.NextFlash = Time.RealNow + SecondsBetweenFlashes;
        Flash(0.035f, FlashWhiteness);
    }

    /// <summary>Shows an animation once and returns to rest.</summary>
    public void Animate(string animation)
    {
        if (OwnFigure is not { } rig) return;
        rig.Play(animation);
        _now.Shown = animation;
    }

    [EnemyAction]
    public void WarningBoss()
    {
        M_SplineMove.Pause(1.8f);
        ShowWarning();
    }

    /// <summary>The warning alone: it goes on with whatever it does.</summary>
    protected void ShowWarning()
    {
        SoundManager.SoundPlayer_WarnigBoss();
        if (EffectList.Instance?.WarningBoss is not { } warning) return;
        warning.Active = true;
        _ = _errands.DelayWith(1.5f, warning, shown => shown.Active = false, Clock.Real);
    }

    [EnemyAction]
    public void DropItem()
    {
        if (_now.Dropped) return;
        _now.Dropped = true;
        Get<EnemyDropItem>()?.Drop();
    }

    [EnemyAction]
    public void DelayTakeDamage(float timeDelay)
    {
        SetImmune(true);
        _now.Immunity = _errands.Delay(timeDelay, () => isTakeDamage = true);
    }

    // Bosses fly in no formation.
    public override void OnTransformShapeComplete(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionStart(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionEnd(int shapeIndex, string shapeName) { }

    public override void OnChoosingMe() { }

    /// <summary>Health and parts are fresh; nobody has told it to act yet.</summary>
    protected virtual void OnLifeBegins() { }

    /// <summary>The last hit has landed, and all its routines and weapons have ended.</summary>
    protected virtual void OnDeathBegins() { }

    /// <summary>A figure in several pieces flashes all of them.</summary>
    protected virtual void Flash(float seconds, float whiteness) => Rig?.Flash(seconds, whiteness);

    /// <summary>Comes in from above while the warning shows.</summary>
    protected virtual IEnumerator Enter()
    {
        isTakeDamage = false;
        WarningBoss();
        var home = (HomeFrom + HomeTo) / 2;
        Object.Position = new Vector2(home.X, View.Height / 2 + 3);
        yield return Wait.Seconds(1.6f);
        if (Get<BossStaging>() is { } staging)
        {
            // It may appear in the middle of nothing, where the ship could be.
            var wasOpen = circleCollider is { Enabled: true };
            SetCollider(false);
            if (staging.GrowsFromNothing) CloseParts();
            yield return staging.Arrive(home, SecondsToArrive);
            SetCollider(wasOpen);
            OpenParts();
            staging.Roar();
        }
        else
        {
            SoundManager.Play("BossAppear");
            yield return Object.MoveTo(home, SecondsToArrive).Ease(Ease.OutCubic);
            SoundManager.Play("BossRoar");
        }
        ShakeCamera.Big();
        Animate("attack2");
        yield return Wait.Seconds(0.8f);
        isTakeDamage = true;
    }

    /// <summary>Holds until it is called again, whatever timed immunity was running.</summary>
    protected void SetImmune(bool isImmune)
    {
        _now.Immunity?.Stop();
        isTakeDamage = !isImmune;
    }

    protected void SetCollider(bool isOn)
    {
        if (circleCollider != null) circleCollider.Enabled = isOn && !bossFx;
    }

    /// <summary>Ends the timed events that its level has bound.</summary>
    protected void StopLevelEvents()
    {
        foreach (var timer in _levelEvents) timer?.Stop();
        _levelEvents.Clear();
    }

    private Rig? OwnFigure => Rig?.Get<Poses>() == null && Rig?.Get<BossRigControl>() == null && Rig?.Get<RigFront>() == null ? Rig : null;

    private void CloseParts()
    {
        foreach (ref var part in _shapes.AsSpan()) (part.Waits, part.Shape.Enabled) = (part.Shape.Enabled, false);
    }

    private void OpenParts()
    {
        foreach (ref var part in _shapes.AsSpan())
        {
            if (part.Waits) part.Shape.Enabled = true;
            part.Waits = false;
        }
    }

    internal void ReportShot()
    {
        if (Time.Now < _now.NextShotSound) return;
        _now.NextShotSound = Time.Now + SecondsBetweenShotSounds;
        SoundManager.SoundBullet(ShotSound);
    }

    private void Rest(RigPlay done)
    {
        if (done is not { Track: 0, Loops: false } || done.Name != _now.Shown) return;
        _now.Shown = null;
        if (!bossFx) done.Rig.Play("idle", loops: true);
    }

    private IEnumerator Arrive()
    {
        if (Enters) yield return Enter();
        if (StartsByItself) StartBossAction();
        Arrived.Invoke();
        _now.HasArrived = true;
    }

    private void StartLevelEvents()
    {
        startTime = (float)Time.Now;
        StopLevelEvents();
        started?.Invoke();
        foreach (var call in afterSecond) _levelEvents.Add(_errands.Delay(call.param, call.Invoke));
        foreach (var call in EveryXSecond)
            if (RepeatPeriod(call.param) is > 0 and var period) _levelEvents.Add(_errands.Repeat(period, call.Invoke));
    }

    /// <summary>Runs what must go on when the boss stops all its own routines: entrance, change of form, death.</summary>
    [MadeByCode]
    private sealed class Errands : Behaviour;

    private struct Life
    {
        public int Holds, Halts;
        public bool Dropped, IsDying, HasArrived;
        public double NextFlash, NextShotSound, GoneAt;

        /// <summary>The animation after which it returns to rest.</summary>
        public string? Shown;
        public Tween Way;
        public Routine? Immunity;
    }
}

/// <summary>Something under a boss that begins afresh with each of its lives.</summary>
public interface IBossPart
{
    /// <summary>The boss has its health, and every shape is as the template has it.</summary>
    void OnBossRestart();
}
