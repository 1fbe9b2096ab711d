using System.Collections.Concurrent;
using Quorvel.Server;

namespace Quorvel.Desktop;

/// <summary>A line to a place's server on which answers can be lost, or kept back until somebody looks at what each of them changes.</summary>
internal sealed class TravelLine(DirectLink line) : IServerLink, ILinkListener, IDisposable
{
    private readonly ConcurrentQueue<(string Event, byte[] Body)> _kept = [];
    private ILinkListener _game = null!;

    public DirectLink Direct => line;

    public bool IsOpen => line.IsOpen;

    /// <summary>The server has booked what it was asked, and the game never hears of it.</summary>
    public bool LosesAnswers { get; set; }

    /// <summary>It is dead, and neither end has noticed.</summary>
    public bool LosesWhatIsSent { get; set; }

    /// <summary>The names of all that was lost.</summary>
    public ConcurrentBag<string> Lost { get; } = [];

    /// <summary>The names of answers that wait for <see cref="LetGo"/>.</summary>
    public required IReadOnlyCollection<string> KeepsBack { get; init; }

    public void Open(ILinkListener listener)
    {
        _game = listener;
        line.Open(this);
    }

    public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake) => line.Introduce(handshake);

    public void Send(string eventName, byte[] body)
    {
        if (LosesWhatIsSent) Lost.Add(eventName);
        else line.Send(eventName, body);
    }

    public void OnEvent(string eventName, byte[] body)
    {
        if (LosesAnswers) Lost.Add(eventName);
        else if (KeepsBack.Contains(eventName)) _kept.Enqueue((eventName, body));
        else _game.OnEvent(eventName, body);
    }

    /// <summary>The answers of that name reach the game now.</summary>
    public void LetGo(string eventName)
    {
        for (var left = _kept.Count; left > 0 && _kept.TryDequeue(out var answer); left--)
        {
            if (answer.Event == eventName) _game.OnEvent(answer.Event, answer.Body);
            else _kept.Enqueue(answer);
        }
    }

    public void OnConnect(string sessionId) => _game.OnConnect(sessionId);

    public void OnDisconnect() => _game.OnDisconnect();

    public void OnError(string what) => _game.OnError(what);

    public void OnReconnect() => _game.OnReconnect();

    public void OnReconnecting() => _game.OnReconnecting();

    public void OnReconnectFailed() => _game.OnReconnectFailed();

    public void Dispose() => line.Dispose();
}
