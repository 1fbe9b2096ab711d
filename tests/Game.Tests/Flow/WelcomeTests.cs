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
        if (touches)
        {
            // The first writes the words out.
            Input.FeedTouch(0, true, Vector2.Zero);
            World.Run(0.1);
            Input.FeedTouch(0, false, Vector2.Zero);
            World.Run(0.1);
            Assert.Equal(0, Time.Scale);
            Input.FeedTouch(0, true, Vector2.Zero);
        }
        World.Run(seconds);
        Assert.Equal(1, Time.Scale);
    }

    [Fact]
    public void The_back_key_pauses_the_first_flight_too_and_there_is_a_way_out()
    {
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level1", Flight.Current);
        for (var step = 0; step < 900 && MainScene.Instance is not { CanPause: true }; step++) World.Step();
        PopupStack.Peek()!.OnClickBtnBack();
        World.Run(0.5);
        var pause = Assert.IsType<PopupPause>(PopupStack.Peek());
        Assert.Equal((true, true), (pause.btnBack.Active, pause.buttonRestart.Active));
        Assert.Equal(0, Time.Scale);
    }
}
