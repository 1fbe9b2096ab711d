using System.Numerics;

namespace Quorvel.Engine;

public sealed partial class DrawList
{
    // On a glyph's page half grey is the edge; bold letters begin a little further out.
    private const float Edge = 0.5f;
    private const float BoldShare = 0.03f;
    private const float Slant = 0.2f;

    // An outline ends a little before the glyph's page does, or its soft rim becomes a box around a small letter.
    private const float WidestOutline = 0.09f;

    /// <summary>A text whose box has its middle on the place; only its first letters, if one says how many.</summary>
    public void Text(TextLayout text, in Placement at, Colour tint, int lettersShown = int.MaxValue)
    {
        ref readonly var style = ref text.Style;
        var outline = style.Outline / text.FontSize;
        if (style.Shadow != default)
            Letters(text, at.Moved(style.Shadow), outline, style.ShadowColour.WithAlpha(style.ShadowColour.A * tint.A), isFace: false, lettersShown);
        if (outline > 0) Letters(text, at, outline, style.OutlineColour.WithAlpha(style.OutlineColour.A * tint.A), isFace: false, lettersShown);
        Letters(text, at, 0, tint, isFace: true, lettersShown);
    }

    private void Letters(TextLayout text, in Placement at, float grown, Colour tint, bool isFace, int lettersShown)
    {
        var size = text.FontSize;
        var (outline, height) = (text.Style.OutlineColour, size * at.AxisY.Length() * View.CanvasPerUnit);
        var colour = Faded(isFace ? Legibility.Of(tint, outline, height) : tint);
        var origin = at.Origin;
        foreach (ref readonly var letter in text.Letters)
        {
            if (letter.Index >= lettersShown) continue;
            if (letter.Mark.Underlined && text.Underline is { Page: not null } line)
                Underline(letter, line, size, at, grown, isFace ? ColourOf(letter.Mark) : colour);
            if (letter.Glyph.Page is not { } page) continue;
            var (min, max) = (letter.Place + letter.Glyph.Min * size, letter.Place + letter.Glyph.Max * size);
            var (low, high) = letter.Mark.Italic ? (letter.Glyph.Min.Y * size * Slant, letter.Glyph.Max.Y * size * Slant) : (0, 0);
            var (a, b) = (origin + at.AxisX * (min.X + low) + at.AxisY * min.Y, origin + at.AxisX * (max.X + low) + at.AxisY * min.Y);
            var (c, d) = (origin + at.AxisX * (max.X + high) + at.AxisY * max.Y, origin + at.AxisX * (min.X + high) + at.AxisY * max.Y);
            if (IsOutside(a, b, c, d)) continue;
            var edge = EdgeOf(grown + (letter.Mark.Bold ? BoldShare : 0));
            Join(page, isGlyph: true);
            var (start, end) = (letter.Glyph.UvStart, letter.Glyph.UvEnd);
            Add(a, b, c, d, new(start.X, end.Y), end, new(end.X, start.Y), start, isFace ? ColourOf(letter.Mark) : colour, edge << 24);
        }

        uint ColourOf(in TextLayout.Mark mark)
        {
            if (!mark.HasColour) return colour;
            var own = new Colour((mark.Colour & 255) / 255f, (mark.Colour >> 8 & 255) / 255f, (mark.Colour >> 16 & 255) / 255f, (mark.Colour >> 24) / 255f);
            return Faded(Legibility.Of(mark.IsExact ? own.WithAlpha(own.A * tint.A) : own * tint, outline, height));
        }
    }

    /// <summary>From this letter to the next, so that a line has no gaps.</summary>
    private void Underline(in TextLayout.Letter letter, Glyph line, float size, in Placement at, float grown, uint colour)
    {
        var (left, right) = (at.Origin + at.AxisX * letter.Place.X, at.Origin + at.AxisX * (letter.Place.X + letter.Advance));
        var (low, high) = (at.AxisY * (letter.Place.Y + line.Min.Y * size), at.AxisY * (letter.Place.Y + line.Max.Y * size));
        if (IsOutside(left + low, right + low, right + high, left + high)) return;
        var (middle, top, bottom) = ((line.UvStart.X + line.UvEnd.X) / 2, line.UvStart.Y, line.UvEnd.Y);
        Join(line.Page!, isGlyph: true);
        Add(left + low, right + low, right + high, left + high, new(middle, bottom), new(middle, bottom), new(middle, top), new(middle, top), colour,
            EdgeOf(grown) << 24);
    }

    private static uint EdgeOf(float share) => (uint)(Math.Clamp(Edge - share / Fonts.Spread * Edge, WidestOutline, 0.996f) * 255);
}
