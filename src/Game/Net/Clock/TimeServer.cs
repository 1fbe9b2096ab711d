using Simple;

namespace Quorvel.Game.Net;

/// <summary>The clock of everything timed: the server's when it told one, else this machine's, which here never runs back.</summary>
public static class TimeServer
{
    public const long SecondsPerDay = 86400;

    /// <summary>By which a clock may be set back without repeating anything. What was noted further ahead comes from a wrong date.</summary>
    public const int MostDaysSetBack = 7;

    private static long _known;
    private static double _knownAt;
    private static bool _isFromServer;
    private static Action<long>? _pending;
    private static TimeWait? _wait;

    /// <summary>The second that countdowns have come to while they catch up: what one of them starts anew counts from there.</summary>
    internal static long? Reached { private get; set; }

    /// <summary>Whole seconds since 1970, UTC. 0 goes back to this machine's clock.</summary>
    public static long totalSeconds
    {
        get
        {
            if (Reached is { } second) return second;
            var steady = _known + (long)(WallClock.SteadySeconds - _knownAt);
            if (_isFromServer) return steady;
            // A machine that slept wakes with the right date.
            var now = (long)(WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds;
            return _known == 0 || now > steady ? now : steady;
        }

        set
        {
            var before = totalSeconds;
            (_known, _knownAt, _isFromServer) = (value, WallClock.SteadySeconds, value > 0);
            // Now, not in the next step: a countdown that the same answer starts has its full time.
            if (value > before + 1) SecondTicker.CatchUpNow();
        }
    }

    public static long ToDay => totalSeconds / SecondsPerDay;

    /// <summary>None while only this machine's clock says it.</summary>
    public static long? ToldDay => _isFromServer ? ToDay : null;

    /// <summary>The second of the next midnight, UTC.</summary>
    public static long GetTimeNextDay => (ToDay + 1) * SecondsPerDay;

    /// <summary>Whether what was done on that day can be done again. Who only asks for an earlier day waits for one that was noted on a wrong date.</summary>
    public static bool IsNewDay(long noted) => IsNewDay(noted, ToDay);

    public static bool IsNewDay(long noted, long today) => noted < today || noted > today + MostDaysSetBack;

    public static bool IsNewDay(DateTime noted) => IsNewDay((long)Math.Floor((noted - DateTime.UnixEpoch).TotalDays));

    /// <summary>The noted end of what lasts so many seconds at most. One that is further off was begun on a wrong date: 0, as if it were over.</summary>
    public static long PossibleEnd(long noted, long longest = MostDaysSetBack * SecondsPerDay) => noted > totalSeconds + longest ? 0 : noted;

    /// <summary>An answer of the server is awaited.</summary>
    public static bool OnWaiting => _pending != null;

    /// <summary>Keeps the countdown "next_day" running; the screens that show it stay with it.</summary>
    public static void CountTimeRemainDay() =>
        Center.Instance.GetOrCreate<ScheduleManager>()!.AddOverride("next_day", GetTimeNextDay - totalSeconds, left => left < 1, left =>
        {
            if (left < 1) CountTimeRemainDay();
        });

    /// <summary>Asks the server for the time. A slow answer shows a wheel, and after some seconds the clock as it stands has to do.</summary>
    public static void Get(Action<long> callback)
    {
        if (Ask(callback) && !_wait.Alive()) _wait = TimeWait.Begin();
    }

    /// <summary>Waits unseen, for as long as it takes.</summary>
    public static void Get(Action callback) => Ask(_ => callback());

    /// <summary>The server answered.</summary>
    public static void Excute(long seconds)
    {
        var waiting = _pending;
        _wait.OrNull()?.End();
        (_pending, _wait) = (null, null);
        waiting?.Invoke(seconds);
    }

    /// <summary>Without a server the answer comes at once.</summary>
    private static bool Ask(Action<long> callback)
    {
        if (!NetManager.Instance.IsOnline)
        {
            callback(totalSeconds);
            return false;
        }
        // Of several who ask, the last gets the answer.
        _pending = callback;
        new CSGetTime().Send(false);
        return true;
    }
}

public sealed class CSGetTime : CSMessage
{
    public int id;

    protected internal override bool IsFrequent => true;

    public override string GetEvent() => Events.GET_TIME;
}
