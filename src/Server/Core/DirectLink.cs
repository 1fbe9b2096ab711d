using Quorvel.Game.Data;

namespace Quorvel.Server;

/// <summary>The line to the server that the game carries along: no network, and all of it beside the game's own thread.</summary>
/// <param name="inStep">For a server that has no thread of its own: the line opens, answers and ends on the game's, and lets the server tick by the game's
/// seconds.</param>
public sealed class DirectLink(Func<GameServer> start, bool inStep = false) : IServerLink, IDisposable
{
    private CancellationTokenSource _over = new();

    private GameServer? _server;
    private Task<GameServer>? _early;
    private Task _begun = Task.CompletedTask;
    private Task _sent = Task.CompletedTask;
    private Session? _session;
    private Language _language = Language.English;
    private SceneObject? _clock;
    private Func<Game.Modes.IRelayLine>? _openRelay;

    public bool IsOpen { get; private set; }

    public bool HasFailed { get; private set; }

    /// <summary>After a start that failed: a full disk may have room again.</summary>
    public TimeSpan BetweenStarts { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>How long its end may keep the game. A player leaves and wants to be gone; whoever opens the store next has to wait for it.</summary>
    public static TimeSpan LongestGoodbye { get; set; } = TimeSpan.FromSeconds(3);

    /// <summary>Told each message before it leaves; for checks.</summary>
    public Action<string, byte[]>? Sending { get; set; }

    /// <summary>Ends when all that was sent so far is answered.</summary>
    public Task Answered => _begun.IsCompleted ? _sent : _begun;

    /// <summary>Keeps the player of a data folder beside the save. The store is opened when the line is.</summary>
    public static DirectLink To(string folder) => new(() => new GameServer(PlayerStore.Open(Path.Combine(folder, "server.db"))) { IsPersonal = true });

    /// <summary>The same for play that repeats itself: the dice decide what the server leaves to chance.</summary>
    public static DirectLink InStep(string folder, Rng dice) =>
        new(() => new GameServer(PlayerStore.Open(Path.Combine(folder, "server.db")), dice) { IsPersonal = true }, inStep: true);

    /// <summary>Nobody else can be at the other end: only the language matters.</summary>
    public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake) =>
        _language = SpriteNameConst.LanguageWithFlag(handshake().FirstOrDefault(entry => entry.Key == Words.HandshakeEntry).Value);

    /// <summary>Making a server takes longer than making a window: begun now and aside, the line finds it ready.</summary>
    public DirectLink BeginEarly()
    {
        _early = Task.Run(start);
        return this;
    }

    public void Open(ILinkListener listener)
    {
        _over = new CancellationTokenSource();
        _begun = inStep ? Begin(listener) : Task.Run(() => BeginAtLast(listener));
        if (inStep) _clock = SecondsOfServer.Start(Tick);
    }

    public void Send(string eventName, byte[] body)
    {
        if (!IsOpen) return;
        Sending?.Invoke(eventName, body);
        _sent = _server!.Receive(_session!, eventName, body);
    }

    /// <summary>For a game whose time runs faster than the server's own ticks come.</summary>
    public void Tick()
    {
        if (IsOpen) _sent = _server!.Tick();
    }

    /// <summary>As a line over a network breaks: the game hears of it, and all that it says is lost until the line is opened again. For checks.</summary>
    public void Break()
    {
        _session?.Close("broken");
        Dispose();
    }

    public void Dispose()
    {
        _clock.OrNull()?.Destroy();
        try
        {
            if (!(inStep ? End() : Task.Run(End)).Wait(LongestGoodbye)) Log.Warn("The built-in server does not come to an end and is left behind");
        }
        catch (AggregateException e) { Log.Warn($"The built-in server ended badly: {e.InnerException?.Message}"); }
    }

    private async Task End()
    {
        await _over.CancelAsync().ConfigureAwait(false);
        await _begun.ConfigureAwait(false);
        IsOpen = false;
        if (Game.Modes.ConnectManager.OpenOwn == _openRelay) Game.Modes.ConnectManager.OpenOwn = null;
        // What was said last still gets there, and the features hear that the player has left.
        await _sent.ConfigureAwait(false);
        _session?.Close("over");
        _server?.Dispose();
        // Nobody has opened the line.
        if (Interlocked.Exchange(ref _early, null) is { } early) (await early.ConfigureAwait(false)).Dispose();
    }

    private async Task BeginAtLast(ILinkListener listener)
    {
        while (!_over.IsCancellationRequested)
        {
            await Begin(listener).ConfigureAwait(false);
            if (!HasFailed) return;
            await Task.Delay(BetweenStarts, _over.Token).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        }
    }

    private async Task Begin(ILinkListener listener)
    {
        try
        {
            _server = Interlocked.Exchange(ref _early, null) is { } early ? await early.ConfigureAwait(false) : start();
            _session = new Session(listener.OnEvent, _ =>
            {
                if (IsOpen) listener.OnDisconnect();
                IsOpen = false;
            }, isOwnGame: true) { Language = _language };
            (IsOpen, HasFailed) = (true, false);
            listener.OnConnect(_session.Id);
            Game.Modes.ConnectManager.OpenOwn = _openRelay = _server.Get<Arena>().OpenRelay;
            await _server.Welcome(_session).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            HasFailed = true;
            listener.OnError($"The built-in server does not start: {e.Message}");
        }
    }
}
