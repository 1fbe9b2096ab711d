namespace Quorvel.Game.Net;

/// <summary>Lets all countdowns run by the second, and tells when a new day begins, also in the middle of a game.</summary>
public sealed class SecondTicker : Behaviour
{
    /// <summary>Sent at midnight, UTC, without data.</summary>
    public const string NewDay = "M_OnNewDay";

    private static SecondTicker? _running;

    private long _second;
    private DateTime _day;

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

    protected override void OnEnable() => (_running, _second, _day) = (this, TimeServer.totalSeconds, CachePvp.dateTime.Date);

    protected override void OnUpdate()
    {
        CatchUp();
        if (CachePvp.dateTime.Date == _day) return;
        _day = CachePvp.dateTime.Date;
        Messages.Send(NewDay);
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
