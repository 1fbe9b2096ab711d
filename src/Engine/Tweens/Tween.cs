using System.Numerics;

namespace Quorvel.Engine;

public enum LoopKind { Restart, Yoyo }

/// <summary>The handle to steer and stop something that changes over time. It may be kept for any time: once that has ended, it does nothing.</summary>
public readonly record struct Tween : IAwaited
{
    private Tween(TweenJob job) => (Job, Use) = (job, job.Use);

    public bool Finished => Job?.IsOver(Use) ?? true;

    public bool Paused
    {
        get => Live is { Paused: true };
        set => Live?.Paused = value;
    }

    /// <summary>Of one round, without the delay; 0 once it has ended.</summary>
    public float Duration => Live?.Duration ?? 0;

    internal TweenJob? Job { get; }
    internal int Use { get; }
    internal TweenJob? Live => Finished ? null : Job;

    public static implicit operator Tween(TweenJob job) => new(job);

    public Tween Ease(Ease ease) => Live?.Ease(ease) ?? this;

    public Tween Ease(Curve curve) => Live?.Ease(curve) ?? this;

    public Tween After(float seconds) => Live?.After(seconds) ?? this;

    /// <summary>A count of -1 never ends.</summary>
    public Tween Loop(int count, LoopKind kind = LoopKind.Restart) => Live?.Loop(count, kind) ?? this;

    public Tween On(Clock clock) => Live?.On(clock) ?? this;

    /// <summary>Runs whatever the time scale.</summary>
    public Tween Real() => Live?.Real() ?? this;

    /// <summary>What it belongs to: it ends silently with it and can be killed by it.</summary>
    public Tween For(object target) => Live?.For(target) ?? this;

    /// <summary>Goes on through scene changes.</summary>
    public Tween Lasting() => Live?.Lasting() ?? this;

    /// <summary>Told once, when it reaches its end.</summary>
    public Tween WhenDone(Action action) => Live?.WhenDone(action) ?? this;

    /// <summary>Told once, when it ends in whatever way.</summary>
    public Tween WhenEnded(Action action) => Live?.WhenEnded(action) ?? this;

    /// <summary>Starts here instead of where the value is.</summary>
    public Tween From(float start) => StartFrom(start);

    /// <inheritdoc cref="From(float)"/>
    public Tween From(Vector2 start) => StartFrom(start);

    /// <inheritdoc cref="From(float)"/>
    public Tween From(Colour start) => StartFrom(start);

    /// <summary>Takes as long as the way needs at this speed.</summary>
    public Tween BySpeed(float unitsPerSecond)
    {
        Live?.TakeSpeed(unitsPerSecond);
        return this;
    }

    /// <summary>Stops where it is; it does not complete.</summary>
    public void Kill() => Live?.Kill();

    /// <summary>Jumps to the end.</summary>
    public void Complete() => Live?.Complete();

    public void Restart() => Live?.Restart();

    private Tween StartFrom<T>(T start)
    {
        if (Live is { } job) (job as ValueTween<T> ?? throw new ArgumentException($"This tween moves no {typeof(T).Name}")).StartFrom(start);
        return this;
    }
}
