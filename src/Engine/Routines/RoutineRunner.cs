using System.Collections;

namespace Quorvel.Engine;

/// <summary>Resumes all routines after the updates, in the order in which they were started.</summary>
internal static class RoutineRunner
{
    private static readonly List<Routine> All = [];

    public static Routine Run(SceneObject owner, Behaviour? starter, IEnumerator steps)
    {
        var routine = new Routine(owner, starter, steps);
        if (!owner.ActiveInTree)
        {
            routine.Stop();
            return routine;
        }
        Enrol(routine);
        routine.Advance();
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
        return Enrol(new Routine(owner, starter, seconds, action, 1, null, clock ?? Clock.Game));
    }

    public static void After<T>(Behaviour starter, float seconds, T subject, Action<T> action) where T : class
    {
        if (seconds < 0 || !starter.Object.ActiveInTree) return;
        if (seconds == 0) action(subject);
        else Enrol(Alarm.For(subject, action).Set(starter, seconds));
    }

    public static Routine? Repeat(SceneObject owner, Behaviour? starter, float period, Action? action, int count, Action? finished, Clock? clock)
    {
        if (action == null || period <= 0 || count == 0 || !owner.ActiveInTree) return null;
        return Enrol(new Routine(owner, starter, period, action, count, finished, clock ?? Clock.Game));
    }

    public static void Step()
    {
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
        if (owner.RoutinesRunning is not { Count: > 0 } running) return;
        // Stopping one may start or stop others: those started now live.
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if (i >= running.Count) continue;
            var routine = running[i];
            if (starter != null && routine.Starter != starter) continue;
            running.RemoveAt(i);
            routine.Stop();
        }
    }

    public static void Reset()
    {
        foreach (var routine in All) routine.Stop();
        All.Clear();
    }

    private static readonly Predicate<Routine> Ended = routine =>
    {
        if (!routine.Finished) return false;
        routine.Owner.RoutinesRunning?.Remove(routine);
        routine.Alarm?.PutAway();
        return true;
    };

    private static Routine Enrol(Routine routine)
    {
        All.Add(routine);
        (routine.Owner.RoutinesRunning ??= []).Add(routine);
        return routine;
    }
}
