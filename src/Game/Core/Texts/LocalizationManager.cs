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

    /// <summary>What would be shown if this machine had a font for it; whoever has told the player clears it.</summary>
    public static Language? Unwritten { get; set; }

    /// <summary>The language's English name, kept for the next start. One that the game does not speak, or has no letters for, changes nothing.</summary>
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
            if (language == null || language.Name == CurrentLanguage || !CanWrite(language)) return;
            Speak(language);
            Prefs.SetText(PrefsKey, language.Name);
            LanguageChanged?.Invoke();
        }
    }

    // Read at the first text, not at the program's start: the preferences must be open by then.
    private static Dictionary<string, string> Texts => _texts ?? Speak(FirstLanguage() is var first && CanWrite(first) ? first : Language.English);

    /// <summary>
    /// The text of a term, also of one put together at run time; empty when there is none, which the tour reports: ask Has first where a text may be missing.
    /// </summary>
    public static string GetTranslation(string term)
    {
        if (Texts.TryGetValue(term, out var text)) return text;
        if (term.Length > 0) Terms.Miss(term);
        return "";
    }

    /// <summary>For names that a table gives in English.</summary>
    public static string GetTranslation(string term, string otherwise) => Texts.GetValueOrDefault(term, otherwise);

    /// <summary>In capitals, as the language writes them: a Turkish i keeps its dot.</summary>
    public static string Upper(string text) => text.ToUpper(CultureInfo.GetCultureInfo(_current.Code));

    /// <summary>A noun in the midst of a line: German ones keep their capital.</summary>
    public static string Lower(string noun) => _current.Code == "de" ? noun : noun.ToLower(CultureInfo.GetCultureInfo(_current.Code));

    public static bool Has(string term) => Texts.ContainsKey(term);

    private static Dictionary<string, string> Speak(Language language)
    {
        _current = language;
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo(language.Code);
        return _texts = TextFile.ReadAll(language);
    }

    private static bool CanWrite(Language language)
    {
        var canWrite = language == Language.English
            || Fonts.Current.Has(string.Concat(TextFile.Read(language).Values.SelectMany(text => text).Distinct()
                .Where(letter => letter != TextLayout.WordMark)));
        Unwritten = canWrite ? null : language;
        return canWrite;
    }

    /// <summary>The last choice, else what the machine speaks. Without preferences, as in tests, English.</summary>
    private static Language FirstLanguage() =>
        Prefs.Folder == null
            ? Language.English
            : Language.Find(Prefs.GetText(PrefsKey)) ?? Language.WithCode(CultureInfo.CurrentUICulture.TwoLetterISOLanguageName) ?? Language.English;
}
