using System.Numerics;

namespace Quorvel.Engine;

/// <summary>The part of an object that touches others. It may change at any time.</summary>
public abstract class Shape : Behaviour
{
    /// <summary>Where its middle lies in the object's own space.</summary>
    public Vector2 Offset;

    /// <summary>Goes up with each stay in play: a reused object begins new touches.</summary>
    internal int Serial { get; private set; }

    /// <summary>The step that measured it: one that has come back to a layer may stand in its list twice.</summary>
    internal long MeasuredIn { get; set; } = -1;

    internal int ListedLayer { get; set; } = -1;
    internal int StandsIn { get; set; } = -1;

    /// <summary>Its corners in the world; a circle has one, its middle.</summary>
    internal Vector2[] Corners = new Vector2[4];
    internal int CornerCount;

    /// <summary>How far it reaches beyond its outline.</summary>
    internal float Reach;

    /// <summary>The outline returns to its first corner and holds what is inside.</summary>
    internal bool Closed;

    internal Vector2 Low;
    internal Vector2 High;

    public Vector2 Middle => Object.ToWorld(Offset);

    /// <summary>The point of the shape that is closest to a place; the place itself when it lies inside.</summary>
    public Vector2 ClosestPoint(Vector2 place)
    {
        Measure();
        return Geometry.Closest(this, place);
    }

    protected override void OnEnable()
    {
        Serial = Contacts.NextSerial();
        Contacts.Enter(this);
    }

    protected override void OnDisable() => Contacts.Leave(this);

    /// <summary>Works out corners, reach and bounds where the object is now.</summary>
    internal void Measure()
    {
        Trace();
        if (CornerCount == 0)
        {
            (Low, High) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            return;
        }
        var low = Corners[0];
        var high = low;
        for (var i = 1; i < CornerCount; i++)
        {
            low = Vector2.Min(low, Corners[i]);
            high = Vector2.Max(high, Corners[i]);
        }
        var reach = new Vector2(Reach);
        (Low, High) = (low - reach, high + reach);
    }

    /// <summary>Fills corners and reach; no corners means that it touches nothing.</summary>
    private protected abstract void Trace();

    private protected void Take(ReadOnlySpan<Vector2> local)
    {
        if (Corners.Length < local.Length) Corners = new Vector2[local.Length];
        CornerCount = local.Length;
        for (var i = 0; i < local.Length; i++) Corners[i] = Object.ToWorld(local[i] + Offset);
    }
}

public sealed class CircleShape : Shape
{
    public float Radius = 0.5f;

    private protected override void Trace()
    {
        var scale = Vector2.Abs(Object.Scale);
        Reach = Radius * MathF.Max(scale.X, scale.Y);
        CornerCount = Reach > 0 ? 1 : 0;
        Corners[0] = Offset == Vector2.Zero ? Object.Position : Object.ToWorld(Offset);
    }
}

public sealed class BoxShape : Shape
{
    public Vector2 Size = Vector2.One;

    private protected override void Trace()
    {
        Closed = true;
        var half = Size / 2;
        if (half.X <= 0 || half.Y <= 0 || Object.Scale.X == 0 || Object.Scale.Y == 0)
        {
            CornerCount = 0;
            return;
        }
        Take([new(-half.X, -half.Y), new(half.X, -half.Y), new(half.X, half.Y), new(-half.X, half.Y)]);
    }
}

/// <summary>An area with any outline that does not cross itself.</summary>
public sealed class PolygonShape : Shape
{
    public Vector2[] Points = [];

    private protected override void Trace()
    {
        Closed = true;
        Take(Points);
    }
}

/// <summary>A line through points, as thick as twice its radius.</summary>
public sealed class EdgeShape : Shape
{
    public Vector2[] Points = [];
    public float Radius = 0.05f;

    private protected override void Trace()
    {
        Reach = Radius;
        Take(Points);
    }
}
