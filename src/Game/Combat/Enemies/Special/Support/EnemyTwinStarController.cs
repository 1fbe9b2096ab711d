namespace Quorvel.Game.Combat;

/// <summary>Has a star at each side of the screen; they take turns to move along it and fire.</summary>
public sealed class EnemyTwinStarController : EnemyAction2017
{
    public EnemyTwinStarChild[] enemyTwinStarChild = [];

    private int _turns;

    /// <summary>The star that moved last.</summary>
    public EnemyTwinStarChild enemyChild => enemyTwinStarChild[_turns % 2];

    public override void Restart()
    {
        _turns = 0;
        base.Restart();
    }

    [EnemyAction]
    public void ChangeSpeedAndMoveLoop(float timeLoop)
    {
        if (FirstTime(nameof(ChangeSpeedAndMoveLoop))) _ = Every(timeLoop, TakeTurn);
    }

    public override void OnTransformShapeComplete(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionStart(int shapeIndex, string shapeName) { }

    public override void OnHoldPositionEnd(int shapeIndex, string shapeName) { }

    public override void OnChoosingMe() { }

    public override void Die(EnemyKilledBy killedBy)
    {
        if (State == EnemyState.Started)
            foreach (var star in enemyTwinStarChild) Aiming.Pop(star.Object.Position);
        base.Die(killedBy);
    }

    protected override void GiveUp()
    {
        base.GiveUp();
        foreach (var star in enemyTwinStarChild) star.Leave();
    }

    private void TakeTurn()
    {
        _turns++;
        Announce(0.5f);
        enemyChild.ChangeSpeed();
    }
}

/// <summary>A star at the screen's side. It stops shots, and nothing hurts it.</summary>
public sealed class EnemyTwinStarChild : EnemyCollisionBase
{
    /// <summary>"left" or "right".</summary>
    public string typeEnemyChild = "left";
    public float speedMovement = 3, timeMovement = 1;
    public BrxShotCtrl? listGun;

    /// <summary>Its way, from the middle of its side of the screen.</summary>
    public WaypointPath path = null!;

    private const float SecondsToLeave = 0.4f;

    private Held _way;
    private Vector2 _place;

    public override bool IsUnbreakable => true;

    private PathMover Mover => field ??= Object.Need<PathMover>();

    protected override void OnEnable()
    {
        base.OnEnable();
        _way = new Held(BattlePools.PathPool.Spawn(path.Object, new Vector2(typeEnemyChild == "left" ? -Aiming.Corner.X : Aiming.Corner.X, 0)));
        _place = _way.Object!.ToWorld(path.Points[0]);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Pools.Return(_way.Object);
    }

    // It hangs under its enemy, and must not be carried along with it.
    protected override void OnLateUpdate()
    {
        if (Mover is { Moving: true, IsPaused: false }) _place = Object.Position;
        else Object.Position = _place;
    }

    /// <summary>One move, and a shot at its end.</summary>
    public void ChangeSpeed()
    {
        if (!Mover.Moving) Mover.SetPath(_way.Object!.Need<WaypointPath>());
        Mover.ChangeSpeed(speedMovement);
        Mover.Resume();
        _ = Delay(timeMovement, PauseAndShoot);
    }

    /// <summary>Its enemy flies off, and is not waited for.</summary>
    public void Leave()
    {
        StopAll();
        listGun?.CeaseFire();
        _ = Object.ScaleTo(0, SecondsToLeave);
    }

    private void PauseAndShoot()
    {
        Mover.Pause();
        if (View.Holds(_place, 0.5f)) listGun?.StartIfIdle();
    }
}
