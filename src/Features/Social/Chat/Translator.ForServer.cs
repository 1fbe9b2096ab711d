/*
 * Builds the query for a text from the server, lets Fetch send it to PublicAddress and joins the
 * translation out of nested JSON arrays. Without a usable answer the text is null and the second
 * value is the reason, not a language.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Social;

public sealed partial class Translator
{
    /// <summary>The translation and the language that was found; without a translation, why not.</summary>
    public async Task<(string? Text, string? Language)> TranslateForServer(string text, string? from, string to)
    {
        from = string.IsNullOrEmpty(from) ? "auto" : from;
        var path = $"/translate_a/single?client=gtx&sl={Uri.EscapeDataString(from)}&tl={Uri.EscapeDataString(to)}&dt=t&q={Uri.EscapeDataString(text)}";
        var (answer, trouble) = await Fetch(PublicAddress, path, null).ConfigureAwait(false);
        if (answer == null) return (null, trouble);
        try
        {
            if (JsonNode.Parse(answer) is not JsonArray { Count: > 0 } all || all[0] is not JsonArray pieces) return (null, "Unreadable answer");
            // The answer comes in pieces whose first entry is translated text. Those with fewer
            // than five entries are left out.
            var translation = string.Concat(pieces.OfType<JsonArray>().Where(piece => piece.Count >= 5).Select(piece => piece[0]?.ToString()));
            return (translation, from != "auto" ? from : LanguageIn(all));
        }
        catch (JsonException) { return (null, "Unreadable answer"); }
    }

    /// <summary>
    /// Asked only for "auto". The language is the first entry of the first array inside the ninth
    /// element.
    /// </summary>
    private static string? LanguageIn(JsonArray answer) => answer.ElementAtOrDefault(8) is not JsonArray found ? "unknown"
        : (found.FirstOrDefault() as JsonArray)?.FirstOrDefault()?.ToString();
}
