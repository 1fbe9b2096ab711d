using System.Buffers.Binary;

namespace Quorvel.Game.Modes;

/// <summary>Turns a number's bytes round, whatever they then mean.</summary>
public static partial class EndianUtilities
{
    public static int Swap(int value) => BinaryPrimitives.ReverseEndianness(value);
}
