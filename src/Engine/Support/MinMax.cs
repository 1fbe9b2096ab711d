using System.Globalization;

namespace Quorvel.Engine;

/// <summary>A setting that is rolled anew each time, such as a spark's speed.</summary>
public readonly record struct MinMax(float Min, float Max)
{
    public static implicit operator MinMax(float value) => new(value, value);

    /// <summary>Reads "0.3" or "0.3,0.6".</summary>
    public static MinMax Parse(string text)
    {
        var comma = text.IndexOf(',');
        if (comma < 0) return Number(text);
        return new MinMax(Number(text[..comma]), Number(text[(comma + 1)..]));
    }

    public float At(float share) => Min + (Max - Min) * share;

    public float Pick(Rng rng) => Min == Max ? Min : rng.Range(Min, Max);

    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
