using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Two shapes that touch, seen from one side.</summary>
public readonly struct Contact(Shape own, Shape other)
{
    public Shape Own { get; } = own;

    public Shape Other { get; } = other;

    /// <summary>The object that is touched.</summary>
    public SceneObject Object => Other.Object;

    public string Tag => Other.Object.Tag;

    /// <summary>Where they meet, seen from this side's middle.</summary>
    public Vector2 Point => Other.ClosestPoint(Own.Middle);
}

/// <summary>Where a ray met a shape.</summary>
public readonly record struct RayHit(Shape Shape, Vector2 Point, Vector2 Normal, float Distance)
{
    public SceneObject Object => Shape.Object;
}
