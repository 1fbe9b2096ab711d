using System.Numerics;

namespace Quorvel.Engine;

/// <summary>A way through the world for movers: its points lie in the object's own space.</summary>
public sealed class WaypointPath : Behaviour
{
    public Vector2[] Points = [];
    public PathKind Kind = PathKind.CatmullRom;
    public bool Closed;

    /// <summary>The line where the object stands now.</summary>
    public PathLine Trace()
    {
        var world = new Vector2[Points.Length];
        for (var i = 0; i < Points.Length; i++) world[i] = Object.ToWorld(Points[i]);
        return new PathLine(world, Kind, Closed);
    }
}
