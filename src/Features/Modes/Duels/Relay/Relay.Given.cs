/*
 * Offers the enemy tables of CoopEnemies through ConnectManager, and adds byte swaps for the
 * number types besides int, all of them plain forwards.
 */
using System.Buffers.Binary;

namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class ConnectManager
{
    public static Dictionary<int, BaseEnemy> dictionaryEnemy => CoopEnemies.Met;
    public static Dictionary<int, long> dictionaryCurrentHPEnemy => CoopEnemies.Health;
    public static HashSet<int> hashSetIdDieEnemey => CoopEnemies.Dead;
}

public static partial class EndianUtilities
{
    public static ushort Swap(ushort value) => BinaryPrimitives.ReverseEndianness(value);

    public static short Swap(short value) => BinaryPrimitives.ReverseEndianness(value);

    public static uint Swap(uint value) => BinaryPrimitives.ReverseEndianness(value);

    public static ulong Swap(ulong value) => BinaryPrimitives.ReverseEndianness(value);

    /// <summary>
    /// The bits are swapped as an int and not converted as a number, so a second swap restores the
    /// value. The result in between may be any bit pattern, NaN included.
    /// </summary>
    public static float Swap(float value) => BitConverter.Int32BitsToSingle(Swap(BitConverter.SingleToInt32Bits(value)));

    public static double Swap(double value) => BitConverter.Int64BitsToDouble(Swap(BitConverter.DoubleToInt64Bits(value)));

    public static long Swap(long value) => BinaryPrimitives.ReverseEndianness(value);
}
