using Quorvel.Game.Meta;
using Quorvel.Game.Sdk;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

/// <summary>One player with a profile plays on two machines in turn.</summary>
public sealed class TwoMachinesTests : IDisposable
{
    private const string Profile = "0123456789abcdef0123456789abcdef";

    private readonly GameServer _server = new(PlayerStore.InMemory());
    private readonly Installation _first = new(), _second = new();

    private static WrapperRecruitPilot Recruits => Simple.Center.Instance.GetOrCreate<WrapperRecruitPilot>()!;

    public TwoMachinesTests()
    {
        _second.Inherit("");
        SocialManager.FBSetUserID(Profile);
        Start(_first);
        new CSFacebookConnect(DataSyncType.ClientToServer).Send(false);
        Installation.WaitUntil(() => CachePvp.FacebookId.Length > 0);
        Change(1000, times: 20);
    }

    public void Dispose()
    {
        WallClock.Set(null);
        _first.Dispose();
        _second.Dispose();
        _server.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void What_was_done_last_on_one_is_there_on_the_other(int changes)
    {
        _first.Quit();
        for (var turn = 0; turn < 4; turn++)
        {
            var machine = turn % 2 == 0 ? _second : _first;
            Start(machine);
            Assert.Equal(1000 + turn, CacheGame.GetTotalCoin());
            Change(1001 + turn, changes);
            machine.Quit();
        }
    }

    /// <summary>He is let in, and changes something before he hears that the other machine's save is the newer one.</summary>
    [Fact]
    public void What_one_says_while_it_makes_way_does_not_replace_what_the_other_did()
    {
        const string Lane = $"{Belongings.Bought} lane";
        _first.Quit();
        Start(_second);
        Change(1001, times: 1);
        _second.Quit();

        _first.StartAlone();
        using (var line = new BreakingLink(_server) { StallsAt = Events.UPDATE_PLAYER })
        {
            NetManager.Instance.Start(line);
            Installation.WaitUntil(() => NetManager.Instance.IsOnline && line.IsStalled);
            for (var gold = 5000; gold < 5500; gold += 100) CacheGame.SetTotalCoin(gold, default, default);
            for (var change = 0; change < 5; change++) PvpUtil.SendUpdatePlayer("Test", "");
            Belongings.Add(Lane);
            World.Run(1);
            line.LetGo();
            Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 1001);
            // What it cost is back.
            Assert.Equal(0, Belongings.DayOf(Lane));
            Change(1002, times: 1);
            _first.Quit();
        }

        Start(_second);
        Assert.Equal(1002, CacheGame.GetTotalCoin());
    }

    /// <summary>Only this machine has heard of it: no other server may send it once more.</summary>
    [Fact]
    public void What_another_server_has_mailed_one_still_knows_after_the_other_has_gone_on()
    {
        const string Mailed = $"{Belongings.Letter} tournament";
        Belongings.Add(Mailed);
        _first.Quit();
        Start(_second);
        Change(1001, times: 1);
        _second.Quit();

        Start(_first);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 1001);
        Assert.NotEqual(0, Belongings.DayOf(Mailed));
    }

    [Fact]
    public void A_prize_that_one_fetched_and_never_told_of_comes_to_the_other()
    {
        var player = PublicView.IdOf(CachePvp.Code)!.Value;
        _ = _server.Do(() => _server.Get<MailBox>().Send(player, new QuorvelMail { message = "Prize", items = [new(QuorvelMail.ITEM_GEM, 50)] }));
        SCMail.Ask();
        Installation.WaitUntil(() => HasPrize());
        _first.Quit();

        Start(_second);
        Assert.False(HasPrize());
        Installation.WaitUntil(() => CachePvp.NewMailNumber > 0);
        SCMail.Ask();
        Installation.WaitUntil(() => HasPrize());

        static bool HasPrize() => DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.message == "Prize");
    }

    [Fact]
    public void A_prize_that_one_asked_for_without_a_line_is_paid_after_the_other_has_gone_on()
    {
        var player = PublicView.IdOf(CachePvp.Code)!.Value;
        _ = _server.Do(() => _server.Get<MailBox>().Send(player, new QuorvelMail { message = "Prize", items = [new(QuorvelMail.ITEM_GEM, 50)] }));
        SCMail.Ask();
        Installation.WaitUntil(() => DataJsonMail.Stored.listQuorvelMail.Count > 0);
        _first.Quit();
        _first.StartAlone();
        MailPrizes.ClaimAll();
        _first.Quit();

        Start(_second);
        Change(2000, times: 3);
        var (gold, gems) = (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem());
        _second.Quit();

        Start(_first);
        Installation.WaitUntil(() => OpenRequests.Count == 0);
        // The letter of welcome has gold for him.
        Assert.Equal((gold + 100, gems + 50), (CacheGame.GetTotalCoin(), CacheGame.GetTotalGem()));
    }

    /// <summary>The save that goes on says anew what it has, and the other machine has never heard of what was asked for there.</summary>
    [Fact]
    public void A_prize_that_one_still_waits_for_elsewhere_is_not_paid_to_the_other()
    {
        using var elsewhere = new GameServer(PlayerStore.InMemory());
        Assert.True(KeptSaves.GoOnWith(Prefs.KeepCopy("left")!));
        _first.Quit();
        var line = new BreakingLink(elsewhere);
        _first.Start(line);
        line.LosesWhatIsTold = true;
        Ask(elsewhere);
        _first.Quit();
        Start(_first);
        Change(2000, times: 1);
        _first.Quit();

        Start(_second);
        var before = CacheGame.GetTotalGem();
        Ask(_server);
        Installation.WaitUntil(() => OpenRequests.Count == 0);
        Assert.Equal(before, CacheGame.GetTotalGem());
        _second.Quit();
        _first.Start(new BreakingLink(elsewhere));
        Installation.WaitUntil(() => OpenRequests.Count == 0);
        Assert.NotEqual(before, CacheGame.GetTotalGem());

        static void Ask(GameServer server)
        {
            var player = PublicView.IdOf(CachePvp.Code)!.Value;
            server.Do(() => server.Players.Run("INSERT OR REPLACE INTO newbie (player, last_day, rank) VALUES ($0, 1, 1)", player)).Wait();
            SCNewbieLeaderboardRewardClaim.Ask();
            World.Run(0.25);
            server.Tick().Wait();
        }
    }

    [Fact]
    public void A_new_weeks_free_recruit_and_free_box_are_there_on_the_other()
    {
        Recruits.NumFree = 0;
        Recruits.SaveAndSend(send: true);
        AnticheatCache.SetStatusGoldBoxDailyPack(1);
        Change(1000, times: 1);
        _first.Quit();

        var nextWeek = WallClock.UtcNow.AddDays(7);
        WallClock.Set(() => nextWeek);
        Start(_second);
        Installation.WaitUntil(() => (Recruits.NumFree, AnticheatCache.GetStatusGoldBoxDailyPack()) == (1, 0));
    }

    [Fact]
    public void Vip_points_of_a_purchase_whose_save_never_arrived_are_there_on_the_other()
    {
        var player = PublicView.IdOf(CachePvp.Code)!.Value;
        _ = _server.Do(() => _server.Players.Run("INSERT INTO purchase (id, player, item, points) VALUES ('bought', $0, '', 30)", player));
        _first.Quit();

        Start(_second);
        Installation.WaitUntil(() => CachePvp.myVipPoint == 30);
    }

    [Fact]
    public void A_long_way_without_a_server_outweighs_a_short_one_elsewhere_which_can_be_put_back()
    {
        _first.Quit();
        Start(_second);
        Change(3000, times: 3);
        _second.Quit();

        _first.StartAlone();
        for (var level = 1; level <= 5; level++)
        {
            CacheGame.SetTotalCoin(1000 + level * 100, default, default);
            PvpUtil.SendUpdatePlayer("EndGame", "");
        }
        _first.Quit();
        Start(_first);
        Assert.Equal(1500, CacheGame.GetTotalCoin());
        _first.Quit();

        Start(_second);
        Assert.Equal(1500, CacheGame.GetTotalCoin());
        _second.Quit();
        World.Reset();
        _second.PutBack();
        foreach (var machine in (Installation[])[_second, _first])
        {
            Start(machine);
            Assert.Equal(3000, CacheGame.GetTotalCoin());
            machine.Quit();
        }
    }

    /// <summary>No copy can be written, or nothing at all.</summary>
    [Theory]
    [InlineData("prefs.json.left-9+")]
    [InlineData("prefs.json.left-9+", "prefs.json.new")]
    public void Where_both_went_on_alone_a_save_that_cannot_be_kept_until_home_asks_makes_way_for_no_other(params string[] blocked)
    {
        _first.Quit();
        Start(_second);
        Change(3000, times: 3);
        _second.Quit();

        _first.StartAlone();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 5);
        CacheGame.SetTotalCoin(1500, default, default);
        PvpUtil.SendUpdatePlayer("EndGame", "");
        // The next copy would have this folder's name.
        File.WriteAllText(Path.Combine(Prefs.Folder!, "prefs.json.left-9"), "");
        _first.Quit();
        foreach (var name in blocked) Directory.CreateDirectory(Path.Combine(Prefs.Folder!, name));
        for (var start = 0; start < 2; start++)
        {
            _first.Start(new BreakingLink(_server), () =>
            {
                Outside.HasWindow = true;
                QuorvelThreadUtils.StayInline();
                Prefs.SetInt("test", start);
                Prefs.Flush();
            });
            Assert.Equal(1500, CacheGame.GetTotalCoin());
            _first.Quit();
        }
        _first.Start(new BreakingLink(_server), () => Outside.HasWindow = true);

        foreach (var name in blocked) Directory.Delete(Path.Combine(Prefs.Folder!, name));
        PvpUtil.SendUpdatePlayer("Test", "");
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 3000);
        Assert.Equal(1500, KeptSaves.All[0].Glance.Gold);
    }

    [Fact]
    public void A_save_that_is_chosen_on_a_full_disk_stays_until_it_can_be_written()
    {
        var chosen = Prefs.KeepCopy("left")!;
        Change(2000, times: 1);
        Prefs.Flush();
        var blocked = Directory.CreateDirectory(Path.Combine(Prefs.Folder!, "prefs.json.new"));
        Assert.True(KeptSaves.GoOnWith(chosen));
        Assert.Equal(1000, CacheGame.GetTotalCoin());
        Assert.True(File.Exists(chosen));
        blocked.Delete();
    }

    [Fact]
    public void What_a_dying_line_has_swallowed_before_the_game_was_killed_is_asked_about()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 5);
        Change(1000, times: 1);
        _first.Quit();
        var line = new BreakingLink(_server);
        _first.Start(line);
        TakeOnDeadLine(line, 1500, isKilled: true);
        Start(_second);
        Change(3000, times: 3);
        _second.Quit();

        _first.Start(new BreakingLink(_server), () => Outside.HasWindow = true);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 3000);
        Assert.Equal(1500, KeptSaves.All[0].Glance.Gold);
        Assert.NotEqual("", AntiCheat.GetString("save_question"));
    }

    /// <summary>Only one of them has gone on since both were one.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_has_followed_the_other_is_asked_nothing_after_a_dead_line(bool isKilled)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 5);
        Change(1000, times: 1);
        _first.Quit();
        Start(_second);
        Change(3000, times: 3);
        _second.Quit();
        var line = new BreakingLink(_server);
        _first.Start(line);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 3000);
        TakeOnDeadLine(line, 3500, isKilled);

        _first.Start(new BreakingLink(_server), () => Outside.HasWindow = true);
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
        Assert.Equal((3500, ""), (CacheGame.GetTotalCoin(), AntiCheat.GetString("save_question")));
    }

    [Fact]
    public void A_new_days_gifts_before_the_login_are_nothing_that_the_player_did()
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 5);
        CacheGame.SetBuyInfinityPack(1);
        Change(1000, times: 1);
        _first.Quit();
        Start(_second);
        Change(3000, times: 3);
        _second.Quit();

        var tomorrow = WallClock.UtcNow.AddDays(1);
        WallClock.Set(() => tomorrow);
        _first.StartAlone();
        HomeScene.ChangeDataByDate();
        Assert.True(CacheGame.GetTotalCoin() > 1000);
        _first.Quit();
        _first.Start(new BreakingLink(_server), () => Outside.HasWindow = true);
        Installation.WaitUntil(() => CacheGame.GetTotalCoin() == 3000);
        Assert.Equal("", AntiCheat.GetString("save_question"));
    }

    private void TakeOnDeadLine(BreakingLink line, int gold, bool isKilled)
    {
        line.LosesWhatIsSent = true;
        Prefs.Together(() => CacheGame.SetTotalCoin(gold, default, default));
        World.Step();
        // What was not on the disk by now is lost.
        var save = Path.Combine(Prefs.Folder!, "prefs.json");
        var kept = File.ReadAllBytes(save);
        _first.Quit();
        if (isKilled) File.WriteAllBytes(save, kept);
    }

    private void Start(Installation machine)
    {
        machine.Start(new BreakingLink(_server));
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer != null);
        SocialManager.FBSetUserID(Profile);
    }

    private static void Change(int gold, int times)
    {
        CacheGame.SetTotalCoinRuvoQB(gold);
        for (var i = 0; i < times; i++) PvpUtil.SendUpdatePlayer("Test", "");
        Installation.WaitUntil(() => CachePvp.sCUpdatePlayer?.sequence == CachePvp.sequence);
    }
}
