/*
 * Handles the server's answers about the clan war. Each reply's OnData checks what it needs of the
 * status, updates the shared state in CachePvp or pays out, and then announces the result, so that
 * listeners find the new state in place. The war info reply lays the ground: the live reply later
 * writes new scores into the teams it has cached. Refusals become texts through the helpers of the
 * base class, by status number or in the server's own words.
 */
namespace Quorvel.Game.Social;

/// <summary>An answer about the clan war. It changes what the game keeps, whatever is on screen, and then tells the screens.</summary>
public abstract class ClanWarReply : SCMessage
{
    // The first status that a list of refusals is about.
    private const int FirstRefusal = 2;

    protected void Tell<T>(News<T> news, T data) => Messages.Send(news, data, this);

    /// <summary>False when the status is not among them.</summary>
    protected bool TellRefusal(string[] terms)
    {
        // The list's first text belongs to status 2: status 3 takes index 1. A status below 2 or
        // past the end yields null, and so false with nothing shown.
        if (terms.ElementAtOrDefault(status - FirstRefusal) is not { } term) return false;
        Notifier.Tell(LocalizationManager.GetTranslation(term), clickSuccess: false);
        return true;
    }

    protected void TellServersWords(bool clickSuccess = false)
    {
        // A blank message from the server opens no notice.
        if (!string.IsNullOrWhiteSpace(message)) Notifier.Tell(TextLayout.Bare(message), clickSuccess);
    }
}

public sealed class SCClanWarInfo : ClanWarReply
{
    private const int UsualSecondsBetweenReports = 10;

    public ClanWarInfo? info;
    public bool beta;

    /// <summary>Seconds between two reports of damage.</summary>
    public int sendTakeDamageDuration;

    public override string GetEvent() => Net.Events.CLAN_WAR_INFO;

    public override void OnData()
    {
        // Zero is also what the field holds when the answer brings no value; it then becomes 10
        // seconds.
        if (sendTakeDamageDuration == 0) sendTakeDamageDuration = UsualSecondsBetweenReports;
        // A failed or empty answer leaves the cached war as it was, and nothing is announced.
        if (status != SUCCESS || info == null)
        {
            TellServersWords();
            return;
        }
        CachePvp.clanwarInfo = this;
        // ToDictionary throws on a repeated key, so only the first team of each clan id is kept.
        // The live reply looks its teams up here.
        info.dictionaryClanWarTeamInfos = info.clanWarTeamInfos.DistinctBy(team => team.clanId).ToDictionary(team => team.clanId);
        // An answer without rune settings keeps those from an earlier one.
        if (info.runeConfigs.Count > 0)
            CachePvp.dictionaryClanWarRuneConfigTemp = info.runeConfigs.DistinctBy(rune => rune.name)
                .ToDictionary(rune => rune.name ?? "", rune => new ClanWarRuneConfigTemp { name = rune.name, value = rune.value });
        // Sent only after the cache is filled, since the message carries no data and listeners
        // have to read the war from there.
        Messages.Send(nameof(EventName.ClanWar.ClanWarGetInfo));
        ClanDot.Refresh();
    }
}

public sealed class SCClanWarJoin : ClanWarReply
{
    public static readonly News<SCClanWarJoin> News = new(nameof(EventName.ClanWar.ClanWarJoin));

    public const int ERROR_NOT_PERMISION = 2, ERROR_NOT_ENOUGH_MEMBER = 3, SEASON_NOT_GOING_ON = 4, WEEK_IS_GOING_ON = 5;

    /// <summary>
    /// In the order of the statuses 2 to 5; a text out of place would explain the wrong refusal.
    /// </summary>
    private static readonly string[] Refusals = ["msg_permission_error", "msg_error_not_enough_member", "msg_error_season_not_going",
        "msg_error_week_is_going_on"];

    public override string GetEvent() => Net.Events.CLAN_WAR_JOIN;

    /// <summary>
    /// Told whatever the status, so listeners must check it themselves; TellWhy gives them the text
    /// of a refusal.
    /// </summary>
    public override void OnData() => Tell(News, this);

    public void TellWhy() => TellRefusal(Refusals);
}

public sealed class SCWasClanJoinedTeamWar : ClanWarReply
{
    public static readonly News<bool> News = new(nameof(EventName.ClanWar.IsJoinedTeamWar));

    public bool joined;

    public override string GetEvent() => Net.Events.WAS_CLAN_JOINED_TEAM_WAR;

    public override void OnData()
    {
        // A failed answer is dropped rather than told as "not joined".
        if (status == SUCCESS) Tell(News, joined);
    }
}

public sealed class SCClanWarGetLiveInfo : ClanWarReply
{
    public static readonly News<SCClanWarGetLiveInfo> News = new(nameof(EventName.ClanWar.ClanwarLiveInfo));

    public long totalBossHp, totalBossDamage;
    public List<ClanWarTeamInfo>? clanWarTeamInfos;

    /// <summary>The newest first; only with the full log.</summary>
    public List<ClanWarDayMemberLog>? logs;

    protected override bool IsFrequent => true;

    /// <summary>What is left of the pool, from 0 to 1.</summary>
    public float ShareLeft => ClanWarFight.ShareLeft(totalBossHp, totalBossDamage);

    public override string GetEvent() => Net.Events.CLAN_WAR_GET_LIVE_INFO;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        // Only damage and points are copied, and only into teams already held. A team unknown to
        // the cached war is skipped, as are all of them while no war is cached. This comes before
        // the announcement, so listeners see the same scores in the cache as in the reply.
        foreach (var team in clanWarTeamInfos ?? [])
            if (CachePvp.clanwarInfo?.info?.dictionaryClanWarTeamInfos.GetValueOrDefault(team.clanId) is { } held)
                (held.bossDamages, held.points) = (team.bossDamages, team.points);
        Tell(News, this);
    }
}

public sealed class SCClanWarGetRunes : ClanWarReply
{
    public static readonly News<SCClanWarGetRunes> News = new(nameof(EventName.ClanWar.ClanwarGetRune));

    public List<ClanWarRuneInfo>? runes;

    public override string GetEvent() => Net.Events.CLAN_WAR_GET_RUNE;

    public override void OnData()
    {
        if (status == SUCCESS) Tell(News, this);
    }
}

public sealed class SCClanWarGetContributor : ClanWarReply
{
    public static readonly News<SCClanWarGetContributor> News = new(nameof(EventName.ClanWar.ClanwarGetContributor));

    public List<ClanWarContributorMemberInfo>? members;

    public override string GetEvent() => Net.Events.CLAN_WAR_GET_CONTRIBUTOR;

    /// <summary>
    /// Failures are announced too, so a listener has to look at the status and allow for missing
    /// members.
    /// </summary>
    public override void OnData() => Tell(News, this);
}

public sealed class SCClanWarHistory : ClanWarReply
{
    public static readonly News<SCClanWarHistory> News = new(nameof(EventName.ClanWar.ClanwarHistory));

    public List<ClanWarHistoryInfo>? history;

    public override string GetEvent() => Net.Events.CLAN_WAR_HISTORY;

    public override void OnData()
    {
        if (status == SUCCESS) Tell(News, this);
    }
}

/// <summary>Who fought for a clan in one week, and how well.</summary>
public sealed class SCClanWarHistoryDetail : ClanWarReply
{
    public static readonly News<SCClanWarHistoryDetail> News = new(nameof(EventName.ClanWar.ClanwarHistoryDetail));

    public long clanId, glory;
    public string? clanName;
    public int type, requiredLevel, avatar, totalMember;
    public List<ClanWarHistoryMemberInfo>? members;

    public override string GetEvent() => Net.Events.CLAN_WAR_HISTORY_DETAIL;

    public override void OnData()
    {
        // Every failure gets the same text, whatever its status.
        if (status == SUCCESS) Tell(News, this);
        else Notifier.Tell(ScriptLocalization.msg_you_dont_participate, clickSuccess: false);
    }
}

public sealed class SCClanWarRanking : ClanWarReply
{
    public static readonly News<List<ClanInfo>> News = new(nameof(EventName.LoadLeaderboard.ClanwarLeaderboard));

    /// <summary>The last list was that of the player's country.</summary>
    public static bool isLocalLeaderboard { get; set; }

    public int type;
    public List<ClanInfo>? clans;

    public override string GetEvent() => Net.Events.CLAN_WAR_RANKING;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        // Set before the announcement, because the list that is sent does not say which ranking it
        // is; a listener can read it here. A failed answer leaves the flag as it was.
        isLocalLeaderboard = type == CSClanWarRanking.LOCAL;
        // A missing list is sent as an empty one, so listeners never get null.
        Messages.Send(News, clans ?? []);
    }
}

public sealed class SCClanWarStartCollectionLevel : ClanWarReply
{
    public const int SEASON_NOT_GOING_ON = 2, CLAN_NOT_JOINED = 3, WEEK_NOT_GOING_ON = 4, PHASE_END = 5, MEMBER_NOT_JOINED = 6,
        MEMBER_LEAVE_OR_KICK_BY_MASTER = 7, LEVEL_COMPLETE = 8, AIRCRAFT_USED = 9;

    /// <summary>
    /// One text for each status from 2 to 9, in that order: status 9 takes index 7, the used
    /// aircraft.
    /// </summary>
    private static readonly string[] Refusals =
    [
        "msg_error_season_not_going", "msg_error_clan_not_joined", "msg_error_week_not_going_on", "msg_error_phase_end", "msg_error_member_not_joined",
        "msg_error_member_leave_or_kick", "msg_error_level_complete", "msg_error_aircraft_used",
    ];

    public long seasonId, weekId;
    public int weekIndex, round;

    public override string GetEvent() => Net.Events.CLAN_WAR_START_COLLECTION_LEVEL;

    public override void OnData()
    {
        // An answer that comes while IsAway holds is dropped whole: it neither opens a level nor
        // shows a refusal.
        if (LoadingSceneManager.IsAway) return;
        if (status == SUCCESS)
        {
            // The reply does not name the level, so the one opened is whatever levelChoose holds
            // when the answer arrives.
            ClanWarFight.OpenCollection(CachePvp.levelChoose);
            return;
        }
        TellRefusal(Refusals);
        // Sent even when the status has no text of its own, so whoever waits for the start still
        // learns that it failed.
        Messages.Send(ClanWarFight.Refused);
    }
}

/// <summary>What a won collection level has brought. The gold is the player's whatever screen is open; medals and runes are with the server.</summary>
public sealed class SCClanWarLevelComplete : ClanWarReply
{
    public static readonly News<SCClanWarLevelComplete> News = new(nameof(EventName.ClanWar.ClanWarLevelComplete));

    public const int SEASON_ENDED = 2, CLAN_NOT_JOINED_WEEK = 3, WEEK_NOT_GOING_ON = 4, PHASE_ENDED = 5, MEMBER_NOT_JOINED_OR_KICKED = 6;

    /// <summary>
    /// In the order of the statuses 2 to 6: status 4 takes index 2, the week that is not going on.
    /// </summary>
    private static readonly string[] Refusals =
        ["msg_error_season_not_going", "msg_error_clan_not_joined", "msg_error_week_not_going_on", "msg_error_phase_end", "msg_error_member_leave_or_kick"];

    /// <summary>
    /// Report and OnData must use the same topic, or the answer would not close the claim that was
    /// opened.
    /// </summary>
    private const string Topic = "war level";

    public int gold, medal;
    public string? rune;

    /// <summary>The chosen level is won: told until the server has heard it, or a line that breaks at the end costs the whole flight.</summary>
    public static void Report() => ClanDeals.Ask(Topic, new CSClanWarLevelComplete());

    public override string GetEvent() => Net.Events.CLAN_WAR_LEVEL_COMPLETE;

    public override void OnData()
    {
        Prefs.Together(() =>
        {
            // Close stands first so that it runs whatever the status: a refusal ends the claim as
            // well. Gold is paid only if Close returns true, so an answer for which it returns
            // false pays nothing.
            if (ClanDeals.Close(Topic) && status == SUCCESS) ClanWarPrizes.TakeGold(gold, Where_SourceSink.EndGame);
        });
        if (status != SUCCESS) TellRefusal(Refusals);
        // Asked after a refusal too, since that may mean the cached war is out of date: the
        // season, week or phase may have ended.
        new CSClanWarInfo().Send(false);
        // Sent for success and refusal alike, after the gold is settled; listeners tell the two
        // apart by the status.
        Tell(News, this);
    }
}
