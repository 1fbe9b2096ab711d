using System.Collections;

namespace Quorvel.Engine;

/// <summary>A sequence that pauses and goes on; the handle to stop it.</summary>
public sealed class Routine : IAwaited, IDisposable
{
    private readonly Stack<IEnumerator>? _steps;
    private readonly Action? _action;
    private readonly Action? _finished;
    private readonly float _period;
    private int _runsLeft;
    private WaitKind _waiting = WaitKind.Frame;
    private Clock _clock = Clock.Game;
    private double _due;
    private bool _timed;
    private Func<bool>? _condition;
    private IAwaited? _awaited;

    internal Routine(SceneObject owner, Behaviour? starter, IEnumerator steps)
    {
        (Owner, Starter) = (owner, starter);
        _steps = new Stack<IEnumerator>();
        _steps.Push(steps);
    }

    internal Routine(SceneObject owner, Behaviour? starter, float seconds, Action action, int runs, Action? finished, Clock clock)
    {
        (Owner, Starter, _action, _finished, _period, _runsLeft, _clock) = (owner, starter, action, finished, seconds, runs, clock);
        _waiting = WaitKind.Time;
        _due = clock.Now + seconds;
    }

    /// <summary>A delay that nobody has a handle of, to be set again and again.</summary>
    internal Routine(Alarm alarm) => (Owner, Alarm, _action, _waiting) = (null!, alarm, alarm.Ring, WaitKind.Time);

    /// <summary>It came to its end or was stopped.</summary>
    public bool Finished { get; private set; }

    internal SceneObject Owner { get; private set; }
    internal Behaviour? Starter { get; private set; }
    internal Alarm? Alarm { get; }
    internal bool WaitsForEndOfFrame => _waiting == WaitKind.EndOfFrame;

    /// <summary>Twice is harmless; from inside, it runs on to its next wait.</summary>
    public void Stop()
    {
        if (Finished) return;
        Finished = true;
        if (_steps == null) return;
        // A using or finally inside the sequence must run, but not while the sequence itself is running.
        if (!Running) Unwind();
    }

    public void Dispose() => Stop();

    internal bool Running { get; private set; }

    internal Routine Set(Behaviour starter, float seconds)
    {
        (Owner, Starter, Finished, _runsLeft, _due) = (starter.Object, starter, false, 1, _clock.Now + seconds);
        return this;
    }

    /// <summary>While it waits for its next use it must not keep a scene alive.</summary>
    internal void LetGo() => (Owner, Starter) = (null!, null);

    internal void Resume()
    {
        if (!IsDue()) return;
        if (_action != null) Act();
        else Advance();
    }

    internal void Advance()
    {
        Running = true;
        try
        {
            while (!Finished && MoveOn())
                if (!IsDue()) break;
        }
        catch (Exception e)
        {
            Finished = true;
            if (Starter != null) World.Report(Starter, e);
            else Log.Error(e, Owner.ToString());
        }
        Running = false;
        if (Finished) Unwind();
    }

    private void Act()
    {
        do
        {
            if (_runsLeft > 0) _runsLeft--;
            if (_runsLeft == 0) Finished = true;
            World.Guard(_action!);
            if (_runsLeft == 0 && _finished != null) World.Guard(_finished);
            _due += _period;
        }
        while (!Finished && _clock.Now >= _due);
    }

    private bool MoveOn()
    {
        var top = _steps!.Peek();
        if (!top.MoveNext())
        {
            (_steps.Pop() as IDisposable)?.Dispose();
            if (_steps.Count > 0) return true;
            Finished = true;
            return false;
        }
        Take(top.Current);
        return true;
    }

    private void Take(object? pause)
    {
        var overshot = _timed;
        _timed = false;
        switch (pause)
        {
            case null:
                _waiting = WaitKind.Frame;
                break;
            case Wait { Kind: WaitKind.Time } wait:
                _waiting = wait.Duration > 0 ? WaitKind.Time : WaitKind.Frame;
                // Counting from when the last wait was due, short waits add up right.
                _due = (overshot && _clock == wait.Clock ? _due : wait.Clock!.Now) + wait.Duration;
                _clock = wait.Clock!;
                break;
            case Wait wait:
                (_waiting, _condition) = (wait.Kind, wait.Condition);
                break;
            case IEnumerator nested:
                _steps!.Push(nested);
                (_waiting, _timed) = (WaitKind.Condition, overshot);
                _condition = null;
                break;
            case IAwaited awaited:
                (_waiting, _awaited) = (WaitKind.Other, awaited);
                break;
            default:
                throw new InvalidOperationException($"A routine cannot wait for a {pause.GetType().Name}");
        }
        _fresh = true;
    }

    private bool _fresh;

    private bool IsDue()
    {
        var justAsked = _fresh;
        _fresh = false;
        switch (_waiting)
        {
            case WaitKind.Frame:
            case WaitKind.EndOfFrame:
                return !justAsked;
            case WaitKind.Time:
                if (_clock.Now < _due - 1e-6) return false;
                _timed = true;
                return true;
            case WaitKind.Condition:
                return _condition == null || _condition();
            default:
                return _awaited!.Finished;
        }
    }

    private void Unwind()
    {
        while (_steps?.TryPop(out var left) == true) (left as IDisposable)?.Dispose();
    }
}
