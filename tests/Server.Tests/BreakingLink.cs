namespace Quorvel.Server.Tests;

/// <summary>A line to a server that several games share, and that can break at any moment.</summary>
public sealed class BreakingLink(GameServer server) : IServerLink, IDisposable
{
    private readonly System.Collections.Concurrent.ConcurrentQueue<Action> _late = [];
    private readonly Lock _telling = new();
    private Session? _session;

    public bool LosesWhatIsSent { get; set; }

    public bool LosesWhatIsTold { get; set; }

    /// <summary>As servers did before they had an identity.</summary>
    public bool HidesIdentity { get; init; }

    /// <summary>What is told from now on comes only at <see cref="LetGo"/>.</summary>
    public bool IsStalled { get; set; }

    /// <summary>It begins to stall as the server tells this.</summary>
    public string? StallsAt { get; set; }

    /// <summary>The names of all that the game has said.</summary>
    public System.Collections.Concurrent.ConcurrentQueue<string> Sent { get; } = [];

    /// <summary>The names of all that it was told.</summary>
    public System.Collections.Concurrent.ConcurrentQueue<string> Heard { get; } = [];

    public bool IsOpen { get; private set; }

    public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake) => handshake();

    public void Open(ILinkListener listener)
    {
        IsOpen = true;
        _session = new Session((name, body) =>
        {
            Heard.Enqueue(name);
            // Else a word to the game that is just being closed would reach the next one.
            using var telling = _telling.EnterScope();
            if (!IsOpen || LosesWhatIsTold) return;
            if (HidesIdentity && name == Events.SESSION_INFORMATION) body = Wire.Write(new { state = SCSessionInfo.NOT_LOGGED_IN });
            if (name == StallsAt) (StallsAt, IsStalled) = (null, true);
            if (IsStalled) _late.Enqueue(() => listener.OnEvent(name, body));
            else listener.OnEvent(name, body);
        }, _ =>
        {
            if (IsOpen) listener.OnDisconnect();
            IsOpen = false;
        });
        listener.OnConnect(_session.Id);
        _ = server.Welcome(_session);
    }

    public void Send(string eventName, byte[] body)
    {
        Sent.Enqueue(eventName);
        if (!LosesWhatIsSent) _ = server.Receive(_session!, eventName, body);
    }

    /// <summary>The game is closed.</summary>
    public void Dispose()
    {
        lock (_telling) IsOpen = false;
        _session?.Close("over");
    }

    public void LetGo()
    {
        IsStalled = false;
        while (_late.TryDequeue(out var tell)) tell();
    }

    public void Break() => _session!.Close("broken");

    /// <summary>The line breaks, and the game is let in on another one, which loses nothing.</summary>
    public void OpenNext()
    {
        LosesWhatIsTold = false;
        Break();
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        Open(NetManager.Instance);
        Installation.WaitUntil(() => NetManager.Instance.IsOnline);
    }
}
