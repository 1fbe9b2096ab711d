namespace Quorvel.Game.Net;

/// <summary>
/// The line to the game server. What the game says is written at once and goes out if the line is open; what the server says is read
/// beside the game and acted on at the start of a step.
/// </summary>
public sealed class NetManager : ILinkListener
{
    /// <summary>In bytes. A save is longer, and so is the login of somebody who has bought and taken much: hosts hear twice as much.</summary>
    private const int LongestBeforeLogin = 16 << 10;

    private readonly Queue<CSMessage> _queueMessages = new();
    private Task<ServerEvents>? _events;
    private IServerLink? _link;
    private int _gameThread;
    private int _lines, _linesHeardOf;
    private long _frameOfState = -1;
    private bool _stateFollows;
    private string _lastProblem = "";

    public static NetManager Instance { get; } = new();

    /// <summary>Makes the line to the server that the game carries along; none in programs without one.</summary>
    public static Func<IServerLink>? BuiltIn { get; set; }

    /// <summary>Writes every message to the log, tokens left out.</summary>
    public static bool LogsMessages { get; set; }

    /// <summary>Told once there is a line, before it opens.</summary>
    public Action<NetManager>? OnStartListening { get; set; }

    public event Action? Connected;

    public event Action? Disconnected;

    public event Action? Reconnected;

    public event Action? Reconnecting;

    public event Action? ReconnectFailed;

    /// <summary>The line is open and the server has let the player in.</summary>
    public bool IsOnline => IsOpen && CachePvp.isConnectServer;

    /// <summary>The host is there, but wants a key that this game has not.</summary>
    public bool IsRefused => _link is { IsRefused: true };

    /// <summary>The host is there, but shows a certificate that this machine does not trust, or that has run out.</summary>
    public bool IsDistrusted => _link is { IsDistrusted: true };

    /// <summary>The built-in server does not start, as on a full disk. It is tried again.</summary>
    public bool HasFailed => _link is { HasFailed: true };

    /// <summary>
    /// In a long step one line can break and the next one open, on which nobody has let the player in: until the game hears of it, it is closed.
    /// </summary>
    internal bool IsOpen => _link is { IsOpen: true } && _linesHeardOf == Volatile.Read(ref _lines);

    /// <summary>The server says that this is a developer's game: the whole log is written and can be seen, and every message with it.</summary>
    public static void LogEverything()
    {
        LogsMessages = true;
        DeveloperConsole.Start();
    }

    /// <summary>Opens the line to the server of the settings. "none" leaves the game alone.</summary>
    public void Start(string uri)
    {
        if (uri == NetSettings.BuiltIn) StartBuiltIn();
        else if (uri != NetSettings.None) StartElsewhere(uri);
    }

    public void Start(IServerLink link)
    {
        Begin();
        _link = link;
        link.Introduce(Handshake.Query);
        link.Open(this);
    }

    /// <summary>Forgets the line; for tests, which begin anew in one process.</summary>
    public void Stop()
    {
        (_link as IDisposable)?.Dispose();
        (_link, _frameOfState, _stateFollows, _linesHeardOf) = (null, -1, false, Volatile.Read(ref _lines));
        _queueMessages.Clear();
        CachePvp.isConnectServer = false;
    }

    /// <summary>
    /// What is said in the middle of a purchase goes out once the purchase is on the disk: a game that is killed must not have told the server of half of it.
    /// </summary>
    public void Send(string eventConst, CSMessage message, bool isImportant)
    {
        if (Environment.CurrentManagedThreadId == _gameThread) Prefs.WhenKept(() => SendNow(eventConst, message));
        else SendNow(eventConst, message);
    }

    // Everything else that is sent while the line is closed is lost: the state goes up whole at the next login.
    private void SendNow(string eventConst, CSMessage message)
    {
        var isLogged = LogsMessages && !message.IsFrequent;
        if (!IsOpen && message is CSLogAds) _queueMessages.Enqueue(message);
        // The server may listen before the game has heard that it is let in.
        var isHeard = message is IEventUpdate ? IsOnline : IsOpen;
        if (_link != null && !isHeard && message is IEventRecord) CSLateEventRecord.Keep(eventConst, message);
        if (!isHeard && !isLogged) return;
        try
        {
            var body = Wire.Write(message);
            if (isLogged) Log.Info($"<color=#0092cc>{WallClock.Now:O} {message.GetType().Name} {Wire.TextWithoutSecrets(body)}</color>");
            // A host cuts off strangers who say much, and hears nothing of it but their login.
            if (!isHeard || !CachePvp.isConnectServer && body.Length > LongestBeforeLogin && message is not LoginMessage) return;
            if (Environment.CurrentManagedThreadId == _gameThread) _link!.Send(eventConst, body);
            else World.Post(() => _link?.Send(eventConst, body));
        }
        catch (Exception e) when (message is not CSLogBug)
        {
            Log.Error($"<color=#0092cc>Send --- Exception: {e}</color>");
        }
        catch (Exception)
        {
            // Telling of a fault in telling of faults would never end.
        }
    }

    /// <summary>
    /// A chest changes a hundred things at once: the first report of a step carries the state, and once more it follows after the last.
    /// Half of a purchase is no state: there it only follows.
    /// </summary>
    internal bool TakesState()
    {
        if (_frameOfState != Time.Frame && !Prefs.IsHalfway)
        {
            _frameOfState = Time.Frame;
            return true;
        }
        if (_stateFollows) return false;
        _stateFollows = true;
        World.Post(() =>
        {
            _stateFollows = false;
            PvpUtil.SendUpdatePlayer("ManyChanges", "");
        });
        return false;
    }

    /// <summary>After a login: what had to wait goes out, oldest first.</summary>
    public void PushQueue()
    {
        for (var left = _queueMessages.Count; left > 0; left--) _queueMessages.Dequeue().Send(false);
    }

    void ILinkListener.OnConnect(string sessionId)
    {
        var line = Interlocked.Increment(ref _lines);
        World.Post(() =>
        {
            (Handshake.Session, _lastProblem, _linesHeardOf) = (sessionId, "", line);
            _link?.Introduce(Handshake.Query);
            Connected?.Invoke();
        });
    }

    void ILinkListener.OnDisconnect() => World.Post(() =>
    {
        Disconnected?.Invoke();
        _link?.Introduce(Handshake.Query);
    });

    void ILinkListener.OnReconnect() => World.Post(() => Reconnected?.Invoke());

    // A host that has made its key since then lets the game in.
    void ILinkListener.OnReconnecting() => World.Post(() =>
    {
        Reconnecting?.Invoke();
        _link?.Introduce(Handshake.Query);
    });

    void ILinkListener.OnReconnectFailed() => World.Post(() => ReconnectFailed?.Invoke());

    // A server that is away is away at every try.
    void ILinkListener.OnError(string what) => World.Post(() =>
    {
        if (what != _lastProblem) Log.Info($"Error: {what}");
        _lastProblem = what;
    });

    // Before the login a host hears nothing else.
    void ILinkListener.OnSilence() => World.Post(() =>
    {
        if (IsOnline) new CSVerifyInternetConnection().Send(false);
    });

    void ILinkListener.OnEvent(string eventName, byte[] body)
    {
        try
        {
            foreach (var message in _events!.Result.Read(eventName, body)) World.Post(() => Take(message, body));
        }
        catch (Exception e)
        {
            Log.Error(e, $"The server's {eventName} cannot be read");
        }
    }

    private void Begin()
    {
        Stop();
        _gameThread = Environment.CurrentManagedThreadId;
        OnStartListening?.Invoke(this);
        _events ??= LoadEvents();
    }

    // Even loading the classes of a server takes longer than a step.
    private void StartBuiltIn()
    {
        if (BuiltIn is not { } make) return;
        Begin();
        var introduction = Handshake.Query();
        _ = Sdk.QuorvelThreadUtils.Aside(() =>
        {
            var link = make();
            link.Introduce(() => introduction);
            World.Post(() => _link = link);
            link.Open(this);
            return link;
        });
    }

    // A method of its own, or every start would load the network's library.
    private void StartElsewhere(string uri)
    {
        if (NetSettings.AddressOf(uri) is { } address) Start(new SocketLink(address));
        else Log.Error($"There can be no server at \"{uri}\": playing without one");
    }

    // Reading a thousand classes and learning the largest records takes longer than a step.
    private static Task<ServerEvents> LoadEvents() => Task.Run(() =>
    {
        var events = ServerEvents.OfGame();
        Wire.Prepare();
        return events;
    });

    private static void Take(SCMessage message, byte[] body)
    {
        if (LogsMessages && !message.IsFrequent)
            Log.Info($"<color=#cc3333>{WallClock.Now:O} {message.GetType().Name} {Wire.TextWithoutSecrets(body)}</color>");
        message.FollowLeap();
        SecondTicker.CatchUpNow();
        try
        {
            if (message.brought is not { } brought) message.OnData();
            // A save that has a prize and does not know it would be paid again. For one that nobody waits for any more it was another save that had it.
            else Prefs.Together(() =>
            {
                var asked = OpenRequests.Ids;
                message.OnData();
                if (asked.Except(OpenRequests.Ids).Any()) Belongings.Take(brought);
            });
        }
        catch (Exception e) { Log.Error(e, message.GetType().Name); }
        _ = CachePvp.Heard.Events.Add(message.GetEvent());
    }
}
