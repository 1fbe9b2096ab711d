namespace Quorvel.Game.Social;

/// <summary>A clan as the server describes it.</summary>
public sealed class ClanInfo
{
    public const int Open = 0, Closed = 1;

    public long id;
    public string name = "";
    public int avatar, size, totalMember, totalJoinRequest, rank;

    /// <summary>A closed clan answers requests; any other lets everybody in.</summary>
    public int type;

    public int requiredLevel;
    public Player? master;
    public List<Player>? viceMaster = [];

    /// <summary>Without master and vice masters, except in the tournament's answer.</summary>
    public List<Player>? members = [];

    public long createDate, lastUpdate;

    /// <summary>For everybody to read.</summary>
    public string introduction = "";

    /// <summary>For members only.</summary>
    public string description = "";

    public ClanWarLevelInfo? clanWarLevelInfo;

    /// <summary>All glory that it ever earned.</summary>
    public long score { get; set; }

    /// <summary>This week's glory.</summary>
    public long scoreTournament { get; set; }

    [System.Text.Json.Serialization.JsonIgnore]
    public bool IsFull => totalMember >= size;

    /// <summary>The master, the vice masters, the others.</summary>
    public IEnumerable<Player> Everybody() => [.. master == null ? [] : (Player[])[master], .. viceMaster ?? [], .. members ?? []];

    /// <summary>Whoever is not named as a leader is a member.</summary>
    public int RoleOf(string code) => master?.code == code ? CachePvp.CLAN_MASTER
        : viceMaster?.Exists(vice => vice.code == code) == true ? CachePvp.CLAN_VICE_MASTER : CachePvp.CLAN_MEMBER;
}
