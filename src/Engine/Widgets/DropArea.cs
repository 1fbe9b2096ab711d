using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Takes things that are dragged onto it.</summary>
public sealed class DropArea : Widget
{
    private static readonly List<DropArea> Open = [];

    public EventCalls Taken = new();

    /// <summary>Says no to some things; none takes all.</summary>
    public Func<DragItem, bool>? Accepts;

    /// <summary>What was dropped last.</summary>
    public DragItem? Last { get; private set; }

    internal static DropArea? At(Vector2 place, DragItem item)
    {
        for (var i = Open.Count - 1; i >= 0; i--)
            if (Open[i].IsUnder(place) && (Open[i].Accepts?.Invoke(item) ?? true)) return Open[i];
        return null;
    }

    internal void Take(DragItem item)
    {
        Last = item;
        Taken.Invoke();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Open.Add(this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Open.Remove(this);
    }
}
