namespace Quorvel.Game.Net;

/// <summary>A player as game and server tell each other of them. The code is who it is.</summary>
public sealed class Player : IEquatable<Player>
{
    public int canReceiveNotify;
    public string? code;
    public string? name;
    public string? country;
    public string? facebookId;
    public string? appCenterId;
    public string? avatar;
    public string? currentAvatar;
    public int currentFrame;
    public int win;
    public int lose;
    public PlayerLevel? playerLevel;
    public PlayerLevel? megaPlayerLevel;
    public PlayerLevel? pvp2vs2PlayerLevel;
    public PlayerClan? playerClan;
    public FriendshipStats? friendshipStats;
    public PvP2vs2SeasonData? pvP2vs2SeasonData;
    public int medal;
    public int gold;
    public int diamond;
    public int energy;
    public long endlessValue;

    /// <summary>Campaign progress in 18 digits; <see cref="levelValueData"/> has room for more stars.</summary>
    public long levelValue;

    public string? levelValueData;
    public int ranking = 1;
    public int status;
    public long createDate;
    public long lastUpdate;
    public bool offline;
    public PlayerDataUtil.PlayerProfileData? profile;

    /// <summary>A developer's account: the game writes its log.</summary>
    public bool debug;

    /// <summary>Points, not the level.</summary>
    public int vip;

    public long lastDisconnectedDate;
    public string? version;

    /// <summary>No person: one of the server's computer pilots. Their names say so too.</summary>
    public bool isComputer;

    /// <summary>Comes with another player's profile.</summary>
    public ClientPilotData? Pilot { get; set; }

    public bool Equals(Player? other) => other != null && other.code == code;

    public override bool Equals(object? obj) => Equals(obj as Player);

    public override int GetHashCode() => code?.GetHashCode(StringComparison.Ordinal) ?? 0;
}

/// <summary>How high somebody stands in one kind of duel.</summary>
public sealed class PlayerLevel
{
    public string code = "BRONZE";
    public string? name = "IV";
    public int medal;
    public int exp;
    public int elo = 1000;
    public int trophy;
    public List<int> claimReward = [];
}

/// <summary>A season of duels two against two.</summary>
public sealed class PvP2vs2SeasonData
{
    public string? chestName;
    public int score;
    public int win;
    public int lose;
}

public sealed class FriendshipStats
{
    public int numFriend;
    public int numRequested;
    public int numFollow;
    public int numFollower;
    public int numFriendFb;
}

/// <summary>A player's place in a clan.</summary>
public sealed class PlayerClan
{
    public const int STATE_WAITING_CONFIRM = 0;
    public const int STATE_ACCEPTED = 1;
    public const int STATE_REJECTED = -1;
    public const int STATE_LEAVED = 2;
    public const int STATE_DESTROYED_JOIN_REQUEST = 3;
    public const int STATE_KICKED = 4;

    public long id;
    public string? name;
    public string? country;
    public int status;

    /// <summary>2 leads the clan, 1 helps to, 0 is a member.</summary>
    public int type;

    public long score;
    public long scoreTournament;
}
