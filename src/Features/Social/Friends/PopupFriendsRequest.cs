
/*
 * Runs the friends popup with its three tabs: friends, search with incoming requests, and followed
 * players. OnShown subscribes to the server's answers before it sends the first requests, and a
 * repeating look refreshes the visible list afterwards. A search goes from bFindMemberInvite
 * through OnPlayerInfo to ShowFound, then asks for the friendship status, whose answer decides
 * which of the two add buttons appears. Those handlers share playerFound and isFriend, and
 * ShowFound resets both. Lists and counts come partly from the answers and partly from CachePvp
 * and FriendRequests.
 */
namespace Quorvel.Game.Social;

/// <summary>Friends, the search and requests for new ones, and those whom the player follows.</summary>
public sealed class PopupFriendsRequest : SocialPopup<PopupFriendsRequest>
{
    private const string TAB_ACTIVE = "UI5_Friends_Tab_active", TAB_DEACTIVE = "UI5_Friends_Tab_off";
    private const int Friends = 0, AddFriend = 1, Following = 2;
    private const float SearchHeight = 377, HeightWithFound = 514, SecondsBetweenLooks = 10;

    private static readonly Colour OpenText = new(226 / 255f, 226 / 255f, 226 / 255f), ClosedText = Colour.Parse("96ACD6");

    public SceneObject friendTab = null!, addFriendTab = null!, followingTab = null!, addFriendNotice = null!;
    public Button btnFriends = null!, btnAddFriends = null!, btnFollowing = null!;
    public InfiniteListFriends friendPanel = null!;
    public InfiniteListPopulatorFriendRequest requestPanel = null!;
    public InfiniteListPopulatorFollow followPanel = null!;
    public TextInput inputFindMember = null!;
    public Picture sBackgroundInviteMember = null!;
    public ItemFindMemberClan itemInviteMember = null!;
    public SceneObject buttonAddFriends = null!, buttonAddFriendsDeactive = null!;
    public Label lFriendCount = null!, lRequestCount = null!, lOwnCode = null!;

    /// <summary>All below the search; it makes room for the found player.</summary>
    public Widget Requests = null!;

    /// <summary>
    /// Null while no search result is shown; late answers are matched against its code before they
    /// may touch the buttons.
    /// </summary>
    private Player? playerFound;
    private bool isFriend, _searchesFirst;

    private bool isAddFriendOpening => addFriendTab.Active;

    private static bool IsProfileOnTop => PopupStageManager.isTop(typeof(PopupShowProfile));

    /// <summary>For who has nobody to fly with: opens at the search, and back leads to where the player was.</summary>
    public static void OpenSearch()
    {
        if (PopupRegistry.Current?.GetPopup<PopupFriendsRequest>() is not { } popup) return;
        // Set before the popup is shown, because OnShown reads it and then clears it, so the next
        // ordinary opening starts at the friends.
        popup._searchesFirst = true;
        popup.ShowPopupReplace(canBack: true);
    }

    /// <summary>
    /// Switches the three tabs in one pass, so exactly the one whose number equals index is active:
    /// 1 opens addFriendTab and closes the other two. Opening the requests fills them from the
    /// cache without asking the server.
    /// </summary>
    public void ActiveTab(int index)
    {
        foreach (var (tab, button, number) in (ReadOnlySpan<(SceneObject, Button, int)>)[(friendTab, btnFriends, Friends),
            (addFriendTab, btnAddFriends, AddFriend), (followingTab, btnFollowing, Following)])
        {
            tab.Active = button.Selected = index == number;
            (button.Sprite, button.Object.GetInChildren<Label>(alsoInactive: true)!.Tint) = tab.Active ? (TAB_ACTIVE, OpenText) : (TAB_DEACTIVE, ClosedText);
        }
        if (index == AddFriend) OnLoadFriendRequest(CachePvp.requestFriends);
        if (index == Friends) FriendNews.MarkSeen();
    }

    public void bFriendTab() => ActiveTab(Friends);

    public void bAddFriendTab()
    {
        // A second tap on the open tab does not reload the requests, but it still clears the
        // search below.
        if (!isAddFriendOpening) ActiveTab(AddFriend);
        inputFindMember.Text = "";
        ShowFound(null);
        FriendRequests.Recount();
    }

    public void bFollowingTab()
    {
        // The open tab is left alone, so repeated taps send no further requests.
        if (followingTab.Active) return;
        ActiveTab(Following);
        followPanel.Ask();
    }

    public void bGetFriends()
    {
        friendPanel.ShowLoading();
        Delay(0.2f, () => new CSMyFriends().Send(false), Clock.Real);
    }

    /// <summary>
    /// An edited code no longer belongs to the player shown, so the result goes before bAddFriend
    /// could send a request for the old one.
    /// </summary>
    public void OnChangeInputInviteMember() => ShowFound(null);

    /// <summary>
    /// Only sends the question; OnPlayerInfo receives the answer. An empty field gets a toast and
    /// nothing is sent.
    /// </summary>
    public void bFindMemberInvite()
    {
        ShowFound(null);
        if (inputFindMember.Text.Length == 0) Notifier.Tell(ScriptLocalization.msg_code_invalid, false, ShortToast);
        else if (HomeWays.IsOnline()) new CSPlayerInfo { code = inputFindMember.Text }.Send(false);
    }

    public void bAddFriend()
    {
        if (!HomeWays.IsNamed("") || !HomeWays.IsOnline()) return;
        // The add button gives way before the answer arrives, so a second tap cannot send the
        // request twice. OnRequestFriend brings it back after a refusal.
        OfferAdding(false);
        new CSRequestFriend(CSRequestFriend.REQUEST, playerFound?.code).Send(false);
    }

    public void bRequestSent() => Notifier.Tell(isFriend ? ScriptLocalization.title_is_friend : ScriptLocalization.request_sent, true, ShortToast);

    protected override void OnShown()
    {
        ActiveTab(Friends);
        OnLoadFriendshipStats();
        Hear(SCMyFriends.News, OnLoadedListFriends);
        Hear(SCFriendshipStatus.News, OnLoadFriendshipStatus);
        Hear(SCRequestFriend.News, OnRequestFriend);
        Hear(SCMyFollow.News, OnLoadFollow);
        // The answer itself is ignored and the cached requests are read. With the tab closed
        // nothing is lost, since ActiveTab reads the same cache when it opens.
        Hear(SCMyRequests.News, _ =>
        {
            if (isAddFriendOpening) OnLoadFriendRequest(CachePvp.requestFriends);
        });
        Listen(nameof(EventName.LoadProfile.LoadFriendshipStats), _ => OnLoadFriendshipStats());
        Listen(SCPlayerInfo.Heard, OnPlayerInfo);
        Listen(ClanNews.ClanMember, OnClanMember);
        new CSMyRequests().Send(false);
        bGetFriends();
        Head(lFriendCount, ScriptLocalization.title_friends_list, CachePvp.myFriends.Count);
        lOwnCode.PlainText = ScriptLocalization.friends_your_id.Replace("%{code}", CachePvp.Code);
        RefreshNumberRequest();
        FriendRequests.AskStats();
        // Must follow ActiveTab(Friends) above, which would otherwise close the search again.
        if (_searchesFirst) bAddFriendTab();
        _searchesFirst = false;

        // Nobody is told who comes online or goes.
        Repeat(SecondsBetweenLooks, LookAgain, clock: Clock.Real);
    }

    /// <summary>
    /// Asks only for the tab in view, and only while this popup is on top. A list in use is
    /// skipped, because a refill would drop the states that its rows have reached.
    /// </summary>
    private void LookAgain()
    {
        if (!PopupStageManager.isTop(GetType())) return;
        if (friendTab.Active && !friendPanel.IsInUse) new CSMyFriends().Send(false);
        if (followingTab.Active && !followPanel.IsInUse) new CSMyFollows().Send(false);
    }

    /// <summary>
    /// A negative count is shown as zero, so -1 gives "(0)".
    /// </summary>
    private static void Head(Label heading, string title, int count) => heading.Text = $"{title} ({Math.Max(0, count)})";

    private void RefreshNumberRequest() => Head(lRequestCount, ScriptLocalization.title_incoming_request, CachePvp.FriendshipStats.numRequested);

    /// <summary>
    /// Takes care of the heading and the seen marks, not of the rows. If another tab is open, the
    /// news stay unseen until ActiveTab(Friends) marks them.
    /// </summary>
    private void OnLoadedListFriends(SCMyFriends answer)
    {
        if (answer.status == SCMessage.SUCCESS)
        {
            Head(lFriendCount, ScriptLocalization.title_friends_list, answer.total);
            if (!friendTab.Active) return;
            FriendNews.MarkSeen();
            FriendRequests.Recount();
            return;
        }
        answer.TellRefusal();
        friendPanel.EndLoading();
    }

    /// <summary>
    /// Only an empty list of members together with no friends shows the empty look; null data does
    /// not match the pattern and shows the rows.
    /// </summary>
    private void OnClanMember(Message<List<Player>?> message) =>
        friendPanel.Status?.Show(message.Data is [] && friendPanel.Count == 0 ? ListLook.Empty : ListLook.Rows);

    private void OnLoadFollow(SCMyFollow answer)
    {
        InfiniteListPopulatorFollow.Pass(answer, this);
        if (answer.status != SCMessage.SUCCESS) followPanel.EndLoading();
    }

    /// <summary>
    /// Works in two delayed steps on the real clock: after 0.1 seconds the rows are sent, filtered
    /// by the cache as it is at that moment, and after one second the codes are stored as seen. The
    /// heading counts the requests before that filter.
    /// </summary>
    private void OnLoadFriendRequest(List<Player> requests)
    {
        var ordered = FriendRequests.UnseenFirst(requests);
        Head(lRequestCount, ScriptLocalization.title_incoming_request, ordered.Count);
        requestPanel.ShowLoading();
        // Without those who have become friends meanwhile.
        Delay(0.1f, () => Messages.Send(InfiniteListPopulatorFriendRequest.Found, ordered.FindAll(CachePvp.requestFriends.Contains)), Clock.Real);

        // Also when the screen is closed meanwhile: the requests have been seen.
        Tweens.Later(1, () =>
        {
            CacheGame.SetListAddFriendSeen(FriendRequests.Codes);
            FriendRequests.Recount();
        }, Clock.Real);
    }

    private void OnLoadFriendshipStats()
    {
        // The notice is set nowhere else, so a change of tab alone does not hide it; this has to
        // run again.
        addFriendNotice.Active = FriendRequests.Unseen.Count > 0 && !isAddFriendOpening;
        Head(lRequestCount, ScriptLocalization.title_incoming_request, FriendRequests.Codes.Count);
    }

    private void OnPlayerInfo(Message<Player?> message)
    {
        // Profiles elsewhere use the same message, so an answer counts as a search result only
        // with this tab open and no profile on top. The sender is needed because it carries the
        // status.
        if (!isAddFriendOpening || IsProfileOnTop || message.Sender is not SCPlayerInfo answer) return;
        ShowFound(answer.status == SCMessage.SUCCESS ? answer.player : null);
        if (playerFound == null) Notifier.Tell(ScriptLocalization.error, false, ShortToast);
        else new CSFriendshipStatus(playerFound.code).Send(false);
    }

    private void OnLoadFriendshipStatus(SCFriendshipStatus answer)
    {
        // About gives null when the answer does not concern the found player, for example after a
        // newer search, and the buttons then stay as they are.
        if (IsProfileOnTop || answer.About(playerFound?.code) is not { } standing) return;
        isFriend = standing.isFriend;
        OfferAdding(!standing.isFriend && !standing.isRequesting);
    }

    /// <summary>
    /// Also hears answers about players in the request list. The toast and the count follow for
    /// those too, but the found player's buttons change only when the codes match.
    /// </summary>
    private void OnRequestFriend(SCRequestFriend answer)
    {
        var isSent = answer is { status: SCMessage.SUCCESS, type: CSRequestFriend.REQUEST };
        if (isSent || answer.MadeFriends()) Notifier.Tell(isSent ? ScriptLocalization.request_sent : ScriptLocalization.success, true, ShortToast);
        else if (answer.type == CSRequestFriend.REQUEST) answer.TellRefusal();
        RefreshNumberRequest();
        if (playerFound == null || answer.code != playerFound.code) return;
        // Only ever adds friendship: a later answer that made no friends does not undo what the
        // status answer said.
        isFriend |= answer.MadeFriends();
        OfferAdding(!isSent && !isFriend);
    }

    private void OfferAdding(bool isOffered) => (buttonAddFriends.Active, buttonAddFriendsDeactive.Active) = (isOffered, !isOffered);

    private void ShowFound(Player? player)
    {
        (playerFound, isFriend, itemInviteMember.Object.Active) = (player, false, player != null);
        // Both buttons stay hidden until OnLoadFriendshipStatus knows the standing; OfferAdding
        // then shows exactly one of them.
        buttonAddFriends.Active = buttonAddFriendsDeactive.Active = false;
        if (player != null) itemInviteMember.SetData(player);
        MakeRoom(player == null ? SearchHeight : HeightWithFound);
    }

    private void MakeRoom(float height)
    {
        // Exact comparison works because callers pass only the two constants. Without this return
        // each keystroke would lay out and scroll the list again. A found player moves Requests
        // from 377 + 16 = 393 to 514 + 16 = 530.
        if (sBackgroundInviteMember.Size.Y == height) return;
        sBackgroundInviteMember.Size = sBackgroundInviteMember.Size with { Y = height };
        Requests.Top = height + 16;

        // The list's room changes around its rows: without this half of the first one is hidden.
        var first = requestPanel.FirstInView;
        // The layout has to settle after the new sizes and before the scroll, which otherwise
        // would work with the old room.
        Object.GetInParent<Canvas>()?.SettleNow();
        requestPanel.ScrollTo(first);
    }
}
