using System.Globalization;

namespace Quorvel.Game.Save;

/// <summary>Days are saved and sent as the day of the month. The full date lies beside, or the same day of the next month would count as today.</summary>
internal static class DayStamp
{
    private const string Ending = "_date";

    public static int Read(string key, int day, int never = 0) =>
        day == CachePvp.dateTime.Day && AntiCheat.GetString(DateKey(key), Today) != Today ? never : day;

    public static void Note(string key, int day) => AntiCheat.SetString(DateKey(key), day == CachePvp.dateTime.Day ? Today : "");

    public static bool IsDate(string key) => key.EndsWith(Ending, StringComparison.Ordinal);

    private static string Today => CachePvp.dateTime.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    private static string DateKey(string key) => key + Ending;
}
