using System.Globalization;
using System.Text.Json;

namespace Quorvel.Game.Net;

public static partial class DictionaryUtils
{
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
