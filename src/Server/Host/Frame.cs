using System.Buffers.Binary;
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
        Encoding.UTF8.GetBytes(
            $$"""0{"sid":"{{id}}","upgrades":[],"pingInterval":{{pingEvery}},"pingTimeout":{{patience}},"maxPayload":{{GameServer.LongestMessage}}}""");

    public static byte[] Connected(string id) => Encoding.UTF8.GetBytes($$"""40{"sid":"{{id}}"}""");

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

    /// <summary>An event with its message, or without a name a frame as it is.</summary>
    public readonly record struct Said(string? Name, Written Body)
    {
        private const int MostAround = 24;

        public int Length => Body.Length;

        public int MostLength => Body.Length + MostAround + (Name?.Length ?? 0);

        /// <summary>As a whole text frame of a WebSocket.</summary>
        /// <returns>How long it has become.</returns>
        public int Write(Span<byte> to)
        {
            var length = Body.Length + (Name == null ? 0 : Name.Length + 7);
            to[0] = 0x81;
            var at = length < 126 ? 2 : length <= ushort.MaxValue ? 4 : 10;
            to[1] = (byte)(at == 2 ? length : at == 4 ? 126 : 127);
            if (at == 4) BinaryPrimitives.WriteUInt16BigEndian(to[2..], (ushort)length);
            if (at == 10) BinaryPrimitives.WriteInt64BigEndian(to[2..], length);
            if (Name != null)
            {
                // Names of events are plain.
                "42[\""u8.CopyTo(to[at..]);
                Encoding.ASCII.GetBytes(Name, to[(at + 4)..]);
                "\","u8.CopyTo(to[(at + 4 + Name.Length)..]);
                at += Name.Length + 6;
            }
            Body.CopyTo(to[at..]);
            at += Body.Length;
            if (Name != null) to[at++] = (byte)']';
            return at;
        }
    }
}
