namespace Quorvel.Engine;

/// <summary>What a routine yields to pause. Yielding null waits for the next frame.</summary>
public sealed class Wait
{
    private Wait(WaitKind kind, float seconds = 0, Clock? clock = null, Func<bool>? condition = null) =>
        (Kind, Duration, Clock, Condition) = (kind, seconds, clock, condition);

    public static Wait NextFrame { get; } = new(WaitKind.Frame);

    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }
    internal float Duration { get; private set; }
    internal Clock? Clock { get; }
    internal Func<bool>? Condition { get; }

    /// <summary>Game time unless another clock is named. Keep the answer in a field if it is yielded often.</summary>
    public static Wait Seconds(float seconds, Clock? clock = null) => new(WaitKind.Time, seconds, clock ?? Clock.Game);

    public static Wait RealSeconds(float seconds) => new(WaitKind.Time, seconds, Clock.Real);

    /// <summary>Asked once a frame, the first time at once.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, condition: condition);

    public static Wait While(Func<bool> condition) => new(WaitKind.Condition, condition: () => !condition());

    /// <summary>The same wait with another length: a routine that pauses all its life keeps one.</summary>
    public Wait Again(float seconds)
    {
        Duration = seconds;
        return this;
    }
}

internal enum WaitKind { Frame, EndOfFrame, Time, Condition, Other }

/// <summary>Anything else that a routine can wait for: a tween, a chain, a loading scene.</summary>
public interface IAwaited
{
    bool Finished { get; }
}
