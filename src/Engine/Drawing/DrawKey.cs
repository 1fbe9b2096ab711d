namespace Quorvel.Engine;

/// <summary>Packs what decides the drawing order into one number: the smaller, the further back.</summary>
public static class DrawKey
{
    /// <summary>Layer, order, then z: the smaller the z, the nearer.</summary>
    public static ulong Of(SortingLayer layer, int order, float z) => Of(layer, order, z == 0 ? Middle : ~Rising(z));

    /// <summary>Layer, order, then the panel's depth and the widget's.</summary>
    public static ulong Of(SortingLayer layer, int order, int panelDepth, int depth) => Of(layer, order, Half(panelDepth) << 16 | Half(depth));

    public static SortingLayer LayerOf(ulong key) => (SortingLayer)(key >> 56);

    private const uint Middle = 0x8000_8000;

    private static ulong Of(SortingLayer layer, int order, uint rest) =>
        (ulong)layer << 56 | (ulong)(uint)(Math.Clamp(order, -0x80_0000, 0x7F_FFFF) + 0x80_0000) << 32 | rest;

    private static uint Half(int depth) => (uint)(Math.Clamp(depth, -0x8000, 0x7FFF) + 0x8000);

    // Numbers in the order of the floats they come from.
    private static uint Rising(float value)
    {
        var bits = BitConverter.SingleToUInt32Bits(value);
        return (bits & 0x8000_0000) != 0 ? ~bits : bits | 0x8000_0000;
    }
}
