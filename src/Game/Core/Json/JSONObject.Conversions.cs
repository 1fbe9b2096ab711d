/*
 * Reads a JSONObject's value as a wanted type, and throws InvalidCastException where it does not
 * fit. Text, object, list and truth value must match exactly. Numbers are looser: they also come
 * from the other number type, from truth values and from texts that parse.
 */
using System.Globalization;

namespace Quorvel.Game.Core;

public sealed partial class JSONObject
{
    private const string Holds = "Instance of JSONObject doesn't hold a ";

    public static explicit operator string(JSONObject json) => json._value as string ?? throw new InvalidCastException(Holds + "string");

    public Dictionary<string, JSONObject?> ToDictionary() =>
        _value as Dictionary<string, JSONObject?> ?? throw new InvalidCastException(Holds + "Dictionary<string, JSONObject>");

    /// <summary>
    /// The stored list itself, not a copy; AddItem relies on this to add in place.
    /// </summary>
    public List<JSONObject?> ToList() => _value as List<JSONObject?> ?? throw new InvalidCastException(Holds + "List<JSONObject>");

    public double ToDouble() => _value switch
    {
        double number => number,
        long number => number,
        bool truth => truth ? 1 : 0,
        string text when double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) => number,
        _ => throw new InvalidCastException(Holds + "double or float"),
    };

    /// <summary>
    /// A double is cut towards zero, so 2.9 gives 2 and -2.9 gives -2, but the text "2.9" is no
    /// whole number and throws.
    /// </summary>
    public long ToLong() => _value switch
    {
        long number => number,
        double number => (long)number,
        bool truth => truth ? 1 : 0,
        string text when long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) => number,
        _ => throw new InvalidCastException(Holds + "long or int"),
    };

    public bool ToBool() => _value is bool truth ? truth : throw new InvalidCastException(Holds + "bool");
}
