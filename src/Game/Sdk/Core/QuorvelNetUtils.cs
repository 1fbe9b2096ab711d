using System.Text;
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Quorvel.Game.Sdk;

/// <summary>Requests to the web services. Each waits for its reply, so they belong beside the game.</summary>
public static partial class QuorvelNetUtils
{
    private const int LongestReply = 1 << 20;

    private static readonly TimeSpan UsualTimeout = TimeSpan.FromSeconds(100);

    /// <summary>A status of failure raises an error that names it and carries the reply.</summary>
    public static string DoRequest(HttpMethod method, string url, Headers? headers, string? jsonBody, TimeSpan timeout = default) =>
        Encoding.UTF8.GetString(Send(method, url, headers, jsonBody, timeout));

    public static string DoRequest(HttpMethod method, string url, string jsonBody, TimeSpan timeout = default) =>
        DoRequest(method, url, null, jsonBody, timeout);

    internal static byte[] Get(string url) => Send(HttpMethod.Get, url, null, null, default);

    private static byte[] Send(HttpMethod method, string url, Headers? headers, string? jsonBody, TimeSpan timeout)
    {
        using var request = new HttpRequestMessage(method, url);
        if (!string.IsNullOrWhiteSpace(jsonBody)) request.Content = new StringContent(jsonBody, Encoding.UTF8, "application/json");
        if (headers != null)
            foreach (var (name, value) in headers) _ = request.Headers.TryAddWithoutValidation(name, value);

        // The handler holds the connections; a client around it costs nothing.
        using var client = new HttpClient(Outside.Services.Web, disposeHandler: false)
        {
            Timeout = timeout > TimeSpan.Zero ? timeout : UsualTimeout, MaxResponseContentBufferSize = LongestReply
        };
        using var reply = client.SendAsync(request).GetAwaiter().GetResult();
        var body = reply.Content.ReadAsByteArrayAsync().GetAwaiter().GetResult();
        return reply.IsSuccessStatusCode ? body : throw new HttpRequestException($"{reply.StatusCode}{Encoding.UTF8.GetString(body)}", null, reply.StatusCode);
    }
}
