using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A drawn letter. Lengths are in shares of the letter's size, y up from the writing line.</summary>
public sealed class Glyph
{
    /// <summary>None for what leaves no mark, such as a space.</summary>
    public TexturePage? Page { get; init; }
    public Vector2 UvStart { get; init; }
    public Vector2 UvEnd { get; init; }
    public Vector2 Min { get; init; }
    public Vector2 Max { get; init; }
}

/// <summary>A letter in its row: how far the next one is, and which character of the text it came from.</summary>
public readonly record struct ShapedGlyph(Glyph Glyph, float Advance, Vector2 Offset, int Character);

/// <summary>Turns characters into letters. The window brings the real one; without a window a plain one measures.</summary>
public interface IFont
{
    float Ascent { get; }
    float Descent { get; }

    /// <summary>Adds the letters of a text that holds no markup and no line break, in the order in which they are read.</summary>
    void Shape(ReadOnlySpan<char> text, List<ShapedGlyph> into);

    /// <summary>False when a letter of the text would be an empty box.</summary>
    bool Has(string letters) => true;
}

/// <summary>The font that all texts are written in.</summary>
public static class Fonts
{
    /// <summary>How thick a glyph's page lets outlines be, in shares of the letter's size.</summary>
    public const float Spread = 1 / 6f;

    public static IFont Current { get; set; } = new PlainFont();
}
