namespace Quorvel.Game.Net;

/// <summary>Support asks for the log of this game, or has enough of it.</summary>
public sealed class SCLogBug : SCMessage
{
    public int showLog;

    protected internal override bool IsFrequent => true;

    public override string GetEvent() => Events.LOG_BUG_EVENT;

    public override void OnData()
    {
        if (status != SUCCESS || showLog is < 0 or > 3) return;
        var logger = FLogger.Instance;
        if (showLog == 0)
        {
            logger.DisableLog();
            logger.LogLevel = 0;
            return;
        }
        _ = FLogger.SendAllInOtherThread();
        if (logger.enable) return;
        logger.LogLevel = showLog;
        logger.EnableLog();
    }
}

/// <summary>One line of the log that support asked for.</summary>
public sealed class CSLogBug : CSMessage
{
    public string? content;
    public string? why;
    public string? version;
    public string? date;

    protected internal override bool IsFrequent => true;

    public override string GetEvent() => Events.LOG_BUG_EVENT;
}
