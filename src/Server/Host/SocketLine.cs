using System.Net.WebSockets;
using System.Text.Json;
using System.Threading.Channels;

namespace Quorvel.Server;

/// <summary>One game that came over the network, from its greeting to its last word.</summary>
internal sealed class SocketLine(GameServer server, WebSocket socket)
{
    private const int PingEvery = 25000;
    private const int Patience = 20000;
    private const int MostUnread = 256;

    private readonly Channel<byte[]> _out = Channel.CreateBounded<byte[]>(MostUnread);
    private readonly CancellationTokenSource _end = new();
    private Session _session = null!;

    public async Task Run()
    {
        _session = new Session((name, body) => Write(Frame.Write(name, body)), _ => Leave());
        Write(Frame.Open(_session.Id, PingEvery, Patience));
        var writing = WriteAll();
        try { await ReadAll().ConfigureAwait(false); }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or IOException) { }
        catch (Exception e) when (e is JsonException or InvalidDataException) { Log.Warn($"Line {_session.Id[..6]} speaks no Socket.IO and is closed"); }
        _session.Close("over");
        await writing.ConfigureAwait(false);
        _end.Dispose();
    }

    /// <summary>Who does not read what they are told has left.</summary>
    private void Write(byte[] frame)
    {
        if (!_out.Writer.TryWrite(frame)) Leave();
    }

    // What was said before still goes out.
    private void Leave()
    {
        _out.Writer.TryComplete();
        _end.CancelAfter(1000);
    }

    private async Task ReadAll()
    {
        var buffer = new byte[16 * 1024];
        while (true)
        {
            using var patience = CancellationTokenSource.CreateLinkedTokenSource(_end.Token);
            patience.CancelAfter(PingEvery + Patience);
            var length = 0;
            ValueWebSocketReceiveResult part;
            do
            {
                if (length == buffer.Length)
                {
                    if (length > GameServer.LongestMessage) throw new InvalidDataException();
                    Array.Resize(ref buffer, buffer.Length * 2);
                }
                part = await socket.ReceiveAsync(buffer.AsMemory(length), patience.Token).ConfigureAwait(false);
                length += part.Count;
            }
            while (!part.EndOfMessage);
            if (part.MessageType == WebSocketMessageType.Close) return;
            if (part.MessageType == WebSocketMessageType.Binary || length == 0) throw new InvalidDataException();
            if (!await Take(buffer.AsMemory(0, length)).ConfigureAwait(false)) return;
        }
    }

    private async ValueTask<bool> Take(ReadOnlyMemory<byte> frame)
    {
        var kind = frame.Span[0];
        if (kind == Frame.Pong) return true;
        if (kind == Frame.Close) return false;
        if (kind == Frame.Ping)
        {
            Write([Frame.Pong, .. frame.Span[1..]]);
            return true;
        }
        if (kind != Frame.Packet || frame.Length < 2) throw new InvalidDataException();
        switch (frame.Span[1])
        {
            case Frame.Connect:
                Write(Frame.Connected(_session.Id));
                await server.Welcome(_session).ConfigureAwait(false);
                return true;
            case Frame.Event:
                var (name, body) = Frame.ReadEvent(frame.Span[2..]);
                await server.Receive(_session, name, body).ConfigureAwait(false);
                return !_session.IsClosed;
            case Frame.Disconnect:
                return false;
            default:
                throw new InvalidDataException();
        }
    }

    private async Task WriteAll()
    {
        using var ping = new PeriodicTimer(TimeSpan.FromMilliseconds(PingEvery));
        var pinging = PingAll(ping);
        try
        {
            await foreach (var frame in _out.Reader.ReadAllAsync(_end.Token).ConfigureAwait(false))
                await socket.SendAsync(frame.AsMemory(), WebSocketMessageType.Text, endOfMessage: true, _end.Token).ConfigureAwait(false);
            await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _end.Token).ConfigureAwait(false);
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException) { }
        ping.Dispose();
        await pinging.ConfigureAwait(false);
        socket.Abort();
    }

    private async Task PingAll(PeriodicTimer timer)
    {
        while (await timer.WaitForNextTickAsync().ConfigureAwait(false)) Write([Frame.Ping]);
    }
}
