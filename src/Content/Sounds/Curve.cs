using System.Globalization;

namespace Quorvel.Content.Sounds;

/// <summary>How a curve gets from one of its points to the next.</summary>
public enum CurveShape
{
    Straight,

    /// <summary>Equal steps sound equal: for frequencies.</summary>
    Ratio,

    /// <summary>Rises straight, falls fast at first: how struck things ring.</summary>
    Fade,
}

/// <summary>A value that moves over time, written as "0 1@0.01 0@0.4": the start, then value@second.</summary>
public sealed class Curve
{
    private readonly float[] _seconds;
    private readonly float[] _values;
    private readonly CurveShape _shape;

    private Curve(float[] seconds, float[] values, CurveShape shape) => (_seconds, _values, _shape) = (seconds, values, shape);

    /// <summary>The time of the last point; the value stays as it is from there on.</summary>
    public float End => _seconds[^1];

    public float Last => _values[^1];

    public static Curve Parse(string text, CurveShape shape)
    {
        var points = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (points.Length == 0) throw new FormatException("An empty curve.");
        var seconds = new float[points.Length];
        var values = new float[points.Length];
        for (var i = 0; i < points.Length; i++)
        {
            var at = points[i].IndexOf('@');
            values[i] = Number(at < 0 ? points[i] : points[i][..at]);
            if (at < 0 != (i == 0)) throw new FormatException($"\"{text}\" is no curve: write \"start value@second value@second\".");
            if (at >= 0) seconds[i] = Number(points[i][(at + 1)..]);
            if (i > 0 && seconds[i] <= seconds[i - 1]) throw new FormatException($"The times of \"{text}\" must grow.");
            if (shape == CurveShape.Ratio && values[i] <= 0) throw new FormatException($"\"{text}\" must stay above 0.");
        }
        return new Curve(seconds, values, shape);
    }

    public float At(float second)
    {
        if (second >= End) return Last;
        var i = 1;
        while (_seconds[i] <= second) i++;
        var (from, to) = (_values[i - 1], _values[i]);
        var x = Math.Max(0, (second - _seconds[i - 1]) / (_seconds[i] - _seconds[i - 1]));
        return _shape switch
        {
            CurveShape.Ratio => from * MathF.Pow(to / from, x),
            CurveShape.Fade when to < from => to + (from - to) * FallingPart(x),
            _ => from + (to - from) * x,
        };
    }

    // An exponential fall, bent so that it really arrives.
    private static float FallingPart(float x)
    {
        const float Steepness = 5;
        var end = MathF.Exp(-Steepness);
        return (MathF.Exp(-Steepness * x) - end) / (1 - end);
    }

    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
