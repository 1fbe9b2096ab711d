namespace Quorvel.Game.Net;

/// <summary>Tells the server once that the player has reached home, and again on each new day.</summary>
public static class HomeMarker
{
    /// <summary>Does nothing before the player is home and let in.</summary>
    public static void Send()
    {
        if (!CachePvp.isConnectServer || !ScreenReload.IsHome) return;
        ServerCopy.AskWhichGoesOn();
        if (!CachePvp.isHomeOK)
        {
            CachePvp.isHomeOK = true;
            new CSHomeOK().Send(false);
            SocialManager.BringProfile();
        }
        else
        {
            SendOnNewDay();
        }
        // A login may find home before its start has taken the time; then home sends it.
        if (CachePvp.isSendLoadingTime || CachePvp.timeSinceStartUp == 0) return;
        CachePvp.isSendLoadingTime = true;
        DeviceIdentity.Complete();
        new CSLoadingTime().Send(false);
        LogServerManager.LogTimeLoadGame(CachePvp.timeSinceStartUp);
    }

    /// <summary>The whole date counts: a month later the day of the month is the same.</summary>
    public static void SendOnNewDay()
    {
        if (CachePvp.isHomeOK && CachePvp.isConnectServer && WexoCacheGame.GetDateTimeUTC().Date != CachePvp.dateTime.Date) new CSHomeOK().Send(false);
    }
}

/// <summary>How long the first way home took, in milliseconds.</summary>
public sealed class CSLoadingTime : LoginMessage
{
    public long timeSinceStartUp = CachePvp.timeSinceStartUp;
    public string processType = ProcessType;

    public override string GetEvent() => Events.LOADING_TIME;
}

/// <summary>The player is home.</summary>
public sealed class CSHomeOK : CSMessage
{
    public int pvpVersion = PvpUtil.PVP_VERSION;

    public CSHomeOK() => WexoCacheGame.SetDateTimeUTC(CachePvp.dateTime);

    public override string GetEvent() => Events.HOME_OK;
}

/// <summary>The server is ready for the home screen. Screens that need it look for this in the context.</summary>
public sealed class SCHomeOK : SCMessage
{
    public override string GetEvent() => Events.HOME_OK;

    public override void OnData()
    {
        if (status == SUCCESS) Simple.Center.Instance.GetOrCreate<SCHomeOK>();
    }
}

/// <summary>The server ends the game, with a word why.</summary>
public sealed class SCResetGame : SCMessage
{
    private const int Quit = 1;

    public int typeReset;
    public string? content;

    public override string GetEvent() => Events.RESET_GAME;

    public override void OnData()
    {
        if (typeReset != Quit || PopupRegistry.Current == null) return;
        var wasLetIn = CachePvp.isConnectServer;
        // Or the line would open again by itself.
        NetManager.Instance.Stop();
        // What a level has counted since the server last heard of it, or banks now, must not make this save look like the newer one. A long way without a
        // server may.
        CachePvp.isForceUpdate = true;
        MainScene.Instance?.Leave(_ => { });
        if (wasLetIn) CachePvp.sequence = Math.Min(CachePvp.sequence, CachePvp.sCUpdatePlayer?.sequence ?? CachePvp.sequence);
        // Held for good: the notice has no other way out.
        if (!ScreenReload.IsHome) _ = Time.Slow(0);
        ScreenReload.Notice(content ?? "", World.Quit);
    }
}
