using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The private tab: one conversation at a time, and the menu of all of them.</summary>
public sealed partial class PopupChatWorld
{
    public const string MENU_ACTIVE = "Chat_Btn_FriendsList_Open", MENU_DEACTIVE = "Chat_Btn_FriendsList_Close";

    private const string ChosenPage = "UI5_PlayerOverview_Tab_1", OtherPage = "UI5_PlayerOverview_Tab_0";
    private const float MenuWidth = 460;
    private const float SecondsToWaitForList = 3;

    public InfiniteListChatPrivate PrivateList = null!;
    public InfiniteListConversationPrivate scrollPrivateConversations = null!, scrollBlocks = null!;
    public ReceiverChatInformation Receiver = null!;
    public Panel PrivatePanel = null!;
    public Button MenuButton = null!, ConversationsTab = null!, BlocksTab = null!;
    public Picture MenuIcon = null!;
    public SceneObject NoPrivateChat = null!;

    /// <summary>The menu, and the area beside it where a tap closes it.</summary>
    public SceneObject[] hideMenu = [];

    private bool _isPrivateChatFriend, _isChatPrivateFromProfile;

    /// <summary>Empty while no conversation is open.</summary>
    public static string privateChatReceiverCode => Kept.Value.Receiver;

    /// <summary>Empty also for one that has no line yet.</summary>
    public static string privateConversationId => Kept.Value.ConversationId;

    /// <summary>A first line is on its way: its echo fetches the list, with the new conversation in it.</summary>
    public static bool needReloadAccountConversation { get => Kept.Value.ReloadsList; set => Kept.Value.ReloadsList = value; }

    /// <summary>The next list that comes picks the conversation anew.</summary>
    public static bool needReloadPrivateChat { get => Kept.Value.ReloadsTab; set => Kept.Value.ReloadsTab = value; }

    /// <summary>Off: the menu shows the blocked players.</summary>
    public static bool isShowConversationTab { get => Kept.Value.ShowsConversations; private set => Kept.Value.ShowsConversations = value; }

    /// <summary>The summaries, newest first; none until they have come.</summary>
    public List<Chat>? listChatClan { get; private set; }

    private bool IsMenuOpen => MenuIcon.Sprite == MENU_DEACTIVE;

    public static void SetConverIDAndUserCode(string? conversationId, string? receiverCode) =>
        (Kept.Value.ConversationId, Kept.Value.Receiver) = (conversationId ?? "", receiverCode ?? "");

    /// <summary>Shows it, asks for its lines and counts them as read.</summary>
    public static void OpenConversation(Chat summary, object sender)
    {
        Messages.Send(ChatNews.LoadedConversation, summary, sender);
        new CSGetConversation(summary.id, summary.code).Send(false);
        MarkConversationRead();
    }

    /// <summary><see cref="OnClickChatPrivateFromProfile"/> says with whom.</summary>
    public void ShowChatPrivateFromProfile(bool canBack)
    {
        _isPrivateChatFriend = true;
        ShowPopupReplace(canBack);
    }

    public IEnumerator OnClickChatPrivateFromProfile(Player? player)
    {
        if (string.IsNullOrEmpty(player?.code)) yield break;
        // Until its fade has ended there would be a page with no tab open.
        yield return Wait.Until(() => InPlay || !PopupStageManager.isWaiting);
        if (!InPlay) yield break;

        _isChatPrivateFromProfile = true;
        ReloadPrivateChat();
        var givesUpAt = Time.RealNow + SecondsToWaitForList;
        yield return Wait.Until(() => SCGetAccountConversations.receivedData || Time.RealNow >= givesUpAt);
        var isStillWanted = _isChatPrivateFromProfile && OpenRoom == Chat.Private;
        _isChatPrivateFromProfile = false;
        if (!isStillWanted) yield break;

        if (listChatClan?.Find(summary => summary.code == player.code) is { } known) OpenConversation(known, this);
        else
        {
            CloseConversation();
            SetConverIDAndUserCode(null, player.code);
        }
        ShowReceiver().SetData(player);
    }

    public void PressBtnPrivateChat()
    {
        if (OpenRoom == Chat.Private) return;
        PressButtonPrivate();
        lastSeenTab = Chat.Private;
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
        // Who has only blocked players has nobody to write to.
        ShowInput(_isChatPrivateFromProfile || listChatClan is { Count: > 0 });
        if (_isChatPrivateFromProfile) return;

        SelectFirstConversation();
        new CSGetAccountCoversations().Send(false);
    }

    public void PressButtonMenu()
    {
        if (IsMenuOpen)
        {
            CloseMenu();
            // The first conversation of all may have begun meanwhile.
            if (NoPrivateChat.Active) SelectFirstConversation();
            return;
        }
        MovePrivatePanel(MenuWidth);
        ButtonHideEmoji();
        foreach (var thing in hideMenu) thing.Active = true;
        scrollPrivateConversations.FadeinFromButtonMenu();
        scrollBlocks.FadeinFromButtonMenu();
        MarkMenuPage();
        MenuIcon.Sprite = MENU_DEACTIVE;
        new CSGetAccountCoversations().Send(false);
    }

    public void PressButtonChatConversation() => TurnMenuTo(scrollPrivateConversations, scrollBlocks);

    public void PressButtonBlocks() => TurnMenuTo(scrollBlocks, scrollPrivateConversations);

    public void SetVisibleButtonMenu(bool visible) => MenuButton.Object.Active = visible;

    /// <summary>A tap on the other player's name asks for their profile.</summary>
    public void OnClickChatView()
    {
        if (privateChatReceiverCode.Length == 0 || !PrivateList.InPlay) return;
        CachePvp.isInvite = false;
        new CSPlayerInfo { code = privateChatReceiverCode }.Send(false);
    }

    private static void MarkConversationRead()
    {
        if (CachePvp.chatCountPrivate.ContainsKey(privateChatReceiverCode)) CachePvp.chatCountPrivate[privateChatReceiverCode] = 0;
        new CSReadChat(lastSeenTab, privateConversationId).Send(false);
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
    }

    private static void TakeUnreadCounts(List<Chat> summaries)
    {
        if (!CachePvp.chatCountPrivate.ContainsKey(CachePvp.AllSenders)) return;
        CachePvp.chatCountPrivate.Clear();
        CachePvp.chatCountPrivate[CachePvp.AllSenders] = 0;
        foreach (var summary in summaries) CachePvp.chatCountPrivate[summary.code ?? ""] = Math.Max(0, summary.count);
    }

    private void ListenToConversations()
    {
        needReloadPrivateChat = false;
        Listen(ChatNews.LoadedConversation, LoadedCoversationWith);
        Listen(ChatNews.LoadedConversation, _ => OnClickAConversation());
        Listen(ChatNews.GetAccountConversation, LoadedAccountConversationChat);
        Listen(ChatNews.SendInbox, OnPrivateLine);
        // A list that was on its way is lost with the old line. Whoever is blocked or unblocked moves to the menu's other page.
        foreach (var news in (string[])[MessageID.ON_VALIDATE_TOKEN_SUCCESSED, nameof(EventName.Chat.BlockUser)])
            Listen(news, _ => new CSGetAccountCoversations().Send(false));
    }

    private void PressButtonPrivate()
    {
        OpenTab(Chat.Private);
        NoPrivateChat.Active = !_isChatPrivateFromProfile;
    }

    private void ReloadPrivateChat()
    {
        Receiver.SetAnonymous();
        Mark(Tabs[Chat.Private], isOpen: false);
        PressBtnPrivateChat();
    }

    private void SelectFirstConversation()
    {
        if (listChatClan is [var first, ..]) OpenConversation(first, this);
        else PrivateList.HideLoading();
    }

    private void CloseConversation()
    {
        Messages.Send(ChatNews.GetConversation, new DBAccountConversation(), this);
        SetConverIDAndUserCode(null, null);
    }

    private void LoadedAccountConversationChat(Message<List<Chat>?> message)
    {
        listChatClan = message.Data ?? [];
        TakeUnreadCounts(listChatClan);
        OnLoadChatCount();
        MarkMenuPage();
        // A new conversation learns its id here, without which its first lines could not be reported as read.
        if (listChatClan.Find(summary => summary.code == privateChatReceiverCode) is { } open)
        {
            SetConverIDAndUserCode(open.id, open.code);
            if (open.count > 0) MarkConversationRead();
        }

        // A tab that shows none turns to the first one, which may have begun since the last list.
        needReloadPrivateChat |= NoPrivateChat.Active && !IsMenuOpen && listChatClan.Count > 0;
        var reloads = needReloadPrivateChat && OpenRoom == Chat.Private;
        needReloadPrivateChat = false;
        if (reloads) ReloadPrivateChat();
    }

    private void OnPrivateLine(Message<Chat?> message)
    {
        if (message.Data is not { } line) return;
        var isOfOpenOne = line.IsOwn || line.code == privateChatReceiverCode;
        if (isOfOpenOne && !line.IsOwn) MarkConversationRead();
        // The menu shows the last line of each conversation, and the list knows the id of one that has just begun.
        if (isOfOpenOne && !IsMenuOpen && (line.IsOwn || privateConversationId.Length > 0)) return;

        // Somebody else's conversation is now the newest.
        new CSGetAccountCoversations().Send(false);
    }

    private void LoadedCoversationWith(Message<Chat> message)
    {
        var summary = message.Data;
        ShowReceiver().SetData(summary);
        HideConversationAndShowChats();
    }

    private ReceiverChatInformation ShowReceiver()
    {
        (Receiver.Object.Active, NoPrivateChat.Active, NoClan.Active) = (true, false, false);
        ShowInput(true);
        return Receiver;
    }

    private void CloseMenu()
    {
        HideConversationAndShowChats();
        OnClickAConversation();
    }

    private void HideConversationAndShowChats()
    {
        MovePrivatePanel(0);
        MenuIcon.Sprite = MENU_ACTIVE;
        scrollPrivateConversations.FadeOut();
        scrollBlocks.FadeOut();
        PrivateList.FadeOutIfClickedConversation();
    }

    private void OnClickAConversation()
    {
        foreach (var thing in hideMenu) thing.Active = false;
    }

    private void MovePrivatePanel(float aside)
    {
        PrivatePanel.Object.LocalPosition = PrivatePanel.Object.LocalPosition with { X = aside };
        // Half of either notice would be off the screen, and the menu says the same.
        NoPrivateChat.Need<Panel>().Alpha = aside == 0 ? 1 : 0;
        PrivateList.Status?.Object.Active = aside == 0;
    }

    private void TurnMenuTo(InfiniteListConversationPrivate shown, InfiniteListConversationPrivate hidden)
    {
        if (!InfiniteListConversationPrivate.loaded) return;
        isShowConversationTab = !shown.isShowBlocks;
        MarkMenuPage();
        shown.VisionByButton();
        hidden.DevisionByButton();
    }

    private void MarkMenuPage()
    {
        foreach (var tab in (Button[])[ConversationsTab, BlocksTab])
        {
            var isChosen = tab == ConversationsTab == isShowConversationTab;
            (tab.Sprite, tab.Selected, LabelOf(tab).Bold) = (isChosen ? ChosenPage : OtherPage, isChosen, isChosen);
        }
    }
}
