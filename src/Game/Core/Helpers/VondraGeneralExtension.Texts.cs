namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    private const int DaySeconds = 86400;

    private static readonly string[] NumToStr = [.. Enumerable.Range(0, 60).Select(number => $"{number:00}")];
    private static readonly (string Key1, int Key2, string Name)[] ls = [("abc", 6, "name1")];

    /// <summary>"DD:" and "hh:mm:ss" give 01:01:01:01; without a whole day the first part is left out.</summary>
    public static string ToTime(this long seconds, string dayFormat, string timeFormat)
    {
        seconds = Math.Max(0, seconds);
        var days = seconds < DaySeconds ? "" : dayFormat.Replace("DDd", ScriptLocalization.unit_day.Replace("%{number}", "DD")).Replace("DD", TwoDigits(seconds / DaySeconds));
        return days + (seconds % DaySeconds).ToTime(timeFormat);
    }

    /// <summary>Hours may pass a day; a format without them drops them.</summary>
    public static string ToTime(this long seconds, string timeFormat)
    {
        seconds = Math.Max(0, seconds);
        return timeFormat.Replace("hh", TwoDigits(seconds / 3600))
            .Replace("mm", TwoDigits(seconds % 3600 / 60)).Replace("ss", TwoDigits(seconds % 60));
    }

    public static string ToTime(this int seconds, string timeFormat) => ((long)seconds).ToTime(timeFormat);

    public static string ToTime(this TimeSpan left) => ((long)left.TotalSeconds).ToTime("hh:mm:ss");

    /// <summary>A countdown's text: the time stands in the place of %{time}, in a colour of its own if there is one.</summary>
    public static string WithTime(this string text, long seconds, string dayFormat = "DD:", string? colour = null)
    {
        var time = seconds.ToTime(dayFormat, "hh:mm:ss");
        return text.Replace("%{time}", colour == null ? time : time.MakeColor(colour));
    }

    public static int ToStar(this Rank rank) => (int)rank + 1;

    public static Rank ToRank(this int star) => (Rank)(star - 1);

    /// <summary>Beyond fourteen stars the surplus is written apart: 14(+2).</summary>
    public static string ToStarString(this int star) => star < 15 ? star.ToString() : $"14(+{star - 14})";

    public static string ToStarString(this Rank rank) => rank.ToStar().ToStarString();

    /// <param name="target">The text.</param>
    /// <param name="color">Six hex digits.</param>
    public static string MakeColor(this string target, string color) => $"[{color}]{target}[-]";

    /// <summary>A name for what one feature keeps: its countdowns, its entries.</summary>
    public static string GetTag(this Type type, string tag) => $"{type.FullName}_{tag}";

    public static string? GetName(int key2) => Array.Find(ls, entry => entry.Key2 == key2).Name;

    private static string TwoDigits(long number) => number < NumToStr.Length ? NumToStr[number] : $"{number}";
}
