namespace Quorvel.Game.Events;

// What these classes offer besides, and the game itself never calls.

public sealed partial class Lucky777Card
{
    public void Play1() => Run(Roll(0, ShowType.Brone));
}
