/*
 * Drives the ranking screens, the live scores and the prizes that belong to them. Most tests open
 * a popup or spawn a panel, run the world until it is ready, and deliver a server message by
 * building it and calling OnData; then they read labels, rows or the player's gems. Where it
 * matters what the game asks for, Online logs in to a FakeServer first and the test looks through
 * the requests it heard. Messages leave their results in static fields and in Center, which
 * Dispose clears between tests.
 */
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Social;
using Quorvel.Game.Tests.Ui;
using Simple;

namespace Quorvel.Game.Tests.Social;

public sealed class BoardScreenTests : InterfaceTest
{
    /// <summary>
    /// The last board's area and mode are static and Center is shared, so they are reset here;
    /// otherwise the next test would open its popup on this one's state.
    /// </summary>
    public override void Dispose()
    {
        (SCLeaderboard.leaderboardArea, SCLeaderboard.leaderboardMode) = (default, default);
        Center.Instance.Clear();
        base.Dispose();
    }

    /// <summary>
    /// Going to the world tab and back makes the popup fill the local one again. After 31 seconds
    /// it still shows Ann; after 62 the minute is over and the placeholder "No.1" stands there.
    /// </summary>
    [Fact]
    public void A_kept_list_is_shown_again_for_a_minute_after_its_answer_and_no_longer()
    {
        var popup = Room.GetPopup<PopupLeaderboard>()!.ShowPopup2();
        World.Run(1);
        new SCLeaderboard { leaderboard = new(4, [new Player { code = "1", name = "Ann" }]) }.OnData();
        foreach (var shown in (string[])["Ann", "No.1"])
        {
            World.Run(31);
            popup.ClickWorld();
            popup.ClickLocal();
            Assert.Equal(shown, popup.lNameTop[0].Text);
        }
    }

    /// <summary>
    /// The same popup expects a different type of answer in each mode, and an answer of that type
    /// must fill its first place.
    /// </summary>
    [Theory]
    [InlineData(LeaderboardMode.home, LeaderboardType.local_home)]
    [InlineData(LeaderboardMode.pvpCompetition, LeaderboardType.local_tournament)]
    public void A_board_takes_the_answer_for_its_mode(LeaderboardMode mode, LeaderboardType answer)
    {
        var popup = Room.GetPopup<PopupLeaderboard>()!;
        popup.SetMode(mode);
        popup.ShowPopup2();
        World.Run(1);
        new SCLeaderboard { leaderboard = new((int)answer, [new Player { code = "1", name = "Ann" }]) }.OnData();
        Assert.Equal("Ann", popup.lNameTop[0].Text);
    }

    /// <summary>
    /// Rank 57 is not among 50 listed, so the own entry becomes row 51; rank 12 is already there
    /// and adds none. With an empty top the own entry still makes one row, even at rank 0.
    /// </summary>
    [Theory]
    [InlineData(50, 57, 51)]
    [InlineData(50, 12, 50)]
    [InlineData(0, 0, 1)]
    public void The_own_entry_follows_a_top_that_lacks_it(int listed, int own, int rows) =>
        Assert.Equal(rows,
            new SCLeaderBoardBase
            {
                topRanking = [.. Enumerable.Range(1, listed).Select(rank => new LeaderBoardEventPlayerInfo { rank = rank })], player = new() { rank = own }
            }.Entries().Count);

    /// <summary>
    /// The own row falls short of the least score in both cases. With 94 of 100 it shows how far it
    /// has come; when the least is 1, a plain "0" is enough.
    /// </summary>
    [Theory]
    [InlineData(100, 94, "94/100")]
    [InlineData(1, 0, "0")]
    public void A_place_that_wins_nothing_with_its_score_shows_no_prize_and_one_s_own_row_says_what_it_takes(int least, int own, string shown)
    {
        CachePvp.Code = "me";
        var panel = Templates.Spawn("UIEWeeklyLeaderBoard", Room.Object).Need<UIEWeeklyLeaderBoard>();
        World.Run(0.2);
        var prizes = PrizeTiers.Of(LeaderboardType.weekly_event);
        // Each rank gets the same prize, so a row without rewards can only have lost them through
        // its score.
        panel.OnUpdateLeaderboard(prizes.Pack(new SCLeaderBoardEventWeekly
        {
            least = least, topRanking = [Entry(1, 100, "you"), Entry(2, own, "me")],
        }, [.. Enumerable.Repeat(new RankPrize(0, 1, [new(ItemTypeEnum.Gem, 40)], null), prizes.Count)]));
        World.Run(0.2);
        Assert.Equal([true, false], panel.list.itemData.Cast<ItemLeaderBoard>().Select(row => row.rewards != null));
        Assert.Equal(new[] { "100", shown }.Order(), panel.list.Object.GetAll<UIItemLeaderBoard>().Select(row => row.lPoint.Text).Order());

        static LeaderBoardEventPlayerInfo Entry(int rank, int medal, string code) => new() { rank = rank, medal = medal, info = new() { code = code } };
    }

    /// <summary>
    /// Score and bonus count together: 250 + 50 against 100 gives the first bar the greater width,
    /// 373 to 313. The 125 seconds left read "02:05".
    /// </summary>
    [Fact]
    public void A_live_row_pulls_its_bars_by_score_and_bonus_and_keeps_empty_seats_in_place()
    {
        var row = Templates.Spawn("LiveScoreRow", Room.Object).Need<InfiniteItemLiveScore>();
        var room = new RoomInfo
        {
            timeRemaining = 125, playerResults = [new() { code = "a", score = 250, scoreBonus = 50, spaceship = 999 }, new() { code = "b", score = 100 }]
        };
        row.SetData(room);
        Assert.Equal((373, 313, "02:05"), (row.pvp1v1.sHealthBarP1.Size.X, row.pvp1v1.sHealthBarP2.Size.X, row.pvp1v1.lTimeRemaining.Text));
        // The room was given no winner, so its end shows the draw sign although the scores differ.
        room.state = RoomInfo.END;
        row.UpdateData(room);
        Assert.Equal(("End", true), (row.pvp1v1.lTimeRemaining.Text, row.pvp1v1.gDraw.Active));

        // Each team has two seats but one member here. The empty seat stays null in its place, so
        // that the second team still begins at the third seat.
        row.SetData2v2(
            new() { teams = [new() { members = [new() { player = new() { code = "a" } }] }, new() { members = [new() { player = new() { code = "c" } }] }] });
        Assert.Equal(["a", null, "c", null], row.pvp2v2.Seats.Select(seat => seat.code));
    }

    /// <summary>
    /// A refused claim must leave the prize waiting, the first success pays 300 gems, and the
    /// repeated success pays nothing more.
    /// </summary>
    [Fact]
    public void A_claim_that_is_confirmed_away_from_home_is_paid_at_once_and_once()
    {
        var gems = CacheGame.GetTotalGem();
        new SCNewbieRankReward { rank = 2, rewards = [new(ItemTypeEnum.Gem, 300)] }.OnData();
        foreach (var status in (int[])[SCMessage.ERROR, SCMessage.SUCCESS, SCMessage.SUCCESS])
        {
            new SCNewbieLeaderboardRewardClaim { status = status }.OnData();
            Assert.Equal(status == SCMessage.SUCCESS ? gems + 300 : gems, CacheGame.GetTotalGem());
        }
    }

    /// <summary>
    /// No SCNewbieRankReward has told the game of a prize, so the amount comes from the claim's own
    /// answer. The second, equal answer must find the claim settled.
    /// </summary>
    [Fact]
    public void A_newcomers_prize_whose_answer_was_lost_is_paid_after_another_start_and_once()
    {
        var gems = CacheGame.GetTotalGem();
        SCNewbieLeaderboardRewardClaim.Ask();
        for (var answer = 0; answer < 2; answer++)
        {
            new SCNewbieLeaderboardRewardClaim { rewards = [new(ItemTypeEnum.Gem, 300)] }.OnData();
            Assert.Equal(gems + 300, CacheGame.GetTotalGem());
        }
    }

    /// <summary>
    /// A remaining time of -1 tells that the board has ended. The popup then shows the home board
    /// and asks for it once; the five seconds leave room for a wrong second request to show up.
    /// </summary>
    [Fact]
    public void A_newcomers_board_that_has_ended_gives_way_and_is_not_asked_for_again()
    {
        var (server, popup) = (Online(), Room.GetPopup<PopupLeaderboard>()!);
        popup.SetMode(LeaderboardMode.home);
        popup.IsNewbie = () => true;
        popup.ShowPopup();
        World.Run(1);
        Assert.Contains(Net.Events.LEADERBOARD_NEWBIE, server.TakeHeard());
        new SCLeaderboardNewbie { remainSeconds = -1 }.OnData();
        World.Run(5);
        // Comparing by the beginning of the name lets a repeated request for the newcomers' board
        // fail the test as well, if its name begins alike.
        Assert.Equal([Net.Events.LEADERBOARD], server.TakeHeard().Where(name => name.StartsWith(Net.Events.LEADERBOARD, StringComparison.Ordinal)));
        Assert.True(popup.homeLeaderboard.Active);
    }

    /// <summary>
    /// The list holds 40 rows, more than needed to scroll, so a wrong starting position would show
    /// as a drag amount other than 0.
    /// </summary>
    [Fact]
    public void The_newcomers_ranking_begins_at_its_first_row()
    {
        var popup = Room.GetPopup<PopupLeaderboard>()!;
        popup.SetMode(LeaderboardMode.home);
        popup.IsNewbie = () => true;
        popup.ShowPopup();
        World.Run(1);
        new SCLeaderboardNewbie
        {
            players = [.. Enumerable.Range(1, 40).Select(rank => new Player { code = $"{rank}", ranking = rank })], remainSeconds = 100
        }.OnData();
        popup.ClickNewBieRank();
        World.Step();
        Assert.Equal(0, popup.scrollView.draggablePanel!.DragAmount.Y, 3);
    }

    /// <summary>
    /// The newcomers' answer arrives while the duels are on show. Bob must not appear: the popup
    /// goes back to its placeholder, asks once for its own board, and shows Ann again when that
    /// answer comes.
    /// </summary>
    [Fact]
    public void The_newcomers_board_that_a_login_brings_does_not_take_the_place_of_the_duels()
    {
        var (server, popup) = (Online(), Room.GetPopup<PopupLeaderboard>()!);
        popup.SetMode(LeaderboardMode.pvp);
        popup.ShowPopup();
        World.Run(1);
        Answer();
        // Drops the requests heard so far, so that the later count holds only what the newcomers'
        // answer caused.
        server.TakeHeard();
        new SCLeaderboardNewbie { players = [new Player { code = "2", name = "Bob" }] }.OnData();
        World.Run(0.5);
        Assert.Equal(("No.1", 1), (popup.lNameTop[0].Text, server.TakeHeard().Count(name => name == Net.Events.LEADERBOARD)));
        Answer();
        Assert.Equal("Ann", popup.lNameTop[0].Text);

        static void Answer() => new SCLeaderboard { leaderboard = new((int)LeaderboardType.local_pvp, [new Player { code = "1", name = "Ann" }]) }.OnData();
    }

    /// <summary>
    /// The player's state is done although 30 seconds remain. Three answers in a row must not start
    /// three waits: nothing is asked in 3.5 seconds, and exactly one request has gone out after
    /// 4.5.
    /// </summary>
    [Fact]
    public void A_race_that_is_over_with_time_left_asks_again_after_four_seconds()
    {
        var server = Online();
        Center.Instance.GetOrCreate<DailyEventCenter>()!.server.statePlayer[0] = DailyStatePlayer.done;
        _ = Templates.Spawn(nameof(UI_Daily_LeaderBoard), Room.Object);
        World.Run(1);
        server.Heard.Clear();
        for (var i = 0; i < 3; i++) new SCDailyEventLeaderBoard { missionData = new() { timeRemain = 30 } }.OnData();
        World.Run(3.5);
        Assert.DoesNotContain(Net.Events.LEADERBOARD, server.TakeHeard());
        World.Run(1);
        Assert.Single(server.TakeHeard(), Net.Events.LEADERBOARD);
    }

    /// <summary>
    /// No answer comes in the first six seconds, and the tab must still react. The daily campaign
    /// board is then passed over, as another tab is open. The right board gives three rows, two
    /// from the top and the own one at rank 40, which must not take the third place's name label.
    /// </summary>
    [Fact]
    public void The_first_week_s_tabs_outlast_a_lost_answer_and_show_only_their_own_board_and_its_first_three()
    {
        var panel = Templates.Spawn(nameof(Popup7DaysLeaderboard), Room.Object).Need<Popup7DaysLeaderboard>();
        World.Run(6);
        panel.OnClickAircraft();
        Answer(LeaderboardType.event_7_day_campaign_day);
        Assert.Empty(panel.list.itemData);

        Answer(LeaderboardType.event_7_day_aircraft_total);
        Assert.Equal(3, panel.list.itemData.Count);
        Assert.Equal([true, true, false], panel.lNameTop.Select(name => name.Object.Active));

        static void Answer(LeaderboardType type) =>
            new SC7DaysLeaderboard { leaderboardType = (int)type, topRanking = [Entry(1), Entry(2)], player = Entry(40) }.OnData();
    }

    /// <summary>
    /// The daily and the total board both bring a remaining time, but only the daily one may set
    /// this clock, so it stays at 3600 and does not jump to 400,000.
    /// </summary>
    [Fact]
    public void The_first_week_s_clock_of_the_day_is_not_set_to_the_end_of_the_week()
    {
        var clocks = Center.Instance.GetOrCreate<ScheduleManager>()!;
        new SC7DaysLeaderboard { leaderboardType = (int)LeaderboardType.event_7_day_campaign_day, timeRemain = 3600 }.OnData();
        new SC7DaysLeaderboard { leaderboardType = (int)LeaderboardType.event_7_day_campaign_total, timeRemain = 400_000 }.OnData();
        Assert.Equal(3600, clocks.Get(SC7DaysLeaderboard.EndTag)!.tick);
    }

    /// <summary>
    /// The goal counts as reached from the exact value on: 1439 of 1440 is not enough, 1440 is. The
    /// 30 seconds left keep the race running meanwhile.
    /// </summary>
    [Theory]
    [InlineData(1440, 1439, false)]
    [InlineData(1440, 1440, true)]
    [InlineData(0, 1440, false)] // the most wins: there is no goal
    public void Who_has_reached_a_races_goal_reads_so_while_it_runs_on(int goal, int score, bool isTold)
    {
        _ = Online();
        var races = Center.Instance.GetOrCreate<DailyEventCenter>()!;
        races.SetClient(new() { season = 1, score30m = score, forceUpdate = true });
        races.server.statePlayer[0] = DailyStatePlayer.playing;
        var page = Templates.Spawn(nameof(UI_Daily_LeaderBoard), Room.Object).Need<UI_Daily_LeaderBoard>();
        new SCDailyEventLeaderBoard { missionData = new() { key = "collect_gold_fastest", value = goal, timeRemain = 30 } }.OnData();
        Assert.Equal(isTold, page.reached.Active);
    }

    /// <summary>
    /// Each subscription is one entry in the delegate's list, so two entries mean the test's
    /// listener and a single one of the panel, even after three answers. Switching the panel off
    /// must take away its own entry alone.
    /// </summary>
    [Fact]
    public void A_race_follows_its_clock_once_and_leaves_other_listeners_alone()
    {
        var (races, schedules) = (Center.Instance.GetOrCreate<DailyEventCenter>()!, Center.Instance.GetOrCreate<ScheduleManager>()!);
        races.server.statePlayer[0] = DailyStatePlayer.done;
        races.server.timeNextRegister[0] = 1000;
        var (clock, panel) = (schedules.Get(DailyEventCenter.GetTag("next_in"))!, Templates.Spawn(nameof(UI_Daily_LeaderBoard), Room.Object));
        // Stands for another listener. It also keeps the delegate from becoming null when the
        // panel's handler is removed.
        clock.action += _ => { };
        for (var i = 0; i < 3; i++) new SCDailyEventLeaderBoard().OnData();
        Assert.Equal(2, clock.action.GetInvocationList().Length);
        panel.Active = false;
        Assert.Single(clock.action.GetInvocationList());
    }

    /// <summary>
    /// The popup is set to type 30, so the answer of type 31 leaves its list empty. The sender's
    /// name carries a colour code, which the label must treat as plain text.
    /// </summary>
    [Fact]
    public void A_board_in_a_popup_passes_over_another_board_reads_no_markup_and_opens_its_chests()
    {
        _ = Online();
        var popup = Room.GetPopup<PopupMidAutumnLeaderboard>()!.SetTypeLeaderboard(30, "");
        popup.ShowPopup();
        World.Run(1);
        new SCMidAutumnLeaderboard { leaderboardType = 31, topRanking = [Entry(1)] }.OnData();
        Assert.Empty(popup.list.itemData);

        popup.list.ShowBoard(new SCMidAutumnLeaderboard { topRanking = [Entry(1)] },
            row => (row.boxId, row.rewards) = (18, [new(ItemTypeEnum.Gem, 5), new(ItemTypeEnum.Gold, 900)]));
        World.Run(1);
        var view = popup.list.Object.GetInChildren<UIItemLeaderBoard>()!;
        Assert.True(view.lName.IsPlain);
        // The second round shows that a chest which was opened and closed can be opened again,
        // with its two items and not four.
        for (var i = 0; i < 2; i++)
        {
            Tap(view.rewardButton);
            World.Run(1);
            var chest = Assert.IsType<Popup_Info_Box>(PopupStack.Peek());
            Assert.Equal(("Mid-Autumn Event Special Chest", 2), (chest.lChestName.Text, chest.grid.Object.GetAll<UIItemChest>().Count()));
            chest.OnClickBtnBack();
            World.Run(1);
        }
    }

    /// <summary>
    /// The first press follows a refusal. The second comes one second later, while that request may
    /// still be answered, and the third after eleven more seconds without an answer, when it must
    /// count as lost.
    /// </summary>
    [Fact]
    public void A_live_list_that_is_refused_or_lost_can_be_asked_for_again()
    {
        var (server, popup) = (Online(), Room.GetPopup<PopupLiveScore>()!);
        CachePvp.LoadLiveScore = LiveScoreKind.TYPE_PVP;
        popup.ShowPopup();
        World.Run(1);
        new SCLiveScoreJoin { status = SCMessage.ERROR }.OnData();
        foreach (var seconds in (int[])[1, 11, 0])
        {
            popup.list.ButtonRefresh();
            World.Run(seconds);
        }
        Assert.Equal(3, server.TakeHeard().Count(name => name == Net.Events.LIVE_SCORE_JOIN));
    }

    private static LeaderBoardEventPlayerInfo Entry(int rank) => new() { rank = rank, info = new() { code = $"{rank}", name = "[FF0000]Ann" } };

    /// <summary>
    /// Sets the stored code and token before the server starts, then answers the token check so
    /// that the game counts as logged in. The returned server keeps the requests that the tests
    /// count.
    /// </summary>
    private static FakeServer Online()
    {
        (CachePvp.Code, CachePvp.Token) = ("4711", "first");
        var server = FakeServer.Start();
        server.Say(Net.Events.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        return server;
    }
}
