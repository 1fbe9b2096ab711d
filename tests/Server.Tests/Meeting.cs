namespace Quorvel.Server.Tests;

/// <summary>One server on a clock that only the test moves, and as many players as it likes.</summary>
public sealed class Meeting : IDisposable
{
    private static readonly DateTime Begin = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly Feature[] _more;
    private long _ticks = Begin.Ticks;
    private Stranger? _stranger;

    /// <summary>Begins at noon on Wednesday, 4 March 2026. The server's own features are there anyway.</summary>
    public Meeting(params Feature[] more)
    {
        _more = more;
        WallClock.Set(() => Now);
        Log.Written += Note;
        Log.On = false;
        Server = Start();
        Server.Do(() => _stranger = new Stranger(Server.Players, Server.Milliseconds)).Wait();
    }

    /// <summary>The host's folder.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("quorvel-meeting-").FullName;

    public string StorePath => Path.Combine(Folder, "server.db");

    public GameServer Server { get; private set; }

    public DateTime Now => new(Volatile.Read(ref _ticks), DateTimeKind.Utc);

    /// <summary>Warnings and errors. Server and game catch whatever their work throws, so a test that leaves an exception here fails.</summary>
    public System.Collections.Concurrent.ConcurrentQueue<string> Logged { get; } = [];

    /// <summary>
    /// Logs in on a new line; the same name is the same player. Without the line before it, that is another game, which ends the one that is open.
    /// </summary>
    public async Task<TestLine> Join(string name, TestLine? before = null, string? version = null)
    {
        var (line, _) = await TestLine.Register(Server, $"the-device-of-{name,-8}", before, version);
        if (await Get(server => Account.Find(server.Players, line.Player)!.Record.name) == null)
            await line.Ask(Events.UPDATE_PLAYER, new { sequence = 1, player = new { name }, clientData = new { } });
        return line;
    }

    /// <summary>Moves the clock of server and game, and waits for the tick.</summary>
    public async Task Pass(TimeSpan time)
    {
        // What was said before is still handled at its own time.
        await Server.Do(() => { });
        Turn(time);
        await Server.Tick();
    }

    /// <summary>The server is off for a while; all lines are gone afterwards.</summary>
    public Task Restart(TimeSpan off = default, Action? meanwhile = null, bool asBuiltIn = false)
    {
        Server.Dispose();
        meanwhile?.Invoke();
        Turn(off);
        Server = Start(asBuiltIn);
        return Server.Tick();
    }

    /// <summary>Looks at the server from inside its queue.</summary>
    public async Task<T> Get<T>(Func<GameServer, T> look)
    {
        T seen = default!;
        await Server.Do(() => seen = look(Server));
        return seen;
    }

    public void Dispose()
    {
        List<string> missed = [];
        // A test may have ended the server itself.
        if (_stranger != null) Server.Do(() => missed = _stranger.Missed(Server.Players)).ContinueWith(_ => { }, TaskScheduler.Default).Wait();
        Server.Dispose();
        WallClock.Set(null);
        TimeServer.totalSeconds = 0;
        Log.Written -= Note;
        Log.On = true;
        Directory.Delete(Folder, recursive: true);
        Assert.Empty(missed);
        Assert.DoesNotContain(Logged, line => line.Contains("Exception: ", StringComparison.Ordinal));
    }

    private void Turn(TimeSpan time)
    {
        Interlocked.Add(ref _ticks, time.Ticks);
        // What is over for everybody is over for him.
        if (Now - Begin >= TimeSpan.FromHours(1)) _stranger = null;
    }

    private GameServer Start(bool asBuiltIn = false) => new(PlayerStore.Open(StorePath), new ServerContent(Folder), _more) { IsPersonal = asBuiltIn };

    private void Note(LogKind kind, string text)
    {
        if (kind != LogKind.Info) Logged.Enqueue(text);
    }
}
