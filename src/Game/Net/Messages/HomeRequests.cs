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
    internal override bool IsFrequent => true;

    public override string GetEvent() => Events.DAILY_EVENT_HOME;
}

/// <summary>Asks for the last lines of a chat room. Private talks are not shown at home: the world's room stands in.</summary>
public sealed class CSGet3LastChat(int type, int count) : CSMessage
{
    public int type = type == Chat.Private ? Chat.World : type;
    public int count = count;

    public override string GetEvent() => Events.CLAN_GET_3_LAST_CHAT;
}

/// <summary>Asks how many lines are unread.</summary>
public sealed class CSChatCounting : CSMessage
{
    public override string GetEvent() => Events.CLAN_CHAT_COUNTING;
}

/// <summary>The versions that this save has been played with.</summary>
public sealed class CSLogVersion : CSMessage
{
    public string[] listVersion = [];

    public override string GetEvent() => Events.LOG_VERSION;
}
