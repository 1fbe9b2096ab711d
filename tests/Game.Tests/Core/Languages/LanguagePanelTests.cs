using Quorvel.Game.Core;

namespace Quorvel.Game.Tests.Core;

public sealed class LanguagePanelTests : IDisposable
{
    private readonly ChangeLanguageManager _panel;

    public LanguagePanelTests()
    {
        World.Reset();
        Scenes.Open("Home");
        _panel = Templates.Spawn("LanguagePanel", Canvas.Create().Object).Get<ChangeLanguageManager>()!;
        World.Step();
    }

    public void Dispose()
    {
        LocalizationManager.CurrentLanguage = "English";
        World.Reset();
    }

    [Fact]
    public void Choosing_a_row_speaks_its_language_and_puts_the_old_one_into_the_list()
    {
        Assert.Equal(("English", "gb-eng"), (_panel.lCurrentLanguage.Text, _panel.sFlag.Sprite));
        Assert.Equal(
            ["中文", "Français", "Deutsch", "Bahasa Indonesia", "Italiano", "日本語", "한국어", "Português", "Русский язык", "Español", "ภาษาไทย", "Türkçe", "Tiếng Việt"],
            Rows().Select(row => row.lLanguage.Text));
        var rows = Rows();

        _panel.OnClickBtnChangeLanguage();
        rows[^1].OnClickLanguage();

        Assert.Equal(("Tiếng Việt", "vn"), (_panel.lCurrentLanguage.Text, _panel.sFlag.Sprite));
        Assert.Equal("Chơi", ScriptLocalization.play);
        Assert.False(_panel.panelScrollview.Active);
        Assert.Equal(rows, Rows());
        Assert.Equal(("English", "Türkçe"), (rows[1].lLanguage.Text, rows[^1].lLanguage.Text));
    }

    private ElementLanguages[] Rows() => [.. _panel.listElementsTrans.Children.Select(row => row.Get<ElementLanguages>()!)];
}
