namespace Quorvel.Game.Tests.Flow;

public sealed class WelcomeTests : GameTest
{
    [Theory]
    [InlineData(true, 0.1)]
    [InlineData(false, 4.5)]
    public void The_first_flight_pauses_for_its_welcome_until_a_touch_or_for_a_few_seconds(bool touches, double seconds)
    {
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level1", Flight.Current);
        for (var step = 0; step < 300 && AllPlayerManager.Ship == null; step++) World.Step();
        World.Run(4.5);
        Assert.Equal(1, Time.Scale);
        World.Run(0.8);
        Assert.Equal(0, Time.Scale);
        if (touches) Input.FeedTouch(0, true, Vector2.Zero);
        World.Run(seconds);
        Assert.Equal(1, Time.Scale);
    }
}
