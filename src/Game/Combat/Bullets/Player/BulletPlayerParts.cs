namespace Quorvel.Game.Combat;

/// <summary>A bullet that slows the enemy it hits.</summary>
public sealed class BulletPlayerSlowEnemy : Behaviour
{
    public float timeSlow;
    public float slowPercent;

    private (float Seconds, float Percent) _now;

    protected override void OnEnable() => _now = (timeSlow, slowPercent);

    public void SetData(float seconds, float percent) => _now = (seconds, percent);

    protected override void OnTriggerEnter(Contact contact)
    {
        if (contact.Tag != "Enemy") return;
        contact.Object.GetInParent<ISlowed>()?.SlowDown(1 - _now.Percent / 100, _now.Seconds);
        Get<BulletPlayerValue>()?.Despawn();
    }
}

/// <summary>An enemy that can be slowed.</summary>
public interface ISlowed
{
    /// <summary>Flies at a share of its speed for a time.</summary>
    void SlowDown(float share, float seconds);
}

/// <summary>An enemy shot that breaks after so many hits.</summary>
public interface ICountsHits
{
    void TakeDamage();
}

/// <summary>An enemy's shot that the ship's beam counts as a hit on.</summary>
public interface IBurntByBeam
{
    void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower);
}

/// <summary>A bullet with guns of its own, which it fires where something stops it.</summary>
public interface IFiresAtObstacle
{
    void StartShoot();
}

/// <summary>Wipes enemy bullets from its way, and hits the enemies in view in every step in which it touches them.</summary>
public sealed class BulletPlayerDestroyBulletEnemy : Behaviour
{
    private BulletPlayerValue? _value;

    protected override void OnWake() => _value = Get<BulletPlayerValue>();

    protected override void OnTriggerEnter(Contact contact) => HelperHits.WipeBullet(contact);

    protected override void OnTriggerStay(Contact contact)
    {
        if (_value == null || contact.Object.Layer != BattleLayers.Enemy || !View.Holds(contact.Object.Position)) return;
        EnemyCollisionManager.Of(contact.Object)?.LaserOnOnLaserHitTriggeredEnemy(_value.bulletDataBase, contact.Point);
    }
}

/// <summary>A bullet that fires a pattern of its own or explodes, after a time or at its first enemy, whichever comes first.</summary>
public sealed class BulletPlayerShootAndExplore : Behaviour
{
    public BulletPlayerValue bulletPlayerValue = null!;
    public bool isShoot;
    public BrxShotCtrl? gunShoot;
    public bool isShootByCollision;
    public List<VelkorShootSetData> velkorShootSetData = [];
    public float timeDelayShoot;
    public float damageShootPercent = 1;
    public bool isDespawnAfterShoot;
    public float timeDelayDespawnAfterShoot;
    public bool isExplore;
    public SceneObject? fx_Explore;
    public bool isExploreByCollision;
    public float timeDelayExplore;
    public string soundExplore = "";
    public bool isExploreDamage;
    public float damageExplorePercent = 1;
    public bool isDespawnAfterExplore;
    public float timeDelayDespawnAfterExplore;

    private readonly BulletDataBase _share = new();
    private (bool Shot, bool Exploded) _done;

    protected override void OnWake()
    {
        if (isDespawnAfterShoot && velkorShootSetData.Count > 0)
            velkorShootSetData[^1].m_shotFinishedCallbackEvents.Add(() => Delay(timeDelayDespawnAfterShoot, Despawn));
    }

    protected override void OnEnable()
    {
        _done = default;
        StartActionShootAndExplore();
    }

    // No sooner than the next step: its gun loads it only after it has appeared.
    private void StartActionShootAndExplore()
    {
        if (isShoot) _ = Delay(MathF.Max(timeDelayShoot, Time.StepSeconds), Shoot, BattleClock.Player);
        if (isExplore) _ = Delay(MathF.Max(timeDelayExplore, Time.StepSeconds), Explode, BattleClock.Player);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Layers.NameOf(contact.Object.Layer) != "Enemy") return;
        if (isShoot && isShootByCollision) Shoot();
        if (isExplore && isExploreByCollision) Explode();
    }

    private void Shoot()
    {
        if (_done.Shot || gunShoot == null) return;
        _done.Shot = true;
        var record = bulletPlayerValue.bulletDataBase;
        _share.CopyFrom(record);
        _share.powerTotal = (long)(damageShootPercent * record.powerTotal);
        foreach (var shot in velkorShootSetData) shot.SetPower(_share);
        gunShoot.StartShotRoutine();
    }

    private void Explode()
    {
        if (_done.Exploded) return;
        _done.Exploded = true;
        bulletPlayerValue.Object.GetInParent<BrxBullet>()?.StopMoving();
        if (fx_Explore != null) _ = bulletPlayerValue.Explode(fx_Explore, isExploreDamage, damageExplorePercent);
        if (soundExplore.Length > 0) SoundManager.SoundAirCraftSkill(soundExplore);
        if (isDespawnAfterExplore) _ = Delay(timeDelayDespawnAfterExplore, Despawn);
    }

    private void Despawn() => Object.GetInParent<BrxBullet>()?.Release();
}
