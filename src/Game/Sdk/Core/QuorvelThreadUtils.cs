using System.Collections;
using System.Collections.Concurrent;

namespace Quorvel.Game.Sdk;

/// <summary>Work beside the game: once, later or again and again. It looks once a second for what is due.</summary>
public static partial class QuorvelThreadUtils
{
    private static readonly PerRun<Plan> Current = new(() => new());

    /// <summary>
    /// Without a window or a data folder nothing leaves the game's own thread, so that tests, pictures and fast runs are the same every time.
    /// </summary>
    public static bool RunsInline => !Outside.HasWindow || Prefs.Folder == null || Current.Value.StaysInline;

    public static LimitQueue<ActionWarp> ActionQueue => Current.Value.Queue;

    public static ConcurrentDictionary<Action, ScheduleAction> ScheduleMap => Current.Value.Repeated;

    /// <summary>Unix milliseconds that pass with the game's steps, whatever somebody does to the date.</summary>
    internal static long NowMillis => Current.Value.FirstMillis + (long)(Time.RealNow * 1000);

    /// <summary>For a run that sees the windows, but is faster than the clock.</summary>
    public static void StayInline() => Current.Value.StaysInline = true;

    public static ActionWarp Execute(Action action) => Queue(new OneTimeAction(action));

    public static ActionWarp MainThread(Action action)
    {
        var work = new OneTimeAction(action);
        QuorvelHostUtils.Trigger(work.Invoke);
        return work;
    }

    /// <summary>The span counts from the end of a run. An action that is known already only gets the new span.</summary>
    public static ActionWarp Schedule(Action action, TimeSpan span)
    {
        var fresh = new ScheduleAction(action, span);
        var known = ScheduleMap.GetOrAdd(action, fresh);
        known.TimeSpan = span;
        return known == fresh ? Queue(fresh) : known;
    }

    /// <summary>Begins at once, without waiting for the next look.</summary>
    internal static Task<T> Aside<T>(Func<T> work)
    {
        var task = new Task<T>(work);
        if (RunsInline) task.RunSynchronously(TaskScheduler.Default);
        else task.Start(TaskScheduler.Default);
        return task;
    }

    /// <summary>A pause for work beside the game; the game's own thread never rests.</summary>
    internal static void Rest(TimeSpan span)
    {
        if (Environment.CurrentManagedThreadId != QuorvelHostUtils.MainThread) Task.Delay(span).Wait();
    }

    internal static IEnumerator Work()
    {
        var second = Wait.RealSeconds(1);
        while (QuorvelHostUtils.ApplicationRunning)
        {
            for (var left = ActionQueue.Count; left > 0 && ActionQueue.Dequeue() is { } work; left--)
            {
                if (!work.CanInvoke()) Queue(work);
                else if (RunsInline) work.Invoke();
                else ThreadPool.QueueUserWorkItem(static due => due.Invoke(), work, preferLocal: false);
            }
            yield return second;
        }
    }

    private static ActionWarp Queue(ActionWarp work)
    {
        ActionQueue.Enqueue(work);
        return work;
    }

    private sealed class Plan
    {
        public readonly LimitQueue<ActionWarp> Queue = new(int.MaxValue);
        public readonly ConcurrentDictionary<Action, ScheduleAction> Repeated = new();
        public bool StaysInline;
        public readonly long FirstMillis = QuorvelTimeUtils.CurrentTimeMillis - (long)(Time.RealNow * 1000);
    }
}
