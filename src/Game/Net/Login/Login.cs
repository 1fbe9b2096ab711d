namespace Quorvel.Game.Net;

/// <summary>The steps that all ways to be let in share.</summary>
internal static class Login
{
    /// <summary>With the copy that the server has, and which of the two is the newer.</summary>
    public static readonly News<DataSync> FromServer = new(nameof(EventName.SyncData.SyncFromServerToClient)),
        FromClient = new(nameof(EventName.SyncData.SyncFromClientToServer));

    /// <summary>What this save had as it was let in, for as long as the server has not said that another one goes on.</summary>
    private static readonly PerRun<IReadOnlyCollection<string>?> HadAtFirst = new(() => null);

    /// <summary>The save that makes way has bought something since then: its price lies there.</summary>
    internal static bool HasTakenSince => HadAtFirst.Value is { } had && Belongings.Marks.Except(had).Any(Belongings.GoesWithSave);

    /// <summary>With a token the player is known; without one the device may be.</summary>
    public static void Begin()
    {
        DeviceIdentity.Complete();
        OpenRequests.SetApart();
        (CachePvp.sequence, CachePvp.UnheardChanges) = (CachePvp.sequence + CachePvp.UnheardChanges, 0);
        if (CachePvp.Token.Length == 0 || CachePvp.Code.Length == 0)
        {
            new CSValidateDeviceId().Send(false);
            return;
        }
        new CSValidateToken().Send(false);
        Messages.Send(nameof(EventName.SyncData.NoSync));
    }

    public static void AskForAccount()
    {
        DeviceIdentity.Complete();
        OpenRequests.SetApart();
        new CSGetToken().Send(false);
        Messages.Send(nameof(EventName.SyncData.NoSync));
    }

    /// <summary>
    /// The account is there and the game has the newer of the two copies. The server deals with a line's messages in their order: it is told first what was
    /// done without it, and only then asked for what follows from that.
    /// </summary>
    /// <param name="number">Of the server's copy.</param>
    /// <param name="newAccount">Why the state goes up, where the server has none to compare with.</param>
    public static void Finish(SCMessage answer, int number, string newAccount = "")
    {
        var isBehind = CachePvp.sequence < number;
        CachePvp.isConnectServer = true;
        CachePvp.SetServerTime(answer);
        CachePvp.ReadMyCode();
        if (newAccount.Length > 0) ServerPlaces.Report(() => PvpUtil.SendUpdatePlayer(newAccount, ""));
        CacheGame.ReportAtLogin();
        // A purchase may have been reported just now that went with another save. One that is behind says no second state before the server's copy has come:
        // each counts, and would soon pass for the newer.
        if (!isBehind) TellBelongings();
        if (LoadStartScene.LogSkypeTestVersion && RemoteConfigManager.Config.log_skype_test_version == 1) new CSLogTestVersion().Send(false);
        // Home was reached on an earlier line: what the features asked there may be lost.
        if (CachePvp.isHomeOK)
        {
            Reconnection.Tell();
            new CSHomeOK().Send(false);
        }
        HomeMarker.Send();
        // What a save asks that is about to make way may have been answered to the one that comes with the state's answer.
        HadAtFirst.Value = isBehind && newAccount.Length > 0 ? Belongings.Marks : null;
        if (HadAtFirst.Value == null) Ask();
        FunnelSteps.LoggedIn();
    }

    /// <summary>The server has said which save goes on.</summary>
    public static void AskNow()
    {
        if (HadAtFirst.Value == null) return;
        HadAtFirst.Value = null;
        Ask();
        TellBelongings();
    }

    /// <summary>Another save of the player's has taken this one's place, and had less.</summary>
    private static void TellBelongings()
    {
        if (CachePvp.HeardEdition != Belongings.Edition) PvpUtil.SendUpdatePlayer("Belongings", "");
    }

    private static void Ask()
    {
        OpenRequests.AskAtLogin();
        new CSClientInfo().Send(false);
    }
}
