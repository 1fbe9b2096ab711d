using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Text;
using Microsoft.AspNetCore.Builder;

namespace Quorvel.Server.Tests;

/// <summary>One caller with the client key cannot use up the host.</summary>
public sealed class LimitTests : IAsyncLifetime
{
    private readonly Meeting _meeting = new();
    private readonly CancellationTokenSource _patience = new(TimeSpan.FromSeconds(60));
    private readonly List<IDisposable> _lines = [];
    private WebApplication _host = null!;

    public Task InitializeAsync() => Task.CompletedTask;

    public async Task DisposeAsync()
    {
        _lines.ForEach(line => line.Dispose());
        await _host.DisposeAsync();
        _meeting.Dispose();
        _patience.Dispose();
    }

    [Fact]
    public async Task An_address_has_few_strangers_and_few_new_accounts()
    {
        await Start(new HostLimits { StrangersPerAddress = 2, NewAccountsPerAddress = 2, TimeToLogIn = TimeSpan.FromMinutes(1) });
        Assert.Contains("\"status\":0", await Register(await Open()));
        Assert.Contains("\"status\":0", await Register(await Open()));
        Assert.Contains("\"status\":1", await Register(await Open()));
        await Open();
        await Assert.ThrowsAsync<WebSocketException>(() => Open());
        await Assert.ThrowsAsync<WebSocketException>(() => Open());
        Assert.Equal(2, _meeting.Logged.Count);

        // Other systems have only one address for themselves.
        if (OperatingSystem.IsLinux()) Assert.Contains("\"status\":0", await Register(await Open("127.0.0.2")));
    }

    [Fact]
    public async Task A_silent_connection_makes_way_for_another_from_its_own_address()
    {
        await Start(new HostLimits { StrangersPerAddress = 2, SilenceThatMakesWay = TimeSpan.Zero, TimeToLogIn = TimeSpan.FromMinutes(1) });
        var (talker, silent) = (await Open(), await Open());
        await Task.Delay(50);
        await Ping(talker);
        Assert.Contains("\"status\":0", await Register(await Open()));
        Assert.Null(await Hear(silent, "never"));
        Assert.Contains("\"status\":0", await Register(talker));
    }

    [Fact]
    public async Task Who_does_not_log_in_is_sent_away()
    {
        await Start(new HostLimits { TimeToLogIn = TimeSpan.FromSeconds(2) });
        Assert.Null(await Hear(await Open(), "never"));
        Assert.Contains("does not log in", Assert.Single(_meeting.Logged));
    }

    [Fact]
    public async Task Who_answers_pings_stays_and_who_does_not_is_gone()
    {
        await Start(new HostLimits { TimeToLogIn = TimeSpan.FromSeconds(3), PingEvery = TimeSpan.FromSeconds(1) });
        var (silent, player) = (await Open(), await Open());
        foreach (var line in (WebSocket[])[silent, player]) await Register(line);
        var end = Hear(silent, "never");
        for (var ping = 0; ping < 4; ping++)
        {
            Assert.NotNull(await Hear(player, "2"));
            await player.SendAsync("3"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, _patience.Token);
        }
        Assert.Null(await end);
        Assert.NotNull(await Ask(player, Events.GET_TIME, "{}"));
    }

    /// <summary>Else it would wait for them, and take whoever is in a duel for one who has left it.</summary>
    [Fact]
    public async Task A_host_that_stops_ends_its_lines_itself()
    {
        await Start(new HostLimits { TimeToLogIn = TimeSpan.FromMinutes(1) });
        var player = await Open();
        await Register(player);
        var end = Hear(player, "never");
        await _host.StopAsync(_patience.Token).WaitAsync(TimeSpan.FromSeconds(15));
        Assert.Null(await end);
    }

    /// <summary>The length of a frame is written in another way from 126 and from 65,536 bytes on.</summary>
    [Fact]
    public async Task Words_of_every_length_arrive_whole()
    {
        await Start(new HostLimits { TimeToLogIn = TimeSpan.FromMinutes(1) });
        var line = await Open();
        await Register(line);
        foreach (var length in (int[])[125, 126, 127, 65_535, 65_536, 65_537])
        {
            await line.SendAsync(Encoding.UTF8.GetBytes(new string('2', length)), WebSocketMessageType.Text, endOfMessage: true, _patience.Token);
            Assert.Equal("3" + new string('2', length - 1), await HearWhole(line));
        }
    }

    /// <summary>Far more than its address may hold at once: of every length around that of a buffer, and hundreds together.</summary>
    [Fact]
    public async Task What_is_told_arrives_in_its_order_and_is_held_no_longer()
    {
        await Start(new HostLimits { HeldBytesPerAddress = 100_000, TimeToLogIn = TimeSpan.FromMinutes(1) });
        var (line, name, told, heard) = (await Open(), "a_name_that_is_longer_than_many_others", 0, 0);
        await Register(line);
        for (var length = 3850; length < 4100; length++) await Tell(1, length);
        for (var times = 0; times < 10; times++) await Tell(150, 400);

        async Task Tell(int messages, int length)
        {
            await _meeting.Server.Do(() =>
            {
                for (var end = told + messages; told < end; told++)
                    _meeting.Server.TellEach(player => _meeting.Server.Push(player,
                        new Answer(name).With("number", $"{told}").With("text", $"\"{new string('x', length)}\"")));
            });
            while (heard < told)
                if (await HearWhole(line) is var text && text.StartsWith($"42[\"{name}\"", StringComparison.Ordinal))
                    Assert.Contains($"\"number\":{heard++},", text, StringComparison.Ordinal);
        }
    }

    [Theory]
    [InlineData(false, 40_000, "too long")]
    [InlineData(true, 300_000, "too much at once")]
    public async Task A_frame_without_end_ends_its_line_and_gives_the_memory_back(bool logsIn, int bytes, string why)
    {
        await Start(new HostLimits { HeldBytesPerAddress = 400_000, TimeToLogIn = TimeSpan.FromMinutes(1) });
        var (hog, other) = (await Open(), await Open());
        await Register(other);
        if (logsIn) await Register(hog);
        await hog.SendAsync(Encoding.UTF8.GetBytes(new string('4', bytes)), WebSocketMessageType.Text, endOfMessage: false, _patience.Token);
        Assert.Null(await Hear(hog, "never"));
        Assert.Contains(_meeting.Logged, line => line.Contains(why, StringComparison.Ordinal));
        Assert.NotNull(await Ask(other, Events.UPDATE_PLAYER, $$"""{"more":"{{new string('x', 200_000)}}"}"""));
    }

    [Theory]
    [InlineData(0x89)] // pings of the WebSocket, which no message shows
    [InlineData(0x00)] // empty pieces of a message that never ends
    public async Task Frames_that_say_nothing_end_their_line_too(byte kind)
    {
        await Start(new HostLimits { TimeToLogIn = TimeSpan.FromMinutes(1) });
        using var caller = new TcpClient("127.0.0.1", new Uri(_host.Urls.Single()).Port);
        var line = caller.GetStream();
        string[] head =
        [
            $"GET {Path} HTTP/1.1", "Host: host", "Connection: Upgrade", "Upgrade: websocket", "Sec-WebSocket-Version: 13",
            "Sec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==", "", "",
        ];
        await line.WriteAsync(Encoding.ASCII.GetBytes(string.Join("\r\n", head)), _patience.Token);
        if (kind == 0) await line.WriteAsync(new byte[] { 0x01, 0x80, 0, 0, 0, 0 }, _patience.Token);
        try
        {
            var frames = Enumerable.Range(0, 1000).SelectMany(_ => new byte[] { kind, 0x80, 0, 0, 0, 0 }).ToArray();
            for (var times = 0; times < 100; times++) await line.WriteAsync(frames, _patience.Token);
            while (await line.ReadAsync(new byte[4096], _patience.Token) > 0) { }
        }
        catch (IOException) { }
        Assert.False(_patience.IsCancellationRequested);
    }

    [Fact]
    public async Task Who_has_drawn_much_is_heard_again_a_little_later_and_others_at_once()
    {
        await Start(new HostLimits { TimeToLogIn = TimeSpan.FromMinutes(1) });
        var (greedy, other) = (await Open(), await Open());
        foreach (var line in (WebSocket[])[greedy, other]) await Register(line);
        await Ask(greedy, Events.UPDATE_PLAYER, $$$"""{"sequence":5,"player":{"gold":9},"clientData":{"funnelLog":"{{{new string('x', 600_000)}}}"}}""");
        for (var times = 0; times < 2; times++) await Ask(greedy, Events.UPDATE_PLAYER, """{"sequence":0}""");
        var third = Ask(greedy, Events.GET_TIME, "{}");
        for (var times = 0; times < 20; times++) await Ask(other, Events.GET_TIME, "{}");
        Assert.False(third.IsCompleted);
        await _meeting.Pass(TimeSpan.FromSeconds(5));
        Assert.NotNull(await third);
    }

    private static string Path => $"/quorvel/?EIO=4&transport=websocket&quorvelGameKey={Handshake.Key("", "", "", "", "", "", "key")}";

    // The clock stands still: what a slow machine takes too long for would never be worked off.
    private Task Start(HostLimits limits) => (_host = Program.Build(
        new HostSettings { Folder = "", ClientKey = "key", Port = 0, Limits = limits with { SecondsOfWork = 1000 } }, _meeting.Server)).StartAsync();

    private async Task<WebSocket> Open(string from = "127.0.0.1")
    {
        var caller = new HttpMessageInvoker(new SocketsHttpHandler
        {
            UseProxy = false,
            ConnectCallback = async (to, cancel) =>
            {
                var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
                socket.Bind(new IPEndPoint(IPAddress.Parse(from), 0));
                await socket.ConnectAsync(IPAddress.Loopback, to.DnsEndPoint.Port, cancel);
                return new NetworkStream(socket, ownsSocket: true);
            },
        });
        var line = new ClientWebSocket();
        _lines.AddRange([line, caller]);
        await line.ConnectAsync(new Uri($"ws{_host.Urls.Single()[4..]}{Path}"), caller, _patience.Token);
        return line;
    }

    // The second answer shows that the host is done with the first.
    private async Task<string?> Register(WebSocket line)
    {
        var answer = await Ask(line, Events.GET_TOKEN, "{}");
        await Ping(line);
        return answer;
    }

    private async Task Ping(WebSocket line)
    {
        await line.SendAsync("2"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: true, _patience.Token);
        await Hear(line, "3");
    }

    private async Task<string?> Ask(WebSocket line, string eventName, string json)
    {
        // In two pieces, as a slow network may bring it.
        await line.SendAsync("42"u8.ToArray(), WebSocketMessageType.Text, endOfMessage: false, _patience.Token);
        await line.SendAsync(Encoding.UTF8.GetBytes($"[\"{eventName}\",{json}]"), WebSocketMessageType.Text, endOfMessage: true, _patience.Token);
        return await Hear(line, $"42[\"{eventName}\"");
    }

    private async Task<string> HearWhole(WebSocket line)
    {
        var (buffer, heard) = (new byte[100_000], 0);
        while (true)
        {
            var part = await line.ReceiveAsync(buffer.AsMemory(heard), _patience.Token);
            heard += part.Count;
            if (part.EndOfMessage) return Encoding.UTF8.GetString(buffer, 0, heard);
        }
    }

    /// <summary>None when the line ends first.</summary>
    private async Task<string?> Hear(WebSocket line, string start)
    {
        var buffer = new byte[16384];
        try
        {
            while (await line.ReceiveAsync(buffer, _patience.Token) is { MessageType: WebSocketMessageType.Text } part)
                if (Encoding.UTF8.GetString(buffer, 0, part.Count) is var text && text.StartsWith(start, StringComparison.Ordinal)) return text;
        }
        catch (WebSocketException) { }
        return null;
    }
}
