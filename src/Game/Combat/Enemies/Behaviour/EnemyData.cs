namespace Quorvel.Game.Combat;

/// <summary>What levels can set of any enemy or boss, besides its formation moves.</summary>
public abstract class EnemyData : TweenEnemy
{
    /// <summary>The kind, for the lists of the endless mode.</summary>
    public WexoCacheGame.EnemyEnum enemyType;

    /// <summary>The speed that ChangeSpeed gives.</summary>
    public float newSpeed = 2;

    /// <summary>Seconds of a pause that names none; 0 waits until somebody resumes it.</summary>
    public float timeActionPause = 3;
    public WaypointPath? newPath_Loop;
    public Vector2 posStartPathLoop;

    /// <summary>Animates in step with the others that were held back together.</summary>
    public bool syncAnimation;

    /// <summary>Health left in the bar that is shown, and of a full one.</summary>
    public long currentHpPhase;
    public long maxHpPhase;

    /// <summary>What its template says, while a turn has handed it other values.</summary>
    private (float, float, bool, WaypointPath?, Vector2)? _ownHabits;

    public override long CurrentHP
    {
        get => currentHP;
        set => currentHP = value;
    }

    /// <summary>Its hovering around a place.</summary>
    protected Tween? tweenMoveRandom { get; set; }

    public override void ClearData()
    {
        base.ClearData();
        tweenMoveRandom?.Kill();
        tweenMoveRandom = null;
        if (_ownHabits is { } own) (newSpeed, timeActionPause, syncAnimation, newPath_Loop, posStartPathLoop) = own;
        _ownHabits = null;
    }

    /// <summary>What its actions will ask for; the next turn gets it as its template says.</summary>
    public void HandForThisLife(float speed, float pause, bool inStep, WaypointPath? loop, Vector2 loopPlace)
    {
        _ownHabits ??= (newSpeed, timeActionPause, syncAnimation, newPath_Loop, posStartPathLoop);
        newSpeed = speed;
        timeActionPause = pause;
        syncAnimation = inStep;
        newPath_Loop = loop;
        posStartPathLoop = loopPlace;
    }

    /// <summary>In a co-op fight even a period of 0 repeats.</summary>
    protected static float RepeatPeriod(float seconds) => CoopRelay.IsOn ? MathF.Max(seconds, 0.01f) : seconds;

    /// <summary>Hands its level's waypoint events to the path it flies now.</summary>
    protected void BindReachingWaypoint()
    {
        foreach (var call in reachingWaypoint)
            if (call.param < M_SplineMove.WaypointCount) M_SplineMove.AtWaypoint(call.param, call.Invoke);
    }
}
