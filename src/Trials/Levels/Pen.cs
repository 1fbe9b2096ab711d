/*
 * Turns simple figures into quads on a draw list. Paths are made of short lines and a closing dot;
 * only texts leave anything behind, in a cache of layouts, so a pen should be kept between draws.
 */
namespace Quorvel.Game.Kit;

/// <summary>Lines, dots and small texts for the level designer's views.</summary>
internal sealed class Pen
{
    /// <summary>
    /// Layouts by their wording alone, made once and used again in later draws; size and alignment
    /// come from the call that first draws the wording.
    /// </summary>
    private readonly Dictionary<string, TextLayout> _texts = [];

    public void Line(DrawList list, Vector2 from, Vector2 to, float width, Colour colour)
    {
        var side = to - from;
        // Ends closer than 0.001 have no usable direction, and normalizing a zero vector would
        // give NaN.
        if (side.LengthSquared() < 1e-6f) return;
        side = Vector2.Normalize(new Vector2(-side.Y, side.X)) * (width / 2);
        list.Free(Sprites.Plain, from - side, to - side, to + side, from + side, Vector2.Zero, Vector2.One, colour);
    }

    /// <summary>
    /// Scale is applied before shift, so shift is in the units of the view. Samples lie 0.25 apart
    /// on the unscaled line, and the loop runs until one reaches or passes the end: a length of 0.6
    /// is sampled at 0.25, 0.5 and 0.75.
    /// </summary>
    public void Path(DrawList list, PathLine line, Colour colour, float scale = 1, Vector2 shift = default, float width = 0.04f)
    {
        var last = line.At(0, out _) * scale + shift;
        for (var way = 0.25f; way < line.Length + 0.25f; way += 0.25f)
        {
            var next = line.At(way, out _) * scale + shift;
            Line(list, last, next, width, colour);
            last = next;
        }
        Dot(list, line.At(line.Length, out _) * scale + shift, width * 2, colour);
    }

    /// <summary>
    /// The square is turned by 45 degrees, so a dot appears as a diamond around its place.
    /// </summary>
    public void Dot(DrawList list, Vector2 place, float radius, Colour colour) =>
        list.Quad(Sprites.Plain, new Placement(place, 45, Vector2.One), new Vector2(radius * 2), new Vector2(0.5f), colour);

    public void Box(DrawList list, Vector2 low, Vector2 size, Colour colour) =>
        list.Quad(Sprites.Plain, new Placement(low, 0, Vector2.One), size, Vector2.Zero, colour);

    public void Text(DrawList list, string text, Vector2 place, float size, Colour colour, TextAlign align = TextAlign.Left)
    {
        if (!_texts.TryGetValue(text, out var layout))
        {
            _texts[text] = layout = new TextLayout();
            layout.Set(text, new TextStyle { FontSize = size, Align = align, Outline = size * 0.12f });
        }
        // A text lies around its middle.
        if (align == TextAlign.Left) place.X += layout.Size.X / 2;
        list.Text(layout, new Placement(place, 0, Vector2.One), colour);
    }
}
