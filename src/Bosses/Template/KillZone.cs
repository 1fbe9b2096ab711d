namespace Quorvel.Game.Bosses;

/// <summary>A place that kills outright, by the one rule for all that hurts: shields, recovery and the level's end hold against it.</summary>
public static class KillZone
{
    /// <summary>Whether the ship's hit area reaches into a circle.</summary>
    public static bool Touches(Vector2 middle, float radius) =>
        AllPlayerManager.Ship?.Object is { ActiveInTree: true } ship
            && Vector2.Distance(ship.GetInChildren<Shape>()?.ClosestPoint(middle) ?? ship.Position, middle) <= radius;

    public static void Strike() => AllPlayerManager.Ship?.Hurt(-1);
}
