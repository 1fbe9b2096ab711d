namespace Quorvel.Game.Net;

/// <summary>What the game tells the server. Its public fields are what goes over the line.</summary>
public abstract class CSMessage : IMessage
{
    /// <summary>The device's own clock when the message was written, in milliseconds since 1970.</summary>
    public long clientTime = (long)(WallClock.Now - DateTime.UnixEpoch).TotalMilliseconds;

    public string? messageId;
    public bool isImportant;

    /// <summary>Comes so often that the log would show nothing else.</summary>
    protected internal virtual bool IsFrequent => false;

    public abstract string GetEvent();

    public void Send(bool isImportant)
    {
        this.isImportant = isImportant;
        NetManager.Instance.Send(GetEvent(), this, isImportant);
    }
}
