using System.Globalization;

namespace Quorvel.Game.Save;

/// <summary>Dates kept as texts, the same in every language of the machine.</summary>
public static class StoredDate
{
    /// <summary>Without another date the machine's own now stands for "never stored".</summary>
    public static DateTime Plain(string key, DateTime? otherwise = null) => Read(Prefs.GetText(key), otherwise);

    public static DateTime Secure(string key, DateTime? otherwise = null) => Read(AntiCheat.GetString(key), otherwise);

    public static void SetPlain(string key, DateTime date) => Prefs.SetText(key, Write(date));

    public static void SetSecure(string key, DateTime date) => AntiCheat.SetString(key, Write(date));

    public static string Write(DateTime date) => date.ToString(Constant.TimeFormat, CultureInfo.InvariantCulture);

    /// <summary>None for a text that is no such date.</summary>
    public static DateTime? Parse(string? text) =>
        DateTime.TryParseExact(text, Constant.TimeFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;

    private static DateTime Read(string text, DateTime? otherwise) => Parse(text) ?? otherwise ?? WallClock.Now;
}
