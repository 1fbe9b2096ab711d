namespace Quorvel.Game.Combat;

/// <summary>The walls along the screen's edges that beams and bullets bounce off. A fight has them once a weapon asks.</summary>
public sealed class ReflectWalls : Behaviour
{
    private static ReflectWalls? _standing;

    public static void Raise()
    {
        if (!_standing.Alive()) _ = Templates.Spawn("ReflectWalls");
    }

    public static bool IsWall(SceneObject thing) => thing.Tag is BattleTags.Bound or BattleTags.BoundHorizontal;

    protected override void OnWake() => _standing = this;
}

/// <summary>Bouncing inside a rectangle by numbers alone: never off the same side twice in a row.</summary>
public struct BorderBounce
{
    public const int Bottom = 0, Top = 1, Left = 2, Right = 3;

    public int? Last;

    /// <summary>The side that a place has reached, or none.</summary>
    public readonly int? Reached(Vector2 place, Vector2 low, Vector2 high) =>
        place.Y <= low.Y && Last != Bottom ? Bottom
        : place.Y >= high.Y && Last != Top ? Top
        : place.X <= low.X && Last != Left ? Left
        : place.X >= high.X && Last != Right ? Right
        : null;

    /// <summary>Always inwards: what sets out from beyond a side is not thrown out of the field.</summary>
    public static Vector2 Mirror(Vector2 way, int side) => side switch
    {
        Bottom => way with { Y = MathF.Abs(way.Y) },
        Top => way with { Y = -MathF.Abs(way.Y) },
        Left => way with { X = MathF.Abs(way.X) },
        _ => way with { X = -MathF.Abs(way.X) },
    };
}
