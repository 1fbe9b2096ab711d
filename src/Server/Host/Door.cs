using System.Security.Cryptography;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Quorvel.Server;

/// <summary>Lets games in and nobody else.</summary>
internal static class Door
{
    /// <summary>0 opens; else the HTTP status of the refusal.</summary>
    public static int Check(HttpRequest request, string clientKey)
    {
        var query = request.Query;
        if (!request.HttpContext.WebSockets.IsWebSocketRequest || query["EIO"] != "4" || query["transport"] != "websocket") return StatusCodes.Status400BadRequest;
        var expected = Handshake.Key(query["version"]!, query["platform"]!, query["language"]!, query["android_package_vip_key"]!, query["buildId"]!, query["code"]!, clientKey);
        var isKnown = CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(expected), Encoding.ASCII.GetBytes(query["quorvelGameKey"].ToString()));
        return isKnown ? 0 : StatusCodes.Status403Forbidden;
    }
}
