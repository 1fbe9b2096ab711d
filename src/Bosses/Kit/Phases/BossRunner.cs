using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>
/// A boss whose fight stands in a table. Its health picks the phase; a phase may open with a set piece, the override, and then runs its list.
/// Kinds of bosses differ in their <see cref="Rules"/> and in the hooks around the lists.
/// </summary>
public abstract partial class BossRunner : BossAction
{
    public EventCalls OverrideBegan = new();
    public EventCalls OverrideEnded = new();

    private const float SecondsOfAssaultGate = 4;
    private const float SecondsOfDrift = 1.4f;

    private static readonly RunnerRules Plain = new();

    private Course _course;

    /// <summary>From 0. Every look-up brings it up to date.</summary>
    public int phase
    {
        get => phaseBoss;
        protected set => phaseBoss = value;
    }

    /// <summary>Steps of the running set piece that are done; its skills count them.</summary>
    public int dem { get; set; }

    public override int PhaseCount => Math.Max(1, Phases.Count);

    protected abstract IReadOnlyList<IBossPhase> Phases { get; }

    protected virtual RunnerRules Rules => Plain;

    protected static bool IsAssault => ModeRules.Now.IsAssault;

    /// <summary>Now that a start was asked for: whether the phase's set piece may run.</summary>
    protected virtual bool MayOverride => !Rules.HasAssaultGate || !IsAssault || _course.IsGateOpen;

    protected override void OnLifeBegins() => (_course, dem) = (default, 0);

    /// <summary>The deepest phase whose threshold its health has reached; the same as before when there is none.</summary>
    public virtual int GetNumberPhase()
    {
        var first = !Rules.GoesBack ? phase : Rules.TestsFirstPhase ? 0 : 1;
        for (var i = Phases.Count - 1; i >= first; i--)
        {
            var threshold = Phases[i].Threshold * maxHP / 100;
            if (Rules.EntersAtThreshold ? threshold >= currentHP : threshold > currentHP) return phase = i;
        }
        return phase;
    }

    /// <summary>True once for each change, also when a look-up has met the new phase first.</summary>
    public bool CheckChangePhase()
    {
        if (GetNumberPhase() == _course.Phase) return false;
        _course.Phase = phase;
        return true;
    }

    public override bool FollowHealth()
    {
        if (!CheckChangePhase()) return false;
        if (Rules.ChangesForm) ChangeForm();
        else StartBossAction();
        return true;
    }

    /// <summary>Cuts all that it runs and begins the current phase, its set piece first.</summary>
    [EnemyAction]
    public override void StartBossAction()
    {
        if (bossFx || enemyTransforming || Phases.Count == 0) return;
        StopAll();
        if (!Rules.KeepsLevelEvents) StopLevelEvents();
        if (isOverride) CloseOverride(isByTime: false);
        _course.Phase = GetNumberPhase();
        OnBossActionStart();
        if (Rules.HasAssaultGate && IsAssault && !_course.IsGateOpen) _ = Delay(SecondsOfAssaultGate, () => _course.IsGateOpen = true);
        _ = Run(MayOverride && Phases[phase].OverrideActions.Count > 0 ? StartOverrideAction() : StartNormalAction());
    }

    public virtual IEnumerator StartNormalAction()
    {
        if (Rules.IsImmuneInOverride) SetImmune(false);
        (dem, isOverride) = (0, false);
        SetCollider(true);
        var now = Phases[GetNumberPhase()];
        // A heal has led back: the phase it came from will be new again.
        _course.Phase = Math.Min(_course.Phase, phase);
        OnNormalStart();
        if (Rules.SecondsBeforeNormal > 0) yield return Wait.Seconds(Rules.SecondsBeforeNormal);
        yield return Rules.HonoursRandom && now.PassesInOrder != null ? LoopActionRandom() : InOrder(now.Actions);
        OnNormalEnd();
    }

    /// <summary>The named entry now, and again every so many seconds: each time the one of the phase it is in by then.</summary>
    public void LoopAction(string actionName, float timeLoop, int phase = 0) => Loop(new Looped(null, actionName), timeLoop);

    /// <summary>Starts the guns one after the other; it never stops them.</summary>
    public IEnumerator ShootBullet(IReadOnlyList<BulletData>? bulletData, bool isLogged = false)
    {
        foreach (var shot in bulletData.Each())
        {
            if (isLogged && shot.bulletInfo != null) Log.Info(shot.bulletInfo.Object.Name);
            if (shot.bulletInfo is { InPlay: true } gun) gun.StartShotRoutine();
            if (Rules.PlaysShotSounds && shot.soundBullet.Length > 0) SoundManager.SoundBossAction(shot.soundBullet);
            yield return Wait.Seconds(shot.timeNextShoot);
        }
    }

    /// <summary>Fires the guns of the named entry of the current phase.</summary>
    public void ShootGunInAction(string actionName, int phase = 0) => ShootGunInAction(Find(actionName, inOverride: false)?.bulletData);

    /// <summary>The same for an entry of its set piece.</summary>
    public void ShootGunInOverrideAction(string actionName) => ShootGunInOverrideAction(Find(actionName, inOverride: true)?.bulletData);

    // Not public: a template tells methods of one name apart only by the number of their arguments.
    internal void ShootGunInAction(IReadOnlyList<BulletData>? bulletData) => _ = Run(ShootBullet(bulletData));

    internal void ShootGunInOverrideAction(IReadOnlyList<BulletData>? bulletData) => _ = Run(ShootBullet(bulletData, isLogged: true));

    protected void Shoot(BossStep? entry) => ShootGunInAction(entry?.bulletData);

    /// <summary>At each start, before a list is chosen.</summary>
    protected virtual void OnBossActionStart() { }

    protected virtual void OnNormalStart() { }

    /// <summary>After the last entry's wait, for a list that runs once.</summary>
    protected virtual void OnNormalEnd() { }

    /// <summary>Every entry of every list comes through here.</summary>
    protected virtual void Perform(BossStep entry)
    {
        entry.HasRun = true;
        if (Rules.Drifts && entry.Drifts) Drift(SecondsOfDrift);
        entry.Invoke();
    }

    /// <summary>The named entry of the current phase; its first when none has that name, none when the list is empty.</summary>
    protected BossStep? Find(string actionName, bool inOverride)
    {
        if (Phases.Count == 0) return null;
        var now = Phases[GetNumberPhase()];
        var list = inOverride ? now.OverrideActions : now.Actions;
        if (Named(list, actionName) is { } found) return found;
        if (!AnyPhaseHas(actionName)) Log.Error($"No phase of {Object.Name} has an action {actionName}");
        return list.Count > 0 ? list[0] : null;
    }

    private BossStep? Named(IReadOnlyList<BossStep> list, string name)
    {
        BossStep? found = null;
        foreach (var entry in list.Each())
            if (entry.Name == name && (found == null || !Rules.FindsFirstOfName)) found = entry;
        return found;
    }

    private bool AnyPhaseHas(string name)
    {
        foreach (var row in Phases.Each())
            if ((Named(row.Actions, name) ?? Named(row.OverrideActions, name)) != null) return true;
        return false;
    }

    private IEnumerator InOrder(IReadOnlyList<BossStep> list)
    {
        for (var pass = 0; list.Count > 0 && (pass == 0 || Rules.RepeatsList); pass++)
        {
            foreach (var entry in list.Each())
            {
                if (!entry.isLoop) Perform(entry);
                else if (pass == 0 && entry.Name.Length > 0) LoopAction(entry.Name, entry.timeLoop);
                else if (pass == 0) Loop(new Looped(entry), entry.timeLoop);
                yield return Wait.Seconds(entry.timeNextAction);
            }
        }
    }

    protected IEnumerator LoopActionRandom()
    {
        for (var pass = 1; ; pass++)
        {
            var now = Phases[GetNumberPhase()];
            var list = now.Actions;
            var count = 0;
            foreach (var entry in list.Each())
                if (Counts(entry)) count++;
            if (count == 0) yield break;
            var skipped = pass > now.PassesInOrder ? Rng.Play.Range(0, count) : 0;
            for (var (at, met) = (0, 0); met < skipped + count; at++)
            {
                var entry = list[at % list.Count];
                if (!Counts(entry) || met++ < skipped) continue;
                Perform(entry);
                yield return Wait.Seconds(entry.timeNextAction);
            }
        }
    }

    private bool Counts(BossStep entry) => !Rules.SkipsUnbound || entry.IsBound;

    private void Loop(Looped what, float seconds, bool atOnce = true)
    {
        // The beat comes first: an entry that starts the boss anew must end it too.
        _ = Run(Beat(what, MathF.Max(seconds, Time.StepSeconds)));
        if (atOnce) Once(what);
    }

    private IEnumerator Beat(Looped what, float seconds)
    {
        while (true)
        {
            yield return Wait.Seconds(seconds);
            Once(what);
        }
    }

    private void Once(Looped what)
    {
        if (what.OnlyInOverride && !_course.IsInOverride) return;
        if ((what.Entry ?? Find(what.Name, inOverride: false)) is { } found) Perform(found);
    }

    /// <summary>One entry, or else whichever has the name at the time.</summary>
    private readonly record struct Looped(BossStep? Entry, string Name = "", bool OnlyInOverride = false);

    private struct Course
    {
        /// <summary>The phase whose list runs.</summary>
        public int Phase;
        public bool IsGateOpen, IsInOverride;
    }
}
