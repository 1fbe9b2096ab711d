/*
 * Plays a whole game against a whole server and checks that event progress, race results and
 * chests survive restarts, cut lines and a second machine. Meeting holds the server, its store and
 * its clock; Installation holds the game. A test starts the game, acts through its wrappers, lets
 * both sides exchange messages with Settle or Pass, then compares wrappers, server records or
 * mail. The wrappers live in the static Center and EventCenter, which outlast a test unless they
 * are cleared.
 */
using System.Text.Json.Nodes;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Social;
using Simple;

namespace Quorvel.Server.Tests;

/// <summary>The real game and the real server, from a Wednesday on.</summary>
public sealed class FirstWeekOverTheLineTests : IDisposable
{
    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();

    /// <summary>
    /// Looked up at each use, because Start clears Center and a reference kept across Restart would
    /// still point at the wrapper of the game before.
    /// </summary>
    private static WrapperEvent7Days FirstWeek => Center.Instance.Get<WrapperEvent7Days>()!;

    private static WeeklyEvent Week => Center.Instance.Get<WeeklyEvent>()!;

    private static WrapperLunar Lunar => EventCenter.Get<WrapperLunar>(EData.Type.lunar_new_year)!;

    private static DailyEventCenter Races => Center.Instance.Get<DailyEventCenter>()!;

    public void Dispose()
    {
        _game.Dispose();
        _meeting.Dispose();
        Center.Instance.Clear();
        EventCenter.dict.Clear();
    }

    [Fact]
    public async Task A_newcomer_who_comes_daily_fills_the_last_box_and_both_boards_pay()
    {
        Start();
        for (var day = 0; day < 7; day++)
        {
            // The first day is a Wednesday, so medals pile up until Sunday and begin again on
            // Monday: day 4 opens with 2400, day 5 with 0, day 6 with 600.
            Assert.Equal((day, day < 5 ? day * 600 : (day - 5) * 600), (WrapperEvent7Days.dayEventCurrent, Week.client.medal));
            foreach (var (row, mission) in FirstWeek.sourceMission.Take(13).Index())
            {
                // Tells only what is missing: with 5 wanted and 3 counted it tells 2, and with 6
                // counted Max turns the difference into 0. Row 0 gets no count from here.
                if (row > 0) LevelCounters.Tell(Math.Max(0, mission.list_Quantity[day] - FirstWeek.client.progressMission![row]), mission.name_id);
                if (!FirstWeek.StageOf(row, day).IsReady) continue;
                FirstWeek.ClaimMission(row, mission.key_translation);
                FirstWeek.AddScore(mission.score);
            }
            FirstWeek.AddScoreLevelAircraft(30);
            Week.Add(600, Why_SourceSink.Event, Where_SourceSink.Event, "");
            if (day == 4) Assert.Equal(15, Week.Notices);
            if (day == 2) Restart();
            Pass(TimeSpan.FromDays(1));
        }
        // After seven days the missions no longer count, yet the event stays available until the
        // two further days below remove it.
        Assert.Equal((false, true, 8), (FirstWeek.IsCounting, FirstWeek.Available, FirstWeek.OpenChallengeBoxes));
        var mails = await _meeting.Get(server => server.Get<MailBox>().Fetch(long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture)));
        // The medal week ended once, on the Monday, while the ships' challenge ended at each of
        // the seven midnights.
        Assert.Single(mails, mail => mail.message!.Contains(": Medal Week.", StringComparison.Ordinal));
        Assert.Equal(7, mails.Count(mail => mail.message!.Contains(": Ships – The day's challenge.", StringComparison.Ordinal)));

        Pass(TimeSpan.FromDays(2));
        Assert.Null(Center.Instance.Get<WrapperEvent7Days>());
    }

    [Fact]
    public void A_race_that_starts_away_from_home_counts_and_its_chest_stays_taken()
    {
        WinRace();
        Assert.Equal((DailyStatePlayer.done, new DailyRaceStanding(0, 1, HasPrize: true), false),
            (Races.StatePlayer(0), Races.LastStanding(0), Races.IsClaimed(0)));

        // Restart settles first, which carries this claim to the server; afterwards both sides
        // have started anew and IsClaimed can only answer from what was kept.
        Races.ClaimReward(DailyEventType.half_hour);
        Restart();
        Assert.True(Races.IsClaimed(0));
    }

    /// <summary>His game remembers the chests of one day only.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    [InlineData(false, 2)]
    public async Task A_server_put_back_to_between_race_and_claim_mails_the_chest_only_to_those_who_have_not_had_it(bool hasHad, int days)
    {
        WinRace();
        _game.Quit();
        var backup = _meeting.StorePath + ".backup";
        // The copy holds the race as won but not the claim, which is made further down.
        await _meeting.Restart(meanwhile: () => File.Copy(_meeting.StorePath, backup));
        Start();
        if (hasHad) Races.ClaimReward(DailyEventType.half_hour);
        // Each round is a day on which the game runs, settles and quits before the server restarts
        // a day later. In the last round the old store replaces the current one, so the server has
        // lost the claim and only the game can tell of it; with two days that knowledge has to
        // last another night.
        for (var day = 0; day < days; day++)
        {
            if (day > 0) Start();
            Settle();
            _game.Quit();
            await _meeting.Restart(TimeSpan.FromDays(1), () =>
            {
                if (day == days - 1) File.Copy(backup, _meeting.StorePath, overwrite: true);
            });
        }
        Start();
        SCMail.Ask();
        Settle();
        Assert.Equal(!hasHad, DataJsonMail.Stored.listQuorvelMail.Exists(mail => mail.prize?.StartsWith("daily_race ", StringComparison.Ordinal) == true));
    }

    [Fact]
    public void A_race_that_ends_while_a_game_is_being_let_in_counts_what_was_scored_there()
    {
        Start();
        Races.RegisterPlay(DailyEventType.half_hour);
        // This is 31 minutes after registering. The minute that passes during the stall makes it
        // 32, the same end that WinRace reaches with 27 + 5.
        Pass(TimeSpan.FromMinutes(2 + 29));
        var mission = Races.mission[DailyEventType.half_hour];
        NetManager.Instance.Stop();
        var line = new BreakingLink(_meeting.Server) { StallsAt = Events.VALIDATE_TOKEN };
        NetManager.Instance.Start(line);
        Installation.WaitUntil(() => line.IsStalled);
        LevelCounters.Tell(Installation.WinningScoreOf(mission), mission);
        Pass(TimeSpan.FromMinutes(1));
        line.LetGo();
        Settle();
        // The end has passed, but the result waits until RaceGroup.LastWords is over too; settled
        // at once, it would miss the score told during the stall.
        Assert.Equal(DailyStatePlayer.playing, Races.StatePlayer(0));

        Pass(RaceGroup.LastWords);
        Assert.Equal((DailyStatePlayer.done, new DailyRaceStanding(0, 1, HasPrize: true)), (Races.StatePlayer(0), Races.LastStanding(0)));
    }

    [Fact]
    public void What_is_earned_while_the_line_is_down_reaches_the_server_when_it_is_back()
    {
        Start();
        NetManager.Instance.Stop();
        Week.Add(70, Why_SourceSink.Event, Where_SourceSink.Event, "");
        FirstWeek.AddScore(15);
        Settle();
        NetManager.Instance.Start(new BreakingLink(_meeting.Server));
        Installation.WaitUntil(() => NetManager.Instance.IsOnline);
        Settle();

        // Only the server's copies are left.
        foreach (var record in (string[])["WeeklyEvent+Client", nameof(Event7DaysClient)]) AntiCheat.SetString(record, "");
        Restart();
        Assert.Equal((70, 15), (Week.client.medal, FirstWeek.client.score));
    }

    /// <summary>
    /// Plays two machines with one game: it keeps the local records at 70 medals, goes on as the
    /// other machine, then puts the old records back and connects again. The cases differ in when
    /// the machine left open makes new progress: before connecting, during the stall with time to
    /// settle, or right before the answer.
    /// </summary>
    [Theory]
    [InlineData("before the line")]
    [InlineData("before the answer")]
    [InlineData("with the answer")]
    public async Task What_was_won_on_another_machine_outlasts_the_way_back_to_one_that_was_left_open(string flown)
    {
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = ["lunar_2021"]);
        Start();
        CacheGame.SetTotalGem(300, Why_SourceSink.Event, Where_SourceSink.Event);
        Week.Add(70, Why_SourceSink.Event, Where_SourceSink.Event, "");
        PvpUtil.SendUpdatePlayer("first", "test");
        Settle();
        string[] records = ["WeeklyEvent+Client", nameof(Event7DaysClient), nameof(WrapperLunar)];
        var (left, number) = (records.Select(record => AntiCheat.GetString(record)).ToList(), CachePvp.sequence);

        Week.Add(500, Why_SourceSink.Event, Where_SourceSink.Event, "");
        FirstWeek.CountTake(FirstWeek.client.timeSupply!, 0, "pack");
        Lunar.SetClaimAchievement("defeat_dancing_lion");
        PvpUtil.SendUpdatePlayer("second", "test");
        Settle();
        NetManager.Instance.Stop();
        // The old records go in before the wrappers are set up again, so that these start from the
        // stale state; the old sequence number belongs to the same moment.
        foreach (var (record, text) in records.Zip(left)) AntiCheat.SetString(record, text);
        Week.OnCreated();
        FirstWeek.OnInitialize();
        EventCenter.dict[EData.Type.lunar_new_year] = new WrapperLunar();
        (CachePvp.sequence, CachePvp.isHomeOK) = (number, true);
        if (flown == "before the line") Fly();
        var line = new BreakingLink(_meeting.Server) { StallsAt = Events.VALIDATE_TOKEN };
        NetManager.Instance.Start(line);
        Installation.WaitUntil(() => line.IsStalled);
        if (flown != "before the line") Fly();
        if (flown == "before the answer") Settle();
        line.LetGo();
        Installation.WaitUntil(() => NetManager.Instance.IsOnline);
        Settle();
        // 570 is 70 + 500: had the stale record won, 70 would be left, and adding both copies
        // would give 640.
        Assert.Equal((570, 300, 1, 1), (Week.client.medal, FirstWeek.client.checkpointGem, FirstWeek.client.timeSupply![0], Lunar.info.achievement[0].stage));
        Assert.Equal(1, await _meeting.Get(server => RecordOn(server, "lunar_2021")["achievement"]![0]!["stage"]!.GetValue<int>()));
        Restart();
        Assert.Equal((570, 300, 1), (Week.client.medal, FirstWeek.client.checkpointGem, FirstWeek.client.timeSupply![0]));

        static void Fly()
        {
            // Each kill is sent at once, so the stale machine has fresh news that could overwrite
            // the achievement claimed on the other one.
            for (var kill = 0; kill < 5; kill++)
            {
                LevelCounters.Tell(1, "kill_a_enemies");
                Lunar.UpdateAchievement("defeat_dancing_lion", 1, sendsNow: true);
            }
        }
    }

    [Fact]
    public async Task What_an_event_keeps_back_until_its_game_is_let_in_the_merge_tells()
    {
        _ = await _meeting.Get(server => server.Get<EventCalendar>().Opened = ["all", "lunar_2021"]);
        Start();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 40);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
        var line = new BreakingLink(_meeting.Server) { StallsAt = Events.VALIDATE_TOKEN };
        NetManager.Instance.Start(line);
        Installation.WaitUntil(() => line.IsStalled);

        var (party, gifts, upgrade) = (Find<Anniversary4th>(), Find<WrapperBlackFriday>(), Find<WrapperUpgrade>());
        var sale = WrapperLogInSale.Of(define.login_event_type.module_of_mid_autumn)!;
        // An entry names a calendar row, the number to read in the server's record and a change
        // that moves it from 0 to 1. Both checks below rely on that, so a new entry needs a change
        // of exactly this size.
        var changes = new (string Row, Func<JsonObject, JsonNode?> Changed, Action Change)[]
        {
            ("anniversary_back", record => record["isReceived"], () => party.Open(party.back30)),
            ("anniversary_thanks", record => record["isReceived"], () => party.Open(party.grateful)),
            ("black_friday_lists", record => record["levelPack"]![0], () => gifts.SetLevelPack(0, 1).Send()),
            ("carnival", record => record["stone"], () => Find<Carnival>().AddStone(1, send: true, Why_SourceSink.Event, Where_SourceSink.Event, "")),
            ("come_back", record => record["packTime"]![0], () => WrapperComeBack.Of(define.come_back_event_type.event_black_friday)!.UpdatePackComeBack(0)),
            ("daily_race", record => record["claimed"]![0], () => Races.ClaimReward(DailyEventType.half_hour)),
            ("hunting_season", record => record["stageMission"]![0], () => Find<HuntingSeason.WrapperHuntingSeason>().ClaimMission(0, "")),
            ("log_in_sale_mid_autumn", record => record["packTime"]![0]![0], () =>
            {
                sale.TakenOn(0)[0]++;
                sale.SendAndSaveAndReload();
            }),
            ("login15_summer", record => record["reward"]![0],
                () => WrapperEvent15Login.Of(define.login_event_type.module_of_summer)!.ClaimDay(0, isOrigin: true)),
            ("lunar_2021", record => record["achievement"]![0]!["stage"], () => Lunar.SetClaimAchievement("defeat_dancing_lion")),
            ("new_year_login", record => record["dayClaim"], () => EventCenter.Get<WrapperLogin7>(EData.Type.seven_day_login)!.SetClaimToday()),
            ("upgrade", record => record["packTime1"]![0], () =>
            {
                upgrade.TakesOf(1)[0]++;
                upgrade.SendOrNot("", send: true);
            }),
        };
        foreach (var (_, _, change) in changes) change();
        Settle();
        // The login is still stalled, so nothing may have reached the server yet. A number that is
        // absent from the record counts as 0.
        Assert.All(await _meeting.Get(Told), told => Assert.Equal(0, told.Times));
        line.LetGo();
        Settle();
        Assert.All(await _meeting.Get(Told), told => Assert.Equal(1, told.Times));

        static T Find<T>() where T : class => Center.Instance.Get<T>()!;

        (string Row, int Times)[] Told(GameServer server) =>
            [.. changes.Select(one => (one.Row, one.Changed(RecordOn(server, one.Row))?.GetValue<int>() ?? 0))];
    }

    /// <summary>
    /// Reads the server's own data, so callers run it inside _meeting.Get. Single fails the test
    /// when the row is missing or there twice, and the player must already have an entry.
    /// </summary>
    private static JsonObject RecordOn(GameServer server, string row)
    {
        var calendar = server.Get<EventCalendar>();
        var player = long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture);
        return calendar.EntryOf(calendar.Rows.Single(one => one.Name == row), player)!.Record;
    }

    /// <summary>
    /// Scores five minutes before the end, then waits past both the end and the time for late
    /// scores, because the standing is only settled then.
    /// </summary>
    private void WinRace()
    {
        Start();
        Races.RegisterPlay(DailyEventType.half_hour);
        Pass(TimeSpan.FromMinutes(2 + 25));
        var mission = Races.mission[DailyEventType.half_hour];
        LevelCounters.Tell(Installation.WinningScoreOf(mission), mission);
        Pass(TimeSpan.FromMinutes(5) + RaceGroup.LastWords);
    }

    /// <summary>
    /// Puts the level back to 8 at each start and settles it with the server, so a test that needs
    /// a higher one has to raise it afterwards.
    /// </summary>
    private void Start()
    {
        Center.Instance.Clear();
        _game.Start(new BreakingLink(_meeting.Server));
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 8);
        PvpUtil.SendUpdatePlayer("level", "test");
        Settle();
    }

    private void Restart()
    {
        Settle();
        _game.Quit();
        _meeting.Restart().Wait();
        Start();
    }

    /// <summary>
    /// Settling before the clock moves books earlier actions at the old time; settling afterwards
    /// lets both sides react to the new one.
    /// </summary>
    private void Pass(TimeSpan time)
    {
        Settle();
        _meeting.Pass(time).Wait();
        Settle();
    }

    /// <summary>
    /// A message from the game waits for the next Tick and its answer for the next run of the
    /// world, so three rounds leave room for a request, its answer and a follow-up. The last step
    /// gives the game a turn after the final Tick.
    /// </summary>
    private void Settle()
    {
        for (var round = 0; round < 3; round++)
        {
            World.Run(0.25);
            _meeting.Server.Tick().Wait();
        }
        World.Step();
    }
}
