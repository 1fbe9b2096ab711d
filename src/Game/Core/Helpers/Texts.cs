namespace Quorvel.Game.Core;

/// <summary>Forms of numbers and words that no language changes.</summary>
public static class Texts
{
    private static readonly (int Value, string Letters)[] Romans =
    [
        (1000, "M"), (900, "CM"), (500, "D"), (400, "CD"), (100, "C"), (90, "XC"), (50, "L"), (40, "XL"), (10, "X"), (9, "IX"), (5, "V"), (4, "IV"), (1, "I"),
    ];

    /// <summary>1 to 3999.</summary>
    public static string Roman(int number)
    {
        if (number is < 1 or > 3999) return "Invalid number";
        var text = "";
        foreach (var (value, letters) in Romans)
            for (; number >= value; number -= value) text += letters;
        return text;
    }

    /// <summary>The first letters of a text, or all of a shorter one.</summary>
    public static string First(string text, int letters) => text[..Math.Clamp(letters, 0, text.Length)];

    /// <param name="text">The text.</param>
    /// <param name="colour">Six hex digits.</param>
    public static string Coloured(string text, string colour) => $"[{colour}]{text}[-]";
}
