namespace Quorvel.Game.Social;

/// <summary>Asks for a fight with the day's boss. Whatever the last one left behind is forgotten.</summary>
public sealed class CSClanWarStartKillBoss : ClanWarRequest
{
    public string rune;
    public List<int> airCrafts = CachePvp.arrAirCraftChoose;
    public int version = 1;

    public CSClanWarStartKillBoss(string rune) : base(Net.Events.CLAN_WAR_START_KILL_BOSS)
    {
        this.rune = rune;
        ClanWarFight.Forget();
    }
}

/// <summary>The fight's clock runs.</summary>
public sealed class CSClanWarStartTimeKillBoss(string rune, bool endGame = false) : ClanWarRequest(Net.Events.CLAN_WAR_START_TIME_KILL_BOSS)
{
    public string rune = rune;

    /// <summary>The fight is over already: one that the server has given back meanwhile is not used up for it.</summary>
    public bool endGame = endGame;

    /// <summary>Which one is over.</summary>
    public long weekId = CachePvp.clanWarStartKillBoss?.weekId ?? 0;
    public int round = CachePvp.clanWarStartKillBoss?.round ?? 0;

    public List<int> airCrafts = CachePvp.arrAirCraftChoose;
}

/// <summary>What tells the server about the running fight.</summary>
public abstract class ClanWarFightReport(string eventName) : ClanWarRequest(eventName)
{
    public long seasonId = War?.seasonId ?? 0;
    public long weekId = War?.weekId ?? 0;
    public int phase = War?.phase ?? 0;
    public int round = War?.round ?? 0;
    public long startTime = CachePvp.clanWarStartTimeKillBoss;
}

/// <summary>Damage that the server does not know of yet.</summary>
public sealed class CSClanWarTakeDamage : ClanWarFightReport
{
    /// <summary>The game's time at the last report.</summary>
    public static float sendAtTime { get; internal set; }

    /// <summary>All that was reported in this fight.</summary>
    public static long total { get; internal set; }

    public int damageAmount;

    /// <summary>All of this fight with this report: what a dying line has swallowed counts with the next one.</summary>
    public long damageInAll;

    /// <summary>The last one may come late: on the next line.</summary>
    public bool endGame;

    /// <param name="endGame">At the fight's end the whole score counts, less what was reported.</param>
    public CSClanWarTakeDamage(bool endGame) : base(Net.Events.CLAN_WAR_TAKE_DAMAGE)
    {
        sendAtTime = (float)Time.Now;
        var unsent = endGame ? CachePvp.damageBossClanwarAmount - total : CachePvp.damageClanwarCached;
        damageAmount = (int)Math.Clamp(unsent, 0, int.MaxValue);
        (damageInAll, this.endGame) = (total += damageAmount, endGame);
        CachePvp.damageClanwarCached = Math.Max(0, unsent - damageAmount);
    }

    protected override bool IsFrequent => true;
}

/// <summary>The fight is over, however it ended.</summary>
public sealed class CSClanWarPlayerDiedWhenKillBoss() : ClanWarFightReport(Net.Events.CLAN_WAR_PLAYER_DIED_WHEN_KILL_BOSS);

public sealed class SCClanWarStartKillBoss : ClanWarReply
{
    public const int SEASON_NOT_GOING_ON = 2, CLAN_NOT_JOINED = 3, WEEK_NOT_GOING_ON = 4, PHASE_NOT_GOING_ON = 5, MEMBER_NOT_JOINED = 6,
        MEMBER_LEAVE_OR_KICK_BY_MASTER = 7, WAIT_FOR_NEXT_ROUND = 8, BOSS_DIED = 9, NOT_ENOUGH_RUNE = 10;

    private static readonly string[] Refusals =
    [
        "msg_error_season_not_going", "msg_error_clan_not_joined", "msg_error_week_not_going_on", "msg_error_phase_not_going_on",
        "msg_error_member_not_joined",
        "msg_error_member_leave_or_kick", "msg_error_wait_for_next_round", "msg_error_boss_died", "msg_error_not_enough_rune",
    ];

    public long seasonId, weekId, startTime;
    public int phase, round;
    public WarDayReward? reward;

    public override string GetEvent() => Net.Events.CLAN_WAR_START_KILL_BOSS;

    public override void OnData()
    {
        if (LoadingSceneManager.IsAway)
        {
            // The server gives back what was never begun.
            if (status == SUCCESS && !ModeRules.Now.IsBossOfServer) new CSClanWarPlayerDiedWhenKillBoss().Send(false);
            return;
        }
        // The last fight's clock may have been answered only now.
        (CachePvp.damageBossClanwarAmount, CachePvp.damageBossClanwarAmountServer, CachePvp.clanWarStartTimeKillBoss, CachePvp.clanWarStartKillBoss) = (0, 0,
            0, this);
        if (status == SUCCESS)
        {
            if (CachePvp.clanwarInfo?.info is { } war) ClanWarFight.Open(war.bosses.ElementAtOrDefault(war.getBossIndex));
            return;
        }
        if (!TellRefusal(Refusals)) TellServersWords();
        Messages.Send(ClanWarFight.Refused);
    }
}

public sealed class SCClanWarStartTimeKillBoss : ClanWarReply
{
    public long startTime;

    /// <summary>For a fight that was over when the game asked: by now another one may have begun.</summary>
    public WarDayReward? reward;

    public override string GetEvent() => Net.Events.CLAN_WAR_START_TIME_KILL_BOSS;

    /// <summary>The first answer pays for the fight: its end is never seen by a game that is killed or loses its line.</summary>
    public override void OnData() => Prefs.Together(() =>
    {
        var isOwed = OpenClaims.Settle(this, "", () => { });
        if (status != SUCCESS) return;
        if (reward != null ? isOwed : CachePvp.clanWarStartTimeKillBoss == 0)
            ClanWarPrizes.TakeGold((reward ?? CachePvp.clanWarStartKillBoss?.reward)?.gold ?? 0, Where_SourceSink.KillBoss);
        if (reward == null || startTime >= CachePvp.clanWarStartKillBoss?.startTime) CachePvp.clanWarStartTimeKillBoss = startTime;
    });
}

/// <summary>What the server made of a report. The boss and the level's session hear it.</summary>
public sealed class SCClanWarTakeDamage : ClanWarReply, IClanPoolAnswer
{
    public const int SEASON_ENDED = 2, ERROR_CLAN_NOT_JOINED = 3, WEEK_NOT_GOING_ON = 4, PHASE_END = 5, ERROR_MEMBER_NOT_JOINED = 6,
        ERROR_MEMBER_LEAVE_OR_KICK_BY_MASTER = 7, BOSS_DIED = 8, ERROR_SEASON_NOT_GOING_ON = 9, TIMEOUT = 10;

    /// <summary>What is left of the clan's pool.</summary>
    public long damageRemain;

    /// <summary>The part of the damage that counts.</summary>
    public int damageAmount;
    public int gold, medal;

    bool IClanPoolAnswer.IsTaken => status == SUCCESS;
    bool IClanPoolAnswer.IsEmpty => status == BOSS_DIED;
    long IClanPoolAnswer.Left => damageRemain;

    public override string GetEvent() => Net.Events.CLAN_WAR_TAKE_DAMAGE;

    public override void OnData()
    {
        _ = OpenClaims.Settle(this, "", () => { });
        Tell(EnemyCollisionBase.DamageAnswered, this);
        CachePvp.damageBossClanwarAmountServer += damageAmount;
    }
}
