namespace Quorvel.Game.Meta;

// What these classes offer besides, and the game itself never calls.

public sealed partial class BtnPilot
{
    public void NotAutoOnClick()
    {
        if (IsFree) Act();
    }
}
