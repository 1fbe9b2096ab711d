namespace Quorvel.Game.Combat;

/// <summary>Steers a missile: it turns towards its target, gathers speed, and flies straight when it has none.</summary>
public sealed partial class MissileHommingCtrl : Behaviour
{
    public TypeMissile typeMissile;

    /// <summary>How long it keeps turning. A plain missile of the player and one with a fuse hunt to their end.</summary>
    public float timeFollow = 1;
    public float initialVelocity = 3;
    public float acceleration = 4;

    /// <summary>How readily it turns.</summary>
    public float speedRotation = 3;

    /// <summary>Hundredths of a second until a boss's missile bursts by itself.</summary>
    public float timeDelayMissileExplosionMin = 128;
    public float timeDelayMissileExplosionMax = 188;
    public float timeDelay = 0.25f;

    /// <summary>How far the blast of a missile with a fuse will reach; shown just before.</summary>
    public SceneObject? BlastSign;

    /// <summary>Long enough to get out of a blast.</summary>
    internal const float SecondsOfSign = 0.6f;

    private const float SecondsToAim = 0.25f;
    private const float SecondsToAimWithFuse = 0.29f;

    private Flight _now;
    private (float, float, float, float) _own;
    private float _fuse;

    public enum TypeMissile { PlayerMissile, EnemyMissile, Boss2Missile, PlayerNewMissile }

    // Only the player's plain missile feels a time sphere, and keeps to the squad's own time.
    private float Pace => typeMissile == TypeMissile.PlayerMissile ? this.GetTimeSphereOfObj() * BattleClock.Player.Rate : 1;

    protected override void OnWake()
    {
        _own = (timeFollow, initialVelocity, acceleration, speedRotation);
        if (typeMissile == TypeMissile.Boss2Missile) _fuse = Rng.Play.Range(timeDelayMissileExplosionMin, timeDelayMissileExplosionMax) / 100;
    }

    // A launcher may have given it other values for its last flight.
    protected override void OnEnable()
    {
        (_now, (timeFollow, initialVelocity, acceleration, speedRotation)) = (default, _own);
        BlastSign.Show(false);
    }

    protected override void OnUpdate()
    {
        if (!_now.Flying) return;
        if (_now.Steering && typeMissile != TypeMissile.PlayerNewMissile && !_now.Target.IsInPlay())
        {
            _now.Steering = false;
            return;
        }
        var dt = Time.Delta * Pace;
        if (_now.Steering) Object.SteerTo(Goal(), dt * speedRotation);
        _now.Velocity += acceleration * (_now.Steering ? Time.Delta : dt);
        Object.Position += Object.Right * (_now.Velocity * dt);
        if (!View.Holds(Object.Position, 2)) this.ReleaseOwnBullet();
    }

    /// <summary>Sets out the way it points; a moment later it begins to steer.</summary>
    public void FindTarget()
    {
        _now = new Flight { Flying = true, Velocity = initialVelocity };
        this.After(typeMissile switch
        {
            TypeMissile.PlayerNewMissile => timeDelay,
            TypeMissile.Boss2Missile => SecondsToAimWithFuse,
            _ => SecondsToAim / Pace,
        }, missile => missile.TakeTarget());
    }

    public void Pool_Boss2MissileExplosion(SceneObject at) => this.BurstInto(EffectList.Instance?.FXBoss2MissileExplosion, at.Position);

    /// <summary>Sends off the missile that a gun's bullet is. It moves itself; the bullet only carries its damage.</summary>
    public static void Launch(BrxBullet bullet, float rotation)
    {
        bullet.Object.Rotation = rotation;
        bullet.Object.Need<MissileHommingCtrl>().FindTarget();
    }

    private void TakeTarget()
    {
        _now.Target = typeMissile == TypeMissile.PlayerMissile ? BattleTargets.NearestEnemy(Object.Position) : BattleTargets.Player;
        _now.Steering = _now.Target != null || typeMissile == TypeMissile.PlayerNewMissile;
        if (!_now.Steering) return;
        if (typeMissile == TypeMissile.Boss2Missile)
        {
            this.After(_fuse - SecondsOfSign, missile => missile.BlastSign.Show(true));
            this.After(_fuse, missile => missile.Burst());
        }
        else this.After(timeFollow / Pace, missile => missile.EndFollowing());
    }

    // The newer missiles waver between all enemies, or climb.
    private Vector2 Goal() => typeMissile == TypeMissile.PlayerNewMissile
        ? BattleTargets.AnyEnemy()?.Position ?? Object.Position + new Vector2(0, 8)
        : _now.Target!.Position;

    private void EndFollowing()
    {
        if (typeMissile != TypeMissile.PlayerMissile || BattleState.GameFinished) _now.Steering = false;
    }

    private void Burst()
    {
        Pool_Boss2MissileExplosion(Object);
        this.ReleaseOwnBullet();
    }

    private struct Flight
    {
        public bool Flying;
        public bool Steering;
        public float Velocity;
        public SceneObject? Target;
    }
}
