namespace Quorvel.Game.Ui;

// What these classes offer besides, and the game itself never calls.

public sealed partial class TimeLeft
{
    /// <param name="second">Of the server's clock.</param>
    public void CountTo(long second)
    {
        (_end, _shown) = (second, null);
        Show();
    }

    public void Count(long seconds) => CountTo(TimeServer.totalSeconds + seconds);
}
