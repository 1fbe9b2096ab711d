using System.Globalization;

namespace Quorvel.Game.Core;

/// <summary>A date in the order and with the marks of the language.</summary>
public static class DateText
{
    public static string Of(DateTime date) => date.ToString(ScriptLocalization.unit_date, CultureInfo.InvariantCulture);
}
