namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SCLeaveRoom
{
    public const int NOT_IN_ROOM = 2;
}

public sealed partial class SCScore
{
    public const int INVALID_REQUEST = 2;
}
