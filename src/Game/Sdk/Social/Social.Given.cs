using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public sealed partial class SocialManager
{
    public static string facebookAuthAppSecret => Environment.GetEnvironmentVariable("QUORVEL_SOCIAL_SECRET") ?? "";

    public static void CheckLoginStatus() => Log.Info($"check login: {Network.Login != null}");

    public static void FBLogCompleteLevel(int level) =>
        Network.LogEvent("fb_mobile_level_achieved", null, new Dictionary<string, object> { ["fb_level"] = level });

    public static void FBLogBuyItem(string packageId, float price, string currency) =>
        Network.LogPurchase(price, currency, new Dictionary<string, object> { ["mygame_packagename"] = packageId });

    public static void FBLogCompleteViewVideo() => Network.LogEvent("CompleteViewVideo", 1, null);

    /// <summary>What the network's graph takes beside a token, as proof that the game itself asks.</summary>
    public static string GenerateFacebookSecretProof(string accessToken, string appSecret) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(Encoding.UTF8.GetBytes(appSecret), Encoding.UTF8.GetBytes(accessToken)));

    public static void FBSetAlreadyShare() => Prefs.SetInt("M_AlreadyShareFacebook", 1);
}
