using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Between characters and places, for a caret. Places are around the middle of the box, at half the height of their line.</summary>
public sealed partial class TextLayout
{
    internal float CaretHeight => LineHeight(FontSize);

    private float MiddleAboveBaseline => (_font!.Ascent - _font.Descent) * FontSize / 2;

    /// <summary>Where a caret stands before this character of the text.</summary>
    internal Vector2 PlaceBefore(int index)
    {
        if (_letterCount == 0)
            return new Vector2(_style.Box.X * _style.Align switch { TextAlign.Left => -0.5f, TextAlign.Right => 0.5f, _ => 0 },
                MathF.Max(0, _style.Box.Y - CaretHeight) * (_style.Height - 0.5f));
        foreach (ref readonly var letter in Letters)
            if (letter.Index >= index) return letter.Start + new Vector2(0, MiddleAboveBaseline);
        return Last.End + new Vector2(0, MiddleAboveBaseline);
    }

    /// <summary>The gap between two characters that is nearest to a place, in the nearest line.</summary>
    internal int IndexAt(Vector2 place)
    {
        var (found, least) = (_plainLength, Distance(PlaceBefore(_plainLength)));
        foreach (ref readonly var letter in Letters)
        {
            var distance = Distance(letter.Start + new Vector2(0, MiddleAboveBaseline));
            if (distance.CompareTo(least) < 0) (found, least) = (letter.Index, distance);
        }
        return found;

        (float, float) Distance(Vector2 gap) => (MathF.Abs(gap.Y - place.Y), MathF.Abs(gap.X - place.X));
    }

    /// <summary>What the characters from one up to another cover, a line at a time.</summary>
    internal IEnumerable<Area> AreasOf(int start, int end) => _letters.Take(_letterCount)
        .Where(letter => letter.Index >= start && letter.Index < end)
        .GroupBy(letter => letter.Place.Y + MiddleAboveBaseline)
        .Select(line => new Area(new(line.Min(letter => letter.Place.X), line.Key - CaretHeight / 2),
            new(line.Max(letter => letter.Place.X + letter.Advance), line.Key + CaretHeight / 2)));
}
