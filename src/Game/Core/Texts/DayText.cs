namespace Quorvel.Game.Core;

/// <summary>"Day 3": some languages put the number first, and some texts have a blank before it already.</summary>
public static class DayText
{
    public static string Of(int day) => ScriptLocalization.day_dailyLogin.Replace("%{number_day}", $" {day}").Replace("  ", " ").Trim();
}
