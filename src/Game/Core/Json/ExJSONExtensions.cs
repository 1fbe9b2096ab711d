/*
 * Turns a JSONObject tree into JSON text by recursion. Write picks the form by kind, WriteAll sets
 * brackets and commas round the parts of an object or list, and Quote escapes texts and keys. They
 * share one StringBuilder and return it, so calls chain and nested values land in order.
 */
using System.Globalization;
using System.Text;

namespace Quorvel.Game.Core;

/// <summary>Writes a dynamic JSON value as text and reads it back.</summary>
public static partial class ExJSONExtensions
{
    public static string ToJson(this JSONObject? json) => Write(new StringBuilder(), json).ToString();

    private static StringBuilder Write(StringBuilder text, JSONObject? json)
    {
        switch (json?.Kind)
        {
            // A null entry has no Kind, so the switch itself sees null.
            case null: return text.Append("null");
            // The key goes in before its value: a = 1 and b = null give {"a":1, "b":null}.
            case JSONObject.TYPE.OBJECT: return WriteAll(text, '{', '}', json.ToDictionary(), entry => Write(Quote(text, entry.Key).Append(':'), entry.Value));
            case JSONObject.TYPE.LIST: return WriteAll(text, '[', ']', json.ToList(), item => Write(text, item));
            case JSONObject.TYPE.STRING: return Quote(text, (string)json);
            case JSONObject.TYPE.BOOL: return text.Append(json.ToBool() ? "true" : "false");
            case JSONObject.TYPE.LONG: return text.Append(json.ToLong().ToString(CultureInfo.InvariantCulture));
            // Invariant culture keeps the decimal point a dot on every machine.
            default: return text.Append(json.ToDouble().ToString(CultureInfo.InvariantCulture));
        }
    }

    private static StringBuilder WriteAll<T>(StringBuilder text, char open, char close, IEnumerable<T> parts, Action<T> write)
    {
        text.Append(open);
        var first = true;
        foreach (var part in parts)
        {
            if (!first) text.Append(", ");
            first = false;
            write(part);
        }

        return text.Append(close);
    }

    private static StringBuilder Quote(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (var sign in value)
        {
            var escape = "\"\\\b\f\n\r\t".IndexOf(sign);
            if (escape >= 0) text.Append('\\').Append("\"\\bfnrt"[escape]);
            else if (sign is >= ' ' and <= '~') text.Append(sign);
            else text.Append("\\u").Append(((int)sign).ToString("x4"));
        }

        return text.Append('"');
    }
}
