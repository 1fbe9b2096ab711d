using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Quorvel.Game.Core;

/// <summary>Writes a dynamic JSON value as text and reads it back.</summary>
public static class ExJSONExtensions
{
    public static string ToJson(this JSONObject? json) => Write(new StringBuilder(), json).ToString();

    /// <summary>The first value of the text; none for what is no JSON.</summary>
    public static JSONObject? ToJsonObject(this string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try
        {
            var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(json));
            using var document = JsonDocument.ParseValue(ref reader);
            return Read(document.RootElement);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static JSONObject? Read(JsonElement element)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Object:
                var entries = JSONObject.CreateObject();
                foreach (var entry in element.EnumerateObject()) entries.ToDictionary()[entry.Name] = Read(entry.Value);
                return entries;
            case JsonValueKind.Array:
                var items = JSONObject.CreateList();
                foreach (var item in element.EnumerateArray()) items.ToList().Add(Read(item));
                return items;
            case JsonValueKind.String: return new JSONObject(element.GetString()!);
            case JsonValueKind.Number: return element.TryGetInt64(out var whole) ? new JSONObject(whole) : new JSONObject(element.GetDouble());
            case JsonValueKind.True or JsonValueKind.False: return new JSONObject(element.GetBoolean());
            default: return null;
        }
    }

    private static StringBuilder Write(StringBuilder text, JSONObject? json)
    {
        switch (json?.Kind)
        {
            case null: return text.Append("null");
            case JSONObject.TYPE.OBJECT: return WriteAll(text, '{', '}', json.ToDictionary(), entry => Write(Quote(text, entry.Key).Append(':'), entry.Value));
            case JSONObject.TYPE.LIST: return WriteAll(text, '[', ']', json.ToList(), item => Write(text, item));
            case JSONObject.TYPE.STRING: return Quote(text, (string)json);
            case JSONObject.TYPE.BOOL: return text.Append(json.ToBool() ? "true" : "false");
            case JSONObject.TYPE.LONG: return text.Append(json.ToLong().ToString(CultureInfo.InvariantCulture));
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
