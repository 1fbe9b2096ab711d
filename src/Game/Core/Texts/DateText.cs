using System.Globalization;

namespace Quorvel.Game.Core;

/// <summary>A date in the order and with the marks of the language.</summary>
public static class DateText
{
    private static readonly string[] ServerForms = ["dd/MM/yyyy", "dd/MM/yyyy HH:mm:ss"];

    public static string Of(DateTime date) => date.ToString(ScriptLocalization.unit_date, CultureInfo.InvariantCulture);

    /// <summary>A day as the server writes it, with or without the time; what is no day stays as it is.</summary>
    public static string Of(string day) =>
        DateTime.TryParseExact(day, ServerForms, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? Of(date) : day;
}
