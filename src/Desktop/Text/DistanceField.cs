namespace Quorvel.Desktop;

/// <summary>Turns a drawn letter into distances from its edge: half grey on the edge, brighter inside.</summary>
internal static class DistanceField
{
    private const float Far = 1e10f;

    public static void Write(byte[] coverage, int width, int height, int reach, Span<byte> into, int stride)
    {
        var outside = new float[width * height];
        var inside = new float[width * height];
        for (var i = 0; i < coverage.Length; i++)
        {
            // A half covered pixel lies on the edge; others are off it by what they lack.
            var share = coverage[i] / 255f;
            outside[i] = share >= 1 ? 0 : share <= 0 ? Far : MathF.Pow(MathF.Max(0, 0.5f - share), 2);
            inside[i] = share >= 1 ? Far : share <= 0 ? 0 : MathF.Pow(MathF.Max(0, share - 0.5f), 2);
        }
        Spread(outside, width, height);
        Spread(inside, width, height);
        for (var y = 0; y < height; y++)
            for (var x = 0; x < width; x++)
            {
                var distance = MathF.Sqrt(outside[y * width + x]) - MathF.Sqrt(inside[y * width + x]);
                into[y * stride + x] = (byte)Math.Clamp((0.5f - distance / (2 * reach)) * 255 + 0.5f, 0, 255);
            }
    }

    private static void Spread(float[] field, int width, int height)
    {
        var longest = Math.Max(width, height);
        var (line, parabola, start) = (new float[longest], new int[longest], new float[longest + 1]);
        for (var x = 0; x < width; x++) SpreadLine(field, x, width, height, line, parabola, start);
        for (var y = 0; y < height; y++) SpreadLine(field, y * width, 1, width, line, parabola, start);
    }

    /// <summary>Squared distances along one line: the lowest of the parabolas that stand on its pixels.</summary>
    private static void SpreadLine(float[] field, int offset, int step, int count, float[] line, int[] parabola, float[] start)
    {
        for (var i = 0; i < count; i++) line[i] = field[offset + i * step];
        var last = 0;
        (parabola[0], start[0], start[1]) = (0, -Far, Far);
        for (var i = 1; i < count; i++)
        {
            float crossing;
            do
            {
                var other = parabola[last];
                crossing = (line[i] - line[other] + i * i - other * other) / (2 * (i - other));
            }
            while (crossing <= start[last] && --last >= 0);
            last++;
            (parabola[last], start[last], start[last + 1]) = (i, crossing, Far);
        }
        for (int i = 0, at = 0; i < count; i++)
        {
            while (start[at + 1] < i) at++;
            var distance = i - parabola[at];
            field[offset + i * step] = line[parabola[at]] + distance * distance;
        }
    }
}
