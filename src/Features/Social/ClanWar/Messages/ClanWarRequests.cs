namespace Quorvel.Game.Social;

/// <summary>What the game asks and tells about the clan war.</summary>
public abstract class ClanWarRequest(string eventName) : CSMessage
{
    protected static ClanWarInfo? War => CachePvp.clanwarInfo?.info;

    public override string GetEvent() => eventName;
}

/// <summary>Signs the clan up for the next week.</summary>
public sealed class CSClanWarJoin() : ClanWarRequest(Net.Events.CLAN_WAR_JOIN);

public sealed class CSWasClanJoinedTeamWar(long clanId) : ClanWarRequest(Net.Events.WAS_CLAN_JOINED_TEAM_WAR)
{
    public long clanId = clanId;
}

public sealed class CSClanWarClaimSeasonReward() : ClanWarRequest(Net.Events.CLAN_WAR_CLAIM_SEASON_REWARD);

public sealed class CSClanWarClaimWeekReward() : ClanWarRequest(Net.Events.CLAN_WAR_CLAIM_WEEK_REWARD);

public sealed class CSClanWarHistory() : ClanWarRequest(Net.Events.CLAN_WAR_HISTORY);

public sealed class CSClanWarRanking(int type) : ClanWarRequest(Net.Events.CLAN_WAR_RANKING)
{
    public const int WORLD = 0, LOCAL = 1;

    public int type = type;
}

/// <summary>A request about the running week.</summary>
public abstract class ClanWarWeekRequest(string eventName) : ClanWarRequest(eventName)
{
    public long seasonId = War?.seasonId ?? 0;
    public long weekId = War?.weekId ?? 0;
    public int weekIndex = War?.weekIndex ?? 0;
}

public sealed class CSClanWarGetRunes() : ClanWarWeekRequest(Net.Events.CLAN_WAR_GET_RUNE);

public sealed class CSClanWarGetContributor() : ClanWarWeekRequest(Net.Events.CLAN_WAR_GET_CONTRIBUTOR);

/// <summary>How the match stands, with the log or without.</summary>
public sealed class CSClanWarGetLiveInfo(int type) : ClanWarWeekRequest(Net.Events.CLAN_WAR_GET_LIVE_INFO)
{
    public const int SHORT_LOG = 0, FULL_LOG = 1;

    public int type = type;
    public int phase = War?.phase ?? 0;
    public int round = War?.round ?? 0;

    protected override bool IsFrequent => true;
}

/// <summary>Who fought for a clan in a week, and how well.</summary>
public sealed class CSClanWarHistoryDetail(long clanId, long seasonId, long weekId, int weekIndex, long weekFightId,
    long teamId) : ClanWarRequest(Net.Events.CLAN_WAR_HISTORY_DETAIL)
{
    public long clanId = clanId;
    public long seasonId = seasonId;
    public long weekId = weekId;
    public int weekIndex = weekIndex;
    public long weekFightId = weekFightId;
    public long teamId = teamId;

    /// <summary>Of a clan in the running week's match.</summary>
    public static CSClanWarHistoryDetail Now(ClanWarInfo war, long clanId, long teamId) =>
        new(clanId, war.seasonId, war.weekId, war.weekIndex, war.weekFightId, teamId);

    /// <summary>Of a clan in a past week.</summary>
    public static CSClanWarHistoryDetail Of(ClanWarHistoryInfo week, ClanWarWeekHistoryItem clan) =>
        new(clan.clanId, week.seasonId, week.weekId, week.weekIndex, week.weekFightId, clan.teamId);
}

public sealed class CSClanWarStartCollectionLevel(int level, List<int> airCrafts) : ClanWarRequest(Net.Events.CLAN_WAR_START_COLLECTION_LEVEL)
{
    public int level = level;
    public List<int> airCrafts = airCrafts;
}

/// <summary>The chosen collection level is won.</summary>
public sealed class CSClanWarLevelComplete() : ClanWarWeekRequest(Net.Events.CLAN_WAR_LEVEL_COMPLETE)
{
    public int level = CachePvp.levelChoose;
    public List<int> airCrafts = CachePvp.arrAirCraftChoose;
}
