namespace Quorvel.Game.Net;

/// <summary>A duel as the server holds it.</summary>
public sealed class RoomInfo
{
    public const int WAIT_FOR_READY = 0;
    public const int START = 1;
    public const int END = 2;

    public string? roomId;
    public int state;
    public List<PlayerResult> playerResults = [];
    public int map;
    public long timeRemaining;
}

/// <summary>How one player of a duel stands.</summary>
public sealed partial class PlayerResult
{
    public string? code, name;
    public int state, score, wave, result;
}
