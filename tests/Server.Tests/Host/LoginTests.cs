namespace Quorvel.Server.Tests;

public sealed class LoginTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quorvel-server-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_lost_save_comes_back_and_nobody_gets_that_of_another()
    {
        using Installation one = new(), other = new();
        other.Start(Link());
        var otherCode = CachePvp.Code;
        other.Quit();

        one.Start(Link());
        var code = CachePvp.Code;
        Assert.True(code.Length > 2 && code != otherCode);
        Earn();
        PvpUtil.SendUpdatePlayer("EndGame", "");
        // A single value that came after the whole state.
        OrrinCacheGame.SetLastDayOf30DaysForServer(17);
        UpdateDataHandler.Instance.Add("lastDayOf30Days", "17").Add("noSuchValue", "1").Send();
        one.Quit();

        one.LoseSave();
        one.Start(Link());
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 4321);
        Assert.Equal((code, 55, 7), (CachePvp.Code, CacheGame.GetTotalGem(), CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL)));
        Assert.Equal((1, 12, 1),
            (CacheGame.GetZizurShipIsUnlocked(3), CacheGame.GetZizurShipLevel(3),
                CacheGame.GetNumStarLevel(6, 2, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal)));
        Assert.Equal(17, OrrinCacheGame.GetLastDayOf30Days());
        one.Quit();

        other.Start(Link());
        Assert.Equal((otherCode, 1000), (CachePvp.Code, CacheGame.GetTotalCoin()));
    }

    [Fact]
    public void A_damaged_store_costs_nobody_their_progress()
    {
        using var game = new Installation();
        game.Start(Link());
        Earn();
        game.Quit();
        File.WriteAllText(Path.Combine(_folder, "server.db"), "no database at all, but long enough to look like something that could be one");
        Log.On = false;
        game.Start(Link());
        Log.On = true;
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.player?.gold == 4321);
        Assert.Equal(4321, CacheGame.GetTotalCoin());
    }

    [Fact]
    public void Who_was_cut_off_before_his_first_save_was_sent_is_let_in_again()
    {
        using var game = new Installation();
        game.Start(Link());
        var code = CachePvp.Code;
        game.Quit();
        using (var store = PlayerStore.Open(Path.Combine(_folder, "server.db")))
        {
            store.Run("DELETE FROM player_state");
            store.Run("UPDATE player SET sequence = 0");
        }

        game.LoseSave();
        game.Start(Link());
        Assert.Equal(code, CachePvp.Code);
    }

    [Fact]
    public async Task A_game_without_a_save_is_whoever_has_come_furthest_in_its_folder_and_is_still_there()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        await ann.Ask(Events.UPDATE_PLAYER, new { sequence = 9, player = new { name = "Ann" }, clientData = new { } });
        var (_, gone) = (await meeting.Join("Bob"), await meeting.Join("Cid"));
        await meeting.Server.Do(() => meeting.Server.Players.Run("UPDATE player SET sequence = 99, device = NULL WHERE id = $0", gone.Player));
        await meeting.Restart(asBuiltIn: true);
        Assert.Equal(ann.Player, (await TestLine.Register(meeting.Server, "a-device-by-a-new-name")).Line.Player);
    }

    [Fact]
    public void A_server_that_was_begun_early_serves_the_first_line_and_ends_also_without_one()
    {
        var begun = 0;
        Early().Dispose();
        Assert.Equal((1, false), (begun, File.Exists(Path.Combine(_folder, "server.db-wal"))));

        using var game = new Installation();
        game.Start(Early());
        Assert.Equal((2, true), (begun, CachePvp.Code.Length > 2));
        game.Quit();
        Assert.False(File.Exists(Path.Combine(_folder, "server.db-wal")));

        DirectLink Early() => new DirectLink(() =>
        {
            begun++;
            return new GameServer(PlayerStore.Open(Path.Combine(_folder, "server.db")));
        }).BeginEarly();
    }

    [Fact]
    public void A_server_that_finds_no_room_on_the_disk_is_started_again()
    {
        var starts = 0;
        using var game = new Installation();
        using var link = new DirectLink(() => ++starts < 3 ? throw new IOException("the disk is full")
            : new GameServer(PlayerStore.Open(Path.Combine(_folder, "server.db")))) { BetweenStarts = TimeSpan.FromSeconds(0.1) };
        game.Start(link);
        Assert.Equal((3, false), (starts, link.HasFailed));
    }

    /// <summary>Nothing would open that line again.</summary>
    [Fact]
    public async Task A_games_own_server_speaks_its_language_and_hears_it_out_whatever_it_says_and_however_much()
    {
        var game = new Listener();
        Log.On = false;
        using var link = Link();
        link.Introduce(() => [new("version", "FR"), new("language_alpha2", "DE")]);
        link.Open(game);
        await link.Answered;
        await Say("no_such_event", "{}");
        await Say(Events.GET_TOKEN, "[1,2]");
        await Say(Events.GET_TOKEN, "{}");
        for (var times = 0; times < 1000; times++) await Say(Events.GET_TIME, "{}");
        await Say(Events.REQUEST_FRIEND, """{ "code": "0", "type": 1 }""");
        Log.On = true;
        Assert.Equal((1000, true), (game.Heard.Count(heard => heard.Event == Events.GET_TIME), link.IsOpen));
        Assert.Contains("Diese ID hat niemand.", game.Heard[^1].Body, StringComparison.Ordinal);

        Task Say(string name, string json)
        {
            link.Send(name, System.Text.Encoding.UTF8.GetBytes(json));
            return link.Answered;
        }
    }

    private static void Earn()
    {
        CacheGame.SetTotalCoinRuvoQB(4321);
        CacheGame.SetTotalGemRuvoQB(55);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 7);
        CacheGame.SetNumStarLevel(6, 2, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        CacheGame.SetZizurShipIsUnlocked(3, 1);
        CacheGame.SetZizurShipLevel(3, 12);
    }

    private DirectLink Link() => new(() => new GameServer(PlayerStore.Open(Path.Combine(_folder, "server.db"))));

    private sealed class Listener : ILinkListener
    {
        public List<(string Event, string Body)> Heard { get; } = [];

        public void OnEvent(string eventName, byte[] body) => Heard.Add((eventName, System.Text.Encoding.UTF8.GetString(body)));

        public void OnConnect(string sessionId)
        {
        }

        public void OnDisconnect()
        {
        }

        public void OnError(string what)
        {
        }

        public void OnReconnect()
        {
        }

        public void OnReconnecting()
        {
        }

        public void OnReconnectFailed()
        {
        }
    }
}
