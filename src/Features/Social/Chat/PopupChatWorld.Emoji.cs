/*
 * Runs the emoji panel, from choosing a theme to sending an emoji or buying its theme.
 * PrepareEmojiPanel ties the buttons to their handlers, and ChangeEmojiTheme redraws tabs, lock
 * and cells for the theme kept in _theme. A tapped cell goes through ButtonChatEmoji, which uses
 * the same ownership check and pause as typed lines, and then through SendCSChatEmoji, which
 * limits how many go out in a row.
 */
namespace Quorvel.Game.Social;

/// <summary>The emoji panel: the recent ones, the themes, and the lock on those that are for sale.</summary>
public sealed partial class PopupChatWorld
{
    private const int RecentTab = 0;
    private const int CellSize = 128;
    private const float ThemeStep = 90;
    private const string ChosenTheme = "Dot", OtherTheme = "Color_Text_Status";

    public SceneObject gEmoji = null!, emojiLock = null!;
    public Button[] sEmojis = [];

    /// <summary>The recent ones, then each theme by its number.</summary>
    public Button[] emojiMenus = [];

    public Label emojiLockPrice = null!;
    public Button btnUnlockEmoji = null!;

    private int _theme;

    public void ButtonShowEmoji()
    {
        gEmoji.Active = !gEmoji.Active;
        if (gEmoji.Active) ChangeEmojiTheme(_theme);
    }

    public void ButtonHideEmoji() => gEmoji.Active = false;

    public void ChangeEmojiTheme(int index)
    {
        _theme = index;
        foreach (var (i, tab) in emojiMenus.Index())
            (tab.Object.Children[0].Need<Picture>().Sprite, tab.Selected) = (i == index ? ChosenTheme : OtherTheme, i == index);
        // No price means no lock: an owned theme skips PriceOf, and a null price also leaves the
        // label empty.
        var price = AnticheatCache.GetEmojiOwn(index) ? null : Emojis.PriceOf(index);
        (emojiLock.Active, emojiLockPrice.Text) = (price != null, $"{price}");

        var recent = Emojis.Recent;
        foreach (var (i, cell) in sEmojis.Index())
        {
            // Recent names are counted from 0 and theme names from 1, so cell 0 of a theme asks
            // for number 1. A recent list shorter than the cells yields null, which hides the
            // cell.
            var name = index == RecentTab ? recent.ElementAtOrDefault(i) : Emojis.NameOf(index, i + 1);
            cell.Object.Active = name != null && Sprites.Has(name);
            if (!cell.Object.Active) continue;
            cell.Sprite = name!;
            FitEmoji(cell);
        }
    }

    public void ButtonChatEmoji(string name)
    {
        // MaySend goes first, so that an emoji of a locked theme does not start the pause between
        // lines.
        if (!MaySend("/" + name) || !PassGate()) return;
        // Keeps GiveTextBack from putting an older typed line back into the field after this
        // emoji.
        _lastTyped = "";
        SendCSChatEmoji("/" + name);
        Emojis.NoteUse(name);
    }

    public void SendCSChatEmoji(string code)
    {
        ButtonHideEmoji();
        if (OpenRoom is not { } room || (room == Chat.Private && privateChatReceiverCode.Length == 0)) return;

        var tab = TabNumberOf(room);
        // The count is kept per tab: it grows with each emoji sent, and ButtonSubmitChat sets it
        // to 0 when a typed line passes in the same tab.
        if (checkSpamEmoji(tab))
        {
            PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
                .SetContent(ScriptLocalization.warning, ScriptLocalization.msg_you_can_only_use_sticker_3_times);
            return;
        }
        OrrinCacheGame.SetSpamEmoji(tab, OrrinCacheGame.GetSpamEmoji(tab) + 1);
        SendLine(room, code);
        Typed.Focus();
    }

    public void SortEmojiMenu()
    {
        // The recent tab keeps the first slot, so the theme at place 1 of the order gets index 2
        // and y = -180.
        foreach (var (place, theme) in Emojis.InMenuOrder(emojiMenus.Length - 1).Index())
            (emojiMenus[theme].Object.IndexInParent, emojiMenus[theme].Object.LocalPosition) = (place + 1, new Vector2(0, -ThemeStep * (place + 1)));
    }

    private static bool checkSpamEmoji(int tab) => OrrinCacheGame.GetSpamEmoji(tab) >= Emojis.MostInARow;

    private static void FitEmoji(Picture cell) => cell.Size = Emojis.Fitted(cell.Info.Size, CellSize);

    private void PrepareEmojiPanel()
    {
        // The sprite's name is read at the tap, so one handler serves whatever theme fills the
        // cell by then.
        foreach (var cell in sEmojis) cell.Clicked.Add(() => ButtonChatEmoji(cell.Sprite));
        foreach (var (index, tab) in emojiMenus.Index())
        {
            tab.Object.Name = $"{index}";
            tab.Clicked.Add(() => ChangeEmojiTheme(index));
        }
        btnUnlockEmoji.Clicked.Add(() => OfferTheme(_theme));
        Emojis.CheckEmojiRecent();
    }

    private void OfferTheme(int theme)
    {
        if (HomeWays.IsBusy || Emojis.PriceOf(theme) is not { } price) return;
        if (CacheGame.GetTotalGem() < price)
        {
            Notifier.Tell(ScriptLocalization.notifi_not_enough_gem, clickSuccess: false);
            return;
        }
        PopupRegistry.Current?.GetPopup<PopupNotice>()?.ShowPopup2()
            .SetContent(ScriptLocalization.chat_unlock_emoji, ScriptLocalization.count_gems.WithNumber(price))
            .SetBtnOK(() => BuyTheme(theme), autoClose: true).SetBtnCancel(null, autoClose: true);
    }

    private void BuyTheme(int theme)
    {
        // A failed purchase changes nothing; after a success the redraw looks up ownership and
        // price again.
        if (!Emojis.Buy(theme)) return;
        ChangeEmojiTheme(theme);
        SortEmojiMenu();
    }
}
