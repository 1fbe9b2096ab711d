namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class BossAction
{
    [EnemyAction]
    public void StartMove(WaypointPath? pathManager, float speed)
    {
        Log.Info($"=========== StartMove : {pathManager?.Object.Name}");
        if (pathManager == null) return;
        M_SplineMove.Speed = speed > 0 ? speed : 1;
        SetPath(pathManager);
        StayHalted();
        BindReachingWaypoint();
    }
}
