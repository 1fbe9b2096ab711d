using System.Collections;

namespace Quorvel.Engine;

/// <summary>What an object does. Settings are public fields, filled by its template.</summary>
public abstract class Behaviour
{
    private static readonly Action<Behaviour> Destroying = behaviour => behaviour.OnDestroy();

    private bool _enabled = true;
    private bool _inPlay;
    private bool _woken;
    private Stage _stage;
    private List<(string Name, Delegate Handler, Stage Until)>? _subscriptions;

    private enum Stage { Life, Play }

    public SceneObject Object { get; private set; } = null!;

    /// <summary>Off: no updates and no contacts, but its routines go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (Object is not { ActiveInTree: true }) return;
            if (value) EnterPlay();
            else LeavePlay();
        }
    }

    /// <summary>Switched on, on an object that is in play.</summary>
    public bool InPlay => _inPlay;

    public bool Destroyed { get; private set; }

    /// <summary>The messages that it hears now; for checks.</summary>
    public IEnumerable<string> ListensTo => _subscriptions?.Select(subscription => subscription.Name) ?? [];

    /// <summary>Some OnEnable is running: what is asked for now counts for one stay in play.</summary>
    internal static bool IsEnabling { get; private set; }

    internal bool Started { get; set; }
    internal BehaviourKind Answers { get; private set; } = null!;
    internal Behaviour? CopyTarget { get; set; }
    internal int UpdateSlot { get; set; } = -1;
    internal int LateSlot { get; set; } = -1;

    /// <summary>Once, inside the call that creates it if the object is active, else at its first activation.</summary>
    protected virtual void OnWake() { }

    /// <summary>At every start of a stay in play; before a pool's user has set anything.</summary>
    protected virtual void OnEnable() { }

    /// <summary>Once, before its first update.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnLateUpdate() { }

    protected virtual void OnDisable() { }

    protected virtual void OnDestroy() { }

    /// <summary>One of the object's shapes begins to touch another.</summary>
    protected virtual void OnTriggerEnter(Contact contact) { }

    /// <summary>Every later step while they touch.</summary>
    protected virtual void OnTriggerStay(Contact contact) { }

    /// <summary>They part, or one of them leaves play.</summary>
    protected virtual void OnTriggerExit(Contact contact) { }

    /// <summary>A drawn thing of the object comes into view.</summary>
    protected virtual void OnSeen() { }

    protected virtual void OnUnseen() { }

    /// <summary>Runs at once up to the first wait; ends when this object leaves play.</summary>
    public Routine Run(IEnumerator steps) => RoutineRunner.Run(Object, this, steps);

    public void Stop(Routine? routine) => routine?.Stop();

    /// <summary>Ends every routine, delay and repeat that this behaviour started.</summary>
    public void StopAll() => RoutineRunner.EndAll(Object, this);

    /// <summary>0 runs at once; a negative time, no action or an inactive owner does nothing. Both return none.</summary>
    public Routine? Delay(float seconds, Action? action, Clock? clock = null) => RoutineRunner.Delay(Object, this, seconds, action, clock);

    /// <summary>A delay that carries a value to its action, which so need not capture it: <c>DelayWith(1, entry, Shoot)</c>.</summary>
    public Routine? DelayWith<T>(float seconds, T value, Action<T> action, Clock? clock = null) => RoutineRunner.Delay(this, seconds, value, action, clock);

    /// <summary>First run one period from now; a count of -1 never ends.</summary>
    public Routine? Repeat(float period, Action? action, int count = -1, Action? finished = null, Clock? clock = null) =>
        RoutineRunner.Repeat(Object, this, period, action, count, finished, clock);

    /// <summary>Hears a message until the stage ends that asked: from OnEnable to the next disable, else to the end of its life.</summary>
    protected void Listen(string message, Action<Message> handler)
    {
        Messages.Add(message, handler);
        (_subscriptions ??= []).Add((message, handler, _stage));
    }

    /// <summary>The same for a message that carries something.</summary>
    protected void Listen<T>(News<T> news, Action<Message<T>> handler)
    {
        Messages.Add(news, handler);
        (_subscriptions ??= []).Add((news.Name, handler, _stage));
    }

    /// <summary>On a pool's new copy, before it is ever in play: gets all that its first use would otherwise have to.</summary>
    protected internal virtual void MakeRoom() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    public void Destroy() => World.DestroyLater(this);

    internal void Attach(SceneObject owner, BehaviourKind? kind = null)
    {
        World.FirstUses++;
        Object = owner;
        Answers = kind ?? BehaviourKind.Of(GetType());
    }

    internal void EnterPlay()
    {
        if (_inPlay || !_enabled || Destroyed) return;
        if (!_woken)
        {
            _woken = true;
            var outside = IsEnabling;
            IsEnabling = false;
            World.FirstUses++;
            if (Answers.Wakes) World.Guard(this, static behaviour => behaviour.OnWake());
            IsEnabling = outside;
            if (!_enabled || Destroyed || !Object.ActiveInTree || _inPlay) return;
        }
        _inPlay = true;
        World.Enlist(this);
        if (!Answers.Enables) return;
        var outer = IsEnabling;
        (_stage, IsEnabling) = (Stage.Play, true);
        try { OnEnable(); }
        catch (Exception e) { World.Report(this, e); }
        (_stage, IsEnabling) = (Stage.Life, outer);
    }

    internal void LeavePlay()
    {
        if (!_inPlay) return;
        _inPlay = false;
        World.Dismiss(this);
        if (Answers.Disables)
        {
            try { OnDisable(); }
            catch (Exception e) { World.Report(this, e); }
        }
        Unsubscribe(Stage.Play);
    }

    internal void Bury()
    {
        if (Destroyed) return;
        LeavePlay();
        Destroyed = true;
        if (_woken) World.Guard(this, Destroying);
        Unsubscribe(Stage.Life);
        Tweens.KillAll(this);
    }

    internal void CallStart() => OnStart();
    internal void CallUpdate() => OnUpdate();
    internal void CallLateUpdate() => OnLateUpdate();
    internal void CallTriggerEnter(Contact contact) => OnTriggerEnter(contact);
    internal void CallTriggerStay(Contact contact) => OnTriggerStay(contact);
    internal void CallTriggerExit(Contact contact) => OnTriggerExit(contact);
    internal void CallSeen() => OnSeen();
    internal void CallUnseen() => OnUnseen();

    private void Unsubscribe(Stage ended)
    {
        if (_subscriptions == null) return;
        for (var i = _subscriptions.Count - 1; i >= 0; i--)
        {
            var (name, handler, until) = _subscriptions[i];
            if (ended == Stage.Play && until == Stage.Life) continue;
            Messages.Remove(name, handler);
            _subscriptions.RemoveAt(i);
        }
    }
}
