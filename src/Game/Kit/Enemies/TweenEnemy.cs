using System.Collections;
using System.Reflection;

namespace Quorvel.Game.Kit;

/// <summary>An enemy that flies in formations: its turn queues the moves, it finds its own place in each shape.</summary>
public abstract class TweenEnemy : BaseEnemy
{
    /// <summary>A point this far away means straight down.</summary>
    private const float FarAway = 100;

    /// <summary>Off: the turn's events are not for this one, and it is never sent out.</summary>
    public bool hasAction = true;
    public int numberOfTransformations;

    /// <summary>No formation move is under way.</summary>
    public bool isDoTranformComplete = true;

    /// <summary>Attacks are allowed; some moves forbid them.</summary>
    public bool isDoActionWhenDoPath = true;

    /// <summary>Moves still to fly, in order.</summary>
    public readonly Queue<ShapeTransformation> transformations = new();
    public float delayTransform;
    public WhenPointLessThanEnemy whenPointLessThanEnemy;

    /// <summary>Keeps the enemy turned to a point.</summary>
    [EnemyField] public bool lockRotation;
    [EnemyField] public float degrees;
    [EnemyField] public Vector2 point;

    /// <summary>The queue ran empty, or the enemy left play.</summary>
    public event Action<TweenEnemy>? OnAllTransformComplete;

    /// <summary>The formation move that is flown now.</summary>
    public Tween? tweener { get; protected set; }

    /// <summary>It attacks away from its place, and will come back.</summary>
    protected virtual bool IsSentOut => false;

    /// <summary>It has left its formation for the rest of its life.</summary>
    public virtual bool HasLeftFormation => false;

    protected override void OnUpdate()
    {
        if (lockRotation) Object.Rotation = Fu.LookAt2D(point.Length() > FarAway ? -Vector2.UnitY : Object.Position - point, degrees);
    }

    /// <summary>Flies the queue to its end. The turn runs it, so the enemy's death does not stop it but empties its queue.</summary>
    public virtual IEnumerator DoTransformations()
    {
        var life = Object.LifeNumber;
        if (delayTransform > 0) yield return Wait.Seconds(delayTransform);
        if (Object.LifeNumber != life || State == EnemyState.InPool) yield break;
        isDoTranformComplete = false;
        while (IsSentOut && Object.LifeNumber == life && State != EnemyState.InPool) yield return null;
        if (Object.LifeNumber != life || State == EnemyState.InPool) yield break;
        while (transformations.TryDequeue(out var next))
        {
            tweener = Fly(next);
            if (tweener == null) continue;
            yield return tweener;
            if (Object.LifeNumber != life || State == EnemyState.InPool) yield break;
            if (next.PathIsNull || !next.facesWay) continue;
            tweener = Object.TurnShortest(0, 0.1f);
            yield return tweener;
            if (Object.LifeNumber != life || State == EnemyState.InPool) yield break;
        }
        (isDoTranformComplete, isDoActionWhenDoPath) = (true, true);
        OnAllTransformComplete?.Invoke(this);
    }

    /// <summary>All have reached the shape.</summary>
    public abstract void OnTransformShapeComplete(int shapeIndex, string shapeName);

    /// <summary>This one has reached its place.</summary>
    public abstract void OnHoldPositionStart(int shapeIndex, string shapeName);

    /// <summary>The next move begins.</summary>
    public abstract void OnHoldPositionEnd(int shapeIndex, string shapeName);

    /// <summary>Its turn sends it out.</summary>
    public abstract void OnChoosingMe();

    public override void SetAction(Dictionary<FieldInfo, List<EnemyFinalEvent>> events)
    {
        if (hasAction) base.SetAction(events);
    }

    public override void ClearData()
    {
        base.ClearData();
        hasAction = true;
        var told = OnAllTransformComplete;
        OnAllTransformComplete = null;
        told?.Invoke(this);
        transformations.Clear();
        tweener?.Kill();
        tweener = null;
        (isDoTranformComplete, isDoActionWhenDoPath) = (true, true);
    }

    protected override void StopMoving()
    {
        transformations.Clear();
        base.StopMoving();
    }

    /// <summary>Which of fewer places is this enemy's; none when it stays where it is.</summary>
    internal static int PlaceOf(int index, int enemies, int places, WhenPointLessThanEnemy rule) =>
        places >= enemies ? index : rule switch
        {
            WhenPointLessThanEnemy.M_111_222_33 => index / ((enemies + places - 1) / places),
            WhenPointLessThanEnemy.M_123_123_12 => index % places,
            _ => -1,
        };

    private Tween? Fly(ShapeTransformation next)
    {
        Vector2? goal = null;
        if (next.shape is { points.Count: > 0 } shape)
        {
            var place = PlaceOf(Index, MotherTurn?.TotalEnemy ?? 1, shape.points.Count, whenPointLessThanEnemy);
            if (place < 0) return null;
            goal = next.Place(Math.Min(place, shape.points.Count - 1));
        }
        var move = next.transformPath is { } path ? FlyPath(next, path, goal) : goal is { } end ? Straight(next, end) : (Tween?)null;
        return next.curve is { } curve ? move?.Ease(curve) : move?.Ease(next.ease);
    }

    private Tween Straight(ShapeTransformation next, Vector2 goal)
    {
        var move = Object.MoveTo(goal, next.speedOrDuration);
        return next.isSpeed ? move.BySpeed(next.speedOrDuration) : move;
    }

    private Tween FlyPath(ShapeTransformation next, WaypointPath path, Vector2? goal)
    {
        var points = new List<Vector2>();
        // A path that leads to no shape begins at the enemy in any case.
        var isMoved = next.movePathToEnemy || goal == null;
        if (!isMoved) points.Add(Object.Position);
        points.AddRange(isMoved ? Fu.MovePathToPoint(path.WorldPoints(), Object.Position) : path.WorldPoints());
        if (goal is { } end) points.Add(end);
        return FlyThrough(points, next.speedOrDuration, next.isSpeed, next.pathType, next.facesWay);
    }
}
