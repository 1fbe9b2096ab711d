/*
 * Links the platform's account in two steps: CSValidateAppCenterId asks about it, and
 * SCValidateAppCenterId decides on the answer whether CSAppCenterConnect follows. The id travels
 * between them in the static LocalUserId.
 */
namespace Quorvel.Game.Net;

/// <summary>Asks whether the account of the platform already has a player.</summary>
public sealed class CSValidateAppCenterId(string appCenterId) : CSMessage
{
    /// <summary>
    /// Creating the message already sets LocalUserId, which CSAppCenterConnect copies when it is
    /// created; so the question must come first.
    /// </summary>
    public string appCenterId = LocalUserId = appCenterId;

    /// <summary>Who has last signed in to the platform.</summary>
    internal static string LocalUserId { get; private set; } = "";

    public override string GetEvent() => Events.VALIDATE_GAMECENTER_ID;
}

public sealed class CSAppCenterConnect : CSMessage
{
    public int dataSyncType = DataSyncType.ClientToServer;
    public string appCenterToken = "";
    public string appCenterId = CSValidateAppCenterId.LocalUserId;
    public string name = CachePvp.Name;

    public override string GetEvent() => Events.GAMECENTER_CONNECT;
}

public sealed class SCValidateAppCenterId : SCMessage
{
    public Player? player;

    public override string GetEvent() => Events.VALIDATE_GAMECENTER_ID;

    public override void OnData()
    {
        if (player is { debug: true }) NetManager.LogEverything();
        // When a player did come back, the link goes out only at home and with a GamecenterId
        // already known.
        if (player == null || (ScreenReload.IsHome && CachePvp.GamecenterId.Length > 0)) new CSAppCenterConnect().Send(false);
    }
}
