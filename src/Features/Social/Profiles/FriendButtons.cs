namespace Quorvel.Game.Social;

/// <summary>A profile's buttons to befriend and to follow. They appear when the server has said how the two stand.</summary>
public sealed class FriendButtons : Behaviour
{
    public SceneObject buttonAddFriends = null!, buttonAddFriendsDeactive = null!, buttonFriend = null!;
    public SceneObject buttonFollow = null!, buttonFollowDeactive = null!, buttonUnfollow = null!, buttonUnfollowDeactive = null!;

    private string? m_player_Code;

    protected override void OnEnable()
    {
        Listen(SCFriendshipStatus.News, OnLoadFriendshipStatus);
        Listen(SCRequestFriend.News, OnRequestFriend);
        Listen(SCFollow.News, OnFollowFriend);
        // Somebody has said Yes or has gone, or a new line brings the list: what was asked on the old one has no answer.
        Listen(SCMyFriends.News, _ => Ask());
    }

    public void TurnTo(Player player)
    {
        m_player_Code = ProfileHeader.IsOwn(player) ? null : player.code;
        ShowFriendship(null);
        ShowFollowing(null);
    }

    public void Ask()
    {
        if (m_player_Code != null) new CSFriendshipStatus(m_player_Code).Send(false);
    }

    public void ButtonAddFriend()
    {
        if (!HomeWays.IsNamed("") || !HomeWays.IsOnline()) return;
        ShowFriendship(buttonAddFriendsDeactive);
        new CSRequestFriend(CSRequestFriend.REQUEST, m_player_Code).Send(false);
    }

    public void ButtonFollow()
    {
        if (HomeWays.IsNamed("")) Follow(CSFollow.FOLLOW, buttonFollowDeactive);
    }

    public void ButtonUnfollow() => Follow(CSFollow.UNFOLLOW, buttonUnfollowDeactive);

    private void Follow(int type, SceneObject waiting)
    {
        if (!HomeWays.IsOnline()) return;
        ShowFollowing(waiting);
        new CSFollow(type, m_player_Code).Send(false);
    }

    private void OnLoadFriendshipStatus(Message<SCFriendshipStatus> message)
    {
        if (message.Data.About(m_player_Code) is not { } standing) return;
        ShowFriendship(standing.isComputer ? null : standing.isFriend ? buttonFriend : buttonAddFriends);
        ShowFollowing(standing.isFollowing ? buttonUnfollow : buttonFollow);
    }

    private void OnRequestFriend(Message<SCRequestFriend> message)
    {
        var answer = message.Data;
        if (m_player_Code == null || answer.code != m_player_Code) return;
        if (answer.MadeFriends())
        {
            ShowFriendship(buttonFriend);
            Notifier.Tell(ScriptLocalization.success, true, 1.5f);
        }
        else if (answer.status == SCMessage.SUCCESS)
        {
            Notifier.Tell(ScriptLocalization.request_sent, true, 1.5f);
        }
        else
        {
            ShowFriendship(buttonAddFriends);
            answer.TellRefusal();
        }
    }

    private void OnFollowFriend(Message<SCFollow> message)
    {
        if (message.Data is { type: CSFollow.FOLLOW or CSFollow.UNFOLLOW } answer && m_player_Code != null && answer.code == m_player_Code)
            ShowFollowing(answer.IsFollowedNow() ? buttonUnfollow : buttonFollow);
    }

    private void ShowFriendship(SceneObject? shown) => ShowOne(shown, buttonAddFriends, buttonAddFriendsDeactive, buttonFriend);

    private void ShowFollowing(SceneObject? shown) => ShowOne(shown, buttonFollow, buttonFollowDeactive, buttonUnfollow, buttonUnfollowDeactive);

    private static void ShowOne(SceneObject? shown, params SceneObject[] all) => Array.ForEach(all, one => one.Active = one == shown);
}
