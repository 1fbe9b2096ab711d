using System.Text.Json;
using System.Threading.Channels;

namespace Quorvel.Server.Tests;

/// <summary>A player who comes to a host over the network, as a game does.</summary>
public sealed class NetLine : ILinkListener, IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private readonly SocketLink _link;
    private readonly TaskCompletionSource _open = new();
    private readonly Channel<(string Event, JsonElement Body)> _heard = Channel.CreateUnbounded<(string, JsonElement)>();

    private NetLine(Uri host)
    {
        _link = new SocketLink(host);
        _link.Introduce(Handshake.Query);
        _link.Open(this);
    }

    public static async Task<NetLine> Join(Uri host, string name, int level)
    {
        var (line, device) = (new NetLine(host), $"the-device-of-{name,-8}");
        await line._open.Task.WaitAsync(Patience);
        await line.Ask<JsonElement>(Events.GET_TOKEN, new { deviceId = device, uniqueId = device });
        await line.Ask<JsonElement>(Events.UPDATE_PLAYER,
            new { sequence = 1, player = new { name, diamond = 100, levelValueData = $"{level:D5}{0:D25}" }, clientData = new { } });
        return line;
    }

    /// <summary>The next answer of the same name.</summary>
    public async Task<T> Ask<T>(string eventName, object? message = null)
    {
        while (_heard.Reader.TryRead(out _)) { }
        _link.Send(eventName, JsonSerializer.SerializeToUtf8Bytes(message ?? new { }));
        using var patience = new CancellationTokenSource(Patience);
        while (true)
        {
            var (name, body) = await _heard.Reader.ReadAsync(patience.Token);
            if (name == eventName) return body.Deserialize<T>(Wire.Options)!;
        }
    }

    public async Task<int> StatusOf(string eventName, object? message = null) => (await Ask<JsonElement>(eventName, message)).GetProperty("status").GetInt32();

    public void Dispose() => _link.Dispose();

    void ILinkListener.OnConnect(string sessionId) => _open.TrySetResult();

    void ILinkListener.OnEvent(string eventName, byte[] body) => _heard.Writer.TryWrite((eventName, JsonSerializer.Deserialize<JsonElement>(body)));

    void ILinkListener.OnDisconnect() { }

    void ILinkListener.OnError(string what) { }

    void ILinkListener.OnReconnect() { }

    void ILinkListener.OnReconnecting() { }

    void ILinkListener.OnReconnectFailed() { }
}
