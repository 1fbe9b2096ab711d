using Quorvel.Game.Combat;
using Quorvel.Game.Data;
using Quorvel.Game.Modes;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public sealed class CompetitionTests : MatchTest
{
    [Fact]
    public async Task Alone_a_newcomer_bets_and_a_duellist_flies_a_whole_season_to_the_title()
    {
        var ann = await Join("Ann");
        var newcomer = await Home(ann);
        Assert.Equal((0, true, 3, true),
            (newcomer.canPlay, newcomer.rank > 64, newcomer.pvpCompetitionInfo!.round,
                newcomer.old_Champion!.name!.StartsWith("[CPU]", StringComparison.Ordinal)));

        await Duelled(ann, 1300);
        await ToMonday();
        for (var round = 1; round <= 6; round++)
        {
            var home = await Home(ann);
            Assert.Equal((round, 1, 64 >> round), (home.pvpCompetitionInfo!.round, home.canPlay, home.pvpCompetitionInfo.MatchesOf(round).Count));
            await FlyAll(ann, round, home.season);
            await Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = 4, round });
            Assert.Equal(SCMessage.ERROR, Heard<SCPvpCompetitionStartLevel>(ann).Last().status);
            await Meeting.Pass(TimeSpan.FromDays(1));
        }

        var end = await Home(ann);
        Assert.Equal((7, $"{ann.Player}", 1, 10),
            (end.pvpCompetitionInfo!.round, end.pvpCompetitionInfo.Champion!.player!.code, end.rankCompetition, end.pvpCompetitionInfo.listPlayerTop!.Count));
        Assert.True(end.timeRemain > 0);
        Assert.Equal((false, false, true), await Waiting(ann));
        for (var i = 0; i < 2; i++) await Say(ann, Events.PVP_COMPETITION_UPDATE_REWARD, new { type = 1 });
        Assert.Equal([0, 2], Heard<SCPvpCompetitionUpdateReward>(ann).Select(answer => answer.status));
        Assert.Equal((false, false, false), await Waiting(ann));
        Assert.Null((await Home(ann)).rewardPreviousSeason);

        await Meeting.Pass(TimeSpan.FromDays(1));
        Assert.Equal("Ann", (await Home(ann)).old_Champion!.name);
        await Say(ann, Events.LEADERBOARD, new { type = (int)LeaderboardType.pvpCompetition });
        Assert.Equal(("Ann", 64), ((await Hear<SCLeaderBoardPvpCompetition>(ann)).listPlayers is var places ? (places![0].name, places.Count) : default));
    }

    [Fact]
    public async Task A_first_duel_in_the_midst_of_a_season_leads_to_the_bets_and_to_a_seat_on_Monday()
    {
        var ann = await Join("Ann");
        await Duelled(ann, 1300);
        Assert.Equal((3, 0), await Home(ann) is var home ? (home.pvpCompetitionInfo!.round, home.canPlay) : default);
        await ToMonday();
        Assert.Equal((1, 1), await Home(ann) is var next ? (next.pvpCompetitionInfo!.round, next.canPlay) : default);
    }

    [Theory]
    [InlineData(12000, 0, 0)]
    [InlineData(12000, 3000, 0)]
    [InlineData(3000, 12000, 2000)]
    public async Task One_good_ship_and_a_few_weak_ones_are_enough_for_the_first_round(long first, long second, long third)
    {
        var ann = await Join("Ann");
        await Duelled(ann, 1300);
        await ToMonday();
        var season = (await Home(ann)).season;
        foreach (var (play, score) in new[] { first, second, third }.Index().Where(play => play.Item > 0))
        {
            await Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = play + 1, round = 1 });
            await Say(ann, Events.PVP_COMPETITION_UPDATE_SCORE, new { score, round = 1, season, timeMatch = play + 1 });
        }
        await Meeting.Pass(TimeSpan.FromDays(1));
        Assert.Contains((await Home(ann)).pvpCompetitionInfo!.MatchesOf(2), match => match.SideOf($"{ann.Player}") != null);
    }

    [Fact]
    public async Task Who_stays_away_is_out_and_gets_the_place_s_prize_once_after_a_server_that_was_off()
    {
        var ann = await Join("Ann");
        await Duelled(ann, 1300);
        await ToMonday();
        await FlyAll(ann, 1, (await Home(ann)).season);
        await Meeting.Restart(off: TimeSpan.FromDays(3));
        ann = await Join("Ann");
        var home = await Home(ann);
        Assert.Equal(4, home.pvpCompetitionInfo!.round);
        Assert.Contains(home.pvpCompetitionInfo.MatchesOf(2), match => match.SideOf($"{ann.Player}") is { result: -1 });
        Assert.DoesNotContain(home.pvpCompetitionInfo.MatchesOf(3), match => match.SideOf($"{ann.Player}") != null);

        await Meeting.Restart(off: TimeSpan.FromDays(7));
        ann = await Join("Ann");
        var late = await Home(ann);
        Assert.InRange(late.rankCompetition, 17, 32);
        Assert.NotEmpty(late.rewardPreviousSeason!);

        await Meeting.Server.Do(() =>
            Meeting.Server.Players.Run("INSERT INTO competition_prize (player, season, place) VALUES ($0, 1, $1)", ann.Player, late.rankCompetition));
        // The first answer may have been lost with its line.
        foreach (var messageId in (string[])["first", "first", "second"]) await Say(ann, Events.PVP_COMPETITION_UPDATE_REWARD, new { type = 0, messageId });
        Assert.Equal([(0, 100), (0, 100), (2, 0)], Heard<SCPvpCompetitionUpdateReward>(ann).Select(answer => (answer.status, answer.rewards?[0].ra ?? 0)));

        // The one of an older season comes after it.
        await Home(ann);
        await Say(ann, Events.PVP_COMPETITION_UPDATE_REWARD, new { type = 0, messageId = "third" });
        Assert.Equal(0, Heard<SCPvpCompetitionUpdateReward>(ann).Single().status);
    }

    [Fact]
    public async Task Both_sides_get_the_same_maps_and_see_nothing_of_each_other_before_the_round_closes()
    {
        // The first seed meets the last.
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        await Duelled(ann, 9000);
        await Duelled(bob, 1);
        await ToMonday();
        var season = (await Home(ann)).season;
        await Say(ann, Events.PVP_COMPETITION_MAP_INFO, new { type = 0 });
        await Say(ann, Events.PVP_COMPETITION_MAP_INFO, new { type = 1, dataMaps = new[] { """{"miniDatas":[{"difficulty":1,"index":2}]}""", "nonsense" } });
        await Say(bob, Events.PVP_COMPETITION_MAP_INFO, new { type = 1, dataMaps = new[] { "{}" } });
        var (hers, his) = (Heard<SCPvpCompetitionMapInfo>(ann), Heard<SCPvpCompetitionMapInfo>(bob));
        Assert.Equal((0, 3), (hers[0].dataMaps!.Count, hers[1].dataMaps!.Count));
        Assert.Equal(hers[1].dataMaps, his.Single().dataMaps);
        Assert.All(his[0].dataMaps!, map => Assert.Equal(20, DataForLevel(map)));

        await FlyAll(ann, 1, season);
        foreach (var (isOver, seen) in ((bool, long[])[])[(false, [0, 0, 0]), (true, [Points(1), Points(1), Points(1)])])
        {
            if (isOver) await Meeting.Pass(TimeSpan.FromHours(22));
            var side = (await Home(bob)).pvpCompetitionInfo!.MatchesOf(1)[0].SideOf($"{ann.Player}")!;
            Assert.Equal((seen, isOver ? 1 : 0, isOver ? 3 : 0, 9), (side.score!.ToArray(), side.result, side.timePlay, side.aircraftUseData!.Count), Sides);
        }

        // Computer pilots keep to the rule too: each ship flies once.
        var plans = (await Home(bob)).pvpCompetitionInfo!.MatchesOf(1)
            .Select(match => match.player2!.aircraftUseData!.Select(ship => ship.aircraftType).Where(ship => ship > 0).ToList()).ToList();
        Assert.All(plans, ships => Assert.Distinct(ships));
        Assert.Contains(plans, ships => ships.Count == 3);
    }

    [Fact]
    public async Task A_score_counts_only_upwards_and_in_its_own_play_and_round_however_long_the_player_paused()
    {
        var ann = await Join("Ann");
        await Duelled(ann, 1300);
        await ToMonday();
        var season = (await Home(ann)).season;
        Task Score(int play, long score, int round = 1) => Say(ann, Events.PVP_COMPETITION_UPDATE_SCORE, new { score, round, season, timeMatch = play });
        await Score(1, 5);
        await Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = 1, round = 1 });
        await Score(1, 700);
        await Score(1, 300);
        await Score(2, 900);
        await Score(1, 900, round: 2);
        await Pass(600);
        await Score(1, 999);
        await Meeting.Pass(TimeSpan.FromHours(22));
        await Score(1, 5000);
        Assert.Equal([999, 0, 0],
            (await Home(ann)).pvpCompetitionInfo!.MatchesOf(1).Select(match => match.SideOf($"{ann.Player}")).First(side => side != null)!.score!);
    }

    /// <summary>What counts is the best that the pilot has flown with such a hangar, or less.</summary>
    [Theory]
    [InlineData(1, 10, 3_006, true)]
    [InlineData(1, 10, 30_000, false)]
    [InlineData(1, 145, 53_777, true)]
    [InlineData(1, 145, 120_000, false)]
    [InlineData(26, 240, 478_591, true)]
    [InlineData(26, 240, 2_000_000, false)]
    public async Task A_score_counts_up_to_what_the_hangar_in_the_save_can_fly(int ship, int level, long score, bool counts)
    {
        var ann = await Join("Ann");
        // The others have a level too, but are not his.
        int[] owned = new int[26], levels = [.. Enumerable.Repeat(420, 26)];
        (owned[ship - 1], levels[ship - 1]) = (1, level);
        await ann.Ask(Events.UPDATE_PLAYER,
            new { sequence = 9, player = new { name = "Ann" }, clientData = new { profile = new { listAirCraft = owned, listLevelPlane = levels } } });
        await Duelled(ann, 1300);
        await ToMonday();
        var season = (await Home(ann)).season;
        await Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = 1, round = 1 });
        foreach (var told in (long[])[900, score]) await Say(ann, Events.PVP_COMPETITION_UPDATE_SCORE, new { score = told, round = 1, season, timeMatch = 1 });
        Assert.Equal(counts ? score : 900,
            (await Home(ann)).pvpCompetitionInfo!.MatchesOf(1).Select(match => match.SideOf($"{ann.Player}")).First(side => side != null)!.score![0]);
    }

    [Fact]
    public async Task A_start_whose_answer_was_lost_may_be_asked_again_until_something_was_scored()
    {
        var ann = await Join("Ann");
        await Duelled(ann, 1300);
        await ToMonday();
        var season = (await Home(ann)).season;
        await Start();
        await Start();
        await Say(ann, Events.PVP_COMPETITION_UPDATE_SCORE, new { score = 5, round = 1, season, timeMatch = 1 });
        await Start();
        Assert.Equal([0, 0, 1], Heard<SCPvpCompetitionStartLevel>(ann).Select(answer => answer.status));
        Assert.Equal(1, await Begun());
        await Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = 2, round = 1 });
        Assert.Equal(1, await Begun());

        // Flown just before the round ends, it counts like any other.
        await Meeting.Pass(new TimeSpan(21, 54, 0));
        await Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = 2, round = 1 });
        await Meeting.Pass(TimeSpan.FromSeconds(120));
        foreach (var score in (long[])[7, -1]) await Say(ann, Events.PVP_COMPETITION_UPDATE_SCORE, new { score, round = 1, season, timeMatch = 2 });
        Assert.Equal([5, 7, 0],
            (await Home(ann)).pvpCompetitionInfo!.MatchesOf(1).Select(match => match.SideOf($"{ann.Player}")).First(side => side != null)!.score!);

        async Task<int> Begun() =>
            (await Home(ann)).pvpCompetitionInfo!.MatchesOf(1).Select(match => match.SideOf($"{ann.Player}")).First(side => side != null)!.timePlay;

        Task Start() => Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = 1, round = 1 });
    }

    [Fact]
    public async Task A_plan_holds_owned_ships_each_once_and_what_was_flown_stays()
    {
        var ann = await Join("Ann");
        await ann.Ask(Events.UPDATE_PLAYER,
            new { sequence = 9, player = new { name = "Ann" },
                clientData = new { profile = new { listAirCraft = new[] { 1, 1, 0, 0, 0, 1 }, listRankPlane = new[] { 3, 2, 1, 1, 1, 5 } } } });
        await Duelled(ann, 1300);
        await ToMonday();
        await Plan(1, 1, 3, 0, 6);
        Assert.Equal([1, 0, 0, 0, 6, 0, 0, 0, 0], await Ships());

        // A play whose start was never heard is flown with other ships perhaps.
        await Say(ann, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = 1, round = 1 });
        await Plan(2, 0, 0, 1, 2);
        Assert.Equal([2, 0, 0, 1, 0, 0, 0, 0, 0], await Ships());
        await Say(ann, Events.PVP_COMPETITION_UPDATE_SCORE, new { score = 5, round = 1, (await Home(ann)).season, timeMatch = 1 });
        await Plan(1, 0, 0, 6, 2);
        Assert.Equal([2, 0, 0, 6, 0, 0, 0, 0, 0], await Ships());

        Task Plan(params int[] ships) =>
            Say(ann, Events.PVP_COMPETITION_UPDATE_INFO, new { aircraftUseData = ships.Select(type => new { aircraftType = type, aircraftRank = 99 }) });
        async Task<IEnumerable<int>> Ships() =>
            (await Home(ann)).pvpCompetitionInfo!.MatchesOf(1).Select(match => match.SideOf($"{ann.Player}"))
                .First(side => side != null)!.aircraftUseData!.Select(ship => ship.aircraftType);
    }

    [Fact]
    public async Task Right_bets_are_paid_once_and_an_eleventh_is_refused()
    {
        var ann = await Join("Ann");
        await ToMonday();
        var season = (await Home(ann)).season;
        await Bet(11);
        Assert.Equal(SCMessage.ERROR, Heard<SCPvpCompetitionUpdateGuess>(ann).Single().status);
        await Say(ann, Events.PVP_COMPETITION_GUESS_INFO);
        Assert.Equal((0, 1, null),
            Heard<SCPvpCompetitionGuessInfo>(ann).Single() is var none ? (none.round, none.newRound, none.rewardPreviousGuess) : default);
        Assert.Equal((true, false, false), await Waiting(ann));
        await Bet(10);
        await Bet(9);
        await Say(ann, Events.PVP_COMPETITION_UPDATE_GUESS, new { round = 1, season });
        Assert.Equal([0, 2, 0], Heard<SCPvpCompetitionUpdateGuess>(ann).Select(answer => answer.status));
        Assert.Equal((false, false, false), await Waiting(ann));

        await Meeting.Restart(off: TimeSpan.FromHours(1));
        ann = await Join("Ann");
        Assert.Equal((1, 10, 1), await Told() is var kept ? (kept.round, kept.listGuess!.Count(side => side != 0), kept.confirmGuess) : default);

        await Meeting.Pass(TimeSpan.FromDays(1));
        var right = (await Home(ann)).pvpCompetitionInfo!.MatchesOf(1).Take(10).Count(match => match.player1!.result == 1);
        Assert.Equal((true, true, false), await Waiting(ann));
        Assert.Equal(1000 * right, (await Told()).rewardPreviousGuess!.Single().ra);
        for (var i = 0; i < 2; i++) await Say(ann, Events.PVP_COMPETITION_UPDATE_REWARD_GUESS, new { season, round = 2 });
        Assert.Equal([0, 2], Heard<SCPvpCompetitionUpdateRewardGuess>(ann).Select(answer => answer.status));
        Assert.Null((await Told()).rewardPreviousGuess);
        Assert.Equal((true, false, false), await Waiting(ann));

        Task Bet(int count) => Say(ann, Events.PVP_COMPETITION_UPDATE_GUESS,
            new { listGuess = Enumerable.Repeat(1, count).Concat(new int[32 - count]), round = 1, season, confirmGuess = 1 });
        async Task<SCPvpCompetitionGuessInfo> Told()
        {
            await Say(ann, Events.PVP_COMPETITION_GUESS_INFO);
            return await Hear<SCPvpCompetitionGuessInfo>(ann);
        }
    }

    private static int DataForLevel(string map) => Game.Kit.DataForLevel.CreateFromData(map).miniDatas.Count;

    private static async Task<SCPvpCompetitionHome> Home(TestLine line)
    {
        await Say(line, Events.PVP_COMPETITION_HOME);
        return await Hear<SCPvpCompetitionHome>(line);
    }

    /// <summary>Bets that can be placed, those that have won, a season's prize.</summary>
    private static async Task<(bool, bool, bool)> Waiting(TestLine line)
    {
        await Say(line, Events.PVP_COMPETITION_INFO);
        return await Hear<SCPvpCompetitionInfo>(line) is var told ? (told.canBet, told.hasWonBets, told.hasPrize) : default;
    }

    /// <summary>Computer pilots aim at what a player did last.</summary>
    private static long Points(int round) => 200L << round;

    private static async Task FlyAll(TestLine line, int round, int season)
    {
        for (var play = 1; play <= 3; play++)
        {
            await Say(line, Events.PVP_COMPETITION_START_LEVEL, new { timeMatch = play, round });
            await Say(line, Events.PVP_COMPETITION_UPDATE_SCORE, new { score = Points(round), round, season, timeMatch = play });
        }
        Assert.All(Heard<SCPvpCompetitionStartLevel>(line), answer => Assert.Equal(0, answer.status));
    }

    private static bool Sides((long[], int, int, int) one, (long[], int, int, int) other) =>
        one.Item1.SequenceEqual(other.Item1) && (one.Item2, one.Item3, one.Item4) == (other.Item2, other.Item3, other.Item4);

    private async Task Duelled(TestLine line, int rating)
    {
        await Change(line, record => (record.win, record.playerLevel) = (1, DuelLadder.At(rating)));
        await Meeting.Get(server =>
        {
            server.Get<PlayerBoards>().Note(Account.Find(server.Players, line.Player)!);
            return 0;
        });
    }

    private Task ToMonday() => Meeting.Pass(Period.Weekly.EndOf(Period.Weekly.RunAt(Meeting.Now)) - Meeting.Now + TimeSpan.FromMinutes(5));
}
