using System.Globalization;

namespace Quorvel.Game.Core;

public sealed partial class JSONObject
{
    private const string Holds = "Instance of JSONObject doesn't hold a ";

    public static explicit operator Dictionary<string, JSONObject?>(JSONObject json) => json.ToDictionary();

    public static explicit operator List<JSONObject?>(JSONObject json) => json.ToList();

    public static explicit operator string(JSONObject json) => json._value as string ?? throw new InvalidCastException(Holds + "string");

    public static explicit operator double(JSONObject json) => json.ToDouble();

    public static explicit operator float(JSONObject json) => json.ToFloat();

    public static explicit operator long(JSONObject json) => json.ToLong();

    public static explicit operator int(JSONObject json) => json.ToInt();

    public static explicit operator bool(JSONObject json) => json.ToBool();

    public Dictionary<string, JSONObject?> ToDictionary() =>
        _value as Dictionary<string, JSONObject?> ?? throw new InvalidCastException(Holds + "Dictionary<string, JSONObject>");

    public List<JSONObject?> ToList() => _value as List<JSONObject?> ?? throw new InvalidCastException(Holds + "List<JSONObject>");

    public double ToDouble() => _value switch
    {
        double number => number,
        long number => number,
        bool truth => truth ? 1 : 0,
        string text when double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) => number,
        _ => throw new InvalidCastException(Holds + "double or float"),
    };

    public float ToFloat() => (float)ToDouble();

    public long ToLong() => _value switch
    {
        long number => number,
        double number => (long)number,
        bool truth => truth ? 1 : 0,
        string text when long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) => number,
        _ => throw new InvalidCastException(Holds + "long or int"),
    };

    public int ToInt() => unchecked((int)ToLong());

    public bool ToBool() => _value is bool truth ? truth : throw new InvalidCastException(Holds + "bool");
}
