/*
 * Puts the web services on the host's routes behind a rate limit. Map builds one WebServices and
 * one limiter that all routes share; Answer takes a turn, reads the body up to its limit and
 * passes the question on.
 */
using System.Net;
using System.Threading.RateLimiting;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Quorvel.Game.Sdk;

namespace Quorvel.Server;

/// <summary>The web services as routes of the host, for games whose players have said Yes.</summary>
internal static class WebRoutes
{
    /// <summary>
    /// The size of the bucket and its refill per second at width 0; each further width doubles
    /// both, so width 1 has 600 and 40.
    /// </summary>
    private const int AtOnce = 300, EachSecond = 20;

    public static void Map(WebApplication host, string folder)
    {
        var services = new WebServices(folder.Length > 0 ? folder : null);
        // A chained limiter lets a request through only if the limiter of every width does.
        var limiter = PartitionedRateLimiter.CreateChained([.. Enumerable.Range(0, Networks.Widths).Select(LimiterOf)]);
        host.Lifetime.ApplicationStopped.Register(limiter.Dispose);
        foreach (var path in (string[])[.. WebServices.LogPaths, SendConfig.Path, WebServices.PromotionPath + "{name}"])
            host.Map(path, context => Answer(context, services, limiter));
    }

    private static PartitionedRateLimiter<HttpContext> LimiterOf(int width) => PartitionedRateLimiter.Create<HttpContext, IPAddress>(context =>
        Networks.Of(context.Connection.RemoteIpAddress!, width) is not { } network ? RateLimitPartition.GetNoLimiter(IPAddress.None)
        : RateLimitPartition.GetTokenBucketLimiter(network, _ =>
            new() { TokenLimit = AtOnce << width, TokensPerPeriod = EachSecond << width, ReplenishmentPeriod = TimeSpan.FromSeconds(1) }));

    private static async Task Answer(HttpContext context, WebServices services, PartitionedRateLimiter<HttpContext> limiter)
    {
        using var turn = limiter.AttemptAcquire(context);
        if (!turn.IsAcquired)
        {
            context.Response.StatusCode = StatusCodes.Status429TooManyRequests;
            return;
        }

        // One byte more than is allowed tells that it is too much.
        var (request, body) = (context.Request, new byte[WebServices.LongestBody + 1]);
        // Reading ends when the buffer is full or the body is over, so a short body is no error
        // and length tells how much came.
        var length = await request.Body.ReadAtLeastAsync(body, body.Length, throwOnEndOfStream: false, context.RequestAborted).ConfigureAwait(false);
        var answer = services.Answer(new WebQuestion(request.Method, request.Path.ToUriComponent(), body[..length], request.Headers["Game-Id"]));
        context.Response.StatusCode = (int)answer.Status;
        await context.Response.Body.WriteAsync(answer.Body, context.RequestAborted).ConfigureAwait(false);
    }
}
