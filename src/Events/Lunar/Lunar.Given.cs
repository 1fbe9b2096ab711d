namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class WrapperLunar
{
    public void SetClaimBattle(int tier, int advanceOffset = -1)
    {
    }
}
