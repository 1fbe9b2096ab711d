namespace Quorvel.Game.Net;

/// <summary>The account of this device, if there is one: a lost save comes back here.</summary>
public sealed class SCValidateDeviceId : SCMessage
{
    public string? token;
    public Player? player;
    public int sequence;
    public string? content;
    public ClientData? clientData;

    public override string GetEvent() => Events.VALIDATE_DEVICE_ID;

    public override void OnData()
    {
        if (status != SUCCESS) return;
        if (player == null)
        {
            Login.AskForAccount();
            return;
        }
        if (player.debug) NetManager.LogsMessages = true;
        var isLevel = !ScreenReload.IsStarting && !ScreenReload.IsHome;
        CachePvp.needSync = isLevel;
        Login.Announce(EventName.SyncData.StopCoroutineWait);
        Choose(isLevel);
        CachePvp.SetServerTime(this);
        CSSCInitManager.isScValidateDeviceIdReceived = true;
        // The token proves who it is; this answer was only found by the device.
        new CSValidateToken().Send(false);
    }

    private void Choose(bool isLevel)
    {
        var copy = new DataSync { token = token, player = player, clientData = clientData };
        if (CachePvp.sequence < sequence)
        {
            if (!ServerCopy.TakeOver(player!, clientData, token, sequence)) return;
            Login.Announce(EventName.SyncData.SyncFromServerToClient, copy);
            ServerCopy.ShowHome(isLevel ? content : null);
            return;
        }
        CachePvp.SetIdentity(player!);
        if (!string.IsNullOrEmpty(token)) CachePvp.Token = token;
        Login.Announce(EventName.SyncData.SyncFromClientToServer, copy);
    }
}
