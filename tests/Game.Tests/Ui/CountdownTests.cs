/*
 * Checks countdowns, dated timers and their labels against a wall clock that the tests move by
 * hand. Pass jumps that clock and takes a single step of the game, so the timers must catch up on
 * whatever time was skipped; World.Run lets game time pass and leaves the wall clock alone. The
 * constructor sets the clock before it starts SecondTicker, and Dispose gives the clock back.
 */
namespace Quorvel.Game.Tests.Ui;

public sealed class CountdownTests : InterfaceTest
{
    /// <summary>
    /// Noon by this machine's own time zone, kept as UTC, because the dated timers below read their
    /// dates as local time.
    /// </summary>
    private DateTime _now = new DateTime(2026, 3, 30, 12, 0, 0, DateTimeKind.Local).ToUniversalTime();

    public CountdownTests()
    {
        WallClock.Set(() => _now);
        TimeServer.totalSeconds = 0;
        SecondTicker.Start();
    }

    private static TimeCountdownManager Manager => TimeCountdownManager.Instance;

    public override void Dispose()
    {
        WallClock.Set(null);
        TimeServer.totalSeconds = 0;
        base.Dispose();
    }

    /// <summary>
    /// Before the removal 5 and 4 are heard, 3 and 2 pass with no listener, and 1 and 0 follow the
    /// second adding. The new count of 9 stays unheard, since the listener was let go at zero. Game
    /// time stands still throughout, so only the clock drives the count.
    /// </summary>
    [Fact]
    public void A_named_countdown_runs_on_unheard_and_lets_its_listener_go_after_zero()
    {
        var heard = new List<long>();
        Manager.InitCountDown(CountDownType.DailyPack, 5);
        Manager.AddCountDown(CountDownType.DailyPack, heard.Add);
        using var paused = Time.Slow(0);
        Pass(2);
        Manager.RemoveCountdown(CountDownType.DailyPack);
        Pass(2);
        Manager.AddCountDown(CountDownType.DailyPack, heard.Add);
        Pass(4);
        Manager.InitCountDown(CountDownType.DailyPack, 9);
        Pass(1);
        Assert.Equal([5, 4, 1, 0], heard);
    }

    [Fact]
    public void The_day_turns_at_every_midnight_of_the_server_also_after_days_of_sleep()
    {
        (_now, CachePvp.isSetTimeSeverCompleted) = (new DateTime(2026, 3, 30, 23, 59, 30, DateTimeKind.Utc), true);
        _ = Manager;
        World.Step();
        foreach (var (hoursOfSleep, secondsToMidnight) in new[] { (0, 30), (24, 86_399), (60, 43_199) })
        {
            Pass(hoursOfSleep * 3600);
            // Deleted after the sleep, which may itself have passed a midnight and written the
            // key. From 23:59:30 the clock goes to 23:59:59, where the key must be missing, and
            // then to 00:00:01, where it must be back.
            Prefs.DeleteSecure("DateTimeUTC");
            Pass(secondsToMidnight - 1);
            Assert.False(Prefs.HasSecure("DateTimeUTC"));
            Pass(2);
            Assert.True(Prefs.HasSecure("DateTimeUTC"));
        }
    }

    [Fact]
    public void Plain_seconds_count_to_zero_call_back_and_can_be_counted_again()
    {
        var (count, calls) = (Make<UICountTime>("""<UICountTime lTime="@self"/>"""), 0);
        for (var round = 1; round <= 2; round++)
        {
            count.Count(1, () => calls++);
            World.Run(1.02);
            // The label reaches zero a second before the callback comes, so in round 2 there is
            // still just the one call from round 1.
            Assert.Equal(("00:00:00", round - 1), (count.lTime.Text, calls));
            World.Run(1.02);
            Assert.Equal(round, calls);
        }
    }

    [Fact]
    public void Dated_timers_follow_this_machines_clock()
    {
        var timer = Make<CountdownTimer>("""<CountdownTimer countdownLabel="@self" year="2026" month="3" day="31" hour="13" minute="2" second="3"/>""");
        var window = Make<DurationCountdownTimer>("""<DurationCountdownTimer year="2026" month="3" day="31" hour="12" duration="2.5"/>""");
        var expired = 0;
        timer.OnExpired = () => expired++;
        Assert.Equal(("Ends in: 01 days 01:02:03", false), (timer.countdownLabel.Text, window.IsCountdown));
        // It is now 14:00 on the 31st: the timer for 13:02:03 has run out, and the window from
        // 12:00 to 14:30 has 30 minutes left.
        _now = _now.AddHours(26);
        World.Run(3.5);
        Assert.Equal((1, true, TimeSpan.FromMinutes(30)), (expired, window.IsCountdown, window.CountdownTime));
    }

    [Fact]
    public void Labels_show_their_schedules_only_while_they_are_shown()
    {
        var schedules = Simple.Center.Instance.GetOrCreate<ScheduleManager>()!;
        schedules.Add("next_day", 3, left => left < 1);
        schedules.Add($"WrapperLogInSale_{default(Game.Events.define.login_event_type)}_end_in", 86_402, left => left < 86_400);
        var (day, sale, turns) = (Make<UITimeNextDay>("""<UITimeNextDay lTime="@self"/>"""), Make<Countdown>("""<Countdown lEndIn="@self"/>"""), 0);
        day.actionWhenNextDay.Add(() => turns++);
        Pass(1);
        // Hidden with 86,401 seconds left, the sale label keeps that text although two more
        // seconds pass.
        sale.Object.Active = false;
        Assert.Equal("Resets in 00:00:02", day.lTime.Text);
        Pass(2);
        Assert.Equal(("Loading", 1, "Ends in 01d 00:00:01"), (day.lTime.Text, turns, sale.lEndIn.Text));
    }

    [Fact]
    public void The_shared_clock_tells_its_end_once_also_when_it_was_hidden_then()
    {
        var (clock, ends) = (Templates.Spawn("CountdownPill", Room.Object).Need<TimeLeft>(), 0);
        clock.Ended.Add(() => ends++);
        // 90,061 is one day, one hour, one minute and one second. The 100,000 seconds spent hidden
        // go past the end, which is told once the clock is shown again.
        clock.Count(90_061);
        Assert.Equal("01d 01:01:01", clock.Text.Text);
        clock.Object.Active = false;
        Pass(100_000);
        clock.Object.Active = true;
        Pass(1);
        Assert.Equal(("00:00:00", 1), (clock.Text.Text, ends));
    }

    private T Make<T>(string behaviour) where T : class => Templates.Read(typeof(T).Name + "Test", $"<Label>{behaviour}</Label>").Copy(Room.Object).Need<T>();

    private void Pass(int seconds)
    {
        _now = _now.AddSeconds(seconds);
        World.Step();
    }
}
