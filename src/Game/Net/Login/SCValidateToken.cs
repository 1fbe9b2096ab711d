namespace Quorvel.Game.Net;

/// <summary>The server has let the player in or not, and says whose copy of the save is the newer one.</summary>
public sealed class SCValidateToken : SCMessage
{
    public const int TOKEN_INVALID = 2;
    public const int DEVICE_OUT_OF_DATE = 3;

    public bool pushFriends;
    public bool facebookConnected;
    public int resetFacebook;
    public bool appCenterConnected;
    public Player? player;
    public int sequence;

    /// <summary>The number of the last state that has come from this copy of the save.</summary>
    public int? arrived;

    public bool showLog;
    public string? token;

    /// <summary>The server's copy holds, whatever the numbers say.</summary>
    public bool forceUpdate;

    /// <summary>What the player should read before that happens.</summary>
    public string? content;

    public ClientData? clientData;

    public override string GetEvent() => Events.VALIDATE_TOKEN;

    public override void OnData()
    {
        (CachePvp.server_facebookConnected, CachePvp.server_facebookPushFriend) = (facebookConnected, pushFriends);
        switch (status)
        {
            case SUCCESS:
                LetIn();
                break;
            case TOKEN_INVALID:
                ServerPlaces.Refuse();
                Login.AskForAccount();
                break;
            case DEVICE_OUT_OF_DATE:
                ServerPlaces.LeaveAccount();
                CachePvp.facebookUser = null;
                DeviceIdentity.Replace();
                Login.AskForAccount();
                break;
        }
    }

    private void LetIn()
    {
        ServerPlaces.Confirm();
        // The token may hold although another machine has been here: until that one's is used again.
        if (CachePvp.Code == player?.code && CachePvp.HeardSequence > 0) ServerCopy.Compare(sequence, arrived);
        (CachePvp.isConnectServer, QuorvelSkypeLogger.isShowLog) = (true, showLog);
        if (!string.IsNullOrEmpty(token)) CachePvp.Token = token;
        CachePvp.SetServerTime(this);
        var isBehind = forceUpdate || CachePvp.sequence < sequence;
        if (player != null)
        {
            // Who was let into a clan, sent away or given a role meanwhile was told so on no line.
            if (CachePvp.HasHeardOfClan && (CachePvp.PlayerClan?.id, CachePvp.PlayerClan?.type) != (player.playerClan?.id, player.playerClan?.type))
                new CSMyClan().Send(false);
            Choose(player);
            if (CachePvp.Code != (player.code ?? ""))
            {
                // The copy of another account could not be taken over: whoever went on would put this save in its place.
                CachePvp.isConnectServer = false;
                return;
            }
            CachePvp.SetIdentity(player);
        }
        if (isBehind && CachePvp.isHomeOK) ServerCopy.ForgetMemory();
        CheckSocialAccount();
        NetManager.Instance.PushQueue();
        Login.Finish(this, sequence);
        if (facebookConnected && resetFacebook == 0) SocialManager.Instance?.FBLogIn();
        Messages.Send(nameof(EventName.LoadProfile.LoadedProfile));
        Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED);
        new CSUpdateDeviceId().Send(false);
        LogHoldings();
    }

    /// <summary>Where the books of pilots and engines stand at the start.</summary>
    private static void LogHoldings()
    {
        const string Detail = "Validate Token";
        QuibCacheGame.LogResourceLevelPilotTier1(Why_SourceSink.StartGame, 0, Detail);
        QuibCacheGame.LogResourceLevelPilotTier2(Why_SourceSink.StartGame, 0, Detail);
        foreach (var star in OrrinCacheGame.currencyStarEngines.Keys) OrrinCacheGame.LogResourceStarEngine(Why_SourceSink.StartGame, 0, Detail, star);
        foreach (var rarity in OrrinCacheGame.currencyRarityEngines.Keys) OrrinCacheGame.LogResourceRarityEngine(Why_SourceSink.StartGame, 0, Detail, rarity);
    }

    private void Choose(Player player)
    {
        if (forceUpdate || CachePvp.Code != player.code)
        {
            if (!ServerCopy.TakeOver(player, clientData, CachePvp.Token, sequence)) return;
            Log.Info("========== Reload Home in force update");
            if (!ScreenReload.IsStarting || string.IsNullOrEmpty(content))
            {
                ServerCopy.ShowHome(content);
                return;
            }
            SCNewNotify.data = (content, "");
            Messages.Send(SCNewNotify.WithCopy, content);
        }
        else if (CachePvp.sequence < sequence)
        {
            if (!ServerCopy.TakeOver(player, clientData, CachePvp.Token, sequence)) return;
            Messages.Send(Login.FromServer, new DataSync { token = token, player = player, clientData = clientData });
            ServerCopy.ShowHome(null);
        }
        else
        {
            ServerPlaces.Report(() =>
            {
                PvpUtil.SendUpdatePlayer("SCValidateToken", "");
                QuibCacheGame.SendUpdatePilot("force_update", "SCValidateToken", Where_SourceSink.Pilot);
            });
        }
    }

    // The link was given up on another device.
    private void CheckSocialAccount()
    {
        if ((facebookConnected && resetFacebook == 0) || CachePvp.FacebookId.Length == 0) return;
        CachePvp.FacebookId = "";
        CachePvp.facebookUser = null;
        CachePvp.Name = "";
        CachePvp.Avatar = "";
        SocialManager.FBLogOut();
    }
}
