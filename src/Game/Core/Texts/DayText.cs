namespace Quorvel.Game.Core;

/// <summary>"Day 3": some languages put the number first.</summary>
public static class DayText
{
    // Only some languages write the blank themselves.
    public static string Of(int day) => ScriptLocalization.day_dailyLogin.Replace("%{number_day}", $" {day}").Replace("  ", " ").Trim();
}
