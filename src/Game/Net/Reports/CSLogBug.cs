namespace Quorvel.Game.Net;

/// <summary>One line of the log that support asked for.</summary>
public sealed class CSLogBug : CSMessage
{
    public string? content;
    public string? why;
    public string? version;
    public string? date;

    internal override bool IsFrequent => true;

    public override string GetEvent() => Events.LOG_BUG_EVENT;
}
