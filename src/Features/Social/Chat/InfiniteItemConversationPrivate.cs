/*
 * Shows one conversation of the private chat menu, with the other player, a one-line preview and
 * the action that fits the list it stands in. SetData fills a row from a summary and sets its
 * height by the summary before it. A click hands the conversation to PopupChatWorld, while
 * deleting and unblocking go through SendAndReload, which also asks for the list again.
 */
namespace Quorvel.Game.Social;

/// <summary>One conversation in the menu: with whom, its last line, and a button to delete it or to unblock.</summary>
public sealed class InfiniteItemConversationPrivate : ChatRow
{
    public const string CHAT_ME = "Chat_Text_BG_self", CHAT_OTHER = "Chat_Text_BG_other";

    private const float RowHeight = 94, TextBubble = 70, EmojiBubble = 96, BubbleRim = 10;

    // The foot of the bubble's picture is empty.
    private const float BubbleFoot = 28;

    private static readonly Colour Chosen = Colour.Parse("443B49"), NotChosen = Colour.Parse("161317");

    public Picture sBackground = null!, bg = null!;
    public Label lDate = null!;
    public SceneObject notify = null!, block = null!, delete = null!, friendCheck = null!;

    public static bool clickedConversation { get; set; }

    /// <summary>One line, with a word for the emoji at its end.</summary>
    public static string ConvertEmojiToText(string? text) => Emojis.InWords(Chat.OneLine(text));

    public void SetData(Chat summary, bool fromBlockScroll, Chat? previous)
    {
        // This must come first, because NameOrCode and ShowPreview read the m_Chat that Show
        // stores.
        Show(summary);
        (notify.Active, block.Active, delete.Active) = (summary.count > 0, fromBlockScroll, !fromBlockScroll);
        friendCheck.Active = CachePvp.myFriends.Contains(summary.code ?? "");
        lName.PlainText = NameOrCode();
        bg.Tint = summary.code == PopupChatWorld.privateChatReceiverCode ? Chosen : NotChosen;
        gChat.Active = !fromBlockScroll && summary.contentType == Chat.CONTENT_TYPE_CHAT;
        ShowPreview();

        var hasDate = !summary.Continues(previous);
        lDate.Text = !hasDate ? "" : summary.IsOwn ? $"{summary.LocalTime:HH:mm} | {DateText.Of(summary.LocalTime)}" : DateText.Of(summary.LocalTime);
        // The first row stays at 94, a row that continues the one before shrinks to 84, and a
        // dated row grows to 104 if either line is the player's own and to 114 otherwise, each
        // before the list's padding is taken off.
        var spaceAbove = previous == null ? 0 : !hasDate ? -10 : summary.IsOwn || previous.IsOwn ? 10 : 20;
        Body!.Size = Body.Size with { Y = RowHeight + spaceAbove - (listPopulator?.padding ?? 0) };
    }

    public void SelectConversation() => bg.Tint = Chosen;

    public void UnselectConversation() => bg.Tint = NotChosen;

    public void ClickConversation()
    {
        // It stays set until FadeOutIfClickedConversation in the private list reads it, clears it
        // and shows the loading look.
        clickedConversation = true;
        PopupChatWorld.OpenConversation(m_Chat, this);
        EventManage.Instance.Execute(EventAttribute.Key.OnSelectConversation, m_Chat.code);
    }

    public void DeleteConversation()
    {
        if (HomeWays.IsBusy) return;
        // The row may show another conversation by the time the player has answered.
        var id = m_Chat.id;
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2().SetContent(null, ScriptLocalization.msg_delete_this_conversation)
            .SetBtnOK(() => SendAndReload(new CSDeleteConversation(id)), autoClose: true).SetBtnCancel(null, autoClose: true);
    }

    public void UnblockUser() => SendAndReload(new CSBlockUser(CSBlockUser.Unblock, m_Chat.code));

    protected override void HideAllMenus() => (listPopulator as InfiniteListConversationPrivate)?.HideOptionChat();

    /// <summary>
    /// If the server cannot be reached, neither message is sent; otherwise the reload follows the
    /// change at once, without waiting for its answer.
    /// </summary>
    private static void SendAndReload(CSMessage change)
    {
        if (!PopupChatWorld.CanReachServer()) return;
        change.Send(false);
        new CSGetAccountCoversations().Send(false);
    }

    private void ShowPreview()
    {
        lText.PlainText = ConvertEmojiToText(m_Chat.content);
        var height = m_Chat.content?.StartsWith("/Emo1_", StringComparison.Ordinal) == true ? EmojiBubble : TextBubble;
        (sBackground.Sprite, sBackground.Size) = (m_Chat.IsOwn ? CHAT_ME : CHAT_OTHER, new Vector2(lText.PrintedSize.X + 2 * BubbleRim, height));
        // The text sits in the middle of what is left above the foot: (28 - 70) / 2 = -21 for
        // text, (28 - 96) / 2 = -34 for an emoji.
        lText.Object.LocalPosition = new Vector2(BubbleRim, (BubbleFoot - height) / 2);
    }
}
