using System.Globalization;

namespace Quorvel.Game.Net;

/// <summary>Unread words, words that are not said aloud, and the languages of a country.</summary>
public static partial class CachePvp
{
    public const string AllSenders = "sum";

    private const string Masked = "***";

    public static int chatCountWorld { get => Heard.chatCountWorld; set => Heard.chatCountWorld = value; }

    public static int chatCountLocal { get => Heard.chatCountLocal; set => Heard.chatCountLocal = value; }

    public static int chatCountClan { get => Heard.chatCountClan; set => Heard.chatCountClan = value; }

    /// <summary>Lower case; home fills it once.</summary>
    public static List<string> listFilters { get => Talk.listFilters; set => Talk.listFilters = value; }

    public static bool isReadFilter { get => Talk.isReadFilter; set => Talk.isReadFilter = value; }

    /// <summary>Where this machine says it stands: the country of a player who has none yet.</summary>
    public static string SystemCountry { get; set; } = "";

    /// <summary>Unread lines by sender; <see cref="AllSenders"/> holds the server's total until the conversations have come.</summary>
    public static Dictionary<string, int> chatCountPrivate => Heard.chatCountPrivate;

    public static int chatCountPrivateValue => chatCountPrivate.Values.Sum();

    /// <summary>What chats are translated into.</summary>
    public static string Language
    {
        get => Heard.Language.Length > 0 ? Heard.Language : Heard.Language = GetLanguagesSpokenInCountry(Country)[0].ToLowerInvariant();
        set => Heard.Language = value;
    }

    public static int GetSumAllChatCount() => chatCountWorld + chatCountLocal + chatCountClan + chatCountPrivateValue;

    /// <summary>The text as others may read it.</summary>
    public static string Output(string text) => Output(text, listFilters);

    public static string Output(string text, IEnumerable<string> filters)
    {
        // A filter of stars alone would find its own mask for ever.
        foreach (var word in filters.Where(word => word.Trim('*').Length > 0)) text = text.Replace(word, Masked, StringComparison.OrdinalIgnoreCase);
        return text;
    }

    /// <summary>Empty for a system that names no region ("IV") or a whole part of the world ("150").</summary>
    public static string CountryOf(RegionInfo region) => region.TwoLetterISORegionName is { Length: 2 } code and not "IV" ? code : "";

    /// <summary>The country's main language first.</summary>
    public static List<string> GetLanguagesSpokenInCountry(string country)
    {
        // The names tell the country; the regions of all cultures would take 7 MB for good.
        var cultures = CultureInfo.GetCultures(CultureTypes.SpecificCultures).Where(culture => culture.Name.Split('-').Skip(1).Contains(country)).ToList();
        if (cultures.Count == 0) return ["en"];

        // They come by the alphabet, and Cherokee would speak for the United States. A region knows its names in its main language.
        var own = NamesOf(new RegionInfo(country));
        return
        [
            .. from culture in cultures
               let language = culture.TwoLetterISOLanguageName.ToUpperInvariant()
               orderby NamesOf(new RegionInfo(culture.Name)) == own descending, language == country descending
               select language,
        ];
    }

    private static (string Country, string Money) NamesOf(RegionInfo region) => (region.NativeName, region.CurrencyNativeName);
}
