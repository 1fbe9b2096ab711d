namespace Quorvel.Engine;

/// <summary>What a routine yields to pause. Yielding null waits for the next frame.</summary>
public sealed class Wait
{
    /// <summary>The lengths that were last asked for; most routines ask for the same few again and again.</summary>
    private static readonly Wait?[] Recent = new Wait?[1024];

    private Wait? _varied;

    private Wait(WaitKind kind, float seconds = 0, Clock? clock = null, Func<bool>? condition = null, bool answer = true) =>
        Set(kind, seconds, clock, condition, answer);

    public static Wait NextFrame { get; } = new(WaitKind.Frame);

    public static Wait EndOfFrame { get; } = new(WaitKind.EndOfFrame);

    /// <summary>Serves all waits that are yielded at once: the routine has read it before the next one is asked for.</summary>
    internal static Wait Shared { get; } = new(WaitKind.Frame);

    internal WaitKind Kind { get; private set; }
    internal float Duration { get; private set; }
    internal Clock? Clock { get; private set; }
    internal Func<bool>? Condition { get; private set; }

    /// <summary>What the condition has to say for the wait to end.</summary>
    internal bool Answer { get; private set; }
    internal Job? Job { get; private set; }
    internal int Use { get; private set; }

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

    public static Wait While(Func<bool> condition) => new(WaitKind.Condition, condition: condition, answer: false);

    /// <summary>Until it has ended; the same as yielding the handle. Yield the answer at once.</summary>
    public static Wait For(Routine routine) => Shared.Set(WaitKind.Job, job: routine.Job, use: routine.Use);

    /// <inheritdoc cref="For(Routine)"/>
    public static Wait For(Tween tween) => Shared.Set(WaitKind.Job, job: tween.Job, use: tween.Use);

    /// <summary>None waits for the next frame, as null does.</summary>
    public static Wait For(Routine? routine) => routine is { } some ? For(some) : NextFrame;

    /// <inheritdoc cref="For(Routine?)"/>
    public static Wait For(Tween? tween) => tween is { } some ? For(some) : NextFrame;

    /// <summary>The same wait with another length, for lengths that never recur. Yield the answer at once: the next call changes it.</summary>
    public Wait Again(float seconds)
    {
        _varied ??= new Wait(Kind, seconds, Clock, Condition, Answer);
        _varied.Duration = seconds;
        return _varied;
    }

    internal Wait Set(WaitKind kind, float seconds = 0, Clock? clock = null, Func<bool>? condition = null, bool answer = true, Job? job = null, int use = 0)
    {
        Kind = kind;
        Duration = seconds;
        Clock = clock;
        Condition = condition;
        Answer = answer;
        Job = job;
        Use = use;
        return this;
    }
}

/// <summary>What the build calls in place of the <see cref="Wait"/> methods of the same names, where their answer is yielded at once.</summary>
public static class WaitAtOnce
{
    public static Wait Seconds(float seconds, Clock? clock) => Wait.Shared.Set(WaitKind.Time, seconds, clock ?? Clock.Game);

    public static Wait RealSeconds(float seconds) => Seconds(seconds, Clock.Real);

    public static Wait Until(Func<bool> condition) => Wait.Shared.Set(WaitKind.Condition, condition: condition);

    public static Wait While(Func<bool> condition) => Wait.Shared.Set(WaitKind.Condition, condition: condition, answer: false);
}

internal enum WaitKind { Frame, EndOfFrame, Time, Condition, Job, Other }

/// <summary>Anything else that a routine can wait for: a tween, a chain, a loading scene.</summary>
public interface IAwaited
{
    bool Finished { get; }
}
