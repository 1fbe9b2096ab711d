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
}
