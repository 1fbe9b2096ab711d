using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>Unread words, words that are not said aloud, and the languages of a country.</summary>
public static partial class CachePvp
{
    private const string Masked = "***";

    public static int chatCountWorld;
    public static int chatCountLocal;
    public static int chatCountClan;
    public static int topChat;
    public static int bottomChat;

    /// <summary>Lower case; home fills it once.</summary>
    public static List<string> listFilters = [];

    public static bool isReadFilter;

    private static string _language = "";

    /// <summary>Unread words by conversation.</summary>
    public static Dictionary<string, int> chatCountPrivate { get; } = [];

    public static int chatCountPrivateValue => chatCountPrivate.Values.Sum();

    /// <summary>What chats are translated into.</summary>
    public static string Language
    {
        get => _language.Length > 0 ? _language : _language = GetLanguagesSpokenInCountry(Country)[0].ToLowerInvariant();
        set => _language = value;
    }

    public static int GetSumAllChatCount() => chatCountWorld + chatCountLocal + chatCountClan + chatCountPrivateValue;

    /// <summary>The text as others may read it.</summary>
    public static string Output(string text)
    {
        // A filter of stars alone would find its own mask for ever.
        foreach (var word in listFilters.Where(word => word.Trim('*').Length > 0)) text = text.Replace(word, Masked, StringComparison.OrdinalIgnoreCase);
        return text;
    }

    public static List<string> GetLanguagesSpokenInCountry(string country)
    {
        var languages = CultureInfo.GetCultures(CultureTypes.SpecificCultures)
            .Where(culture => !culture.Equals(CultureInfo.InvariantCulture) && new RegionInfo(culture.Name).TwoLetterISORegionName == country)
            .Select(culture => culture.TwoLetterISOLanguageName.ToUpperInvariant())
            .ToList();
        return languages.Count > 0 ? languages : ["en"];
    }
}
