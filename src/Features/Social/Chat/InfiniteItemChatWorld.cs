/*
 * Draws one chat line in a row that can be filled again, and sizes the row to fit. SetData is the
 * way in: it stores the line through Show, writes the name, draws either an emoji or a text
 * bubble, and takes the row's height from what was drawn. The list keeps the lines and the running
 * translations, so the row asks it for the next line, for the start time behind the dots and to
 * close menus. OpenUtils places the menu by the bubble that was drawn last.
 */
namespace Quorvel.Game.Social;

/// <summary>One line of a chat: a bubble or an emoji under its sender's name, and a menu to copy or translate it.</summary>
public sealed class InfiniteItemChatWorld : ChatRow
{
    public const string CHAT_BLOCK = "Chat_Box_Line";

    private const string Bubble = "TextBG", NoFlag = "flag_none";
    private const float LeastTextHeight = 34, XOtherName = -200;
    private const float WideBubble = 180;

    // A single line without a name draws the sender's next one closer.
    private const int ShortRow = 94, Closer = 17;

    private static readonly Colour OwnBubble = Colour.Parse("BD5827"), OtherBubble = Colour.Parse("CDC1CF"), OtherText = Colour.Parse("1E1220");

    public Button sBackground = null!;
    public Picture sEmoji = null!, sFlag = null!;
    public SceneObject Face = null!, utils = null!;
    public Label lTranslating = null!;
    public Colour blockColor = Colour.Parse("5E5E5E");
    public float xOtherChat = -222, xmyChat = 308, yChatWithName = -42, yChatWithoutName = -20.5f, xOtherEmoji = -242, xmyEmoji = 213;
    public int emojiSize = 128;
    public int padding = 20;
    public int roomType = Chat.World;

    /// <summary>
    /// With the default offsets, a single line without a name gives a bubble of 34 + 2 * 20 = 74,
    /// set at -20.5 + 20 = -0.5. The body is then 74.5 high, and 94.5 with padding, which is cut to
    /// 94 and equals ShortRow. If the same sender writes next, the row takes up only 74.5 - 17 =
    /// 57.5.
    /// </summary>
    public override Vector2 Extent => Body!.Size - new Vector2(0, (int)(Body.Size.Y + padding) == ShortRow && Next?.code == m_Chat.code ? Closer : 0);

    protected override bool ShowsMenu => base.ShowsMenu || utils.Active;

    private InfiniteListChatWorldPopulator? List => listPopulator as InfiniteListChatWorldPopulator;

    private Chat? Next => List?.listChatClan.ElementAtOrDefault(List.GetRealIndexForItem(itemDataIndex) + 1);

    private bool IsBlocked => BlockedPlayers.Have(m_Chat.code);

    private bool IsText => gChat.Active && !IsBlocked && !sEmoji.Object.Active;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        ShowTranslating();
    }

    protected override void OnDisable() => lTranslating.Object.Active = false;

    public void SetPadding(int padding) => this.padding = padding;

    public void SetData(Chat line, Chat? previous)
    {
        Show(line);
        gChat.Active = line.contentType == Chat.CONTENT_TYPE_CHAT;
        var hasName = !line.Continues(previous);
        WriteName(hasName);

        // A blocked sender's emoji is treated as text, so the notice from ShowText takes its
        // place.
        var emoji = IsBlocked ? null : Emojis.PictureOf(line.content);
        (sEmoji.Object.Active, lText.Object.Active, sBackground.Object.Active) = (emoji != null, emoji == null, emoji == null);
        var shown = emoji != null ? ShowEmoji(emoji, hasName) : ShowText(hasName);
        sBackground.TakesTaps = IsText && roomType != Chat.Local;
        // What is drawn hangs at a negative Y, so subtracting it adds the offset: a bubble of 74
        // under a name gives 74 - (-22) = 96. A line of another content type gets height 0.
        Body!.Size = Body.Size with { Y = gChat.Active ? shown.Size.Y - shown.Object.LocalPosition.Y : 0 };
    }

    /// <summary>It has grown or shrunk: its neighbours move.</summary>
    public void Reposition() => listPopulator?.MeasureRows();

    /// <summary>A line has come after this one.</summary>
    public void RepositionAfterAdd()
    {
        Reposition();
        CheckVisibilty();
    }

    /// <summary>
    /// Show calls this for each new line, so a row that is filled again starts with both menus
    /// closed.
    /// </summary>
    public override void HideMenus()
    {
        base.HideMenus();
        utils.Active = false;
    }

    public void OpenUtils()
    {
        if (roomType == Chat.Local || !IsText) return;
        Toggle(utils);

        // The middle of the menu, from the bubble's inner edge: on a wide bubble, beside a narrow one.
        var (isOwn, width, at) = (m_Chat.IsOwn, sBackground.Size.X, sBackground.Object.LocalPosition);
        // With the default offsets, an own bubble 240 wide starts at 88 and its menu lands at 88 +
        // 94 = 182, on the bubble. Another player's bubble 100 wide starts at -242 and its menu
        // lands at -242 + 100 + 92 = -50, beside it.
        var x = isOwn ? at.X + (width > WideBubble ? 94 : -7) : at.X + width + (width > WideBubble ? -90 : 92);
        utils.LocalPosition = at with { X = x };
        utils.Children[0].Active = !isOwn;
        utils.Children[1].LocalScale = new Vector2(isOwn ? -1 : 1, 1);
    }

    public void CopyToClipboard()
    {
        utils.Active = false;
        Outside.Services.Copy(lText.Text);
        Notifier.Tell(ScriptLocalization.chat_copied, clickSuccess: true, 0.5f);
    }

    public void Translate()
    {
        if (!NetManager.Instance.IsOnline)
        {
            Notifier.Tell(ScriptLocalization.notify_internet_connection_required, clickSuccess: false);
            return;
        }
        utils.Active = false;
        if (!IsText) return;
        // The list ignores a line that is already being translated. It notes the start time at
        // once, so the next call finds it.
        List?.Translate(m_Chat);
        ShowTranslating();
    }

    protected override void HideAllMenus() => List?.HideOptionChat();

    private void WriteName(bool hasName)
    {
        var (isOwn, time) = (m_Chat.IsOwn, $"{m_Chat.LocalTime:HH\\:mm} | {DateText.Of(m_Chat.LocalTime)}");
        (Face.Active, sFlag.Object.Active) = (!isOwn, !isOwn && hasName);
        sFlag.Sprite = InfiniteItemGeneralInfo.FlagOf(m_Chat.country, orElse: NoFlag);
        lName.PlainText = !hasName ? "" : isOwn ? time : $"{NameOrCode()} | {time}";
        lName.Align = isOwn ? TextAlign.Right : TextAlign.Left;
        // An own name ends half a padding beyond xmyChat, so its left edge depends on the label's
        // width.
        lName.Object.LocalPosition = lName.Object.LocalPosition with { X = isOwn ? xmyChat + padding / 2f - lName.Size.X : XOtherName };
    }

    private Picture ShowEmoji(string picture, bool hasName)
    {
        sEmoji.Sprite = picture;
        sEmoji.Size = Emojis.Fitted(sEmoji.Info.Size, emojiSize);
        sEmoji.Object.LocalPosition = new Vector2(m_Chat.IsOwn ? xmyEmoji : xOtherEmoji, hasName ? yChatWithName + 10 : 0);
        return sEmoji;
    }

    private Button ShowText(bool hasName)
    {
        var isOwn = m_Chat.IsOwn;
        if (IsBlocked) lText.Text = $"[i]{ScriptLocalization.msg_the_message_from_this_player_was_blocked}[/i]";
        else lText.PlainText = m_Chat.content ?? "";
        (sBackground.Sprite, sBackground.Tint, lText.Tint) =
            IsBlocked ? (CHAT_BLOCK, blockColor, Colour.White) : isOwn ? (Bubble, OwnBubble, Colour.White) : (Bubble, OtherBubble, OtherText);

        var printed = lText.PrintedSize;
        var corner = new Vector2(isOwn ? xmyChat - printed.X : xOtherChat, hasName ? yChatWithName : yChatWithoutName);
        // Text lower than 34 is centred in the least height: printed 24 high, it moves down by (34
        // - 24) / 2 = 5.
        lText.Object.LocalPosition = corner - new Vector2(0, MathF.Max(0, LeastTextHeight - printed.Y) / 2);
        sBackground.Object.LocalPosition = corner + new Vector2(-padding, padding);
        sBackground.Size = new Vector2(printed.X, MathF.Max(LeastTextHeight, printed.Y)) + new Vector2(2 * padding);
        return sBackground;
    }

    private void ShowTranslating()
    {
        const int MostDots = 5;
        const double SecondsADot = 0.2;

        var since = List?.TranslatingSince(m_Chat);
        // This runs on each update, so a row with no translation and no dots leaves early.
        if (since == null && !lTranslating.Object.Active) return;
        lTranslating.Object.Active = since != null;
        lTranslating.Tint = lText.Tint;
        lTranslating.Object.LocalPosition = sBackground.Object.LocalPosition + new Vector2(padding, -sBackground.Size.Y);
        // One more dot every 0.2 seconds, from 0 to 5 and round again: 0.7 seconds give 3 dots,
        // 1.3 seconds give 6 % 6 = 0.
        lTranslating.Text = new string('.', (int)((Time.RealNow - since ?? 0) / SecondsADot) % (MostDots + 1));
    }

    public sealed record RequestTranslate(string sourceLanguage, string targetLanguage, string sourceText);

    public sealed record ResponseTranslate(string? detectedSourceLanguage, string? translatedText);
}
