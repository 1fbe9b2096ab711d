using System.Collections;
using DisposableCoroutine = Quorvel.Engine.Routine;

namespace Quorvel.Game.Kit;

/// <summary>The battle's timers. Each belongs to its owner's object and is cancelled by disposing the answer.</summary>
public static class KitTimers
{
    /// <summary>0 runs at once; a negative time, no action or an inactive owner does nothing.</summary>
    public static DisposableCoroutine? Delay(this Behaviour owner, float timeSec, Action? action, bool ignoreTimeScale) =>
        action == null || timeSec < 0 ? null : Start(owner, DelayCoroutine(timeSec, action, ClockOf(ignoreTimeScale)));

    /// <summary>Repeats until it is cancelled.</summary>
    public static DisposableCoroutine? DoActionEveryTime(this Behaviour owner, float timeSec, Action? action, bool doOnStart = false,
        bool ignoreTimeScale = false) =>
            owner.DoActionEveryTime(timeSec, -1, action, null, doOnStart, ignoreTimeScale);

    /// <summary>A count of 0 does nothing but complete, a negative one never ends.</summary>
    public static DisposableCoroutine? DoActionEveryTime(
        this Behaviour owner, float timeSec, int count, Action? action, Action? compeleteAction = null, bool doOnStart = false, bool ignoreTimeScale = false)
    {
        if (action == null || timeSec < 0 || timeSec == 0 && count <= 0 || !owner.Object.ActiveInTree) return null;
        var atOnce = timeSec == 0 ? count : doOnStart && count != 0 ? 1 : 0;
        for (var i = 0; i < atOnce; i++) action();
        if (count > 0) count -= atOnce;
        return Start(owner, DoActionEveryTimeCoroutine(timeSec, count, action, compeleteAction, ClockOf(ignoreTimeScale)));
    }

    /// <summary>Tells the seconds left, from one less than the start down to 0, then ends a second later.</summary>
    public static DisposableCoroutine? CountDownTime<T>(
        this Behaviour owner, T timeCountDown, Action<T> actionEveryTime, Action? actionEndTime, bool ignoreTimeScale = false) where T : INumber<T>
    {
        if (T.IsNegative(timeCountDown) || actionEndTime == null) return null;
        return Start(owner, StartCountDownTime(timeCountDown, actionEveryTime, actionEndTime, Wait.Seconds(1, ClockOf(ignoreTimeScale))));
    }

    /// <summary>None for what is over inside the call.</summary>
    private static DisposableCoroutine? Start(Behaviour owner, IEnumerator steps) =>
        owner.Run(steps) is { Finished: false } routine ? routine : null;

    private static IEnumerator DelayCoroutine(float timeSec, Action action, Clock clock)
    {
        if (timeSec > 0) yield return Wait.Seconds(timeSec, clock);
        action();
    }

    private static IEnumerator DoActionEveryTimeCoroutine(float timeSec, int count, Action action, Action? complete, Clock clock)
    {
        for (var rest = Wait.Seconds(timeSec, clock); count != 0; action())
        {
            yield return rest;
            if (count > 0) count--;
        }
        complete?.Invoke();
    }

    private static IEnumerator StartCountDownTime<T>(T left, Action<T> tell, Action end, Wait second) where T : INumber<T>
    {
        while (left > T.Zero)
        {
            left -= T.One;
            tell(left);
            yield return second;
        }
        end();
    }

    private static Clock ClockOf(bool ignoreTimeScale) => ignoreTimeScale ? Clock.Real : Clock.Game;
}
