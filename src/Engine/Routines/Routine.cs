using System.Collections;

namespace Quorvel.Engine;

/// <summary>The handle of a routine, a delay or a repeat. It may be kept for any time: once that has ended, it does nothing.</summary>
public readonly record struct Routine : IAwaited, IDisposable
{
    internal Routine(RoutineJob job) => (Job, Use) = (job, job.Use);

    /// <summary>It came to its end or was stopped.</summary>
    public bool Finished => Job?.IsOver(Use) ?? true;

    internal RoutineJob? Job { get; }
    internal int Use { get; }

    /// <summary>Gives back steps that were asked for and are not going to be run, so that the next call of their method allocates nothing.</summary>
    public static void Discard(IEnumerator steps) => ReusedSteps.End(steps);

    /// <summary>Twice is harmless; from inside, it runs on to its next wait.</summary>
    public void Stop()
    {
        if (!Finished) Job!.Stop();
    }

    public void Dispose() => Stop();
}
