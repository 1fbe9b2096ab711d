namespace Quorvel.Game.Combat;

// Ways that levels send an enemy on.
public partial class EnemyAction2017
{
    /// <summary>Flies to the path's own place first, then along it.</summary>
    [EnemyAction]
    public void SetNextPathNew(WaypointPath pathManager, Ease ease)
    {
        M_SplineMove.FliesToPath = true;
        Fly(pathManager, null, ease, at: pathManager.Object.Position);
    }

    /// <summary>Once a life: from here on it circles on this path.</summary>
    [EnemyAction]
    public void ChangeToPathLoopNew(WaypointPath pathLoop, PathLoop loopType, Ease ease, bool moveToPath)
    {
        if (_now.ChangedPath) return;
        (_now.ChangedPath, _now.ClosesPaths) = (true, true);
        M_SplineMove.FliesToPath = moveToPath;
        M_SplineMove.Loop = loopType;
        Fly(pathLoop, null, ease);
    }

    /// <summary>Circles on a path from here. The path mode says whether it turns with the line.</summary>
    [EnemyAction]
    public void SetPathLoop(WaypointPath pathManager, float speed, Ease ease, bool isFirst, PathKind pathType = PathKind.CatmullRom, bool pathMode = true)
    {
        if (!isFirst) (M_SplineMove.FliesToPath, M_SplineMove.Turns) = (true, pathMode);
        SetPathLoopFix(pathManager, speed, ease, isFirst);
        if (!isFirst) Retrace(pathType, isMirrored: false);
    }

    [EnemyAction]
    public void SetPathLoopFix(WaypointPath pathManager, float speed, Ease ease, bool isFirst)
    {
        M_SplineMove.Loop = PathLoop.Loop;
        if (!isFirst) M_SplineMove.ForgetWaypointCalls();
        Fly(pathManager, speed > 0 ? speed : 1, ease);
    }

    /// <summary>Flies one path, and at one of its waypoints changes over to a loop. The two path modes have no say.</summary>
    [EnemyAction]
    public void SetPathInPathLoop(
        WaypointPath pathEnemy, float speed, WaypointPath pathLoop, float speedPathLoop, Ease ease, Ease easeLoop, bool pathMode, bool pathModeLoop,
        bool isClosePathLoop, int pointChangePath, Vector2 positionPathLoop)
    {
        (M_SplineMove.FliesToPath, M_SplineMove.Loop, _now.ClosesPaths) = (true, PathLoop.Loop, isClosePathLoop);
        Fly(pathEnemy, speed > 0 ? speed : 1, ease, positionPathLoop);
        // Not in the middle of the mover's own step: the change clears the calls that it walks.
        M_SplineMove.AtWaypoint(Math.Clamp(pointChangePath, 0, pathEnemy.Points.Length - 1), () =>
            Delay(Time.StepSeconds / 2, () => SetPathLoop(pathLoop, speedPathLoop, easeLoop, isFirst: false)));
    }

    [EnemyAction]
    public void SetPathForPathLoop(WaypointPath? pathManager)
    {
        if (pathManager == null) Log.Info("Keo path vao SetPathForPathLoop di");
        else SetForThisLife(nameof(newPath_Loop), pathManager);
    }

    public void ChangeToPathLoop()
    {
        if (_now.ChangedPath || newPath_Loop == null) return;
        _now.ChangedPath = true;
        M_SplineMove.Loop = PathLoop.Loop;
        SetNextPath();
    }

    public void SetNextPath()
    {
        if (newPath_Loop == null)
        {
            Log.Info("Path null roi, them action SetPathForPathLoop vao start di");
            return;
        }
        M_SplineMove.FliesToPath = true;
        Fly(newPath_Loop, null, M_SplineMove.Ease, at: posStartPathLoop);
    }

    /// <summary>Once a life: an enemy that can turn after the ship begins to.</summary>
    [EnemyAction]
    public void StartFollowPlayer()
    {
        if (_now.Follows) return;
        _now.Follows = true;
        Object.GetInChildren<IFollowsPlayer>()?.StartFollow();
    }

    [EnemyAction]
    public void ChangeSpeedNew(float newSpeed1)
    {
        if (newSpeed1 < 0) Log.Error("new speed can't < 0");
        else if (_now.IsSlow) _now.SpeedAfterSlow = newSpeed1;
        else SetSpeed(newSpeed1);
    }

    /// <summary>A slow one stays slow, and gets this speed when it thaws.</summary>
    public override void SetPathSpeed(float speed)
    {
        if (_now.IsSlow) _now.SpeedAfterSlow = speed;
        else base.SetPathSpeed(speed);
    }

    [EnemyAction]
    public void ChangeColliderStatus(bool status)
    {
        if (Get<Shape>() is { } shape) shape.Enabled = status;
    }

    // Without a speed it keeps its own, and a slow one stays slow.
    private void Fly(WaypointPath path, float? speed, Ease ease, Vector2? at = null)
    {
        if (path.Object.Name.Length == 0) Log.Error("Da dien` new path vao turn chua???");
        M_SplineMove.StopMove();
        M_SplineMove.Ease = ease;
        if (speed is { } own) ChangeSpeedNew(own);
        SetPath(path, _now.ClosesPaths, at);
    }

    // Both, or its next path would begin at the old one.
    private void SetSpeed(float speed) => M_SplineMove.ChangeSpeed(M_SplineMove.Speed = speed);

    // The copy of the path goes back to its pool as it came.
    private void Retrace(PathKind kind, bool isMirrored)
    {
        var copy = newPathTransform!.Need<WaypointPath>();
        var before = (copy.Kind, copy.Object.LocalScale);
        (copy.Kind, copy.Object.LocalScale) = (kind, before.LocalScale * new Vector2(isMirrored ? -1 : 1, 1));
        M_SplineMove.StartMove();
        (copy.Kind, copy.Object.LocalScale) = before;
    }
}

/// <summary>The part of an enemy that turns it after the ship.</summary>
public interface IFollowsPlayer
{
    void StartFollow();
}
