using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>Games that come over the network.</summary>
public sealed class HostTests : IAsyncLifetime
{
    private const string Key = "_secretOfTheTest";

    private readonly GameServer _server = new(PlayerStore.InMemory());
    private WebApplication _host = null!;
    private Uri _address = null!;

    public async Task InitializeAsync()
    {
        _host = Program.Build(new HostSettings { Folder = "", ClientKey = Key, Port = 0 }, _server);
        await _host.StartAsync();
        _address = NetSettings.AddressOf(_host.Urls.Single() + "/quorvel/")!;
    }

    public async Task DisposeAsync()
    {
        await _host.DisposeAsync();
        _server.Dispose();
    }

    [Fact]
    public void The_game_plays_on_a_server_elsewhere()
    {
        NetSettings.ClientKey = Key;
        using var game = new Installation();
        game.Start(new SocketLink(_address));
        Assert.True(CachePvp.Code.Length > 2);
    }

    /// <summary>It refuses whoever says too much, and each letter is several words.</summary>
    [Fact]
    public async Task The_host_hears_out_a_game_that_claims_years_of_letters_at_once()
    {
        NetSettings.ClientKey = Key;
        using var game = new Installation();
        game.Start(new SocketLink(_address));
        await _server.Do(() =>
        {
            var player = long.Parse(CachePvp.Code);
            for (var i = 0; i < 250; i++)
                _server.Get<MailBox>().Send(player, new() { items = [new(QuorvelMail.ITEM_GOLD, 100), new(QuorvelMail.ITEM_CARD_PLANE_GENERAL, 1)] });
        });
        SCMail.Ask();
        Installation.WaitUntil(() => DataJsonMail.Stored.listQuorvelMail.Count == 250);
        var (gold, line) = (CacheGame.GetTotalCoin(), Handshake.Session);
        MailPrizes.ClaimAll();
        Installation.WaitUntil(() => !DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.HasGift()));
        Assert.Equal((gold + 25_000, line), (CacheGame.GetTotalCoin(), Handshake.Session));
    }

    [Fact]
    public void A_game_without_the_host_s_key_says_what_it_lacks_and_is_let_in_once_it_has_it()
    {
        NetSettings.ClientKey = "another";
        var isTold = false;
        Log.Written += Hear;
        try
        {
            using var game = new Installation();
            using var link = new SocketLink(_address);
            NetManager.Instance.Start(link);
            Installation.WaitUntil(() => Volatile.Read(ref isTold) && NetManager.Instance.IsRefused);
            NetSettings.ClientKey = Key;
            Installation.WaitUntil(() => link is { IsOpen: true, IsRefused: false });
        }
        finally { Log.Written -= Hear; }

        void Hear(LogKind kind, string text)
        {
            if (kind == LogKind.Warning && text.Contains("QUORVEL_CLIENT_KEY", StringComparison.Ordinal)) Volatile.Write(ref isTold, true);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_line_that_ends_before_its_greeting_or_falls_silent_after_it_is_opened_again(bool greets)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        await using var host = builder.Build();
        var (calls, isCalledAgain) = (0, new TaskCompletionSource());
        host.UseWebSockets();
        host.Map("/quorvel/", async (HttpContext context) =>
        {
            using var socket = await context.WebSockets.AcceptWebSocketAsync();
            if (Interlocked.Increment(ref calls) == 2) isCalledAgain.SetResult();
            if (!greets) return;
            foreach (var frame in (string[])["""0{"sid":"line","upgrades":[],"pingInterval":25000,"pingTimeout":20000}""", """40{"sid":"line"}"""])
                await socket.SendAsync(System.Text.Encoding.UTF8.GetBytes(frame), System.Net.WebSockets.WebSocketMessageType.Text, endOfMessage: true,
                    default);
            await isCalledAgain.Task;
        });
        await host.StartAsync();
        using var game = new Installation();
        using var link = new SocketLink(NetSettings.AddressOf(host.Urls.Single() + "/quorvel/")!)
        {
            LongestAttempt = TimeSpan.FromSeconds(greets ? 100 : 1), BetweenLooks = TimeSpan.FromSeconds(0.1)
        };
        link.Open(NetManager.Instance);
        await isCalledAgain.Task.WaitAsync(TimeSpan.FromSeconds(60));
    }

    /// <summary>A home of the game says much that has no answer: a line that is only quiet stays.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void A_line_that_goes_silent_under_the_game_is_replaced_after_six_looks(bool isSilent, int lines)
    {
        NetSettings.ClientKey = Key;
        using var relay = new SilentRelay(_address.Port);
        using var game = new Installation();
        // The test looks itself, so no machine is too slow for it.
        var link = new SocketLink(new Uri($"ws://127.0.0.1:{relay.Port}/quorvel/")) { BetweenLooks = Timeout.InfiniteTimeSpan };
        game.Start(link);
        var isAnswered = false;
        TimeServer.Get(() => isAnswered = true);
        Installation.WaitUntil(() => isAnswered);
        relay.IsSilent = isSilent;
        new CSShareFacebook().Send(false);
        for (var look = 1; look < 6; look++) Look();
        Assert.True(link.IsOpen && relay.Lines == 1);
        if (!isSilent) Installation.WaitUntil(() => !link.IsUnanswered);
        Look();
        Installation.WaitUntil(() => relay.Lines == lines && NetManager.Instance.IsOnline);

        // The question that follows from a look goes out with the next step.
        void Look()
        {
            link.Look();
            World.Step();
        }
    }

    [ConversationFact]
    public void The_reference_client_is_understood()
    {
        using var client = new Conversation("client.js", $"{_address.Port}", Key);
        Assert.Equal(("fine", 0), (client.ReadLine(), client.ExitCode));
    }

    [ConversationFact]
    public void The_game_understands_the_reference_server_and_comes_back_after_a_broken_line()
    {
        using var server = new Conversation("server.js");
        using var game = new Installation();
        game.Start(new SocketLink(new Uri($"ws://127.0.0.1:{server.ReadNumber()}/quorvel/")));
        Assert.Equal("4711", CachePvp.Code);
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        Installation.WaitUntil(() => NetManager.Instance.IsOnline && CachePvp.Name == "Ünal 🚀");
        Assert.Equal("back with its session", server.ReadLine());
    }
}
