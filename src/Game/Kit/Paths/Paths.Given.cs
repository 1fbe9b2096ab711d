namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public sealed partial class TwlSplineMove
{
    public void ResetToStart()
    {
        Stop();
        StartMove();
    }
}
