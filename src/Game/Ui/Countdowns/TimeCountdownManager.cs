using System.Collections;
using MorvaneGame.Tools;
using Simple;

namespace Quorvel.Game.Ui;

/// <summary>One named countdown.</summary>
public sealed class CountdownInfo
{
    public long remainTime;
    public Action<long>? tick;
}

/// <summary>Runs the named countdowns and the schedules down by the second, and tells the server when its day turns.</summary>
public sealed class TimeCountdownManager : PersistentSingleton<TimeCountdownManager>
{
    private readonly Dictionary<CountDownType, CountdownInfo> _countdowns = [];
    private readonly List<CountdownInfo> _inOrder = [];
    private bool _isSendHomeOK;

    public IReadOnlyDictionary<CountDownType, CountdownInfo> dictCountdown => _countdowns;

    protected override void OnStart()
    {
        SecondTicker.Start();
        Run(ArmResetDay());
    }

    /// <summary>Starts it, or sets it anew; whoever listens stays.</summary>
    public void InitCountDown(CountDownType type, long remainTime)
    {
        if (!_countdowns.TryGetValue(type, out var countdown)) _inOrder.Add(_countdowns[type] = countdown = new CountdownInfo());
        countdown.remainTime = remainTime;
    }

    /// <summary>The one listener of a started countdown: it is told every second down to 0.</summary>
    public void AddCountDown(CountDownType type, Action<long>? tick)
    {
        if (_countdowns.TryGetValue(type, out var countdown)) countdown.tick = tick;
    }

    /// <summary>Nobody listens any more; the time runs on.</summary>
    public void RemoveCountdown(CountDownType type) => AddCountDown(type, null);

    /// <summary>One second later.</summary>
    public void Tick()
    {
        // One that a listener starts now takes part from the next second on.
        for (int i = 0, count = _inOrder.Count; i < count; i++) Tick(_inOrder[i]);
        Center.Instance.GetOrCreate<ScheduleManager>()!.Tick();
    }

    /// <summary>So many seconds at once, but nothing ends by that.</summary>
    public void Leap(long seconds)
    {
        foreach (var countdown in _inOrder) countdown.remainTime = Math.Max(Math.Min(countdown.remainTime, 1), countdown.remainTime - seconds);
        Center.Instance.GetOrCreate<ScheduleManager>()!.Leap(seconds);
    }

    public void ResetDay(long seconds)
    {
        if (seconds > 0 || _isSendHomeOK) return;
        _isSendHomeOK = true;
        new CSHomeOK().Send(false);
        CountToResetDay();
        _isSendHomeOK = false;
    }

    private static void Tick(CountdownInfo countdown)
    {
        if (countdown.remainTime < 0)
        {
            countdown.tick = null;
            return;
        }
        try
        {
            countdown.tick?.Invoke(countdown.remainTime);
        }
        catch (Exception fault)
        {
            // One broken screen must not stop all clocks.
            Log.Error(fault, "A countdown");
        }
        countdown.remainTime--;
    }

    private IEnumerator ArmResetDay()
    {
        yield return Wait.Until(() => CachePvp.isSetTimeSeverCompleted);
        CountToResetDay();
    }

    // From the clock each time: after a long sleep the last day did not end at midnight.
    private void CountToResetDay()
    {
        InitCountDown(CountDownType.ResetDay, TimeServer.GetTimeNextDay - TimeServer.totalSeconds);
        AddCountDown(CountDownType.ResetDay, ResetDay);
    }
}
