namespace Quorvel.Game.Combat;

/// <summary>One of the things that a wing's skill does. It keeps its own time and takes back only what it gave, so any of them may overlap.</summary>
public abstract class WingEffect : Behaviour
{
    /// <summary>Shown while it is on.</summary>
    public SceneObject? Look;

    /// <summary>What its look leaves as it goes.</summary>
    public Particles? fx_burst;

    /// <summary>It ends in real seconds, also while the game is slowed.</summary>
    public bool IgnoresSlowMotion;

    private Routine? _end;

    public bool IsOn { get; private set; }

    protected internal virtual bool MayBegin => true;

    /// <summary>The squad is firing: what the wing does unasked goes on. A won fight ends it, or helpers would come after the ship has left.</summary>
    public bool IsPassiveOn
    {
        get => field && !BattleState.GameFinished;
        set;
    }

    protected Wing Wing { get; private set; } = null!;

    /// <summary>The ship that it was last used for.</summary>
    protected Aircraft Ship { get; private set; } = null!;

    /// <summary>A partner's wing is only seen here: it hurts nobody, and stays off the panel.</summary>
    protected bool IsPartners => Wing.playerInitScript.IsTeammate;

    /// <summary>More time makes more of it. A single stroke has none to use.</summary>
    protected internal virtual bool GrowsWithTime => true;

    protected virtual float Seconds => Wing.SkillSeconds;

    protected UIIngameTopInfo? TopInfo => IsPartners ? null : PanelUITop.Instance.OrNull()?.uIIngameTopInfoCached.OrNull();

    protected internal virtual void Join(Wing wing) => Wing = wing;

    /// <summary>Takes a rank's bonus that is meant for it.</summary>
    protected internal virtual bool Take(RankBonus bonus) => false;

    /// <summary>The squad leaves: nothing of it may linger.</summary>
    protected internal virtual void PutAway() => IsPassiveOn = false;

    internal void Use()
    {
        Stop();
        (IsOn, Ship) = (true, Wing.Squad.AcObject);
        if (Look != null) Look.Active = true;
        _end = Wing.Delay(MathF.Max(Seconds, Time.StepSeconds), RunOut, OwnClock);
        Begin();
    }

    /// <summary>Ends at once, and with it the wait for its end.</summary>
    protected internal void Stop()
    {
        _end?.Stop();
        if (!IsOn) return;
        IsOn = false;
        Hide(Look);
        End();
    }

    protected abstract void Begin();

    protected virtual void End()
    {
    }

    /// <summary>Its time is up. One that leaves slowly calls <see cref="StopIn"/>.</summary>
    protected virtual void RunOut() => Stop();

    protected void Hide(SceneObject? look)
    {
        if (!look.Alive()) return;
        if (look.ActiveInTree) fx_burst?.Play();
        look.Active = false;
    }

    protected void StopIn(float seconds, Clock? clock = null) => _end = Wing.Delay(seconds, Stop, clock ?? OwnClock);

    private Clock OwnClock => IgnoresSlowMotion ? BattleClock.Skills : Clock.Game;
}

/// <summary>An effect that needs a number of its own from the wing's table.</summary>
public abstract class WingEffect<TNumbers> : WingEffect where TNumbers : class
{
    protected TNumbers Numbers { get; private set; } = null!;

    protected internal override void Join(Wing wing)
    {
        base.Join(wing);
        Numbers = wing as TNumbers ?? throw new InvalidOperationException($"{GetType().Name} needs a wing that is an {typeof(TNumbers).Name}");
    }
}
