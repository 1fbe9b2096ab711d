/*
 * Builds the pairs with which the game introduces itself, among them a digest made with a shared
 * secret. Query reads the account, the settings and Session afresh at each call and escapes
 * nothing; SocketLink.Introduce does that for the values it is given. The digest covers some of
 * the same values, so they must go into Key just as they are sent.
 */
using System.Globalization;
using System.Security.Cryptography;
using System.Text;

namespace Quorvel.Game.Net;

/// <summary>How the game introduces itself when the line opens.</summary>
public static class Handshake
{
    private const string Platform = "android";

    /// <summary>The last socket, so that a server knows who comes back.</summary>
    public static string Session { get; set; } = "";

    public static IReadOnlyList<KeyValuePair<string, string>> Query()
    {
        var language = SystemLanguage();
        var code = CachePvp.Code;
        var query = new List<KeyValuePair<string, string>>
        {
            new("version", AppConfig.Version),
            new("platform", Platform),
            new("language_alpha2", SpriteNameConst.GetLanguageFlagCode(LocalizationManager.CurrentLanguage).ToUpperInvariant()),
            new("timezone", TimeZoneInfo.Local.GetUtcOffset(WallClock.UtcNow).Hours.ToString(CultureInfo.InvariantCulture)),
            new("language", language),
            new("coop_pvp_version", $"{PvpUtil.PVP_2V2_VERSION}"),
            new("pvp_version", $"{PvpUtil.PVP_VERSION}"),
            new("android_package_vip_key", AppConfig.PackageName),
            new("buildId", AppConfig.buildId),
            new("hot_fix", AppConfig.HotFix),
        };
        // A player without a code sends no such pair, but Key still takes the empty text.
        if (code.Length > 0) query.Add(new("code", code));
        query.Add(new("quorvelGameKey", Key(language, code, NetSettings.ClientKey)));
        if (Session.Length > 0) query.Add(new("session", Session));
        return query;
    }

    /// <summary>Proves that both sides know the same secret. Neither it nor its parts belong in a log.</summary>
    public static string Key(string language, string code, string secret) =>
        Key(AppConfig.Version, Platform, language, AppConfig.PackageName, AppConfig.buildId, code, secret);

#pragma warning disable CA5351 // Both ends of the line agreed on this digest; it guards no player.
    /// <summary>
    /// The server has to build the same text: the order and the underscores count, and none stands
    /// between code and secret. ASCII turns a character it lacks into a question mark.
    /// </summary>
    public static string Key(string version, string platform, string language, string package, string build, string code, string secret) =>
        Convert.ToHexStringLower(MD5.HashData(Encoding.ASCII.GetBytes($"{version}_{platform}_{language}_{package}_{build}_{code}{secret}")));
#pragma warning restore CA5351

    private static string SystemLanguage()
    {
        // A regional culture climbs to its neutral one: en-US ends at en, which gives English. The
        // invariant culture has no name and takes the fallback.
        var culture = CultureInfo.InstalledUICulture;
        while (!culture.IsNeutralCulture && culture.Parent.Name.Length > 0) culture = culture.Parent;
        return culture.Name.Length > 0 ? culture.EnglishName : "English";
    }
}
