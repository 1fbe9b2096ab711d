namespace Quorvel.Server.Tests;

/// <summary>Two copies of one player, and the line between them breaks.</summary>
public sealed class SyncTests : IDisposable
{
    private readonly GameServer _server = new(PlayerStore.InMemory());

    public void Dispose() => _server.Dispose();

    [Fact]
    public void Whoever_is_further_wins_after_a_broken_line()
    {
        using var game = new Installation();
        var line = new BreakingLink(_server);
        game.Start(line);
        SetGold(2000);
        Installation.WaitUntil(() => StoredGold() == 2000);

        // The upload never arrives: the game is further.
        line.LosesWhatIsSent = true;
        SetGold(3000);
        line.Break();
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        CachePvp.Name = "Ann";
        SetGold(3500);
        game.Quit();
        game.Start(new BreakingLink(_server));
        Installation.WaitUntil(() => StoredGold() == 3500);
        Assert.Equal((3500, "Ann"), (CacheGame.GetTotalCoin(), CachePvp.Name));
        game.Quit();

        // An old save is put back: the server is further.
        game.Start(new BreakingLink(_server));
        var number = CachePvp.sequence;
        CachePvp.sequence = number - 3;
        CacheGame.SetTotalCoinRuvoQB(1);
        game.Quit();
        game.Start(new BreakingLink(_server));
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 3500);
        Assert.Equal(number, CachePvp.sequence);
    }

    /// <summary>A host cuts off strangers who say much.</summary>
    [Fact]
    public void A_new_line_hears_the_login_before_the_save()
    {
        using var game = new Installation();
        var line = new BreakingLink(_server);
        game.Start(line);
        line.Break();
        line.Sent.Clear();
        line.IsStalled = true;
        line.Open(NetManager.Instance);

        // Both happened within one step: the game has heard of neither.
        SetGold(4000);
        Assert.Empty(line.Sent);

        NetManager.Instance.Disconnected += ForgetLogin;
        World.Step();
        NetManager.Instance.Disconnected -= ForgetLogin;
        new CSUpdateClientData(new ClientData { funnelLog = new string('x', 40_000) }).Send(false);
        Assert.DoesNotContain(Events.UPDATE_CLIENT_DATA, line.Sent);
        line.LetGo();
        Installation.WaitUntil(() => StoredGold() == 4000);

        // As the game does wherever it has a scene.
        static void ForgetLogin() => CachePvp.isConnectServer = false;
    }

    private static void SetGold(int gold)
    {
        CacheGame.SetTotalCoinRuvoQB(gold);
        CachePvp.sequence++;
        PvpUtil.SendUpdatePlayer("Test", "");
    }

    /// <summary>What the server says it has.</summary>
    private static int StoredGold() => CachePvp.sCUpdatePlayer?.player?.gold ?? 0;
}
