using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>A line to a host that is answered within the step, and that can lose what is said or told on it.</summary>
internal sealed class LedgerLine(LedgerHost host) : IServerLink, IDisposable
{
    private Session? _session;

    public bool IsOpen { get; private set; }

    public bool LosesWhatIsSent { get; set; }

    public bool LosesWhatIsTold { get; set; }

    public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake) => handshake();

    public void Open(ILinkListener listener)
    {
        IsOpen = true;
        _session = new Session((name, body) =>
        {
            // No level is opened, but he flies the match.
            if (IsOpen && !LosesWhatIsTold && name != Events.WAIT_FOR_READY) listener.OnEvent(name, body);
        }, _ =>
        {
            if (IsOpen) listener.OnDisconnect();
            IsOpen = false;
        }) { HasTime = true };
        listener.OnConnect(_session.Id);
        host.Do(server => server.Welcome(_session));
    }

    public void Send(string eventName, byte[] body)
    {
        if (IsOpen && !LosesWhatIsSent) host.Do(server => server.Receive(_session!, eventName, body));
    }

    /// <summary>The game is closed.</summary>
    public void Dispose()
    {
        IsOpen = false;
        host.Do(_ => _session?.Close("over"));
    }
}
