namespace Quorvel.Game.Core;

/// <summary>Turns terms into words of the language that the player chose; English stands in for what is not translated.</summary>
public static class LocalizationManager
{
    private static readonly Dictionary<string, string> EnglishTexts = TextFile.Read(Language.English);

    private static Dictionary<string, string> _texts = EnglishTexts;
    private static Language _current = Language.English;

    /// <summary>Told after every text has changed. Whoever shows a text that stays on screen writes it again.</summary>
    public static event Action? LanguageChanged;

    /// <summary>The language's English name. A name that the game does not speak changes nothing.</summary>
    public static string CurrentLanguage
    {
        get => _current.Name;
        set
        {
            var language = Language.Find(value);
            if (language == null || language == _current) return;
            _texts = language == Language.English ? EnglishTexts : Translated(language);
            _current = language;
            LanguageChanged?.Invoke();
        }
    }

    public static string CurrentLanguageCode => _current.Code;

    /// <summary>The text of a term, also of one put together at run time; empty when there is none.</summary>
    public static string GetTranslation(string term) => _texts.TryGetValue(term, out var text) ? text : "";

    public static bool Has(string term) => _texts.ContainsKey(term);

    private static Dictionary<string, string> Translated(Language language)
    {
        var texts = new Dictionary<string, string>(EnglishTexts);
        foreach (var (term, text) in TextFile.Read(language)) texts[term] = text;
        return texts;
    }
}
