/*
 * Lists the followed players and carries out follow and unfollow. PopupFollow asks through Ask and
 * hands the SCMyFollow it hears to Pass, which sends a successful one on as Found; the list loads
 * its rows from that. A row's press sends CSFollow and holds the row in a Sent state until
 * OnFollowFriend settles it from SCFollow.
 */
namespace Quorvel.Game.Social;

/// <summary>Those whom the player follows.</summary>
public sealed class InfiniteListPopulatorFollow : PlayerStateList<ItemFollow>
{
    public static readonly News<List<Player>> Found = new(nameof(EventName.LoadProfile.LoadedFollow));

    /// <summary>
    /// The server lists players already followed, whereas state 0 would show them as NotFollowed.
    /// </summary>
    protected override int FirstState => ItemFollow.Followed;

    protected override void OnWake()
    {
        Hear(Found, OnLoadedFollow);
        Hear(SCFollow.News, OnFollowFriend);
        Object.GetInChildren<ListStatus>(alsoInactive: true)?.Retried.Add(Ask);
        // A button may wait for an answer that was lost with the old line.
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            // An empty list has no button waiting. Asked without ShowLoading, unlike Ask.
            if (Count > 0) new CSMyFollows().Send(false);
        });
    }

    protected override void OnStart() => CheckTemplates();

    public void Ask()
    {
        ShowLoading();
        new CSMyFollows().Send(false);
    }

    /// <summary>What a screen with this list does with the server's answer.</summary>
    public static void Pass(SCMyFollow answer, object sender)
    {
        // Found carries bare players without a status, so failures have to be sorted out here.
        if (answer.status == SCMessage.SUCCESS) Messages.Send(Found, answer.players, sender);
        else answer.TellRefusal();
    }

    private void OnLoadedFollow(List<Player> players)
    {
        Note(nameof(OnLoadedFollow));
        Note($"InitTableView : {players.Count}");
        Load(players);
    }

    private void OnFollowFriend(SCFollow answer)
    {
        // A refusal puts the row back: a refused follow gives NotFollowed, a refused unfollow
        // gives Followed.
        if (answer.type is CSFollow.FOLLOW or CSFollow.UNFOLLOW) SetState(answer.code, answer.IsFollowedNow() ? ItemFollow.Followed : ItemFollow.NotFollowed);
    }
}

/// <summary>A followed player; letting go is asked twice, and can be undone.</summary>
public sealed class ItemFollow : PlayerStateRow
{
    /// <summary>
    /// The usual round is NotFollowed, FollowSent, Followed, Asking, UnfollowSent and NotFollowed
    /// again; DenyUnfollow leads from Asking back to Followed.
    /// </summary>
    public const int NotFollowed = 0, FollowSent = 1, Followed = 2, UnfollowSent = 3, Asking = 4;

    public SceneObject buttonFollow = null!, buttonFollowDeactive = null!, buttonUnfollow = null!, buttonUnfollowDeactive = null!;
    public SceneObject buttonConfirmUnfollow = null!, buttonDenyUnfollow = null!;

    public void PressButtonAccept() => Send(CSFollow.FOLLOW, FollowSent);

    public void PressButtonDeny() => Become(Asking);

    public void ConfirmUnfollow() => Send(CSFollow.UNFOLLOW, UnfollowSent);

    public void DenyUnfollow() => Become(Followed);

    protected override void ShowState()
    {
        (buttonFollow.Active, buttonFollowDeactive.Active) = (State == NotFollowed, State == FollowSent);
        (buttonUnfollow.Active, buttonUnfollowDeactive.Active) = (State == Followed, State == UnfollowSent);
        buttonConfirmUnfollow.Active = buttonDenyUnfollow.Active = State == Asking;
    }

    private void Send(int type, int state)
    {
        // Offline the row keeps its state, as no answer would come to release it from a Sent
        // state.
        if (!HomeWays.IsOnline()) return;
        Become(state);
        new CSFollow(type, player!.code).Send(false);
    }
}

/// <summary>The followed players on a page of their own.</summary>
public sealed partial class PopupFollow : SocialPopup<PopupFollow>
{
    public InfiniteListPopulatorFollow scrollWrapper = null!;

    public void ShowFollow() => scrollWrapper.Ask();

    public void OnLoadFollow(SCMyFollow answer) => InfiniteListPopulatorFollow.Pass(answer, this);

    protected override void OnShown()
    {
        // Listens before asking, so the answer finds its listener.
        Hear(SCMyFollow.News, OnLoadFollow);
        ShowFollow();
    }
}
