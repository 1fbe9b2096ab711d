/*
 * Takes a typed line from the input field to the server and holds back the next one for three
 * seconds. ButtonSubmitChat checks the text, then the emoji lock, then PassGate, and only a line
 * that passes them all empties the field and reaches SendLine. _lastTyped and _sentOn remember
 * that line until its echo arrives, so that its text can be given back if the session changes
 * first.
 */
using System.Collections;

namespace Quorvel.Game.Social;

/// <summary>Typed lines, and the pause that follows each.</summary>
public sealed partial class PopupChatWorld
{
    private const int SecondsBetweenLines = 3;

    public TextInput Typed = null!;
    public Button SendButton = null!;
    public SceneObject WaitNotice = null!;
    public Label WaitText = null!;

    private double _gateOpensAt;
    private Routine? _countdown;
    private string _lastTyped = "";

    /// <summary>The line on which it went out, until it has come back as everybody's.</summary>
    private string? _sentOn;

    private bool canChat => Time.RealNow >= _gateOpensAt;

    /// <summary>
    /// An early press is let through while the notice is hidden, so that PassGate can show it; once
    /// it is up, the button waits for the gate.
    /// </summary>
    protected override void OnUpdate() => SendButton.Usable = !string.IsNullOrWhiteSpace(Typed.Text) && (canChat || !WaitNotice.Active);

    public void ButtonSubmitChat()
    {
        var (typed, text) = (Typed.Text, Typed.Text.Trim());
        Typed.Focus();
        if (text.Length == 0 || OpenRoom is not { } room) return;
        if (!MaySend(text))
        {
            Typed.Text = "";
            return;
        }
        if (!PassGate()) return;

        (Typed.Text, _lastTyped, _sentOn) = ("", typed, Handshake.Session);
        OrrinCacheGame.SetSpamEmoji(TabNumberOf(room), 0);
        if (room != Chat.Private)
        {
            SendLine(room, text);
            return;
        }
        // Without a receiver nothing is sent and Obey is not asked; a phrase that Obey accepts is
        // not sent as a line.
        if (privateChatReceiverCode.Length > 0 && !DeveloperPhrases.Obey(typed)) SendLine(room, text);
        Messages.Send(nameof(EventName.Chat.UpdateChatCount));
        new CSReadChat(lastSeenTab, privateConversationId).Send(false);
    }

    public void ButtonCloseNotify() => WaitNotice.Active = false;

    /// <summary>The tabs as the save numbers them.</summary>
    private static int TabNumberOf(int room) => room switch { Chat.World => 1, Chat.Local => 2, Chat.Clan => 3, _ => 4 };

    private static bool MaySend(string line)
    {
        if (Emojis.ThemeNeededFor(line) is not { } theme || AnticheatCache.GetEmojiOwn(theme)) return true;
        Notifier.Tell(ScriptLocalization.chat_emoji_locked, clickSuccess: false);
        return false;
    }

    private static void SendLine(int room, string text)
    {
        if (room != Chat.Private)
        {
            new CSClanChat(room, text).Send(false);
            return;
        }
        // An empty id marks a conversation without lines: it goes out as null, and the receiver's
        // code says whom it is for. The |= keeps a reload that is already due.
        var isNew = privateConversationId.Length == 0;
        needReloadAccountConversation |= isNew;
        new CSSendInbox(isNew ? null : privateConversationId, privateChatReceiverCode, text).Send(false);
    }

    private bool PassGate()
    {
        if (!CanReachServer()) return false;
        // Stopped before either outcome, so that two countdowns never write to the notice and an
        // old one cannot close a newer one.
        Stop(_countdown);
        if (!canChat)
        {
            _countdown = Run(CountDown());
            return false;
        }
        ButtonCloseNotify();
        // A line sent at 100.0 opens the gate at 103.0; a press at 101.0 is refused and moves
        // nothing.
        _gateOpensAt = Time.RealNow + SecondsBetweenLines;
        return true;
    }

    private IEnumerator CountDown()
    {
        WaitNotice.Active = true;
        for (var left = SecondsBetweenLines; left > 0; left--)
        {
            WaitText.Text = ScriptLocalization.title_wait_3_seconds.Replace("%{value}", $"{left}");
            yield return Wait.RealSeconds(1);
        }
        ButtonCloseNotify();
    }

    private void NoteArrival(Chat? line)
    {
        if (line is { IsOwn: true }) _sentOn = null;
    }

    /// <summary>What a silent line has swallowed is given back on the next one.</summary>
    private void GiveLostTextBack()
    {
        // A line sent in one session and not echoed before another began counts as lost; within
        // the same session it is still awaited.
        if (_sentOn != null && _sentOn != Handshake.Session) GiveTextBack();
    }

    private void GiveTextBack()
    {
        _sentOn = null;
        // Text typed since then wins over the lost line.
        if (Typed.Text.Length == 0) Typed.Text = _lastTyped;
    }
}
