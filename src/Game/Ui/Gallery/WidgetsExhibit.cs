namespace Quorvel.Game.Ui;

/// <summary>Every shared piece in its states: "gallery Widgets", in other languages "gallery WidgetsRussian" and "gallery WidgetsJapanese".</summary>
public class WidgetsExhibit : IExhibit
{
    protected virtual string Language => "English";

    public void Show()
    {
        LocalizationManager.CurrentLanguage = Language;
        Templates.Spawn("WidgetsShow", Canvas.Create().Object);
    }
}

public sealed class WidgetsRussianExhibit : WidgetsExhibit, IExhibit
{
    protected override string Language => "Russian";
}

public sealed class WidgetsJapaneseExhibit : WidgetsExhibit, IExhibit
{
    protected override string Language => "Japanese";
}
