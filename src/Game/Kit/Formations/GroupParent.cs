namespace Quorvel.Game.Kit;

/// <summary>Carries a group of enemies: it moves, turns and stretches, they ride along.</summary>
public sealed class GroupParent : Behaviour
{
    public readonly Dictionary<BaseEnemy, Vector2> childAndPosition = [];
    public GroupTransformation[] transformations = [];

    private TweenSequence? _sequence;
    private Vector2 _ratio;
    private Vector2 _planned;

    public void StartMove()
    {
        _ratio = Vector2.One;
        _planned = Object.Position;
        _sequence = Tweens.Sequence();
        _sequence.For(Object);
        foreach (var step in transformations) Add(step);
        _sequence.Call(LeaveIfOutside);
    }

    /// <summary>A way that ends out of sight is a way out, as on a path: the next wave must not wait for those below the border.</summary>
    private void LeaveIfOutside()
    {
        foreach (var child in childAndPosition.Keys.ToArray())
            if (child.Object.Parent == Object && !View.Holds(child.Object.Position, 0.3f)) child.Die(EnemyKilledBy.DeadZone);
    }

    /// <summary>Stops where it is.</summary>
    public void EndMove() => _sequence?.Kill();

    public void Scale(Vector2 ratio)
    {
        _ratio = ratio;
        foreach (var (child, place) in childAndPosition)
            if (child.Object.Parent == Object) child.Object.LocalPosition = place * ratio;
    }

    private void Add(GroupTransformation step)
    {
        if (step.type == GroupTransformationType.HoldPosition)
        {
            _sequence!.Wait(step.duration);
            return;
        }
        if (Tween(step) is not { } tween) return;
        if (step.curve != null) tween.Ease(step.curve);
        else tween.Ease(step.ease);
        tween.Loop(step.loops, step.loopType);
        if (step.startTime >= 0 && step.type is GroupTransformationType.Rotation or GroupTransformationType.Scale) _sequence!.Insert(step.startTime, tween);
        else _sequence!.Append(tween);
    }

    private Tween? Tween(GroupTransformation step)
    {
        switch (step.type)
        {
            case GroupTransformationType.Move:
                _planned = step.endValue;
                return Object.MoveTo(step.endValue, step.duration);
            case GroupTransformationType.Rotation:
                return Object.TurnTo(step.angle, step.duration);
            case GroupTransformationType.Scale:
                return Tweens.To(() => _ratio, Scale, step.endValue, step.duration);
            default:
                if (step.path == null) return null;
                var points = Fu.MovePathToPoint(step.path.WorldPoints(), _planned);
                _planned = points[^1];
                // Its lower side ahead, like those it carries; downwards is 0, from where a turn after it counts.
                return Object.MoveThrough(points, step.duration, step.pathType, step.facesWay, headingOffset: -180);
        }
    }
}
