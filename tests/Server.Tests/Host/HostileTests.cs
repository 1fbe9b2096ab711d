using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using Microsoft.AspNetCore.Builder;

namespace Quorvel.Server.Tests;

/// <summary>Whatever comes over the line, the server goes on and everybody keeps what is theirs.</summary>
public sealed class HostileTests : IDisposable
{
    private readonly GameServer _server = new(PlayerStore.InMemory());

    public HostileTests() => Log.On = false;

    public void Dispose()
    {
        Log.On = true;
        _server.Dispose();
    }

    [Fact]
    public async Task Nobody_writes_into_the_state_of_another()
    {
        var (victim, account) = await TestLine.Register(_server, "the-device-of-the-victim");
        await victim.Ask(Events.UPDATE_PLAYER, new { sequence = 5, player = new { name = "Ann", gold = 70 }, clientData = new { energySkip = 1 } });

        var (thief, _) = await TestLine.Register(_server, "the-device-of-the-thief");
        var answer = await thief.Ask(Events.UPDATE_PLAYER, new
        {
            sequence = 9, player = new { code = account.GetProperty("code").GetString(), name = "Bob", gold = 0, debug = true, win = 99, medal = 99 },
            clientData = new { },
        });
        var record = answer.GetProperty("player");
        Assert.NotEqual(account.GetProperty("code").GetString(), record.GetProperty("code").GetString());
        Assert.Equal((false, 0, 0),
            (record.GetProperty("debug").GetBoolean(), record.GetProperty("win").GetInt32(), record.GetProperty("medal").GetInt32()));

        answer = await victim.Ask(Events.UPDATE_PLAYER, new { sequence = 4 });
        Assert.Equal((5, 70, true),
            (answer.GetProperty("sequence").GetInt32(), answer.GetProperty("player").GetProperty("gold").GetInt32(),
                answer.GetProperty("forceUpdate").GetBoolean()));
    }

    [Fact]
    public async Task A_token_that_was_replaced_opens_nothing()
    {
        var (_, account) = await TestLine.Register(_server, "a-device-with-many-tokens");
        var first = account.GetProperty("token").GetString();
        var second = await Login(first);
        // The answer with the second one may have been lost: the first still holds.
        var third = await Login(first);
        Assert.NotNull(third);
        var fourth = await Login(third);
        Assert.NotNull(fourth);
        Assert.Equal((null, null), (await Login(first), await Login(second)));
        Assert.NotNull(await Login(fourth));
    }

    [Theory]
    [InlineData("no_such_event", "{}")]
    [InlineData("get_token", "{\"deviceId\":")]
    [InlineData("get_token", "[1,2]")]
    [InlineData("validate_token", "{\"token\":{\"a\":1}}")]
    public async Task Nonsense_ends_the_line(string eventName, string json)
    {
        var line = new TestLine(_server);
        await line.Say(eventName, json);
        await line.Ended();
        await TestLine.Register(_server, "somebody-who-comes-after");
    }

    [Fact]
    public async Task Who_has_not_said_who_he_is_gets_no_answer_and_changes_nothing()
    {
        var stranger = new TestLine(_server);
        await stranger.Say(Events.REQUEST_FRIEND, """{"code":"0","type":1}""");
        await stranger.Say(Events.UPDATE_PLAYER, """{"sequence":5,"player":{"gold":70},"clientData":{}}""");
        Assert.Empty(stranger.TakeHeard());
        Assert.False(stranger.IsClosed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task What_a_line_had_said_as_it_ended_counts_unless_it_was_cut_off(bool isCutOff)
    {
        var (line, _) = await TestLine.Register(_server, "a-device-that-is-soon-gone");
        await _server.Do(() =>
        {
            if (isCutOff) _ = line.Say("no_such_event", "{}");
            _ = line.Say(Events.UPDATE_PLAYER, """{"sequence":5,"player":{"gold":70},"clientData":{}}""");
            if (!isCutOff) _ = line.Leave();
        });
        await line.Ended();
        await _server.Tick();
        await _server.Do(() => Assert.Equal(isCutOff, Account.ReadKept(_server.Players, line.Player) == null));
    }

    [Fact]
    public async Task A_save_that_is_no_text_is_not_stored()
    {
        var session = new Session((_, _) => { }, _ => { });
        await _server.Receive(session, Events.GET_TOKEN, "{}"u8.ToArray());
        await _server.Receive(session, Events.UPDATE_CLIENT_DATA, [.. """{"sequence":5,"clientData":{"funnelLog":"a"""u8, 0xFF, .. "\"}}"u8]);
        Assert.True(session.IsClosed);
        await _server.Do(() => Assert.Null(Account.ReadKept(_server.Players, session.PlayerId)));
    }

    [Fact]
    public async Task Guessing_and_flooding_end_the_line()
    {
        var guesser = new TestLine(_server);
        for (var i = 0; i < 5; i++) await guesser.Say(Events.VALIDATE_TOKEN, $$"""{"token":"{{i}}"}""");
        await guesser.Ended();

        var flooder = new TestLine(_server);
        for (var i = 0; i < 1000 && !flooder.IsClosed; i++) _ = flooder.Say(Events.HOME_OK, "{}");
        Assert.True(flooder.IsClosed);

        var talker = new TestLine(_server);
        await talker.Say(Events.HOME_OK, new string(' ', GameServer.LongestMessage) + "{}");
        Assert.True(talker.IsClosed);
        await TestLine.Register(_server, "somebody-who-comes-after");
    }

    [Fact]
    public async Task Broken_frames_end_only_their_own_line()
    {
        await using var host = Program.Build(new HostSettings { Folder = "", ClientKey = "key", Port = 0 }, _server);
        await host.StartAsync();
        var address = AddressOf(host);
        var refused = await Assert.ThrowsAsync<WebSocketException>(() => Open(address + "wrong"));
        Assert.Contains("403", refused.Message, StringComparison.Ordinal);

        address += Handshake.Key("", "", "", "", "", "", "key");
        foreach (var frame in new[] { "x", "4", "47", "42", "42[", "42{}", "42[7]", "42[\"home_ok\",", "451-[\"a\",{\"_placeholder\":true,\"num\":0}]",
            new string('4', GameServer.LongestMessage + 100000) })
        {
            using var socket = await Open(address);
            try
            {
                await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default);
            }
            // The server may hang up before all of the longest frame is written.
            catch (WebSocketException) when (frame.Length > GameServer.LongestMessage)
            {
                continue;
            }

            await ReadToEnd(socket);
        }
        using var last = await Open(address);
        Assert.Equal('0', await FirstLetter(last));
    }

    [Fact]
    public async Task Whoever_is_cut_off_is_told_why_before()
    {
        await using var host = Program.Build(new HostSettings { Folder = "", ClientKey = "key", Port = 0 }, _server);
        await host.StartAsync();
        var older = await LogIn();
        for (var game = 0; game < 20; game++)
        {
            var newer = await LogIn();
            Assert.Contains($"\"{Events.RESET_GAME}\"", await ReadToEnd(older), StringComparison.Ordinal);
            older = newer;
        }

        async Task<WebSocket> LogIn()
        {
            var socket = await Open(AddressOf(host) + Handshake.Key("", "", "", "", "", "", "key"));
            foreach (var frame in (string[])["40", $$"""42["{{Events.GET_TOKEN}}",{"deviceId":"the-device-of-Ann","uniqueId":"the-device-of-Ann"}]"""])
                await socket.SendAsync(Encoding.UTF8.GetBytes(frame), WebSocketMessageType.Text, true, default);
            _ = await ReadToEnd(socket, until: $"\"{Events.GET_TOKEN}\"");
            return socket;
        }
    }

    private async Task<string?> Login(string? token)
    {
        var answer = await new TestLine(_server).Ask(Events.VALIDATE_TOKEN, new { token });
        return answer.GetProperty("status").GetInt32() == 0 ? answer.GetProperty("token").GetString() : null;
    }

    private static string AddressOf(WebApplication host) =>
        host.Urls.Single().Replace("http", "ws", StringComparison.Ordinal) + "/quorvel/?EIO=4&transport=websocket&quorvelGameKey=";

    private static async Task<ClientWebSocket> Open(string address)
    {
        var socket = new ClientWebSocket();
        await socket.ConnectAsync(new Uri(address), default);
        return socket;
    }

    private static async Task<char> FirstLetter(WebSocket socket)
    {
        var buffer = new byte[4096];
        await socket.ReceiveAsync(buffer, default);
        return (char)buffer[0];
    }

    private static async Task<string> ReadToEnd(WebSocket socket, string until = "\0")
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        var (text, buffer) = (new StringBuilder(), new byte[4096]);
        try
        {
            while (!$"{text}".Contains(until, StringComparison.Ordinal)
                && await socket.ReceiveAsync(buffer, patience.Token) is { MessageType: not WebSocketMessageType.Close } part)
                text.Append(Encoding.UTF8.GetString(buffer, 0, part.Count));
        }
        catch (WebSocketException) { }
        return text.ToString();
    }
}
