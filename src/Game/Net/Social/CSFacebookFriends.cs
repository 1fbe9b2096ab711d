namespace Quorvel.Game.Net;

/// <summary>The player's friends in the social network: their ids as a JSON array, in a text.</summary>
public sealed class CSFacebookFriends : CSMessage
{
    public string facebookIds = "";

    public override string GetEvent() => Events.FACEBOOK_FRIENDS;
}
