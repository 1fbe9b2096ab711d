using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>The battle's timers. Each belongs to its owner's object and is cancelled by disposing the answer.</summary>
public static class KitTimers
{
    /// <summary>0 runs at once; a negative time, no action or an inactive owner does nothing.</summary>
    public static Routine? Delay(this Behaviour owner, float timeSec, Action? action, bool ignoreTimeScale) =>
        owner.Delay(timeSec, action, ClockOf(ignoreTimeScale));

    /// <summary>Repeats until it is cancelled.</summary>
    public static Routine? DoActionEveryTime(this Behaviour owner, float timeSec, Action? action, bool doOnStart = false, bool ignoreTimeScale = false) =>
        owner.DoActionEveryTime(timeSec, -1, action, null, doOnStart, ignoreTimeScale);

    /// <summary>A count of 0 does nothing but complete, a negative one never ends.</summary>
    public static Routine? DoActionEveryTime(
        this Behaviour owner, float timeSec, int count, Action? action, Action? compeleteAction = null, bool doOnStart = false, bool ignoreTimeScale = false)
    {
        if (action == null || timeSec < 0 || timeSec == 0 && count < 0 || !owner.Object.ActiveInTree) return null;
        var atOnce = timeSec == 0 ? count : doOnStart && count != 0 ? 1 : 0;
        for (var i = 0; i < atOnce; i++) action();
        if (count > 0) count -= atOnce;
        if (count != 0) return owner.Repeat(timeSec, action, count, compeleteAction, ClockOf(ignoreTimeScale));
        compeleteAction?.Invoke();
        return null;
    }

    /// <summary>Tells the seconds left, from one less than the start down to 0, then ends a second later.</summary>
    public static Routine? CountDownTime<T>(
        this Behaviour owner, T timeCountDown, Action<T> actionEveryTime, Action? actionEndTime, bool ignoreTimeScale = false) where T : INumber<T>
    {
        if (T.IsNegative(timeCountDown) || actionEndTime == null || !owner.Object.ActiveInTree) return null;
        var routine = owner.Run(CountDown(timeCountDown, actionEveryTime, actionEndTime, Wait.Seconds(1, ClockOf(ignoreTimeScale))));
        return routine.Finished ? null : routine;
    }

    private static IEnumerator CountDown<T>(T left, Action<T> tell, Action end, Wait second) where T : INumber<T>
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
