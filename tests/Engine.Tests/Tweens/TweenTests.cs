/*
 * Checks tweens started from code: their timing, loops, shortest turns, shakes, kills, pooled
 * targets, sequences and ease curves. To drives the field _value through a getter and a setter,
 * and the tests run the world to chosen moments and read the value there. Linear easing is set
 * where a value is read halfway, so that it can be worked out by hand.
 */
namespace Quorvel.Engine.Tests;

public class TweenTests : WorldTest
{
    private float _value;

    [Fact]
    public void A_sequence_that_ends_a_hair_after_a_step_still_makes_its_last_call_also_inside_another()
    {
        var calls = 0;
        FiveSeconds();
        Tweens.Sequence().Wait(5).Insert(0, FiveSeconds());
        World.Run(5.1);
        Assert.Equal(2, calls);

        // The three waits are added up as floats, so the end can miss the outer five seconds by a
        // rounding error. The call sits right at that end and must still be made, once alone and
        // once as part of the outer sequence.
        TweenSequence FiveSeconds() => Tweens.Sequence().Wait(0.3f).Wait(4.4f).Wait(0.3f).Call(() => calls++);
    }

    [Fact]
    public void Starts_from_where_the_value_is_when_it_begins()
    {
        To(10, 1).Ease(Ease.Linear).After(0.5f);
        World.Run(0.25);
        _value = 4;
        World.Run(0.75);
        // The start value is read when the delay is over, so it is 4. After one second in all,
        // half of the tween has run: 4 + 6 / 2 = 7.
        Assert.Equal(7, _value, 2);
        World.Run(1);
        Assert.Equal(10, _value);
    }

    /// <summary>
    /// Yoyo turns round after each run: at 1.25 it is a quarter back from 10, so 7.5. Two runs end
    /// at 0, three at 10.
    /// </summary>
    [Theory]
    [InlineData(LoopKind.Restart, 2, 1.5f, 5, 10)]
    [InlineData(LoopKind.Yoyo, 2, 1.25f, 7.5f, 0)]
    [InlineData(LoopKind.Yoyo, 3, 2.5f, 5, 10)]
    public void Loops(LoopKind kind, int count, float at, float then, float atLast)
    {
        To(10, 1).Ease(Ease.Linear).Loop(count, kind);
        World.Run(at);
        Assert.Equal(then, _value, 2);
        World.Run(5);
        Assert.Equal(atLast, _value, 2);
    }

    [Theory]
    [InlineData(-350, 20, -340, 0)]  // an enemy that has flown its rounds turns on by 10 degrees, not back by 370
    [InlineData(170, -170, 190, 0)]  // over the half turn
    [InlineData(0, 90, 60, 30)]      // what it hangs under is turned already
    public void Turns_the_shorter_way_to_an_angle_of_the_world(float from, float to, float last, float turnOfParent)
    {
        var thing = new SceneObject("thing", new SceneObject("parent") { LocalRotation = turnOfParent }) { LocalRotation = from };
        // The target is an angle of the world, so 90 under a parent turned by 30 means 60 here.
        // The result is not brought back into one turn: 170 + 20 stays 190.
        thing.TurnShortest(to, 0.5f);
        World.Run(1);
        Assert.Equal(last, thing.LocalRotation, 2);
    }

    [Fact]
    public void What_is_shaken_again_and_again_comes_to_rest_where_it_stood()
    {
        var hand = new SceneObject("hand") { LocalPosition = new Vector2(3, 4) };
        for (var taps = 0; taps < 10; taps++)
        {
            // A new shake begins every 0.1 seconds while the last one still has 0.2 to go. Taking
            // the shaken place for the place of rest would let the hand wander off.
            hand.Shake(26, 0.3f);
            World.Run(0.1);
        }
        World.Run(1);
        Assert.Equal(new Vector2(3, 4), hand.LocalPosition);
    }

    [Fact]
    public void A_kill_leaves_the_value_and_tells_once_without_completing()
    {
        var (done, ended) = (0, 0);
        var tween = To(10, 1).Ease(Ease.Linear).WhenDone(() => done++).WhenEnded(() => ended++);
        World.Run(0.5);
        tween.Kill();
        // The second kill must not raise the ended count again.
        tween.Kill();
        World.Run(1);
        Assert.Equal((0, 1), (done, ended));
        Assert.Equal(5, _value, 2);
    }

    [Fact]
    public void Dies_silently_with_its_target_and_goes_home_with_a_pooled_one()
    {
        var template = SceneObject.NewTemplate("t");
        var pool = Pools.Named("P");
        var thing = pool.Spawn(template);
        thing.MoveTo(new(5, 0), 1);
        World.Run(0.5);
        pool.Despawn(thing);
        var again = pool.Spawn(template);
        World.Run(1);
        Assert.Same(thing, again);
        // The tween was halfway when its object went back to the pool. It neither leaves the
        // object there nor goes on moving it after the second spawn.
        Assert.Equal(default, again.Position);
        Assert.Equal(0, Tweens.Running);
    }

    [Fact]
    public void A_sequence_appends_joins_inserts_waits_and_calls_in_time()
    {
        var (side, log) = (0f, new List<string>());
        // The value goes to 1 in the first second while side goes to 4 in two. The call waits for
        // the longer one and comes at 2, the pause lasts until 3, and the last tween ends at 4.
        Tweens.Sequence()
            .Append(To(1, 1).Ease(Ease.Linear))
            .Join(Tweens.To(() => side, v => side = v, 4, 2).Ease(Ease.Linear))
            .Call(() => log.Add($"{_value} {side}"))
            .Wait(1)
            .Append(To(3, 1).Ease(Ease.Linear))
            .WhenDone(() => log.Add("done"));
        World.Run(1);
        Assert.Equal(2, side, 2);
        World.Run(1.05);
        Assert.Equal(["1 4"], log);
        World.Run(1.45);
        // 3.5 seconds have passed, so the last tween is halfway from 1 to 3.
        Assert.Equal(2, _value, 1);
        World.Run(0.6);
        Assert.Equal(["1 4", "done"], log);
        Assert.Equal(3, _value);
    }

    [Fact]
    public void Every_ease_begins_at_0_and_ends_at_1_without_a_jump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
            // Only the size of a step is limited, so a curve may swing below 0 or above 1 on its
            // way.
            for (var t = 0; t < 1000; t++) Assert.InRange(MathF.Abs(ease.At((t + 1) / 1000f) - ease.At(t / 1000f)), 0, 0.06f);
        }
    }

    private Tween To(float end, float seconds) => Tweens.To(() => _value, v => _value = v, end, seconds);
}
