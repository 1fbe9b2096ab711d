using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Puts its children into equal cells, line by line, and takes the size they need.</summary>
public sealed class Grid : Widget
{
    public Vector2 Cell = new(100);

    /// <summary>From a cell's middle to its child's, for children with more below them than above.</summary>
    public Vector2 Shift;

    /// <summary>Cells in a line; 0 puts all into one.</summary>
    public int PerLine = 1;

    /// <summary>Lines run from the top down instead of from left to right.</summary>
    public bool LinesRunDown;

    /// <summary>Inactive children keep their cells.</summary>
    public bool KeepsHidden;

    /// <summary>A last line that is not full stands in the middle.</summary>
    public bool CentresLastLine;

    /// <summary>Off: only <see cref="Arrange"/> moves the children.</summary>
    public bool ArrangesItself = true;

    private readonly List<SceneObject> _shown = [];
    private Dictionary<SceneObject, Vector2>? _glidesFrom;
    private float _glided;

    /// <summary>The order into which <see cref="Arrange"/> brings the active children; equal ones keep theirs.</summary>
    public Comparison<SceneObject>? Sorting { get; set; }

    protected override void OnDisable()
    {
        base.OnDisable();
        Tweens.CompleteAll(_shown);
    }

    public void Arrange()
    {
        if (Sorting != null)
        {
            var place = 0;
            foreach (var child in Object.Children.Where(child => child.Active).Order(Comparer<SceneObject>.Create(Sorting)).ToArray())
                child.IndexInParent = place++;
        }

        PutAll();
    }

    /// <summary>Arranges, and lets the children slide from where they stand.</summary>
    public void Glide(float seconds)
    {
        Tweens.KillAll(_shown);
        (_glidesFrom, _glided) = (Object.Children.ToDictionary(child => child, child => child.LocalPosition), 0);
        Arrange();
        Tweens.To(() => _glided, share =>
        {
            _glided = share;
            PutAll();
        }, 1, seconds).Ease(Ease.OutQuad).Real().For(_shown).WhenDone(() => _glidesFrom = null);
    }

    private void PutAll()
    {
        _shown.Clear();
        for (var i = 0; i < Object.Children.Count; i++)
            if (Object.Children[i] is var child && (KeepsHidden || child.Active)) _shown.Add(child);

        var perLine = PerLine > 0 ? PerLine : Math.Max(1, _shown.Count);
        var lines = (_shown.Count + perLine - 1) / perLine;
        var across = Math.Min(perLine, _shown.Count);
        Size = Cell * (LinesRunDown ? new Vector2(lines, across) : new Vector2(across, lines));
        for (var i = 0; i < _shown.Count; i++) Put(_shown[i], i / perLine, i % perLine, Gap(i / perLine, perLine, across));
    }

    protected internal override void Measure()
    {
        if (ArrangesItself) PutAll();
    }

    private float Gap(int line, int perLine, int across) =>
        CentresLastLine ? (across - Math.Min(perLine, _shown.Count - line * perLine)) / 2f : 0;

    private void Put(SceneObject child, int line, int place, float gap)
    {
        var (column, row) = LinesRunDown ? ((float)line, place + gap) : (place + gap, line);
        var centre = new Vector2(Bounds.Min.X + (column + 0.5f) * Cell.X, Bounds.Max.Y - (row + 0.5f) * Cell.Y) + Shift;
        Table.PutCentre(child, _glidesFrom != null && _glidesFrom.TryGetValue(child, out var from) ? Maths.Lerp(from, centre, _glided) : centre);
    }
}
