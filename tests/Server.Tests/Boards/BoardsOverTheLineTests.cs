/*
 * Plays the whole game against the server of a Meeting in one process, to show that boards, prizes
 * and boss times survive a broken line. Start brings the player Cat to the home screen, Show opens
 * a popup there, and the other players are bare TestLines. The BreakingLink between game and
 * server can be cut or can lose what is sent; OpenNextLine gives the game a working line again.
 * Settle gives both sides their turns, and Wait moves the server's clock between two such rounds.
 * Much game state is static, so Dispose has to put it back.
 */
using Quorvel.Game.Combat;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;
using Simple;

namespace Quorvel.Server.Tests;

/// <summary>The real game at home before its boards, and others on other lines of the same server.</summary>
public sealed class BoardsOverTheLineTests : MatchTest
{
    private readonly Installation _game = new();
    private readonly Func<bool> _probe = Reachability.Probe;
    private BreakingLink _link = null!;

    public override void Dispose()
    {
        _game.Dispose();
        Center.Instance.Clear();
        (Reachability.Probe, PopupHighlightContent.showed) = (_probe, false);
        (SCLeaderboard.leaderboardArea, SCLeaderboard.leaderboardMode) = (default, default);
        CSSCInitManager.validatedToken = CSSCInitManager.validatedDeviceId = false;
        base.Dispose();
    }

    [Fact]
    public async Task A_third_player_watches_a_duel_to_its_end_and_hears_nothing_after_closing()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        Start();
        await Duel(ann, bob);
        var popup = Show<PopupLiveScore>(_ => CachePvp.LoadLiveScore = LiveScoreKind.TYPE_PVP);
        await Say(ann, Events.SCORE, new { score = 300 });
        await Say(bob, Events.SCORE, new { score = 100 });
        // One second of the 120 passes, so the row shows 01:59; another 119 end the match, and Ann
        // wins with 300 to 100.
        Wait(TimeSpan.FromSeconds(1));
        var row = popup.list.GetItemByDataIndex(0)!.pvp1v1;
        Assert.Equal(("Ann", 373, 313, "01:59"), (row.Seats[0].lName.Text, row.sHealthBarP1.Size.X, row.sHealthBarP2.Size.X, row.lTimeRemaining.Text));
        Wait(TimeSpan.FromSeconds(119));
        Assert.Equal(("End", true, false), (row.lTimeRemaining.Text, row.gWinP1.Active, row.gWinP2.Active));

        await Duel(ann, bob);
        popup.list.ButtonRefresh();
        Settle();
        Assert.Equal("02:00", popup.list.GetItemByDataIndex(0)!.pvp1v1.lTimeRemaining.Text);
        popup.ButtonClose();
        Settle();
        // Cleared after the settling, so that a message already on its way at the closing does not
        // count.
        _link.Heard.Clear();
        Wait(TimeSpan.FromSeconds(5));
        Assert.DoesNotContain(Events.LIVE_SCORE, _link.Heard);
    }

    [Fact]
    public async Task After_a_broken_line_a_board_that_waited_and_the_live_score_go_on_by_themselves()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        Start();
        var board = Show<PopupLeaderboard>(popup => popup.SetMode(LeaderboardMode.pvp));
        // The request of ClickFriend is lost on a line that still looks open, so Cat can appear on
        // the board just if the game asks again after the next login.
        _link.LosesWhatIsSent = true;
        board.ClickFriend();
        OpenNextLine();
        Assert.Equal("Cat", board.lNameTop[0].Text);

        await Duel(ann, bob);
        var matches = Show<PopupLiveScore>(_ => CachePvp.LoadLiveScore = LiveScoreKind.TYPE_PVP).list;
        OpenNextLine();
        // Breaking and reopening take no time from the match: 120 - 5 seconds leave 01:55.
        Wait(TimeSpan.FromSeconds(5));
        Assert.Equal("01:55", matches.GetItemByDataIndex(0)!.pvp1v1.lTimeRemaining.Text);
    }

    [Fact]
    public void The_newcomer_s_prize_is_offered_on_the_board_and_paid_once()
    {
        Start();
        Wait(TimeSpan.FromDays(14));
        var prize = CachePvp.scLeaderboardNewbieReward!.rewards!.Single(reward => reward.rs == "Gem").ra;
        Show<PopupLeaderboard>();
        Settle();
        var gems = CacheGame.GetTotalGem();
        // The offer lies on top of the board without a press, and the second Claim must not pay:
        // the gems grow by one prize.
        var offer = Assert.IsType<PopupLeaderboardNewbieReward>(PopupStack.Peek());
        offer.Claim();
        offer.Claim();
        Settle();
        Assert.IsType<PopupRewardItem>(PopupStack.Peek());
        Assert.Equal((gems + prize, false), (CacheGame.GetTotalGem(), CachePvp.HasNewbiePrize));
    }

    [Fact]
    public void The_winner_of_a_race_that_ended_during_a_broken_line_takes_its_chest_on_the_open_board_once()
    {
        Start();
        var races = Center.Instance.Get<DailyEventCenter>()!;
        races.RegisterPlay(DailyEventType.half_hour);
        Wait(TimeSpan.FromMinutes(2 + 25));
        var mission = races.mission[DailyEventType.half_hour];
        LevelCounters.Tell(Installation.WinningScoreOf(mission), mission);
        var board = Show<Popup_Daily_Event>(popup => popup.Set(DailyEventType.half_hour)).behaviour.leaderboard;
        _link.Break();
        // With the 27 minutes before the break this makes 32 and LastWords, so the half hour of
        // the race ends while the game cannot hear of it.
        Wait(TimeSpan.FromMinutes(5) + RaceGroup.LastWords);
        OpenNextLine();
        var (gold, chest) = (CacheGame.GetTotalCoin(), SCDailyEventLeaderBoard.sc[0]!.box![0].Where(reward => reward.rs == "Gold").Sum(reward => reward.ra));
        Assert.True(board.bClaim.ActiveInTree && chest > 0);

        board.OnClaim();
        Settle();
        board.OnClaim();
        Settle();
        Assert.Equal((gold + chest, true, false), (CacheGame.GetTotalCoin(), races.IsClaimed(0), board.bClaim.Active));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_board_of_the_day_that_stays_open_goes_on_with_the_next_day_also_when_the_line_broke_before_midnight(bool breaks)
    {
        Start();
        var page = Show<PopupEvent7Days>().Object.GetInChildren<Popup7DaysLeaderboard>(alsoInactive: true)!;
        // The page may lie in closed tabs, so the objects from it upwards are switched on until
        // the one that holds the popup, which is left as it is.
        for (var part = page.Object; part.Get<PopupEvent7Days>() == null; part = part.Parent!) part.Active = true;
        Wait(TimeSpan.FromHours(11.5));
        Assert.Contains("00:30:00", page.lEndInDaily.Text, StringComparison.Ordinal);

        if (breaks) _link.Break();
        // Half an hour before midnight plus one hour is 00:30 of the next day, which leaves
        // 23:30:00.
        Wait(TimeSpan.FromHours(1));
        if (breaks) OpenNextLine();
        World.Run(2.5);
        Settle();
        Assert.Contains("23:30:00", page.lEndInDaily.Text, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public async Task A_ruler_who_fell_without_a_line_or_on_a_silent_one_is_on_the_boards_after_the_next_login_with_the_best_time(bool isSilent)
    {
        Start();
        if (isSilent) _link.LosesWhatIsSent = true;
        else Break();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 15);
        foreach (var seconds in (long[])[90, 70, 80]) new CSFirstPlayerKillBossCampaign(2, GameContext.DIFFICULT_NOMAL, seconds).Tell();
        for (var line = 0; line < 2; line++)
        {
            _link.Sent.Clear();
            OpenNextLine();
            // Expects 1 - 0 = 1 message on the first line and 1 - 1 = 0 on the second: the three
            // kills shrink to one message, and what was delivered is not sent again.
            Assert.Equal(1 - line, _link.Sent.Count(name => name == Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN));
        }
        await AssertRuler(seconds: 70);
    }

    [Fact]
    public async Task A_ruler_who_fell_before_the_server_knew_how_far_the_player_is_counts_after_the_flight()
    {
        Start();
        Break();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 15);
        GameContext.isInGameCampaign = true;
        // The line opens in mid flight, and the kill is told before SendUpdatePlayer carries level
        // 15 to the server; it has to count once that has come.
        OpenNextLine();
        new CSFirstPlayerKillBossCampaign(2, GameContext.DIFFICULT_NOMAL, 60).Tell();
        Settle();
        GameContext.isInGameCampaign = false;
        PvpUtil.SendUpdatePlayer("EndGame", "");
        Settle();
        // This kill in 1 second must leave the 60 in place.
        new CSFirstPlayerKillBossCampaign(2, GameContext.DIFFICULT_NOMAL, 1).Tell();
        Settle();
        await AssertRuler(seconds: 60);
    }

    private void Break()
    {
        _link.Break();
        // Until the game has noticed the break it would go on as if online.
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
    }

    private async Task AssertRuler(long seconds)
    {
        var lists = await Meeting.Get(server => server.Get<BossRanks>().ListsOf(2, GameContext.DIFFICULT_NOMAL));
        Assert.Equal(("Cat", seconds, "Cat"), (lists.dictFast![0]!.info!.name, lists.dictFast[0]!.time, lists.dicSoon![0]!.info!.name));
    }

    private static async Task Duel(params TestLine[] pair)
    {
        // Two loops, since PLAYER_READY needs a match, and a match needs FIND_OPPONENT from both.
        foreach (var line in pair) await Say(line, Events.FIND_OPPONENT, new { goldBet = 500, power = 100, tier = 1 });
        foreach (var line in pair) await Say(line, Events.PLAYER_READY);
    }

    private void Start()
    {
        Center.Instance.Clear();
        _game.Start(_link = new BreakingLink(Meeting.Server), () => new SceneObject("network").Add<CSSCInitManager>().Object.KeepAcrossScenes());
        (CachePvp.Name, PopupHighlightContent.showed) = ("Cat", true);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 8);
        AnticheatCache.SetStatusLevelTutorial([8, 1]);
        CacheGame.SetZizurShipIsUnlocked(1, 1);
        CacheGame.SetSquadData(0, new SquadData { AircraftType = 1 });
        PvpUtil.SendUpdatePlayer("level", "test");
        new GameStart().Open();
        Installation.WaitUntil(() => LoadingSceneManager.isHomeActive && !LoadingSceneManager.IsCovering);
        Settle();
    }

    private T Show<T>(Action<T>? prepare = null) where T : PopupBase
    {
        // Home may have gifts and offers to show first.
        for (var tries = 0; tries < 30 && !PopupStageManager.isTop(typeof(PopupHome)); tries++, Settle()) PopupStack.Peek()!.OnClickBtnBack();
        var popup = HomeUIManager.Instance!.GetPopup<T>()!;
        // Runs before ShowPopup, so that the mode or kind chosen here already holds for the first
        // request.
        prepare?.Invoke(popup);
        popup.ShowPopup();
        Settle();
        return popup;
    }

    private void OpenNextLine()
    {
        _link.Break();
        Installation.WaitUntil(() => !NetManager.Instance.IsOnline);
        // Must be off before Open, or the login on the new line would be lost too.
        _link.LosesWhatIsSent = false;
        _link.Open(NetManager.Instance);
        Installation.WaitUntil(() => NetManager.Instance.IsOnline);
        Settle();
    }

    private void Wait(TimeSpan time)
    {
        // What was sent before is handled at the old time; the second Settle brings the game what
        // the new time causes.
        Settle();
        Meeting.Pass(time).Wait();
        Settle();
    }

    private void Settle()
    {
        // An answer can cause a further request, so one turn is not enough; the five bring 5 x 0.2
        // = 1 second of game time, while the match clock on the server stands.
        for (var round = 0; round < 5; round++)
        {
            Meeting.Server.Tick().Wait();
            World.Run(0.2);
        }
    }
}
