namespace Quorvel.Game.Combat;

/// <summary>A bullet in flight. It stands in a pool and is moved by the bullet manager.</summary>
public class BrxBullet : Behaviour
{
    private protected Flight Now;

    /// <summary>Told in every step that the bullet spends in its pause.</summary>
    public Action? actionWhenPause { get; set; }

    /// <summary>The pattern that fired it; none while it rests.</summary>
    public BrxBaseShot? parentShot => Now.Shot;

    public bool isActive => Object.ActiveInTree;

    public bool shooting => Now.Flying;

    /// <summary>Seconds since it was fired, slowed with it.</summary>
    public float Age => Now.Age;

    public float Speed
    {
        get => Now.Speed;
        set => Now.Speed = value;
    }

    internal int ManagerIndex { get; set; } = -1;

    private BrxTentacleBullet? _tentacles;

    protected override void OnWake() => _tentacles = Get<BrxTentacleBullet>();

    protected override void OnEnable() => Now = default;

    protected override void OnDisable()
    {
        // Whoever switched the object off, the bullet goes home.
        if (!Now.Flying) return;
        OnFinishedShot();
        BrxBulletManager.instance?.RemoveBullet(this);
    }

    /// <summary>Sets out. A bullet that flies already ignores it.</summary>
    public virtual void Shot(BrxBaseShot shot, in BulletAim aim)
    {
        if (Now.Flying) return;
        var inherited = shot.Controller is { m_inheritAngle: true } gun && !shot.lockOnShot ? gun.Object.Rotation : 0;
        Now = new Flight
        {
            Flying = true, Shot = shot, Speed = aim.Speed, Angle = aim.Angle, BaseAngle = inherited, Steering = aim.Steering,
            Acceleration = shot.m_accelerationSpeed, Turn = shot.m_accelerationTurn,
            MaxSpeed = shot.m_useMaxSpeed ? shot.m_maxSpeed : float.MaxValue,
            MinSpeed = shot.m_useMinSpeed ? shot.m_minSpeed : float.MinValue,
            PauseFrom = shot.m_usePauseAndResume ? shot.m_pauseTime : -1, PauseTo = shot.m_resumeTime,
            EndsAt = shot.m_useAutoRelease ? shot.m_autoReleaseTime : 0,
        };
        Object.Rotation = inherited + aim.Angle;
    }

    public virtual void UpdateMove(float deltaTime)
    {
        if (!Now.Flying) return;
        var dt = deltaTime * TimeSphere;
        Now.Age += dt;
        if (Now.EndsAt > 0 && Now.Age >= Now.EndsAt)
        {
            Release();
            return;
        }
        if (Now.PauseFrom >= 0 && Now.Age >= Now.PauseFrom && Now.Age < Now.PauseTo)
        {
            WhilePaused();
            return;
        }
        var heading = Object.Rotation;
        var turned = Steer(heading, dt);
        Now.Speed = MathF.Max(MathF.Min(Now.Speed + Now.Acceleration * dt, Now.MaxSpeed), Now.MinSpeed);
        Object.Position += Angles.Direction(heading + 90) * (Now.Speed * dt);
        if (turned != heading) Object.Rotation = turned;
        _tentacles?.UpdateRotate(deltaTime);
    }

    /// <summary>Stops where it is, for an explosion or a split; it stays in play until it is released.</summary>
    public void StopMoving() => Now.Flying = false;

    /// <summary>Back to the pool; harmless when it is there already.</summary>
    public void Release() => BrxObjectPool.instance?.ReleaseBullet(this);

    internal void OnFinishedShot() => Now = default;

    private protected float TimeSphere => Object.TimeScale == 0 ? 1 : Object.TimeScale;

    private protected virtual void WhilePaused() => actionWhenPause?.Invoke();

    /// <summary>A homing bullet without a target: it may look for another one.</summary>
    private protected virtual void FindTarget()
    {
    }

    private protected float Steer(float heading, float dt)
    {
        ref var steering = ref Now.Steering;
        if (steering.HomingUntil > 0 && Now.Age > steering.HomingUntil) steering.Homing = false;
        if (steering.Homing && Now.Age >= steering.HomingFrom) return Home(heading, dt);
        if (steering.Waves) return Wave(heading, dt);
        return heading + Now.Turn * dt;
    }

    private float Home(float heading, float dt)
    {
        ref var steering = ref Now.Steering;
        if (steering.Target is not { Destroyed: false, ActiveInTree: true } target || steering.TurnsPerSecond <= 0)
        {
            if (steering.FindsTargets) FindTarget();
            return heading;
        }
        var wanted = BrxUtil.GetZangleFromTwoPosition(Object.Position, target.Position);
        return Angles.MoveTowards(heading, wanted, steering.TurnsPerSecond * dt);
    }

    private float Wave(float heading, float dt)
    {
        ref var steering = ref Now.Steering;
        Now.Angle += Now.Turn * dt;
        if (steering is { WaveSpeed: > 0, WaveRange: > 0 })
        {
            var swing = steering.WaveRange / 2 * MathF.Sin(Now.Frames * steering.WaveSpeed / 100);
            heading = Now.BaseAngle + Now.Angle + (steering.WaveInverse ? -swing : swing);
        }
        Now.Frames += dt / BrxTimer.FIXED_DELTA_TIME_BASE;
        return heading;
    }

    private protected struct Flight
    {
        public bool Flying;
        public BrxBaseShot? Shot;
        public BulletSteering Steering;
        public float Speed, Angle, BaseAngle, Acceleration, Turn, MaxSpeed, MinSpeed;
        public float PauseFrom, PauseTo, EndsAt, Age, Frames;
    }
}
