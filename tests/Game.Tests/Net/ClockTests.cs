/*
 * Checks how days, countdowns and time-limited goods follow the clock when it runs, leaps or is
 * set wrong. Tests move _now, often through Pass, which steps the world just once however much
 * time it adds, so a long leap arrives the way a sleep does. SecondTicker must be started before
 * schedules can count down. HearTheTime gives up the test's clock for the machine's own and lets a
 * FakeServer tell the time.
 */
using Quorvel.Game.Meta;

namespace Quorvel.Game.Tests;

public sealed class ClockTests : GameTest
{
    /// <summary>
    /// Two seconds before midnight at the end of a month: one second later it is still the old day,
    /// after the next the new one.
    /// </summary>
    private DateTime _now = new(2026, 3, 31, 23, 59, 58, DateTimeKind.Utc);

    /// <summary>
    /// The clock reads the field at each call, so a change of _now counts at once, even before the
    /// world steps.
    /// </summary>
    public ClockTests() => WallClock.Set(() => _now);

    public override void Dispose()
    {
        // Clock and server time are static and would reach into the next test.
        WallClock.Set(null);
        TimeServer.totalSeconds = 0;
        base.Dispose();
    }

    [Fact]
    public void A_new_day_begins_at_midnight_while_the_game_runs()
    {
        var days = 0;
        Messages.Add(SecondTicker.NewDay, _ => days++);
        SecondTicker.Start();
        TimeServer.CountTimeRemainDay();
        var countdown = Simple.Center.Instance.Get<ScheduleManager>()!.Get("next_day")!;
        var left = countdown.tick;

        Pass(1);
        Assert.Equal((0, left - 1), (days, countdown.tick));
        Pass(1);
        Assert.Equal(1, days);
        // Thirty midnights pass within a single step, yet they are announced as one new day: the
        // count goes from 1 to 2.
        Pass(3600 * 24 * 30);
        Assert.Equal(2, days);
    }

    [Theory]
    [InlineData(8)]
    [InlineData(3 * 24 + 5)]
    public void After_a_sleep_every_countdown_has_the_time_that_is_left(int hours)
    {
        SecondTicker.Start();
        TimeServer.CountTimeRemainDay();
        var schedules = Simple.Center.Instance.Get<ScheduleManager>()!;
        var season = schedules.AddOverride("season", 10 * 86400, left => left < 1, null);
        schedules.AddOverride("offer", 600, left => left < 1, null);
        Pass(hours * 3600);
        // After 8 hours the season has 864000 - 28800 = 835200 seconds left, after 77 hours
        // 586800. The offer of 600 seconds has run out and is gone, and next_day aims at the
        // coming midnight, however many were slept through.
        Assert.Equal((TimeServer.GetTimeNextDay - TimeServer.totalSeconds, 10 * 86400 - hours * 3600, null),
            (schedules.Get("next_day")!.tick, season.tick, schedules.Get("offer")));
    }

    [Fact]
    public void The_servers_clock_counts_on_whatever_this_machine_says()
    {
        Assert.Equal((long)(_now - DateTime.UnixEpoch).TotalSeconds, TimeServer.totalSeconds);
        // Day 10 with 400 seconds to go: 86000 + 400 makes the full 86400, and day 11 begins.
        TimeServer.totalSeconds = 10 * 86400 + 86000;
        Assert.Equal((10L, 11L * 86400), (TimeServer.ToDay, TimeServer.GetTimeNextDay));
        _now = _now.AddSeconds(400);
        Assert.Equal(11, TimeServer.ToDay);
    }

    /// <summary>
    /// The number says how far the remembered day lies from today. Past days make today a new one;
    /// 7 days ahead is still believed, 8 is not and counts as new. Day numbers and dates must agree
    /// on it.
    /// </summary>
    [Theory]
    [InlineData(-1, true)]
    [InlineData(0, false)]
    [InlineData(7, false)] // a clock that was set back by a few days repeats nothing
    [InlineData(8, true)]
    [InlineData(-400, true)]
    public void A_day_that_lies_far_ahead_is_none(int daysAhead, bool isNew) =>
        Assert.Equal((isNew, isNew), (TimeServer.IsNewDay(TimeServer.ToDay + daysAhead), TimeServer.IsNewDay(_now.AddDays(daysAhead))));

    [Fact]
    public void A_reward_that_was_claimed_on_a_date_far_ahead_is_due_today()
    {
        var today = (int)TimeServer.ToDay;
        // Merges the far date first and today's record second. If the later date simply won, the
        // reward would stay taken.
        foreach (var (day, taken) in ((int, int)[])[(today + 200, 1), (today, 0)]) RoyaltyClaim.Merge(new() { [RoyaltyClaim.Fire.Key] = taken }, true, day);
        Assert.Equal(0, RoyaltyCache.listReceive![RoyaltyClaim.Fire.Key]);
    }

    [Fact]
    public void What_was_taken_on_a_date_far_ahead_lasts_no_longer_for_it()
    {
        _now = _now.AddDays(200);
        PelloCacheGame.SetX2GoldTimeEnd(900, append: true);
        OrrinCacheGame.AddBoosterTimer(BoosterType.HPup, 900);
        RoyaltyCache.Begin("royalty_30_day_ice_pack");
        _now = _now.AddDays(-200);
        // Double gold and booster would otherwise run for 200 days more; both are void, while the
        // bought subscription stays.
        Assert.Equal((1f, 0L, true), (CacheGameStatic.ratioGoldInGame, OrrinCacheGame.GetBoosterTimer()[3], RoyaltyCache.IsSubscribedRoyaltyIce));
        // Appending must start from now and not from the void end 200 days ahead.
        PelloCacheGame.SetX2GoldTimeEnd(900, append: true);
        Assert.Equal((2f, TimeServer.totalSeconds + 900), (CacheGameStatic.ratioGoldInGame, PelloCacheGame.GetX2GoldTimeEnd()));

        // A clock that is behind for a while takes none of its days.
        _now = _now.AddDays(-60);
        Assert.True(RoyaltyCache.IsSubscribedRoyaltyIce);
        // Sixty days make up for the step back, so this is day 29 since the date was set right;
        // the thirtieth ends the pack.
        _now = _now.AddDays(60 + 29);
        Assert.True(RoyaltyCache.IsSubscribedRoyaltyIce);
        _now = _now.AddDays(1);
        Assert.False(RoyaltyCache.IsSubscribedRoyaltyIce);
    }

    [Fact]
    public void A_jump_of_the_servers_clock_shortens_what_runs_already_and_not_what_the_same_answer_starts()
    {
        SecondTicker.Start();
        var schedules = Simple.Center.Instance.GetOrCreate<ScheduleManager>()!;
        var running = schedules.AddOverride("running", 10000, null, null);
        TimeServer.totalSeconds += 7200;
        var started = schedules.AddOverride("started", 3600, null, null);
        World.Step();
        // The leap of 7200 is taken from what ran before it, 10000 - 7200 = 2800. What was added
        // after it, though before the step that settles it, keeps its 3600.
        Assert.Equal((2800, 3600), (running.tick, started.tick));
        Pass(1);
        Assert.Equal((2799, 3599), (running.tick, started.tick));
    }

    [Fact]
    public void What_the_server_tells_right_after_a_sleep_keeps_its_full_time()
    {
        SecondTicker.Start();
        var server = FakeServer.Start();
        // No step follows the sleep, so the server's message arrives before the ticker has seen
        // the 8 hours, which must not be taken from the pack.
        _now = _now.AddHours(8);
        server.Say(Net.Events.GEO_PACK, """{"status":0,"pack":{"remainTime":3600}}""");
        Assert.Equal(3600, Assert.Single(IAPPackManager.Instance.listGeoPack).remainTime);
    }

    [Fact]
    public void After_a_sleep_in_which_the_even_clock_stood_still_the_server_is_asked_for_the_time()
    {
        var server = HearTheTime();
        server.Heard.Clear();
        World.Step();
        Assert.Empty(server.Heard);
        try
        {
            // Moves the wall clock alone. Only the gap between the two clocks gives the sleep
            // away, and the step before it shows that nothing is asked without one.
            WallClock.Shift = TimeSpan.FromHours(8);
            World.Step();
            Assert.Equal([Net.Events.GET_TIME], server.TakeHeard());
        }
        finally { WallClock.Shift = TimeSpan.Zero; }
    }

    [Fact]
    public void What_is_told_as_the_date_is_set_right_has_its_full_time()
    {
        var server = HearTheTime();
        (CachePvp.isConnectServer, _) = (true, IAPPackManager.Instance);
        World.Step();
        server.Say(new SCIAPPackTrigger().GetEvent(), """{"status":0,"timeServer":3456000000,"dailyPack":[{"remainTime":3600}]}""");
        server.Say(Net.Events.GET_TIME, """{"status":0,"timeServer":3456000000}""");
        World.Step();
        // The pack came with the same new time that GET_TIME then sets, so that leap must not
        // shorten it. The range leaves room for real seconds, since the machine's clock is
        // running.
        Assert.InRange(TimeCountdownManager.Instance.dictCountdown[CountDownType.DailyPack].remainTime, 3590, 3600);
    }

    [Fact]
    public void A_screen_that_saw_a_season_end_counts_down_the_next_one()
    {
        SecondTicker.Start();
        var schedules = Simple.Center.Instance.GetOrCreate<ScheduleManager>()!;
        schedules.AddOverride("season", 1, left => left < 1, null);
        List<long> seen = [];
        var screen = new ScheduleWatch();
        screen.Follow("season", seen.Add);
        Pass(2);
        schedules.AddOverride("season", 100, left => left < 1, null);
        Pass(1);
        screen.Drop();
        Pass(1);
        // Follow reports the 1 at once, the end gives 0, and the new season is first seen a second
        // later at 99. After Drop nothing more arrives.
        Assert.Equal([1, 0, 99], seen);
    }

    /// <summary>On this machine's own clock.</summary>
    private static FakeServer HearTheTime()
    {
        WallClock.Set(null);
        SecondTicker.Start();
        var server = FakeServer.Start();
        server.Say(Net.Events.GET_TIME, """{"status":0,"timeServer":864000000}""");
        return server;
    }

    private void Pass(int seconds)
    {
        _now = _now.AddSeconds(seconds);
        World.Step();
    }
}
