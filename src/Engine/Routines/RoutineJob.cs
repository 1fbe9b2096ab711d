/*
 * Keeps the state of one piece of started work: either a stack of iterators or an action that a
 * clock makes due. A For method takes an object from the stock and fills it, and RoutineRunner
 * then resumes it. IsDue decides whether the current wait is over; if so, Act calls the action or
 * Advance moves the steps on. In Advance, MoveOn steps the top iterator and Take turns what it
 * yielded into the fields that IsDue reads next. PutAway may only follow once the job has finished
 * and nothing of it is running.
 */
using System.Collections;

namespace Quorvel.Engine;

/// <summary>One run of a routine, a delay or a repeat.</summary>
internal sealed class RoutineJob : Job
{
    private static readonly Spares<RoutineJob> Resting = new(256);

    private readonly Stack<IEnumerator> _steps = new(8);
    private Action? _action;
    private HandedCall? _handed;
    private Action? _finished;
    private float _period;
    /// <summary>
    /// Counts down to 0. Act leaves a negative number alone, so such a repeat goes on until it is
    /// stopped.
    /// </summary>
    private int _runsLeft;
    private WaitKind _waiting;
    private Clock _clock = Clock.Game;
    private double _due;
    private bool _timed;
    private bool _fresh;
    private Func<bool>? _condition;
    private bool _awaitedAnswer;
    private IAwaited? _awaited;
    private int _awaitedUse;

    public SceneObject Owner { get; private set; } = null!;
    public Behaviour? Starter { get; private set; }
    public bool Running { get; private set; }
    public bool WaitsForEndOfFrame => _waiting == WaitKind.EndOfFrame;

    /// <summary>Its place among all that were ever started.</summary>
    public long Number { get; set; }

    /// <summary>Its neighbours among the routines of its owner.</summary>
    public RoutineJob? Older { get; set; }
    public RoutineJob? Newer { get; set; }

    public static RoutineJob For(SceneObject owner, Behaviour? starter, IEnumerator steps)
    {
        var job = Fresh(owner, starter, WaitKind.Frame, Clock.Game);
        job.Enter(steps);
        return job;
    }

    public static RoutineJob For(SceneObject owner, Behaviour? starter, float seconds, Action action, int runs, Action? finished, Clock clock)
    {
        var job = Fresh(owner, starter, WaitKind.Time, clock);
        job._period = seconds;
        job._due = clock.Now + seconds;
        job._runsLeft = runs;
        job._finished = finished;
        job._action = action;
        return job;
    }

    public static RoutineJob For(Behaviour starter, float seconds, HandedCall call, Clock clock)
    {
        // The period keeps whatever the last use left in it: with a single run, Act ends before a
        // next due time matters.
        var job = Fresh(starter.Object, starter, WaitKind.Time, clock);
        (job._due, job._runsLeft, job._handed) = (clock.Now + seconds, 1, call);
        return job;
    }

    public void Stop()
    {
        if (Finished) return;
        Finished = true;
        // A using or finally inside the sequence must run, but not while the sequence itself is running.
        if (!Running) Unwind();
    }

    /// <summary>Its handles go stale; while it rests it must not keep a scene alive.</summary>
    public void PutAway()
    {
        // A handle or wait that holds the old number must not take the next run of this object for
        // its own.
        Use++;
        _handed?.PutAway();
        Owner = null!;
        Starter = null;
        _action = null;
        _handed = null;
        _finished = null;
        _condition = null;
        _awaited = null;
        Resting.Put(this);
    }

    public void Resume()
    {
        if (!IsDue()) return;
        if (_action != null || _handed != null) Act();
        else Advance();
    }

    public void Advance()
    {
        Running = true;
        try
        {
            // Goes on in the same call while each new wait is already over, such as one for a job
            // that has ended.
            while (!Finished && MoveOn())
                if (!IsDue()) break;
        }
        catch (Exception e)
        {
            // An exception ends the whole routine, outer steps included; the unwinding below still
            // ends each of them.
            Finished = true;
            Report(e);
        }
        Running = false;
        if (Finished) Unwind();
    }

    private static RoutineJob Fresh(SceneObject owner, Behaviour? starter, WaitKind waiting, Clock clock)
    {
        var job = Resting.Take();
        job.Owner = owner;
        job.Starter = starter;
        job._waiting = waiting;
        job._clock = clock;
        (job.Finished, job._timed, job._fresh) = (false, false, false);
        return job;
    }

    private void Act()
    {
        // Catches up after a long frame: with a period of 0.5, due at 1.0 and the clock at 2.2, it
        // runs for 1.0, 1.5 and 2.0 and leaves 2.5 as due.
        do
        {
            if (_runsLeft > 0) _runsLeft--;
            // Set before the call, so that a Stop from inside the last run changes nothing.
            if (_runsLeft == 0) Finished = true;
            try
            {
                _action?.Invoke();
                _handed?.Call();
            }
            catch (Exception e) { Report(e); }
            // Follows only when the count has run out, even if the last run threw; a repeat
            // stopped earlier ends without it.
            if (_runsLeft == 0 && _finished != null) World.Guard(_finished);
            _due += _period;
        }
        while (!Finished && _clock.Now >= _due);
    }

    private void Report(Exception e)
    {
        if (Starter != null) World.Report(Starter, e);
        else Log.Error(e, Owner.ToString());
    }

    private bool MoveOn()
    {
        if (_steps.TryPeek(out var top) && top.MoveNext())
        {
            Take(top.Current);
            return true;
        }
        // The top steps have ended, so those that yielded them are next. An empty stack finishes
        // the job, also when the first steps were already resting and never entered.
        if (_steps.TryPop(out top)) ReusedSteps.End(top);
        if (_steps.Count == 0) Finished = true;
        return !Finished;
    }

    /// <summary>Steps that have ended before have nothing left to do.</summary>
    private void Enter(IEnumerator steps)
    {
        if (steps is not ReusedSteps { IsResting: true }) _steps.Push(steps);
    }

    private void Take(object? pause)
    {
        // True if the last wait ended by time. If that was due at 1.00 and the frame came at 1.03,
        // a further 0.5 on the same clock is due at 1.50, not 1.53.
        var overshot = _timed;
        _timed = false;
        switch (pause)
        {
            case null:
                _waiting = WaitKind.Frame;
                break;
            case Wait { Kind: WaitKind.Time } wait:
                // Zero or less becomes a frame wait; as a time wait it would be over at once, and
                // a loop yielding it would never leave Advance.
                _waiting = wait.Duration > 0 ? WaitKind.Time : WaitKind.Frame;
                // Counting from when the last wait was due, short waits add up right.
                _due = (overshot && _clock == wait.Clock ? _due : wait.Clock!.Now) + wait.Duration;
                _clock = wait.Clock!;
                break;
            case Wait wait:
                _waiting = wait.Kind;
                _condition = wait.Condition;
                _awaitedAnswer = wait.Answer;
                _awaited = wait.Job;
                _awaitedUse = wait.Use;
                // All it said is copied by now, so the shared object lets go of the condition and
                // the job.
                if (wait == Wait.Shared) wait.Set(WaitKind.Frame);
                break;
            case IEnumerator nested:
                Enter(nested);
                (_waiting, _timed) = (WaitKind.Condition, overshot);
                // No condition counts as met, so the nested steps begin in the same call, and
                // their first timed wait still counts from the old due time.
                _condition = null;
                break;
            // Must stand before IAwaited, which a job is too: the use number ends the wait even if
            // the object has begun another run.
            case Job job:
                (_waiting, _awaited, _awaitedUse) = (WaitKind.Job, job, job.Use);
                break;
            case IAwaited awaited:
                (_waiting, _awaited) = (WaitKind.Other, awaited);
                break;
            default:
                throw new InvalidOperationException($"A routine cannot wait for a {pause.GetType().Name}");
        }
        _fresh = true;
    }

    private bool IsDue()
    {
        // The check straight after a yield refuses a frame wait, and the next one lets it pass.
        var justAsked = _fresh;
        _fresh = false;
        switch (_waiting)
        {
            case WaitKind.Frame:
            case WaitKind.EndOfFrame:
                return !justAsked;
            case WaitKind.Time:
                // The small margin lets a clock that rounding left a hair short count as there.
                if (_clock.Now < _due - 1e-6) return false;
                _timed = true;
                return true;
            case WaitKind.Condition:
                return _condition == null || _condition() == _awaitedAnswer;
            case WaitKind.Job:
                // A handle without a job arrives here as null and is over at once.
                return _awaited is not Job job || job.IsOver(_awaitedUse);
            default:
                return _awaited!.Finished;
        }
    }

    /// <summary>
    /// Innermost first, so that a nested finally runs before that of the steps around it.
    /// </summary>
    private void Unwind()
    {
        while (_steps.TryPop(out var left)) ReusedSteps.End(left);
    }
}
