namespace Quorvel.Game.Sdk;

/// <summary>Makes a profile and shows its code, or takes the code of one that exists.</summary>
public sealed class LoginDialog : ServiceWindow
{
    public SceneObject Choice = null!, Made = null!;
    public TextInput Typed = null!;
    public Button Use = null!;
    public Label Shown = null!, CopyCaption = null!, PasteCaption = null!;

    /// <summary>None: the player has cancelled.</summary>
    public string? Code { get; private set; }

    private string TypedCode => Typed.Text.ToLowerInvariant();

    public void MakeProfile()
    {
        Code = LocalSocial.NewCode();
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

    public void CheckTyped() => Use.Usable = LocalSocial.IsCode(TypedCode);

    public void UseTyped()
    {
        if (!LocalSocial.IsCode(TypedCode)) return;
        Code = TypedCode;
        Close();
    }

    /// <summary>The clipboard cannot be seen, so its buttons tell for a moment what they did.</summary>
    private void Say(Label caption, string term, string usual)
    {
        caption.Term = term;
        Delay(1, () => caption.Term = usual, Clock.Real);
    }
}
