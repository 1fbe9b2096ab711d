using System.Collections;
using DisposableCoroutine = Quorvel.Engine.Routine;

namespace Quorvel.Game.Kit;

/// <summary>The battle's timers. Each belongs to its owner's object and is cancelled by disposing the answer.</summary>
public static partial class KitTimers
{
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

    /// <summary>None for what is over inside the call.</summary>
    private static DisposableCoroutine? Start(Behaviour owner, IEnumerator steps) =>
        owner.Run(steps) is { Finished: false } routine ? routine : null;

    private static IEnumerator DoActionEveryTimeCoroutine(float timeSec, int count, Action action, Action? complete, Clock clock)
    {
        for (var rest = Wait.Seconds(timeSec, clock); count != 0; action())
        {
            yield return rest;
            if (count > 0) count--;
        }
        complete?.Invoke();
    }

    private static Clock ClockOf(bool ignoreTimeScale) => ignoreTimeScale ? Clock.Real : Clock.Game;
}
