using System.Collections;

namespace Quorvel.Game.Net;

/// <summary>Opens the line once the game runs, and tells the game when it breaks and comes back.</summary>
public sealed class QVNetMain : Behaviour
{
    private static QVNetMain? _instance;

    private bool _isSynced;

    public static string uri { get; set; } = NetSettings.Server;

    /// <summary>A line is being opened, and it is not settled yet whose copy of the save counts.</summary>
    public static bool AwaitsSync => _instance.OrNull() is { _isSynced: false } && uri != NetSettings.None;

    /// <summary>There is a server to talk to.</summary>
    public static bool IsOpening => _instance.Alive() && uri != NetSettings.None;

    public NetManager? manager { get; private set; }

    /// <summary>All that lives as long as the line. A second call changes nothing.</summary>
    public static void Create()
    {
        if (_instance.Alive()) return;
        FLogger.Instance.EnableLog();
        CheckServerLocal();
        var network = new SceneObject("Network");
        network.KeepAcrossScenes();
        _instance = network.Add<QVNetMain>();
        network.Add<CSSCInitManager>().callbackSCEventShopSale = network.Add<CallbackSCEventShopSale>();
        network.Add<CallBackSCGetClientData>();
        Templates.Spawn("IdLabel").KeepAcrossScenes();
        // What was said last still reaches the built-in server.
        World.Quitting += NetManager.Instance.Stop;
    }

    /// <summary>A save in <see cref="TestMode"/> talks to the developers' server; a new one gets a small head start.</summary>
    public static void CheckServerLocal()
    {
        const int Levels = 3;
        if (TestMode.Mode <= TestMode.Off) return;
        uri = TestMode.Server;
        if (CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) <= 1) TestMode.GiveHeadStart(Levels);
    }

    protected override void OnWake()
    {
        foreach (var answer in (EventName.SyncData[])[EventName.SyncData.NoSync, EventName.SyncData.SyncFromClientToServer,
            EventName.SyncData.SyncFromServerToClient])
            Listen($"{answer}", _ => _isSynced = true);
    }

    protected override void OnStart() => Run(StartListening());

    protected override void OnDestroy()
    {
        if (manager == null) return;
        manager.Connected -= OnConnected;
        manager.Disconnected -= OnDisconnected;
        manager.Reconnected -= OnReconnected;
        manager.Reconnecting -= OnReconnecting;
        manager.ReconnectFailed -= OnReconnectFailed;
        manager.Stop();
    }

    private IEnumerator StartListening()
    {
        yield return null;
        NetManager.Instance.OnStartListening = Listen;
        NetManager.Instance.Start(uri);
        if (Reachability.IsServerElsewhere) Log.Info($"<color=#00ff00>StartURL:{uri}</color>");
    }

    private void Listen(NetManager line)
    {
        manager = line;
        line.Connected += OnConnected;
        line.Disconnected += OnDisconnected;
        line.Reconnected += OnReconnected;
        line.Reconnecting += OnReconnecting;
        line.ReconnectFailed += OnReconnectFailed;
    }

    private static void OnConnected()
    {
        Log.Info("Connected");
        CachePvp.isShowPopupVideo = false;
    }

    private static void OnDisconnected()
    {
        CachePvp.isConnectServer = false;
        Log.Info("Disconnected");
        Messages.Send(nameof(EventName.ChangeProperties.DisconnectFromServer));
        Messages.Send(nameof(EventName.ChangeProperties.DisconnectFromServerRequireInternet));
    }

    // A duel that lost its line is over, also when the line is back.
    private static void OnReconnected()
    {
        Log.Info("Reconnected");
        SCOfferWallReward.Ask();
        Messages.Send(nameof(EventName.ChangeProperties.DisconnectFromServer));
        Messages.Send(nameof(EventName.ChangeProperties.ReconnectFromServerRequireInternet));
    }

    private static void OnReconnecting()
    {
        CachePvp.isConnectServer = false;
        Log.Info("Reconnecting");
        Log.Info("ReconnectAttempt");
    }

    private static void OnReconnectFailed() => Log.Info("ReconnectFailed");
}

/// <summary>Asks for what an offer wall owes the player.</summary>
public sealed class CSOfferWallReward : CSMessage
{
    public override string GetEvent() => Events.OFFERWALL_REWARD;
}
