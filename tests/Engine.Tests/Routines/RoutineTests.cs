/*
 * Tests when routines, delays and waits ring, and what ends them. Each test starts them on _host,
 * a behaviour placed afresh, advances the World and compares _count or Rung with what must have
 * rung by then. Different increments, such as 1, 10 and 100, tell which of several callbacks ran.
 */
using System.Collections;

namespace Quorvel.Engine.Tests;

public class RoutineTests : WorldTest
{
    private readonly Host _host;
    private int _count;

    public RoutineTests() => _host = Place<Host>();

    [Fact]
    public void Runs_at_once_to_its_first_wait_and_short_waits_add_up()
    {
        _host.Run(Count(0.025f));
        Assert.Equal(1, _count);
        World.Run(1);
        // One count at once and forty more in a second, 1 / 0.025; time left over from a wait is
        // credited to the next.
        Assert.Equal(41, _count);
    }

    [Fact]
    public void A_delay_without_a_handle_rings_once_ends_with_its_starter_and_is_used_again()
    {
        var other = Place<Host>();
        _host.After(0.5f, host => host.Rung += 100);
        other.After(0.2f, host => host.Rung++);
        _host.StopAll();
        World.Run(0.1);
        // This one takes the place of the stopped one, but not its time.
        _host.After(1, host => host.Rung += 10);
        // One second in, the new delay is not due until 1.1. With the stopped one's time it would
        // already have rung.
        World.Run(0.9);
        Assert.Equal((0, 1), (_host.Rung, other.Rung));
        World.Run(2);
        Assert.Equal((10, 1), (_host.Rung, other.Rung));
    }

    [Fact]
    public void Varying_a_wait_leaves_others_of_its_length_alone()
    {
        _ = Wait.Seconds(0.5f).Again(0.1f);
        _host.Run(Count(0.5f));
        // Were the wait itself shared and changed, counts would come every 0.1 seconds instead of
        // at 0, 0.5 and 1.
        World.Run(1.2);
        Assert.Equal(3, _count);
    }

    [Fact]
    public void Ends_for_good_with_its_object_but_not_with_its_behaviour()
    {
        _host.Run(Count(0.1f));
        _host.Repeat(0.1f, () => _count++);
        _host.Enabled = false;
        World.Run(0.5);
        // Six from Count, at 0 and five times after, and five from Repeat, though the behaviour is
        // disabled.
        Assert.Equal(11, _count);
        _host.Object.Active = false;
        _host.Object.Active = true;
        World.Run(0.5);
        Assert.Equal(11, _count);
    }

    [Fact]
    public void Ends_with_its_behaviour_when_only_that_is_destroyed()
    {
        var other = _host.Object.Add<Host>();
        _host.Run(Count(0.1f));
        _host.Delay(0.1f, () => _count += 100);
        other.After(0.1f, host => host.Rung++);
        _host.Destroy();
        World.Run(0.5);
        Assert.Equal((1, 1), (_count, other.Rung));
    }

    [Fact]
    public void Waits_for_the_clock_it_names()
    {
        _host.Delay(0.5f, () => _count += 1);
        _host.Delay(0.5f, () => _count += 10, Clock.Real);
        // The game's clock stands still here, so only the real one rings; the other still owes its
        // half second afterwards.
        using (Time.Slow(0))
        {
            World.Run(1);
            Assert.Equal(10, _count);
        }
        World.Run(0.6);
        Assert.Equal(11, _count);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(-1, 0)]
    public void A_delay_of_nothing_runs_at_once_and_a_negative_one_never(float seconds, int expected)
    {
        // No handle comes back in either case: zero rings inside the call, a negative time never.
        Assert.Null(_host.Delay(seconds, () => _count++));
        World.Run(1);
        Assert.Equal(expected, _count);
    }

    [Fact]
    public void Waits_for_nested_ones_tweens_and_chains()
    {
        _host.Run(Outer());
        World.Run(0.25);
        Assert.Equal(1, _count);
        // The pause ends at 0.2, the tween at 0.5, and the chain at 0.7, as it lasts as long as
        // its longer branch.
        World.Run(0.3);
        Assert.Equal(2, _count);
        World.Run(0.3);
        Assert.Equal(3, _count);

        IEnumerator Outer()
        {
            yield return Pause(0.2f);
            _count++;
            yield return Tweens.To(() => 0f, _ => { }, 1, 0.3f);
            _count++;
            yield return Chain.Start().Parallel(Pause(0.1f), Pause(0.2f)).Call(() => _count++);
        }
    }

    [Fact]
    public void Stopping_all_from_inside_spares_what_is_started_afterwards()
    {
        _host.Run(Restart());
        World.Run(0.2);
        Assert.Equal(100, _count);

        IEnumerator Restart()
        {
            yield return null;
            _host.Delay(0.05f, () => _count++);
            // Stops Restart as well, so the last count is not reached, but the body still runs on
            // to its next yield and starts the 100.
            _host.StopAll();
            _host.Delay(0.05f, () => _count += 100);
            yield return null;
            _count++;
        }
    }

    [Fact]
    public void One_wait_serves_for_pauses_of_any_length()
    {
        _host.Run(Steps());
        World.Run(0.25);
        Assert.Equal(1, _count);
        World.Run(0.3);
        Assert.Equal(1, _count);
        World.Run(0.1);
        Assert.Equal(2, _count);

        IEnumerator Steps()
        {
            var pause = Wait.Seconds(0.2f);
            yield return pause;
            _count++;
            yield return pause.Again(0.4f);
            _count++;
        }
    }

    /// <summary>
    /// Counts before it waits and has no end of its own; it stops with its host.
    /// </summary>
    private IEnumerator Count(float every)
    {
        while (true)
        {
            _count++;
            yield return Wait.Seconds(every);
        }
    }

    private static IEnumerator Pause(float seconds)
    {
        yield return Wait.Seconds(seconds);
    }

    private sealed class Host : Behaviour
    {
        public int Rung;
    }
}
