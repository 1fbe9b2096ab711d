namespace Tarnwell;

/// <summary>A turn whose enemies all follow one path.</summary>
public abstract class BaseTurnManager : Quorvel.Game.Kit.TurnManager
{
    /// <summary>Flown as the enemy's template says, unless the turn has an entry that says more.</summary>
    public WaypointPath? path;
}

/// <summary>A turn of the older kit: its enemies come one by one, and are told what to do by numbers and waypoint rules.</summary>
public abstract partial class TurnManager : BaseTurnManager
{
    private const float LeastIntervalInCoop = 0.01f;

    public float timeToNextEnemy = 0.5f;
    public EventCalls endTurnEvent = new();

    public int totalEnemy => GetTotalEnemy();

    /// <summary>Partners must meet their enemies in the same order, so those never come all at once.</summary>
    protected float Interval => MathF.Max(timeToNextEnemy, CoopRelay.IsOn ? LeastIntervalInCoop : 0);

    public static bool ValidateGreaterOrEqual0(float value) => value >= 0;

    public override int GetTotalEnemy() => 1;

    /// <summary>Tells how many will come. A turn that is switched off brings nobody, and can be called again later.</summary>
    public virtual int StartCountDelayTurn()
    {
        if (Object.ActiveInTree && ValidateGreaterOrEqual0(timeToBegin)) StartWithDelayAndDisplay();
        return totalEnemy;
    }

    public sealed override void StartTurn() => BeginTurn();

    public virtual void BeginTurn() => base.StartTurn();

    public override void EndTurn()
    {
        if (!IsRunning) return;
        spawnStream?.Dispose();
        base.EndTurn();
        endTurnEvent.Invoke();

        // A wave plays it once; a turn that is called may come again.
        if (MotherWave != null && ValidateGreaterOrEqual0(timeToBegin)) Enabled = false;
    }

    protected virtual void InitEnemy(BaseEnemy one, MiniTurn miniTurn)
    {
        one.SetForThisLife(nameof(BaseEnemy.properties), miniTurn.properties);
        InitEnemy(one);
        if (one.State != EnemyState.Started) return;
        entry?.Begin(one);
        one.SetPathAndAction(entry == null ? path ?? (LevelManagerCore.Instance as LevelManager)?.path : null, miniTurn.pointAndAction,
            timeToNextEnemy > 0 ? 0 : totalEnemy - enemyIndex + 2);
    }
}
