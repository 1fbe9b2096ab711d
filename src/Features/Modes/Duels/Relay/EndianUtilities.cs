using System.Buffers.Binary;

namespace Quorvel.Game.Modes;

/// <summary>Turns a number's bytes round, whatever they then mean.</summary>
public static class EndianUtilities
{
    public static ushort Swap(ushort value) => BinaryPrimitives.ReverseEndianness(value);

    public static short Swap(short value) => BinaryPrimitives.ReverseEndianness(value);

    public static uint Swap(uint value) => BinaryPrimitives.ReverseEndianness(value);

    public static int Swap(int value) => BinaryPrimitives.ReverseEndianness(value);

    public static ulong Swap(ulong value) => BinaryPrimitives.ReverseEndianness(value);

    public static long Swap(long value) => BinaryPrimitives.ReverseEndianness(value);

    public static float Swap(float value) => BitConverter.Int32BitsToSingle(Swap(BitConverter.SingleToInt32Bits(value)));

    public static double Swap(double value) => BitConverter.Int64BitsToDouble(Swap(BitConverter.DoubleToInt64Bits(value)));
}
