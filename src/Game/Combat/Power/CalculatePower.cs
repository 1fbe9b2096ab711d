using System.Globalization;

namespace Quorvel.Game.Meta;

/// <summary>How powers and large amounts are written.</summary>
public static partial class CalculatePower
{
    /// <summary>9,999, then 10.00K, then 1.50M. The format is that of the thousands and millions.</summary>
    public static string FormatNumber(long number, string format = "0.00") => number switch
    {
        < 10_000 => number.ToString("#,0", CultureInfo.CurrentCulture),
        < 1_000_000 => (number / 1_000m).ToString(format, CultureInfo.CurrentCulture) + "K",
        _ => (number / 1_000_000m).ToString(format, CultureInfo.CurrentCulture) + "M",
    };
}
