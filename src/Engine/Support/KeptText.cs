using System.Collections.Concurrent;
using System.Globalization;

namespace Quorvel.Engine;

/// <summary>Texts of a few parts that come again and again, such as "x3": each is put together once and kept for good. Not for scores.</summary>
public static class KeptText
{
    private static readonly ConcurrentDictionary<(string, int, string), string> Numbered = [], Joined = [], Filled = [];

    public static string Of(string before, int number, string after = "") =>
        Numbered.GetOrAdd((before, number, after), key => Noted(string.Create(CultureInfo.InvariantCulture, $"{key.Item1}{key.Item2}{key.Item3}")));

    public static string Of(string first, string second) => Joined.GetOrAdd((first, 0, second), key => Noted(key.Item1 + key.Item3));

    /// <summary>The text with a number in the place of its gap.</summary>
    public static string With(string text, string gap, int number) =>
        Filled.GetOrAdd((text, number, gap), key => Noted(key.Item1.Replace(key.Item3, Of("", key.Item2))));

    private static string Noted(string text)
    {
        World.FirstUses++;
        return text;
    }
}
