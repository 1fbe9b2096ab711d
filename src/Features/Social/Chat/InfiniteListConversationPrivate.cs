/*
 * Fills one page of the private chat's menu from each conversation list that arrives; isShowBlocks
 * decides whether it keeps the blocked players or the others. FadeinFromButtonMenu hides the page
 * behind the loading mark, then LoadedChat sets the rows, marks the open conversation and ends in
 * SetVisible. The static loaded is shared by all instances, so the first to finish also unlocks
 * the tabs for the other page.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>One page of the conversation menu: the conversations, or the blocked players with theirs.</summary>
public sealed class InfiniteListConversationPrivate : RecordList<Chat, InfiniteItemConversationPrivate>
{
    private const float NearEnd = 0.95f;

    public bool isShowBlocks;
    public Panel uiPanel = null!;
    public SceneObject loading = null!;

    private float _oldScrollBarValue;

    /// <summary>The menu has its list; until then its two tabs do nothing.</summary>
    public static bool loaded { get; private set; }

    public List<Chat> listChatClan => originalData;

    protected override void OnWake() => EventManage.Instance.Register(this);

    protected override void OnEnable()
    {
        Listen(ChatNews.GetAccountConversation, LoadedChat);
        Listen(SCDeleteConversation.News, OnDeleteConversation);
    }

    protected override void OnDestroy() => EventManage.Instance.Unregister(this);

    [Event(EventAttribute.Key.OnSelectConversation)]
    public void SelectConversation(string? userCode)
    {
        foreach (var row in Rows.OfType<InfiniteItemConversationPrivate>())
        {
            if (row.m_Chat.code == userCode) row.SelectConversation();
            else row.UnselectConversation();
        }
    }

    public void FadeinFromButtonMenu()
    {
        (loaded, uiPanel.Alpha) = (false, 0);
        ShowLoadingMark(true);
    }

    public void SetVisible()
    {
        loaded = true;
        ShowLoadingMark(false);
        // Only the chosen page appears: with isShowConversationTab true, the page whose
        // isShowBlocks is false gets Alpha 1, while the blocks page stays as it was.
        if (PopupChatWorld.isShowConversationTab != isShowBlocks) uiPanel.Alpha = 1;
    }

    public void VisionByButton() => (uiPanel.Alpha, loading.Active) = (1, false);

    public void DevisionByButton() => uiPanel.Alpha = 0;

    public void FadeOut() => ShowLoadingMark(false);

    public void HideOptionChat()
    {
        foreach (var row in Rows) (row as ChatRow)?.HideMenus();
    }

    /// <summary>
    /// The row also gets the summary before it: row 3 gets listChatClan[2], and row 0 gets null.
    /// </summary>
    protected override void Fill(InfiniteItemConversationPrivate row, Chat summary, int index) =>
        row.SetData(summary, isShowBlocks, index > 0 ? listChatClan[index - 1] : null);

    private static Chat WithoutLines(PlayerBlocked player) =>
        new() { id = "", code = player.code, name = player.name, country = player.country, facebookId = player.facebookId, content = "", time = player.time };

    private void ShowLoadingMark(bool isShown)
    {
        loading.Active = isShown;
        Log.Info(">>>>> Deactive loading conversation");
    }

    private void LoadedChat(Message<List<Chat>?> message)
    {
        var kept = (message.Data ?? []).FindAll(summary => BlockedPlayers.Have(summary.code) == isShowBlocks);
        // A blocked player without a conversation still gets a row, and the check on code keeps
        // one who has both from appearing twice.
        if (isShowBlocks) kept = [.. kept, .. BlockedPlayers.All.Where(player => !kept.Exists(summary => summary.code == player.code)).Select(WithoutLines)];
        Messages.Send(ClanNews.ShowButtonRequestChat, 0, Object);
        // A new line elsewhere leaves the open menu where the player has scrolled it.
        if (Count > 0 && !loading.Active) UpdateTableView(kept);
        else FillAnew(kept);
        // Must follow the filling, since SelectConversation marks only the rows present at that
        // moment.
        EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, PopupChatWorld.privateChatReceiverCode);
        SetVisible();
    }

    private void FillAnew(List<Chat> summaries)
    {
        // Read before InitTableView replaces the rows; an empty list counts as position 0.
        _oldScrollBarValue = Count == 0 ? 0 : Scroll.DragAmount.Y;
        InitTableView(summaries);
        Log.Info("RepositionList list");
        Run(IERescrollValue());
    }

    private void OnDeleteConversation(Message<SCDeleteConversation> message)
    {
        Log.Info("RepositionList list");
        if (Count > 0) MeasureRows();
    }

    // A list that stood at its end may still be gliding there.
    private IEnumerator IERescrollValue()
    {
        for (var frame = 0; frame < 4; frame++) yield return null;
        // A single row, or an old position of 0.95 or more, sends the list to 0; with several rows
        // and an old position of 0.5 nothing moves.
        if (Count == 1 || _oldScrollBarValue >= NearEnd) ScrollTo(0);
    }
}

public sealed class InfiniteSectionConversationPrivate : RecordSection;
