namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public abstract partial class BossAction
{
    /// <summary>Another share of its full health. Below 1 the first of its turn's numbers counts; without one nothing changes.</summary>
    [EnemyAction]
    public void ChangeHPBossByPercent(int percent)
    {
        if (percent < 1 && properties.Count > 0) percent = (int)properties[0];
        if (percent < 1) return;
        currentHP = maxHP = maxHP * percent / 100;
        SetHpBoss();
    }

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
