using System.Collections;

namespace Quorvel.Game.Net;

/// <summary>The server's first word on every new line: whether it still knows who is there.</summary>
public sealed partial class SCSessionInfo : SCMessage
{
    public const int NOT_LOGGED_IN = 1;

    public int state;
    public Player? player;
    public RoomInfo? roomInfo;
    public string? roomId;
    public bool showLog;

    /// <summary>The same wherever the server listens. Older ones have none.</summary>
    public string? serverId;

    public override string GetEvent() => Events.SESSION_INFORMATION;

    public override void OnData()
    {
        SetClock();
        TimeServer.CountTimeRemainDay();
        // Whoever asked for the time before the line broke gets no other answer.
        TimeServer.Excute(TimeServer.totalSeconds);
        QuorvelSkypeLogger.isShowLog = showLog;
        // What a level brings is for the events of the server that it began with.
        if (MainScene.Instance != null && ServerPlaces.IsElsewhere(serverId)) Chain.StartLasting().Play(EnterAfterLevel(Handshake.Session));
        else Enter();
    }

    private IEnumerator EnterAfterLevel(string line)
    {
        yield return Wait.Until(() => MainScene.Instance == null);
        // A host does not wait long for a login; the next line begins anew.
        if (Handshake.Session == line && NetManager.Instance.IsOpen) Enter();
    }

    private void Enter()
    {
        ServerPlaces.Enter(serverId);
        if (CachePvp.Code.Length > 0) CachePvp.timeFromServer = localTimeString ?? "";
        if (state == NOT_LOGGED_IN)
        {
            Login.Begin();
            return;
        }
        CachePvp.isConnectServer = true;
        CachePvp.ReadMyCode();
        if (CachePvp.isHomeOK) Reconnection.Tell();
        HomeMarker.SendOnNewDay();
    }
}

/// <summary>A feature that has to ask the server again after the line broke.</summary>
public interface IReConnect
{
    void OnReConnect();
}

internal static class Reconnection
{
    public static void Tell()
    {
        foreach (var line in ISideLine.All) line.Open();
        foreach (var feature in Simple.Center.Instance.All<IReConnect>()) feature.OnReConnect();
    }
}
