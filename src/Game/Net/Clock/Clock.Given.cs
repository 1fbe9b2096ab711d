namespace Quorvel.Game.Net;

// What these classes offer besides, and the game itself never calls.

public sealed class CSPing : CSMessage
{
    public string? message;

    public override string GetEvent() => Events.PING;
}
