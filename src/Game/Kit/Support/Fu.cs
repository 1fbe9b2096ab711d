namespace Quorvel.Game.Kit;

/// <summary>Small sums that enemies, turns and bullets share.</summary>
public static partial class Fu
{
    public static Vector2 MoveTowards(Vector2 from, Vector2 to, float step) =>
        Vector2.Distance(from, to) <= step ? to : from + Vector2.Normalize(to - from) * step;

    public static Vector2 RotateVector2(Vector2 v, float degrees) => Angles.Turn(v, degrees);

    /// <summary>The rotation whose up side points along the direction.</summary>
    public static float LookAt2D(Vector2 direction, float offset = 0) => Angles.Of(direction) - 90 - offset;

    /// <summary>A sort key for shuffling.</summary>
    public static int RandomInt() => Rng.Play.Range(0, 1000000);

    public static void Swap<T>(ref T a, ref T b) => (a, b) = (b, a);

    /// <summary>Beyond the rectangle; its border is inside.</summary>
    public static bool Outside(Vector2 point, Vector2 bottomLeft, Vector2 topRight) =>
        point.X < bottomLeft.X || point.X > topRight.X || point.Y < bottomLeft.Y || point.Y > topRight.Y;

    /// <summary>Shifts all points so that the first lies at the place; it stays as it is when it is there already.</summary>
    public static Vector2[] MovePathToPoint(Vector2[] waypoints, Vector2 pointPosition)
    {
        if (waypoints.Length == 0 || Vector2.Distance(waypoints[0], pointPosition) <= 0.05f) return waypoints;
        var shift = pointPosition - waypoints[0];
        for (var i = 0; i < waypoints.Length; i++) waypoints[i] += shift;
        return waypoints;
    }

    /// <summary>Effects start by themselves when they come into play and go home when they are over.</summary>
    public static SceneObject? SpawnExplosion(SceneObject? explosion, Vector2 position, float rotation = 0) =>
        explosion.Alive() ? BattlePools.ExplosionPool.Spawn(explosion, position, rotation) : null;
}
