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
    public static int cachedTypePvp { get => Heard.cachedTypePvp; set => Heard.cachedTypePvp = value; }

    public static RoomInfo? RoomInfo { get => Heard.RoomInfo; set => Heard.RoomInfo = value; }

    public static PlayerResult? MyResult { get => Heard.MyResult; set => Heard.MyResult = value; }

    public static PlayerResult? OpponentResult { get => Heard.OpponentResult; set => Heard.OpponentResult = value; }

    /// <summary>The own rank when the last duel began: the server's next word replaces <see cref="PlayerLevel"/>.</summary>
    public static PlayerLevel? LevelBeforeMatch { get => Heard.LevelBeforeMatch; set => Heard.LevelBeforeMatch = value; }

    public static CoopPvPPlayerData? MyTeamate { get => Heard.MyTeamate; set => Heard.MyTeamate = value; }

    /// <summary>The player, the teammate, then the other two.</summary>
    public static List<Player> listPlayers2v2 { get => Heard.listPlayers2v2; set => Heard.listPlayers2v2 = value; }

    public static Player? Opponent { get => Heard.Opponent; set => Heard.Opponent = value; }

    public static List<Player>? players { get => Heard.players; set => Heard.players = value; }

    public static string? roomId { get => Heard.roomId; set => Heard.roomId = value; }

    public static bool isRoomDestroyed { get => Heard.isRoomDestroyed; set => Heard.isRoomDestroyed = value; }

    public static bool isInvite { get => Heard.isInvite; set => Heard.isInvite = value; }

    public static bool canPause { get => Heard.canPause; set => Heard.canPause = value; }

    public static int delayTime { get => Heard.delayTime; set => Heard.delayTime = value; }

    public static int map { get => Heard.map; set => Heard.map = value; }

    public static int PlayTime { get => Heard.PlayTime; set => Heard.PlayTime = value; }

    public static int indexBG { get => Heard.indexBG; set => Heard.indexBG = value; }

    public static int eloWin { get => Heard.eloWin; set => Heard.eloWin = value; }

    public static int eloDraw { get => Heard.eloDraw; set => Heard.eloDraw = value; }

    public static int eloLose { get => Heard.eloLose; set => Heard.eloLose = value; }

    public static int goldBetFromInvitation { get => Heard.goldBetFromInvitation; set => Heard.goldBetFromInvitation = value; }

    public static int goldBetFromInvitation2v2 { get => Heard.goldBetFromInvitation2v2; set => Heard.goldBetFromInvitation2v2 = value; }

    public static int MyTeammateCode { get => Heard.MyTeammateCode; set => Heard.MyTeammateCode = value; }

    /// <summary>-1 outside a room of two against two.</summary>
    public static int myTeamIndex { get => Heard.myTeamIndex; set => Heard.myTeamIndex = value; }

    public static int myIndex { get => Heard.myIndex; set => Heard.myIndex = value; }

    public static int myTeammateIndex { get => Heard.myTeammateIndex; set => Heard.myTeammateIndex = value; }

    /// <summary>One of <see cref="MatchKind"/>, of the match that is being arranged.</summary>
    public static int typePVP
    {
        get => Heard.typePVP;
        set
        {
            Heard.typePVP = value;
            Log.Info($"Settttttttttt TYPE : {value}");
        }
    }
}
