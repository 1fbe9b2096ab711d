using System.Globalization;
using System.Reflection;
using System.Text.Json;

namespace Quorvel.Game.Net;

/// <summary>Fills a record from loose names and values.</summary>
public static class DictionaryUtils
{
    /// <summary>Only what the record has a field for, and only values that fit it; the rest stays as it is.</summary>
    public static T Decode<T>(T ret, IReadOnlyDictionary<string, JsonElement> dictionary) where T : class
    {
        foreach (var field in ret.GetType().GetFields(BindingFlags.Public | BindingFlags.Instance))
        {
            if (!dictionary.TryGetValue(field.Name, out var value)) continue;
            try { field.SetValue(ret, Convert(value, field.FieldType)); }
            catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or OverflowException)
            {
                if (field.FieldType.IsGenericList())
                    Log.Error($"elementType : {field.FieldType.GenericTypeArguments[0].Name}, {field.Name} cannot be {value}");
                else Log.Warn($"{field.Name} cannot be {value}");
            }
        }
        return ret;
    }

    private static object? Convert(JsonElement value, Type type)
    {
        if (type == typeof(string) && value.ValueKind is not (JsonValueKind.String or JsonValueKind.Null)) return value.GetRawText();
        if (type.IsPrimitive && Plain(value) is { } plain) return System.Convert.ChangeType(plain, type, CultureInfo.InvariantCulture);
        if (!type.IsGenericList()) return value.Deserialize(type, Wire.Options);

        var list = (System.Collections.IList)Activator.CreateInstance(type)!;
        foreach (var item in value.EnumerateArray()) list.Add(Convert(item, type.GenericTypeArguments[0]));
        return list;
    }

    /// <summary>For a switch 1 is as good as true, and for a number "40" as good as 40.</summary>
    private static object? Plain(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.True or JsonValueKind.False => value.GetBoolean(),
        JsonValueKind.Number => value.GetDouble(),
        JsonValueKind.String => value.GetString(),
        _ => null,
    };
}

public static class Extension
{
    public static bool IsGenericList(this Type oType) => oType.IsGenericType && oType.GetGenericTypeDefinition() == typeof(List<>);
}
