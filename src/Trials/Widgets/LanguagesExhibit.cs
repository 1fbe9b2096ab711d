namespace Quorvel.Game.Core;

/// <summary>The language panel with its list open.</summary>
public sealed class LanguagesExhibit : IExhibit
{
    public void Show()
    {
        var panel = Templates.Spawn("LanguagePanel", Canvas.Create().Object, new Vector2(0, 300));
        panel.Get<ChangeLanguageManager>()!.OnClickBtnChangeLanguage();
    }
}
