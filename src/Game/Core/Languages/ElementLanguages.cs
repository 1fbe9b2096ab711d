/*
 * Shows one language as a row that can be filled again, and on a click sends the choice off and
 * tells ChangeLanguageManager by message.
 */
namespace Quorvel.Game.Core;

/// <summary>One language in the list to choose from.</summary>
public sealed class ElementLanguages : Behaviour
{
    public Widget sBackground = null!;
    public Label lLanguage = null!;
    public Picture sFlag = null!;

    /// <summary>The language's English name.</summary>
    public string language { get; private set; } = "";

    public void CreateItem(Colour colour, string name)
    {
        sBackground.Tint = colour;
        language = name;
        // The language's own name is used only if the current font has its letters; otherwise the
        // English name stands in.
        lLanguage.Text = ChangeLanguageManager.GetLanguageConverted(name) is { } ownName && Fonts.Current.Has(ownName) ? ownName : name;
        sFlag.Sprite = SpriteNameConst.FlagBeside(name);
    }

    public void OnClickLanguage()
    {
        Log.Info($"Onclick element: {language}");
        new CSChangeLanguage(SpriteNameConst.GetLanguageFlagCode(language)).Send(isImportant: false);
        Messages.Send(MessageID.ON_CLICK_CHANGE_LANGUAGE, language, this);
    }
}
