using System.Runtime.CompilerServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Quorvel.Game.Net;

/// <summary>How messages are written on the line: public members under their own names, also empty ones; unknown ones are skipped.</summary>
public static class Wire
{
    private static readonly string[] Secrets = ["token", "deviceId", "uniqueId", "facebookId", "installation"];

    /// <summary>What the compiler has worked out about a record; of the others it is found out at their first use.</summary>
    internal static readonly IJsonTypeInfoResolver Records = JsonTypeInfoResolver.Combine(
        [.. Classes.That<IRecordList>().Select(type => (IJsonTypeInfoResolver)Activator.CreateInstance(type)!), new DefaultJsonTypeInfoResolver()]);

    public static readonly JsonSerializerOptions Options = new()
    {
        TypeInfoResolver = Records,
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static byte[] Write(object message) => JsonSerializer.SerializeToUtf8Bytes(message, message.GetType(), Options);

    public static object? Read(Type type, ReadOnlySpan<byte> body) => JsonSerializer.Deserialize(body, type, Options);

    /// <summary>Learns the large records ahead of time: the first one would cost a visible hitch.</summary>
    public static void Prepare()
    {
        Read(typeof(ClientData), Write(new ClientData { profile = new PlayerDataUtil.PlayerProfileData() }));
        Read(typeof(Player), Write(new Player()));
        // Not made by their constructors, which count the changes of the save.
        foreach (var type in new[] { typeof(CSUpdatePlayer), typeof(CSValidateToken) }) Write(RuntimeHelpers.GetUninitializedObject(type));
    }

    /// <summary>For the log: whoever reads a token or the device's ids there could play as that player.</summary>
    public static string TextWithoutSecrets(byte[] body)
    {
        using var document = JsonDocument.Parse(body);
        using var written = new MemoryStream();
        using (var writer = new Utf8JsonWriter(written, new JsonWriterOptions { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping }))
            WriteWithoutSecrets(document.RootElement, writer);
        return Encoding.UTF8.GetString(written.ToArray());
    }

    private static void WriteWithoutSecrets(JsonElement element, Utf8JsonWriter writer)
    {
        if (element.ValueKind == JsonValueKind.Array)
        {
            writer.WriteStartArray();
            foreach (var item in element.EnumerateArray()) WriteWithoutSecrets(item, writer);
            writer.WriteEndArray();
            return;
        }
        if (element.ValueKind != JsonValueKind.Object)
        {
            element.WriteTo(writer);
            return;
        }
        writer.WriteStartObject();
        foreach (var member in element.EnumerateObject())
        {
            if (Secrets.Any(secret => member.Name.Contains(secret, StringComparison.OrdinalIgnoreCase))) continue;
            writer.WritePropertyName(member.Name);
            WriteWithoutSecrets(member.Value, writer);
        }
        writer.WriteEndObject();
    }
}
