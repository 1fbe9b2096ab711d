using Names = Quorvel.Game.Net.Events;

namespace Quorvel.Game.Tests.Modes;

public sealed class CompetitionTests : OnlineTest
{
    private const int OwnMatch = 9;

    [Theory]
    [InlineData(1, 16, 5, "Group Order 5")]
    [InlineData(2, 16, 10, "Group Order 10")]
    [InlineData(3, 4, 1, "Group Order 1")]
    public void The_board_opens_at_the_own_match(int round, int pages, int page, string label)
    {
        var board = Board(round, ownMatch: round == 3 ? -1 : OwnMatch);
        Assert.Equal((pages, page - 1, round != 3), (board.countMax, board.count, board.btnStart.Active));
        Assert.Equal(label, board.content.Object.Children[page - 1].Need<UIItemCompetitionInfo>().lNumberBoard.Text);
        for (var i = 0; i < pages; i++) board.Next();
        Assert.Equal(page - 1, board.count);
    }

    [Fact]
    public void A_tap_on_an_arrow_turns_the_page_and_a_drag_back_turns_it_again()
    {
        var board = Board(1, OwnMatch);
        World.Run(1);
        Drag(board.btnNext.Position, Vector2.Zero);
        Assert.Equal(5, board.count);
        Drag(Vector2.Zero, new(3, 0));
        Assert.Equal(4, board.count);

        static void Drag(Vector2 from, Vector2 way)
        {
            for (var step = 0; step <= 8; step++)
            {
                Input.FeedTouch(0, true, (from + way * step / 8) * View.CanvasPerUnit);
                World.Step();
            }
            Input.FeedTouch(0, false, (from + way) * View.CanvasPerUnit);
            World.Run(1);
        }
    }

    [Fact]
    public void The_tap_that_opens_the_board_does_not_turn_its_page()
    {
        Input.FeedTouch(0, true, Vector2.Zero);
        World.Step();
        var board = Board(1, OwnMatch);
        World.Step();
        Input.FeedTouch(0, false, Vector2.Zero);
        World.Run(1);
        Assert.Equal(4, board.count);
    }

    [Fact]
    public void Looking_back_shows_no_start_to_one_who_is_out_and_nothing_of_an_open_round()
    {
        var board = Board(5, ownMatch: -1);
        board.OnClickBtnRound4();
        World.Run(1);
        Assert.False(board.btnStart.Active);
        board.OnClickBtnRound2();
        World.Run(1);
        var page = board.content.Object.Children[0].Need<UIItemCompetitionInfo>();
        Assert.Equal((1, ""), (board.countMax, page.uiCompetitionPlayersTop[0].code));
    }

    [Fact]
    public void Looking_back_from_a_late_page_at_a_round_with_fewer_shows_one_at_once()
    {
        var board = Board(4, ownMatch: -1);
        board.OnClickBtnRound64();
        World.Run(1);
        board.Prev();
        World.Run(1);
        board.OnClickBtnRound8();
        World.Step();
        Assert.Contains(board.content.Object.Children,
            page => page.ActiveInTree && MathF.Abs(board.springPanel.Object.ToLocal(page.Position).X) < board.distance / 2f);
    }

    [Fact]
    public void Looking_back_keeps_the_champion_for_the_end_of_the_season()
    {
        Online();
        var home = HomeOf(7, ownMatch: -1);
        home.pvpCompetitionInfo!.pvpCompetitionMatchRound6![0].player1!.result = 1;
        Say(home);
        var board = Open<PopupPvpCompetitionBoard>();
        var page = board.content.Object.Children[0].Need<UIItemCompetitionInfo>();
        var (champion, final) = (page.uiCompetitionPlayersTop[0], page.uiCompetitionMatch2[0]);
        Assert.Equal("0", champion.code);
        board.OnClickBtnRound4();
        Assert.Equal(("", "0", false), (champion.code, final.player1.code, final.btnInfoMatch!.Object.Active));
        board.OnClickBtnRound2();
        Assert.Equal(("0", true), (champion.code, final.btnInfoMatch.Object.Active));
    }

    [Fact]
    public void A_closed_match_tells_its_winner_also_of_plays_that_were_left_out()
    {
        Online();
        var home = HomeOf(1, OwnMatch);
        home.pvpCompetitionInfo!.timeEndRound = 0;
        home.pvpCompetitionInfo.pvpCompetitionMatchRound1![OwnMatch].player1!.score = [0, 20, 30];
        Say(home);
        Open<PopupPvpCompetitionBoard>().OnClickBtnStart();
        World.Run(1);
        var match = Assert.IsType<PopupPvpCompetitionPrepare>(Glance.Top);
        Assert.Equal(("0", "2"), (match.lResultCompetition1.Text, match.lResultCompetition2.Text));
        Assert.Equal(["UI5_Compe_Icon_Vs", "UI5_Compe_Icon_Vs_Arrow", "UI5_Compe_Icon_Vs_Arrow"], match.sArrow.Select(arrow => arrow.Sprite));
    }

    [Fact]
    public void A_round_that_ends_with_its_screens_open_tells_them_the_results()
    {
        Online();
        // Several, as the machine's own clock may bring a tick too.
        const int Left = 4;
        Say(Round(Left, toNext: 0, score: 0));
        _ = Open<PopupPvpCompetition>();
        var board = Open<PopupPvpCompetitionBoard>();
        board.OnClickBtnStart();
        World.Run(1);
        var match = Assert.IsType<PopupPvpCompetitionPrepare>(Glance.Top);
        Assert.True(match.btnStart.Active);
        for (var second = 0; second < Left; second++) Simple.Center.Instance.Get<ScheduleManager>()!.Tick();
        World.Run(2);
        Assert.Equal(1, Asked(Names.PVP_COMPETITION_HOME));
        Say(Round(secondsLeft: 0, toNext: 7200, score: 10));
        Assert.Equal((false, "0", "3"), (match.btnStart.Active, match.lResultCompetition1.Text, match.lResultCompetition2.Text));
        Assert.Contains("02:00:00", board.lTimeRound.Text, StringComparison.Ordinal);

        static SCPvpCompetitionHome Round(int secondsLeft, int toNext, long score)
        {
            var home = HomeOf(1, OwnMatch);
            (home.pvpCompetitionInfo!.timeEndRound, home.pvpCompetitionInfo.timeNextRound) = (secondsLeft, toNext);
            home.pvpCompetitionInfo.pvpCompetitionMatchRound1![OwnMatch].player1!.score = [score, score, score];
            return home;
        }
    }

    [Fact]
    public void A_season_s_reward_is_paid_once_also_when_the_screen_is_closed_and_the_line_breaks()
    {
        Online();
        Say(HomeOf(1, OwnMatch, rewards: [new(ItemTypeEnum.Gold, 500)]));
        var popup = Open<PopupPvpCompetitionSeasonReward>().SetDataEndSeason(PvpCompetitionData.Now!.rewardPreviousSeason!, 3, new() { code = "ABC" });
        Assert.Equal("abc ", popup.lNameChampion.Text);
        for (var i = 0; i < 2; i++) popup.OnClickBtnClaim();
        Assert.Equal(1, Asked(Names.PVP_COMPETITION_UPDATE_REWARD));
        popup.OnClickBtnBack();
        World.Run(1);

        // No answer comes. The next line has only the save, and the home knows of no reward any more.
        Simple.Center.Instance.Remove<PvpCompetitionData>();
        Handshake.Session = "the next line";
        for (var i = 0; i < 2; i++) LogIn();
        var asked = Server.Heard.Where(said => said.Event == Names.PVP_COMPETITION_UPDATE_REWARD)
            .Select(said => (said.Body.GetProperty("messageId").GetString(), said.Body.GetProperty("type").GetInt32())).ToArray();
        Assert.Equal((2, 1, 0), (asked.Length, asked.Distinct().Count(), asked[0].Item2));
        for (var i = 0; i < 2; i++) Say(new SCPvpCompetitionUpdateReward { rewards = [new(ItemTypeEnum.Gold, 500)] });
        Assert.Equal(1500, CachePvp.GetGold());
        Handshake.Session = "one more";
        LogIn();
        Assert.Equal(2, Asked(Names.PVP_COMPETITION_UPDATE_REWARD));
    }

    [Theory]
    [InlineData(60, true)]
    [InlineData(0, false)]
    public void Bets_are_taken_while_the_round_is_open(int secondsLeft, bool isOpen)
    {
        Online();
        var home = HomeOf(1, -1, rank: 70);
        home.pvpCompetitionInfo!.timeEndRound = secondsLeft;
        Say(home);
        Say(new SCPvpCompetitionGuessInfo { newRound = 1 });
        World.Run(1);
        var bets = Open<PopupPvpCompetitionGuess>();
        var first = bets.grid.Object.Children[0].Need<UIItemGuessPvpCompetition>();
        Assert.Equal((isOpen, isOpen, false), (bets.btnConfirm.Active, first.thisButton_Player1.TakesTaps, bets.btnConfirmNewRound.Active));
    }

    [Fact]
    public void Bets_of_no_round_lead_to_the_running_one()
    {
        Online();
        Say(HomeOf(3, -1, rank: 70));
        Say(new SCPvpCompetitionGuessInfo());
        World.Run(1);
        var bets = Open<PopupPvpCompetitionGuess>();
        Assert.Equal((false, true), (bets.btnConfirm.Active, bets.btnConfirmNewRound.Active));
    }

    [Fact]
    public void Who_has_a_seat_is_still_paid_for_bets_of_the_season_before()
    {
        Online();
        Say(HomeOf(1, OwnMatch));
        _ = Open<PopupPvpCompetition>();
        Assert.Equal(1, Asked(Names.PVP_COMPETITION_GUESS_INFO));
        Say(new SCPvpCompetitionGuessInfo { newRound = 1 });
        World.Run(2);
        Assert.IsType<PopupPvpCompetition>(Glance.Top);
        Say(new SCPvpCompetitionGuessInfo { rewardPreviousGuess = [new(ItemTypeEnum.Gold, 300)] });
        World.Run(2);
        var bets = Assert.IsType<PopupPvpCompetitionGuess>(Glance.Top);
        Assert.Equal((true, 1, 0),
            (bets.btnClaim.Active, bets.won.Count(slot => slot.Object.ActiveInTree), bets.grid.Object.Children.Count(match => match.Active)));
    }

    [Fact]
    public void What_was_asked_for_on_the_competition_s_page_opens_over_that_page_only()
    {
        Online();
        Say(HomeOf(1, -1, rank: 70));
        var page = Open<PopupPvpCompetition>();
        Answer();
        Assert.Equal([nameof(PopupPvpCompetitionBoard), nameof(PopupPvpCompetitionRewardInfo)], Opened().Order());
        while (Glance.Top != page)
        {
            ((PopupBase)Glance.Top!).OnClickBtnBack();
            World.Run(1);
        }
        page.OnClickBtnBack();
        World.Run(1);
        Answer();
        Assert.Empty(Opened());

        static IEnumerable<string> Opened() => PopupStack.ToArray().Select(popup => popup.GetType().Name)
            .Where(name => name is nameof(PopupPvpCompetitionBoard) or nameof(PopupPvpCompetitionRewardInfo));

        void Answer()
        {
            Say(new SCPvpCompetitionRewardSeason());
            Say(new SCPvpCompetitionGuessInfo { newRound = 1 });
            World.Run(2);
        }
    }

    [Fact]
    public void Ten_bets_are_the_limit_a_bet_may_move_and_a_double_tap_claims_once()
    {
        Online();
        Say(HomeOf(1, -1, rank: 70));
        _ = Open<PopupPvpCompetition>();
        Say(new SCPvpCompetitionGuessInfo { newRound = 1 });
        World.Run(1);
        var bets = Open<PopupPvpCompetitionGuess>();
        var items = bets.grid.Object.Children.Select(child => child.Need<UIItemGuessPvpCompetition>()).ToArray();
        foreach (var item in items[..11]) item.OnClickPlayer1();
        items[0].OnClickPlayer2();
        Assert.Equal((10, "10/10", false), (bets.currentGuess, bets.lCountGuess.Text, items[10].sLike_Player1.Active));
        items[0].OnClickPlayer2();
        Assert.Equal("9/10", bets.lCountGuess.Text);
        bets.OnClickBtnBack();
        World.Run(1);

        // Not confirmed, they do not pass to the next round's matches.
        Say(HomeOf(2, -1, rank: 70));
        Assert.Equal("0/5", Open<PopupPvpCompetitionGuess>().lCountGuess.Text);
        bets.OnClickBtnBack();
        World.Run(1);
        Say(new SCPvpCompetitionGuessInfo { round = 1, confirmGuess = 1, listGuess = [1], rewardPreviousGuess = [new(ItemTypeEnum.Gold, 300)] });
        World.Run(2);
        bets = Assert.IsType<PopupPvpCompetitionGuess>(Glance.Top);
        for (var i = 0; i < 2; i++) bets.ClaimReward();
        for (var i = 0; i < 2; i++) Say(new SCPvpCompetitionUpdateRewardGuess());
        Assert.Equal((1, 1300), (Asked(Names.PVP_COMPETITION_UPDATE_REWARD_GUESS), CachePvp.GetGold()));

        // The reward takes the place of the bets.
        World.Run(1);
        Assert.IsType<PopupRewardItem>(Glance.Top);
        Assert.DoesNotContain(PopupStack.ToArray(), popup => popup is PopupPvpCompetitionGuess);
    }

    [Fact]
    public void Bets_confirmed_on_a_line_that_breaks_reach_the_server_with_the_next_login()
    {
        Online();
        Say(HomeOf(1, -1, rank: 70));
        Say(new SCPvpCompetitionGuessInfo { newRound = 1 });
        World.Run(1);
        var bets = Open<PopupPvpCompetitionGuess>();
        bets.grid.Object.Children[2].Need<UIItemGuessPvpCompetition>().OnClickPlayer2();
        bets.OnClickBtnConfirm();
        World.Run(1);
        Assert.IsType<PopupNotice>(Glance.Top).OnOK();
        LogIn("the next line");
        var told = Server.Heard.Where(said => said.Event == Names.PVP_COMPETITION_UPDATE_GUESS).Select(said => said.Body).ToArray();
        Assert.Equal((2, 1, 2),
            (told.Length, told.DistinctBy(body => body.GetProperty("messageId").GetString()).Count(), told[^1].GetProperty("listGuess")[2].GetInt32()));
        Say(new SCPvpCompetitionUpdateGuess());
        LogIn("one more");
        Assert.Equal(2, Asked(Names.PVP_COMPETITION_UPDATE_GUESS));

        void LogIn(string line)
        {
            Handshake.Session = line;
            Server.Say(Names.VALIDATE_TOKEN, """{"status":0,"token":"next","player":{"code":"4711"},"sequence":0}""");
        }
    }

    [Fact]
    public void A_play_flies_the_planned_ship_leaves_the_saved_squad_alone_and_tells_its_last_score_when_it_is_left()
    {
        Online();
        HangarShelf.Ships.UnitOf(2).Unlock();
        var board = Board(1, OwnMatch, isOnline: true);
        board.OnClickBtnStart();
        World.Run(1);
        var prepare = Assert.IsType<PopupPvpCompetitionPrepare>(Glance.Top);
        prepare.OnClickBtnStart();
        Assert.Equal(0, Asked(Names.PVP_COMPETITION_START_LEVEL));

        // The hangar of a slot, with the panel that tells where cards come from.
        prepare.OnClickUpdateAircraft(0, 0);
        World.Run(1);
        var hangar = Assert.IsType<PopupSquad>(Glance.Top);
        hangar.btnNavigate.OnClick();
        Assert.True(hangar.btnNavigate.Object.Need<Button>().Usable && PanelNavigateResource.Instance!.IsOpen);
        PanelNavigateResource.Instance!.HidePopup();
        hangar.OnClickBtnBack();
        World.Run(1);
        prepare.UpdateListAircraft(0, [new() { aircraftType = 1, aircraftRank = 1 }, new(), new() { aircraftType = 2, aircraftRank = 1 }]);
        for (var i = 0; i < 2; i++) prepare.OnClickBtnStart();
        Assert.Equal(1, Asked(Names.PVP_COMPETITION_START_LEVEL));

        // The first answer was long on its way, and the player has asked once more.
        for (var i = 0; i < 2; i++) Say(new SCPvpCompetitionStartLevel());
        Assert.True(new PlayerHand().WaitUntil(() => MainScene.Instance is { HasBegun: true }, 30), new Glance().Screen);
        Assert.Equal((2, 1), ((int)AllPlayerManager.Ship!.AircraftType, CacheGame.GetSquadData(0).AircraftType));
        Assert.True(new PlayerHand().WaitUntil(() => LevelManager.Instance!.AliveEnemy.Count > 0, 30));
        Say(new SCPvpCompetitionUpdateGuess { status = SCMessage.ERROR, message = "The round is over." });
        World.Run(1);
        Assert.DoesNotContain(PopupStack.ToArray(), popup => popup is PopupNotice);
        Server.Heard.Clear();
        BattleLoot.Current.Score = 1234;
        MainScene.Instance!.Leave(rules => rules.Quit());
        World.Run(4);
        Assert.Equal((1, 1),
            (Asked(Names.PVP_COMPETITION_UPDATE_SCORE),
                Server.Heard.Last(said => said.Event == Names.PVP_COMPETITION_UPDATE_SCORE).Body.GetProperty("timeMatch").GetInt32()));
        Assert.Equal(1, Asked(Names.PVP_COMPETITION_HOME));

        // No result follows: the board says what it was.
        Say(HomeOf(1, OwnMatch));
        World.Run(3);
        Assert.Equal((typeof(PopupPvpCompetitionBoard), "Score: 1,234"), (Glance.Top?.GetType(), Notifier.Instance!.lNotification.Text));
    }

    [Fact]
    public void The_places_are_asked_for_again_when_their_answer_was_lost_with_the_line()
    {
        Online();
        var board = Open<PopupPvpCompetitionLeaderBoard>();
        Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED);
        Assert.Equal((2, true), (Asked(Names.LEADERBOARD), board.loading.Active));
        Messages.Send(SCLeaderBoardEndless.News, new SCLeaderBoardEndless());
        Assert.True(board.loading.Active);
        Say(new SCLeaderBoardPvpCompetition { listPlayers = [new() { code = "2" }] });
        Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED);
        Assert.Equal((2, false), (Asked(Names.LEADERBOARD), board.loading.Active));
    }

    private static SCPvpCompetitionHome HomeOf(int round, int ownMatch, int rank = 5, List<RewardInfo>? rewards = null)
    {
        List<PvpCompetitionMatch> Matches(int stage) => stage > round ? [] : [.. Enumerable.Range(0, 64 >> stage).Select(match => new PvpCompetitionMatch
        {
            iDmatch = match, player1 = Side($"{2 * match}", stage), player2 = Side(stage == round && match == ownMatch ? Me : $"{2 * match + 1}", stage),
        })];
        PvpCompetitionPlayer Side(string code, int stage) =>
            new() { player = new() { code = code }, score = [0, 0, 0], result = stage == round ? 0 : code.Length % 2 == 0 ? 1 : -1 };
        return new()
        {
            season = 3, rank = rank, canPlay = rank <= 64 ? 1 : 0, timePlay = 120, timeRemain = 5000, rewardPreviousSeason = rewards,
            pvpCompetitionInfo = new()
            {
                round = round, timeEndRound = 1000, pvpCompetitionMatchRound1 = Matches(1), pvpCompetitionMatchRound2 = Matches(2),
                pvpCompetitionMatchRound3 = Matches(3),
                pvpCompetitionMatchRound4 = Matches(4), pvpCompetitionMatchRound5 = Matches(5), pvpCompetitionMatchRound6 = Matches(6),
            },
        };
    }

    private PopupPvpCompetitionBoard Board(int round, int ownMatch, bool isOnline = false)
    {
        if (!isOnline) Online();
        Say(HomeOf(round, ownMatch));
        if (ownMatch >= 0) Say(new SCPvpCompetitionMapInfo { dataMaps = [] });
        return Open<PopupPvpCompetitionBoard>();
    }
}
