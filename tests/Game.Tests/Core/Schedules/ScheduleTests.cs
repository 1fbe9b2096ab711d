namespace Quorvel.Game.Tests.Core;

public class ScheduleTests : GameTest
{
    private readonly ScheduleManager _schedules = new();
    private readonly List<string> _calls = [];

    [Fact]
    public void A_countdown_tells_its_screens_then_its_owner_and_leaves_at_zero()
    {
        _schedules.AddOverride("end", 2, tick => tick < 1, tick => _calls.Add($"owner {tick}")).action += tick => _calls.Add($"screen {tick}");

        for (var i = 0; i < 3; i++) _schedules.Tick();

        Assert.Equal(["screen 1", "owner 1", "screen 0", "owner 0"], _calls);
        Assert.Null(_schedules.Get("end"));
    }

    [Fact]
    public void The_day_starts_anew_inside_its_last_second()
    {
        void Day() => _schedules.AddOverride("next_day", 3, tick => tick < 1, tick =>
        {
            if (tick < 1) Day();
        });
        Day();

        for (var i = 0; i < 3; i++) _schedules.Tick();

        Assert.Equal(3, _schedules.Get("next_day")!.tick);
    }

    [Fact]
    public void A_broken_screen_stops_no_other_clock()
    {
        _schedules.AddOverride("broken", 5, null, _ => throw new InvalidOperationException("on purpose"));
        _schedules.AddOverride("sound", 5, null, null);

        _schedules.Tick();

        Assert.Equal((4L, 4L), (_schedules.Get("broken")!.tick, _schedules.Get("sound")!.tick));
        Errors.Clear();
    }

    [Fact]
    public void A_burst_of_requests_ends_in_its_last_one()
    {
        foreach (var name in new[] { "a", "b", "c" })
            DoAllTheSameThingOneTime.DoAction("test", () => _calls.Add(name), () => _calls.Add("send " + name));

        for (var i = 0; i < 12; i++) World.Step();

        Assert.Equal(["a", "b", "c", "send c"], _calls);
    }
}
