namespace Quorvel.Game.Net;

/// <summary>A line to a game server. It may call its listener from any thread.</summary>
public interface IServerLink
{
    bool IsOpen { get; }

    /// <summary>A host is there, but this game has not its key.</summary>
    bool IsRefused => false;

    /// <summary>A host is there, but its certificate is not valid here.</summary>
    bool IsDistrusted => false;

    /// <summary>There is nobody at the other end, and waiting brings nobody soon.</summary>
    bool HasFailed => false;

    /// <summary>Opens the line and keeps it open.</summary>
    void Open(ILinkListener listener);

    /// <summary>How the game introduces itself from the next try on. Only a line that tells it asks for it.</summary>
    void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake);

    /// <summary>One event with one JSON object.</summary>
    void Send(string eventName, byte[] body);
}

/// <summary>What happens on the line.</summary>
public interface ILinkListener
{
    void OnConnect(string sessionId);

    void OnDisconnect();

    void OnError(string what);

    /// <summary>Comes after OnConnect when it was not the first one.</summary>
    void OnReconnect();

    void OnReconnecting();

    void OnReconnectFailed();

    void OnEvent(string eventName, byte[] body);

    /// <summary>What was said last has had no answer, which need not mean anything: time for a question that always has one.</summary>
    void OnSilence()
    {
    }
}
