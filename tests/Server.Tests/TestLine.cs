using System.Text.Json;
using System.Threading.Channels;

namespace Quorvel.Server.Tests;

/// <summary>A line on which a test says whatever it likes.</summary>
public sealed class TestLine
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(20);

    private readonly GameServer _server;
    private readonly Session _session;
    private readonly Channel<(string Event, JsonElement Body)> _heard = Channel.CreateUnbounded<(string, JsonElement)>();

    /// <summary>A game that comes back by itself names the line that it had before.</summary>
    public TestLine(GameServer server, TestLine? before = null, string? version = null)
    {
        _server = server;
        _session = new Session((name, body) => _heard.Writer.TryWrite((name, JsonSerializer.Deserialize<JsonElement>(body))),
            _ => _heard.Writer.TryComplete()) { Previous = before?._session.Id, Version = version ?? Game.Sdk.AppConfig.Version };
    }

    public bool IsClosed => _session.IsClosed;

    public long Player => _session.PlayerId;

    public static async Task<(TestLine Line, JsonElement Account)> Register(GameServer server, string device, TestLine? before = null, string? version = null)
    {
        var line = new TestLine(server, before, version);
        return (line, await line.Ask(Events.GET_TOKEN, new { deviceId = device, uniqueId = device }));
    }

    /// <summary>Ends when the server has dealt with it.</summary>
    public Task Say(string eventName, string json) => _server.Receive(_session, eventName, System.Text.Encoding.UTF8.GetBytes(json));

    public Task Leave()
    {
        _session.Close("left");
        return _server.Tick();
    }

    /// <summary>As a host that stops closes it.</summary>
    public Task EndWithHost()
    {
        _session.EndWithHost();
        return _server.Tick();
    }

    /// <summary>All that has come and was not looked at yet.</summary>
    public List<(string Event, JsonElement Body)> TakeHeard()
    {
        var all = new List<(string, JsonElement)>();
        while (_heard.Reader.TryRead(out var message)) all.Add(message);
        return all;
    }

    /// <summary>The next answer of the same name.</summary>
    public async Task<JsonElement> Ask(string eventName, object message)
    {
        await Say(eventName, JsonSerializer.Serialize(message));
        return await Hear(eventName);
    }

    /// <summary>The next message of that name; those before it are passed over.</summary>
    public async Task<JsonElement> Hear(string eventName)
    {
        using var patience = new CancellationTokenSource(Patience);
        while (true)
        {
            var (name, body) = await _heard.Reader.ReadAsync(patience.Token);
            if (name == eventName) return body;
        }
    }

    /// <summary>Waits until the server has hung up.</summary>
    public async Task Ended()
    {
        using var patience = new CancellationTokenSource(Patience);
        await foreach (var _ in _heard.Reader.ReadAllAsync(patience.Token)) { }
    }
}
