namespace Quorvel.Game.Kit;

public enum GroupTransformationType
{
    Move = 0,
    Rotation = 1,
    Scale = 2,
    Path = 3,
    HoldPosition = 4,
}

/// <summary>One step of a group that moves as one body.</summary>
public sealed class GroupTransformation
{
    public GroupTransformationType type;
    public WaypointPath? path;
    public PathKind pathType = PathKind.CatmullRom;

    /// <summary>The whole group turns with its path.</summary>
    public bool facesWay;

    /// <summary>The goal of a move, the ratio of a scale.</summary>
    public Vector2 endValue;
    public float angle;

    /// <summary>Below 0 it follows the step before; else the second at which a turn or a scale begins.</summary>
    public float startTime = -1;
    public int loops = 1;
    public LoopKind loopType;
    public float duration = 1;
    public Ease ease = Ease.Linear;
    public Curve? curve;
}

/// <summary>How one group stands and how it moves.</summary>
public sealed class GroupInfo
{
    public ShapeManager shape = null!;
    public GroupTransformation[] transformations = [];
}
