namespace Quorvel.Game.Net;

/// <summary>The account that the server made for a new player, or found for this device.</summary>
public sealed class SCGetToken : SCMessage
{
    public string? token;
    public string? code;

    /// <summary>Milliseconds since 1970.</summary>
    public long createDate;

    public override string GetEvent() => Events.GET_TOKEN;

    public override void OnData()
    {
        if (status == SUCCESS && !string.IsNullOrEmpty(token) && !string.IsNullOrEmpty(code)) Begin();
        Messages.Send(nameof(EventName.LoadProfile.LoadedProfile), 0);
        new CSUpdateDeviceId().Send(false);
    }

    private void Begin()
    {
        if (CachePvp.Code != code) LeaveProfile();
        (CachePvp.Token, CachePvp.Code) = (token!, code!);
        CacheGame.SetCreateDate(createDate);
        Login.Finish(this);
        PvpUtil.SendUpdatePlayer("SCGetToken", "");
        GetIDVersion.Refresh();
        Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, 0);
    }

    /// <summary>A name that the player chose stays; one from the social network goes with it.</summary>
    private static void LeaveProfile()
    {
        if (CachePvp.FacebookId.Length > 0) CachePvp.Name = "";
        (CachePvp.FacebookId, CachePvp.facebookUser) = ("", null);
        SocialManager.FBLogOut();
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
