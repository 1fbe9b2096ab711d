namespace Quorvel.Game.Modes;

/// <summary>What the trophies of a day open.</summary>
public sealed class SCPvPRewardInfoEvent : SCMessage
{
    public PvPRewardInfo? info;

    public override string GetEvent() => Net.Events.PVP_REWARD_INFO;

    public override void OnData()
    {
        if (info != null) CachePvp.PvPRewardInfo = info;
        LobbyDot.Refresh();
    }
}

/// <summary>A new day: no trophies, and all chests closed again.</summary>
public sealed class SCCheckPvpNewDay : SCMessage
{
    public PlayerLevel? playerLevel;

    public override string GetEvent() => Net.Events.CHECK_PVP_NEW_DAY;

    public override void OnData()
    {
        if (playerLevel != null) CachePvp.PlayerLevel = playerLevel;
        Messages.Send(nameof(EventName.PVP.SCCheckPvpNewDay));
    }
}

public sealed class CSClaimPvpDailyReward : CSMessage
{
    /// <summary>The chest that was asked for last: an answer that names none means this.</summary>
    public static int cachedIndex;

    public int index;

    public CSClaimPvpDailyReward(int index) => this.index = cachedIndex = index;

    public override string GetEvent() => Net.Events.PVP_CLAIM_DAILY_REWARD;
}

public sealed class SCClaimPvpDailyReward : SCMessage
{
    public static readonly News<SCClaimPvpDailyReward> News = new(nameof(EventName.PVP.SCClaimPvpDailyReward));

    /// <summary>Several chests may be asked for at once.</summary>
    public int? index;

    public override string GetEvent() => Net.Events.PVP_CLAIM_DAILY_REWARD;

    public override void OnData()
    {
        DuelClaims.TakeChest(this);
        Messages.Send(News, this);
    }
}
