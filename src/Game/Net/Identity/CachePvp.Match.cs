namespace Quorvel.Game.Net;

/// <summary>The duel that is being arranged or flown; forgotten when the game ends.</summary>
public static partial class CachePvp
{
    // Kinds of duels.
    public const int TYPE_PVP = 0, TYPE_PVP_FRIENDS = 1, TYPE_MEGA_TOURNAMENT = 2, TYPE_2v2 = 3, TYPE_FRIEND_2v2 = 4;

    // What two teammates tell each other.
    public const int HANDSHAKE = 0, PLAYER_MOVE = 1, ENEMY_DIE = 2, ENEMY_HP = 3, ACTIVE_SKILL = 4, SCORE = 5, PLAYER_SQUAD_ALIVE = 6, PLAYER_BULLET = 7,
        PLAYER_SHIELD = 9, PLAYER_SWITCH_SQUAD = 10, PLAYER_ACTIVE_AUTO_SKILL = 11;

    public const int PLAYER_SWITCH_SQUAD_BY_SQUAD_DIE = 1;
    public const int TYPE_ACTIVE_SKILL_PLAYER = 0, TYPE_ACTIVE_SKILL_WING = 1;

    /// <summary>One of <see cref="MatchKind"/>, of the match that was flown last.</summary>
    public static int cachedTypePvp;

    public static RoomInfo? RoomInfo;
    public static PlayerResult? MyResult, OpponentResult;

    /// <summary>The own rank when the last duel began: the server's next word replaces <see cref="PlayerLevel"/>.</summary>
    public static PlayerLevel? LevelBeforeMatch;

    public static CoopPvPPlayerData? MyTeamate;

    /// <summary>The player, the teammate, then the other two.</summary>
    public static List<Player> listPlayers2v2 = [];

    public static Player? Opponent;
    public static List<Player>? players;
    public static string? roomId;
    public static bool isRoomDestroyed, isInvite, canPause;
    public static int delayTime, map, PlayTime, indexBG;
    public static int eloWin, eloDraw, eloLose;
    public static int goldBetFromInvitation, goldBetFromInvitation2v2;
    public static int MyTeammateCode;

    /// <summary>-1 outside a room of two against two.</summary>
    public static int myTeamIndex = -1, myIndex = -1, myTeammateIndex = -1;

    /// <summary>One of <see cref="MatchKind"/>, of the match that is being arranged.</summary>
    public static int typePVP
    {
        get;
        set
        {
            field = value;
            Log.Info($"Settttttttttt TYPE : {value}");
        }
    }

    /// <summary>The duel is over.</summary>
    public static void Destroy()
    {
        Log.Info("Set null oppoent");
        Opponent = null;
    }
}
