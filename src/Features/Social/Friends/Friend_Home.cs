/*
 * Redraws Home's friend count and notice dot from the shared caches whenever a friend message
 * arrives, keeping no state of its own.
 */
namespace Quorvel.Game.Social;

/// <summary>Home's way to the friends: how many there are, and a dot for new requests.</summary>
public sealed class Friend_Home : Behaviour
{
    public Label lFriend = null!;
    public SceneObject sNotice = null!;

    protected override void OnEnable()
    {
        foreach (var news in (string[])["LoadFriendshipStats", "LoadFriendRequest"]) Listen(news, _ => LoadFriendshipStats());
        foreach (var news in (string[])["LoadedListFriends", "RequestFriend", "Unfriend"]) Listen(news, _ => LoadListFriend());
        // The answer comes later as LoadFriendshipStats; until then the calls below draw what is
        // cached.
        FriendRequests.AskStats();
        LoadListFriend();
        LoadFriendshipStats();
    }

    public void LoadListFriend()
    {
        lFriend.Text = GameContext.FormatNumber(CachePvp.myFriends.Count);
        LoadFriendshipStats();
    }

    /// <summary>
    /// One unseen request is enough, or more friends than at the last MarkSeen.
    /// </summary>
    public void LoadFriendshipStats() => sNotice.Active = FriendRequests.Unseen.Count > 0 || FriendNews.HasNewFriend;

    public void OnClick()
    {
        if (!HomeWays.IsBusy && HomeWays.IsOnline() && Gates.Friends.Asks()) HomeWays.Show(nameof(PopupFriendsRequest));
    }
}
