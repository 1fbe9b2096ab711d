namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class GlobalObject
{
    public static int Convert(string? division) => DuelLadder.ValueOf(division);
}

public sealed partial class SquadPvP
{
    public void ShowDrone() => Turn(1);

    public void ShowWing() => Turn(2);
}
