using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A way through the world for movers: its points lie in the object's own space.</summary>
public sealed class WaypointPath : Behaviour
{
    private static readonly List<Vector2> Placed = [];

    public Vector2[] Points = [];
    public PathKind Kind = PathKind.CatmullRom;
    public bool Closed;

    /// <summary>The line where the object stands now.</summary>
    public PathLine Trace() => new(WorldPoints(), Kind, Closed);

    /// <summary>The same, into a line that is there already.</summary>
    public void Trace(PathLine line)
    {
        Placed.Clear();
        foreach (var point in Points) Placed.Add(Object.ToWorld(point));
        line.Trace(Placed, Kind, Closed);
    }

    public Vector2[] WorldPoints() => Array.ConvertAll(Points, Object.ToWorld);
}
