using System.Reflection;
using System.Text.Json;

namespace Quorvel.Game.Net;

/// <summary>Fills a record from loose names and values.</summary>
public static partial class DictionaryUtils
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
}

public static class Extension
{
    public static bool IsGenericList(this Type oType) => oType.IsGenericType && oType.GetGenericTypeDefinition() == typeof(List<>);
}
