namespace Quorvel.Engine;

/// <summary>What a routine yields to pause. Yielding null waits for the next frame.</summary>
public sealed class Wait
{
    /// <summary>The lengths that were last asked for; most routines ask for the same few again and again.</summary>
    private static readonly Wait?[] Recent = new Wait?[1024];

    private Wait? _varied;

    private Wait(WaitKind kind, float seconds = 0, Clock? clock = null, Func<bool>? condition = null) =>
        (Kind, Duration, Clock, Condition) = (kind, seconds, clock, condition);

    public static Wait NextFrame { get; } = new(WaitKind.Frame);

    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    internal WaitKind Kind { get; }
    internal float Duration { get; private set; }
    internal Clock? Clock { get; }
    internal Func<bool>? Condition { get; }

    /// <summary>Game time unless another clock is named. A length that recurs allocates nothing.</summary>
    public static Wait Seconds(float seconds, Clock? clock = null)
    {
        clock ??= Clock.Game;
        var slot = (((BitConverter.SingleToUInt32Bits(seconds) * 2654435761u) >> 22) + (clock == Clock.Game ? 0 : 1)) % Recent.Length;
        return Recent[slot] is { } known && known.Duration == seconds && known.Clock == clock ? known : Recent[slot] = new(WaitKind.Time, seconds, clock);
    }

    public static Wait RealSeconds(float seconds) => Seconds(seconds, Clock.Real);

    /// <summary>Asked once a frame, the first time at once.</summary>
    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, condition: condition);

    public static Wait While(Func<bool> condition) => new(WaitKind.Condition, condition: () => !condition());

    /// <summary>The same wait with another length, for lengths that never recur. Yield the answer at once: the next call changes it.</summary>
    public Wait Again(float seconds)
    {
        _varied ??= new Wait(Kind, seconds, Clock, Condition);
        _varied.Duration = seconds;
        return _varied;
    }
}

internal enum WaitKind { Frame, EndOfFrame, Time, Condition, Other }

/// <summary>Anything else that a routine can wait for: a tween, a chain, a loading scene.</summary>
public interface IAwaited
{
    bool Finished { get; }
}
