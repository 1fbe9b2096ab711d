namespace Quorvel.Game.Net;

/// <summary>The line to the game server. There is none yet: it is always closed, and what is sent is dropped.</summary>
public sealed class NetManager
{
    public static NetManager Instance { get; } = new();

    public bool IsOnline => false;

    public void Send(string eventConst, CSMessage message, bool isImportant) => Log.Info($"Offline, not sent: {eventConst}");
}
