namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public partial class BaseEnemy
{
    /// <summary>Flies through the points, facing its way.</summary>
    public virtual Tween MoveCurve(IReadOnlyList<Vector2> points, float duration, PathKind kind, Ease ease) =>
        FlyThrough(points, duration, isSpeed: false, kind, facesWay: true).Ease(ease);
}
