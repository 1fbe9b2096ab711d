namespace Quorvel.Game.Combat;

// Ways that levels send an enemy on.
public partial class EnemyAction2017
{
    [EnemyAction]
    public void StartMove(WaypointPath? pathManager, float speed, Ease ease, bool isLoop, bool isFlipPath)
    {
        if (pathManager == null) return;
        if (isLoop) M_SplineMove.Loop = PathLoop.Loop;
        Fly(pathManager, speed > 0 ? speed : 1, ease);
        if (isFlipPath && newPathTransform is { } copy) copy.LocalScale *= new Vector2(-1, 1);
        foreach (var call in reachingWaypoint)
            if (call.param < M_SplineMove.WaypointCount) M_SplineMove.AtWaypoint(call.param, call.Invoke);
    }

    /// <summary>Flies to the path's own place first, then along it.</summary>
    [EnemyAction]
    public void SetNextPathNew(WaypointPath pathManager, Ease ease)
    {
        M_SplineMove.FliesToPath = true;
        Fly(pathManager, M_SplineMove.Speed, ease);
    }

    /// <summary>Once a life: from here on it circles on this path.</summary>
    [EnemyAction]
    public void ChangeToPathLoopNew(WaypointPath pathLoop, PathLoop loopType, Ease ease, bool moveToPath)
    {
        if (_now.ChangedPath) return;
        _now.ChangedPath = true;
        M_SplineMove.FliesToPath = moveToPath;
        M_SplineMove.Loop = loopType;
        Fly(pathLoop, M_SplineMove.Speed, ease, closed: true);
    }

    [EnemyAction]
    public void SetPathLoop(WaypointPath pathManager, float speed, Ease ease, bool isFirst)
    {
        M_SplineMove.FliesToPath = !isFirst;
        M_SplineMove.Loop = PathLoop.Loop;
        if (!isFirst) M_SplineMove.ForgetWaypointCalls();
        Fly(pathManager, speed > 0 ? speed : 1, ease);
    }

    [EnemyAction] public void SetPathLoopFix(WaypointPath pathManager, float speed, Ease ease, bool isFirst) => SetPathLoop(pathManager, speed, ease, isFirst);

    [EnemyAction] public void SetPathForPathLoop(WaypointPath pathManager) => newPath_Loop = pathManager;

    public void ChangeToPathLoop()
    {
        if (newPath_Loop is { } path) ChangeToPathLoopNew(path, PathLoop.Loop, Ease.Linear, moveToPath: true);
    }

    public void SetNextPath()
    {
        if (newPath_Loop is { } path) SetNextPathNew(path, Ease.Linear);
    }

    /// <summary>Once a life: the speed that its turn has set.</summary>
    [EnemyAction]
    public void ChangeSpeed()
    {
        if (_now.ChangedSpeed) return;
        _now.ChangedSpeed = true;
        ChangeSpeedNew(newSpeed);
    }

    [EnemyAction]
    public void ChangeSpeedNew(float newSpeed1)
    {
        if (newSpeed1 < 0) Log.Error("new speed can't < 0");
        else if (_now.IsSlow) _now.SpeedAfterSlow = newSpeed1;
        else M_SplineMove.ChangeSpeed(newSpeed1);
    }

    [EnemyAction]
    public void ChangeColliderStatus(bool status)
    {
        if (Get<Shape>() is { } shape) shape.Enabled = status;
    }

    private void Fly(WaypointPath path, float speed, Ease ease, bool closed = false)
    {
        M_SplineMove.StopMove();
        M_SplineMove.Ease = ease;
        M_SplineMove.Speed = speed;
        SetPath(path, closed);
        ChangeSpeedNew(speed);
    }
}
