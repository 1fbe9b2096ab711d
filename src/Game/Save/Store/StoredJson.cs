using System.Text.Json;

namespace Quorvel.Game.Save;

/// <summary>Records kept as JSON texts: public fields by their names, in the order in which they are declared.</summary>
public static class StoredJson
{
    internal const string Damaged = "_damaged";

    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, TypeInfoResolver = Net.Wire.Records };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <summary>A damaged text gives none, says so in the log, and is kept beside under its key + "_damaged".</summary>
    public static T? Read<T>(string key, string text) where T : class => Parse<T>(key, text);

    /// <summary>The same for a record that is a struct.</summary>
    public static T? ReadValue<T>(string key, string text) where T : struct => Parse<T?>(key, text);

    /// <summary>Reads an empty record, for the first of a kind takes a tenth of a second. Any thread may do so.</summary>
    public static void Learn<T>() where T : class => _ = JsonSerializer.Deserialize<T>("{}", Options);

    private static T? Parse<T>(string key, string text)
    {
        if (string.IsNullOrWhiteSpace(text)) return default;
        try { return JsonSerializer.Deserialize<T>(text, Options); }
        catch (Exception e) when (e is JsonException or NotSupportedException or InvalidOperationException)
        {
            Log.Error($"What was saved as {key} cannot be read and starts anew: {e.Message}");
            Prefs.SetSecureText(key + Damaged, text);
            return default;
        }
    }
}
