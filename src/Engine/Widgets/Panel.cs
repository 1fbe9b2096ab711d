using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Holds widgets that are drawn, faded and clipped together.</summary>
public class Panel : Widget
{
    /// <summary>What hangs under it is seen and touched only inside its area.</summary>
    public bool Clips;

    /// <summary>Draws it before or behind other panels of the canvas, wherever it stands in the tree; none keeps its place there.</summary>
    public int? SortingOrder;

    /// <summary>Moves the clipped area's edges inwards (or outwards when negative).</summary>
    public Vector2 ClipMargin;

    public Area ClipArea => WorldBounds.Grown(-ClipMargin * Object.Scale);
}
