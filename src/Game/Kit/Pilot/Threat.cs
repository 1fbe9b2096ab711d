namespace Quorvel.Game.Kit;

/// <summary>Something that hurts, where it is now and where it is going.</summary>
public readonly record struct Threat(Vector2 Place, Vector2 Velocity, float Radius);

/// <summary>A line of light that burns or is about to.</summary>
public readonly record struct Ray(Vector2 From, Vector2 Way, float HalfWidth)
{
    /// <summary>How far a place is outside it; below 0 inside.</summary>
    public float Gap(Vector2 place)
    {
        var apart = place - From;
        var along = MathF.Max(0, Vector2.Dot(apart, Way));
        return Vector2.Distance(apart, Way * along) - HalfWidth;
    }
}
