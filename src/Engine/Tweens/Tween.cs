namespace Quorvel.Engine;

public enum LoopKind { Restart, Yoyo }

/// <summary>Something that changes over time by itself; also the handle to steer and stop it.</summary>
public abstract class Tween : IAwaited
{
    private Action? _done;
    private Action? _ended;
    private double _elapsed;
    private bool _captured;

    public bool Finished { get; private set; }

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
        _done += action;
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
        Finished = true;
        Tweens.Unlink(this);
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
        Seek(_elapsed);
        if (_elapsed >= Total - 1e-6) End();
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
        Finished = true;
        Tweens.Unlink(this);
        _done?.Invoke();
        _ended?.Invoke();
    }

    /// <summary>Reads where it starts from.</summary>
    private protected abstract void Capture();

    private protected abstract void Show(float share);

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

/// <summary>Moves one value from where it is to an end.</summary>
public sealed class Tween<T> : Tween
{
    private readonly Func<T> _get;
    private readonly Action<T> _set;
    private readonly Func<T, T, float, T> _between;
    private readonly Func<T, T, float>? _distance;
    private readonly T _end;
    private float _speed;
    private bool _relative;
    private bool _fixedStart;
    private T _from = default!;
    private T _to = default!;

    internal Tween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> between, Func<T, T, float>? distance = null)
    {
        (_get, _set, _end, _between, _distance) = (get, set, end, between, distance);
        Duration = seconds;
    }

    /// <summary>Starts here instead of where the value is.</summary>
    public Tween<T> From(T start)
    {
        (_from, _fixedStart) = (start, true);
        return this;
    }

    /// <summary>Takes as long as the way needs at this speed.</summary>
    public Tween<T> BySpeed(float unitsPerSecond)
    {
        _speed = unitsPerSecond;
        Duration = Length(_fixedStart ? _from : _get());
        return this;
    }

    /// <summary>The end is counted from the start.</summary>
    public Tween<T> Relative(Func<T, T, T> add)
    {
        (_relative, _add) = (true, add);
        return this;
    }

    private Func<T, T, T>? _add;

    private protected override void Capture()
    {
        if (!_fixedStart) _from = _get();
        _to = _relative ? _add!(_from, _end) : _end;
        if (_speed > 0) Duration = Length(_from);
    }

    private protected override void Show(float share) => _set(_between(_from, _to, share));

    private float Length(T from) => _distance == null ? Duration : _distance(from, _end) / _speed;
}
