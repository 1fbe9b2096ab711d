namespace Quorvel.Game.Core;

/// <summary>A number and what it counts, put together as the language wants it.</summary>
public static class AmountText
{
    /// <summary>The text may hold the noun's forms: "%{number} {ticket|tickets}".</summary>
    public static string WithNumber(this string text, long number) => text.Replace("%{number}", $"{number:N0}");

    /// <summary>"Gems × 50", for anything that has a name: no language has to bend that name.</summary>
    public static string Of(long number, string name) => $"{name} × {number:N0}";

    /// <summary>"50/1,000".</summary>
    public static string OutOf(long number, long all) => $"{number:N0}/{all:N0}";
}
