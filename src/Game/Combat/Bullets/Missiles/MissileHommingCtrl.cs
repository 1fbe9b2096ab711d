namespace Quorvel.Game.Combat;

/// <summary>Steers a missile: it turns towards its target, gathers speed, and flies straight when it has none.</summary>
public sealed class MissileHommingCtrl : Behaviour
{
    public TypeMissile typeMissile;

    /// <summary>How long an enemy's missile keeps turning.</summary>
    public float timeFollow = 1;
    public float initialVelocity = 3;
    public float acceleration = 4;

    /// <summary>How readily it turns.</summary>
    public float speedRotation = 3;

    /// <summary>Hundredths of a second until a boss's missile bursts by itself.</summary>
    public float timeDelayMissileExplosionMin = 128;
    public float timeDelayMissileExplosionMax = 188;
    public SceneObject? explosion;
    public float timeDelay = 0.25f;

    private Flight _now;

    public enum TypeMissile { PlayerMissile, EnemyMissile, Boss2Missile, PlayerNewMissile }

    public float CurrentVelocity
    {
        get => _now.Velocity;
        set => _now.Velocity = value;
    }

    protected override void OnEnable() => _now = default;

    /// <summary>Sends off the missile that a gun's bullet is.</summary>
    internal static void Launch(BrxBullet bullet, float rotation)
    {
        // The missile moves itself; the bullet only carries its damage.
        bullet.StopMoving();
        bullet.Object.Rotation = rotation;
        bullet.Object.Need<MissileHommingCtrl>().FindTarget();
    }

    /// <summary>Sets out the way it points; a moment later it begins to steer.</summary>
    public void FindTarget()
    {
        _now = new Flight { Flying = true, Velocity = initialVelocity };
        _ = Delay((typeMissile == TypeMissile.PlayerNewMissile ? timeDelay : 0.25f) / TimeSphere, TakeTarget);
    }

    protected override void OnUpdate()
    {
        if (!_now.Flying) return;
        var dt = Time.Delta * TimeSphere;
        if (_now.Steering && Goal() is { } goal)
        {
            var wanted = Angles.Of(goal - Object.Position);
            Object.Rotation += Angles.Difference(Object.Rotation, wanted) * MathF.Min(1, dt * speedRotation);
        }
        _now.Velocity += acceleration * dt;
        Object.Position += Object.Right * (_now.Velocity * dt);
        if (!View.Holds(Object.Position, 2)) Release();
    }

    private float TimeSphere => Object.TimeScale == 0 ? 1 : Object.TimeScale;

    private bool IsPlayers => typeMissile is TypeMissile.PlayerMissile or TypeMissile.PlayerNewMissile;

    private void TakeTarget()
    {
        _now.Target = IsPlayers ? BattleTargets.NearestEnemy(Object.Position) : BattleTargets.Player;
        _now.Steering = _now.Target != null || typeMissile == TypeMissile.PlayerNewMissile;
        if (typeMissile != TypeMissile.PlayerMissile) _ = Delay(timeFollow, StopSteering);
        if (typeMissile == TypeMissile.Boss2Missile && _now.Steering)
            _ = Delay(Rng.Play.Range(timeDelayMissileExplosionMin, timeDelayMissileExplosionMax) / 100, Burst);
    }

    private Vector2? Goal()
    {
        if (_now.Target is { Destroyed: false, ActiveInTree: true } target) return target.Position;
        // The newer missiles hunt on: whoever comes next, or the sky above.
        if (typeMissile == TypeMissile.PlayerNewMissile)
            return (_now.Target = BattleTargets.AnyEnemy())?.Position ?? Object.Position + new Vector2(0, 8);
        _now.Steering = false;
        return null;
    }

    private void StopSteering() => _now.Steering = false;

    private void Burst()
    {
        if (explosion != null) _ = Pools.Named("ExplosionPool").Spawn(explosion, Object.Position);
        Release();
    }

    private void Release()
    {
        _now = default;
        if (Get<BrxBullet>() is { } bullet) bullet.Release();
        else Pools.Return(Object);
    }

    private struct Flight
    {
        public bool Flying;
        public bool Steering;
        public float Velocity;
        public SceneObject? Target;
    }
}
