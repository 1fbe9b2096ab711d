using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Puts its children one after the other, each with the room it needs: lists of uneven rows, a price beside its icon.</summary>
public sealed class Table : Widget
{
    /// <summary>Things in a row; 0 puts all into one row.</summary>
    public int Columns = 1;

    public Vector2 Gap = new(8);

    /// <summary>Where things stand in rows and columns that are larger: 0,0 bottom left, 1,1 top right.</summary>
    public Vector2 Align = new(0.5f);

    public bool KeepsHidden;
    public bool ArrangesItself = true;

    private readonly List<(SceneObject Thing, Vector2 Size)> _shown = [];
    private readonly List<float> _widths = [];
    private readonly List<float> _heights = [];

    public void Arrange()
    {
        _shown.Clear();
        for (var i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i] is var child && (KeepsHidden || child.Active)) _shown.Add((child, SizeOf(child)));

        MeasureLines(Columns > 0 ? Columns : Math.Max(1, _shown.Count));
        Size = new Vector2(Total(_widths, Gap.X), Total(_heights, Gap.Y));
        var corner = new Vector2(Bounds.Min.X, Bounds.Max.Y);
        for (var i = 0; i < _shown.Count; i++)
        {
            var (column, row) = (i % _widths.Count, i / _widths.Count);
            if (column == 0) corner.X = Bounds.Min.X;
            var room = new Vector2(_widths[column], _heights[row]);
            var free = room - _shown[i].Size;
            var low = new Vector2(corner.X, corner.Y - room.Y) + free * Align;
            PutCentre(_shown[i].Thing, low + _shown[i].Size / 2);
            corner.X += room.X + Gap.X;
            if (column == _widths.Count - 1) corner.Y -= room.Y + Gap.Y;
        }
    }

    protected internal override void Measure()
    {
        if (ArrangesItself) Arrange();
    }

    /// <summary>Moves a child so that its middle lies there, whatever its pivot.</summary>
    internal static void PutCentre(SceneObject child, Vector2 centre)
    {
        var widget = child.Get<Widget>();
        var place = widget == null ? centre : centre + (widget.Pivot - new Vector2(0.5f)) * widget.Size * child.LocalScale;
        if (child.LocalPosition != place) child.LocalPosition = place;
    }

    private static Vector2 SizeOf(SceneObject child) => child.Get<Widget>() is { } widget ? widget.Size * child.LocalScale : Vector2.Zero;

    private static float Total(List<float> lengths, float gap)
    {
        var total = gap * Math.Max(0, lengths.Count - 1);
        foreach (var length in lengths) total += length;
        return total;
    }

    private void MeasureLines(int columns)
    {
        _widths.Clear();
        _heights.Clear();
        for (var i = 0; i < _shown.Count; i++)
        {
            if (i < columns) _widths.Add(0);
            if (i % columns == 0) _heights.Add(0);
            _widths[i % columns] = MathF.Max(_widths[i % columns], _shown[i].Size.X);
            _heights[^1] = MathF.Max(_heights[^1], _shown[i].Size.Y);
        }
    }
}
