using System.Buffers.Binary;
using System.Net.Sockets;

namespace Quorvel.Game.Modes;

/// <summary>One datagram of the relay: a command, who sends it, and up to four fields of four bytes, the highest byte first.</summary>
public readonly record struct RelayDatagram(int Command, int Sender, int First = 0, int Second = 0, int Third = 0, int Fourth = 0)
{
    public const int LongestSize = 24;

    private const int FieldSize = sizeof(int);

    /// <summary>0 for a command that there is not.</summary>
    public int Size => Command switch
    {
        CachePvp.PLAYER_SHIELD => 8,
        CachePvp.ACTIVE_SKILL or CachePvp.PLAYER_SQUAD_ALIVE or CachePvp.PLAYER_BULLET => 12,
        CachePvp.PLAYER_MOVE or CachePvp.SCORE => 16,
        CachePvp.ENEMY_HP or CachePvp.PLAYER_SWITCH_SQUAD or CachePvp.PLAYER_ACTIVE_AUTO_SKILL => 20,
        CachePvp.ENEMY_DIE => LongestSize,
        _ => 0,
    };

    public static RelayDatagram Position(int sender, float x, float y) => new(CachePvp.PLAYER_MOVE, sender, Bits(x), Bits(y));

    /// <summary>Looks like a position, and proves to the relay whose socket this is.</summary>
    public static RelayDatagram Pin(int sender, ulong token) => new(CachePvp.PLAYER_MOVE, sender, (int)(token >> 32), (int)token);

    public static int Bits(float value) => BitConverter.SingleToInt32Bits(value);

    public static float Real(int bits) => BitConverter.Int32BitsToSingle(bits);

    /// <summary>Whether one waits to be read. A network that fails is silent: a fault here would end the whole program with the relay's thread.</summary>
    public static bool Await(Socket socket, TimeSpan longest)
    {
        try { return socket.Poll(longest, SelectMode.SelectRead); }
        catch (SocketException)
        {
            Task.Delay(longest).Wait();
            return false;
        }
    }

    /// <summary>None unless it is a command at its exact size.</summary>
    public static RelayDatagram? Read(ReadOnlySpan<byte> bytes)
    {
        var read = new RelayDatagram(Field(bytes, 0), Field(bytes, 1), Field(bytes, 2), Field(bytes, 3), Field(bytes, 4), Field(bytes, 5));
        return read.Size > 0 && read.Size == bytes.Length ? read : null;
    }

    /// <summary>Answers the part of the buffer that it has filled.</summary>
    public ReadOnlySpan<byte> Write(Span<byte> buffer)
    {
        ReadOnlySpan<int> fields = [Command, Sender, First, Second, Third, Fourth];
        for (var i = 0; i * FieldSize < Size; i++) BinaryPrimitives.WriteInt32LittleEndian(buffer[(i * FieldSize)..], EndianUtilities.Swap(fields[i]));
        return buffer[..Size];
    }

    private static int Field(ReadOnlySpan<byte> bytes, int index) =>
        bytes.Length < (index + 1) * FieldSize ? 0 : EndianUtilities.Swap(BinaryPrimitives.ReadInt32LittleEndian(bytes[(index * FieldSize)..]));
}
