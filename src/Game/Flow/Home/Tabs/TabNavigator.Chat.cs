namespace Quorvel.Game.Flow;

/// <summary>The chat button, its count of unread lines, and the bubble with the last two.</summary>
public sealed partial class TabNavigator
{
    private const int MostCounted = 99;
    private const int LinesInBubble = 2;

    public SceneObject bChat = null!, bBubble = null!, NoChat = null!;
    public Label lChatCount = null!, lLastChat1 = null!, lLastChat2 = null!;

    private (Chat? First, Chat? Second) _lines;

    // Nobody has written in the room that was read last.
    private bool _isSilent, _asksClan;

    private Chat? LastChat => _lines.Second ?? _lines.First;

    /// <summary>One line as plain text: what players write is never markup. Only the note in place of a blocked player's words has some.</summary>
    public static string ConvertEmojiToText(Chat chat)
    {
        var sender = (string.IsNullOrWhiteSpace(chat.name) ? chat.code ?? "" : chat.name).Trim();
        if (BlockedPlayers.Have(chat.code)) return $"{TextLayout.Bare(sender)}: [i]{ScriptLocalization.msg_the_message_from_this_player_was_blocked}[/i]";

        var content = (chat.content ?? "").Trim();
        return $"{sender}: {Emojis.MoodAtEnd(content) ?? content}";
    }

    public void OnClickBtnChat()
    {
        if (HomeWays.IsBusy || !HomeWays.IsOnline() || !Gates.Chat.Asks()) return;

        if (HomeWays.IsOn(HomeWays.Switches.chatWorldType) && HomeWays.IsNamed("chatworld")) AfterClosing<PopupSubFeature>(ShowChatFromHome);
    }

    private void ShowChatFromHome()
    {
        // The server sends nobody his own lines, but they belong into the bubble, too.
        if (HomeWays.Find(ChatScreen) is IChatScreen chat) chat.ShowChatFromHome(isClan: NavigatorType == TabNavigatorType.Clan, closed: AskForChat);
    }

    private static void AskForChat()
    {
        new CSGet3LastChat(ChatRooms.LastSeen, LinesInBubble).Send(false);
        new CSChatCounting().Send(false);
    }

    private static void Write(Label label, Chat? chat)
    {
        var line = chat == null ? "" : ConvertEmojiToText(chat).ReplaceLineEndings(" ");
        var isNote = BlockedPlayers.Have(chat?.code);
        // What a player wrote may end in "...", and is read in the chat. The note stands here whole, however long his name is.
        label.Fit = isNote ? TextFit.Shrink : TextFit.Cut;
        if (isNote) label.Text = line;
        else label.PlainText = line;
    }

    /// <summary>A mood and the note about a blocked player are words of the game.</summary>
    private void WriteLines()
    {
        Write(lLastChat1, _lines.First);
        Write(lLastChat2, _lines.Second);
    }

    private void BeginChat()
    {
        ShowChatOn(NavigatorType);
        AskForChat();
        ShowLines(null, null);
        Listen(nameof(EventName.Chat.UpdateChatCount), _ => ShowUnread());
        Listen(ChatNews.Get3LastChat, ShowLastChats);
        Listen(ChatNews.UpdateChatRealtime, OnNewChat);
        Listen(ChatNews.SendInbox, OnNewChat);
        // Another clan has another room.
        Listen(nameof(EventName.Clan.LoadMyClan), _ => AskForChat());
        Listen(nameof(EventName.Clan.LeaveClan), _ => AskForChat());
        // From a profile at home a player is blocked beside his own lines.
        Listen(SCBlockUser.News, _ => AskForChat());
        Listen(MessageID.ON_VALIDATE_TOKEN_SUCCESSED, _ =>
        {
            new CSGetSystemDate().Send(false);
            AskForChat();
        });
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
    }

    // The button lies above the clan's page, so it cannot hang under its bubble's row.
    protected override void OnLateUpdate()
    {
        if (bChat.Active && bBubble.ActiveInTree) bChat.Position = bChat.Position with { Y = bBubble.Position.Y };
    }

    private void ShowChatOn(TabNavigatorType tab)
    {
        bChat.Active = Gates.Chat.IsOpen && tab is TabNavigatorType.Home or TabNavigatorType.Clan;
        bBubble.Active = Gates.Chat.IsOpen && tab == TabNavigatorType.Home;
    }

    private void ShowUnread()
    {
        var unread = Math.Min(CachePvp.GetSumAllChatCount(), MostCounted);
        lChatCount.Text = unread == MostCounted ? $"{unread}+" : $"{unread}";
        lChatCount.Object.Parent!.Active = unread > 0;
        NoChat.Active = _isSilent && unread == 0 && LastChat == null;
        if (!_isSilent || _asksClan || CachePvp.chatCountClan == 0) return;
        _asksClan = true;
        new CSGet3LastChat(Chat.Clan, LinesInBubble).Send(false);
    }

    private void ShowLastChats(Message<List<Chat>> message)
    {
        var chats = message.Data;
        foreach (var (index, chat) in chats.Index()) Log.Info($"Chat index {index} : {chat.content}");
        ShowLines(chats.ElementAtOrDefault(0), chats.ElementAtOrDefault(1));
        _isSilent = chats.Count == 0;
        _asksClan &= _isSilent;
        ShowUnread();
    }

    private void ShowLines(Chat? first, Chat? second)
    {
        (_lines, NoChat.Active) = ((first, second), false);
        WriteLines();
    }

    private void OnNewChat(Message<Chat?> message)
    {
        if (message.Data is not { } chat) return;

        // Another room's line is better than none, and those that follow it belong to it.
        if ((chat.type == ChatRooms.LastSeen || _isSilent || chat.type == LastChat?.type) && chat.type != Chat.Private) ShowLines(LastChat, chat);
        _isSilent &= chat.type != ChatRooms.LastSeen;
        if (chat.type == Chat.Clan) CachePvp.chatCountClan++;
        else if (chat.type == Chat.Local) CachePvp.chatCountLocal++;
        else if (chat.type == Chat.World) CachePvp.chatCountWorld++;
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
    }
}
