using System.Numerics;

namespace Quorvel.Engine;

/// <summary>
/// Sums that come out alike on every processor: the runtime's own of these names round by what it can do, and a game would soon go another way.
/// </summary>
public static class Maths
{
    public static float Lerp(float from, float to, float share) => from * (1 - share) + to * share;

    public static double Lerp(double from, double to, double share) => from * (1 - share) + to * share;

    public static Vector2 Lerp(Vector2 from, Vector2 to, float share) => from * (1 - share) + to * share;

    public static Vector2 Lerp(Vector2 from, Vector2 to, Vector2 share) => from * (Vector2.One - share) + to * share;

    /// <summary>As a ball comes back from a wall with that normal.</summary>
    public static Vector2 Reflect(Vector2 way, Vector2 normal) => way - normal * (2 * Vector2.Dot(way, normal));
}
