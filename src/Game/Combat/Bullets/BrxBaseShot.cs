namespace Quorvel.Game.Combat;

/// <summary>A shot pattern: where its bullets go, how fast, and how long it rests between them.</summary>
public abstract partial class BrxBaseShot : Behaviour, IBulletClockUser, IWeapon
{
    public SceneObject? m_bulletPrefab;
    public int m_bulletNum = 10;
    public float m_bulletSpeed = 2;
    public float m_accelerationSpeed;
    public bool m_useMaxSpeed;
    [BrxConditionalHide(nameof(m_useMaxSpeed))] public float m_maxSpeed;
    public bool m_useMinSpeed;
    [BrxConditionalHide(nameof(m_useMinSpeed))] public float m_minSpeed;
    public float m_accelerationTurn;
    public bool m_usePauseAndResume;
    public float m_pauseTime;
    public float m_resumeTime;
    public bool m_useAutoRelease;
    public float m_autoReleaseTime = 10;
    public EventCalls m_shotFiredCallbackEvents = new();
    public EventCalls m_shotFinishedCallbackEvents = new();

    private Volley _volley;

    /// <summary>Its bullets are being fired.</summary>
    public bool shooting => _volley.Running;

    /// <summary>The gun that plays it.</summary>
    public BrxShotCtrl? shotCtrl => Controller ??= Object.GetInParent<BrxShotCtrl>();

    /// <summary>It aims by itself: its bullets don't turn with the gun.</summary>
    public virtual bool lockOnShot => false;

    /// <summary>The pictures that its bullets wear in place of their own; none changes nothing.</summary>
    internal Dictionary<string, string>? Looks { get; set; }

    internal BrxShotCtrl? Controller { get; private set; }

    /// <summary>For a pattern with a routine of its own: set at its start, cleared by <see cref="FinishedShot"/>.</summary>
    protected bool m_shooting
    {
        get => _volley.Running;
        set => _volley.Running = value;
    }

    /// <summary>How many bullets one firing has.</summary>
    protected virtual int BulletCount => m_bulletNum;

    public void SetShotCtrl(BrxShotCtrl controller) => Controller = controller;

    /// <summary>Fires the pattern once; does nothing while it still fires.</summary>
    public virtual void Shot()
    {
        if (_volley.Running) return;
        if (Fault() is { } fault)
        {
            Log.Warn(fault);
            return;
        }
        _ = shotCtrl;
        _volley = new Volley { Running = true };
        BeginFiring();
        if (((IBulletClockUser)this).Advance(0)) BrxTimer.instance?.Serve(this);
    }

    /// <summary>Breaks the pattern off; what has left flies on.</summary>
    public void CeaseFire()
    {
        StopAll();
        _volley = default;
    }

    protected override void OnDisable() => _volley = default;

    /// <summary>What is wrong with its settings; none means that it can fire.</summary>
    protected virtual string? Fault() => m_bulletNum < 1 || m_bulletSpeed <= 0 ? "Cannot shot because BulletNum or BulletSpeed is not set." : null;

    protected virtual void BeginFiring()
    {
    }

    /// <summary>Seconds of rest before a bullet; it belongs to the same volley as the last one when there is none.</summary>
    protected virtual float RestBefore(int bullet) => 0;

    /// <summary>False leaves this bullet out.</summary>
    protected virtual bool Aim(int bullet, ref BulletAim aim) => true;

    /// <summary>Which bullet follows when there was none to fire: usually that ends the firing.</summary>
    protected virtual int NextAfterMiss(int next) => BulletCount;

    /// <summary>Gives a bullet what it carries; false when it is of the wrong kind, which ends the firing.</summary>
    protected virtual bool Load(BrxBullet bullet, int number) => true;

    /// <summary>Sets a bullet on its way; patterns whose bullets move by themselves hand them over here instead.</summary>
    protected virtual void ShotBullet(BrxBullet bullet, in BulletAim aim) => bullet.Shot(this, aim);

    /// <summary>A last touch on a bullet that is on its way.</summary>
    protected virtual void Sent(BrxBullet bullet)
    {
    }

    protected virtual BrxBullet? GetBullet(Vector2 position, bool forceInstantiate = false)
    {
        if (m_bulletPrefab != null) return BrxObjectPool.instance?.GetBullet(m_bulletPrefab, position, forceInstantiate);
        Log.Warn("Cannot generate a bullet because BulletPrefab is not set.");
        return null;
    }

    protected string? FanFault(int ways) =>
        m_bulletNum < 1 || m_bulletSpeed <= 0 || ways < 1 ? "Cannot shot because BulletNum or BulletSpeed or WayNum is not set." : null;

    protected string? SpiralFault(int arms) =>
        m_bulletNum < 1 || m_bulletSpeed <= 0 || arms < 1 ? "Cannot shot because BulletNum or BulletSpeed or SpiralWayNum is not set." : null;

    protected static float RestBetween(int bullet, float seconds) => bullet == 0 ? 0 : seconds;

    /// <summary>The bullets of a row leave together; each row waits for the one before.</summary>
    protected static float RestAfterRow(int bullet, int bulletsInRow, float seconds) => bullet > 0 && bullet % bulletsInRow == 0 ? seconds : 0;

    protected void FiredShot()
    {
        if (!m_shotFiredCallbackEvents.Empty) m_shotFiredCallbackEvents.Invoke();
    }

    protected void FinishedShot()
    {
        _volley.Running = false;
        if (!m_shotFinishedCallbackEvents.Empty) m_shotFinishedCallbackEvents.Invoke();
    }

    /// <summary>Once a step while it fires, for those that follow a target.</summary>
    private protected virtual void WhileFiring()
    {
    }

    bool IBulletClockUser.Advance(float seconds)
    {
        if (!_volley.Running || !InPlay) return false;
        WhileFiring();
        _volley.Rest -= seconds;
        while (_volley.Next < BulletCount)
        {
            if (!_volley.Rested) BeginRest(seconds);
            if (_volley.Rest > 1e-5f) return true;
            _volley.Rested = false;
            if (!Send(_volley.Next++)) _volley.Next = NextAfterMiss(_volley.Next);
            // A call bound to the shot may have switched it off.
            if (!_volley.Running) return false;
        }
        FiredShot();
        FinishedShot();
        return _volley.Running;
    }

    private void BeginRest(float step)
    {
        _volley.Rested = true;
        var rest = RestBefore(_volley.Next);
        if (rest <= 0) return;
        FiredShot();
        // What the last rest ran over counts for this one, so that short rests add up right.
        _volley.Rest = MathF.Max(_volley.Rest, -step) + rest / this.GetTimeSphereOfObj();
    }

    /// <summary>Aims, takes, loads and fires one bullet; false when there was none to fire.</summary>
    protected bool Send(int number)
    {
        var aim = new BulletAim { Speed = m_bulletSpeed, Steering = { FindsTargets = true } };
        if (!Aim(number, ref aim)) return true;
        var bullet = GetBullet(Object.Position + aim.Offset);
        if (bullet == null) return false;
        if (!Load(bullet, number))
        {
            bullet.Release();
            return false;
        }
        ShotBullet(bullet, aim);
        Sent(bullet);
        return true;
    }

    private struct Volley
    {
        public bool Running;
        public bool Rested;
        public int Next;
        public float Rest;
    }
}
