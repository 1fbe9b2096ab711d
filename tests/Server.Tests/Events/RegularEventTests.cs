/*
 * Plays daily races, the upgrade event, surprise logins, the slot machine and gift codes against a
 * server whose clock the tests move, and checks its answers, its stored state and its mails. One
 * Meeting per test holds server, clock and content folder. Race restarts the server with the
 * test's own missions, so it comes before Join, which brings in a level 30 player on a new line.
 * Register, Score and Board then play the race over that line, and after a restart the players
 * join again.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Flow;
using Quorvel.Game.Social;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>What the server decides in the races, the upgrade event, the two small events and with gift codes.</summary>
public sealed class RegularEventTests : IDisposable
{
    private readonly Meeting _meeting = new();

    public void Dispose() => _meeting.Dispose();

    /// <summary>
    /// The lobby lasts two minutes from Ann's registration: 100 seconds, then the others, then 20
    /// more until the board is announced. Neither the 999 told in the lobby nor Bob's 500, told
    /// after the last words, may count.
    /// </summary>
    [Fact]
    public async Task Two_racers_see_one_ranking_and_only_a_chest_that_was_left_comes_by_mail()
    {
        await Race("""{ "key": "kill_most_enemies", "least": 10 }""");
        var (ann, bob, cy) = (await Join("Ann"), await Join("Bob"), await Join("Cy"));
        long[] players = [ann.Player, bob.Player, cy.Player];
        Same([1, 0, 0], (await Register(ann)).statePlayer!);
        await _meeting.Pass(TimeSpan.FromSeconds(100));
        foreach (var racer in (TestLine[])[bob, cy]) await Register(racer);
        await Score(ann, 1, 999);
        await _meeting.Pass(TimeSpan.FromSeconds(20));
        Assert.Equal("kill_most_enemies", Read<SCDailyEventLeaderBoard>(await bob.Hear(Events.DAILY_EVENT_LEADERBOARD)).missionData!.key);

        await Score(bob, 1, 40);
        await Score(cy, 1, 9);
        await Score(ann, 2, 30);
        await Score(ann, 3, 50);
        // The server is down over the end of the race, so the ranking has to come from what was
        // stored.
        await _meeting.Restart(off: TimeSpan.FromMinutes(30) + RaceGroup.LastWords);
        (ann, bob, cy) = (await Join("Ann"), await Join("Bob"), await Join("Cy"));
        await Score(bob, 2, 500);
        List<KeyValueItem> promised = [];
        // Cy's 9 is below the mission's least of 10, so he keeps third place but is offered no
        // chest.
        foreach (var (racer, rank, chests) in ((TestLine, int, int)[])[(ann, 1, 3), (bob, 2, 3), (cy, 3, 0)])
        {
            var board = await Board(racer);
            Assert.Equal([50, 40, 9], board.topRanking!.Select(row => row.medal));
            Assert.Equal((rank, chests), (board.player!.rank, board.box!.Count));
            // The second entry of the box is what second place is promised, kept to compare it
            // with the mail.
            if (racer == bob) promised = [.. board.box[1].Select(reward => (KeyValueItem)reward)];
        }
        // Ann has already raced this type today, so status 1 refuses her.
        Assert.Equal(1, (await Register(ann)).status);

        await Score(ann, 4, 50, claimed: 1);
        await _meeting.Restart();
        Same([1, 0, 0], (await Home(await Join("Ann"))).client!.claimed);
        await _meeting.Pass(TimeSpan.FromDays(2));
        var mails = await _meeting.Get(server => players.Select(player => server.Get<MailBox>().Fetch(player)
            .Where(mail => mail.message!.StartsWith("Place 2 in the daily race!", StringComparison.Ordinal)).ToList()).ToList());
        Same([0, 1, 0], mails.Select(own => own.Count));
        Same([.. promised.Select(one => (one.key, one.value))], mails[1][0].items.Select(one => (one.key, one.value)));
        Assert.Equal((0, 0), await Home(await Join("Ann")) is var fresh ? (fresh.client!.score30m, fresh.server!.statePlayer[0]) : default);
    }

    /// <summary>
    /// The day ends with the chest unclaimed, so a mail is owed. Late word of the old season with
    /// claimed 0 leaves it, and claimed 1 takes it back: the count goes from 1 to 0.
    /// </summary>
    [Fact]
    public async Task A_chest_whose_claim_was_heard_only_on_the_next_day_is_not_paid_by_mail_too()
    {
        await Race("""{ "key": "kill_most_enemies" }""");
        var ann = await Join("Ann");
        await Register(ann);
        await _meeting.Pass(TimeSpan.FromMinutes(3));
        await Score(ann, 1, 50);
        var season = (await Home(ann)).client!.season;
        await _meeting.Pass(TimeSpan.FromDays(1));
        ann = await Join("Ann");
        Assert.Equal(1, await Prizes());
        foreach (var (claimed, left) in ((int, int)[])[(0, 1), (1, 0)])
        {
            await ann.Say(Events.DAILY_EVENT_UPDATE,
                JsonSerializer.Serialize(new { client = new { season, sequence = 2, score30m = 50, claimed = new[] { claimed, 0, 0 } } }));
            // The answer shows that the update sent before it has been handled; its content is not
            // needed.
            await Home(ann);
            Assert.Equal(left, await Prizes());
        }

        Task<long> Prizes() =>
            _meeting.Get(server => server.Players.Number("SELECT count(*) FROM mail WHERE player = $0 AND owes AND body LIKE '%race%'", ann.Player)!.Value);
    }

    /// <summary>
    /// Bob is first at the goal of 100 and stays ahead of Ann's later 400, for the order of arrival
    /// decides. The mission for level 99 is beyond players at level 30.
    /// </summary>
    [Fact]
    public async Task The_first_to_the_goal_wins_one_may_withdraw_and_no_race_crosses_midnight()
    {
        await Race("""{ "key": "kill_enemies_fastest", "goals": [100, 0, 0] }, { "key": "use_most_skills", "level": 99 }""");
        var (ann, bob, cy) = (await Join("Ann"), await Join("Bob"), await Join("Cy"));
        foreach (var racer in (TestLine[])[ann, bob, cy]) await Register(racer);
        Same([0, 0, 0], (await Register(cy, cancel: 1)).statePlayer!);
        await _meeting.Pass(TimeSpan.FromMinutes(2));
        await Score(bob, 1, 100);
        await Score(ann, 1, 400);
        Same([$"{bob.Player}", $"{ann.Player}"], (await Board(ann)).topRanking!.Select(row => row.info!.code));

        await _meeting.Pass(TimeSpan.FromHours(11));
        // Eleven hours on, type 1 would run past midnight, 7 is no race, and type 0 still fits. Cy
        // may enter it because he withdrew before.
        Assert.Equal((1, 1, 0), ((await Register(cy, type: 1)).status, (await Register(cy, type: 7)).status, (await Register(cy)).status));
    }

    /// <summary>
    /// Five duels are won before the race and two after its start. Told 1 and 2 pass, but 40 is cut
    /// to 2, the wins that the server has seen itself.
    /// </summary>
    [Fact]
    public async Task A_race_for_duels_counts_those_that_were_won_here_since_its_start()
    {
        await Race("""{ "key": "win_most_pvp_matches", "ofDuels": true }""");
        var ann = await Join("Ann");
        var profile = new { currentLevel3Mode = new[] { Gates.Arena.Level } };
        await ann.Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 3, player = new { name = "Ann" }, clientData = new { profile } }));
        await Win(5);
        await Register(ann);
        await _meeting.Pass(TimeSpan.FromMinutes(2));
        await Win(2);
        foreach (var (sequence, told, counted) in ((int, int, int)[])[(1, 1, 1), (2, 2, 2), (3, 40, 2)])
        {
            await Score(ann, sequence, told);
            Assert.Equal(counted, (await Board(ann)).player!.medal);
        }

        Task Win(int duels) => _meeting.Server.Do(() =>
        {
            for (var duel = 0; duel < duels; duel++)
                _meeting.Server.Get<DuelStandings>().TakeDuel(ann.Player, new() { result = PlayerResult.WIN }, ratingChange: 1);
        });
    }

    /// <summary>
    /// A count that is too high is dropped whole and leaves 0; it is not cut to the limit. Minutes
    /// run from the start of the race, so rows with 0 hold only what the two-minute lobby allows:
    /// 1100 enemies pass and 1300 do not.
    /// </summary>
    [Theory]
    [InlineData("kill_most_enemies", 0, 1100)] // flown in the lobby
    [InlineData("kill_most_enemies", 0, 1300, false)]
    [InlineData("kill_most_enemies", 28, 385 * 30)] // the fastest trial from the first second to the last
    [InlineData("kill_most_enemies", 28, 1_000_000, false)]
    [InlineData("kill_enemies_fastest", 0, 1_000_000, false)]
    [InlineData("collect_most_gold", 28, 44 * 30)] // with every bonus, and twice as rich
    [InlineData("collect_most_gold", 28, 2000, false)]
    [InlineData("use_most_skills", 28, 500)]
    [InlineData("use_most_skills", 28, 700, false)]
    [InlineData("kill_most_bosses", 28, 3 * 30)]
    [InlineData("kill_most_bosses", 28, 300, false)]
    [InlineData("win_most_new_levels", 28, 45)]
    [InlineData("win_most_new_levels", 28, 70, false)]
    public async Task A_race_counts_what_can_be_flown_since_its_lobby_opened(string mission, int minutes, int told, bool counts = true)
    {
        // The limits come from the game's own content, so a change there can fail these rows. The
        // parser rejects comments by default, and they are skipped here.
        var text = await File.ReadAllTextAsync(Path.Combine(ContentFolder.Source, "events", "daily_race.json"));
        var row = JsonNode.Parse(text, documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!;
        await Race(row["settings"]!["missions"]!.AsArray().Single(one => $"{one!["key"]}" == mission)!.ToJsonString());
        // Gold rows are scaled to the world of level 30: 44 * 30 = 1320 is multiplied by a
        // hundredth of its gold. The division comes first and drops the remainder.
        if (mission == "collect_most_gold") told *= ControllResourceCollectSheetSource.Get(GameContext.WorldOf(30)).gold / 100;
        var ann = await Join("Ann");
        await Register(ann);
        await _meeting.Pass(TimeSpan.FromMinutes(2 + minutes));
        await Score(ann, 1, told);
        Assert.Equal(counts ? told : 0, (await Board(ann)).player!.medal);
    }

    /// <summary>
    /// Eight computer pilots fill the board to nine and start at 0. Their best of 90 stays below
    /// the goal of 100, which is left to Ann.
    /// </summary>
    [Fact]
    public async Task Computer_pilots_race_from_the_start_and_leave_the_goal_to_people()
    {
        await Race("""{ "key": "kill_enemies_fastest", "goals": [100, 0, 0], "best": [90, 0, 0] }""");
        var ann = await Join("Ann");
        await Register(ann);
        await _meeting.Pass(TimeSpan.FromMinutes(2));
        var start = (await Board(ann)).topRanking!;
        Assert.Equal((9, 8, 0), (start.Count, start.Count(row => row.info!.name!.StartsWith("[CPU]", StringComparison.Ordinal)), start.Sum(row => row.medal)));

        await Score(ann, 1, 1);
        // The lobby is over, so 29 minutes leave one of the 30. By then at least three pilots are
        // ahead of Ann's single kill.
        await _meeting.Pass(TimeSpan.FromMinutes(29));
        var late = await Board(ann);
        Assert.InRange(late.player!.rank, 4, 9);
        Assert.InRange(late.topRanking![0].medal, 20, 90);
        await Score(ann, 2, 100);
        Assert.Equal(1, (await Board(ann)).player!.rank);
    }

    [Fact]
    public async Task A_race_for_gold_asks_as_much_work_of_the_rich_and_never_mixes_them_with_the_poor()
    {
        const string gold = """{ "key": "collect_gold_fastest", "goals": [10, 10, 10], "best": [9, 9, 9], "least": 2, "ofDaysGold": true }""";
        await Race(gold);
        var (ann, rich) = (await Join("Ann"), await Join("Rich"));
        await rich.Say(Events.UPDATE_PLAYER,
            JsonSerializer.Serialize(new { sequence = 3, clientData = new { profile = new { currentLevel3Mode = new[] { 280 } } } }));
        await Register(ann);
        await _meeting.Pass(TimeSpan.FromMinutes(2));
        // Rich registers when Ann's lobby has closed, so each has a race of their own and the two
        // goals can be compared.
        await Register(rich);
        await _meeting.Pass(TimeSpan.FromMinutes(30));
        var (asked, ofRich) = ((await Board(ann)).missionData!.value, (await Board(rich)).missionData!.value);
        Assert.InRange(ofRich / asked, 8, 40);
        // Ann has told no score, so the leader is a computer pilot, held to 9 / 10 of the goal by
        // best 9 of goals 10.
        Assert.InRange((await Board(ann)).topRanking![0].medal, asked / 5, asked * 9 / 10);

        await Race(gold + """, { "key": "use_most_skills" }""");
        (ann, rich) = (await Join("Ann"), await Join("Rich"));
        // Now both enter the same lobbies, where one sum of gold would not suit both, so the other
        // mission has to be drawn.
        foreach (var racer in (TestLine[])[ann, rich])
            foreach (var type in (int[])[1, 2]) await Register(racer, type);
        await _meeting.Pass(TimeSpan.FromMinutes(2));
        foreach (var type in (int[])[1, 2]) Assert.Equal("use_most_skills", (await Board(ann, type)).missionData!.key);
    }

    /// <summary>
    /// Status 0 means paid. The same refund again, one without its pack (0, 1, 0) and negative
    /// indexes are among those refused. The calls in the list run in the order written, which the
    /// repeated one needs.
    /// </summary>
    [Fact]
    public async Task A_refund_needs_its_score_and_its_pack_and_is_paid_once()
    {
        var ann = await Join("Ann", "upgrade");
        Same([0, 1, 1, 1, 1, 1],
            [await Refund(0, 0, 1), await Refund(0, 0, 1), await Refund(0, 0, 2), await Refund(0, 1, 0), await Refund(2, 0, 0), await Refund(9, -1, -1)]);
        await ann.Ask(Events.BUY_IAP, new { transactionID = "t1", key = "upgrade_refund_0_10" });
        Same([0, 1], [await Refund(0, 1, 0), await Refund(0, 2, 0)]);

        await _meeting.Restart();
        var packs = Read<SCUpgradeEvent>(await (await Join("Ann", "upgrade")).Hear(Events.UPGRADE_EVENT)).upgradeServer!.itemShopsTab0;
        // First comes how often the pack can still be bought, then a 1 for each reward still to be
        // had. Pack 0 has given its second reward, pack 1 was bought and has given its first, and
        // pack 2 is untouched.
        Assert.Equal(["0 10", "0 01", "1 11"], packs.Select(pack => $"{pack.buyNum} {pack.rewards[0].dt}{pack.rewards[1].dt}"));

        await _meeting.Pass(TimeSpan.FromDays(15));
        Assert.Equal(["Gold 3800"],
            (await _meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player))).SelectMany(mail => mail.items)
                .Select(item => $"{(Game.Ui.ItemTypeEnum)item.k} {item.v}"));

        async Task<int> Refund(int indexTab, int indexPack, int indexElement) =>
            Read<SCUpdateUpgradeQuestState>(await ann.Ask(Events.UPGRADE_EVENT_UPDATE, new { indexTab, indexPack, indexElement })).status;
    }

    /// <summary>
    /// The four days after joining are open, closed, open with a refill, and open. The refill
    /// announced on the third must not be announced again on the fourth.
    /// </summary>
    [Fact]
    public async Task The_upgrade_shop_is_open_two_days_in_three_and_is_refilled_once_for_each_opening()
    {
        var ann = await Join("Ann", "upgrade");
        var id = Read<SCUpgradeEvent>(await ann.Hear(Events.UPGRADE_EVENT)).upgradeClient!.id;
        foreach (var (day, expected) in (((bool, bool)[])[(true, false), (false, false), (true, true), (true, false)]).Index())
        {
            await _meeting.Pass(TimeSpan.FromDays(1));
            var shop = Read<SCUpgradeEvent>(await ann.Hear(Events.UPGRADE_EVENT)).upgradeServer!;
            Assert.Equal(expected, (shop.isOpenShop, shop.resetShop));
            await ann.Say(Events.UPGRADE_EVENT, JsonSerializer.Serialize(new { client = new { id, sequence = day + 1 } }));
        }
    }

    /// <summary>
    /// Type 1 pays for days and type 2 for the streak. After four days in a row one claim of type 1
    /// brings four rewards at once, and the streak brings 20; a second claim of either brings
    /// nothing.
    /// </summary>
    [Fact]
    public async Task Surprise_days_are_paid_once_and_a_missed_day_begins_the_streak_anew()
    {
        var ann = await Join("Ann", "surprise_login");
        Assert.Equal("", await Claim(2));
        for (var day = 0; day < 3; day++) await _meeting.Pass(TimeSpan.FromDays(1));
        Same(["2000 15 300 5", "", "20", ""], [await Claim(1), await Claim(1), await Claim(2), await Claim(2)]);

        // The days away break the streak: this is the fifth login with four paid, but day 1 of a
        // new streak with none paid.
        await _meeting.Restart(off: TimeSpan.FromDays(2));
        var info = Read<SCEventSurpriseLogin>(await (await Join("Ann", "surprise_login")).Hear(Events.EVENT_SURPRISE_LOGIN)).info!;
        Assert.Equal((5, 4, 1, 0), (info.dayLogin, info.dayLoginReward, info.dayStreak, info.dayStreakReward));

        async Task<string> Claim(int type) => string.Join(' ',
            Read<SCClaimSurpriseLoginEvent>(await ann.Ask(Events.CLAIM_SURPRISE_LOGIN_EVENT, new { type })).rewards!.Select(reward => reward.ra));
    }

    /// <summary>
    /// Type 1 uses the free ticket of the clock, type 2 the tickets owned. The pack gives five, so
    /// the sixth spin of the loop must fail.
    /// </summary>
    [Fact]
    public async Task A_spin_needs_a_ticket_from_the_clock_or_from_a_pack()
    {
        var ann = await Join("Ann", "slot_machine");
        Same([true, false, false], [await Spin(1), await Spin(1), await Spin(2)]);
        await ann.Ask(Events.BUY_IAP, new { transactionID = "t1", key = "slot_machine_5" });
        for (var spin = 0; spin < 6; spin++) Assert.Equal(spin < 5, await Spin(2));
        // Written while the server runs, so a code has to be found without a restart.
        await File.WriteAllTextAsync(Path.Combine(_meeting.Folder, "gift_codes.json"),
            """{ "TICKET": { "items": [{ "rs": "EventArtemisTicket", "ra": 1 }] } }""");
        await ann.Ask(Events.GIFT_CODE, new { giftcode = "TICKET" });
        Assert.True(await Spin(2));
        Assert.False(await Spin(2));
        await _meeting.Pass(TimeSpan.FromHours(4));
        Assert.Equal(1, Read<SCArtemisSlotMachineInfo>(await ann.Hear(Events.ARTEMIS_SLOT_MACHINE_INFO)).info!.tickFree);

        await ann.Ask(Events.BUY_IAP, new { transactionID = "t2", key = "slot_machine_5" });
        // With nothing held open the event ends, and the five unspent tickets of t2 come by mail
        // as a single item of at least 5 cards.
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = []);
        await _meeting.Pass(TimeSpan.FromDays(11));
        Assert.Single((await _meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player))).SelectMany(mail => mail.items),
            item => item.k == (int)Game.Ui.ItemTypeEnum.Wing7Card && item.v >= 5);

        // Bought before the end, on a line that was dying. What else is bought then brings nothing more.
        foreach (var key in (string[])["slot_machine_5", "inapp_1usd"]) await ann.Ask(Events.BUY_IAP, new { transactionID = key, key });
        Assert.Single((await _meeting.Get(server => server.Get<MailBox>().Fetch(ann.Player))).SelectMany(mail => mail.items),
            item => item.k == (int)Game.Ui.ItemTypeEnum.Wing7Card && item.v >= 5);

        // An event that is over names the claim that it refuses, so that it is not made again in the next run.
        var refused = Read<SCClaimSurpriseLoginEvent>(await ann.Ask(Events.CLAIM_SURPRISE_LOGIN_EVENT, new { type = 2 }));
        Assert.Equal((1, 2, null), (refused.status, refused.type, refused.rewards));

        async Task<bool> Spin(int type) =>
            Read<SCArtemisSlotMachineSpin>(await ann.Ask(Events.ARTEMIS_SLOT_MACHINE_SPIN, new { type })) is { status: 0, result: >= 1 and <= 7 };
    }

    /// <summary>
    /// Status 36 is for a code already used, by this player or up to its mostUses, and 37 for one
    /// that is out of date, unknown or null.
    /// </summary>
    [Fact]
    public async Task A_code_pays_once_within_its_time_and_number_and_guessing_is_stopped()
    {
        await File.WriteAllTextAsync(Path.Combine(_meeting.Folder, "gift_codes.json"), """
            { "SPRING": { "items": [{ "rs": "Gem", "ra": 5 }] }, "FIRST1": { "mostUses": 1 }, "WINTER": { "until": "2026-03-03" },
              "TODAY": { "until": "2026-03-04" } }
            """);
        var (ann, bob) = (await Join("Ann"), await Join("Bob"));
        Assert.Equal((2, 5), (await Try(ann, " spring")).data!.items![0] is var gift ? (gift.id, gift.value) : default);
        foreach (var (player, code, status) in ((TestLine, string?, int)[])[(ann, "SPRING", 36), (ann, "FIRST1", 0), (bob, "FIRST1", 36), (ann, "WINTER", 37),
            (ann, "TODAY", 0), (ann, "CLEARSKIES", 37), (ann, null, 37)])
            Assert.Equal(status, (await Try(player, code)).status);

        // Ten wrong codes shut Bob out: even SPRING, which he has not used, gets status 1, and an
        // hour later it pays.
        for (var guess = 0; guess < 10; guess++) await Try(bob, $"GUESS{guess}");
        Assert.Equal(1, (await Try(bob, "SPRING")).status);
        await _meeting.Pass(TimeSpan.FromHours(1));
        Assert.Equal(0, (await Try(bob, "SPRING")).status);

        static async Task<SCGiftcode> Try(TestLine player, string? giftcode) => Read<SCGiftcode>(await player.Ask(Events.GIFT_CODE, new { giftcode }));
    }

    /// <summary>Lists, since spans do not outlast an await.</summary>
    private static void Same<T>(List<T> expected, IEnumerable<T> actual) => Assert.Equal(expected, actual);

    private static T Read<T>(JsonElement message) => message.Deserialize<T>(Wire.Options)!;

    /// <summary>
    /// What was heard earlier is thrown away first, or Hear could return an old message of the same
    /// name. A request that is answered under another event name passes it as answer.
    /// </summary>
    private static async Task<T> Fresh<T>(TestLine line, string eventName, object message, string? answer = null)
    {
        line.TakeHeard();
        await line.Say(eventName, JsonSerializer.Serialize(message));
        return Read<T>(await line.Hear(answer ?? eventName));
    }

    private static Task<SCDailyEventHome> Home(TestLine racer) => Fresh<SCDailyEventHome>(racer, Events.DAILY_EVENT_HOME, new { });

    private static Task<SCDailyEventRegister> Register(TestLine racer, int type = 0, int cancel = 0) =>
        Fresh<SCDailyEventRegister>(racer, Events.DAILY_EVENT_REGISTER, new { eventType = type, startOrCancel = cancel });

    private static Task<SCDailyEventLeaderBoard> Board(TestLine racer, int type = 0) =>
        Fresh<SCDailyEventLeaderBoard>(racer, Events.LEADERBOARD, new { type = 22 + type }, Events.DAILY_EVENT_LEADERBOARD);

    /// <summary>
    /// Waits for no answer, so callers ask Board or Home to see the effect. They raise the sequence
    /// with each new score of a racer.
    /// </summary>
    private static Task Score(TestLine racer, int sequence, int score30m, int claimed = 0) =>
        racer.Say(Events.DAILY_EVENT_UPDATE, JsonSerializer.Serialize(new { client = new { sequence, score30m, claimed = new[] { claimed, 0, 0 } } }));

    /// <summary>
    /// The file is written while the server is down, so the new one starts with it. The text goes
    /// inside a JSON array, so several missions are given with commas between them.
    /// </summary>
    private Task Race(string missions) => _meeting.Restart(meanwhile: () =>
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(_meeting.Folder, "events")).FullName, "daily_race.json"),
            $$"""{ "settings": { "missions": [{{missions}}] } }"""));

    /// <summary>At level 30, with the first ship of the upgrade event at level 10.</summary>
    private async Task<TestLine> Join(string name, params string[] opened)
    {
        // Set before the login, so that the new line hears of these events. It replaces the former
        // list: a Join without names leaves none opened.
        await _meeting.Server.Do(() => _meeting.Server.Get<EventCalendar>().Opened = opened);
        var line = await _meeting.Join(name);
        var profile = new { currentLevel3Mode = new[] { 30 }, listAirCraft = new int[23].Append(1), listLevelPlane = Enumerable.Repeat(10, 26) };
        await line.Say(Events.UPDATE_PLAYER, JsonSerializer.Serialize(new { sequence = 2, player = new { name }, clientData = new { profile } }));
        return line;
    }
}
