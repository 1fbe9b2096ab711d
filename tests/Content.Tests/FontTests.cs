/*
 * Reads the texts of one language at a time and looks up each letter in the shipped font, so that
 * a text with a missing glyph fails the test.
 */
using SkiaSharp;

namespace Quorvel.Content.Tests;

public sealed class FontTests
{
    /// <summary>Chinese, Korean and Thai are written with the machine's own fonts.</summary>
    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    [InlineData("es")]
    [InlineData("fr")]
    [InlineData("id")]
    [InlineData("it")]
    [InlineData("ja")]
    [InlineData("pt")]
    [InlineData("ru")]
    [InlineData("tr")]
    [InlineData("vi")]
    public void The_shipped_font_has_every_letter_of(string language)
    {
        // Single also fails if a second font file is added.
        using var typeface = SKTypeface.FromFile(Directory.GetFiles(ContentFile("fonts"), "*.ttf").Single());
        using var font = new SKFont(typeface);

        // Runes keep a letter made of two chars whole.
        var letters = File.ReadAllText(ContentFile("texts", language + ".csv")).EnumerateRunes().Distinct();

        // Line breaks and other control characters need no glyph.
        Assert.Empty(letters.Where(letter => letter.Value >= ' ' && !font.ContainsGlyph(letter.Value)).Select(letter => letter.ToString()));
    }

    private static string ContentFile(params string[] names)
    {
        // Climbs from the test's folder to the first one that holds content/fonts.
        var folder = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(folder, "content", "fonts"))) folder = Path.GetDirectoryName(folder)!;
        return Path.Combine([folder, "content", .. names]);
    }
}
