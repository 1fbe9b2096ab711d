namespace Quorvel.Game.Combat;

/// <summary>An ordinary enemy: it flies, attacks when its level or its own habits say so, and dies with a pop.</summary>
public partial class EnemyAction2017 : EnemyData
{
    /// <summary>Counts for the share of enemies that must be killed.</summary>
    public bool isCountDie = true;

    /// <summary>The guns of the attack that is chosen now.</summary>
    public List<BrxShotCtrl> gunCtrlList = [];
    public EnemyHPbar? enemyHpBarIns;

    [EnemyEventCustom(displayName = "Every X second", paramName = "Second")] public EnemyEvent<float> EveryXSecond = new();
    [EnemyEventCustom(displayName = "Chosen")] public EnemyEvent? onChoosingMe;
    [EnemyEventCustom(displayName = "Shape reached")] public EnemyEvent? transformShapeComplete;
    [EnemyEventCustom(displayName = "Place reached")] public EnemyEvent? transformShapeStart;

    private Life _now;
    private CheckEnemyInScene _watch = null!;
    private BrxBaseShot[] _shots = [];
    private EnemyHabits? _habits;
    private (bool Turns, bool IsOpen) _first;

    public EnemyChangeAnimation? enemyChangeAnimation { get; private set; }

    public EnemyChangeGun? enemyChangeGunIns { get; private set; }

    public EnemyBody? Body { get; private set; }

    public bool enemyInScreen => _watch.enemyInScreen;

    /// <summary>The enemy that takes a share of its hits, while one is tied to it.</summary>
    public EnemyConectorController? enemyConnector { get; set; }

    public bool isConnect => enemyConnector?.Holds(this) == true;

    /// <summary>Runs once at its next death, whatever caused it.</summary>
    public Action? actionResetDataWhenDie { get; set; }

    protected override bool IsSentOut => IsCharging || _now.Away != null;

    public override bool HasLeftFormation => _now.HasLeft;

    private bool IsCharging => _now.Charge is { Finished: false };

    /// <summary>The speed of its path as the template has it.</summary>
    protected float speedStart { get; private set; }

    protected override void OnWake()
    {
        base.OnWake();
        speedStart = M_SplineMove.Speed;
        _first = (M_SplineMove.Turns, Get<Shape>() is { Enabled: true });
        enemyChangeAnimation = Object.GetInChildren<EnemyChangeAnimation>(alsoInactive: true);
        enemyChangeGunIns = Get<EnemyChangeGun>();
        Body = Object.GetInChildren<EnemyBody>(alsoInactive: true);
        _habits = Get<EnemyHabits>();
        _shots = [.. Object.GetAll<BrxBaseShot>(alsoInactive: true)];
        _watch = Object.GetOrAdd<CheckEnemyInScene>();
        enemyHpBarIns ??= Object.GetInChildren<EnemyHPbar>(alsoInactive: true);
    }

    public override void TakeNumber(int index, int turn)
    {
        base.TakeNumber(index, turn);
        Body?.FindPace(LevelUID);
    }

    public override void Restart()
    {
        _now = new Life { AutoKillHover = true };
        _begun.Clear();
        base.Restart();
        isTakeDamage = true;
        var looks = MotherTurn?.Object.GetInParent<ShotLooks>()?.Of(ID);
        foreach (var shot in _shots) shot.Looks = looks;
        SetSpeed(speedStart);
        enemyChangeAnimation?.ResetAnimator();
        foreach (var gun in gunCtrlList) gun.StopShotRoutine();
        startTime = (float)Time.Now;
        started?.Invoke();
        foreach (var call in afterSecond) _ = Delay(call.param, call.Invoke);
        foreach (var call in EveryXSecond)
            if (RepeatPeriod(call.param) is > 0 and var period) _ = Repeat(period, call.Invoke);
        _habits?.Begin(this);
    }

    public override void Die(EnemyKilledBy killedBy)
    {
        if (State != EnemyState.InPool) Book(killedBy);
        if (killedBy is EnemyKilledBy.Player or EnemyKilledBy.Server) Object.GetInChildren<Enemy305NhangnangluongFX>()?.SetupWhenEnemyDie();
        StopMoving();
        StopAll();
        M_SplineMove.Loop = PathLoop.None;
        (M_SplineMove.FliesToPath, M_SplineMove.Turns) = (false, _first.Turns);
        M_SplineMove.ForgetWaypointCalls();
        M_SplineMove.Speed = speedStart;
        ChangeColliderStatus(_first.IsOpen);
        var reset = actionResetDataWhenDie;
        (actionResetDataWhenDie, enemyConnector, syncAnimation) = (null, null, false);
        reset?.Invoke();
        base.Die(killedBy);
    }

    public override void OnTransformShapeComplete(int shapeIndex, string shapeName)
    {
        if (enemyInScreen) transformShapeComplete?.Invoke();
    }

    public override void OnHoldPositionStart(int shapeIndex, string shapeName)
    {
        if (enemyInScreen) transformShapeStart?.Invoke();
    }

    public override void OnHoldPositionEnd(int shapeIndex, string shapeName)
    {
        if (!_now.AutoKillHover) return;
        tweenMoveRandom?.Kill();
        tweenMoveRandom = null;
    }

    public override void OnChoosingMe()
    {
        if (onChoosingMe != null) onChoosingMe();
        else _habits?.SendOut(this);
    }

    /// <summary>Its burst flies on the way that it flew.</summary>
    public override void Pool_EffectDie() =>
        Fu.SpawnExplosion(dieExplosion.OrNull() ?? EffectList.Instance?.EnemyDie, Object.Position, Rng.Looks.Range(0f, 360f))
            ?.Get<KillBurst>()?.Carry(Body?.Flight ?? default, Get<CircleShape>()?.Radius ?? 0);

    public override void RestartAnimator()
    {
        if (!syncAnimation) return;
        Poses?.Replay();
        Body?.FallIntoStep(restartsFigure: Poses == null);
    }

    /// <summary>Spent by its own attack: nobody let it get away.</summary>
    protected void EndItself()
    {
        SetForThisLife(nameof(isCountDie), false);
        Die(EnemyKilledBy.TimeOut);
    }

    /// <summary>What the level is told of a death.</summary>
    private void Book(EnemyKilledBy killedBy)
    {
        var isHazard = Object.Tag == BattleTags.Hazard;
        if (isHazard) score = 0;
        // Who came only because somebody was shot is a gift: the player may let it go.
        var isGift = killedBy != EnemyKilledBy.Player && MotherTurn.OrNull() is { timeToBegin: < 0 };
        EnemyTally.Current.CountDeath(counts: isCountDie && !isHazard && !isGift);
        if (killedBy != EnemyKilledBy.Player) return;
        var session = MainScene.Instance;
        if (!isSoundDie && typeEnemyDropResource != TypeEnemyDropResource.Boss)
            SoundManager.SoundEnemyDie(typeEnemyDropResource == TypeEnemyDropResource.Elite_Enemy && session != null
                ? session.soundElite_Enemy : audioClipDie);
        isSoundDie = true;
        if (!isHazard && session is { gameFinished: false }) ModeRules.Now.OnKill(enemyType);
        DropItem();
        KillFeel.Show(this);
    }

    /// <summary>All that must be forgotten between two lives.</summary>
    private struct Life
    {
        public bool LoopsShots, LoopsPausedShots, LoopsNewShots, ChangedPath, ChangedSpeed, Dropped, AutoKillHover, Follows, HasLeft;

        /// <summary>From the end of a path it flies back to its beginning, on every path that follows.</summary>
        public bool ClosesPaths;
        public bool IsSlow;
        public float SpeedAfterSlow;
        public Vector2? LeftFrom;
        public Routine? Charge, Errand, Immunity, Hover, Away, WayBack;
        public (Vector2 Place, float Turn) Home;
        public Held SlowEffect;
        public Tween? ChargeTween;
    }
}
