namespace Quorvel.Game.Kit;

/// <summary>Something that hurts, where it is now and where it is going.</summary>
public readonly record struct Threat(Vector2 Place, Vector2 Velocity, float Radius);
