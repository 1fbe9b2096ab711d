using System.Numerics;

namespace Quorvel.Engine;

/// <summary>Where a picture goes: an origin and the two directions of its own space.</summary>
public readonly struct Placement
{
    public readonly Vector2 Origin;
    public readonly Vector2 AxisX;
    public readonly Vector2 AxisY;

    public Placement(Vector2 origin, float degrees, Vector2 scale)
    {
        Origin = origin;
        if (degrees == 0)
        {
            (AxisX, AxisY) = (new Vector2(scale.X, 0), new Vector2(0, scale.Y));
            return;
        }
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        (AxisX, AxisY) = (new Vector2(cos, sin) * scale.X, new Vector2(-sin, cos) * scale.Y);
    }

    public Placement(in Matrix3x2 matrix) =>
        (Origin, AxisX, AxisY) = (matrix.Translation, new Vector2(matrix.M11, matrix.M12), new Vector2(matrix.M21, matrix.M22));

    private Placement(Vector2 origin, Vector2 axisX, Vector2 axisY) => (Origin, AxisX, AxisY) = (origin, axisX, axisY);

    public Vector2 At(Vector2 local) => Origin + AxisX * local.X + AxisY * local.Y;

    /// <summary>The same directions from another point of its own space.</summary>
    public Placement Moved(Vector2 local) => new(At(local), AxisX, AxisY);

    public static implicit operator Placement(SceneObject thing) => new(thing.Position, thing.Rotation, thing.Scale);
}
