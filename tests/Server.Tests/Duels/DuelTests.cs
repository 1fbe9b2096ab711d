using Quorvel.Game.Modes;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public sealed class DuelTests : MatchTest
{
    [Theory]
    [InlineData(500, 500, FindState.WAITING)]
    [InlineData(500, 499, FindState.NOT_ENOUGH_MONEY)]
    [InlineData(123, 1000, FindState.NOT_ENOUGH_MONEY)]
    [InlineData(-500, 1000, FindState.NOT_ENOUGH_MONEY)]
    public async Task A_search_needs_a_bet_of_the_list_and_the_gold_for_it(int bet, int gold, FindState state)
    {
        var ann = await Join("Ann", gold);
        await Search(ann, bet);
        Assert.Equal([((int)state, bet)], Heard<SCFindOpponent>(ann).Select(answer => (answer.status, answer.bet)));
    }

    /// <summary>Its own way there is closed too; whoever is asked by others would not pass it.</summary>
    [Fact]
    public async Task A_game_whose_matches_had_other_rules_is_told_of_the_new_version_and_asked_by_nobody()
    {
        var (ann, older) = (await Join("Ann"), await Join("Bob", version: "1.0"));
        foreach (var line in (TestLine[])[ann, older]) await Search(line, 500);
        Assert.Equal([((int)FindState.WAITING, null)], Heard<SCFindOpponent>(ann).Select(answer => (answer.status, answer.message)));
        Assert.Equal(["A new version is ready. Update to keep flying!"], Heard<SCFindOpponent>(older).Select(answer => answer.message));
        await Say(ann, Events.CANCEL_FIND_OPPONENT);

        await Befriend(ann, older);
        await Say(ann, Events.PVP_INVITE, new { code = $"{older.Player}" });
        Assert.Equal([InviteNews.BUSY], Heard<SCPvPInvite>(ann).Select(news => news.status));
        Assert.Empty(Heard<SCPvPInvite>(older));

        // A host may see it otherwise.
        await Meeting.Restart(meanwhile: () => File.WriteAllText(Path.Combine(Meeting.Folder, "version_config.json"), """{ "configs": [] }"""));
        older = await Join("Bob", version: "1.0");
        await Search(older, 500);
        Assert.Equal([(int)FindState.WAITING], Heard<SCFindOpponent>(older).Select(answer => answer.status));
    }

    [Fact]
    public async Task In_the_tournament_it_meets_only_its_like()
    {
        var (ann, older, another) = (await Join("Ann"), await Join("Bob", version: "1.0"), await Join("Cat", version: "1.0"));
        foreach (var line in (TestLine[])[ann, older, another])
            await Say(line, Events.FIND_OPPONENT, new { type = MatchKind.Tournament, power = 100, tier = 1 });
        Assert.Equal(["Bob", "Cat"], (await Hear<SCWaitForReady>(older)).players.Select(player => player.name).Order());
        Assert.Empty(Heard<SCWaitForReady>(ann));
    }

    [Fact]
    public async Task Equal_bets_meet_with_one_checked_plan_and_the_weaker_one_s_strength()
    {
        var (ann, bob, cat) = (await Join("Ann"), await Join("Bob"), await Join("Cat"));
        await Say(ann, Events.FIND_OPPONENT,
            new { goldBet = 500, waveCacheIndex = 99, waveCacheData = """{"miniDatas":[{"index":77}]}""", power = 80, tier = 1 });
        await Search(cat, 300);
        await Say(bob, Events.FIND_OPPONENT, new { goldBet = 500, waveCacheIndex = 99, power = 40, tier = 1 });

        var (hers, his) = (await Hear<SCWaitForReady>(ann), await Hear<SCWaitForReady>(bob));
        Assert.Equal((hers.roomId, hers.waveCacheData, PvPDataHelper.HighestCache, 40), (his.roomId, his.waveCacheData, his.waveCacheIndex, his.minPower));
        Assert.DoesNotContain("77", hers.waveCacheData, StringComparison.Ordinal);
        Assert.Empty(Heard<SCWaitForReady>(cat));
    }

    [Theory]
    [InlineData(1, 112)]
    [InlineData(150, 150)] // what was upgraded since the save came up
    public async Task Nobody_gets_weaker_enemies_than_the_squads_in_the_save_call_for(int power, int met)
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Field(ann, 112, 112);
        await Say(ann, Events.FIND_OPPONENT, new { goldBet = 500, power, tier = 1 });
        await Say(bob, Events.FIND_OPPONENT, new { goldBet = 500, power = 420, tier = 1 });
        Assert.Equal(met, (await Hear<SCWaitForReady>(bob)).minPower);
    }

    [Theory]
    [InlineData(MatchKind.Duel, 90, 1, 0.8)]
    [InlineData(MatchKind.Duel, 420, 1, 1.6)]
    [InlineData(MatchKind.Duel, 420 + 210, 2, 1.6)] // a merged ship of level 210
    [InlineData(MatchKind.Tournament, 420, 1, 26)]
    public async Task Strong_ships_meet_tougher_waves_but_in_the_tournament_all_meet_the_same(int type, int power, int tier, double first)
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        foreach (var line in (TestLine[])[ann, bob]) await Say(line, Events.FIND_OPPONENT, new { type, goldBet = 500, power, tier });
        Assert.Equal(first, (await Hear<SCWaitForReady>(ann)).pLevel[0], 3);
    }

    [Fact]
    public async Task A_score_only_rises_within_reason_and_the_higher_one_wins_rating_and_trophies()
    {
        var (ann, bob) = await Duel();
        await Say(ann, Events.SCORE, new { score = 300, wave = 0 });
        foreach (var score in (int[])[200, 100, 102_732, int.MaxValue]) await Say(bob, Events.SCORE, new { score, wave = -1 });
        await Pass(119);
        Assert.Empty(Heard<SCEndGame>(ann));
        await Pass(1);

        Assert.Equal([(1, 300, 1012, 12), (-1, 200, 988, 3)], Heard<SCEndGame>(bob).Single()
            .infos.Select(one => (one.result, one.score, one.playerLevel!.elo, one.trophy)));
        var record = await RecordOf(ann);
        Assert.Equal((1012, 12, 1), (record.playerLevel!.elo, record.playerLevel.trophy, record.win));
        var (won, lost, idle) = (await ToldRank(ann), await ToldRank(bob), await ToldRank(await Join("Cat")));
        Assert.True(won > 0 && won < lost && idle == 0, $"{won} {lost} {idle}");

        Task<int> ToldRank(TestLine line) => Meeting.Get(server => Account.Find(server.Players, line.Player)!.ForGame(server).ranking);
    }

    [Theory]
    [InlineData(5, 0, 0, 45_000, false)]
    [InlineData(100, 100, 0, 45_000, true)] // as far as the ships that the match is made for
    [InlineData(100, 100, 0, 60_000, false)]
    [InlineData(100, 100, 15, 60_000, true)]
    [InlineData(100, 100, 15, 75_000, false)]
    [InlineData(100, 300, 0, 75_000, true)]
    public async Task A_score_counts_up_to_what_the_squad_in_the_save_can_fly_whatever_power_the_game_claims(int ship, int helpers, int stars, int score,
        bool counts)
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Field(ann, ship, helpers, stars);
        foreach (var line in (TestLine[])[ann, bob]) await Search(line);
        await Begin(ann, bob);
        await Fly((ann, score));
        Assert.Equal(counts, Heard<SCEndGame>(ann).Single().infos[0].score == score);
    }

    /// <summary>The pilot flies 47,000 points with such squads, and 58,000 when all goes well.</summary>
    [Theory]
    [InlineData(58_000, true, PlayerResult.WIN)]
    [InlineData(77_048, true, PlayerResult.LOSE)]
    [InlineData(77_048, false, PlayerResult.LOSE)]
    [InlineData(58_000, false, PlayerResult.LOSE)] // a good one, but nothing led up to it
    public async Task A_made_up_score_loses_against_a_flown_one(int score, bool grows, int result)
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        foreach (var line in (TestLine[])[ann, bob])
        {
            await Field(line, 112, 112);
            await Say(line, Events.FIND_OPPONENT, new { goldBet = 500, power = 112, tier = 1 });
        }
        await Begin(ann, bob);
        await Fly(grows ? [(ann, score), (bob, 47_000)] : [(bob, 47_000)], last: () => Say(ann, Events.SCORE, new { score }));
        Assert.Equal([result, -result], Heard<SCEndGame>(bob).Single().infos.Select(one => one.result));
    }

    [Fact]
    public async Task A_flight_that_is_a_little_better_than_any_before_is_cut_and_not_forgotten()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        foreach (var line in (TestLine[])[ann, bob])
        {
            await Field(line, 112, 112);
            await Say(line, Events.FIND_OPPONENT, new { goldBet = 500, power = 112, tier = 1 });
        }
        await Begin(ann, bob);
        await Fly((ann, 71_500));
        Assert.InRange(Heard<SCEndGame>(ann).Single().infos[0].score, 66_000, 70_500);
    }

    [Fact]
    public async Task What_the_last_shots_hit_counts_for_the_fallen_and_nothing_after_that()
    {
        var (ann, bob) = await Duel();
        await Pass(30);
        await Score(ann, 300);
        await Say(ann, Events.PLAYER_DIED);
        await Pass(1);
        await Score(ann, 340);
        await Pass(9);
        await Score(ann, 400);
        await Score(bob, 320);
        await Say(bob, Events.PLAYER_DIED);
        await Pass(1);
        await Score(bob, 330);
        await Pass(1);
        Assert.Equal([(1, 340), (-1, 330)], Heard<SCEndGame>(bob).Single().infos.Select(one => (one.result, one.score)));

        static Task Score(TestLine line, int score) => Say(line, Events.SCORE, new { score });
    }

    /// <summary>Their reports wait on the lines meanwhile, and the games may be on their way home.</summary>
    [Fact]
    public async Task A_host_that_stands_still_at_the_end_still_hears_what_both_have_flown()
    {
        var (ann, bob) = await Duel();
        await Pass(110);
        await Say(ann, Events.SCORE, new { score = 200 });
        await Pass(17);
        await Say(ann, Events.SCORE, new { score = 400 });
        await Say(ann, Events.SCENE_LOADED, new { sceneIndex = CSSceneLoaded.SCENE_PVP_MAIN });
        await Say(bob, Events.SCORE, new { score = 300 });
        Assert.Empty(Heard<SCEndGame>(bob));
        await Pass(1);

        Assert.Equal([(1, 400), (-1, 300)], Heard<SCEndGame>(bob).Single().infos.Select(one => (one.result, one.score)));
    }

    [Fact]
    public async Task A_match_at_home_goes_on_where_it_stood_when_the_machine_has_slept()
    {
        await Meeting.Restart(asBuiltIn: true);
        var ann = await Join("Ann");
        await Search(ann);
        await Pass(3);
        await Say(ann, Events.PLAYER_READY);
        for (var part = 0; part < 4; part++) await Pass(15);
        Heard<SCPvpTimeRemaining>(ann);
        await Meeting.Pass(TimeSpan.FromHours(9));
        Assert.Equal(60, Heard<SCPvpTimeRemaining>(ann).Single().amount);

        for (var part = 0; part < 3; part++) await Pass(15);
        Assert.Empty(Heard<SCEndGame>(ann));
        await Pass(15);
        Assert.Single(Heard<SCEndGame>(ann));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task Who_leaves_or_loses_the_line_has_lost_whatever_the_score(bool saysSo)
    {
        var (ann, bob) = await Duel();
        await Say(ann, Events.SCORE, new { score = 200 });
        await (saysSo ? Say(ann, Events.PLAYER_OUT) : ann.Leave());

        Assert.Equal([(-1, 0), (1, 12)], (await Hear<SCEndGame>(bob)).infos.Select(one => (one.result, one.trophy)));
        Assert.Empty(Heard<SCEndGame>(ann));
    }

    [Theory]
    [InlineData("the host crashes", "0 0", "0 0")]
    [InlineData("the host stops", "0 0", "0 0")]
    [InlineData("Bob leaves", "1 12", "-1 -12")]
    [InlineData("Bob scores", "", "1 12")]
    public async Task A_login_tells_what_the_last_match_owes(string end, string toAnn, string toBob)
    {
        var (ann, bob) = await Duel();
        Assert.Empty(Heard<SCMatchOwed>((await TestLine.Register(Meeting.Server, "the-device-of-Ann     ", before: ann)).Line));
        await Say(bob, Events.SCORE, new { score = 200 });
        await (end switch { "the host stops" => Task.WhenAll(ann.EndWithHost(), bob.EndWithHost()), "Bob leaves" => bob.Leave(), "Bob scores" => Pass(120),
            _ => Task.CompletedTask });
        await Meeting.Restart();

        Assert.Equal((toAnn, toBob), (await Owed("Ann"), await Owed("Bob")));

        async Task<string> Owed(string name) => string.Concat(Heard<SCMatchOwed>(await Join(name)).Select(news => $"{news.result} {news.ratingChange}"));
    }

    [Fact]
    public async Task Of_many_matches_the_latest_are_owed()
    {
        for (var duel = 0; duel < 3; duel++) await (await Duel()).Item2.Leave();
        _ = await Duel();
        await Meeting.Restart();
        Assert.Equal([1, 1, 0], Heard<SCMatchOwed>(await Join("Ann")).Select(owed => owed.result));
    }

    [Fact]
    public async Task Who_is_back_before_the_old_line_is_given_up_hears_there_that_the_duel_is_won()
    {
        var (ann, _) = await Duel();
        await Say(ann, Events.SCORE, new { score = 200 });
        var back = await Meeting.Join("Ann", before: ann);
        Assert.Empty(Heard<SCMatchOwed>(back));
        await Pass(120);
        Assert.Equal(PlayerResult.WIN, Heard<SCMatchOwed>(back).Single().result);
    }

    [Fact]
    public async Task A_won_duel_counts_towards_the_clan_s_glory_and_a_lost_one_does_not()
    {
        var (ann, bob) = await Duel();
        foreach (var line in (TestLine[])[ann, bob]) await Meeting.Get(server => server.Get<Clans>().Found(line.Player, new ClanInfo { name = "Owls" }));
        await Say(ann, Events.PLAYER_OUT);

        foreach (var (line, wins) in ((TestLine, int)[])[(ann, 0), (bob, 1)])
        {
            await Say(line, Events.CLAN_TOURNAMENT_INFO);
            Assert.Equal(wins, (await Hear<SCTournamentInfo>(line)).achievement!.items![(int)ClanDeed.DuelWin].current);
        }
    }

    [Fact]
    public async Task A_room_that_waits_in_vain_is_called_off_and_frees_its_players()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Search(ann);
        await Search(bob);
        await Say(ann, Events.PLAYER_READY);
        await Pass(60);
        Assert.Single(Heard<SCRoomDestroy>(ann));

        await Say(bob, Events.PLAYER_READY);
        Assert.Equal(SCMessage.ERROR, Heard<SCPlayerReady>(bob).Single().status);
        await Search(ann);
        Assert.Equal((int)FindState.WAITING, Heard<SCFindOpponent>(ann).Single().status);
    }

    [Fact]
    public async Task A_computer_pilot_takes_the_seat_after_twenty_seconds_and_finishes_when_the_player_is_down()
    {
        var ann = await Join("Ann");
        await Join("Bob");
        await Search(ann);
        await Pass(19);
        Assert.Empty(Heard<SCWaitForReady>(ann));
        await Pass(1);
        await Say(ann, Events.PLAYER_READY);
        await Pass(30);
        var early = Heard<SCScore>(ann).Last().score;
        await Say(ann, Events.PLAYER_DIED);
        await Pass(5);

        var results = Heard<SCEndGame>(ann).Single().infos;
        Assert.Equal(PlayerResult.LOSE, results[0].result);
        Assert.InRange(results[1].score, 3 * early, 8 * early + 8);
    }

    [Theory]
    [InlineData(209, 209)]
    [InlineData(1, 10)] // the weakest pilot's own
    public async Task Computer_pilots_show_ships_no_weaker_than_the_player_s(int ship, int least)
    {
        var ann = await Join("Ann");
        await Field(ann, ship, helpers: 0);
        await Search(ann);
        await Pass(20);
        var pilot = Heard<SCWaitForReady>(ann).Single().players![1];
        Assert.InRange(pilot.profile!.listLevelPlane![pilot.profile.selectedShip - 1], least, Math.Max(ship, 180));
    }

    [Fact]
    public async Task A_steady_player_wins_about_half_against_computer_pilots()
    {
        var (ann, won) = (await Join("Ann"), 0);
        for (var match = 0; match < 110; match++)
        {
            await Search(ann);
            await Pass(20);
            await Say(ann, Events.PLAYER_READY);
            await Fly((ann, 30_000));
            // The first ones only find her pace.
            if (Heard<SCEndGame>(ann).Single().infos[0].result == PlayerResult.WIN && match >= 10) won++;
        }
        // Six deviations either way.
        Assert.InRange(won, 20, 80);
    }

    [Fact]
    public async Task An_offer_goes_to_the_first_who_takes_it_and_is_withdrawn_from_the_others()
    {
        var (ann, bob, cat, dan) = (await Join("Ann"), await Join("Bob"), await Join("Cat"), await Join("Dan"));
        foreach (var line in new[] { bob, cat, dan }) await Change(line, record => record.levelValueData = "000500000000031000000000100000");
        await Say(dan, Events.SCENE_LOADED, new { sceneIndex = CSSceneLoaded.SCENE_GAMEPLAY });
        await Search(ann);
        var taking = new { confirm = MatchRequest.ACCEPT, (await Hear<SCOpponentWaitingNotify>(bob)).token };
        Assert.Empty(Heard<SCOpponentWaitingNotify>(dan));

        foreach (var line in new[] { dan, bob }) await Say(line, Events.CONFIRM_OPPONENT_FINDING_NOTIFY, taking);
        Assert.Equal(["Ann", "Bob"], (await Hear<SCWaitForReady>(ann)).players.Select(player => player.name));
        Assert.Equal([SCCoopPvPNotify.FLAG_ON, SCCoopPvPNotify.FLAG_OFF], Heard<SCOpponentWaitingNotify>(cat).Select(news => news.flag));
        await Say(cat, Events.CONFIRM_OPPONENT_FINDING_NOTIFY, taking);
        Assert.Equal(SCConfirmOpponentFidingNotify.GONE, Heard<SCConfirmOpponentFidingNotify>(cat).Single().status);
    }

    [Fact]
    public async Task Only_an_open_invitation_of_a_friend_makes_a_duel_and_it_has_nothing_at_stake()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        Task Invite() => Say(ann, Events.PVP_INVITE, new { code = $"{bob.Player}" });
        Task Accept() => Say(bob, Events.PVP_INVITE_CONFIRM, new { confirm = MatchRequest.ACCEPT, code = $"{ann.Player}" });
        await Invite();
        await Befriend(ann, bob);
        await Invite();
        await Invite();
        await Pass(15);
        await Accept();
        Assert.Equal([InviteNews.OFFLINE, InviteNews.INVITING, InviteNews.DUPLICATE, InviteNews.TIMEOUT], Heard<SCPvPInvite>(ann).Select(news => news.status));
        Assert.Equal([InviteNews.INVITED, InviteNews.TIMEOUT], Heard<SCPvPInvite>(bob).Select(news => news.status));
        Assert.Empty(Heard<SCWaitForReady>(bob));

        await Invite();
        await Accept();
        Assert.Equal([(SCMessage.SUCCESS, 0)], Heard<SCFindOpponent>(ann).Select(answer => (answer.status, answer.bet)));
        await Begin(ann, bob);
        await Say(bob, Events.PLAYER_OUT);
        Assert.Equal([(1, 0, 1000, 0), (-1, 0, 1000, 0)],
            (await Hear<SCEndGame>(ann)).infos.Select(one => (one.result, one.goldBet, one.playerLevel!.elo, one.trophy)));
    }

    [Fact]
    public async Task Who_invited_a_partner_that_can_no_longer_pay_hears_that_there_is_no_match()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Befriend(ann, bob);
        await Say(ann, Events.COOP_PVP_INVITE, new { code = $"{bob.Player}", goldBet = 500 });
        await Change(bob, record => record.gold = 0);
        await Say(bob, Events.COOP_PVP_CONFIRM, new { confirm = MatchRequest.ACCEPT, code = $"{ann.Player}" });
        Assert.Equal([InviteNews.INVITING, InviteNews.BUSY], Heard<SCCoopPvPInvite>(ann).Select(news => news.status));
        Assert.Equal(SCCoopPvPConfirm.BUSY, (await Hear<SCCoopPvPConfirm>(bob)).status);
    }

    [Fact]
    public async Task Who_is_gone_no_longer_waits_for_an_answer_to_their_invitation()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Befriend(ann, bob);
        await Say(ann, Events.PVP_INVITE, new { code = $"{bob.Player}" });
        await ann.Leave();
        await Pass(15);
        Assert.Equal([InviteNews.INVITED, InviteNews.TIMEOUT], Heard<SCPvPInvite>(bob).Select(news => news.status));
    }

    [Fact]
    public async Task Who_took_the_friends_own_invitation_does_not_hear_that_theirs_had_no_answer()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Befriend(ann, bob);
        await Say(ann, Events.PVP_INVITE, new { code = $"{bob.Player}" });
        await Say(bob, Events.PVP_INVITE, new { code = $"{ann.Player}" });
        await Say(bob, Events.PVP_INVITE_CONFIRM, new { confirm = MatchRequest.ACCEPT, code = $"{ann.Player}" });
        await Pass(15);
        Assert.DoesNotContain(Heard<SCPvPInvite>(bob), news => news.status == InviteNews.TIMEOUT);
    }

    [Fact]
    public async Task Twelve_trophies_open_two_chests_once_and_are_gone_at_midnight()
    {
        var (ann, bob) = await Duel();
        await Say(bob, Events.PLAYER_OUT);
        foreach (var index in new[] { 0, 1, 2, 0, -1, 4 }) await Say(ann, Events.PVP_CLAIM_DAILY_REWARD, new { index });
        Assert.Equal([0, 0, 1, 1, 1, 1], Heard<SCClaimPvpDailyReward>(ann).Select(answer => answer.status));

        await Pass(12 * 3600);
        var level = Heard<SCCheckPvpNewDay>(ann).Single().playerLevel!;
        Assert.Equal((0, 0, 1012), (level.trophy, level.claimReward.Count, level.elo));
    }

    [Fact]
    public async Task The_first_rise_into_a_rank_earns_a_gift_that_the_lobby_shows_until_it_is_taken()
    {
        var lowest = Enumerable.Range(DuelLadder.FirstRating, 1000).First(rating => DuelLadder.At(rating).code == "SILVER");
        var gifts = new List<int>();
        foreach (var rating in new[] { lowest - 1, lowest - 1, lowest + 100 })
        {
            var (ann, bob) = await Duel();
            foreach (var line in new[] { ann, bob }) await Change(line, record => record.playerLevel = DuelLadder.At(rating));
            await Say(bob, Events.PLAYER_OUT);
            for (var i = 0; i < 3; i++)
            {
                await Say(ann, Events.SCENE_LOADED, new { sceneIndex = CSSceneLoaded.SCENE_PVP_MAIN });
                if (i == 1) await Say(ann, Events.NOTIFY_CLICK, new { id = 0, ok = 1 });
            }
            gifts.AddRange(Heard<SCNotifyMessage>(ann).Select(notice => notice.promotionItems.Count));
        }
        Assert.Equal([2, 2], gifts);
    }

    [Fact]
    public async Task The_gift_of_a_rank_also_waits_for_who_has_fallen_back_since()
    {
        var ann = await Join("Ann");
        await Meeting.Server.Do(() =>
        {
            foreach (var (before, after) in new[] { ("BRONZE", "SILVER"), ("SILVER", "BRONZE"), ("BRONZE", "BRONZE") })
                Meeting.Server.Get<RankGifts>().Note(ann.Player, before, after);
        });
        await Say(ann, Events.SCENE_LOADED, new { sceneIndex = CSSceneLoaded.SCENE_PVP_MAIN });
        Assert.Single(Heard<SCNotifyMessage>(ann));
    }

    /// <summary>By that name a game knows what it has taken.</summary>
    [Fact]
    public async Task The_gift_of_a_rank_keeps_its_name_and_has_another_on_another_server()
    {
        var names = new List<string?>();
        for (var server = 0; server < 2; server++)
        {
            var (ann, bob) = await Duel();
            foreach (var line in new[] { ann, bob })
                await Change(line,
                    record =>
                        record.playerLevel = DuelLadder.At(Enumerable.Range(DuelLadder.FirstRating, 1000)
                            .First(rating => DuelLadder.At(rating).code == "SILVER") - 1));
            await Say(bob, Events.PLAYER_OUT);
            for (var i = 0; i < 2; i++) await Say(ann, Events.SCENE_LOADED, new { sceneIndex = CSSceneLoaded.SCENE_PVP_MAIN });
            names.AddRange(Heard<SCNotifyMessage>(ann).Select(notice => notice.messageId));
            await Meeting.Restart(TimeSpan.FromDays(1), () => Array.ForEach(Directory.GetFiles(Meeting.Folder, "server.db*"), File.Delete));
        }

        Assert.Equal([names[0], names[0], names[^1], names[^1]], names);
        Assert.NotEqual(names[0], names[^1]);
    }

    [Fact]
    public async Task The_prize_of_a_season_waits_for_the_lobby_and_is_given_once()
    {
        var (ann, bob) = await Duel();
        await Say(bob, Events.PLAYER_OUT);
        await Meeting.Restart(TimeSpan.FromDays(14));
        ann = await Join("Ann");
        Task OpenLobby() => Say(ann, Events.SCENE_LOADED, new { sceneIndex = CSSceneLoaded.SCENE_PVP_MAIN });
        await Say(ann, Events.PVP_SEASON_REWARD_INFO);
        Assert.True(Heard<SCPvpSeasonRewardInfo>(ann).Last().hasPrize);
        await OpenLobby();
        Assert.Contains(Heard<SCPvPSessionRewardedInfo>(ann).Single().rewards, reward => reward is { rs: "Gold", ra: >= 2000 });

        // Whatever else he is paid meanwhile.
        await Meeting.Server.Do(() => OfferWallReward.Owe(Meeting.Server, ann.Player, item: 2, volume: 5));
        await Say(ann, Events.OFFERWALL_REWARD);
        for (var i = 0; i < 2; i++) await Say(ann, Events.PVP_SESSION_REWARDED_CLAIM);
        Assert.Equal([SCMessage.SUCCESS, SCMessage.ERROR], Heard<SCPvPSessionRewardedClaim>(ann).Select(answer => answer.status));
        // Nor is there one for a season without a duel.
        for (var season = 0; season < 2; season++)
        {
            await OpenLobby();
            Assert.Empty(Heard<SCPvPSessionRewardedInfo>(ann));
            await Say(ann, Events.PVP_SEASON_REWARD_INFO);
            Assert.False(Heard<SCPvpSeasonRewardInfo>(ann).Last().hasPrize);
            await Meeting.Pass(TimeSpan.FromDays(14));
        }
    }

    [Fact]
    public async Task A_third_player_watches_to_the_end_and_one_who_has_closed_the_list_hears_no_more()
    {
        var (ann, bob) = await Duel();
        var (cat, dan) = (await Join("Cat"), await Join("Dan"));
        foreach (var line in new[] { cat, dan }) await Say(line, Events.LIVE_SCORE_JOIN, new { type = MatchKind.Duel });
        Assert.Equal(["Ann", "Bob"], Heard<SCLiveScoreJoin>(dan).Single().rooms!.Single().playerResults.Select(one => one.name));
        await Say(dan, Events.LIVE_SCORE_LEAVE);
        await Say(ann, Events.SCORE, new { score = 300 });
        await Say(bob, Events.SCORE, new { score = 100 });
        await Pass(1);
        await Pass(119);

        var seen = Heard<SCLiveScore>(cat).ConvertAll(news => (news.room!.state, news.room.playerResults[0].score, news.room.playerResults[1].score));
        Assert.Equal([(RoomInfo.START, 300, 100), (RoomInfo.END, 300, 100)], seen.Distinct().TakeLast(2));
        Assert.Empty(Heard<SCLiveScore>(dan));
    }

    private static Task Search(TestLine line, int goldBet = 500) => Say(line, Events.FIND_OPPONENT, new { goldBet, power = 100, tier = 1 });

    private static async Task Begin(params TestLine[] lines)
    {
        foreach (var line in lines) await Say(line, Events.PLAYER_READY);
        foreach (var line in lines) await Hear<SCStartGame>(line);
    }

    /// <summary>Writes a squad into the player's save.</summary>
    private static Task Field(TestLine line, int ship, int helpers, int stars = 0)
    {
        int[] levels = [helpers, helpers];
        var squad = new
        {
            AircraftType = 1, LeftDroneType = helpers > 0 ? 1 : 0, RightDroneType = helpers > 0 ? 2 : 0, WingType = helpers > 0 ? 1 : 0,
            engineIndexes = new[] { 1, 1, 1, 0, 0, 0 }
        };
        string[] Engine(int type) => stars > 0 ? [$"{type}_{stars}_4_1_{type}"] : [];
        var profile = new
        {
            squads = new[] { squad }, listLevelPlane = new[] { ship }, listLevelWingmanNew = levels, listLevelWing = levels,
            listEnginesType1 = Engine(1), listEnginesType2 = Engine(2), listEnginesType3 = Engine(3)
        };
        return Say(line, Events.UPDATE_PLAYER, new { sequence = 5, player = new { name = $"Pilot {line.Player}", gold = 1000 }, clientData = new { profile } });
    }

    /// <summary>A whole duel, in which the scores grow steadily.</summary>
    private async Task Fly(params (TestLine Line, int Score)[] flights) => await Fly(flights, () => Task.CompletedTask);

    private async Task Fly((TestLine Line, int Score)[] flights, Func<Task> last)
    {
        foreach (var (seconds, flown) in ((int, int)[])[(30, 30), (30, 60), (30, 90), (29, 119)])
        {
            await Pass(seconds);
            foreach (var (line, score) in flights) await Say(line, Events.SCORE, new { score = score * flown / 119 });
        }
        await last();
        await Pass(1);
    }

    private async Task<(TestLine Ann, TestLine Bob)> Duel()
    {
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Search(ann);
        await Search(bob);
        await Begin(ann, bob);
        return (ann, bob);
    }
}
