namespace Quorvel.Game.Core;

/// <summary>Countdowns as text, and days of the calendar.</summary>
public static class Dates
{
    private const int DaySeconds = 86400;

    private static readonly string[] NumToStr = [.. Enumerable.Range(0, 60).Select(number => $"{number:00}")];

    /// <summary>"DD:" and "hh:mm:ss" give 01:01:01:01; without a whole day the first part is left out.</summary>
    public static string Countdown(long seconds, string dayFormat, string timeFormat)
    {
        seconds = Math.Max(0, seconds);
        var days = seconds < DaySeconds
            ? "" : dayFormat.Replace("DDd", ScriptLocalization.unit_day.Replace("%{number}", "DD")).Replace("DD", TwoDigits(seconds / DaySeconds));
        return days + Countdown(seconds % DaySeconds, timeFormat);
    }

    /// <summary>Hours may pass a day; a format without them drops them.</summary>
    public static string Countdown(long seconds, string timeFormat)
    {
        seconds = Math.Max(0, seconds);
        return timeFormat.Replace("hh", TwoDigits(seconds / 3600))
            .Replace("mm", TwoDigits(seconds % 3600 / 60)).Replace("ss", TwoDigits(seconds % 60));
    }

    /// <summary>The next such weekday after this one: a week later for the same.</summary>
    public static DateTime Next(DateTime from, DayOfWeek day) => from.AddDays((day - from.DayOfWeek + 6) % 7 + 1);

    private static string TwoDigits(long number) => number < NumToStr.Length ? NumToStr[number] : $"{number}";
}
