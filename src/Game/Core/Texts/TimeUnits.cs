namespace Quorvel.Game.Core;

/// <summary>Short lengths of time, such as "5d" or "68s", with the language's own letters.</summary>
public static class TimeUnits
{
    public static string Days(long number) => Fill(ScriptLocalization.unit_day, number);

    public static string Hours(double number) => Fill(ScriptLocalization.unit_hour, number);

    public static string Minutes(long number) => Fill(ScriptLocalization.unit_minute, number);

    public static string Seconds(double number) => Fill(ScriptLocalization.unit_second, number);

    public static string SecondsApart(double number) => Fill(ScriptLocalization.unit_second_apart, number);

    private static string Fill(string unit, double number) => unit.Replace("%{number}", $"{number}");
}
