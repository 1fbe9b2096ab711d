namespace Quorvel.Game.Bosses;

/// <summary>A missile that turns after the ship for a while, and then flies on as it points.</summary>
public sealed class BossNhenCuaBulletMissileControll : Behaviour
{
    public float timeFollow = 1;
    public float initialVelocity = 2, acceleration = 3, speedRotation = 3;

    private SceneObject? playerTarget;
    private (bool Flies, float Seconds) _now;

    public float CurrentVelocity { get; set; }

    /// <summary>It has followed long enough, or has lost the ship.</summary>
    public bool nearTarget { get; private set; }

    protected override void OnDisable() => (_now, nearTarget) = (default, false);

    protected override void OnUpdate()
    {
        if (!_now.Flies) return;
        _now.Seconds += Time.Delta;
        nearTarget |= _now.Seconds > timeFollow || !playerTarget.IsInPlay();
        if (!nearTarget) Object.SteerTo(playerTarget!.Position, Time.Delta * speedRotation);
        CurrentVelocity += acceleration * Time.Delta;
        Object.Position += Object.Right * (CurrentVelocity * Time.Delta);
        if (!View.Holds(Object.Position, 2)) this.ReleaseOwnBullet();
    }

    /// <summary>Its launch.</summary>
    public void FindPlayer()
    {
        if (!playerTarget.IsInPlay()) playerTarget = BattleTargets.Player;
        (CurrentVelocity, _now) = (initialVelocity, (true, 0));
    }
}

/// <summary>Silk that bursts after a moment; the burst hurts as much as the silk.</summary>
public sealed class BossNhenCuaBulletSilk : Behaviour
{
    public SceneObject particleExplosive_Step1 = null!;

    private const float Soonest = 0.5f, Latest = 0.8f;

    private float _secondsLeft;

    protected override void OnEnable() => _secondsLeft = Rng.Play.Range(Soonest, Latest);

    protected override void OnUpdate()
    {
        if ((_secondsLeft -= Time.Delta) > 0 || Get<BrxBullet>() is not { } bullet) return;
        Pool_Boss4SpiderSilk();
        bullet.Release();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag == BattleTags.DeadZone) _ = BattlePools.ExplosionPool.Despawn(Object);
    }

    private void Pool_Boss4SpiderSilk()
    {
        if (Fu.SpawnExplosion(particleExplosive_Step1, Object.Position)?.Get<EnemyDamage>() is { } burst && Get<EnemyDamage>() is { } own) burst.Damage = own.Damage;
    }
}
