namespace Quorvel.Game.Net;

/// <summary>The account that the server made for a new player, or found for this device.</summary>
public sealed class SCGetToken : SCMessage
{
    public string? token;
    public string? code;

    /// <summary>Milliseconds since 1970.</summary>
    public long createDate;

    /// <summary>The number of the copy that the server has of that account; 0 for a new one.</summary>
    public int sequence;
    public int? arrived;

    public override string GetEvent() => Events.GET_TOKEN;

    public override void OnData()
    {
        if (status == SUCCESS && !string.IsNullOrEmpty(token) && !string.IsNullOrEmpty(code)) Begin();
        Messages.Send(nameof(EventName.LoadProfile.LoadedProfile));
        new CSUpdateDeviceId().Send(false);
    }

    private void Begin()
    {
        // Another account does not know the profile. Its code stays in the save, since nothing else opens the account when the player is back.
        if (CachePvp.Code != code) CachePvp.facebookUser = null;
        ServerPlaces.EnterAccount(token!, code!);
        CacheGame.SetCreateDate(createDate);
        ServerCopy.Compare(sequence, arrived);
        Login.Finish(this, sequence, newAccount: "SCGetToken");
        GetIDVersion.Refresh();
        Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED);
    }
}

public sealed class SCUpdateDeviceId : SCMessage
{
    public override string GetEvent() => Events.UPDATE_DEVICE_ID;

    public override void OnData()
    {
        if (status == SUCCESS) CachePvp.IsSentValidateId = 1;
    }
}
