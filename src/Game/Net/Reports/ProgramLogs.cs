namespace Quorvel.Game.Net;

/// <summary>Something went wrong in a duel of two against two.</summary>
public sealed class CSLogException(string condition, string stacktrace) : CSMessage
{
    public string code = $"{CachePvp.Code} - {CachePvp.Name}";
    public string condition = condition;
    public string stacktrace = stacktrace;

    public override string GetEvent() => Events.LOG_EXCEPTION;
}

/// <summary>A build for testers has logged in.</summary>
public sealed class CSLogTestVersion : CSMessage
{
    public string version = AppConfig.Version;
    public int type;

    public override string GetEvent() => Events.LOG_TEST_VERSION;
}

/// <summary>The server has the versions that this save has seen.</summary>
public sealed class SCLogVersion : SCMessage
{
    public const int ClearHistory = 1;

    public int type;

    public override string GetEvent() => Events.LOG_VERSION;

    public override void OnData()
    {
        if (type == ClearHistory) AnticheatCache.SetLogVersion("");
    }
}
