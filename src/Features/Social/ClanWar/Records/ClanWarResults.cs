namespace Quorvel.Game.Social;

/// <summary>A clan's league, and its step in it: "I" to "III".</summary>
public sealed class ClanWarLevelInfo
{
    public string? code = "BRONZE";
    public string? name = "I";
    public int trophy;
}

/// <summary>What a member gets for the clan's place in its last match.</summary>
public sealed class RankBattleReward
{
    public int trophy, gold, medal, gem;
    public long seasonId, weekId, weekIndex;
}

/// <summary>What a member gets for their own share in the last match.</summary>
public sealed class ContributionReward
{
    public int fromRank, toRank, gold, gem, weekIndex;
    public long seasonId, weekId;
}

/// <summary>A past week of a clan.</summary>
public sealed class ClanWarHistoryInfo
{
    public long clanId, time, seasonId, weekId, weekFightId, teamId;
    public string? levelCode, levelName;
    public int levelTrophy, trophyReward, weekIndex;
    public List<ClanWarWeekHistoryItem>? teams;
}

/// <summary>One clan of a past match.</summary>
public sealed class ClanWarWeekHistoryItem
{
    public long clanId, teamId;
    public string? name, levelCode, levelName;
    public int avatar, score, totalMember, levelTrophy, trophyReward;
}
