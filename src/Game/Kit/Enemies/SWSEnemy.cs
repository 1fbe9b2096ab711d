namespace Quorvel.Game.Kit;

/// <summary>An enemy that flies one path of its own.</summary>
public abstract class SWSEnemy : BaseEnemy
{
    private float _saveSpeed = -1;

    public override void Restart()
    {
        base.Restart();
        var mover = M_SplineMove;
        // A life may end faster or slower than it began: the next one begins like the first.
        if (_saveSpeed < 0) _saveSpeed = mover.Speed;
        mover.Speed = _saveSpeed;
        mover.ForgetWaypointCalls();
        foreach (var unit in reachingWaypoint) mover.AtWaypoint(unit.param, unit.Invoke);
        StartMove();
    }

    public virtual void Pause(float time) => M_SplineMove.Pause(time);

    public virtual void Resume() => M_SplineMove.Resume();

    public virtual void ChangeSpeed(float speed) => M_SplineMove.ChangeSpeed(speed);

    public abstract void StartMove();
}

/// <summary>The same with the path in its template.</summary>
public sealed class NewSWSEnemy : SWSEnemy
{
    public WaypointPath path = null!;

    public override void StartMove() => SetPath(path);
}
