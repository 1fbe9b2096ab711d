/*
 * Wraps an action so that a queue can ask whether it is due, run it and keep its failure. Invoke
 * catches what the action throws, sets IsDone either way and then calls OnFinish, which a
 * ScheduleAction uses to queue itself again.
 */
namespace Quorvel.Game.Sdk;

/// <summary>A piece of work that waits for its turn, and how it went.</summary>
public abstract class ActionWarp(Action action)
{
    private volatile bool _isDone;

    public Action Action { get; } = action;

    public bool IsDone => _isDone;

    /// <summary>The failure of the last run.</summary>
    public Exception? Exception { get; private set; }

    public virtual bool CanInvoke() => true;

    public virtual void OnFinish() { }

    internal void Invoke()
    {
        try
        {
            Action();
            Exception = null;
        }
        catch (Exception e)
        {
            Exception = e;
            QuorvelLogUtils.Warning(e.Message);
        }
        // Set after Exception: as the field is volatile, a thread that sees IsDone also sees how
        // the run ended.
        _isDone = true;
        OnFinish();
    }
}

public sealed class OneTimeAction(Action action) : ActionWarp(action);

public sealed class ScheduleAction(Action action, TimeSpan span) : ActionWarp(action)
{
    public TimeSpan TimeSpan { get; set; } = span;

    public long LastInvokeMillis { get; private set; }

    public override bool CanInvoke() => LastInvokeMillis + TimeSpan.TotalMilliseconds < QuorvelThreadUtils.NowMillis;

    public override void OnFinish()
    {
        // The span counts from the end of a run, failed or not.
        LastInvokeMillis = QuorvelThreadUtils.NowMillis;
        QuorvelThreadUtils.ActionQueue.Enqueue(this);
    }
}
