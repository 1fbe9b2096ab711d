namespace Quorvel.Game.Net;

/// <summary>Asks who was first and fastest against each world's boss.</summary>
public sealed class CSTopPlayerCampaign : CSMessage
{
    public int totalWorld;

    public override string GetEvent() => Events.TOP_PLAYER_KILL_BOSS_CAMPAIGN;
}

/// <summary>Asks which of the day's races are open.</summary>
public sealed class CSDailyEventHome : CSMessage
{
    protected internal override bool IsFrequent => true;

    public override string GetEvent() => Events.DAILY_EVENT_HOME;
}

/// <summary>The versions that this save has been played with.</summary>
public sealed class CSLogVersion : CSMessage
{
    public string[] listVersion = [];

    public override string GetEvent() => Events.LOG_VERSION;
}
