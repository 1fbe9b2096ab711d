namespace Quorvel.Game.Net;

/// <summary>Lets all countdowns run by the second, and tells when a new day begins, also in the middle of a game.</summary>
public sealed class SecondTicker : Behaviour
{
    /// <summary>Sent at midnight, UTC, without data.</summary>
    public const string NewDay = "M_OnNewDay";

    private const double LongestDrift = 2;

    private static SecondTicker? _running;

    private long _second;
    private DateTime _day;
    private double _ahead;

    /// <summary>How far this machine's date is ahead of the clock that passes evenly.</summary>
    private static double SecondsAhead => (WallClock.UtcNow - DateTime.UnixEpoch).TotalSeconds - WallClock.SteadySeconds;

    /// <summary>One is enough for the whole run of the program.</summary>
    public static void Start()
    {
        if (Scenes.Find<SecondTicker>() != null) return;
        var ticker = new SceneObject("Seconds");
        ticker.KeepAcrossScenes();
        ticker.Add<SecondTicker>();
    }

    /// <summary>Comes before all that starts or sets a countdown anew: else that would lose the seconds that have passed already.</summary>
    internal static void CatchUpNow() => _running.OrNull()?.CatchUp();

    protected override void OnEnable() => (_running, _second, _day, _ahead) = (this, TimeServer.totalSeconds, CachePvp.dateTime.Date, SecondsAhead);

    protected override void OnUpdate()
    {
        NoticeSleep();
        CatchUp();
        if (CachePvp.dateTime.Date == _day) return;
        _day = CachePvp.dateTime.Date;
        Messages.Send(NewDay);
    }

    // On some systems the even clock stands still while the machine sleeps, and the server's time, which is counted by it, with it.
    private void NoticeSleep()
    {
        var (before, now) = (_ahead, SecondsAhead);
        _ahead = now;
        if (Math.Abs(now - before) > LongestDrift) new CSGetTime().Send(false);
    }

    /// <summary>After a sleep the countdowns run through the last day by the second, and leap over what was before.</summary>
    private void CatchUp()
    {
        var (now, reached, clocks) = (TimeServer.totalSeconds, _second, TimeCountdownManager.Instance);
        _second = now;
        if (now - reached > TimeServer.SecondsPerDay)
        {
            clocks.Leap(now - reached - TimeServer.SecondsPerDay);
            reached = now - TimeServer.SecondsPerDay;
        }
        try
        {
            while (reached < now)
            {
                TimeServer.Reached = ++reached;
                clocks.Tick();
            }
        }
        finally { TimeServer.Reached = null; }
    }
}
