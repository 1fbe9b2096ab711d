namespace Quorvel.Game.Net;

/// <summary>Lets all countdowns run by the second, and tells when a new day begins, also in the middle of a game.</summary>
public sealed class SecondTicker : Behaviour
{
    /// <summary>Sent at midnight, UTC, without data.</summary>
    public const string NewDay = "M_OnNewDay";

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

    protected override void OnEnable() => (_second, _day) = (TimeServer.totalSeconds, CachePvp.dateTime.Date);

    protected override void OnUpdate()
    {
        CatchUp();
        if (CachePvp.dateTime.Date == _day) return;
        _day = CachePvp.dateTime.Date;
        Messages.Send(NewDay);
    }

    /// <summary>After a long sleep the countdowns catch up a day at most; beyond that they are over anyway.</summary>
    internal void CatchUp()
    {
        var (now, before) = (TimeServer.totalSeconds, _second);
        _second = now;
        for (var missed = Math.Min(now - before, TimeServer.SecondsPerDay); missed > 0; missed--) TimeCountdownManager.Instance.Tick();
    }
}
