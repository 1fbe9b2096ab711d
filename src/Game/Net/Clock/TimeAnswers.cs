namespace Quorvel.Game.Net;

/// <summary>The server's time, for whoever waits for it.</summary>
public sealed class SCGetTime : SCMessage
{
    public int id;

    protected internal override bool IsFrequent => true;

    public override string GetEvent() => Events.GET_TIME;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        SetClock();
        TimeServer.Excute(TimeServer.totalSeconds);
    }
}

public sealed class CSGetSystemDate : CSMessage
{
    public override string GetEvent() => Events.GET_SYSTEM_DATE;
}

/// <summary>The server's date; screens read the time from the answer itself.</summary>
public sealed class SCGetSystemDate : SCMessage
{
    public static readonly News<SCGetSystemDate> News = new(nameof(EventName.ChangeProperties.GetSystemDate));

    public override string GetEvent() => Events.GET_SYSTEM_DATE;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(News, this);
    }
}

/// <summary>A server may ask whether the game is still there.</summary>
public sealed class SCPong : SCMessage
{
    public override string GetEvent() => Events.PONG;

    public override void OnData() => Log.Info("SCPong: " + message);
}
