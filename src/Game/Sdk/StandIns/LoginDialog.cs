namespace Quorvel.Game.Sdk;

/// <summary>Makes a profile and shows its code, or takes the code of one that exists.</summary>
public sealed class LoginDialog : ServiceWindow
{
    public SceneObject Choice = null!, Made = null!;
    public TextInput Typed = null!;
    public Button Use = null!;
    public Label Shown = null!, CopyCaption = null!;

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
        CopyCaption.Term = "profile_copied";
    }

    public void Paste() => Typed.Text = Outside.Services.Paste();

    public void CheckTyped() => Use.Usable = LocalSocial.IsCode(TypedCode);

    public void UseTyped()
    {
        if (!LocalSocial.IsCode(TypedCode)) return;
        Code = TypedCode;
        Close();
    }
}
