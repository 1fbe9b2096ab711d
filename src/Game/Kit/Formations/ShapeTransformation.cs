namespace Quorvel.Game.Kit;

/// <summary>One move of a formation: to which shape, over which path, how fast, and how long it stays there.</summary>
public sealed class ShapeTransformation
{
    public ShapeManager? shape;
    public Vector2 offset;
    public Vector2 scale = Vector2.One;
    public float rotation;

    /// <summary>Flown on the way.</summary>
    public WaypointPath? transformPath;

    /// <summary>The path begins at the enemy, wherever it was drawn.</summary>
    public bool movePathToEnemy = true;
    public PathKind pathType = PathKind.CatmullRom;

    /// <summary>Enemies face their way and turn upright at its end.</summary>
    public bool facesWay;
    public Ease ease = Ease.Linear;
    public Curve? curve;
    public float speedOrDuration = 5;
    public bool isSpeed = true;

    /// <summary>0 flies on at once.</summary>
    public float holdDuration = 1;

    /// <summary>Seconds between one enemy's start and the next one's.</summary>
    public float together = 0.25f;

    public bool ShapeIsNull => shape == null;

    public bool PathIsNull => transformPath == null;

    public bool HoldDurationGreater0 => holdDuration > 0;

    public string ShapeName => shape.OrNull()?.Object.Name ?? "";

    /// <summary>The shape's places as this move wants them.</summary>
    public Vector2 Place(int point) => Fu.RotateVector2(shape!.points[point].Point * scale, rotation) + offset;
}

/// <summary>Who takes which place when a shape has fewer places than the turn has enemies.</summary>
public enum WhenPointLessThanEnemy
{
    DontMove = 0,
    M_111_222_33 = 1,
    M_123_123_12 = 2,
}

/// <summary>How a formation's loop goes through its moves.</summary>
public enum TransformationLoopType
{
    Restart = 0,
    Yoyo = 1,
    Random = 2,
}
