namespace Quorvel.Game.Net;

/// <summary>What the server tells the game. The line finds these classes by itself; each arrival is a new object.</summary>
public abstract class SCMessage : IMessage
{
    public const int SUCCESS = 0;
    public const int ERROR = 1;

    public string? messageId;

    /// <summary>0 is fine; other numbers mean what the message says they do.</summary>
    public int status;

    /// <summary>The server's words about the result.</summary>
    public string? message;

    /// <summary>Milliseconds since 1970, UTC.</summary>
    public long timeServer;

    /// <summary>The server's own date and time, as it writes them.</summary>
    public string? localTimeString;

    /// <summary>What the answer brings that is to be had once: see <see cref="Belongings"/>.</summary>
    [System.Text.Json.Serialization.JsonIgnore(Condition = System.Text.Json.Serialization.JsonIgnoreCondition.WhenWritingNull)]
    public Dictionary<string, int>? brought;

    /// <summary>Comes so often that the log would show nothing else.</summary>
    protected internal virtual bool IsFrequent => false;

    /// <summary>Asked before any constructor ran: answer a constant.</summary>
    public abstract string GetEvent();

    /// <summary>What the game does with it, whatever the status.</summary>
    public abstract void OnData();

    public override string ToString() => $"{GetType().Name}: {message}";

    /// <summary>A date that is set right takes the countdowns along before this message sets some anew, or those would end at once.</summary>
    internal void FollowLeap()
    {
        if (CachePvp.isConnectServer && timeServer > 0 && Math.Abs((timeServer / 1000) - TimeServer.totalSeconds) > TimeServer.SecondsPerDay) SetClock();
    }

    /// <summary>The server's time holds from here on.</summary>
    protected void SetClock() => TimeServer.totalSeconds = timeServer / 1000;
}
