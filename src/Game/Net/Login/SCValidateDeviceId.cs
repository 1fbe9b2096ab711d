namespace Quorvel.Game.Net;

/// <summary>The account of this device, if there is one: a lost save comes back here.</summary>
public sealed class SCValidateDeviceId : SCMessage
{
    public string? token;
    public Player? player;
    public int sequence;
    public int? arrived;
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
        if (player.debug) NetManager.LogEverything();
        var isLevel = !ScreenReload.IsStarting && !ScreenReload.IsHome;
        CachePvp.needSync = isLevel;
        Messages.Send(nameof(EventName.SyncData.StopCoroutineWait));
        CachePvp.SetServerTime(this);
        Choose(isLevel);
        CSSCInitManager.isScValidateDeviceIdReceived = true;
        // The token proves who it is; this answer was only found by the device.
        new CSValidateToken().Send(false);
    }

    private void Choose(bool isLevel)
    {
        // This save has not been here yet, and another one of the same player has.
        ServerCopy.Compare(sequence, arrived);
        var copy = new DataSync { token = token, player = player, clientData = clientData };
        var isReturning = CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) >= 2;
        var which = isLevel ? "need sync" : $"case {(isReturning ? 1 : 3) + (CachePvp.sequence < sequence ? 0 : 1)}";
        FLogger.Log($"The device is known, {which}: the save has the number {CachePvp.sequence}, the server's copy {sequence}");
        if (CachePvp.sequence < sequence)
        {
            if (!ServerCopy.TakeOver(player!, clientData, token, sequence)) return;
            Messages.Send(Login.FromServer, copy);
            ServerCopy.ShowHome(isLevel ? content : null);
            return;
        }
        CachePvp.SetIdentity(player!);
        if (!string.IsNullOrEmpty(token)) CachePvp.Token = token;
        Messages.Send(Login.FromClient, copy);
    }
}
