using System.Numerics;

namespace Quorvel.Engine.Tests;

public class InputTests : WorldTest
{
    [Fact]
    public void A_finger_in_the_middle_of_the_screen_begins_once()
    {
        Input.FeedTouch(0, true, Vector2.Zero);
        World.Step();
        Assert.Equal(TouchPhase.Began, Input.Touches.Single().Phase);
        World.Step();
        Assert.Equal(TouchPhase.Still, Input.Touches.Single().Phase);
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
}
