/*
 * Tests that routines, delays, tweens and their handles are used again without allocating and
 * without carrying state from one use to the next. Some tests measure the thread's allocated bytes
 * around a second round, the first being there to fill the stocks; others hold a stale handle
 * while something new takes its place. The behaviours nested at the end supply the routines, and
 * their counters show what ran.
 */
using System.Collections;

namespace Quorvel.Engine.Tests;

public class ReuseTests : WorldTest
{
    private readonly Dancer _dancer;

    public ReuseTests() => _dancer = Place<Dancer>();

    [Fact]
    public void Routines_delays_tweens_and_paths_allocate_nothing_the_second_time()
    {
        _dancer.Way = Place<WaypointPath>(set: path => path.Points = [new(0, 0), new(1, 2), new(3, 0)]);
        _dancer.Mover = Place<PathMover>();
        var allocated = 0L;
        // allocated is overwritten each round, so the second decides. It runs with another length,
        // 0.2 instead of 0.1, which must fit what the first left.
        for (var round = 1; round <= 2; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            _dancer.Run(_dancer.Dance(0.1f * round));
            World.Run(5);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        // A Dance gives 17 beats: two from Beat, one from Delay, ten from DelayWith, three from
        // Repeat, one from WhenDone.
        Assert.Equal((0, 34, 2), (allocated, _dancer.Beats, _dancer.Ends));
    }

    [Fact]
    public void A_routine_of_a_generic_class_is_used_again_too()
    {
        var (singer, allocated) = (Place<Singer<string>>(), 0L);
        for (var round = 1; round <= 2; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            singer.Run(singer.Sing("la"));
            World.Run(1);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal((0, "la"), (allocated, singer.Sung));
    }

    [Fact]
    public void A_whole_crowd_that_runs_one_routine_at_once_allocates_nothing_even_the_first_time()
    {
        // Warms up what runs the jobs, so that the sixteen first Waves are measured alone.
        _dancer.Run(_dancer.Beat(0.1f, 1));
        var crowd = Place<Crowd>();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 16; i++) crowd.Run(crowd.Wave());
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        World.Run(0.2);
        Assert.Equal(16, crowd.Waves);
    }

    [Fact]
    public void A_crowd_that_has_outgrown_its_stock_once_grows_further_and_goes_home_for_nothing()
    {
        var (crowd, allocated) = (Place<Crowd>(), 0L);
        // The first round, with 33, may allocate; the larger second, with 48, may not, neither in
        // starting nor in ending. Together they make 81 waves.
        foreach (var size in (ReadOnlySpan<int>)[33, 48])
        {
            // The jobs and the list that run them have room for all.
            for (var i = 0; i < 48; i++) crowd.Run(_dancer.Beat(0.1f, 1));
            World.Run(0.3);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < size; i++) crowd.Run(crowd.Wave());
            World.Run(0.3);
            allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal((0, 81), (allocated, crowd.Waves));
    }

    [Fact]
    public void A_thousand_routines_at_once_take_room_for_a_thousand()
    {
        var (swarm, before) = (Place<Swarm>(), GC.GetAllocatedBytesForCurrentThread());
        // Calls MoveNext without Run, so no job is counted. None of the routines ends, so none can
        // be reused, and the upper bound allows 1000 bytes for each.
        for (var i = 0; i < 1000; i++) _ = swarm.Fly().MoveNext();
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 1, 1_000_000);
    }

    [Fact]
    public void A_slowdown_can_be_asked_for_again_and_counts_once()
    {
        var slow = Time.Slow(0.5f);
        // Renewing a slowdown still in force must not count twice, or one Dispose would not bring
        // the scale back to 1.
        slow.Renew();
        slow.Dispose();
        Assert.Equal(1, Time.Scale);
        slow.Renew();
        Assert.Equal(0.5f, Time.Scale);
        slow.Dispose();
    }

    [Fact]
    public void The_handle_of_an_ended_routine_does_not_touch_the_one_in_its_place()
    {
        var stale = _dancer.Run(_dancer.Beat(0.1f, 1));
        World.Run(0.2);
        var next = _dancer.Run(_dancer.Beat(0.1f, 10));
        stale.Stop();
        default(Routine).Stop();
        Assert.Equal((true, false), (stale.Finished, next.Finished));
        World.Run(0.2);
        Assert.Equal(11, _dancer.Beats);
    }

    [Fact]
    public void The_handle_of_an_ended_tween_does_not_touch_the_one_in_its_place_which_inherits_nothing()
    {
        var thing = _dancer.Object;
        var stale = thing.MoveTo(new(5, 5), 1).From(new Vector2(9, 9)).BySpeed(1).Ease(Ease.InCubic).After(3).Loop(-1).WhenDone(() => _dancer.Beats++);
        stale.Paused = true;
        stale.Kill();
        World.Step();
        var next = thing.MoveTo(new(4, 0), 1);
        stale.After(9).Loop(2).WhenDone(() => _dancer.Beats++).Complete();
        stale.Kill();
        stale.Paused = true;
        World.Run(0.5);
        // Half the time brings 3 of 4, three quarters of the way, from 0 and with the default
        // ease. A leftover start, delay, pause or ease would show here, and a leftover callback in
        // Beats.
        Assert.Equal(3, thing.Position.X, 0.01f);
        World.Run(0.5);
        Assert.Equal((true, 0), (next.Finished, _dancer.Beats));
    }

    [Fact]
    public void Waiting_for_a_tween_ends_with_it_though_another_takes_its_place_at_once()
    {
        var move = _dancer.Object.MoveTo(new(1, 0), 0.1f);
        _dancer.Run(_dancer.BeatAfter(move));
        while (!move.Finished) World.Step();
        // A wait that followed the place instead of the tween would now go on for 9 seconds.
        _dancer.Object.MoveTo(new(2, 0), 9);
        World.Step();
        Assert.Equal(1, _dancer.Beats);
    }

    [Fact]
    public void A_stopped_routine_runs_its_finally_once_and_its_next_call_begins_at_the_start()
    {
        var steps = _dancer.Beat(1, 100);
        _dancer.Run(steps).Stop();
        // A stopped routine cannot be resumed: running the same one again is finished at once.
        // Finallies reaches 3 from the one stopped and the two that ended.
        Assert.True(_dancer.Run(steps).Finished);
        _dancer.Run(_dancer.Beat(0.1f, 1));
        _dancer.Run(_dancer.Beat(0.2f, 10));
        World.Run(2);
        Assert.Equal((11, 3), (_dancer.Beats, _dancer.Finallies));
    }

    [Fact]
    public void A_kept_lambda_belongs_to_its_own_copy_and_calls_the_override()
    {
        // A delegate bound to another object would leave copy.Beats at 0, and one bound to the
        // base method would make it 1; Drummer's override gives 50.
        var copy = Place<Drummer>().Object.Copy().Need<Dancer>();
        copy.BeatSoon();
        _dancer.BeatSoon();
        World.Run(1);
        Assert.Equal((50, 1), (copy.Beats, _dancer.Beats));
    }

    private sealed class Crowd : Behaviour
    {
        public int Waves;

        public IEnumerator Wave()
        {
            yield return Wait.Seconds(0.1f);
            Waves++;
        }
    }

    private sealed class Swarm : Behaviour
    {
        public IEnumerator Fly()
        {
            yield return null;
        }
    }

    private class Dancer : Behaviour
    {
        public int Beats, Ends, Finallies;
        public WaypointPath Way = null!;
        public PathMover Mover = null!;

        public virtual void Count() => Beats++;

        public void BeatSoon() => Delay(0.1f, Count);

        /// <summary>
        /// Waits for Beat both directly and through Run. The delays are not waited for and run
        /// beside the tweens, so a caller has to let time pass before it counts beats.
        /// </summary>
        public IEnumerator Dance(float seconds)
        {
            yield return Beat(seconds, 1);
            yield return Run(Beat(seconds, 1));
            Delay(seconds, () => Beats++);
            DelayWith(seconds, 10, beats => Beats += beats);
            Repeat(seconds, Count, 3);
            Mover.SetPath(Way);
            yield return Object.MoveTo(new(seconds, 1), seconds).WhenDone(Count);
            yield return Object.MoveThrough(Way.Points, seconds);
            yield return Object.Shake(1, seconds);
            yield return Wait.While(() => Mover.Moving);
            Ends++;
        }

        /// <summary>
        /// Beats are added after the wait, Finallies also when it is stopped in the middle, so the
        /// two together tell an ended run from a stopped one.
        /// </summary>
        public IEnumerator Beat(float seconds, int beats)
        {
            try
            {
                yield return Wait.Seconds(seconds);
                Beats += beats;
            }
            finally { Finallies++; }
        }

        public IEnumerator BeatAfter(Tween tween)
        {
            yield return tween;
            Beats++;
        }
    }

    private sealed class Drummer : Dancer
    {
        public override void Count() => Beats += 50;
    }

    private sealed class Singer<T> : Behaviour
    {
        public T? Sung { get; private set; }

        public IEnumerator Sing(T song)
        {
            yield return Wait.Seconds(0.2f);
            Sung = song;
        }
    }
}
