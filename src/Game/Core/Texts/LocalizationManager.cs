using System.Globalization;

namespace Quorvel.Game.Core;

/// <summary>Turns terms into words of the language that the player chose; English stands in for what is not translated.</summary>
public static class LocalizationManager
{
    private const string PrefsKey = "language";

    private static Dictionary<string, string>? _texts;
    private static Language _current = Language.English;

    /// <summary>Told after every text has changed. Labels with a term follow by themselves; whoever puts texts together writes them again.</summary>
    public static event Action? LanguageChanged;

    /// <summary>The language's English name, kept for the next start. A name that the game does not speak changes nothing.</summary>
    public static string CurrentLanguage
    {
        get
        {
            _ = Texts;
            return _current.Name;
        }
        set
        {
            var language = Language.Find(value);
            if (language == null || language.Name == CurrentLanguage) return;
            Speak(language);
            Prefs.SetText(PrefsKey, language.Name);
            LanguageChanged?.Invoke();
        }
    }

    // Read at the first text, not at the program's start: the preferences must be open by then.
    private static Dictionary<string, string> Texts => _texts ?? Speak(FirstLanguage());

    /// <summary>The text of a term, also of one put together at run time; empty when there is none, which the tour reports: ask Has first where a text may be missing.</summary>
    public static string GetTranslation(string term)
    {
        if (Texts.TryGetValue(term, out var text)) return text;
        if (term.Length > 0) Terms.Miss(term);
        return "";
    }

    public static bool Has(string term) => Texts.ContainsKey(term);

    private static Dictionary<string, string> Speak(Language language)
    {
        var texts = TextFile.Read(Language.English);
        if (language != Language.English)
            foreach (var (term, text) in TextFile.Read(language)) texts[term] = text;
        _current = language;
        return _texts = texts;
    }

    /// <summary>The last choice, else what the machine speaks. Without preferences, as in tests, English.</summary>
    private static Language FirstLanguage() =>
        Prefs.Folder == null
            ? Language.English
            : Language.Find(Prefs.GetText(PrefsKey)) ?? Language.WithCode(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName) ?? Language.English;
}
