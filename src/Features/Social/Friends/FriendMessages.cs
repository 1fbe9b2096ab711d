/*
 * Defines the messages about friends, requests and follows: CS types ask the server, SC types
 * receive its answer under the event name from GetEvent. OnData brings the caches in CachePvp and
 * the marks of FriendNews up to date first and sends the News afterwards, so screens that listen
 * read the new state. PlayersAnswer fixes this order for lists as Keep, then Announce. Refusals
 * are sent to News listeners too, so these have to look at status before they use the content.
 */
namespace Quorvel.Game.Social;

/// <summary>How the player stands with one other.</summary>
public sealed class FriendshipStatus
{
    /// <summary>
    /// Whose standing this is; About compares it with the player a screen shows, so a late answer
    /// about somebody else is dropped.
    /// </summary>
    public string? code;
    public bool isFriend, isRequesting, isFollowing;

    /// <summary>Computer pilots make no friends.</summary>
    public bool isComputer;
}

/// <summary>An answer that screens hear of.</summary>
public abstract class SocialAnswer : SCMessage
{
    /// <summary>The server's reason for a refusal, as a toast.</summary>
    public void TellRefusal(float seconds = 1.5f) => Notifier.Tell(message ?? ScriptLocalization.error, false, seconds);
}

/// <summary>An answer that lists players.</summary>
public abstract class PlayersAnswer : SocialAnswer
{
    public int total;
    public List<Player> players = [];

    /// <summary>
    /// Sealed to hold the order of cleaning, keeping and announcing. A null list becomes empty and
    /// null entries fall out, so [A, null, B] arrives as [A, B]. A failed answer leaves the caches
    /// alone.
    /// </summary>
    public sealed override void OnData()
    {
        players = [.. (players ?? []).OfType<Player>()];
        if (status == SUCCESS) Keep();
        Announce();
    }

    protected abstract void Announce();

    /// <summary>
    /// Empty for answers that fill no cache, as SCMyFollow does.
    /// </summary>
    protected virtual void Keep()
    {
    }
}

public sealed class SCMyFriends : PlayersAnswer
{
    public static readonly News<SCMyFriends> News = new(nameof(EventName.LoadProfile.LoadedListFriends));

    protected override void Announce() => Messages.Send(News, this, this);

    public override string GetEvent() => Net.Events.MY_FRIENDS;

    /// <summary>They stand on the campaign map from the login on; a look at their ranking brings their newest levels.</summary>
    protected override void Keep()
    {
        // Has to come before the assignment: it finds newcomers by comparing with the old
        // CachePvp.myFriends, and afterwards nobody would be new.
        FriendNews.OnFriends(players);
        (CachePvp.myFriends, CachePvp.listPlayerLeaderboard) = ([.. players.Select(player => player.code ?? "")], players);
    }
}

public sealed class SCMyRequests : PlayersAnswer
{
    public static readonly News<SCMyRequests> News = new(nameof(EventName.LoadProfile.LoadFriendRequest));

    protected override void Announce() => Messages.Send(News, this, this);

    public override string GetEvent() => Net.Events.MY_REQUEST;

    protected override void Keep()
    {
        // Compares with the codes of the old requestFriends, so it must run before they are
        // replaced.
        FriendNews.OnRequests(players);
        CachePvp.requestFriends = players;
    }
}

public sealed class CSMyFollows : CSMessage
{
    public int version = 1;

    public override string GetEvent() => Net.Events.MY_FOLLOW;
}

public sealed class SCMyFollow : PlayersAnswer
{
    public static readonly News<SCMyFollow> News = new(nameof(EventName.LoadProfile.LoadFollow));

    protected override void Announce() => Messages.Send(News, this, this);

    public override string GetEvent() => Net.Events.MY_FOLLOW;
}

/// <summary>
/// Serves both sides of a friendship: REQUEST asks the player with this code, ACCEPT and REJECT
/// answer one who has asked.
/// </summary>
public sealed class CSRequestFriend(int type, string? code) : CSMessage
{
    public const int REQUEST = 0, ACCEPT = 1, REJECT = 2;

    public int type = type;
    public string? code = code;

    public override string GetEvent() => Net.Events.REQUEST_FRIEND;
}

public sealed class SCRequestFriend : SocialAnswer
{
    public static readonly News<SCRequestFriend> News = new(nameof(EventName.LoadProfile.RequestFriend));

    public const int ERROR_CODE_WAS_FRIEND = 21, ERROR_CODE_DUPLICATE_REQUEST = 22, BE_FRIEND = 23;

    public int type;
    public string? code;

    public override string GetEvent() => Net.Events.REQUEST_FRIEND;

    /// <summary>
    /// BE_FRIEND counts whatever the type, while SUCCESS needs ACCEPT: a successful REQUEST has
    /// only been sent, and a successful REJECT ends without a friend.
    /// </summary>
    public bool MadeFriends() => status == BE_FRIEND || (status == SUCCESS && type == CSRequestFriend.ACCEPT);

    public override void OnData()
    {
        if (MadeFriends() && code != null)
        {
            // The check keeps the count right if the code is already there, as HasNewFriend
            // compares counts.
            if (!CachePvp.myFriends.Contains(code)) CachePvp.myFriends.Add(code);
            // After the addition, so that a friendship the player has just seen made lights no
            // dot: going from 5 to 6 friends moves the mark to 6.
            FriendNews.MarkSeen();
            FriendRequests.Drop(code);
            // Only the code was added above; the full list brings the Player entry for
            // listPlayerLeaderboard. As the code is known by then, it isn't told as news.
            new CSMyFriends().Send(false);
        }
        Messages.Send(News, this, this);
    }
}

public sealed class CSUnFriend(string? code) : CSMessage
{
    public string? code = code;

    public override string GetEvent() => Net.Events.UNFRIEND;
}

public sealed class SCUnFriend : SocialAnswer
{
    public static readonly News<SCUnFriend> News = new(nameof(EventName.LoadProfile.Unfriend));

    public string? code;

    public override string GetEvent() => Net.Events.UNFRIEND;

    public override void OnData()
    {
        if (status == SUCCESS)
        {
            CachePvp.myFriends.Remove(code ?? "");
            CachePvp.listPlayerLeaderboard.RemoveAll(player => player.code == code);
            // Lowers the mark with the count. Left at 10 when 9 remain, it would hide the next new
            // friend, since 10 is not above 10.
            FriendNews.MarkSeen();
        }
        Messages.Send(News, this, this);
    }
}

public sealed class CSFollow(int type, string? code) : CSMessage
{
    public const int FOLLOW = 0, UNFOLLOW = 1;

    public int type = type;
    public string? code = code;

    public override string GetEvent() => Net.Events.FOLLOW;
}

public sealed class SCFollow : SocialAnswer
{
    public static readonly News<SCFollow> News = new(nameof(EventName.LoadProfile.FollowFriend));

    public const int ERROR_FOLLOW_MY_SEFL = 20;

    /// <summary>
    /// Which change the answer is about. IsFollowedNow needs it with status: a refused UNFOLLOW
    /// compares false with false and gives true, so the player is still followed.
    /// </summary>
    public int type;
    public string? code;

    public override string GetEvent() => Net.Events.FOLLOW;

    /// <summary>A refusal leaves things as they were.</summary>
    public bool IsFollowedNow() => (type == CSFollow.FOLLOW) == (status == SUCCESS);

    public override void OnData() => Messages.Send(News, this, this);
}

public sealed class CSFriendshipStats(string code) : CSMessage
{
    public string code = code;

    public override string GetEvent() => Net.Events.FRIENDSHIP_STATS;
}

public sealed class SCFriendshipStats : SCMessage
{
    public string? code;
    public FriendshipStats? friendshipStats;

    public override string GetEvent() => Net.Events.FRIENDSHIP_STATS;

    public override void OnData()
    {
        // The cache holds the player's own stats, so answers about others, or without a code, are
        // ignored.
        if (status != SUCCESS || string.IsNullOrEmpty(code) || code != CachePvp.Code) return;
        CachePvp.FriendshipStats = friendshipStats ?? new FriendshipStats();
        // Without stats in the answer the cached object is replaced by an empty one, but this
        // count keeps its last value.
        if (friendshipStats != null) CachePvp.CountFriendsOrrin = friendshipStats.numFriendFb;
        Messages.Send(nameof(EventName.LoadProfile.LoadFriendshipStats));
    }
}

public sealed class CSFriendshipStatus(string? code) : CSMessage
{
    public string? code = code;
    public int version = 1;

    public override string GetEvent() => Net.Events.FRIENDSHIP_STATUS;
}

public sealed class SCFriendshipStatus : SocialAnswer
{
    public static readonly News<SCFriendshipStatus> News = new(nameof(EventName.LoadProfile.LoadFriendshipStatus));

    public FriendshipStatus? friendshipStatus;

    public override string GetEvent() => Net.Events.FRIENDSHIP_STATUS;

    /// <summary>None when it failed, is about somebody else, or is about the player.</summary>
    public FriendshipStatus? About(string? code) =>
        status == SUCCESS && code != null && friendshipStatus?.code == code && code != CachePvp.Code ? friendshipStatus : null;

    /// <summary>
    /// Goes out for any player and any status; a listener should read it through About with the
    /// code it shows.
    /// </summary>
    public override void OnData() => Messages.Send(News, this, this);
}

public sealed class SCFacebookFriends : SCMessage
{
    public override string GetEvent() => Net.Events.FACEBOOK_FRIENDS;

    public override void OnData()
    {
        if (status == SUCCESS) Messages.Send(nameof(EventName.LoginFacebook.CheckFriends));
        else if (NetManager.LogsMessages) Notifier.Tell($"SCFacebookFriends ------- status : {status} - {message}", false);
    }
}

public sealed class SCAppCenterFriends : SCMessage
{
    public override string GetEvent() => Net.Events.GAMECENTER_FRIENDS;

    public override void OnData() => Log.Info(nameof(SCAppCenterFriends));
}
