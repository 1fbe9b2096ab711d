namespace Exploration;

/// <summary>One of the player's missions; its id is its planet.</summary>
public sealed class ExplorationMission
{
    public const int START = 0, EXPLORING = 1, READY_CLAIM = 2, END = 3;

    /// <summary>The ranks, and the stars that the lowest and the highest may ask for.</summary>
    public const int LowestRank = 1, HighestRank = 5, LeastStars = 1, MostStars = 10;

    /// <summary>By slot; there are one or two. An aircraft of 0 is none.</summary>
    public int[] starRequire = [], tierRequire = [], star = [], aircraft = [];

    /// <summary>Whose ship is in the second slot; empty for the player's own.</summary>
    public string friendCode = "";

    public List<RewardInfo> reward = [], lucky = [];
    public long remain, totalTime;
    public int id;

    /// <summary>Its rank, from 1.</summary>
    public int level;

    public int status;

    public bool IsReady() => status == START;

    public bool IsUnderWay() => status == EXPLORING && remain > 0;

    public bool IsClaimable() => status == EXPLORING && remain < 1;
}

/// <summary>A friend's call for a ship.</summary>
public sealed class ExplorationInvitation
{
    public ShortPlayerInfo player = new();
    public string? country, clanName;
    public int idMission, starRequire;

    /// <summary>What was lent; 0 until then.</summary>
    public int aircraft, starAircraft;

    public long remainTime;

    [System.Text.Json.Serialization.JsonIgnore]
    public string key => $"{player.code}_{idMission}";

    public bool Equal(ExplorationInvitation other) => key == other.key;

    public ExplorationInvitation Clone()
    {
        var copy = (ExplorationInvitation)MemberwiseClone();
        copy.player = new() { name = player.name, code = player.code, avatar = player.avatar, frameId = player.frameId };
        return copy;
    }

    /// <summary>The ship that was lent stays.</summary>
    public void CopyFrom(ExplorationInvitation other)
    {
        player = other.player;
        idMission = other.idMission;
        country = other.country;
        starAircraft = other.starAircraft;
        starRequire = other.starRequire;
        clanName = other.clanName;
        remainTime = other.remainTime;
    }
}

/// <summary>A friend who can be asked for a ship.</summary>
public sealed class ExplorationGetHelpInfo
{
    public const int NotAsked = 0, Asked = 1;

    public ShortPlayerInfo player = new();
    public int status;
    public string? clanName, country;
}

/// <summary>A call for a ship that the player has sent.</summary>
public sealed class ExplorationRequested
{
    public ShortPlayerInfo player = new();

    /// <summary>The mission.</summary>
    public int id;

    /// <summary>One of <see cref="ExplorationCenter.REQUEST"/>.</summary>
    public int status;

    public string? clanName, country;
}

/// <summary>How long a ship still rests.</summary>
public sealed class ExplorationAircraftInfo
{
    public int id;
    public long remainTime;
}

/// <summary>An offer for friend points.</summary>
public sealed class ExplorationFriendPack
{
    public const int DAILY_SHOP = 0, WEEKLY_SHOP = 1, MONTHLY_SHOP = 2, OffersOfShop = 3;

    /// <summary>Its place in its shop.</summary>
    public int id;

    public RewardInfo reward = new();
    public int friendPoint;

    /// <summary>Purchases left, and purchases a period.</summary>
    public int time, maxTime;
}
