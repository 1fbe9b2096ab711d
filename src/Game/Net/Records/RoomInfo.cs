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
    public const int WIN = 1, LOSE = -1, DRAWN = 0;

    /// <summary>The state of a player who has left.</summary>
    public const int OUT = 2;

    public string? code, name, country, currentAvatar;
    public int state, score, scoreBonus, wave, result;
    public int currentFrame, vipPoint, spaceship, selectedShip;
    public PlayerLevel? playerLevel;

    /// <summary>The rank of each ship, by its number less one.</summary>
    public List<int>? listRankPlane;
}
