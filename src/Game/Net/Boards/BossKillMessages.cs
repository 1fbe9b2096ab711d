namespace Quorvel.Game.Social;

/// <summary>A player who beat a world's boss, and in how many seconds.</summary>
public sealed class PlayerKillBossInfo
{
    public ShortPlayerInfo? info;
    public long time;
}

/// <summary>Asks who beat one world's boss first and fastest.</summary>
public sealed class CSUpdateLeaderBoardCampaign : CSMessage
{
    public int indexWorld;
    public string difficultCampaign = "";

    public override string GetEvent() => Net.Events.UPDATE_FIRST_PLAYER_KILL_BOSS_CAMPAIGN;
}

/// <summary>The lists of one world, best first; an empty place is none. Or only a word that a ruler's fall was heard of.</summary>
public sealed class SCFirstPlayerKillBossCampaign : SCMessage
{
    /// <summary>A status that leaves the lists as they are, also in older games.</summary>
    public const int HEARD = 2;

    public PlayerKillBossInfo?[]? dictFast, dicSoon;

    /// <summary>What was heard.</summary>
    public int indexWorld;
    public string? difficultCampaign;
    public long time;

    /// <summary>The last one, until another world is shown.</summary>
    public static SCFirstPlayerKillBossCampaign? sc { get; set; }

    public override string GetEvent() => Net.Events.FIRST_PLAYER_KILL_BOSS_CAMPAIGN;

    public override void OnData()
    {
        if (status == SUCCESS) Simple.Messenger.Send(sc = this);
        else if (status == HEARD) CSFirstPlayerKillBossCampaign.Forget(indexWorld, difficultCampaign ?? "", time);
    }
}

/// <summary>The best name of every world, by difficulty.</summary>
public sealed class SCTopPlayerCampaign : SCMessage
{
    public List<string?>? fastNormal, fastHard, fastHell, soonNormal, soonHard, soonHell;

    public static SCTopPlayerCampaign? sc { get; private set; }

    public override string GetEvent() => Net.Events.TOP_PLAYER_KILL_BOSS_CAMPAIGN;

    public override void OnData()
    {
        if (status == SUCCESS) Simple.Messenger.Send(sc = this);
    }
}
