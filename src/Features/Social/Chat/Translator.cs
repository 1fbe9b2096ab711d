/*
 * Sends texts to translation services over HTTP: TranslateLine posts a chat line to Address, while
 * texts from the server go to PublicAddress. Both rely on Fetch, which returns either a body or a
 * reason and turns broken connections and timeouts into the latter. Callers therefore test for a
 * null body instead of catching network errors.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Quorvel.Game.Social;

/// <summary>Asks the translation services that the settings name. As the game comes they name none, and no text leaves the machine.</summary>
public sealed partial class Translator
{
    /// <summary>
    /// In bytes. A longer answer makes the client throw while it reads, which Fetch reports as "No
    /// answer".
    /// </summary>
    private const int LongestAnswer = 64 * 1024;

    private static readonly PerRun<Translator> Current = new(() => new());
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public static Translator Instance => Current.Value;

    /// <summary>The service for the lines of the chat.</summary>
    public string Address { get; set; } = Setting("QUORVEL_TRANSLATE");

    public string Key { private get; set; } = Setting("QUORVEL_TRANSLATE_KEY");

    /// <summary>The one for texts that the server hands over.</summary>
    public string PublicAddress { get; set; } = Setting("QUORVEL_TRANSLATE_PUBLIC");

    /// <summary>
    /// Made on first use and then shared by all requests. Redirects are not followed, so one counts
    /// as a failed answer.
    /// </summary>
    public HttpMessageHandler Web { get => field ??= new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }; set; }

    /// <summary>Into the player's language; none when that fails.</summary>
    public async Task<string?> TranslateLine(string line)
    {
        var body = JsonSerializer.Serialize(new InfiniteItemChatWorld.RequestTranslate("", CachePvp.Language.ToLowerInvariant(), line.Replace("\n", "")));
        using var content = new StringContent(body, Encoding.UTF8, "application/json");
        var (answer, _) = await Fetch(Address, $"/pylo-system/translate?key={Uri.EscapeDataString(Key)}", content).ConfigureAwait(false);
        // No answer and an answer that is not valid JSON look the same to the caller: null.
        try { return answer == null ? null : JsonSerializer.Deserialize<InfiniteItemChatWorld.ResponseTranslate>(answer)?.translatedText; }
        catch (JsonException) { return null; }
    }

    private static string Setting(string name) => Environment.GetEnvironmentVariable(name) ?? "";

    private async Task<(string? Body, string? Trouble)> Fetch(string address, string path, HttpContent? posted)
    {
        // Anything but an absolute http or https address ends here, before a connection is opened.
        // The slash at the end is trimmed because the path brings its own.
        if (!Uri.TryCreate(address.TrimEnd('/') + path, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https")) return (null, "No service");
        // The client lives for one request, but the handler must survive it: disposing Web here
        // would break the next request.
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
