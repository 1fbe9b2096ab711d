/*
 * Holds keys of time and value and gives a smooth value for any time between them. At finds the
 * two keys around the time, takes a slope at each from Slope and blends them with Hermite. Parse
 * builds the same curve from text.
 */
using System.Globalization;

namespace Quorvel.Engine;

/// <summary>A drawn curve: smooth through its keys, level before the first and after the last.</summary>
public sealed class Curve
{
    /// <summary>
    /// Must rise in time, since At scans from the front and stops at the first later key.
    /// </summary>
    private readonly (float Time, float Value)[] _keys;

    public Curve(params (float Time, float Value)[] keys) => _keys = keys;

    /// <summary>
    /// The time of the last key, not the distance from the first: keys at 1 and 3 give 3.
    /// </summary>
    public float Length => _keys.Length == 0 ? 0 : _keys[^1].Time;

    /// <summary>Reads "0:0 0.5:1.2 1:1".</summary>
    public static Curve Parse(string text)
    {
        var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        return new Curve(Array.ConvertAll(keys, key =>
        {
            var colon = key.IndexOf(':');
            // The invariant culture keeps the dot as decimal sign on every machine.
            return (float.Parse(key[..colon], CultureInfo.InvariantCulture), float.Parse(key[(colon + 1)..], CultureInfo.InvariantCulture));
        }));
    }

    public float At(float time)
    {
        if (_keys.Length == 0) return 0;
        if (time <= _keys[0].Time) return _keys[0].Value;
        for (var i = 1; i < _keys.Length; i++)
        {
            if (time >= _keys[i].Time) continue;
            var (a, b) = (_keys[i - 1], _keys[i]);
            var span = b.Time - a.Time;
            var t = (time - a.Time) / span;
            // Slopes are per unit of time, but t runs from 0 to 1 across the span, hence the
            // factor.
            return Hermite(a.Value, Slope(i - 1) * span, b.Value, Slope(i) * span, t);
        }
        return _keys[^1].Value;
    }

    // Flat at turning points, so that the curve never runs past its keys.
    private float Slope(int key)
    {
        if (key == 0 || key == _keys.Length - 1) return 0;
        var before = (_keys[key].Value - _keys[key - 1].Value) / (_keys[key].Time - _keys[key - 1].Time);
        var after = (_keys[key + 1].Value - _keys[key].Value) / (_keys[key + 1].Time - _keys[key].Time);
        // The harmonic mean leans to the flatter side: slopes 1 and 3 give 6 / 4 = 1.5, not 2.
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    private static float Hermite(float a, float slopeA, float b, float slopeB, float t)
    {
        var (t2, t3) = (t * t, t * t * t);
        return a * (2 * t3 - 3 * t2 + 1) + slopeA * (t3 - 2 * t2 + t) + b * (3 * t2 - 2 * t3) + slopeB * (t3 - t2);
    }
}
