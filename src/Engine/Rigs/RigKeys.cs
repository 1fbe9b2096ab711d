using System.Globalization;
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Values at moments of an animation; between two of them an ease leads from one to the next.</summary>
internal sealed class RigKeys<T>(float[] times, T[] values, Ease ease, Func<T, T, float, T> between)
{
    public T At(float time)
    {
        if (time <= times[0]) return values[0];
        for (var i = 1; i < times.Length; i++)
            if (time < times[i]) return between(values[i - 1], values[i], ease.At((time - times[i - 1]) / (times[i] - times[i - 1])));
        return values[^1];
    }
}

internal static class RigKeys
{
    /// <summary>Reads "0:0,0 0.5:0,10": time, colon, value.</summary>
    public static RigKeys<T> Read<T>(string text, Ease ease, Func<string, T> parse, Func<T, T, float, T> between)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length == 0) throw new FormatException("no keys: write time:value, parted by blanks");
        var (times, values) = (new float[parts.Length], new T[parts.Length]);
        for (var i = 0; i < parts.Length; i++)
        {
            var colon = parts[i].IndexOf(':');
            if (colon < 0 || !float.TryParse(parts[i].AsSpan(0, colon), CultureInfo.InvariantCulture, out times[i]))
                throw new FormatException($"\"{parts[i]}\" is no key: write time:value");
            if (i > 0 && times[i] <= times[i - 1]) throw new FormatException($"the key at {times[i]} comes after a later one");
            values[i] = parse(parts[i][(colon + 1)..]);
        }
        return new RigKeys<T>(times, values, ease, between);
    }

    public static float Between(float a, float b, float share) => a + (b - a) * share;

    public static Vector2 Between(Vector2 a, Vector2 b, float share) => a + (b - a) * share;

    /// <summary>For what cannot be mixed, such as pictures: the earlier one until the next key.</summary>
    public static T Step<T>(T a, T b, float share) => share < 1 ? a : b;
}
