using System.Numerics;

namespace Quorvel.Engine;

/// <summary>What can be seen: 9 by 16 units of the world, 720 by 1280 of the interface, both from the middle, y up.</summary>
public static class View
{
    public const float Width = 9;
    public const float Height = 16;
    public const float CanvasWidth = 720;
    public const float CanvasHeight = 1280;
    public const float CanvasPerUnit = CanvasWidth / Width;

    /// <summary>What game code is told the screen measures.</summary>
    public static Vector2 ScreenSize { get; } = new(1080, 1920);

    /// <summary>Moves all that is shown, the interface too, by so many of its units.</summary>
    public static Vector2 Tremor { get; set; }

    public static bool Holds(Vector2 place, float margin = 0) =>
        MathF.Abs(place.X) <= Width / 2 + margin && MathF.Abs(place.Y) <= Height / 2 + margin;
}
