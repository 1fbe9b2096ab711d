namespace Quorvel.Desktop;

/// <summary>Turns a drawn letter into distances from its edge: half grey on the edge, brighter inside.</summary>
internal static class DistanceField
{
    /// <summary>
    /// The drawing is so many times as wide and high as what is written of it, or the edges of large words would be wavy. An odd number: one of its pixels lies
    /// in the middle of each written one.
    /// </summary>
    public const int Fine = 3;

    private const float Far = 1e5f;

    /// <summary>How far a pixel is off the letter, by how much of it is covered: a half covered one lies on the edge.</summary>
    private static readonly float[] OffEdge = [.. Enumerable.Range(0, 256).Select(covered => covered == 0 ? Far : MathF.Max(0, 0.5f - covered / 255f))];

    public static void Write(byte[] coverage, int width, int height, int reach, Span<byte> into, int stride)
    {
        var wide = width * Fine;
        var (letter, ground) = (UpAndDown(coverage, wide, height, inverted: 0), UpAndDown(coverage, wide, height, inverted: 255));
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var middle = x * Fine + Fine / 2;
                var isInside = coverage[(y * Fine + Fine / 2) * wide + middle] > 127;
                var distance = Nearest((isInside ? ground : letter).AsSpan(y * wide, wide), middle, reach * Fine) / Fine;
                into[y * stride + x] = (byte)Math.Clamp((0.5f - (isInside ? -distance : distance) / (2 * reach)) * 255 + 0.5f, 0, 255);
            }
    }

    /// <summary>For each row that is written: how far above or below each place the letter is; inverted, the ground.</summary>
    private static float[] UpAndDown(byte[] coverage, int wide, int height, int inverted)
    {
        var (rows, off) = (new float[wide * height], new float[wide]);
        Array.Fill(off, Far);
        for (var y = 0; y < height * Fine; y++)
        {
            Step(coverage.AsSpan(y * wide, wide), inverted, off);
            if (y % Fine == Fine / 2) off.CopyTo(rows, y / Fine * wide);
        }
        Array.Fill(off, Far);
        for (var y = height * Fine - 1; y >= 0; y--)
        {
            Step(coverage.AsSpan(y * wide, wide), inverted, off);
            if (y % Fine != Fine / 2) continue;
            var row = rows.AsSpan(y / Fine * wide, wide);
            for (var x = 0; x < row.Length; x++) row[x] = MathF.Min(row[x], off[x]);
        }
        return rows;
    }

    private static void Step(ReadOnlySpan<byte> line, int inverted, Span<float> off)
    {
        ReadOnlySpan<float> edge = OffEdge;
        for (var x = 0; x < line.Length && x < off.Length; x++)
        {
            var (further, here) = (off[x] + 1, edge[line[x] ^ inverted]);
            off[x] = further < here ? further : here;
        }
    }

    private static float Nearest(ReadOnlySpan<float> row, int at, int reach)
    {
        var square = row[at] * row[at];
        for (var away = 1; away <= reach && away * away < square; away++)
        {
            if (at >= away) square = MathF.Min(square, row[at - away] * row[at - away] + away * away);
            if (at + away < row.Length) square = MathF.Min(square, row[at + away] * row[at + away] + away * away);
        }
        return MathF.Sqrt(square);
    }
}
