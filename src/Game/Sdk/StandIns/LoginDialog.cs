/*
 * Lets the player make a new profile code or enter an existing one, and leaves the result in Code
 * for whoever listens to Closed. A typed code passes CheckTyped, then UseTyped looks it up online,
 * and Take refuses it, accepts it or first asks which save to keep. Use is off during the lookup,
 * and Refuse or CheckTyped turns it on again.
 */
namespace Quorvel.Game.Sdk;

/// <summary>Makes a profile and shows its code, or takes the code of one that exists.</summary>
public sealed class LoginDialog : ServiceWindow
{
    private static readonly Colour Advice = Colour.Parse("B8CCF5"), Refusal = Colour.Parse("FF9C9C");

    public SceneObject Choice = null!, Made = null!;
    public TextInput Typed = null!;
    public Button Use = null!;
    public Label Shown = null!, CopyCaption = null!, PasteCaption = null!, Word = null!;

    /// <summary>None: the player has cancelled.</summary>
    public string? Code { get; private set; }

    private string TypedCode => Typed.Text.ToLowerInvariant();

    public void MakeProfile()
    {
        // Code is set from here on, so closing the window in whatever way now logs in with the new
        // profile.
        Code = LocalSocial.NewCode();
        // For reading only: the 32 characters become two lines of four groups of four. Copy takes
        // the plain Code without the gaps.
        Shown.PlainText = string.Join('\n', Code.Chunk(16).Select(line => string.Join(' ', line.Chunk(4).Select(group => new string(group)))));
        (Choice.Active, Made.Active) = (false, true);
    }

    public void Copy()
    {
        Outside.Services.Copy(Code!);
        Say(CopyCaption, "profile_copied", "profile_copy");
    }

    public void Paste()
    {
        Typed.Text = Outside.Services.Paste();
        Say(PasteCaption, Typed.Text.Length > 0 ? "profile_pasted" : "profile_nothing_to_paste", "profile_paste");
    }

    public void CheckTyped()
    {
        Use.Usable = LocalSocial.IsCode(TypedCode);
        Say("profile_or_code", isRefusal: false);
    }

    /// <summary>Only a code that somebody has opens anything: one that was mistyped can be mended.</summary>
    public void UseTyped()
    {
        if (!LocalSocial.IsCode(TypedCode)) return;
        // Kept apart, so that typing during the lookup cannot change which code is entered.
        var code = TypedCode;
        Use.Usable = false;
        if (NetManager.Instance.IsOnline) SCValidateFacebookId.LookUp(code, answer => Take(code, answer));
        else Refuse("msg_pvp_connect_to_server");
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        SCValidateFacebookId.LookUp("", null);
    }

    private void Take(string code, SCValidateFacebookId found)
    {
        // No player means refusal, with the status choosing the reason. The player's own profile,
        // or one without saved data, leaves nothing to choose between; otherwise both saves are
        // shown.
        if (found.player == null) Refuse(found.status == SCValidateFacebookId.FB_HAS_CONNECTED ? "profile_has_other" : "profile_unknown");
        else if (found.player.code == CachePvp.Code || found.clientData == null) Enter();
        else SaveChoice.Ask(SaveGlance.Here, SaveGlance.Of(found.player, found.clientData), isOther =>
        {
            // The answer is stored before Enter, because closing lets the login go on.
            SaveChoice.KeepAnswer(code, isOther);
            Enter();
        }, CheckTyped);

        void Enter()
        {
            // Set before Close, as the listener to Closed reads it and takes null for a cancel.
            Code = code;
            Close();
        }
    }

    private void Refuse(string term)
    {
        Use.Usable = true;
        Say(term, isRefusal: true);
    }

    private void Say(string term, bool isRefusal) => (Word.Term, Word.Tint) = (term, isRefusal ? Refusal : Advice);

    /// <summary>The clipboard cannot be seen, so its buttons tell for a moment what they did.</summary>
    private void Say(Label caption, string term, string usual)
    {
        caption.Term = term;
        // Goes by real time, and brings the usual caption back after one second.
        Delay(1, () => caption.Term = usual, Clock.Real);
    }
}
