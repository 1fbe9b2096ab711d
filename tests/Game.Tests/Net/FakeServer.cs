using System.Text;
using System.Text.Json;

namespace Quorvel.Game.Tests;

/// <summary>A server that says what the test wants and remembers what it was told.</summary>
public sealed class FakeServer : IServerLink
{
    private ILinkListener _game = null!;

    public List<(string Event, JsonElement Body)> Heard { get; } = [];

    public bool IsOpen { get; set; } = true;

    public static FakeServer Start()
    {
        var server = new FakeServer();
        NetManager.Instance.Start(server);
        return server;
    }

    /// <summary>The player is in at once; no answer follows.</summary>
    public static FakeServer LetIn()
    {
        var server = Start();
        CachePvp.isConnectServer = true;
        return server;
    }

    public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake)
    {
    }

    public void Open(ILinkListener listener) => _game = listener;

    public void Send(string eventName, byte[] body) => Heard.Add((eventName, JsonSerializer.Deserialize<JsonElement>(body)));

    /// <summary>The game acts on it before this returns.</summary>
    public void Say(string eventName, string json)
    {
        _game.OnEvent(eventName, Encoding.UTF8.GetBytes(json));
        World.Step();
    }

    public void Break()
    {
        IsOpen = false;
        _game.OnDisconnect();
        World.Step();
    }

    public string[] TakeHeard()
    {
        var names = Heard.Select(message => message.Event).ToArray();
        Heard.Clear();
        return names;
    }
}
