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
    public const int DIED = 1, OUT = 2, READY = 3, UNREADY = 4, EXIT = 5;

    public string? code, name, country, currentAvatar, datas;
    public int state, exp, score, scoreBonus, wave, result, goldBet, trophy;
    public int currentFrame, vipPoint, spaceship, selectedShip;
    public bool connected = true;

    /// <summary>After the match; its "exp" is what the rating has changed by.</summary>
    public PlayerLevel? playerLevel;

    public MegaTournamentInfo? tournamentInfo;

    /// <summary>The rank of each ship, by its number less one.</summary>
    public List<int>? listRankPlane;
}
