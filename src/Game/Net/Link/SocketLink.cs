using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using SocketIOClient;
using SocketIOClient.Transport;

namespace Quorvel.Game.Net;

/// <summary>The line to a server elsewhere: Socket.IO over a WebSocket, opened again for as long as the game runs.</summary>
public sealed class SocketLink(Uri address) : IServerLink, IDisposable
{
    /// <summary>
    /// A host pings more often than in so many. They are counted, not their seconds: a game that has stood still itself has yet to read what came.
    /// </summary>
    private const int MostSilentLooks = 24;

    /// <summary>Nothing was heard since the game last spoke: a question comes next that every host answers, and then another line.</summary>
    private const int LooksBeforeQuestion = 4, LooksForAnswer = 2;

    /// <summary>A slow line takes its time for a whole save, and the question waits behind it.</summary>
    private const int BytesInLook = 64 << 10;

    /// <summary>A host refuses a line that says twice as much at once, or a quarter more in a second. A long message counts as several.</summary>
    private const double WordsAtOnce = 200, WordsPerSecond = 80, BytesOfWord = 64 << 10;

    private const int FirstPause = 1000, LongestPause = 5000;
    private const float Spread = 0.5f;
    private static readonly TimeSpan LongestConnect = TimeSpan.FromSeconds(20);
    private static readonly TimeSpan LongestGoodbye = TimeSpan.FromSeconds(1);

    /// <summary>Its own: it is drawn from beside the game.</summary>
    private readonly Rng _luck = new((ulong)Environment.TickCount64);

    private SocketIOClient.SocketIO? _socket;
    private ILinkListener? _listener;
    private Timer? _watch;
    private KeyValuePair<string, string>[] _query = [];
    private Task _sent = Task.CompletedTask;
    private volatile bool _ended;
    private int _attempts, _refusals;

    // Looks since something was heard, and those at which the game has spoken and asked since then; 0 when it has not.
    private volatile int _silentLooks, _spokeAt, _askedAt, _said;

    private bool _wasConnected;

    /// <summary>When all that has gone out would have, word by word.</summary>
    private double _saidUntil;

    /// <summary>Longer than any attempt of the library and its pause after it.</summary>
    public TimeSpan LongestAttempt { get; init; } = TimeSpan.FromSeconds(30);

    public TimeSpan BetweenLooks { get; init; } = TimeSpan.FromSeconds(2.5);

    public bool IsOpen => _socket is { Connected: true };

    /// <summary>Nothing was heard since the game last spoke.</summary>
    public bool IsUnanswered => _spokeAt > 0;

    /// <summary>Not at the first refusal: a host that starts for the first time makes its key while games knock already.</summary>
    public bool IsRefused => _refusals > 1;

    public bool IsDistrusted { get; private set; }

    // The library joins the values as they are.
    public void Introduce(Func<IReadOnlyList<KeyValuePair<string, string>>> handshake)
    {
        _query = [.. handshake().Select(value => KeyValuePair.Create(value.Key, Uri.EscapeDataString(value.Value)))];
        if (_socket != null) _socket.Options.Query = _query;
    }

    public void Open(ILinkListener listener)
    {
        var socket = _socket = new SocketIOClient.SocketIO(new Uri(address.GetLeftPart(UriPartial.Authority)), new SocketIOOptions
        {
            // The library adds the last stroke.
            Path = address.AbsolutePath.TrimEnd('/'),
            EIO = 4,
            Transport = TransportProtocol.WebSocket,
            AutoUpgrade = false,
            Query = _query,
            Reconnection = true,
            ReconnectionAttempts = int.MaxValue,
            ReconnectionDelay = FirstPause,
        });
        socket.ClientWebSocketProvider = () =>
        {
            _ = ConnectUnlessOpen(socket, listener, Interlocked.Increment(ref _attempts));
            var pause = PauseBefore(socket.Attempts);
            socket.Options.ConnectionTimeout = LongestConnect + pause;
            return new PatientSocket(socket.Options.EIO, pause);
        };
        HearFrom(socket, listener);
        _ = Connect(socket, listener);
        _listener = listener;
        _watch ??= new Timer(_ => Look(), null, BetweenLooks, BetweenLooks);
    }

    public void Send(string eventName, byte[] body)
    {
        // The next look is the first of them.
        if (_spokeAt == 0) _spokeAt = _silentLooks + 1;
        if (_askedAt == 0 && eventName == Events.VERIFY_INTERNET_CONNECTION) _askedAt = _silentLooks + 1;
        _said += body.Length;
        _sent = SendAfter(_sent, _socket?.Id, eventName, body);
    }

    /// <summary>Ends the line for good; nobody hears of it. What was said last still goes out: the program may end right after.</summary>
    public void Dispose()
    {
        _ended = true;
        _watch?.Dispose();
        if (_socket is not { } socket) return;
        if (!_sent.Wait(LongestGoodbye)) Log.Info("The line did not take the last words");
        End(socket);
    }

    // The library waits a second before each new try, for as long as the host is away; this is the rest. Games that lost it together come back one by one.
    private TimeSpan PauseBefore(int attempt)
    {
        if (attempt == 0) return TimeSpan.Zero;
        var usual = Math.Min(FirstPause * Math.Pow(2, attempt - 1), LongestPause);
        var drawn = usual * _luck.Range(1 - Spread, 1 + Spread);
        return TimeSpan.FromMilliseconds(Math.Clamp(drawn, FirstPause, LongestPause) - FirstPause);
    }

    private static void End(SocketIOClient.SocketIO socket)
    {
        socket.Options.Reconnection = false;
        _ = Task.Run(async () =>
        {
            try { await socket.DisconnectAsync().ConfigureAwait(false); }
            catch (Exception e) { Log.Info($"The line ended with: {e.Message}"); }
            socket.Dispose();
        });
    }

    /// <summary>
    /// Comes by itself, <see cref="BetweenLooks"/>. A network that is gone says no farewell: the game would wait on such a line for a quarter of an hour, or
    /// for ever.
    /// </summary>
    public void Look()
    {
        if (_ended || _listener is not { } listener || _socket is not { Connected: true } silent) return;
        var look = ++_silentLooks;
        if (look <= MostSilentLooks && !(Lasts(_askedAt, LooksForAnswer) && Lasts(_spokeAt, LooksBeforeQuestion + LooksForAnswer)))
        {
            if (_askedAt == 0 && Lasts(_spokeAt, LooksBeforeQuestion)) listener.OnSilence();
            return;
        }
        Log.Info("The host has fallen silent: another line is opened");
        listener.OnDisconnect();
        _sent = Task.CompletedTask;
        Open(listener);
        End(silent);

        bool Lasts(int since, int looks) => since > 0 && look - since + 1 >= looks + _said / BytesInLook;
    }

    private void HearFrom(SocketIOClient.SocketIO socket, ILinkListener listener)
    {
        socket.OnConnected += (_, _) => Tell(() =>
        {
            Hear();
            (_refusals, IsDistrusted) = (0, false);
            listener.OnConnect(socket.Id);
            if (_wasConnected) listener.OnReconnect();
            _wasConnected = true;
        });
        socket.OnPing += (_, _) => Tell(Hear);
        socket.OnDisconnected += (_, _) => Tell(listener.OnDisconnect);
        socket.OnError += (_, what) => Tell(() => listener.OnError(what));
        socket.OnReconnectError += (_, e) => Tell(() => Fail(e, listener));
        socket.OnReconnectAttempt += (_, _) => Tell(listener.OnReconnecting);
        socket.OnReconnectFailed += (_, _) => Tell(listener.OnReconnectFailed);
        socket.OnAny((name, response) => Tell(() =>
        {
            Hear();
            if (response.Count > 0) listener.OnEvent(name, Encoding.UTF8.GetBytes(response.GetValue(0).GetRawText()));
        }));

        // One that was given up has nothing more to say.
        void Tell(Action what)
        {
            if (!_ended && socket == _socket) what();
        }
    }

    private void Hear() => _silentLooks = _spokeAt = _askedAt = _said = 0;

    // What is said first arrives first. A broken line loses it, which the next login makes good: on the next line it would come before that.
    private async Task SendAfter(Task before, string? line, string eventName, byte[] body)
    {
        await before.ConfigureAwait(false);
        if (_socket?.Id != line) return;
        var now = WallClock.SteadySeconds;
        _saidUntil = Math.Max(_saidUntil, now) + (1 + body.Length / BytesOfWord) / WordsPerSecond;
        if (_saidUntil - now - WordsAtOnce / WordsPerSecond is > 0 and var early) await Task.Delay(TimeSpan.FromSeconds(early)).ConfigureAwait(false);
        if (_socket?.Id != line) return;
        try { await _socket!.EmitAsync(eventName, new Written(body)).ConfigureAwait(false); }
        catch (Exception e) { Log.Info($"{eventName} was not sent: {e.Message}"); }
    }

    private async Task Connect(SocketIOClient.SocketIO socket, ILinkListener listener)
    {
        try { await socket.ConnectAsync().ConfigureAwait(false); }
        catch (Exception e) { Fail(e, listener); }
    }

    // A line that opens and ends before its greeting, as at a host that is just stopping, is the last one that the library tries.
    private async Task ConnectUnlessOpen(SocketIOClient.SocketIO socket, ILinkListener listener, int attempt)
    {
        await Task.Delay(LongestAttempt).ConfigureAwait(false);
        if (!_ended && !socket.Connected && attempt == Volatile.Read(ref _attempts)) await Connect(socket, listener).ConfigureAwait(false);
    }

    // The library keeps the reason of a refusal only in its text.
    private void Fail(Exception e, ILinkListener listener)
    {
        var (text, was) = (e.ToString(), IsDistrusted);
        var distrust = text.IndexOf("The remote certificate", StringComparison.Ordinal);
        IsDistrusted = distrust >= 0;
        if (IsDistrusted && !was) Log.Warn($"The host at {address.Authority} is not trusted. {text[distrust..].Split('\n')[0].Trim()}");
        _refusals = text.Contains("'403'", StringComparison.Ordinal) ? _refusals + 1 : 0;
        if (_refusals == 2)
            Log.Warn(
                $"The host at {address.Authority} lets in no game without its key: set QUORVEL_CLIENT_KEY to what its file {NetSettings.ClientKeyFile} holds");
        listener.OnError(e.Message);
    }

    /// <summary>Knocks after a pause.</summary>
    private sealed class PatientSocket(int eio, TimeSpan pause) : SystemNetWebSocketsClientWebSocket(eio), IClientWebSocket
    {
        async Task IClientWebSocket.ConnectAsync(Uri uri, CancellationToken cancellationToken)
        {
            await Task.Delay(pause, cancellationToken).ConfigureAwait(false);
            await ConnectAsync(uri, cancellationToken).ConfigureAwait(false);
        }
    }

    /// <summary>JSON that is written already.</summary>
    [JsonConverter(typeof(AsItIs))]
    private sealed record Written(byte[] Body);

    private sealed class AsItIs : JsonConverter<Written>
    {
        public override Written Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => throw new NotSupportedException();

        public override void Write(Utf8JsonWriter writer, Written value, JsonSerializerOptions options) =>
            writer.WriteRawValue(value.Body, skipInputValidation: true);
    }
}
