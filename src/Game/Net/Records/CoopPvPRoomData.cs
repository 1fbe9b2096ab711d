namespace Quorvel.Game.Net;

/// <summary>A match of two against two as the server holds it.</summary>
public sealed partial class CoopPvPRoomData
{
    public const int WAIT_FOR_MATCHING = 0, WAIT_FOR_READY = 1, START = 2, END = 3, DESTROY = 4;

    public string? id;
    public int state;
    public long remainTime;
    public List<CoopPvPTeamData> teams = [];
}

/// <summary>One side of such a match.</summary>
public sealed partial class CoopPvPTeamData
{
    public const int WIN = 1, LOSE = -1, DRAWN = 0;

    public int score, result;
    public List<CoopPvPPlayerData> members = [];
}

/// <summary>One player of a side.</summary>
public sealed partial class CoopPvPPlayerData
{
    public const int STATE_WAITING = 1, STATE_LOADING = 2, STATE_READY = 3, STATE_OUT = 4, STATE_END = 5;

    public int state;
    public Player? player;
}
