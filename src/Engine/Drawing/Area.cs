using System.Numerics;

namespace Quorvel.Engine;

/// <summary>An upright rectangle, y up.</summary>
public readonly record struct Area(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;
    public Vector2 Centre => (Min + Max) / 2;
    public bool IsEmpty => Max.X <= Min.X || Max.Y <= Min.Y;

    /// <summary>Holds nothing; joined with another one it gives that one.</summary>
    public static Area Nothing { get; } = new(new Vector2(float.PositiveInfinity), new Vector2(float.NegativeInfinity));

    public static Area Everywhere { get; } = new(new Vector2(float.NegativeInfinity), new Vector2(float.PositiveInfinity));

    public static Area Around(Vector2 centre, Vector2 size) => new(centre - size / 2, centre + size / 2);

    public bool Holds(Vector2 place) => place.X >= Min.X && place.X <= Max.X && place.Y >= Min.Y && place.Y <= Max.Y;

    public bool Touches(Area other) => Min.X < other.Max.X && other.Min.X < Max.X && Min.Y < other.Max.Y && other.Min.Y < Max.Y;

    /// <summary>What both share; empty when they are apart.</summary>
    public Area And(Area other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    /// <summary>The smallest one that holds both.</summary>
    public Area Or(Area other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public Area Grown(Vector2 by) => new(Min - by, Max + by);

    public Area Moved(Vector2 by) => new(Min + by, Max + by);
}
