namespace Quorvel.Engine;

/// <summary>
/// Something that changes over time by itself. All but a <see cref="TweenSequence"/> are used again, and so are known by their <see cref="Tween"/> only.
/// </summary>
public abstract class TweenJob : Job
{
    private readonly List<Action> _done = new(4);
    private Action? _ended;
    private double _elapsed;
    private bool _captured;

    public bool Paused { get; set; }

    /// <summary>What it belongs to: it ends silently with it and can be killed by it.</summary>
    public object? Target { get; private set; }

    public float Duration { get; private protected set; }

    internal float DelaySeconds { get; private set; }
    internal int Loops { get; private set; } = 1;
    internal Clock Clock { get; private set; } = Clock.Game;
    internal bool Lasts { get; private set; }
    internal bool Owned { get; set; }
    internal double Total => Loops < 0 ? double.MaxValue : DelaySeconds + (double)Duration * Loops;

    private LoopKind LoopKind { get; set; }
    private Ease EaseKind { get; set; } = Engine.Ease.OutQuad;
    private Curve? Drawn { get; set; }

    public Tween Ease(Ease ease)
    {
        EaseKind = ease;
        return this;
    }

    public Tween Ease(Curve curve)
    {
        Drawn = curve;
        return this;
    }

    public Tween After(float seconds)
    {
        DelaySeconds = seconds;
        return this;
    }

    /// <summary>A count of -1 never ends.</summary>
    public Tween Loop(int count, LoopKind kind = LoopKind.Restart)
    {
        (Loops, LoopKind) = (count, kind);
        return this;
    }

    public Tween On(Clock clock)
    {
        Clock = clock;
        return this;
    }

    /// <summary>Runs whatever the time scale.</summary>
    public Tween Real() => On(Clock.Real);

    public Tween For(object target)
    {
        Tweens.Unlink(this);
        Target = target;
        Tweens.Link(this);
        return this;
    }

    /// <summary>Goes on through scene changes.</summary>
    public Tween Lasting()
    {
        Lasts = true;
        return this;
    }

    /// <summary>Told once, when it reaches its end.</summary>
    public Tween WhenDone(Action action)
    {
        _done.Add(action);
        return this;
    }

    /// <summary>Told once, when it ends in whatever way.</summary>
    public Tween WhenEnded(Action action)
    {
        _ended += action;
        return this;
    }

    /// <summary>Stops where it is; it does not complete.</summary>
    public void Kill()
    {
        if (Finished) return;
        Finish();
        _ended?.Invoke();
    }

    /// <summary>Jumps to the end.</summary>
    public void Complete()
    {
        if (Finished) return;
        Seek(Loops < 0 ? DelaySeconds + Duration : Total);
        End();
    }

    public void Restart()
    {
        _elapsed = 0;
        if (_captured) Seek(0);
    }

    internal void Advance(float seconds)
    {
        if (Paused) return;
        _elapsed += seconds;
        RunTo(_elapsed);
    }

    /// <summary>What ends a hair early is shown at its very end, or a sequence would lose its last call.</summary>
    internal void RunTo(double time)
    {
        var isOver = time >= Total - 1e-6;
        Seek(isOver ? Total : time);
        if (isOver) End();
    }

    /// <summary>Shows the state at a time since the start, delay included.</summary>
    internal void Seek(double time)
    {
        var inside = time - DelaySeconds;
        if (inside < 0 && !_captured) return;
        if (!_captured)
        {
            _captured = true;
            Capture();
        }
        var share = ShareAt(Math.Max(0, inside));
        Show(Drawn?.At(share) ?? EaseKind.At(share));
    }

    internal void End()
    {
        if (Finished) return;
        Finish();
        for (var i = 0; i < _done.Count; i++) _done[i]();
        _ended?.Invoke();
    }

    /// <summary>Its handles go stale; while it rests it must not keep a scene alive.</summary>
    internal virtual void PutAway()
    {
        Use++;
        _done.Clear();
        _ended = null;
        _elapsed = 0;
        _captured = false;
        Finished = false;
        Paused = false;
        Target = null;
        Lasts = false;
        DelaySeconds = 0;
        Loops = 1;
        LoopKind = LoopKind.Restart;
        Clock = Clock.Game;
        EaseKind = Engine.Ease.OutQuad;
        Drawn = null;
    }

    internal virtual void TakeSpeed(float unitsPerSecond) => throw new InvalidOperationException("Only the tween of one value has a speed");

    /// <summary>When it ends in whatever way, before anybody is told.</summary>
    private protected virtual void OnEnd() { }

    /// <summary>Reads where it starts from.</summary>
    private protected abstract void Capture();

    private protected abstract void Show(float share);

    private void Finish()
    {
        Finished = true;
        Tweens.Unlink(this);
        OnEnd();
    }

    private float ShareAt(double inside)
    {
        if (Duration <= 0) return 1;
        var loops = inside / Duration;
        if (Loops >= 0 && loops >= Loops) return LoopKind == LoopKind.Yoyo && Loops % 2 == 0 ? 0 : 1;
        var whole = Math.Floor(loops);
        var share = (float)(loops - whole);
        return LoopKind == LoopKind.Yoyo && (long)whole % 2 == 1 ? 1 - share : share;
    }
}
