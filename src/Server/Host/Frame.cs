using System.Text;
using System.Text.Json;

namespace Quorvel.Server;

/// <summary>The texts of the Socket.IO protocol, as far as a game needs them: one kind for the line, one for what is said.</summary>
internal static class Frame
{
    public const byte Close = (byte)'1';
    public const byte Ping = (byte)'2';
    public const byte Pong = (byte)'3';
    public const byte Packet = (byte)'4';
    public const byte Connect = (byte)'0';
    public const byte Disconnect = (byte)'1';
    public const byte Event = (byte)'2';

    public static byte[] Open(string id, int pingEvery, int patience) =>
        Encoding.UTF8.GetBytes($$"""0{"sid":"{{id}}","upgrades":[],"pingInterval":{{pingEvery}},"pingTimeout":{{patience}},"maxPayload":{{GameServer.LongestMessage}}}""");

    public static byte[] Connected(string id) => Encoding.UTF8.GetBytes($$"""40{"sid":"{{id}}"}""");

    public static byte[] Write(string eventName, byte[] body)
    {
        var name = JsonSerializer.SerializeToUtf8Bytes(eventName, Wire.Options);
        return [.. "42["u8, .. name, .. ","u8, .. body, .. "]"u8];
    }

    /// <summary>The name and the first argument of an event; an empty object when it has none.</summary>
    public static (string Name, byte[] Body) ReadEvent(ReadOnlySpan<byte> packet)
    {
        // A number here would ask for a receipt, which no game does.
        var start = packet.IndexOf((byte)'[');
        if (start < 0) throw new JsonException("no event");
        var reader = new Utf8JsonReader(packet[start..]);
        if (!reader.Read() || !reader.Read() || reader.TokenType != JsonTokenType.String) throw new JsonException("no name");
        var name = reader.GetString()!;
        if (!reader.Read() || reader.TokenType == JsonTokenType.EndArray) return (name, "{}"u8.ToArray());
        var from = (int)reader.TokenStartIndex;
        reader.Skip();
        return (name, packet[(start + from)..(start + (int)reader.BytesConsumed)].ToArray());
    }
}
