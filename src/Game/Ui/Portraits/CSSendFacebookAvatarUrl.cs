namespace Quorvel.Game.Social;

/// <summary>Where the player's own picture is. Writing it also saves the address, which then waits no longer.</summary>
public sealed class CSSendFacebookAvatarUrl : CSMessage
{
    public string fbAvatarUrl;

    public CSSendFacebookAvatarUrl(string fbAvatarUrl) => (this.fbAvatarUrl, CachePvp.Avatar, SCValidateFacebookId.avatarUrl) = (fbAvatarUrl, fbAvatarUrl, "");

    public override string GetEvent() => Net.Events.FACEBOOK_AVATAR_URL;
}
