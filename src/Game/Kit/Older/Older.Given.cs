using Kit = Quorvel.Game.Kit;

namespace Tarnwell;

// What these classes offer besides, and the game itself never calls.

public sealed partial class TwlPlayerController
{
    public bool IsInRelativeMode() => moveMode == MoveMode.Relative;

    public void TestLockMove() => LockMove = !LockMove;

    public void TransformTo(Vector2 point) => Object.Position = point;
}

public sealed partial class WaveManager
{
    public event Action? OnEndWave { add => onEndWave += value; remove => onEndWave -= value; }

    public IReadOnlyList<Quorvel.Game.Kit.TurnManager> mTM => ActiveTurns;
}
