using System.Numerics;

namespace Quorvel.Engine;

/// <summary>What is seen of a field's text, its caret and its selection.</summary>
public sealed partial class TextInput
{
    private const float CaretWidth = 3;

    private static readonly Colour Selected = new(0.25f, 0.55f, 1, 0.75f), CaretColour = new(1, 0.8f, 0.25f);

    private int _firstShown, _endShown;
    private bool _isShown;
    private double _movedAt;

    /// <summary>Its label calls this before it draws the letters.</summary>
    internal void DrawSelection(DrawList list, Label label)
    {
        if (_anchor == _caret) return;
        foreach (var area in label.Arranged().AreasOf(Selection.Start - _firstShown, Selection.End - _firstShown)) DrawBox(list, label, area, Selected);
    }

    /// <summary>And this after them, or their outlines would hide it.</summary>
    internal void DrawCaret(DrawList list, Label label)
    {
        if ((Time.RealNow - _movedAt) % 1 >= 0.5) return;
        var layout = label.Arranged();
        var place = layout.PlaceBefore(_caret - _firstShown);
        // Spaces at a line's end reach beyond its box.
        DrawBox(list, label, Area.Around(place with { X = MathF.Min(place.X, label.Size.X / 2) }, new Vector2(CaretWidth, layout.CaretHeight)), CaretColour);
    }

    private static void DrawBox(DrawList list, Label label, Area area, Colour colour) =>
        list.Quad(Sprites.Find(""), new Placement(label.Object.ToWorld(label.Bounds.Centre + area.Centre), label.Object.Rotation, label.Object.Scale),
            area.Size, new Vector2(0.5f), colour);

    private void ShowText()
    {
        if (Hint.Alive()) Hint.Active = _text.Length == 0 && Typing != this;
        if (_isShown || !TypedLabel.Alive()) return;
        (_firstShown, _endShown) = TypedLabel.Fit == TextFit.Cut ? PieceAroundCaret(TypedLabel) : (0, _text.Length);
        TypedLabel.PlainText = _text[_firstShown.._endShown];
        _isShown = true;
    }

    /// <summary>A label that would cut the text shows a piece of it instead, which moves only as far as the caret pushes it.</summary>
    private (int First, int End) PieceAroundCaret(Label label)
    {
        var stops = Stops();
        var (least, most) = (FirstThatFits(_caret), Math.Min(_caret, FirstThatFits(_text.Length)));
        var first = Math.Max(least, stops.LastOrDefault(stop => stop <= Math.Min(_firstShown, most)));
        return (first, stops[Math.Max(0, CountWhile(stop => stop <= first || Fits(first, stop)) - 1)]);

        int FirstThatFits(int end) => stops[CountWhile(stop => stop < end && !Fits(stop, end))];

        bool Fits(int start, int end)
        {
            label.PlainText = _text[start..end];
            return !label.IsCut;
        }

        int CountWhile(Func<int, bool> holds)
        {
            var (low, high) = (0, stops.Length);
            while (low < high)
            {
                var middle = (low + high) / 2;
                (low, high) = holds(stops[middle]) ? (middle + 1, high) : (low, middle);
            }
            return low;
        }
    }

    /// <summary>Beside the label it is one further than what is shown, so that a drag moves a long text on.</summary>
    private int IndexAt(Vector2 world)
    {
        if (!TypedLabel.Alive()) return _text.Length;
        ShowText();
        var place = TypedLabel.Object.ToLocal(world) - TypedLabel.Bounds.Centre;
        if (place.X < -TypedLabel.Size.X / 2 && _firstShown > 0) return Stops().Last(stop => stop < _firstShown);
        if (place.X > TypedLabel.Size.X / 2 && _endShown < _text.Length) return Stops().First(stop => stop > _endShown);
        return StopNear(TypedLabel.Arranged(), place);
    }

    private int IndexLinesAway(int linesUp)
    {
        if (!TypedLabel.Alive()) return _caret;
        ShowText();
        var layout = TypedLabel.Arranged();
        return StopNear(layout, layout.PlaceBefore(_caret - _firstShown) + new Vector2(0, linesUp * layout.CaretHeight));
    }

    private int StopNear(TextLayout layout, Vector2 place)
    {
        var index = _firstShown + layout.IndexAt(place);
        return Stops().FirstOrDefault(stop => stop >= index, _text.Length);
    }
}
