using System.Globalization;

namespace Quorvel.Game.Core;

/// <summary>Reads the data text of a reward. An empty one means the usual; a broken one is a FormatException.</summary>
public static class RewardData
{
    public static int Number(string? data) => TryNumber(data, out var number) ? number : throw new FormatException($"\"{data}\" is no number");

    /// <summary>A range of amounts that was drawn already says nothing more.</summary>
    public static int Number(string? data, int usual) => string.IsNullOrWhiteSpace(data) || Range(data, '-') != null ? usual : Number(data);

    /// <summary>An engine box's star: one, or drawn from a range such as "2:4".</summary>
    public static int Star(string? data)
    {
        var star = Range(data, ':') is var (least, most) ? Rng.Play.Range(least, most + 1) : Number(data, 1);
        return star >= 0 ? Math.Max(1, star) : throw new FormatException($"\"{data}\" is no star");
    }

    /// <summary>An amount of 0 with a text such as "100-200" is drawn from it; none for every other reward.</summary>
    public static int? DrawAmount(int amount, string? data)
    {
        // A portrait with the number 0 that is kept for good says "-1".
        if (amount != 0 || data?.Contains('-') != true || TryNumber(data, out _)) return null;
        return Range(data, '-') is var (least, most) ? Rng.Play.Range(least, most + 1) : throw new FormatException($"\"{data}\" is no range");
    }

    private static (int Least, int Most)? Range(string? data, char between) =>
        data?.Split(between) is [var low, var high, ..] && TryNumber(low, out var least) && TryNumber(high, out var most) && least <= most
            ? (least, most) : null;

    private static bool TryNumber(string? text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
}
