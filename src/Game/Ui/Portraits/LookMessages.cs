namespace Quorvel.Game.Social;

/// <summary>The chosen portrait's key, or the address of the player's own picture.</summary>
public sealed class CSMyAvatar : CSMessage
{
    public string? currentAvatar;

    public override string GetEvent() => Net.Events.MY_AVATAR;
}

public sealed class CSMyFrame : CSMessage
{
    public int currentFrame;

    public override string GetEvent() => Net.Events.MY_FRAME;
}

/// <summary>A new name; an empty avatar leaves the old one.</summary>
public sealed class CSChangeProfile(string avatar, string name) : CSMessage
{
    public string avatar = avatar;
    public string name = name;

    public override string GetEvent() => Net.Events.CHANGE_PROFILE;
}

/// <summary>Where the player's own picture is. Writing it also saves the address, which then waits no longer.</summary>
public sealed class CSSendFacebookAvatarUrl : CSMessage
{
    public string fbAvatarUrl;

    public CSSendFacebookAvatarUrl(string fbAvatarUrl) => (this.fbAvatarUrl, CachePvp.Avatar, SCValidateFacebookId.avatarUrl) = (fbAvatarUrl, fbAvatarUrl, "");

    public override string GetEvent() => Net.Events.FACEBOOK_AVATAR_URL;
}
