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
        _panel.OnClickBtnChangeLanguage();
        Assert.Equal(
            ["中文", "Français", "Deutsch", "Bahasa Indonesia", "Italiano", "日本語", "한국어", "Português", "Русский язык", "Español", "ภาษาไทย", "Türkçe",
                "Tiếng Việt"],
            Rows().Select(row => row.lLanguage.Text));
        var rows = Rows();

        rows[^1].OnClickLanguage();

        Assert.Equal(("Tiếng Việt", "vn"), (_panel.lCurrentLanguage.Text, _panel.sFlag.Sprite));
        Assert.Equal("Chơi", ScriptLocalization.play);
        Assert.False(_panel.panelScrollview.Active);
        Assert.Equal(rows, Rows());
        Assert.Equal(("English", "Türkçe"), (rows[1].lLanguage.Text, rows[^1].lLanguage.Text));
    }

    [Fact]
    public void A_language_without_letters_on_this_machine_is_not_shown_and_the_player_hears_why()
    {
        var font = Fonts.Current;
        Templates.Spawn("Toast", Canvas.Create().Object);
        Fonts.Current = new FontOfTheWest();
        try
        {
            _panel.InitElements();
            Assert.Equal(["Korean", "Português", "Russian"], Rows()[6..9].Select(row => row.lLanguage.Text));

            Rows()[^3].OnClickLanguage();

            Assert.Equal(("English", "Play"), (_panel.lCurrentLanguage.Text, ScriptLocalization.play));
            Assert.StartsWith("This computer has no letters for Thai.", Notifier.Instance!.lNotification.Text, StringComparison.Ordinal);
        }
        finally { Fonts.Current = font; }
    }

    [Fact]
    public void Numbers_are_written_as_the_language_writes_them()
    {
        var written = new[] { "English", "German", "French" }.Select(language =>
        {
            LocalizationManager.CurrentLanguage = language;
            return GameContext.FormatNumber(1234567).Replace('\u202f', ' ');
        });
        Assert.Equal(["1,234,567", "1.234.567", "1 234 567"], written);
    }

    [Theory]
    [InlineData("English", "27/12/2031")]
    [InlineData("German", "27.12.2031")]
    [InlineData("Japanese", "2031/12/27")]
    [InlineData("Thai", "27/12/2031")] // Not 2574, which its own calendar counts.
    public void Dates_stand_in_the_order_of_the_language(string language, string date)
    {
        LocalizationManager.CurrentLanguage = language;
        Assert.Equal(date, DateText.Of(new DateTime(2031, 12, 27)));
        Assert.All(new[] { "27/12/2031", "27/12/2031 00:00:00" }, asTheServerWritesIt => Assert.Equal(date, DateText.Of(asTheServerWritesIt)));
    }

    private sealed class FontOfTheWest : IFont
    {
        private readonly PlainFont _font = new();

        public float Ascent => _font.Ascent;

        public float Descent => _font.Descent;

        public void Shape(ReadOnlySpan<char> text, List<ShapedGlyph> into) => _font.Shape(text, into);

        public bool Has(string letters) => letters.All(letter => letter < 0x250);
    }

    private ElementLanguages[] Rows() => [.. _panel.listElementsTrans.Children.Select(row => row.Get<ElementLanguages>()!)];
}
