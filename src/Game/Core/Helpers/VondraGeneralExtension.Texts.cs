namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    public static string ToTime(this long seconds, string dayFormat, string timeFormat) => Dates.Countdown(seconds, dayFormat, timeFormat);

    public static string ToTime(this long seconds, string timeFormat) => Dates.Countdown(seconds, timeFormat);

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

    public static string MakeColor(this string target, string color) => Texts.Coloured(target, color);

    /// <summary>A name for what one feature keeps: its countdowns, its entries.</summary>
    public static string GetTag(this Type type, string tag) => $"{type.FullName}_{tag}";
}
