namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public partial class Wing5OfGrace
{
    public void ChangeTimeSlow(float seconds) => timeSlow += seconds;
}
