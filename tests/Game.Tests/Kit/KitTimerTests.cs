/*
 * Checks the repeating, delayed and counting timers that components offer. Each test lets a timer
 * write down its calls, runs the world for a few seconds and compares the record, so both the
 * order and the moment of a call count.
 */
namespace Quorvel.Game.Tests.Kit;

public sealed class KitTimerTests : BattleTest
{
    /// <summary>
    /// The numbers are the seconds at which the action came. A count of -1 goes on without an end,
    /// so 4.5 seconds show four calls; a negative interval brings neither the action nor the end.
    /// </summary>
    [Theory]
    [InlineData(1f, 3, false, "1 2 3 end")]
    [InlineData(1f, 3, true, "0 1 2 end")]
    [InlineData(0f, 3, false, "0 0 0 end")]
    [InlineData(1f, 0, true, "end")] // nothing to do is done at once
    [InlineData(1f, -1, false, "1 2 3 4")]
    [InlineData(-1f, 3, true, "")]
    public void Repeats(float interval, int count, bool atOnce, string expected)
    {
        var owner = new SceneObject("owner").Add<ShapeManager>();
        var told = new List<string>();
        owner.DoActionEveryTime(interval, count, () => told.Add($"{Time.Now:0}"), () => told.Add("end"), atOnce);
        World.Run(4.5);
        Assert.Equal(expected, string.Join(' ', told));
    }

    [Theory]
    [InlineData(-1, false, 0)]
    [InlineData(0, false, 1)]
    [InlineData(1, false, 0)]
    [InlineData(1, true, 1)]
    public void In_a_pause_only_a_delay_of_no_time_or_of_real_time_comes(float seconds, bool isReal, int expected)
    {
        var calls = 0;
        using var pause = Time.Slow(0, "a pause");

        _ = new SceneObject("owner").Add<Dummy>().Delay(seconds, () => calls++, isReal);
        World.Run(2);

        Assert.Equal(expected, calls);
    }

    [Fact]
    public void A_countdown_tells_what_is_left_and_can_be_called_off()
    {
        var owner = new SceneObject("owner").Add<ShapeManager>();
        var told = new List<string>();
        owner.CountDownTime(3L, left => told.Add($"{left}"), () => told.Add($"end at {Time.Now:0}"));
        // A countdown tells its first value, already less by one, within the call itself. That is
        // why 1.5 still appears although the countdown is disposed of at once, and why nothing
        // follows it.
        owner.CountDownTime(2.5f, left => told.Add($"{left.ToString(System.Globalization.CultureInfo.InvariantCulture)}"), () => { })!.Value.Dispose();
        World.Run(4);
        Assert.Equal("2 1.5 1 0 end at 3", string.Join(' ', told));
    }
}
