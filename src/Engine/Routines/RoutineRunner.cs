/*
 * Keeps the started jobs in one list, and those of each owner also in a chain from the newest to
 * the oldest. Run, Delay and Repeat enrol a job; Step and EndFrame resume it, each for its own
 * kind of wait. Stopping only marks a job and unlinks it at most, while the sweep at the end of
 * Step takes it off the list and puts it away.
 */
using System.Collections;

namespace Quorvel.Engine;

/// <summary>Resumes all routines after the updates, in the order in which they were started.</summary>
internal static class RoutineRunner
{
    private static readonly List<RoutineJob> All = new(1024);
    private static long _started;

    public static Routine Run(SceneObject owner, Behaviour? starter, IEnumerator steps)
    {
        if (!owner.ActiveInTree)
        {
            // Steps that will not run are still given back; the empty handle returned reads as
            // finished.
            ReusedSteps.End(steps);
            return default;
        }
        var routine = Enrol(RoutineJob.For(owner, starter, steps));
        // Runs to the first wait before the caller gets its handle. The job is enrolled already,
        // so EndAll finds it even from inside.
        routine.Job!.Advance();
        return routine;
    }

    public static Routine? Delay(SceneObject owner, Behaviour? starter, float seconds, Action? action, Clock? clock)
    {
        if (action == null || seconds < 0 || !owner.ActiveInTree) return null;
        if (seconds == 0)
        {
            action();
            return null;
        }
        return Enrol(RoutineJob.For(owner, starter, seconds, action, 1, null, clock ?? Clock.Game));
    }

    public static Routine? Delay<T>(Behaviour starter, float seconds, T value, Action<T> action, Clock? clock = null)
    {
        if (seconds < 0 || !starter.Object.ActiveInTree) return null;
        // The call object is taken only here, where a job will put it away again.
        if (seconds > 0) return Enrol(RoutineJob.For(starter, seconds, HandedCall<T>.Of(value, action), clock ?? Clock.Game));
        action(value);
        return null;
    }

    public static Routine? Repeat(SceneObject owner, Behaviour? starter, float period, Action? action, int count, Action? finished, Clock? clock)
    {
        // Without a positive period the due time would not move on, and the catching up in Act
        // would not end. A negative count repeats without limit.
        if (action == null || period <= 0 || count == 0 || !owner.ActiveInTree) return null;
        return Enrol(RoutineJob.For(owner, starter, period, action, count, finished, clock ?? Clock.Game));
    }

    public static void Step()
    {
        // Jobs started during the pass are added behind this mark and wait for the next one.
        var end = All.Count;
        for (var i = 0; i < end; i++)
            if (!All[i].Finished && !All[i].WaitsForEndOfFrame) All[i].Resume();
        All.RemoveAll(Ended);
    }

    public static void EndFrame()
    {
        var end = All.Count;
        for (var i = 0; i < end; i++)
            if (!All[i].Finished && All[i].WaitsForEndOfFrame) All[i].Resume();
    }

    public static void EndAll(SceneObject owner, Behaviour? starter = null)
    {
        // Stopping one may start or stop others: those started now live.
        var last = _started;
        // Starts again from the newest after each stop, since the chain may have changed. If the
        // last number was 7, a job 8 started by a finally is passed over, so the walk ends.
        for (var job = owner.NewestRoutine; job != null;)
        {
            if (job.Number > last || starter != null && job.Starter != starter)
            {
                job = job.Older;
                continue;
            }
            Unlink(job);
            job.Stop();
            job = owner.NewestRoutine;
        }
    }

    public static void Reset()
    {
        foreach (var routine in All) routine.Stop();
        All.Clear();
    }

    /// <summary>
    /// Also does the clearing up: unlinking needs the owner, which PutAway drops. A job still
    /// running stays for a later sweep.
    /// </summary>
    private static readonly Predicate<RoutineJob> Ended = job =>
    {
        if (!job.Finished || job.Running) return false;
        Unlink(job);
        job.PutAway();
        return true;
    };

    private static Routine Enrol(RoutineJob job)
    {
        All.Add(job);
        (job.Number, job.Older) = (++_started, job.Owner.NewestRoutine);
        job.Older?.Newer = job;
        job.Owner.NewestRoutine = job;
        return new Routine(job);
    }

    /// <summary>
    /// A second call does nothing, as the links are null by then; jobs ended by EndAll come here
    /// again in the sweep.
    /// </summary>
    private static void Unlink(RoutineJob job)
    {
        if (job.Owner.NewestRoutine == job) job.Owner.NewestRoutine = job.Older;
        job.Older?.Newer = job.Newer;
        job.Newer?.Older = job.Older;
        (job.Older, job.Newer) = (null, null);
    }
}
