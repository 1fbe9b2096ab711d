using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A widget as it is drawn: how opaque with all that it hangs under, and the area of the world that it is clipped to.</summary>
public readonly record struct ShownWidget(Widget Widget, float Alpha, Area Clip)
{
    /// <summary>It keeps fingers from what lies behind it.</summary>
    public bool TakesTouches => Widget.TakesTouches && Alpha > 0.005f;

    /// <summary>What a finger here touches of these, which stand from the back to the front.</summary>
    public static Widget? TouchedAt(Vector2 world, List<ShownWidget> shown)
    {
        Widget? near = null;
        for (var i = shown.Count - 1; i >= 0; i--)
        {
            if (!shown[i].IsTouchedAt(world)) continue;
            // Small buttons take fingers that land beside them, but not those of the next row.
            var widget = shown[i].Widget;
            if (widget.Bounds.Holds(widget.Object.ToLocal(world))) return near == null || shown[i].IsBeside(near) ? widget : near;
            near ??= widget;
        }
        return near;
    }

    private bool IsTouchedAt(Vector2 world) => TakesTouches && Clip.Holds(world) && Widget.IsUnder(world);

    private bool IsBeside(Widget near) => Widget is Button && Widget.WorldBounds.And(Clip).And(near.WorldBounds).IsEmpty;
}
