/*
 * Runs a Socket.IO connection over one WebSocket. Run builds the Outbox, then the Session whose
 * callbacks write to it, and loops on ReadOne, which gathers a message and lets Take act on it. A
 * timer calls Watch beside the reader. Leave and the end of Run share one goodbye, and _end cuts
 * short the reads and writes that outlast it.
 */
using System.Buffers;
using System.Net.WebSockets;
using System.Text.Json;

namespace Quorvel.Server;

/// <summary>One game that came over the network, from its greeting to its last word. While it is silent it holds next to no memory.</summary>
internal sealed class SocketLine(GameServer server, WebSocket socket, LineStream stream, Admission.Pass pass, System.Net.IPAddress address, Language language,
    string? previous, string version)
{
    /// <summary>
    /// Milliseconds, told to the game when the line opens; the host itself goes by MostUnanswered.
    /// </summary>
    private const int Patience = 20000;
    /// <summary>
    /// With 2, two ticks of Watch send a ping each and the third closes the line, unless a message
    /// came in between.
    /// </summary>
    private const int MostUnanswered = 2;
    private const int FirstBuffer = 4096;
    private const int SmallestPart = 256;

    private static readonly TimeSpan LongestPause = TimeSpan.FromSeconds(0.1);

    private readonly CancellationTokenSource _end = new();
    private Outbox _out = null!;
    private Session _session = null!;
    private Task? _hungUp;
    private int _unanswered;
    private bool _isWelcomed;
    /// <summary>
    /// Set by the reader, read by Watch on a timer thread.
    /// </summary>
    private volatile bool _awaitsAnswer;

    public async Task Run(CancellationToken hostStops)
    {
        _out = new Outbox(stream, pass, _end.Token);
        _session = new Session((name, body) => Write(new Frame.Said(name, new Written(body))), _ => Leave())
        {
            SendParts = (name, message) => Write(new Frame.Said(name, message)),
            MayRegister = pass.MayRegister, Worked = pass.Spend, Warn = pass.Warn,
            Address = address, Language = language, Previous = previous, Version = version,
        };
        // The socket's close frame takes the same WriteAsync as its pongs, so once the session is
        // closed this must say yes, or the goodbye would fail as too many pings.
        stream.MayAnswer = () => _session.IsClosed || _session.MaySend(0);
        Write(Frame.Open(_session.Id, (int)pass.Limits.PingEvery.TotalMilliseconds, Patience));
        // The first tick is the deadline for logging in, so no ping goes out before it.
        using var watch = new Timer(_ => Watch(), null, pass.Limits.TimeToLogIn, pass.Limits.PingEvery);
        using var stop = hostStops.Register(_session.EndWithHost);
        try
        {
            while (await ReadOne().ConfigureAwait(false)) _unanswered = 0;
        }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException) { }
        catch (Refusal e) { _session.Refuse(e.Message); }
        catch (Exception e) when (e is JsonException or InvalidOperationException) { _session.Refuse("it speaks no Socket.IO"); }
        finally { _session.Close("over"); }
        await HangUp().ConfigureAwait(false);
        // Not before the game has hung up as well: whoever is cut off loses what he has not read yet.
        socket.Abort();
    }

    // Counts pings and no seconds: a host that has stood still itself must not take every game for gone.
    private void Watch()
    {
        if (_session.IsClosed) return;
        if (_session.PlayerId == 0)
        {
            // Who has asked to be let in, and waits for a host that stands still, has done his part.
            if (!_awaitsAnswer) _session.Refuse("it does not log in");
        }
        else if (_unanswered >= MostUnanswered) _session.Close("silent");
        else
        {
            _unanswered++;
            Write([Frame.Ping]);
        }
    }

    private void Write(byte[] frame) => Write(new Frame.Said(null, new Written(frame)));

    private void Write(Frame.Said frame)
    {
        if (!_out.Add(frame)) _session.Refuse("it does not read what it is told");
    }

    // What was said before still goes out.
    private void Leave()
    {
        _ = HangUp();
        // The outbox's writes and the reader's wait both hang on this token, so a game that takes
        // nothing is waited for one second more.
        _end.CancelAfter(1000);
    }

    private Task HangUp()
    {
        // Whoever comes second gets the first one's task, so Run can await a goodbye that Leave
        // began.
        lock (_end) return _hungUp ??= SayGoodbye();
    }

    private async Task SayGoodbye()
    {
        // The outbox writes to the stream past the socket, so it has to be empty first: nothing
        // may follow a close frame.
        await _out.Close().ConfigureAwait(false);
        try { await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, _end.Token).ConfigureAwait(false); }
        catch (Exception e) when (e is WebSocketException or OperationCanceledException or IOException or ObjectDisposedException) { }
    }

    private async ValueTask<bool> ReadOne()
    {
        // Waits without a buffer.
        var part = await socket.ReceiveAsync(Memory<byte>.Empty, _end.Token).ConfigureAwait(false);
        if (part.MessageType == WebSocketMessageType.Close) return false;
        var (buffer, length) = (Array.Empty<byte>(), 0);
        try
        {
            while (!part.EndOfMessage)
            {
                if (length == buffer.Length) buffer = Grow(buffer);
                part = await socket.ReceiveAsync(buffer.AsMemory(length), _end.Token).ConfigureAwait(false);
                length += part.Count;
                // A message in crumbs costs as much as many.
                if (part.Count < SmallestPart && !part.EndOfMessage && !_session.MaySend(0)) throw new Refusal("it sends too much");
            }
            if (part.MessageType == WebSocketMessageType.Close) return false;
            if (part.MessageType == WebSocketMessageType.Binary || length == 0) throw new JsonException();
            // The frame lies in the rented buffer, so Take must have ended before that goes back.
            return await Take(buffer.AsMemory(0, length)).ConfigureAwait(false);
        }
        finally { GiveBack(buffer); }
    }

    private byte[] Grow(byte[] full)
    {
        // The full buffer is measured: under a limit of 10000 one of 8192 still doubles, and one
        // of 16384 is refused.
        if (full.Length >= (pass.IsStranger ? pass.Limits.LongestMessageOfStranger : GameServer.LongestMessage)) throw new Refusal("its message is too long");
        // Sizes go 4096, 8192, 16384. The shared pool hands out powers of two exactly, so GiveBack
        // releases the number held here. The old buffer counts until it is copied: the step to
        // 8192 needs 12288 for a moment.
        var size = Math.Max(FirstBuffer, full.Length * 2);
        if (!pass.Hold(size)) throw new Refusal("its address sends too much at once");
        var buffer = ArrayPool<byte>.Shared.Rent(size);
        full.CopyTo(buffer, 0);
        GiveBack(full);
        return buffer;
    }

    private void GiveBack(byte[] buffer)
    {
        pass.Release(buffer.Length);
        ArrayPool<byte>.Shared.Return(buffer);
    }

    private async ValueTask<bool> Take(ReadOnlyMemory<byte> frame)
    {
        pass.Hear();
        switch (frame.Span)
        {
            case [Frame.Packet, Frame.Event, ..]:
                var (name, body) = Frame.ReadEvent(frame.Span[2..]);
                while (_session.Pause is { Ticks: > 0 } pause) await Task.Delay(pause < LongestPause ? pause : LongestPause, _end.Token).ConfigureAwait(false);
                using (await pass.TakeTurn(_end.Token).ConfigureAwait(false))
                {
                    _awaitsAnswer = true;
                    await server.Receive(_session, name, body).ConfigureAwait(false);
                    _awaitsAnswer = false;
                }
                // Asked after Receive, which may have given the session its player.
                if (pass.IsStranger && _session.PlayerId != 0) pass.LogIn();
                return true;
            case [Frame.Packet, Frame.Connect, ..] when !_isWelcomed:
                _isWelcomed = true;
                // Queued before Welcome runs, so it precedes what that says. A second Connect
                // fails the guard and ends in the default case, which Run answers with a refusal.
                Write(Frame.Connected(_session.Id));
                await server.Welcome(_session).ConfigureAwait(false);
                return true;
            case [Frame.Ping or Frame.Pong, ..]:
                if (!_session.MaySend(frame.Length)) throw new Refusal("it sends too much");
                // What follows the ping's first byte goes back unchanged behind a pong.
                if (frame.Span[0] == Frame.Ping) Write([Frame.Pong, .. frame.Span[1..]]);
                return true;
            case [Frame.Close, ..] or [Frame.Packet, Frame.Disconnect, ..]:
                return false;
            default:
                throw new JsonException();
        }
    }
}
