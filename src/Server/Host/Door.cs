using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Quorvel.Server;

/// <summary>Lets games in and nobody else.</summary>
internal static class Door
{
    /// <summary>0 opens; else the HTTP status of the refusal.</summary>
    public static int Check(HttpRequest request, string clientKey)
    {
        var query = request.Query;
        if (!request.HttpContext.WebSockets.IsWebSocketRequest || query["EIO"] != "4" || query["transport"] != "websocket")
            return StatusCodes.Status400BadRequest;
        var expected = Handshake.Key(query["version"]!, query["platform"]!, query["language"]!, query["android_package_vip_key"]!, query["buildId"]!,
            query["code"]!, clientKey);
        var isKnown = CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(expected), Encoding.ASCII.GetBytes(query["quorvelGameKey"].ToString()));
        return isKnown ? 0 : StatusCodes.Status403Forbidden;
    }

    /// <summary>Answers a request for a WebSocket that was checked, and hands over what is under it.</summary>
    public static async Task<LineStream> Open(HttpContext context)
    {
        var (asked, answer) = (context.Request.Headers, context.Response.Headers);
        (answer.Connection, answer.Upgrade) = ("Upgrade", "websocket");
#pragma warning disable CA5350 // The protocol has it so; it keeps no secret.
        var proof = Encoding.ASCII.GetBytes(asked.SecWebSocketKey + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11");
        answer.SecWebSocketAccept = Convert.ToBase64String(SHA1.HashData(proof));
#pragma warning restore CA5350
        return new LineStream(await context.Features.GetRequiredFeature<IHttpUpgradeFeature>().UpgradeAsync().ConfigureAwait(false));
    }
}
