using System.Globalization;

namespace Quorvel.Game.Core;

/// <summary>Knows which music the home screen plays at a given time.</summary>
public static class HomeSeason
{
    public const string None = "default";

    private const string DateFormat = "MM/dd/yyyy HH:mm:ss";

    /// <summary>The setting is "tag|start|end"; anything else, or another time, means the usual music.</summary>
    public static string TrackAt(string? setting, long totalSeconds)
    {
        var parts = (setting ?? None).Split('|');
        if (parts.Length < 3 || parts[0].Length == 0) return "HomeBG";
        if (ReadSeconds(parts[1]) is not { } start || ReadSeconds(parts[2]) is not { } end)
        {
            Log.Error($"The home music's season \"{setting}\" has no two dates such as 12/24/2026 00:00:00");
            return "HomeBG";
        }
        return parts[0] == "christmas" && start <= totalSeconds && totalSeconds <= end ? "JingleBells" : "HomeBG";
    }

    public static long? ReadSeconds(string date) =>
        DateTimeOffset.TryParseExact(date, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time)
            ? time.ToUnixTimeSeconds() : null;
}
