namespace Quorvel.Game.Combat;

/// <summary>A bullet in flight. It stands in a pool and is moved by the bullet manager.</summary>
public class BrxBullet : Behaviour
{
    private protected Flight Now;

    private BrxTentacleBullet? _tentacles;

    /// <summary>Told in every step that the bullet spends in its pause.</summary>
    public Action? actionWhenPause { get; set; }

    /// <summary>The pattern that fired it; none while it rests.</summary>
    public BrxBaseShot? parentShot => Now.Shot;

    public bool isActive => Object.ActiveInTree;

    public bool shooting => Now.Flying;

    /// <summary>Seconds since it was fired, slowed with it.</summary>
    public float Age => Now.Age;

    /// <summary>It weaves to the other side first.</summary>
    public bool WeavesBack => Now.Steering.WaveInverse;

    public float Speed
    {
        get => Now.Speed;
        set => Now.Speed = value;
    }

    internal BrxBulletManager? Manager { get; set; }

    internal int ManagerIndex { get; set; } = -1;

    internal SceneObject? Template { get; set; }

    protected override void OnWake() => _tentacles = Get<BrxTentacleBullet>();

    protected override void OnEnable() => Now = default;

    protected override void OnDisable()
    {
        if (Object.ActiveInTree) return;
        // Whoever switched the object off, the bullet goes home. Its pool may have taken it back by itself.
        if (Pools.IsOut(Object)) Release();
        else OnFinishedShot();
    }

    public virtual void SetActive(bool active) => Object.Active = active;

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
            Axis = shot.Controller?.m_axisMove ?? default, WayOf = float.NaN,
        };
        Heading = inherited + aim.Angle;
    }

    public virtual void UpdateMove(float deltaTime)
    {
        if (!Now.Flying) return;
        var dt = deltaTime * this.GetTimeSphereOfObj();
        Now.Age += dt;
        if (Now.EndsAt > 0 && Now.Age >= Now.EndsAt)
        {
            Expire();
            return;
        }
        if (Now.PauseFrom >= 0 && Pauses())
        {
            WhilePaused();
            return;
        }
        var heading = Heading;
        var turned = Steer(heading, dt);
        Now.Speed = MathF.Max(MathF.Min(Now.Speed + GatherSpeed(dt), Now.MaxSpeed), Now.MinSpeed);
        Advance(heading, Now.Speed * dt);
        if (turned != heading) Heading = turned;
        _tentacles?.UpdateRotate(deltaTime);
    }

    /// <summary>Stops where it is, for an explosion or a split; it stays in play until it is released.</summary>
    public void StopMoving() => Now.Flying = false;

    /// <summary>Back to the pool; harmless when it is there already.</summary>
    public void Release() => BrxObjectPool.PutAway(this, destroy: false);

    internal void OnFinishedShot()
    {
        Now = default;
        Manager?.RemoveBullet(this);
    }

    /// <summary>Where it flies to. One that flies into the depth keeps its picture upright.</summary>
    private protected float Heading
    {
        get => Now.Axis == BrxUtil.AXIS.X_AND_Y ? Object.Rotation : Now.HeadingInDepth;
        set
        {
            if (Now.Axis == BrxUtil.AXIS.X_AND_Y) Object.Rotation = value;
            else Now.HeadingInDepth = value;
        }
    }

    /// <summary>It has reached the age at which its pattern takes it back.</summary>
    private protected virtual void Expire() => Release();

    /// <summary>Asked only when its pattern gave it a pause.</summary>
    private protected virtual bool Pauses() => Now.Age >= Now.PauseFrom && Now.Age < Now.PauseTo;

    private protected virtual void WhilePaused() => actionWhenPause?.Invoke();

    private protected virtual float GatherSpeed(float dt) => Now.Acceleration * dt;

    /// <summary>The heading of a homing bullet that has nothing to home on.</summary>
    private protected virtual float WithoutTarget(float heading, float dt) => heading;

    /// <summary>The heading for the next step.</summary>
    private protected virtual float Steer(float heading, float dt)
    {
        ref var steering = ref Now.Steering;
        if (steering.HomingUntil > 0 && Now.Age > steering.HomingUntil) steering.Homing = false;
        if (steering.Homing && Now.Age >= steering.HomingFrom) return Home(heading, dt);
        if (steering.Waves) return Wave(heading, dt);
        return heading + Now.Turn * dt;
    }

    private void Advance(float heading, float distance)
    {
        // Most bullets never turn.
        if (heading != Now.WayOf) (Now.Way, Now.WayOf) = (Angles.Direction(heading + 90), heading);
        if (Now.Axis == BrxUtil.AXIS.X_AND_Y) Object.Position += Now.Way * distance;
        else Object.AddPosition(Now.Way.X * distance, 0, Now.Way.Y * distance);
    }

    private float Home(float heading, float dt)
    {
        ref var steering = ref Now.Steering;
        if (!steering.Target.IsInPlay() || steering.TurnsPerSecond <= 0) return WithoutTarget(heading, dt);
        var wanted = BrxUtil.GetAngleFromTwoPosition(Object, steering.Target, Now.Axis);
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
        public BrxUtil.AXIS Axis;
        public Vector2 Way;
        public float Speed, Angle, BaseAngle, Acceleration, Turn, MaxSpeed, MinSpeed;
        public float PauseFrom, PauseTo, EndsAt, Age, Frames, WayOf, HeadingInDepth;
    }
}
