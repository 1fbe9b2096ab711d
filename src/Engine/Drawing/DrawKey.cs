namespace Quorvel.Engine;

/// <summary>Packs what decides the drawing order into one number: the smaller, the further back.</summary>
public static class DrawKey
{
    /// <summary>Layer, order, then z: the smaller the z, the nearer.</summary>
    public static ulong Of(SortingLayer layer, int order, float z) => Of(layer, order, z == 0 ? Middle : ~Rising(z));

    private const uint Middle = 0x8000_8000;

    private static ulong Of(SortingLayer layer, int order, uint rest) =>
        (ulong)layer << 56 | (ulong)(uint)(Math.Clamp(order, -0x80_0000, 0x7F_FFFF) + 0x80_0000) << 32 | rest;

    // Numbers in the order of the floats they come from.
    private static uint Rising(float value)
    {
        var bits = BitConverter.SingleToUInt32Bits(value);
        return (bits & 0x8000_0000) != 0 ? ~bits : bits | 0x8000_0000;
    }
}
