using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Social;

/// <summary>Asks the translation services that the settings name. As the game comes they name none, and no text leaves the machine.</summary>
public sealed class Translator
{
    private const int LongestAnswer = 64 * 1024;

    private static readonly PerRun<Translator> Current = new(() => new());
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public static Translator Instance => Current.Value;

    /// <summary>The service for the lines of the chat.</summary>
    public string Address { get; set; } = Setting("QUORVEL_TRANSLATE");

    public string Key { private get; set; } = Setting("QUORVEL_TRANSLATE_KEY");

    /// <summary>The one for texts that the server hands over.</summary>
    public string PublicAddress { get; set; } = Setting("QUORVEL_TRANSLATE_PUBLIC");

    public HttpMessageHandler Web { get => field ??= new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }; set; }

    /// <summary>Into the player's language; none when that fails.</summary>
    public async Task<string?> TranslateLine(string line)
    {
        var body = JsonSerializer.Serialize(new InfiniteItemChatWorld.RequestTranslate("", CachePvp.Language.ToLowerInvariant(), line.Replace("\n", "")));
        using var content = new StringContent(body, Encoding.UTF8, "application/json");
        var (answer, _) = await Fetch(Address, $"/pylo-system/translate?key={Uri.EscapeDataString(Key)}", content).ConfigureAwait(false);
        try { return answer == null ? null : JsonSerializer.Deserialize<InfiniteItemChatWorld.ResponseTranslate>(answer)?.translatedText; }
        catch (JsonException) { return null; }
    }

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
            var translation = string.Concat(pieces.OfType<JsonArray>().Where(piece => piece.Count >= 5).Select(piece => piece[0]?.ToString()));
            return (translation, from != "auto" ? from : LanguageIn(all));
        }
        catch (JsonException) { return (null, "Unreadable answer"); }
    }

    private static string? LanguageIn(JsonArray answer) => answer.ElementAtOrDefault(8) is not JsonArray found ? "unknown"
        : (found.FirstOrDefault() as JsonArray)?.FirstOrDefault()?.ToString();

    private static string Setting(string name) => Environment.GetEnvironmentVariable(name) ?? "";

    private async Task<(string? Body, string? Trouble)> Fetch(string address, string path, HttpContent? posted)
    {
        if (!Uri.TryCreate(address.TrimEnd('/') + path, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")) return (null, "No service");
        using var client = new HttpClient(Web, disposeHandler: false) { Timeout = Patience, MaxResponseContentBufferSize = LongestAnswer };
        try
        {
            using var answer = await (posted == null ? client.GetAsync(uri) : client.PostAsync(uri, posted)).ConfigureAwait(false);
            return answer.IsSuccessStatusCode
                ? (Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync().ConfigureAwait(false)), null) : (null, answer.ReasonPhrase);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException) { return (null, "No answer"); }
    }
}
