namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PlayerResult
{
    public bool IsConnected() => connected;
}
