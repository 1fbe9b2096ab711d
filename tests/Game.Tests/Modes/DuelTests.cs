using Names = Quorvel.Game.Net.Events;

namespace Quorvel.Game.Tests.Modes;

/// <summary>The game's side of matches, against a server that may say anything.</summary>
public sealed class DuelTests : OnlineTest
{
    [Theory]
    [InlineData(900, "BRONZE IV", 0)]
    [InlineData(1039, "BRONZE IV", 3)]
    [InlineData(1040, "BRONZE III", 0)]
    [InlineData(1160, "SILVER V", 0)]
    [InlineData(1237, "SILVER IV", 2)]
    public void A_division_spans_ten_points_for_each_medal_and_ten_more(int rating, string division, int medals) =>
        Assert.Equal((division, medals), DuelLadder.At(rating) is var level ? ($"{level.code} {level.name}", level.medal) : default);

    [Theory]
    [InlineData(9, 1, 1)]
    [InlineData(9, 2, 4)]
    [InlineData(9, 8, 7)]
    [InlineData(2, 1, 100)]
    public void The_bets_are_the_rank_s_three_or_the_last_three(int listed, int rank, int least) =>
        Assert.Equal(least, DuelBets.Of([.. Enumerable.Range(1, listed)], rank).Min);

    [Fact]
    public void The_end_of_a_season_is_told_in_days_and_hours()
    {
        CachePvp.timeEndSession = 51 * 3600;
        Assert.Matches(@"\]2\[.*\]3\[", DuelBets.SeasonEndText());
    }

    [Theory]
    [InlineData(0, 0f, 300)]
    [InlineData(0, 1f, 400)]
    [InlineData(20, 0f, 200)]
    [InlineData(100, 0f, 100)]
    public void A_low_roll_draws_from_the_highest_band_of_a_chest(int roll, float share, int amount) =>
        Assert.Equal(amount, DuelClaims.DrawAmount(100, 400, [50, 30, 20], roll, share));

    [Theory]
    [InlineData(PlayerResult.WIN, 500, 1500)]
    [InlineData(PlayerResult.DRAWN, 500, 1000)]
    [InlineData(PlayerResult.LOSE, 500, 500)]
    [InlineData(PlayerResult.WIN, 0, 1000)]
    public void A_room_takes_its_bet_once_and_pays_once_as_the_result_comes(int result, int bet, int gold)
    {
        Duel();
        Say(new SCStartGame { status = SCMessage.ERROR, roomId = "failed", info = Room(300) });
        for (var i = 0; i < 2; i++) Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(bet) });
        Assert.Equal(1000 - bet, CachePvp.GetGold());

        for (var i = 0; i < 2; i++)
            Say(new SCEndGame
            {
                roomId = "room", infos = [new() { code = Me, result = result, goldBet = bet, playerLevel = new() }, new() { code = "2", result = -result }]
            });
        Assert.Equal(gold, CachePvp.GetGold());

        World.Run(8);
        var screen = Assert.IsType<WinLosePvP>(Glance.Top);
        Assert.Equal((gold, result > 0, result < 0), (CachePvp.GetGold(), screen.sWin1v1.ActiveInTree, screen.sLose1v1.ActiveInTree));
    }

    [Fact]
    public void Only_partners_fly_by_the_clock_and_strong_ones_have_longer_for_a_wave()
    {
        static float[] SecondsOf(string match, int level)
        {
            var root = Templates.Get(match).Need<MatchLevelRoot>();
            var feeder = root.waveCaches[0].Fill(new SceneObject("Feeder").Add<WaveCacheManager>(), root.BuildPool().waveCacheManager!, level);
            return [.. feeder.wavePrefabos.Select(wave => wave.waveTime).Distinct()];
        }

        Assert.Equal([-1], SecondsOf("PVPLevel", 30));
        Assert.Equal([7], SecondsOf("PVP2v2", 30));
        Assert.Equal([9], SecondsOf("PVP2v2", 230));
    }

    [Fact]
    public void Whoever_comes_from_a_duel_without_gold_hears_first_that_duels_are_closed()
    {
        Online();
        CachePvp.SetGold(0, Why_SourceSink.Pvp, Where_SourceSink.EndGame);
        CachePvp.sCVersionConfig = new SCVersionConfig { pvpType = ForceUpdateType.Maintain };
        Open<WinLosePvP>().OnClickBtnBack();
        World.Run(2);
        Assert.IsType<PopupForceUpdateVersion>(Glance.Top);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_new_division_is_celebrated_also_when_a_clip_lay_over_the_result(bool hasClip)
    {
        Online();
        World.Run(61);
        (Outside.HasWindow, IntertistialAdManager.Instance.isShowInter) = (true, hasClip);
        (CachePvp.LevelBeforeMatch, CachePvp.MyResult) = (DuelLadder.At(1037),
            new() { code = Me, result = PlayerResult.WIN, goldBet = 500, playerLevel = DuelLadder.At(1049) });
        Open<WinLosePvP>();
        Assert.Equal(hasClip, Scenes.Find<AdOverlay>() != null);
        World.Run(6);
        Assert.IsType<PopupCongratulationPVP>(Glance.Top);
    }

    [Theory]
    [InlineData("room", PlayerResult.DRAWN, 1000)]
    [InlineData("room", PlayerResult.WIN, 1500)]
    [InlineData("room", PlayerResult.LOSE, 500)]
    [InlineData("an older room", PlayerResult.WIN, 500)]
    public void What_a_login_tells_of_a_missed_end_is_paid_once(string room, int result, int gold)
    {
        Online();
        Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(500) });
        for (var i = 0; i < 2; i++) Say(new SCMatchOwed { roomId = room, result = result });
        Assert.Equal(gold, CachePvp.GetGold());
    }

    [Theory]
    [InlineData(ScriptTerms.opponent_disconnect, "Your opponent lost the connection.")]
    [InlineData(ScriptTerms.msg_opponent_left, "Your opponent has left.")]
    public void Whoever_wins_because_the_other_is_gone_reads_why(string told, string read)
    {
        Duel();
        Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(500) });
        Say(new SCPlayerOut { status = LeavingNews.OUT_START_SUCCESS, player = new() { code = "2" }, message = told });
        Assert.Equal(read, Notifier.Instance!.lNotification.Text);
    }

    [Fact]
    public void A_match_that_goes_on_without_the_player_is_paid_also_when_the_next_are_begun()
    {
        Online();
        foreach (var room in (string[])["first", "one that was left", "second"]) Say(new SCStartGame { roomId = room, playTime = 120, info = Room(200) });
        for (var i = 0; i < 2; i++) Say(new SCMatchOwed { roomId = "first", result = PlayerResult.WIN });
        Assert.Equal(800, CachePvp.GetGold());
        Say(new SCMatchOwed { roomId = "second", result = PlayerResult.WIN });
        Assert.Equal(1200, CachePvp.GetGold());
    }

    [Fact]
    public void An_end_without_the_own_result_does_not_pay_the_last_win_again()
    {
        Duel();
        CachePvp.MyResult = new() { code = Me, result = PlayerResult.WIN, goldBet = 500 };
        Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(500) });
        Say(new SCEndGame { roomId = "room", infos = [new() { code = "2" }] });
        World.Run(8);
        Assert.Equal((1000, null), (CachePvp.GetGold(), CachePvp.MyResult));
    }

    [Fact]
    public void A_search_for_a_team_that_was_refused_can_be_asked_for_again()
    {
        Online();
        var lobby = Open<PopupMainPvP2v2>();
        lobby.bStart();
        Say(new SCCoopPvPMatching { status = SCMessage.ERROR, message = "Not now" });
        lobby.bStart();
        World.Step();
        Assert.Equal(2, Asked(Names.COOP_PVP_MATCHING));
    }

    [Fact]
    public void Whoever_leaves_the_lobby_before_a_search_for_a_team_is_answered_is_led_into_no_match_but_a_friend_can_still_call()
    {
        Online();
        var lobby = Open<PopupMainPvP2v2>();
        lobby.bStart();
        lobby.OnClickBtnBack();
        World.Run(1);
        Assert.Equal(1, Asked(Names.COOP_PVP_STOP_MATCHING));
        foreach (var isLed in (bool[])[false, true])
        {
            Say(new SCCoopPvPMatching());
            World.Run(1);
            Assert.Equal(isLed, Glance.Top is PopupFindPvP);
        }
    }

    [Fact]
    public void The_clan_to_invite_from_is_listed_as_the_server_tells_it()
    {
        Online();
        CachePvp.PlayerClan = new() { id = 3 };
        var popup = Open<PopupInviteFriends2v2>();
        popup.bClan();
        Messages.Send(ClanNews.ClanMember, new List<Player> { new() { code = Me } });
        Assert.Equal((Me, false), (popup.gClan.listWorldPlayer.Single().code, popup.lNoFriends.Active));
    }

    [Fact]
    public void No_wave_comes_before_the_start_and_scores_go_up_ten_times_a_second_at_most()
    {
        var match = Duel();
        World.Run(3);
        Assert.Empty(LevelManager.Instance!.AliveEnemy);
        Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(0) });
        Server.Heard.Clear();
        for (var step = 1; step <= 60; step++, World.Step()) match.OnMyScoreChange(1_000_000 + step);
        World.Run(0.11);

        var scores = Server.Heard.Where(said => said.Event == Names.SCORE).Select(said => said.Body.GetProperty("score").GetInt32()).ToList();
        Assert.InRange(scores.Count, 5, 12);
        Assert.Contains(1_000_060, scores);
        World.Run(4);
        Assert.NotEmpty(LevelManager.Instance.AliveEnemy);
    }

    [Fact]
    public void The_server_hears_that_the_player_is_there_and_the_duel_goes_on_when_his_last_squad_falls()
    {
        var match = Duel();
        World.Run(4);
        Assert.Contains(Server.Heard, said => said.Event == Names.PLAYER_READY);
        Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(0) });
        AllPlayerManager.Ship!.TakeDamage(0, isDieSkipShield: true);
        World.Run(3);
        Assert.Contains(Server.Heard, said => said.Event == Names.PLAYER_DIED);
        Assert.Equal((true, false), (match.lWaitBattleEnd.Active, MainScene.Instance!.gameFinished));
    }

    [Theory]
    [InlineData(PlayerResult.WIN)]
    [InlineData(PlayerResult.LOSE)]
    public void Enter_ends_the_wait_after_a_duel_once_the_hands_have_stopped_steering(int result)
    {
        Duel();
        Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(0) });
        InGamePvP.End(result);
        World.Run(0.5);
        Assert.False(HasLeftAfterEnter());
        World.Run(0.6);
        Assert.True(HasLeftAfterEnter());

        static bool HasLeftAfterEnter()
        {
            Input.FeedPress(GameKey.Confirm);
            World.Step();
            Input.FeedKey(GameKey.Confirm, false);
            World.Step();
            return MainScene.Instance!.IsLeaving;
        }
    }

    [Fact]
    public void The_leader_s_bar_is_never_the_shorter_one()
    {
        var match = Duel();
        foreach (var (own, other, widths) in new (long, long, (float, float))[] { (0, 0, (191, 191)), (1, 0, (196, 196)), (100, 300, (196, 291)),
            (int.MaxValue, 5, (307, 196)) })
        {
            match.SetScoreBar(own, other);
            Assert.Equal((widths, own > other), ((match.scorebarTeam1.Size.X, match.scorebarTeam2.Size.X), match.t1Greater.Active));
        }
    }

    [Fact]
    public void A_teammate_s_hit_counts_once_and_what_no_game_sends_is_dropped()
    {
        var (mate, relay) = (Teams(), ConnectManager.Instance);
        var id = CoopEnemies.Met.Keys.First();
        var enemy = CoopEnemies.InPlay(id)!;
        enemy.currentHP = 100;
        var hit = new RelayDatagram(CachePvp.ENEMY_HP, mate, id, 40, 60);
        foreach (var datagram in new[] { hit, hit, hit with { Second = 70, Third = 30 }, hit with { Second = 5, Third = -1 },
            hit with { Sender = 3, Second = 1 } }) relay.Take(datagram);
        Assert.Equal(40, enemy.currentHP);

        relay.Take(RelayDatagram.Position(mate, float.NaN, float.PositiveInfinity));
        relay.Take(new(CachePvp.PLAYER_SWITCH_SQUAD, mate, 7, 0, 2));
        relay.Take(new(CachePvp.PLAYER_SQUAD_ALIVE, 999, 1));
        relay.Take(new(CachePvp.SCORE, 0, 300, 100));
        World.Step();
        relay.Take(new(CachePvp.SCORE, 0, 200, 100));
        relay.Take(new(CachePvp.ENEMY_DIE, mate, id, 300));
        World.Step();
        Assert.True(float.IsFinite(AllPlayerManager.Teammate!.playerControllerScript.Object.Position.Length()));
        Assert.Equal((null, "300"), (CoopEnemies.InPlay(id), InGamePvP.Instance!.listScores[0].Text));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void A_pair_that_one_of_the_two_has_left_is_offered_no_rematch(int seatOut, bool isOffered)
    {
        Teams();
        var room = CachePvp.coopPvPRoomInfo!.data!;
        room.teams[seatOut / 2].members[seatOut % 2].state = CoopPvPPlayerData.STATE_OUT;
        room.state = CoopPvPRoomData.END;
        Say(new SCCoopPvPRoomInfo { data = room });
        World.Run(8);
        Assert.Equal(isOffered, Assert.IsType<WinLosePvP>(Glance.Top).buttonRematchActive.Active);
    }

    [Theory]
    [InlineData(ScriptTerms.msg_partner_cut_off, "Your partner lost the connection.")]
    [InlineData(ScriptTerms.msg_your_teammate_out, "Your partner has left.")]
    public void Whoever_flies_on_alone_reads_why(string told, string read)
    {
        Teams();
        Say(new SCCoopPvPOut { player = new() { code = $"{CachePvp.MyTeammateCode}" }, message = told });
        Assert.Equal(read, Notifier.Instance!.lNotification.Text);
    }

    [Fact]
    public void Whose_line_breaks_reads_once_at_home_that_the_pair_flies_on()
    {
        Teams();
        for (var i = 0; i < 2; i++) Messages.Send(nameof(EventName.ChangeProperties.DisconnectFromServer));
        Assert.True(new PlayerHand().WaitUntil(() => LoadingSceneManager.isHomeActive && Toast.Length > 0, 30), new Glance().Screen);
        Assert.Equal(ScriptLocalization.msg_match_goes_on, Toast);
        World.Run(6);
        Assert.Equal("", Toast);
    }

    [Theory]
    [InlineData("stays", true)]
    [InlineData("leaves before the answer", false)]
    [InlineData("goes elsewhere by the purse", false)]
    [InlineData("leaves before the partner, and a friend calls later", true)]
    public void A_rematch_leads_into_a_match_only_while_its_player_waits_for_it(string player, bool isLed)
    {
        Teams();
        var room = CachePvp.coopPvPRoomInfo!.data!;
        room.state = CoopPvPRoomData.END;
        Say(new SCCoopPvPRoomInfo { data = room });
        World.Run(8);
        var result = Assert.IsType<WinLosePvP>(Glance.Top);
        result.ClickButtonRematch();
        if (player.EndsWith("purse", StringComparison.Ordinal)) HomeWays.CloseAll();
        else if (player != "stays") result.OnClickBtnBack();
        World.Run(2);
        if (player.EndsWith("later", StringComparison.Ordinal)) Say(new SCCoopPvPStopMatching());
        Say(new SCCoopPvPMatching());
        World.Run(2);
        Assert.Equal((isLed, player == "stays" ? 0 : 1), (Glance.Top is PopupFindPvP, Asked(Names.COOP_PVP_STOP_MATCHING)));
    }

    [Fact]
    public void Whose_line_broke_is_told_the_pairs_result_at_home_and_paid_once()
    {
        Teams();
        Messages.Send(nameof(EventName.ChangeProperties.DisconnectFromServer));
        World.Run(8);
        Assert.Null(InGamePvP.Instance);

        var room = CachePvp.coopPvPRoomInfo!.data!;
        (room.state, room.MemberOf(Me)!.state) = (CoopPvPRoomData.END, CoopPvPPlayerData.STATE_OUT);
        (room.teams[0].result, room.teams[1].result) = (CoopPvPTeamData.WIN, CoopPvPTeamData.LOSE);
        for (var i = 0; i < 2; i++) Say(new SCCoopPvPRoomInfo { data = room });
        World.Run(8);
        Assert.IsType<WinLosePvP>(Glance.Top);
        Assert.Equal(1300, CachePvp.GetGold());
    }

    [Fact]
    public void A_line_that_breaks_while_the_match_loads_leads_home()
    {
        Duel();
        CachePvp.isConnectServer = false;
        World.Run(10);
        Assert.Equal((true, false), (LoadingSceneManager.isHomeActive, Glance.Top is WinLosePvP));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_a_sleep_a_match_goes_on_if_the_server_says_so(bool goesOn)
    {
        Duel();
        Say(new SCStartGame { roomId = "room", playTime = 120, info = Room(500) });
        World.Run(1);
        WallClock.Shift = TimeSpan.FromHours(9);
        try
        {
            World.Run(1);
            if (goesOn) Say(new SCPvpTimeRemaining { amount = 60 });
            World.Run(15);
        }
        finally { WallClock.Shift = TimeSpan.Zero; }
        Assert.Equal(goesOn, InGamePvP.Instance != null);
    }

    [Theory]
    [InlineData(PlayerResult.WIN)]
    [InlineData(PlayerResult.LOSE)]
    public void A_match_says_in_large_letters_how_it_ended(int result)
    {
        Duel();
        InGamePvP.End(result);
        World.Run(0.5);
        var sky = FxWaveInGameController.Instance!;
        Assert.Equal((true, result == PlayerResult.WIN, result == PlayerResult.LOSE), (sky.child.Object.Active, sky.victory.Active, sky.defeat.Active));
    }

    [Fact]
    public void A_refused_search_says_why_and_leads_back_to_its_lobby()
    {
        Online();
        PopupRegistry.Current!.GetPopup<PopupMainPvP1v1>()!.ShowPopup();
        World.Run(1);
        Assert.IsType<PopupMainPvP1v1>(Glance.Top).OnClickBtnFight();
        World.Run(1);
        Assert.IsType<PopupFindPvP>(Glance.Top);
        Say(new SCFindOpponent { status = (int)FindState.NOT_ENOUGH_MONEY, message = "Not enough gold.", bet = 100 });
        World.Run(1);
        Assert.IsType<PopupMainPvP1v1>(Glance.Top);
    }

    [Fact]
    public void After_a_line_that_broke_before_the_answer_both_kinds_may_be_asked_for_again()
    {
        Online();
        TwiceWithBrokenLine(Open<PopupExtra>().OnClickBtnPvP);
        Say(new SCCoopPvPTournamentInfo { info = new() { state = PvP2vs2TournamentInfo.START } });
        TwiceWithBrokenLine(Open<PopupMainPvP2v2>().bStart);
        Assert.Equal((2, 2), (Asked(Names.CAN_PLAY_PVP), Asked(Names.COOP_PVP_MATCHING)));

        static void TwiceWithBrokenLine(Action ask)
        {
            ask();
            Messages.Send(nameof(EventName.ChangeProperties.DisconnectFromServer));
            ask();
        }
    }

    [Fact]
    public void A_lobby_asks_again_once_a_broken_line_is_back()
    {
        Online();
        Assert.Equal(1, AskedAgainBy<PopupMainPvP1v1>(Names.PVP_SEASON_REWARD_INFO));
        Assert.Equal(1, AskedAgainBy<PopupMainPvP2v2>(Names.COOP_PVP_TOURNAMENT_INFO));
        Assert.Equal(1, AskedAgainBy<PopupTournament>(Names.MEGA_TOURNAMENT_INFO));

        int AskedAgainBy<T>(string question) where T : PopupBase
        {
            var lobby = Open<T>();
            Server.Heard.Clear();
            Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED);
            var asked = Asked(question);
            lobby.OnClickBtnBack();
            World.Run(1);
            return asked;
        }
    }

    [Fact]
    public void A_day_that_began_while_the_line_was_broken_closes_the_open_page_s_chests()
    {
        Online();
        CachePvp.PlayerLevel = new() { trophy = 7 };
        Say(new SCPvPRewardInfoEvent { info = new() { rewardInfos = [new(ItemTypeEnum.Gold, 70), new(ItemTypeEnum.Gold, 70)] } });
        var lobby = Open<PopupMainPvP1v1>();
        var chests = Open<PopupPvpDailyReward>();
        Assert.Equal((true, true), (lobby.dailyCanClaim.Active, chests.btnsClaim[0].Object.Active));
        Say(new SCUpdatePlayer { player = new() { code = Me, playerLevel = new() } });
        Assert.Equal((false, false, 0), (lobby.dailyCanClaim.Active, chests.btnsClaim[0].Object.Active, lobby.lTrophyDailyReward.Number));
    }

    [Fact]
    public void The_season_s_clock_is_right_however_long_ago_the_server_told_of_it()
    {
        WallClock.Set(() => new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc));
        Online();
        Say(new SCCoopPvPTournamentInfo
        {
            timeServer = (TimeServer.totalSeconds - 60) * 1000, info = new() { state = PvP2vs2TournamentInfo.START, endTimeRemain = 3700 }
        });
        Assert.Contains("01:00:40", Open<PopupMainPvP2v2>().lTime.Text);
    }

    [Fact]
    public void A_season_of_teams_that_ends_with_its_lobby_open_brings_its_prize()
    {
        WallClock.Set(() => new DateTime(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc).AddSeconds(Time.RealNow));
        Online();
        _ = Open<PopupMainPvP2v2>();
        Say(new SCCoopPvPTournamentInfo { info = new() { state = PvP2vs2TournamentInfo.START, endTimeRemain = 1 } });
        Server.Heard.Clear();
        World.Run(5);
        Assert.Equal((1, 1), (Asked(Names.COOP_PVP_TOURNAMENT_INFO), Asked(Names.SCENE_LOADED)));
    }

    [Fact]
    public void Others_hear_of_the_ship_that_flies()
    {
        Online();
        CacheGame.SetSquadData(1, new SquadData { AircraftType = 6 });
        CacheGame.SetStartQuad(1);
        CacheGame.SetSquadDataTournament(2, new SquadData { AircraftType = 9 });
        Assert.Equal((6, 9),
            (new CSPvPInvite("2").spaceship, new CSConfirmOpponentFindingNotify(MatchRequest.ACCEPT, 0, null, MatchKind.Tournament).spaceship));
    }

    [Fact]
    public void The_first_ship_of_the_tournament_s_squad_opens_the_way_into_a_match_at_once()
    {
        Online();
        var lobby = Open<PopupTournament>();
        Assert.False(lobby.goBtnStart.Active);
        CacheGame.SetSquadDataTournament(0, new SquadData { AircraftType = 1 });
        Assert.True(lobby.goBtnStart.Active);
    }

    [Fact]
    public void A_challenge_that_came_to_nothing_leaves_the_lobby_the_bet_that_it_shows()
    {
        Online();
        var lobby = Open<PopupMainPvP1v1>();
        lobby.OnClickBtnBetMax();
        Say(new SCPvPInvite { status = InviteNews.INVITED, player = new() { code = "2", name = "Bob" } });
        World.Run(1);
        Assert.IsType<PopupPVPInvite>(Glance.Top).ButtonGo();
        Say(new SCPvPConfirm { status = SCMessage.ERROR });
        World.Run(1);
        Assert.Equal((true, lobby.GetBettingMin()), (lobby.lBettingMin.Object.Parent!.Need<Button>().Selected, OrrinCacheGame.GetBettingAmountPvP()));
    }

    [Fact]
    public void An_open_invitation_keeps_its_own_data_and_outlasts_the_withdrawal_of_another()
    {
        Online();
        Say(new SCPvPInvite { status = InviteNews.INVITED, player = new() { code = "2", name = "Bob" } });
        World.Run(1);
        foreach (var flag in new[] { SCCoopPvPNotify.FLAG_ON, SCCoopPvPNotify.FLAG_OFF })
            Say(new SCCoopPvPNotify { roomId = "other", flag = flag, gold = 100 });
        World.Run(1);
        Server.Heard.Clear();
        Assert.IsType<PopupPVPInvite>(Glance.Top).ButtonGo();
        World.Run(1);

        var answer = Assert.Single(Server.Heard, said => said.Event.Contains("confirm", StringComparison.Ordinal));
        Assert.Equal((Names.PVP_INVITE_CONFIRM, "2", MatchRequest.ACCEPT),
            (answer.Event, answer.Body.GetProperty("code").GetString(), answer.Body.GetProperty("confirm").GetInt32()));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Ranks_are_those_of_duels_again_when_the_lobby_of_teams_has_closed(bool byPurse)
    {
        Online();
        var lobby = Open<PopupMainPvP2v2>();
        Assert.Equal(ExtraPopup._2v2, OnlineManagerYarrokm.Current!.currentExtraPopup);
        if (byPurse) HomeWays.CloseAll();
        else lobby.OnClickBtnBack();
        Assert.Equal(ExtraPopup.home, OnlineManagerYarrokm.Current.currentExtraPopup);
    }

    [Fact]
    public void A_challenge_that_has_lapsed_leaves_the_screen()
    {
        Online();
        foreach (var status in new[] { InviteNews.INVITED, InviteNews.TIMEOUT })
        {
            Say(new SCPvPInvite { status = status, player = new() { code = "2", name = "Bob" } });
            World.Run(1);
            Assert.Equal(status == InviteNews.INVITED, Glance.Top is PopupPVPInvite);
        }
    }

    [Fact]
    public void An_invitation_that_is_accepted_as_the_line_breaks_stays_open()
    {
        Online();
        Say(new SCPvPInvite { status = InviteNews.INVITED, player = new() { code = "2", name = "Bob" } });
        World.Run(1);
        var invitation = Assert.IsType<PopupPVPInvite>(Glance.Top);
        Server.Break();
        invitation.ButtonGo();
        World.Run(1);
        Assert.Same(invitation, Glance.Top);
    }

    [Fact]
    public void Of_an_opponents_squads_only_the_ships_tell_that_they_are_merged()
    {
        Online();
        var merged = new[] { HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings }.Select(shelf => shelf.Types.First(type => shelf.TierOf(type) == 2))
            .ToArray();
        var view = Templates.Spawn(nameof(SquadPvP), PopupRegistry.Current!.Object).Need<SquadPvP>();
        view.Show(new() { squads = [new() { AircraftType = merged[0], LeftDroneType = merged[1], WingType = merged[2] }] });
        string[] backgrounds = [FirstCell(), Turned(), Turned()];
        Assert.Equal([SpriteNameConst.TIER2_BG, SpriteNameConst.NORMAL_BG, SpriteNameConst.NORMAL_BG], backgrounds);

        string FirstCell() => view.Object.GetAll<HangarItem>()[0].sBG.Sprite;

        string Turned()
        {
            view.ClickArrowRight();
            return FirstCell();
        }
    }

    [Fact]
    public void Late_answers_to_claims_pay_each_its_own_chest_without_the_screen()
    {
        Online();
        CachePvp.PlayerLevel.trophy = 10;
        Say(new SCPvPRewardInfoEvent { info = new() { rewardInfos = [new(ItemTypeEnum.Gold, 70), new(ItemTypeEnum.Gold, 70), new(ItemTypeEnum.Gold, 900),
            new(ItemTypeEnum.Gold, 900)] } });
        foreach (var index in new[] { 0, 0, 1 }) DuelClaims.AskForChest(index);
        Assert.Equal(2, Asked(Names.PVP_CLAIM_DAILY_REWARD));
        foreach (var (index, status) in new[] { (1, SCMessage.ERROR), (0, SCMessage.SUCCESS), (0, SCMessage.SUCCESS) })
            Say(new SCClaimPvpDailyReward { index = index, status = status });
        Assert.Equal(1070, CachePvp.GetGold());
        Assert.Equal([0], CachePvp.PlayerLevel.claimReward);
    }

    [Fact]
    public void A_new_ranks_gift_opens_over_the_opening_lobby_and_is_given_once()
    {
        Online();
        PopupRegistry.Current!.GetPopup<PopupMainPvP1v1>()!.ShowPopup();
        while (Asked(Names.SCENE_LOADED) == 0) World.Step();
        var gift = new SCNotifyMessage
        {
            messageId = "rank 2", type = 100, message = "Silver", promotionItems = [new() { itemIndex = (int)ItemTypeEnum.Gold, volume = 70 }]
        };
        Say(gift);
        World.Run(3);
        Assert.IsType<PopupNotify>(Glance.Top).ButtonYes();
        World.Run(3);

        // The server has not heard of it, and tells it once more.
        Say(gift);
        World.Run(3);
        Assert.Equal((1070, 2), (CachePvp.GetGold(), Asked(Names.NOTIFY_CLICK)));
        Assert.IsNotType<PopupNotify>(Glance.Top);
    }

    [Fact]
    public void The_ban_for_failed_loads_ends_with_its_day_for_good()
    {
        const long Day = 86_400_000;
        Assert.False(ConnectManager.IsBanned(Day));
        CachePvp.numberCantConnect = 1000;
        Assert.Equal([true, false, false], new[] { Day + 1, 2 * Day, 2 * Day + 1 }.Select(ConnectManager.IsBanned));
    }

    private static RoomInfo Room(int bet) => new() { playerResults = [new() { code = Me, goldBet = bet }, new() { code = "2", goldBet = bet }] };

    private static List<Player> Players(int count) => [.. Enumerable.Range(1, count).Select(seat => new Player
    {
        code = seat == 1 ? Me : $"{seat}", name = $"Pilot {seat}", playerLevel = new(),
        profile = new() { squads = [new() { AircraftType = 1 }], selectedShip = 1, listAirCraft = [1], listLevelPlane = [1], listRankPlane = [1] },
    })];

    private static InGamePvP AwaitLevel()
    {
        Assert.True(new PlayerHand().WaitUntil(() => InGamePvP.Instance != null && !LoadingSceneManager.IsCovering, 30), new Glance().Screen);
        return InGamePvP.Instance!;
    }

    private InGamePvP Duel()
    {
        Online();
        Say(new SCFindOpponent { bet = 500, players = Players(2) });
        Say(new SCWaitForReady
        {
            roomId = "room", map = 1, playTime = 120, players = Players(2), waveCacheIndex = 99, pLevel = [1], minTier = 1, minPower = 15
        });
        return AwaitLevel();
    }

    /// <summary>Runs until the first enemy is there, and answers the teammate's code.</summary>
    private int Teams()
    {
        Online();
        List<CoopPvPPlayerData> members = [.. Players(4).Select(player => new CoopPvPPlayerData { player = player, goldBet = 300 })];
        var room = new CoopPvPRoomData
        {
            id = "room", state = CoopPvPRoomData.WAIT_FOR_READY, map = 1, playTime = 120, pLevel = [1], minTier = 1, minPower = 15, players = members,
            teams = [.. members.Chunk(2).Select((pair, index) => new CoopPvPTeamData { index = index, members = [.. pair] })],
        };
        Say(new SCCoopPvPMatching());
        Say(new SCCoopPvPRoomInfo { data = room });
        AwaitLevel();
        room.state = CoopPvPRoomData.START;
        for (var i = 0; i < 2; i++) Say(new SCCoopPvPRoomInfo { data = room });
        Assert.Equal(700, CachePvp.GetGold());
        Assert.True(new PlayerHand().WaitUntil(() => CoopEnemies.Met.Count > 0, 30));
        return CachePvp.MyTeammateCode;
    }
}
