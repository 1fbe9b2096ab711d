/*
 * Checks that the knob of a toggle slides after a tap, even while time is stopped, but jumps when
 * code sets it.
 */
namespace Quorvel.Engine.Tests;

public class SlidingToggleTests : InterfaceTest
{
    [Fact]
    public void The_knob_slides_after_a_tap_also_while_time_stands_still_and_jumps_when_code_sets_it()
    {
        var knob = Put<SlidingToggle>(0, 0, 112, 56);
        knob.On = true;
        Assert.Equal(1, knob.Share);

        using var pause = Time.Slow(0);
        Tap(0, 0);
        Assert.False(knob.On);
        // Tap takes two steps, so the slide has begun but is not over.
        Assert.InRange(knob.Share, 0.5f, 0.99f);
        for (var step = 0; step < 8; step++) World.Step();
        Assert.Equal(0, knob.Share);
    }
}
