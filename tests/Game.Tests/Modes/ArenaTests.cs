/*
 * Checks the arena popup: the order of its tiles, the notices that it and the home screen show,
 * and the ways between it, its lobbies, match results and the friends popups. The tests go online,
 * use Say to deliver server messages, let the world run and read the popups. Small helpers turn
 * the screen into values that can be compared. Dots and Calls open the arena and press back
 * themselves, so they start from home and end there.
 */
namespace Quorvel.Game.Tests.Modes;

public class ArenaTests : OnlineTest
{
    [Fact]
    public void What_stands_under_a_finger_stays_there_until_the_arena_opens_again()
    {
        Online();
        var arena = Open<PopupExtra>();
        var before = Places();
        // The tournament starts running while the arena is open. The tiles may move only once the
        // arena has been closed and opened again.
        Say(new SCMegaTournament { tournament = new EventInfo { startTimeRemain = 0, endTimeRemain = 900, totalReward = 3 } });
        World.Run(0.5);
        Assert.Equal(before, Places());

        PressBack();
        Open<PopupExtra>();
        Assert.NotEqual(before, Places());
        Say(new SCMegaTournament { tournament = new EventInfo { startTimeRemain = 900 } });
        World.Run(0.5);

        // Heights are listed in the fixed order of listMenu, so tiles that swap places give a
        // different array. The popup from the first opening is read after the second too, so both
        // must be the same object.
        float[] Places() => [.. arena.listMenu.Select(tile => tile.LocalPosition.Y)];
    }

    [Fact]
    public void Two_tournaments_that_run_keep_their_places_from_visit_to_visit()
    {
        Online();
        Say(new SCCoopPvPTournamentInfo { info = new() { state = PvP2vs2TournamentInfo.START, endTimeRemain = 900 } });
        var arena = Open<PopupExtra>();
        var before = Places();
        // The second tournament starts after the first was placed, and reopening must not push the
        // first from its place.
        Say(new SCMegaTournament { tournament = new EventInfo { endTimeRemain = 900, totalReward = 3 } });
        PressBack();
        Open<PopupExtra>();
        Assert.Equal(before, Places());
        Say(new SCMegaTournament { tournament = new EventInfo { startTimeRemain = 900 } });

        float[] Places() => [.. arena.listMenu.Select(tile => tile.LocalPosition.Y)];
    }

    [Fact]
    public void What_a_lobby_has_for_the_player_shows_at_home_and_on_its_tile_until_it_is_taken()
    {
        Online();
        // The values stand for home, the tile of the duels and that of two against two.
        Assert.Equal((false, false, false), Dots());

        Say(new SCPvpSeasonRewardInfo { hasPrize = true });
        Assert.Equal((true, true, false), Dots());
        Say(new SCPvPSessionRewardedClaim());
        Assert.Equal((false, false, false), Dots());

        Say(new SCCoopPvPTournamentInfo { info = new(), hasPrize = true });
        Assert.Equal((true, false, true), Dots());
        Say(new SCCoopPvPSeasonRewardedClaim());
        Assert.Equal((false, false, false), Dots());

        RewardInfo gold = new(ItemTypeEnum.Gold, 70);
        // The stages are at 5 and 10 trophies and the player has 7, so only the first chest, index
        // 0, can be taken.
        Say(new SCPvPRewardInfoEvent { info = new() { rewardStage = [5, 10], rewardInfos = [gold, gold, gold, gold] } });
        Say(new SCCheckPvpNewDay { playerLevel = new() { trophy = 7 } });
        Assert.Equal((true, true, false), Dots());

        // The tile lets nobody in who cannot pay the least stake.
        CachePvp.SetGold(99, Why_SourceSink.Pvp, Where_SourceSink.StartGame);
        Assert.Equal((false, false, false), Dots());
        // The chest was not taken in the meantime, so the notices return with the gold.
        CachePvp.SetGold(1000, Why_SourceSink.Pvp, Where_SourceSink.StartGame);
        Assert.Equal((true, true, false), Dots());

        // The chest is asked for before the server's answer arrives, in the order of a real claim.
        // With the first chest gone and the second out of reach, nothing is left to show.
        DuelClaims.AskForChest(0);
        Say(new SCClaimPvpDailyReward { index = 0 });
        Assert.Equal((false, false, false), Dots());
    }

    [Fact]
    public void Bets_call_until_they_were_seen_and_prizes_until_they_are_taken()
    {
        Online();
        Say(new SCPvpCompetitionInfo { canBet = true });
        Assert.Equal((true, "B_PvpCompetition"), Calls());
        // Having seen the bets silences only the bets. Won bets and a prize must still call below,
        // although the popup stays marked as seen.
        SeenToday.Add(nameof(PopupPvpCompetitionGuess));
        Say(new SCPvpCompetitionInfo { canBet = true });
        Assert.Equal((false, ""), Calls());
        foreach (var prize in (SCPvpCompetitionInfo[])[new() { hasWonBets = true }, new() { hasPrize = true }])
        {
            Say(prize);
            Assert.Equal((true, "B_PvpCompetition"), Calls());
        }
        // The empty message clears the competition's prize first, so that only the tournament's
        // tile is left to call.
        Say(new SCPvpCompetitionInfo());
        Say(new SCMegaTournament { hasPrize = true });
        Assert.Equal((true, "B_Tournament"), Calls());

        // Home is read before the arena covers it. The names of the lit tiles are joined, so an
        // extra lit tile fails the test as well.
        static (bool, string) Calls()
        {
            var home = HomeUIManager.Instance!.PopupHome.btnExtra.Object.Find("notice")!.Active;
            var tiles = Open<PopupExtra>().listMenu.Where(tile => tile.Find("notice")?.Active == true).Select(tile => tile.Name);
            var seen = (home, string.Join(' ', tiles));
            PressBack();
            World.Run(1);
            return seen;
        }
    }

    [Theory]
    [InlineData(MatchKind.Duel, typeof(PopupMainPvP1v1))]
    [InlineData(MatchKind.Tournament, typeof(PopupTournament))]
    public void From_a_match_the_arrow_leads_over_its_lobby_to_the_arena(int kind, Type lobby)
    {
        Online();
        // The kind of match must be set before the result opens, as it decides which lobby the
        // arrow leads to.
        CachePvp.cachedTypePvp = kind;
        Open<WinLosePvP>().OnClickBtnBack();
        World.Run(2);
        Assert.IsType(lobby, PopupStack.Peek());
        PressBack();
        World.Run(2);
        Assert.IsType<PopupExtra>(PopupStack.Peek());
    }

    [Theory]
    [InlineData(MatchKind.Duel, true)]
    [InlineData(MatchKind.Tournament, false)]
    public void A_result_shows_squads_and_win_rates_only_where_they_count(int kind, bool isShown)
    {
        Online();
        CachePvp.cachedTypePvp = kind;
        var result = Open<WinLosePvP>();
        Assert.Equal((isShown, isShown), (result.squadPvPs[0].Object.Active, result.lWinratePlayer.InPlay));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(0, false)]
    public void A_tournaments_result_tells_of_the_next_reward_while_there_is_one(int wins, bool isTold)
    {
        Online();
        CachePvp.cachedTypePvp = MatchKind.Tournament;
        // The result is stored before the popup opens, since the check reads it right after
        // opening.
        CachePvp.MyResult = new() { result = PlayerResult.WIN, tournamentInfo = new() { nextRewardIn = wins } };
        Assert.Equal(isTold, Open<WinLosePvP>().gTournament.Active);
    }

    [Fact]
    public void Its_clocks_run_and_it_asks_again_once_a_broken_line_is_back()
    {
        // The wall clock starts at a fixed moment and advances with Time.RealNow, so the machine's
        // own date plays no part.
        var (now, began) = (new DateTime(2026, 3, 4, 18, 0, 0, DateTimeKind.Utc), Time.RealNow);
        WallClock.Set(() => now.AddSeconds(Time.RealNow - began));
        Online();
        var arena = Open<PopupExtra>();
        // 3700 seconds are 1 hour, 1 minute and 40 seconds. Under three seconds pass, so the
        // minute stays the same and the text changes only if it shows seconds.
        Say(new SCPvpCompetitionInfo { timeRemain = 3700 });
        World.Run(0.2);
        var before = arena.lTimePvpCompetition.Text;
        World.Run(2.5);
        Assert.NotEqual(before, arena.lTimePvpCompetition.Text);

        // Earlier requests are dropped, so that the count covers only what the renewed login sets
        // off.
        Server.Heard.Clear();
        Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED);
        Assert.Equal(1, Asked(Net.Events.MEGA_TOURNAMENT));
    }

    [Fact]
    public void A_duel_whose_answer_was_lost_can_be_asked_for_again()
    {
        Online();
        var arena = Open<PopupExtra>();
        // The presses come at 0, 1, 2 and 7 seconds. The first one asks, the next two are held
        // back while an answer is awaited, and the one at 7 seconds asks a second time.
        foreach (var (seconds, asked) in ((double, int)[])[(1, 1), (1, 1), (5, 1), (1, 2)])
        {
            arena.OnClickBtnPvP();
            World.Run(seconds);
            Assert.Equal(asked, Asked(Net.Events.CAN_PLAY_PVP));
        }
    }

    [Fact]
    public void Home_does_not_show_between_the_arena_and_a_lobby()
    {
        Online();
        PopupBase arena = Open<PopupExtra>(), lobby = PopupRegistry.Current!.GetPopup<PopupMainPvP1v1>()!;
        lobby.ShowPopupReplace(canBack: true);
        WatchUntil(lobby);
        lobby.OnClickBtnBack();
        WatchUntil(arena);

        void WatchUntil(PopupBase next)
        {
            // Thirty steps of a sixtieth make half a second. At each step one of the two pages
            // must be active and fully opaque, or home would show through.
            for (var step = 0; step < 30; step++)
            {
                World.Run(1 / 60.0);
                Assert.Contains([arena, lobby], page => page.Object.ActiveInTree && page.uiPanel.Alpha == 1);
            }
            Assert.Same(next, PopupStack.Peek());
        }
    }

    [Fact]
    public void The_coop_tile_is_there_and_leads_on_where_the_mode_is()
    {
        Online();
        Assert.False(Open<PopupExtra>().coOpTile.Active);
        _ = Scenes.Load("UIPVP");
        World.Run(2);
        // The arena is taken from the stack and not opened, so it has to come back by itself after
        // the new scene has loaded.
        var arena = Assert.IsType<PopupExtra>(PopupStack.Peek());
        Assert.True(arena.coOpTile.Active);
        arena.OnClickBtnCoOp();
        Assert.Equal((false, true), (arena.Object.Active, Scenes.Find<PopupMainPvP>()!.InPlay));
    }

    [Fact]
    public void Whoever_has_no_friends_is_led_to_the_search_and_back()
    {
        Online();
        var invite = Open<PopupInviteFriends>();
        Say(new SCMyFriends());
        World.Run(0.5);
        Assert.Equal((false, true, true), (invite.btnSend.Active, invite.btnFind.Active, invite.lNoFriends.Active));

        Tap(invite.btnFind.Need<Button>());
        World.Run(1);
        Assert.True(Assert.IsType<PopupFriendsRequest>(PopupStack.Peek()).addFriendTab.Active);

        PressBack();
        // One friend arrives while the popup is still open, and the button for finding friends
        // must give way to the one for sending.
        Say(new SCMyFriends { total = 1, players = [new Player { code = "7", name = "Bob" }] });
        World.Run(0.5);
        Assert.Same(invite, PopupStack.Peek());
        Assert.Equal((true, false), (invite.btnSend.Active, invite.btnFind.Active));

        // The computer comes first because Asked counts over the whole test: no invitation for the
        // computer, then one for the human.
        foreach (var isComputer in new[] { true, false })
        {
            CachePvp.Opponent = new Player { code = "7", isComputer = isComputer };
            invite.bSend();
            World.Run(0.5);
            Assert.Equal(isComputer ? 0 : 1, Asked(new CSPvPInvite("7").GetEvent()));
        }
    }

    /// <summary>At home, on the tile of the duels, on that of two against two.</summary>
    private static (bool, bool, bool) Dots()
    {
        // Home is read before the arena opens over it.
        var home = HomeUIManager.Instance!.PopupHome.btnExtra.Object.Find("notice")!.Active;
        var tiles = Open<PopupExtra>().listMenu;
        var seen = (home, tiles[0].Find("notice")!.Active, tiles[1].Find("notice")!.Active);
        PressBack();
        // The second lets the arena finish closing before the next message or call.
        World.Run(1);
        return seen;
    }
}
