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

    public event Action? OnStartWave { add => onStartWave += value; remove => onStartWave -= value; }

    public int uid => ID;
}

/// <summary>A level as a plain list: who comes when, where, and how many.</summary>
public sealed record LevelData(List<LevelData.Entry> enemies)
{
    public sealed record Entry(string enemy_name, float time, string pathStart, int number);
}

/// <summary>How long an enemy rests on its path.</summary>
[SettingsGroup]
public sealed class DataPauseAction
{
    public float timePause = 3;
}
