namespace Quorvel.Game.Flow;

/// <summary>Home's side of the talk with the server, and the older buttons that lead to mail and clan.</summary>
public sealed partial class HomeSceneRuvoQB : Behaviour
{
    private const float SecondsOfToast = 1.5f;

    private static HomeSceneRuvoQB? _instance;

    public static HomeSceneRuvoQB? Instance => _instance.OrNull();

    /// <summary>The login has stored the server's copy and proves the token by itself.</summary>
    public void OnSyncFromServerToClient(Message message)
    {
        AnswerSync(DataSyncType.ServerToClient);
        CachePvp.OldMyInfo = CachePvp.MyInfo;
    }

    public void OnSyncFromClientToServer(Message message) => AnswerSync(DataSyncType.ClientToServer);

    public void OnDataPlayerReload(Message<ClientData?> message) => CacheGame.SetClientData(message.Data);

    /// <summary>In a test build, a mail that links to "debug" makes the game write all it does.</summary>
    public void LoadedMailBox(Message message)
    {
        if (!LoadStartScene.LogSkypeTestVersion || !DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.url == "debug")) return;

        DeveloperConsole.Start();
        Log.Info($"{View.CanvasWidth} - {View.CanvasHeight}");
    }

    protected override void OnWake()
    {
        _instance = this;
        Listen(nameof(EventName.SyncData.SyncFromClientToServer), OnSyncFromClientToServer);
        Listen(nameof(EventName.SyncData.SyncFromServerToClient), OnSyncFromServerToClient);
        Listen(MessageID.ON_RECEIVE_CLIENT_DATA, OnDataPlayerReload);
        Listen(DataJsonMail.News, LoadedMailBox);
        CatchUpSync();
        ReadFilter();
        ReportDownload();
    }

    protected override void OnDestroy()
    {
        if (_instance == this) _instance = null;
    }

    private static void AnswerSync(int way)
    {
        if (CachePvp.facebookUser != null) new CSFacebookConnect(way).Send(false);
        else if (CachePvp.isConnectServer) new CSHomeOK().Send(false);
    }

    /// <summary>The server's copy came in the middle of a level and was put off until now.</summary>
    private static void CatchUpSync()
    {
        if (!CachePvp.isConnectServer || !CachePvp.needSync) return;

        CachePvp.needSync = false;
        DeviceIdentity.Complete();
        new CSValidateDeviceId().Send(false);
    }

    private static void ReadFilter()
    {
        if (CachePvp.isReadFilter) return;

        CachePvp.isReadFilter = true;
        CachePvp.listFilters = [.. (LoadAddressableManger.Instance.LoadAssetByName<string>("filter.txt") ?? "").Trim().ToLowerInvariant().Split('|')];
    }

    private static void ReportDownload()
    {
        if (LoadDataScene.timeDownload <= 0) return;

        new CSLogSessionMode
        {
            mode = "DownloadAsset", maxPassLevel = HomeWays.BestNormalLevel, status = "Pass", duration = (int)LoadDataScene.timeDownload
        }.Send(false);
        LoadDataScene.timeDownload = 0;
    }
}

/// <summary>Who has come home is on the way to no match any more.</summary>
public sealed class HomeSceneYarrokm : Behaviour
{
    public static void AutoShowPoupStart()
    {
        var ways = PopupManager.Instance;
        (ways.goToTournament, ways.goTo2v2, ways.goToExtra) = (false, false, false);
    }

    protected override void OnStart() => AutoShowPoupStart();
}
