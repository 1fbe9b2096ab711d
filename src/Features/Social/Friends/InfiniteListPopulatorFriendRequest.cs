/*
 * Lists the friend requests and settles each by the server's answer. A press takes the request out
 * of the caches at once, shows Waiting and sends CSRequestFriend; OnRequestFriend then marks the
 * row Accepted or Denied, or undoes the step after a refusal.
 */
namespace Quorvel.Game.Social;

/// <summary>Those who have asked to be friends.</summary>
public sealed class InfiniteListPopulatorFriendRequest : PlayerStateList<ItemFriendsRequest>
{
    public static readonly News<List<Player>> Found = new(nameof(EventName.LoadProfile.LoadedFriendRequest));

    protected override void OnWake()
    {
        Hear(Found, OnLoadedFriendRequest);
        Hear(SCRequestFriend.News, OnRequestFriend);
    }

    private void OnLoadedFriendRequest(List<Player> players) => Load(players);

    private void OnRequestFriend(SCRequestFriend answer)
    {
        // Also by asking back, on the player's profile or in the search.
        if (answer.MadeFriends()) SetState(answer.code, ItemFriendsRequest.Accepted);
        // An accepted row is no longer Waiting and leaves here, so a SUCCESS below can only be a
        // decline. An unknown code yields 0, which is Open, and leaves too.
        if (dictionaryType.GetValueOrDefault(answer.code ?? "") != ItemFriendsRequest.Waiting) return;
        if (answer.status == SCMessage.SUCCESS)
        {
            SetState(answer.code, ItemFriendsRequest.Denied);
            return;
        }
        answer.TellRefusal();
        // Takes back what Answer did in advance: the count goes up again, and Union returns the
        // request without doubling one still there.
        CachePvp.FriendshipStats.numRequested++;
        CachePvp.requestFriends = [.. CachePvp.requestFriends.Union(originalData.Where(player => player.code == answer.code))];
        SetState(answer.code, ItemFriendsRequest.Open);
        FriendRequests.Recount();
        // It may be refused because it is open no longer.
        new CSMyRequests().Send(false);
    }
}

/// <summary>One request, to accept or to decline.</summary>
public sealed class ItemFriendsRequest : PlayerStateRow
{
    /// <summary>
    /// Open has to stay 0, the default that OnRequestFriend gets for players not in the list.
    /// </summary>
    public const int Open = 0, Accepted = 1, Denied = 2, Waiting = 3;

    public SceneObject newRequestBg = null!, seenRequestBg = null!, buttonAccept = null!, buttonDeny = null!, fxLoading = null!;
    public Label lStatus = null!;

    public void PressButtonAccept() => Answer(CSRequestFriend.ACCEPT);

    public void PressButtonDeny() => Answer(CSRequestFriend.REJECT);

    protected override void ShowState()
    {
        newRequestBg.Active = FriendRequests.Unseen.Contains(player!.code ?? "");
        seenRequestBg.Active = !newRequestBg.Active;
        (buttonAccept.Active, buttonDeny.Active, fxLoading.Active) = (State == Open, State == Open, State == Waiting);
        lStatus.Text = State switch { Accepted => ScriptLocalization.accepted, Denied => ScriptLocalization.denied, _ => "" };
    }

    private void Answer(int type)
    {
        if (!HomeWays.IsOnline()) return;
        CachePvp.FriendshipStats.numRequested--;
        // Dropped before Become, because ShowState reads Unseen: the answered row then shows the
        // seen background. Recount follows so that Home's dot is worked out from the shortened
        // list.
        FriendRequests.Drop(player!.code);
        Become(Waiting);
        FriendRequests.Recount();
        new CSRequestFriend(type, player!.code).Send(false);
    }
}
