using System.Text.Json.Serialization;

namespace Quorvel.Game.Social;

/// <summary>The season and week of the clan war as the server last told them. A week has twelve rounds in three phases.</summary>
public sealed class ClanWarInfo
{
    public const int prepare_play_count = 3, warday_play_count = 2, endgame_play_count = 2;

    /// <summary>The phases.</summary>
    public const int Collection = 1, WarDays = 2, EndGame = 3;

    private readonly DateTime _heard = WallClock.UtcNow;

    /// <summary>The own clan's league and its step.</summary>
    public string? levelCode, levelName;
    public int trophy;

    /// <summary>Of the last season, until it is claimed.</summary>
    public SeasonReward? seasonReward;
    public long seasonId, weekId;
    public int weekIndex, phase;

    /// <summary>1 to 12: the player's next fight, or the day's last when all are fought.</summary>
    public int round;

    /// <summary>1 for each round of the week that this player has fought.</summary>
    public List<int> listRound = [];
    public long weekFightId, teamId;

    /// <summary>Seconds; 0 while a week runs.</summary>
    public long timeToNextWar;
    public long timeToEndRound, timeToEndSeason, timeToEndWar;
    public bool teamJoined, memberJoined;
    public int totalMember;
    public List<int>? airCraftUsedPhase1, airCraftUsedPhase2, airCraftUsedPhase3;

    /// <summary>Collection levels that are won, the highest last.</summary>
    public List<int> levelCompleted = [];
    public List<CollectionDayReward> collectionDayRewards = [];

    /// <summary>The own clan's pool for each boss of the week, and what is gone of it.</summary>
    public List<long> listBossHps = [], listBossDamage = [];
    public List<ClanWarTeamInfo> clanWarTeamInfos = [];
    public List<RuneInfo> runes = [];

    /// <summary>1 to 12 for each boss of the week.</summary>
    public List<int> bosses = [];
    public List<ClanWarRuneConfig> runeConfigs = [];

    /// <summary>By clan; made by the game.</summary>
    [JsonIgnore]
    public Dictionary<long, ClanWarTeamInfo> dictionaryClanWarTeamInfos = [];

    /// <summary>The running season will pay the player.</summary>
    public bool hasCurrentSeasonReward { get; set; }

    /// <summary>What is left of the round by now, also for a page that is opened again later.</summary>
    [JsonIgnore]
    public long SecondsOfRound => Math.Max(0, timeToEndRound - (long)(WallClock.UtcNow - _heard).TotalSeconds);

    /// <summary>The player may still fight today, and something is left to fight.</summary>
    [JsonIgnore]
    public bool HasFightLeft => memberJoined && SecondsOfRound > 0 && listRound.ElementAtOrDefault(round - 1) == 0
        && (phase == Collection || ClanWarFight.ShareLeft(listBossHps.ElementAtOrDefault(getBossIndex), listBossDamage.ElementAtOrDefault(getBossIndex)) > 0);

    /// <summary>The round within its phase.</summary>
    [JsonIgnore]
    public int getRound => round - phase switch { Collection => 0, WarDays => 3, _ => 9 };

    /// <summary>1 for the collection day, 2 to 4 for the war days, 5 for the end game.</summary>
    [JsonIgnore]
    public int getDay => phase switch { Collection => 1, WarDays => (round - 4) / 2 + 2, _ => 5 };

    /// <summary>Below 0 on the collection day.</summary>
    [JsonIgnore]
    public int getBossIndex => getDay - 2;

    /// <summary>A round by itself: it knows its phase, day and boss.</summary>
    public static ClanWarInfo At(int round) => new() { round = round, phase = round switch { < 4 => Collection, < 10 => WarDays, _ => EndGame } };

    /// <summary>Ships that have to rest until the phase is over.</summary>
    [JsonIgnore]
    public List<int>? UsedShips => phase switch { Collection => airCraftUsedPhase1, WarDays => airCraftUsedPhase2, EndGame => airCraftUsedPhase3, _ => null };

    /// <summary>The highest collection level that is won; 0 for none.</summary>
    [JsonIgnore]
    public int LevelsDone => levelCompleted.LastOrDefault();
}

/// <summary>One of the three clans of a match.</summary>
public sealed class ClanWarTeamInfo
{
    public long clanId, glory;
    public string? clanName;
    public int type, requiredLevel, avatar;

    /// <summary>One for each boss of the week.</summary>
    public List<long> bossDamages = [];
    public List<int> points = [];
}

public sealed class SeasonReward
{
    public long seasonId;

    /// <summary>The diamond chests are handed over as mystic keys.</summary>
    public int gold, gem, goldChest, diamondChest;
}

/// <summary>What a collection level pays.</summary>
public sealed class CollectionDayReward
{
    public string? level, rune;
    public int gold, medal, runeAmount;
}

/// <summary>What a fight with a boss pays.</summary>
public sealed class WarDayReward
{
    public string? levelCode;
    public int gold, medal;
}
