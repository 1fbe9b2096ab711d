/*
 * Shows one room's lines or the private conversations at a time, and dots on the tabs for what is
 * unread elsewhere. OpenRoom reads the open room off the tab sprites, so Mark changes state as
 * well as looks. A press goes through PressRoom to OpenTab, which leaves the old tab, marks the
 * new one and shows its list; the press then clears the unread count and tells the server.
 * Messages subscribed to in OnShown bring new lines, which either set _hasReadMore or light a dot.
 * LeaveTab has to run while the old tab is still marked, since it reports that room as read.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>The chat: three rooms and the private conversations, each under a tab.</summary>
public sealed partial class PopupChatWorld : SocialPopup<PopupChatWorld>, IChatScreen
{
    public const string TAB_ACTIVE = "Chat_Tab_active", TAB_DEACTIVE = "UI5_Friends_Tab_off";

    private static readonly PerRun<Shared> Kept = new(() => new());
    private static readonly Colour OpenGlow = new(1, 0.42f, 0, 0.294f), ClosedGlow = new(0, 0, 0, 0.235f), ClosedText = Colour.Parse("B4B8C8");

    // The open tab's letters have no dark rim, so its plate is darkened.
    private static readonly Colour UnderGlow = Colour.Parse("7C94D8");

    /// <summary>By the number of their room.</summary>
    public Button[] Tabs = [];

    public InfiniteListChatWorldPopulator WorldList = null!, LocalList = null!, TeamList = null!;
    /// <summary>
    /// NoClan is read as well as shown: OnLoadMyClan compares it with the news to see whether
    /// anything has changed.
    /// </summary>
    public SceneObject tabButtonTop = null!, NoClan = null!;

    /// <summary>Whom <see cref="Block1User"/> and <see cref="Unblock1User"/> mean.</summary>
    public string codeBlocker = "";

    // Lines have come into the open room since it was reported as read.
    private bool _hasReadMore;

    // Opened on the clan's page.
    private bool _beginsWithClan;

    /// <summary>The room of the tab that was opened last.</summary>
    public static int lastSeenTab { get => ChatRooms.LastSeen; set => ChatRooms.LastSeen = value; }

    /// <summary>The room of the open tab.</summary>
    private int? OpenRoom => Array.FindIndex(Tabs, tab => tab.Sprite == TAB_ACTIVE) is >= 0 and var room ? room : null;

    protected override void OnWake()
    {
        base.OnWake();
        PrepareEmojiPanel();
    }

    protected override void OnShown()
    {
        Listen(SCPlayerInfo.Heard, OnLoadPlayerInfo);
        Listen(ClanNews.ClanInvitation, OnClanInvitation);
        Listen(ChatNews.LoadChat, OnLoadChat);
        Listen(ChatNews.LoadedChatError, OnLoadChatError);
        Listen(ClanNews.LoadMyClan, OnLoadMyClan);
        Listen(SCClanChat.News, OnRoomLine);
        Listen(nameof(EventName.Chat.UpdateChatCount), _ => OnLoadChatCount());
        Listen(LineAnswer.Refused, _ => GiveTextBack());
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ => GiveLostTextBack());
        Listen(SCClanChat.News, message => NoteArrival(message.Data?.chat));
        Listen(ChatNews.SendInbox, message => NoteArrival(message.Data));
        ListenToConversations();
        (Typed.Text, SendButton.Usable) = ("", false);
        // Comes after the field was emptied, which would otherwise wipe out what is put back.
        GiveLostTextBack();
        // Runs before the dots are set from the counts: the room opened here has had its count
        // zeroed, so its own dot stays dark.
        if (!_isPrivateChatFriend) PressFirstRoom();
        CloseConversation();
        // Goes past PressRoom, so lastSeenTab keeps its room and no room is reported as read.
        if (_isPrivateChatFriend) OpenTab(Chat.Private);
        new CSGetAccountCoversations().Send(false);
        (DotOf(Chat.World).Active, DotOf(Chat.Local).Active, DotOf(Chat.Clan).Active) = (CachePvp.chatCountWorld > 0, CachePvp.chatCountLocal > 0,
            CachePvp.chatCountClan > 0);
        OnLoadChatCount();
        SortEmojiMenu();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ButtonCloseNotify();
        ButtonHideEmoji();
        _isChatPrivateFromProfile = false;
    }

    /// <summary>After a look at a profile the next words go where the last ones went.</summary>
    public override IEnumerator OnBackFromPrevious()
    {
        yield return base.OnBackFromPrevious();
        // The input is hidden while the clan tab has no clan to show, and a hidden field must not
        // take the focus.
        if (Typed.Object.ActiveInTree) Typed.Focus();
    }

    public void ShowChatFromHome(bool canBack)
    {
        _isPrivateChatFriend = false;
        ShowPopupReplace(canBack);
    }

    void IChatScreen.ShowChatFromHome(bool isClan, Action closed)
    {
        // Set before the popup is shown, because PressFirstRoom reads it on the way. Without clan
        // information the wish is dropped and the usual first room opens.
        _beginsWithClan = isClan && CachePvp.clanInfo != null;
        ShowChatFromHome(canBack: true);
        WhenClosed(_ => closed());
    }

    public override IEnumerator OnShowPopup()
    {
        AppearAtOnce();
        yield return FadeUtil.ShowFade(uiPanel, DimAlpha);
    }

    public override IEnumerator OnHidePopup()
    {
        // The tab must still be marked and the screen awake here: this is the last chance to
        // report lines that came in while the room was open.
        LeaveTab();
        _isPrivateChatFriend = false;
        fadeEffect.ResetFadeIn();
        Object.Active = false;
        yield return FadeUtil.HideFade(uiPanel);
    }

    public void PressButtonWorld()
    {
        if (HomeWays.IsOn(HomeWays.Switches.chatWorldWorldType)) PressRoom(Chat.World);
    }

    public void PressButtonLocal()
    {
        if (HomeWays.IsOn(HomeWays.Switches.chatWorldLocalType)) PressRoom(Chat.Local);
    }

    public void PressButtonTeam() => PressRoom(Chat.Clan);

    /// <summary>Says so when what the player sends would be lost.</summary>
    internal static bool CanReachServer()
    {
        if (!NetManager.Instance.IsOnline) Notifier.Tell(ScriptLocalization.list_no_connection, clickSuccess: false);
        return NetManager.Instance.IsOnline;
    }

    private static Label LabelOf(Button tab) => tab.Object.Child("text")!.Need<Label>();

    /// <summary>
    /// OpenRoom takes the first tab with the active sprite, so at most one may be marked open. With
    /// none marked there is no open room.
    /// </summary>
    private static void Mark(Button tab, bool isOpen)
    {
        (tab.Sprite, tab.Selected, tab.Tint) = (isOpen ? TAB_ACTIVE : TAB_DEACTIVE, isOpen, isOpen ? UnderGlow : Colour.White);
        var label = LabelOf(tab);
        (label.Tint, label.OutlineColour) = isOpen ? (Colour.White, OpenGlow) : (ClosedText, ClosedGlow);
    }

    /// <summary>
    /// The recipient field carries the outcome. Anything but the two known results shows the text
    /// that came with the message.
    /// </summary>
    private static void OnClanInvitation(Message<string?> message) => Notifier.Tell(message.Recipient switch
    {
        SCMessage.SUCCESS => ScriptLocalization.msg_you_have_invited_to_friend,
        SCClanInvitation.UNAUTHORITY => ScriptLocalization.msg_permission_error,
        _ => message.Data ?? "",
    }, clickSuccess: true);

    /// <summary>
    /// One record serves two purposes: an invitation to the clan, if isInvite was set before
    /// asking, or else a look at the profile, which is dropped while a popup is still being waited
    /// for.
    /// </summary>
    private static void OnLoadPlayerInfo(Message<Player?> message)
    {
        // A profile that lies on top asks for the same record again.
        if (message is not { Data: Player player, Sender: SCMessage { status: SCMessage.SUCCESS } } || !PopupStack.IsTopType(typeof(PopupChatWorld))) return;

        // Read and cleared together, so that one request leads to one invitation and the next
        // record counts as a look at a profile again.
        var isInvite = CachePvp.isInvite;
        CachePvp.isInvite = false;
        if (isInvite && player.playerClan != null) Notifier.Tell(ScriptLocalization.title_player_already_in_a_team, clickSuccess: false);
        else if (isInvite) new CSClanInvitation(player.code).Send(false);
        else if (!PopupStageManager.isWaiting) Messages.Send(PlayerRow.ProfileAsked, player);
    }

    /// <summary>
    /// The room number is the index into Tabs, and each tab asked for needs a child named "notice".
    /// </summary>
    private SceneObject DotOf(int room) => Tabs[room].Object.Child("notice")!;

    private void PressFirstRoom()
    {
        // The tab of the last visit may still be marked. PressRoom would then take that room for
        // open and return without showing its list.
        foreach (var tab in Tabs) Mark(tab, isOpen: false);
        if (_beginsWithClan) PressButtonTeam();
        else if (SCVersionConfig.isFeatureEnable(HomeWays.Switches.chatWorldWorldType, showPopup: false)) PressButtonWorld();
        else if (SCVersionConfig.isFeatureEnable(HomeWays.Switches.chatWorldLocalType, showPopup: false)) PressButtonLocal();
        else PressButtonTeam();
        _beginsWithClan = false;
    }

    /// <summary>Home may lie awake below and have counted what was read here.</summary>
    private static void ForgetUnread(int room)
    {
        // A private room matches none of these, so for it only the message below goes out.
        if (room == Chat.World) CachePvp.chatCountWorld = 0;
        else if (room == Chat.Local) CachePvp.chatCountLocal = 0;
        else if (room == Chat.Clan) CachePvp.chatCountClan = 0;
        // This screen listens to the same event and sets the private dot anew.
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
    }

    private void PressRoom(int room)
    {
        if (OpenRoom == room) return;
        OpenTab(room);
        ShowInput(true);
        (lastSeenTab, DotOf(room).Active) = (room, false);
        ForgetUnread(room);
        new CSReadChat(room, null).Send(false);
    }

    /// <summary>A list joins its room when it is shown.</summary>
    private void OpenTab(int room)
    {
        // Must come before the marking: afterwards OpenRoom would name the new room, and the wrong
        // one would be reported as read.
        LeaveTab();
        for (var i = 0; i < Tabs.Length; i++) Mark(Tabs[i], i == room);
        ShowList(room);
        SetVisibleButtonMenu(room == Chat.Private);
    }

    private void LeaveTab()
    {
        // Opening a room has already reported it, so a second report is due only if lines came in
        // since. Example: World is open, another player writes, the player presses Local; World's
        // count is zeroed and World is reported once more.
        if (_hasReadMore && OpenRoom is { } room)
        {
            ForgetUnread(room);
            new CSReadChat(room, null).Send(false);
        }
        _hasReadMore = false;
        // Hiding every list first matters when the same room opens again: its list goes off and
        // on, and so joins the room anew.
        ShowList(null);
        CloseMenu();
        SetConverIDAndUserCode(null, null);
        (Receiver.Object.Active, NoPrivateChat.Active, NoClan.Active) = (false, false, false);
    }

    private void ShowList(int? room)
    {
        // Null equals no room number, so it hides all four lists.
        foreach (var list in (InfiniteListChatWorldPopulator[])[WorldList, LocalList, TeamList, PrivateList]) list.Object.Active = list.roomType == room;
    }

    private void ShowInput(bool isShown)
    {
        tabButtonTop.Active = isShown;
        if (isShown) Typed.Focus();
        else ButtonHideEmoji();
    }

    private void OnLoadChat(Message<List<Chat>?> message) =>
        Messages.Send(ChatNews.LoadedChat, message.Data, this, recipient: message.Recipient);

    /// <summary>
    /// Puts the note about the missing clan in place of the input. The clan tab stays open, but
    /// World is remembered as the room seen last.
    /// </summary>
    private void OnLoadChatError(Message message)
    {
        // It comes late for a player who has gone on to another tab.
        if (OpenRoom != Chat.Clan) return;
        (NoClan.Active, lastSeenTab) = (true, Chat.World);
        ShowInput(false);
    }

    /// <summary>The player was let into a clan or sent away while its tab was open.</summary>
    private void OnLoadMyClan(Message<ClanInfo?> message)
    {
        // Goes on only when the note and the news disagree. Note shown and a clan arrives: let in.
        // Note hidden and no clan: sent away. Note shown without a clan, or hidden with one,
        // changes nothing.
        if (OpenRoom != Chat.Clan || NoClan.Active != message.Data is ClanInfo) return;
        // PressRoom ignores a tab that is already open, so this one is closed first to have it
        // load again.
        Mark(Tabs[Chat.Clan], isOpen: false);
        PressButtonTeam();
    }

    private void OnRoomLine(Message<SCClanChat> message)
    {
        // The player's own lines and other kinds of content leave the read state and the dots
        // alone.
        if (message.Data is not { chat: { contentType: Chat.CONTENT_TYPE_CHAT, IsOwn: false } line }) return;
        // A line in the open room is reported on leaving it. One for another room lights that
        // room's dot, unless its writer is blocked.
        if (line.type == OpenRoom) _hasReadMore = true;
        else if (!BlockedPlayers.Have(line.code)) DotOf(line.type).Active = true;
    }

    private void OnLoadChatCount() => DotOf(Chat.Private).Active = CachePvp.chatCountPrivateValue > 0;

    /// <summary>What outlasts the screen and the scene.</summary>
    private sealed class Shared
    {
        public string Receiver = "", ConversationId = "";
        public bool ReloadsList, ReloadsTab, ShowsConversations = true;
    }
}
