namespace Quorvel.Game.Net;

/// <summary>
/// What the server has said of the account that plays, and what was arranged with it, as <see cref="CachePvp"/> shows it. A change of account begins a new
/// one.
/// </summary>
public sealed class Heard
{
    /// <summary>By their names: whatever has come at least once.</summary>
    internal readonly HashSet<string> Events = [];

    internal SCRankMe? myRank;
    internal SCLeaderboardNewbie? scLeaderboardNewbie;
    internal SCNewbieRankReward? scLeaderboardNewbieReward;
    internal int LoadLiveScore;

    internal int chatCountWorld, chatCountLocal, chatCountClan, topChat, bottomChat;
    internal Dictionary<string, int> chatCountPrivate = [];
    internal string Language = "";

    internal int TypeMemberClan = CachePvp.CLAN_LOADING;
    internal long clanId;
    internal List<long> listClanIdRequest = [];
    internal Player? memberPlayer;
    internal int typeActionMemberClan;
    internal Dictionary<string, ClanWarRuneConfigTemp> dictionaryClanWarRuneConfigTemp = [];
    internal bool HasHeardOfClan;
    internal long damageBossClanwarAmount, damageBossClanwarAmountServer, damageClanwarCached, bonusDamageClanWar;
    internal long bossHpRemainCached;
    internal bool winCollection, showedWelcomeNewClanWarPhase, showedAircraftUsedClanWarPhase, isUseRuneClanWar;
    internal int numberCoin = 100, levelChoose;
    internal List<int> arrAirCraftChoose = [];
    internal List<Player> listPlayerLeaderboard = [];
    internal bool newbieLeaderboardEnable;
    internal int userNewbie = -1;
    internal string runeClanWarUse = "";
    internal List<Player> requestFriends = [];
    internal List<string> myFriends = [];

    internal long timeEndSession;

    internal int typePVP, cachedTypePvp;
    internal RoomInfo? RoomInfo;
    internal PlayerResult? MyResult, OpponentResult;
    internal PlayerLevel? LevelBeforeMatch;
    internal CoopPvPPlayerData? MyTeamate;
    internal List<Player> listPlayers2v2 = [];
    internal Player? Opponent;
    internal List<Player>? players;
    internal string? roomId;
    internal bool isRoomDestroyed, isInvite, canPause;
    internal int delayTime, map, PlayTime, indexBG, eloWin, eloDraw, eloLose, goldBetFromInvitation, goldBetFromInvitation2v2;
    internal int MyTeammateCode, myTeamIndex = -1, myIndex = -1, myTeammateIndex = -1;

    internal ObscuredPlayer? OldMyInfo;
    internal ObscuredPlayerLevel PlayerLevel = new(), PlayerLevel2vs2 = new(), MegaPlayerLevel = new();
    internal PvP2vs2SeasonData PvP2vs2SeasonData = new();
    internal PlayerClan? PlayerClan;
    internal FriendshipStats FriendshipStats = new();

    /// <summary>None is known yet.</summary>
    internal int Vip = -1;

    internal SCUpdatePlayer? sCUpdatePlayer;

    internal string quorvelMailId = "";
    internal bool NeedReloadMailBox = true;

    private readonly Dictionary<Type, object> _parts = [];

    /// <summary>What a feature remembers of the account.</summary>
    public T Part<T>() where T : class, new()
    {
        if (!_parts.TryGetValue(typeof(T), out var part)) _parts[typeof(T)] = part = new T();
        return (T)part;
    }
}
