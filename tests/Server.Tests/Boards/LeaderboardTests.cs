/*
 * Tests the server's leaderboards over TestLines: who is listed and in which order, what prizes a
 * rank brings, and who hears of live matches. Reach joins a player and uploads country, level and
 * stars; Ask, or Say and Hear, fetch the boards, and People takes the computer pilots out of them.
 * Meeting.Pass moves the server's clock with the lines open, while Restart can let time go by with
 * the server off, after which a player joins again. Some tests also change the server's records or
 * boards directly, through Get and Do.
 */
using System.Text.Json;
using Quorvel.Game.Social;

namespace Quorvel.Server.Tests;

public sealed class LeaderboardTests
{
    [Fact]
    public async Task The_world_lists_all_and_a_country_only_its_own()
    {
        using var meeting = new Meeting();
        var ann = await Reach(meeting, "Ann", "DE", 400, 1200);
        await Reach(meeting, "Bob", "FR", 302, 900);
        // Same level as Bob but one star more, so Cy stands between Ann and him; "de" counts as
        // "DE" on the board of the country.
        await Reach(meeting, "Cy", "de", 302, 901);
        Assert.Equal(["Ann", "Cy", "Bob"], People(await ann.Ask(Events.LEADERBOARD, new { type = 3 })));
        var local = await ann.Ask(Events.LEADERBOARD, new { type = 4 });
        Assert.Equal(["Ann", "Cy"], People(local));
        Assert.Equal(["Ann"], People(await ann.Ask(Events.LEADERBOARD, new { type = 5 })));

        var rows = local.GetProperty("leaderboard").GetProperty("topRanking");
        var rank = (await ann.Ask(Events.MY_RANK, new { type = 4 })).GetProperty("ranking").GetInt32();
        // The board has 30 rows because computer pilots share it, and the rank counts from 1, so
        // its row is rank - 1.
        Assert.Equal((30, "Ann"), (rows.GetArrayLength(), rows[rank - 1].GetProperty("name").GetString()));
    }

    [Theory]
    [InlineData(30, 75)]
    [InlineData(150, 400)]
    public async Task Nobody_stands_higher_in_the_world_than_in_their_country(int level, int stars)
    {
        using var meeting = new Meeting();
        var ann = await Reach(meeting, "Ann", "DE", level, stars);
        // Compares the whole order of names, computer pilots included: a difference at a single
        // row fails it.
        Assert.Equal(await Pilots(3), await Pilots(4));

        async Task<string> Pilots(int type)
        {
            var board = (await ann.Ask(Events.LEADERBOARD, new { type })).Deserialize<SCLeaderboard>(Wire.Options)!.leaderboard!;
            return string.Join(", ", board.topRanking!.Select(player => player.name));
        }
    }

    [Fact]
    public async Task The_own_place_in_duels_comes_with_the_first_one()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        Assert.Equal(0, await Place(2));
        await meeting.Get(server =>
        {
            // Writes the first win and 5000 elo into the account instead of playing; the 0
            // returned just serves Get, which wants a value.
            var account = Account.Find(server.Players, ann.Player)!;
            (account.Record.win, account.Record.playerLevel) = (1, new PlayerLevel { elo = 5000 });
            account.Save(server.Players);
            return 0;
        });
        Assert.Equal(1, await Place(3));

        async Task<int> Place(int sequence) =>
            (await ann.Ask(Events.UPDATE_PLAYER, new { sequence, player = new { name = "Ann" }, clientData = new { } })).GetProperty("player")
                .GetProperty("ranking").GetInt32();
    }

    [Fact]
    public async Task In_two_against_two_computer_pilots_begin_each_season_anew_and_get_its_chest_by_their_score()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        var sums = new List<int>();
        for (var day = 0; day <= 14; day++)
        {
            var board =
                (await ann.Ask(Events.LEADERBOARD,
                    new { type = (int)LeaderboardType.world_2v2 })).Deserialize<SCLeaderboard>(Wire.Options)!.leaderboard!.topRanking!;
            var seasons = board.Where(player => player.isComputer).Select(player => player.pvP2vs2SeasonData!).ToList();
            // The arms are tried from the top, so a score of 800 is PLATINUM, 799 GOLD, and 9
            // gives no chest.
            Assert.All(seasons,
                season => Assert.Equal(season.score switch { >= 1400 => "DIAMOND", >= 800 => "PLATINUM", >= 400 => "GOLD", >= 150 => "SILVER",
                    >= 10 => "BRONZE", _ => null }, season.chestName));
            sums.Add(seasons.Sum(season => season.score));
            await meeting.Pass(TimeSpan.FromDays(1));
        }
        // Scores grow within a season, so the sum may fall just once, at the change of season: 5,
        // 9, 2, 4 would have one falling pair, 9 and 2.
        Assert.Single(sums.Zip(sums.Skip(1)), pair => pair.Second < pair.First);
        Assert.InRange(sums.Max(), 3000, 30_000);
    }

    [Fact]
    public async Task The_prize_that_a_rank_shows_comes_once_also_when_the_server_was_off()
    {
        using var meeting = new Meeting();
        // The event file is written while the server is off, so that the next start finds it.
        await meeting.Restart(
            meanwhile: () => File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(meeting.Folder, "events")).FullName, "a_week.json"), """
            { "push": "a_week", "update": "a_week_update", "schedule": { "kind": "Every", "days": 7, "from": "2026-03-02", "playDays": 7 },
                "boards": [{ "type": 13, "score": "medal" }] }
            """));
        var (ann, bob) = (await meeting.Join("Ann"), await meeting.Join("Bob"));
        await ann.Say("a_week_update", """{ "client": { "sequence": 1, "medal": 90000 } }""");
        await bob.Say("a_week_update", """{ "client": { "sequence": 1, "medal": 90000 } }""");
        await bob.Say(Events.LEADERBOARD, """{ "type": 13 }""");
        var board = (await bob.Hear(Events.LEADERBOARD_WEEKLY_EVENT)).Deserialize<SCLeaderBoardEventWeekly>(Wire.Options)!;
        var shown = PrizeTiers.Of(LeaderboardType.weekly_event).For(board.player!.rank, board);
        // With equal medals Ann, who reported first, is ahead of Bob. His second place shows the
        // chest box[0] and three of the item box[2][1].
        Assert.Equal((2, 2, 3, board.box![0], board.box[2][1]), (board.player.rank, shown.Kind, shown.Count, shown.Chest, shown.Item));

        // Nine days outlast the 7 of the event, so it ends while the server is off; the second
        // restart must not send the prize again, which Single checks.
        await meeting.Restart(off: TimeSpan.FromDays(9));
        await meeting.Restart(off: TimeSpan.FromDays(9));
        var mail = Assert.Single(await meeting.Get(server => server.Get<MailBox>().Fetch(bob.Player)),
            mail => mail.message.Contains(": Medal Week.", StringComparison.Ordinal));
        Assert.Equal([12_000, 24, 3, 100], mail.items.Select(item => item.v));
    }

    [Fact]
    public async Task Every_event_board_has_a_prize_for_each_tier_and_none_without_a_rank()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        // The chests of the daily races depend on the racer, and are tested with their rules.
        foreach (var type in Enumerable.Range(13, 32).Where(type => type is not (14 or 22 or 23 or 24)).Cast<LeaderboardType>())
        {
            // Opens the event from yesterday to tomorrow, so Ann can ask for a board on which she
            // has no score and thus rank 0.
            await meeting.Server.Do(() => meeting.Server.Get<EventBoards>()
                .Serve(type, _ => new((int)type, new($"{type}"), meeting.Now.AddDays(-1), meeting.Now.AddDays(1))));
            ann.TakeHeard();
            await ann.Say(Events.LEADERBOARD, $$"""{ "type": {{(int)type}} }""");
            var (board, tiers) = (Assert.Single(ann.TakeHeard()).Body.Deserialize<SCLeaderBoardBase>(Wire.Options)!, PrizeTiers.Of(type));
            Assert.Equal(0, board.player!.rank);
            // Runs from 0 to LastRank + 1, one step beyond both ends: with LastRank 3 the ranks 1
            // to 3 have a prize, 0 and 4 none.
            Assert.All(Enumerable.Range(0, tiers.LastRank + 2), rank => Assert.Equal(rank >= 1 && rank <= tiers.LastRank, tiers.For(rank, board).All().Any()));
        }
    }

    [Fact]
    public async Task A_newcomers_prize_is_offered_after_the_fourteenth_day_until_it_is_claimed()
    {
        using var meeting = new Meeting();
        var ann = await Reach(meeting, "Ann", "DE", 300, 800);
        await meeting.Pass(TimeSpan.FromDays(13));
        // Status 1 is a refusal here, 0 a payment: day 13 is too early, and after the claim
        // nothing is left.
        Assert.Equal(1, (await ann.Ask(Events.NEWBIE_RANK_REWARD_CLAIM, new { })).GetProperty("status").GetInt32());

        // The fourteenth day passes with the server off, so the offer has to come by itself at the
        // next login.
        await meeting.Restart(off: TimeSpan.FromDays(1));
        ann = await meeting.Join("Ann");
        Assert.Equal(1, (await ann.Hear(Events.NEWBIE_RANK_REWARD)).GetProperty("rank").GetInt32());
        Assert.Equal(0, (await ann.Ask(Events.NEWBIE_RANK_REWARD_CLAIM, new { })).GetProperty("status").GetInt32());
        Assert.Equal(1, (await ann.Ask(Events.NEWBIE_RANK_REWARD_CLAIM, new { })).GetProperty("status").GetInt32());
    }

    [Fact]
    public async Task A_watcher_hears_the_clock_and_the_end_of_a_match_and_nothing_after_leaving()
    {
        using var meeting = new Meeting();
        var (stays, leaves) = (await meeting.Join("Ann"), await meeting.Join("Bob"));
        await Report(RoomInfo.START);
        foreach (var line in new[] { stays, leaves })
            Assert.Equal(1, (await line.Ask(Events.LIVE_SCORE_JOIN, new { type = 0 })).GetProperty("rooms").GetArrayLength());
        await leaves.Say(Events.LIVE_SCORE_LEAVE, """{ "type": 0 }""");
        // Empties what Bob heard up to his leaving, so the last assert covers just what came
        // later.
        leaves.TakeHeard();

        await meeting.Pass(TimeSpan.FromSeconds(5));
        // The server counts down without a new report: 125 - 5 = 120.
        Assert.Equal(120, LastRoom().GetProperty("timeRemaining").GetInt32());
        await Report(RoomInfo.END);
        Assert.Equal(RoomInfo.END, LastRoom().GetProperty("state").GetInt32());
        Assert.Empty(leaves.TakeHeard());

        Task Report(int state) =>
            meeting.Server.Do(() => meeting.Server.Get<LiveScores>().Report(0, new RoomInfo { roomId = "a", state = state, timeRemaining = 125 }));
        JsonElement LastRoom() => stays.TakeHeard().Last(heard => heard.Event == Events.LIVE_SCORE).Body.GetProperty("room");
    }

    private static async Task<TestLine> Reach(Meeting meeting, string name, string country, int level, int stars)
    {
        var line = await meeting.Join(name);
        // Level and stars take five digits each: 400 and 1200 give 0040001200, filled up with
        // zeros to 30.
        _ = await line.Ask(Events.UPDATE_PLAYER,
            new { sequence = 2, player = new { name, country, levelValueData = $"{level:D5}{stars:D5}".PadRight(30, '0') }, clientData = new { } });
        return line;
    }

    private static IEnumerable<string?> People(JsonElement answer) =>
        answer.Deserialize<SCLeaderboard>(Wire.Options)!.leaderboard!.topRanking!.Where(player => !player.isComputer).Select(player => player.name);
}
