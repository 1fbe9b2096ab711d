namespace Quorvel.Game.Combat;

// What these classes offer besides, and the game itself never calls.

public sealed partial class EnemyLaserReflect
{
    /// <summary>Its start, its turns and its end.</summary>
    public ReadOnlySpan<Vector2> positions => _positions.AsSpan(0, _now.Stretches + 1);
}

public sealed partial class EnemyLaserNewTool
{
    [EnemyAction] public void StartActiveLaser(float timeLoop) => Trick.StartActiveLaser(timeLoop);
}
