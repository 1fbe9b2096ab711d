using System.Globalization;
using System.Text.RegularExpressions;

namespace Quorvel.Engine;

/// <summary>Gives a noun the form that the number before it asks for: of "12 {ticket|tickets}" stays "12 tickets".</summary>
public static partial class NumberForms
{
    /// <summary>How many forms the language tells apart: Russian has three, for 1, 2 and 5.</summary>
    public static int CountIn(string language) => language == "ru" ? 3 : 2;

    // Apart from the work, which makes an object at its start: labels ask this in the middle of a fight.
    public static string Choose(string text) => text.Contains('|') ? ChooseForms(text) : text;

    private static string ChooseForms(string text)
    {
        var language = CultureInfo.CurrentCulture.TwoLetterISOLanguageName;
        return Forms().Replace(text, forms =>
        {
            var words = forms.Groups[1].Value.Split('|');
            return words[Math.Min(FormOf(NumberBefore(text.AsSpan(0, forms.Index)), language), words.Length - 1)];
        });
    }

    private static int FormOf(long number, string language) => language switch
    {
        "ru" when number % 100 is >= 11 and <= 14 => 2,
        "ru" => (number % 10) switch { 1 => 0, 2 or 3 or 4 => 1, _ => 2 },
        "fr" or "pt" => number < 2 ? 0 : 1,
        _ => number == 1 ? 0 : 1,
    };

    /// <summary>
    /// The last number of a text, whatever groups its digits and stands behind it. Without one it is many, and so are thousands, as in "2.1K".
    /// </summary>
    private static long NumberBefore(ReadOnlySpan<char> text)
    {
        var found = LastNumber().Match(TextLayout.Strip(text.ToString()));
        return found.Success && !found.Groups[1].Success
            && long.TryParse(string.Concat(found.Value.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out var number) ? number : long.MaxValue;
    }

    [GeneratedRegex(@"\{([^{}|]*(?:\|[^{}|]*)+)\}")]
    private static partial Regex Forms();

    [GeneratedRegex(@"(?:\d{1,3}(?:[.,'’\s]\d{3})+|\d+)([KM]\b)?(?=\D*$)")]
    private static partial Regex LastNumber();
}
