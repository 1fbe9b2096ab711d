namespace Quorvel.Game.Kit;

// What these classes offer besides, and the game itself never calls.

public partial class BaseEnemy
{
    /// <summary>Flies through the points, facing its way.</summary>
    public virtual Tween MoveCurve(IReadOnlyList<Vector2> points, float duration, PathKind kind, Ease ease) =>
        FlyThrough(points, duration, isSpeed: false, kind, facesWay: true).Ease(ease);

    [EnemyAction] public void BaseMoveCurve(float speed, Ease ease, List<Vector2> points) =>
        FlyThrough(points, speed, isSpeed: true, PathKind.CatmullRom, facesWay: true).Ease(ease);

    [EnemyAction] public void BasePrint(string message) => Log.Info(message);

    [EnemyAction] public void DoShakeCamera(Vector2 strength, float duration) => ShakeCamera.Instance?.DoShakeCamera(strength, duration);

    [EnemyAction] public void ChangeBackGroundSpeed(float speedBGReady, float speedDecorReady) =>
        ChangeBackground.Instance?.SetSpeedMoveBackGround(speedBGReady, speedDecorReady, 0);

    [EnemyAction] public void StartTurn(TurnManager turn) => turn.StartWithDelayAndDisplay();

    [EnemyAction] public void StartFreeTurn(TurnManager turn)
    {
        if (turn.Object.ActiveInTree) FreeWave.StartTurn(turn);
        else TwlLog.LogError(turn.Object.Name + " không có trên Hierarchy");
    }
}
