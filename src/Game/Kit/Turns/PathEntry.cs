namespace Quorvel.Game.Kit;

/// <summary>The path that a turn's enemies set out on as they come.</summary>
public sealed class PathEntry
{
    public WaypointPath path = null!;
    public float speed = 3;
    public Ease ease = Ease.Linear;
    public PathLoop loop;

    /// <summary>The last point leads back to the first, whatever the path says.</summary>
    public bool closed;

    /// <summary>The path's first point lies on the enemy, not its middle.</summary>
    public bool beginsHere;

    public void Begin(BaseEnemy one)
    {
        var mover = one.M_SplineMove;
        one.SetPathSpeed(speed > 0 ? speed : 1);
        (mover.Ease, mover.Loop, mover.FliesToPath) = (ease, loop, false);
        mover.ForgetWaypointCalls();
        foreach (var unit in one.reachingWaypoint) mover.AtWaypoint(unit.param, unit.Invoke);
        one.SetPath(path, closed, beginsHere ? one.Object.Position - path.Points[0] : null);
    }
}
