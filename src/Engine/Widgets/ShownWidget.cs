namespace Quorvel.Engine;

/// <summary>A widget as it is drawn: how opaque with all that it hangs under, and the area of the world that it is clipped to.</summary>
public readonly record struct ShownWidget(Widget Widget, float Alpha, Area Clip)
{
    /// <summary>It keeps fingers from what lies behind it.</summary>
    public bool TakesTouches => Widget.TakesTouches && Alpha > 0.005f;

    /// <summary>A finger here lands on it, unless something in front takes it.</summary>
    public bool IsTouchedAt(System.Numerics.Vector2 world) => TakesTouches && Clip.Holds(world) && Widget.IsUnder(world);
}
