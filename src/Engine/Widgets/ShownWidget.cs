namespace Quorvel.Engine;

/// <summary>A widget as it is drawn: how opaque with all that it hangs under, and the area of the world that it is clipped to.</summary>
public readonly record struct ShownWidget(Widget Widget, float Alpha, Area Clip);
