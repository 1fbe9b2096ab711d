/*
 * Feeds raw touches, keys, text and wheel turns between world steps and checks what a step then
 * shows of them. Input is shared static state that changes only as the world steps, so tests feed
 * first, step, and read afterwards.
 */
using System.Numerics;

namespace Quorvel.Engine.Tests;

public class InputTests : WorldTest
{
    [Fact]
    public void A_finger_in_the_middle_of_the_screen_begins_once()
    {
        // Zero is also the default of a Vector2, so a finger there must not be taken for no
        // finger.
        Input.FeedTouch(0, true, Vector2.Zero);
        World.Step();
        Assert.Equal(TouchPhase.Began, Input.Touches.Single().Phase);
        World.Step();
        Assert.Equal(TouchPhase.Still, Input.Touches.Single().Phase);
    }

    [Fact]
    public void Two_quick_taps_between_two_steps_are_two()
    {
        var first = new Vector2(1, 0);
        Input.FeedTouch(0, true, first);
        Input.FeedTouch(0, false, first);
        Input.FeedTouch(0, true, first * 2);
        Input.FeedTouch(0, false, first * 2);
        // Four events of one finger must all come out, in order, within four steps, and a fifth
        // step must show nothing more.
        Assert.Equal([new(0, TouchPhase.Began, first), new(0, TouchPhase.Ended, first), new(0, TouchPhase.Began, first * 2),
            new(0, TouchPhase.Ended, first * 2)], Shown(4));
        Assert.Empty(Shown(1));
    }

    [Fact]
    public void A_swipe_between_two_steps_begins_where_it_began()
    {
        Input.FeedTouch(0, true, Vector2.Zero);
        Input.FeedTouch(0, false, Vector2.One);
        Assert.Equal([new(0, TouchPhase.Began, Vector2.Zero), new(0, TouchPhase.Ended, Vector2.One)], Shown(3));
    }

    [Fact]
    public void A_key_that_was_let_go_and_pressed_again_between_two_steps_counts_again()
    {
        Input.FeedPress(GameKey.Fire);
        // No release is fed, yet IsPressed holds for a single step only, so a second press counts
        // as new.
        World.Run(0.1);
        Assert.False(Input.IsPressed(GameKey.Fire));
        Input.FeedPress(GameKey.Fire);
        World.Step();
        Assert.True(Input.IsPressed(GameKey.Fire));
        World.Step();
        Assert.False(Input.IsPressed(GameKey.Fire));
    }

    [Fact]
    public void Nothing_that_was_typed_or_turned_outlasts_the_world()
    {
        Input.FeedText("a");
        Input.FeedWheel(1);
        World.Reset();
        World.Step();
        Assert.Equal(("", 0), (Input.Typed, Input.Wheel));
    }

    private static List<Touch> Shown(int steps)
    {
        var shown = new List<Touch>();
        for (; steps > 0; steps--)
        {
            World.Step();
            shown.AddRange(Input.Touches);
        }
        return shown;
    }
}
