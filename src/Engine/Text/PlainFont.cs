/*
 * Gives a layout widths to work with by pairing one shared blank glyph with a rough advance for
 * each character, as a share of the font size.
 */
namespace Quorvel.Engine;

/// <summary>Measures texts about right and draws nothing: for tests and runs without a window.</summary>
public sealed class PlainFont : IFont
{
    private static readonly Glyph Blank = new();

    public float Ascent => 0.9f;

    public float Descent => 0.3f;

    public void Shape(ReadOnlySpan<char> text, List<ShapedGlyph> into)
    {
        // A surrogate pair yields one glyph, at the index of its first half.
        for (var i = 0; i < text.Length; i++)
            if (!char.IsLowSurrogate(text[i])) into.Add(new ShapedGlyph(Blank, WidthOf(text[i]), default, i));
    }

    private static float WidthOf(char letter) => letter switch
    {
        >= '\u2E80' => 1,
        ' ' or '.' or ',' or ':' or 'i' or 'l' or 'j' or '!' or '\'' => 0.3f,
        'm' or 'w' or 'M' or 'W' => 0.9f,
        >= 'A' and <= 'Z' => 0.68f,
        _ => 0.58f,
    };
}
