/*
 * Converts between degrees and vectors by way of radians, and steps one angle towards another
 * along the shorter side of the circle.
 */
using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Angles in degrees, counter-clockwise, 0 to the right.</summary>
public static class Angles
{
    public static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new Vector2(cos, sin);
    }

    public static float Of(Vector2 direction) => MathF.Atan2(direction.Y, direction.X) * (180 / MathF.PI);

    public static Vector2 Turn(Vector2 v, float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new Vector2(v.X * cos - v.Y * sin, v.X * sin + v.Y * cos);
    }

    /// <summary>The shortest way from one angle to another, -180 to 180.</summary>
    public static float Difference(float from, float to)
    {
        var d = (to - from) % 360;
        // From 350 to 10 the remainder is -340, and adding 360 gives 20.
        return d > 180 ? d - 360 : d < -180 ? d + 360 : d;
    }

    public static float MoveTowards(float from, float to, float most)
    {
        var d = Difference(from, to);
        // The sum is not wrapped: from 350 towards 10 by at most 15 gives 365.
        return MathF.Abs(d) <= most ? to : from + MathF.Sign(d) * most;
    }
}
