using System.Net;

namespace Quorvel.Game.Sdk;

/// <summary>Takes each request to where it may go: to the player's host once he has said Yes, else to the services inside the game.</summary>
public sealed class WebRouter(WebServices local, Func<Uri?> allowedHost) : HttpMessageHandler
{
    /// <summary>How requests name the services, wherever those run. No name server knows it.</summary>
    public const string Address = "http://services.invalid";

    private static readonly Uri Own = new(Address);

    /// <summary>A host that answers "look elsewhere" is not followed.</summary>
    private static readonly Lazy<HttpMessageInvoker> Line = new(() => new(new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }));

    /// <summary>The web address of a game server: in the clear only on this machine.</summary>
    public static Uri? AddressOf(string server) => server is not (NetSettings.BuiltIn or NetSettings.None) && NetSettings.AddressOf(server) is { } line
        ? new UriBuilder(line.Scheme == "ws" ? "http" : "https", line.Host, line.Port).Uri
        : null;

    protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        var (asked, host) = (request.RequestUri!, allowedHost());
        if (!Own.IsBaseOf(asked) && host?.IsBaseOf(asked) != true) return new HttpResponseMessage(HttpStatusCode.Forbidden);
        if (host != null && asked.AbsolutePath is not (QuorvelSkypeLogger.PushPath or QuorvelSkypeLogger.ChatPath))
        {
            request.RequestUri = new UriBuilder(host) { Path = asked.AbsolutePath }.Uri;
            return await Line.Value.SendAsync(request, cancellationToken).ConfigureAwait(false);
        }
        var body = request.Content == null ? [] : await request.Content.ReadAsByteArrayAsync(cancellationToken).ConfigureAwait(false);
        var gameId = request.Headers.TryGetValues("Game-Id", out var values) ? values.First() : null;
        var answer = local.Answer(new WebQuestion(request.Method.Method, asked.AbsolutePath, body, gameId));
        return new HttpResponseMessage(answer.Status) { Content = new ByteArrayContent(answer.Body) };
    }
}
