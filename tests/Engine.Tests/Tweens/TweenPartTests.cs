/*
 * Checks the tween that sits on an object as a part, here one that moves it. Move places a
 * TweenPosition that goes evenly from 0 to 10 in one second, so a tenth of a second is worth 1 in
 * X. The tests run the world for a while, then compare the place and the count of finished runs.
 */
using System.Numerics;

namespace Quorvel.Engine.Tests;

public class TweenPartTests : WorldTest
{
    private int _finished;

    [Fact]
    public void Plays_after_its_delay_then_back_and_tells_each_end()
    {
        var tween = Move(t => t.StartDelay = 0.5f);
        World.Run(0.75);
        // 0.75 seconds less the delay of 0.5 leaves a quarter of the way.
        Assert.Equal(2.5f, tween.Object.LocalPosition.X, 1);
        World.Run(1);
        Assert.Equal((10, 1), (tween.Object.LocalPosition.X, _finished));
        tween.PlayReverse();
        World.Run(2);
        Assert.Equal((0, 2), (tween.Object.LocalPosition.X, _finished));
    }

    [Fact]
    public void A_new_duration_keeps_the_place()
    {
        var tween = Move();
        World.Run(0.5);
        tween.Duration = 10;
        World.Run(1);
        // It stood at 5; one second of the new ten adds a tenth of the way, so 6.
        Assert.Equal(6, tween.Object.LocalPosition.X, 1);
    }

    /// <summary>
    /// PingPong at 1.25 is a quarter into the way back, 7.5; at 2.25 it goes forward again, 2.5.
    /// </summary>
    [Theory]
    [InlineData(PlayStyle.Loop, 1.25, 2.5)]
    [InlineData(PlayStyle.PingPong, 1.25, 7.5)]
    [InlineData(PlayStyle.PingPong, 2.25, 2.5)]
    public void Goes_on(PlayStyle style, double seconds, float at)
    {
        var tween = Move(t => t.Style = style);
        World.Run(seconds);
        Assert.Equal(at, tween.Object.LocalPosition.X, 1);
    }

    [Fact]
    public void What_begins_while_time_stands_still_waits_for_it()
    {
        var tween = Move(t => t.Clock = Clock.Game);
        // Game time is stopped until the using block ends, so the restart inside it must not use
        // up any of the second.
        using (Time.Slow(0))
        {
            tween.Restart();
            World.Run(1);
        }
        Assert.Equal((0, 0), (tween.Object.LocalPosition.X, _finished));
        World.Run(0.5);
        Assert.Equal(5, tween.Object.LocalPosition.X, 1);
    }

    private TweenPosition Move(Action<TweenPosition>? set = null) => Place<TweenPosition>(set: t =>
    {
        (t.To, t.Duration, t.Ease) = (new Vector2(10, 0), 1, Ease.Linear);
        t.Finished.Add(() => _finished++);
        // Runs last, so a test can override the values above.
        set?.Invoke(t);
    });
}
