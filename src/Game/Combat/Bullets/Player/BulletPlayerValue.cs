namespace Quorvel.Game.Combat;

/// <summary>What a bullet does to an enemy, and how it leaves play.</summary>
public sealed class BulletPlayerValue : Behaviour, IShotValue
{
    /// <summary>The picture that shots may change; none keeps the bullet's own.</summary>
    public Sprite? spriteBulletIns;

    /// <summary>The edge of the screen takes it away.</summary>
    public bool isDestroyByZone = true;
    public bool isEffectExplore;

    /// <summary>Off: the hit does nothing by itself, only its explosion hurts.</summary>
    public bool isOriginBulletDamage = true;
    public SceneObject? fx_explore;
    public float timeDelay;
    public bool _isExploreByZone = true;
    public bool isExploreDamage;
    public float percentExploreDamage = 1;
    public bool isDelayEnableCollider;
    public Shape? _collider2D;
    public float timeDelayEnableCollider2D;

    /// <summary>Hits again and again while it touches.</summary>
    public bool isDamageStay;
    public float timeIntervalDamage = 0.2f;
    public bool isSetDamageForChild;
    public BulletPlayerValue[] child = [];

    private const float AlphaOfPartner = 0.5f;
    private const float SecondsToBurst = 0.03f;

    private BrxBullet? _bullet;
    private string _ownPicture = "";
    private bool _leaving;
    private (float Picture, float Trail)? _ownAlpha;

    public BulletDataBase bulletDataBase { get; } = new();

    /// <summary>The shot's power at the moment of firing; explosions are counted from it.</summary>
    public long powerEffectExplore { get; private set; }

    public IShotOwner? PlayerInitIns { get; private set; }

    public TypeGunPlayerShotBulletHell TypeGunPlayerShotBulletHellInBullet { get; private set; } = TypeGunPlayerShotBulletHell.None;

    protected override void OnWake()
    {
        _bullet = Object.GetInParent<BrxBullet>();
        _collider2D ??= Get<Shape>();
        _ownPicture = spriteBulletIns?.Name ?? "";
    }

    protected override void OnEnable()
    {
        _leaving = false;
        if (!isDelayEnableCollider || _collider2D == null) return;
        _collider2D.Enabled = false;
        _ = Delay(timeDelayEnableCollider2D, EnableCollider);
    }

    public void SetValueStart(string? sprite, BulletDataBase record, IShotOwner? owner, TypeGunPlayerShotBulletHell gun)
    {
        (PlayerInitIns, TypeGunPlayerShotBulletHellInBullet, powerEffectExplore) = (owner, gun, record.powerTotal);
        bulletDataBase.CopyFrom(record);
        bulletDataBase.typeGunPlayer = gun;
        if (!isOriginBulletDamage) (bulletDataBase.powerTotal, bulletDataBase.powerBase) = (0, 0);
        if (isSetDamageForChild)
            foreach (var part in child) part.bulletDataBase.CopyFrom(record);
        // Another gun may have lent it a picture in its last flight.
        spriteBulletIns?.Name = sprite ?? _ownPicture;
        if (CoopRelay.IsOn) ShowWhose(record.powerTotal == 0 ? AlphaOfPartner : 1);
    }

    /// <summary>Leaves play after a hit or at an edge, with its explosion if it has one.</summary>
    public void Despawn()
    {
        if (_bullet == null || _leaving) return;
        if (!isEffectExplore)
        {
            _bullet.Release();
            return;
        }
        _leaving = true;
        _bullet.StopMoving();
        if (fx_explore != null) Explode(fx_explore, isExploreDamage, percentExploreDamage);
        if (timeDelay <= 0 || Delay(timeDelay, _bullet.Release) == null) _bullet.Release();
    }

    /// <summary>An explosion where the bullet is, which may hurt by a share of the shot's power.</summary>
    internal SceneObject Explode(SceneObject template, bool hurts, float share)
    {
        var explosion = Pools.Named("ExplosionPool").Spawn(template, Object.Position);
        if (hurts && explosion.GetInChildren<BulletPlayerExplore>() is { } area)
            area.SetData(bulletDataBase, (long)(share * powerEffectExplore));
        return explosion;
    }

    protected override void OnUnseen()
    {
        if (_bullet is { shooting: true }) _bullet.Release();
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (Object.Tag == "BulletPlayerDestroyBulletEnemy" && HelperHits.WipeBullet(contact)) return;
        // Webs, stones and satellites stop what is not made to pass through.
        if (contact.Tag is not ("Boss4SpiderSilk" or "BulletBoss7_Stone" or "Boss10VeTinh")) return;
        if (Object.Tag == "PlayerBullet_AtomicBlaster")
        {
            Get<IFiresAtObstacle>()?.StartShoot();
            _bullet?.StopMoving();
            _ = Delay(SecondsToBurst, Despawn);
        }
        // A blast has no tag: it lasts its time.
        else if (Object.Tag is not ("" or "PlayerBulletUndestroy" or "BulletPlayerDestroyBulletEnemy")) Despawn();
    }

    // Enemies take their share of a lasting touch themselves; their hardy shots are worn down from here, by a hit for each step of the touch.
    protected override void OnTriggerStay(Contact contact)
    {
        if (isDamageStay && HelperHits.HardyShotOf(contact) != null) _ = DelayWith(timeIntervalDamage, new Held(contact.Object), WearDown);
    }

    private static void WearDown(Held shot)
    {
        if (shot.Object is not { } hardy) return;
        Pool_EffectTriggerBullet(hardy);
        hardy.Get<ICountsHits>()?.TakeDamage();
        AllPlayerManager.Ship?.TellDamageCaused();
    }

    private static void Pool_EffectTriggerBullet(SceneObject target) =>
        Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletLightingBolt, target.Position);

    /// <summary>A partner's bullets are pale: they hurt nobody here. All others look as they always do.</summary>
    private void ShowWhose(float share)
    {
        var (picture, trail) = (spriteBulletIns ?? Object.GetInChildren<Sprite>(), Get<Trail>());
        var own = _ownAlpha ??= (picture?.Tint.A ?? 1, trail?.Tint.A ?? 1);
        picture?.Tint = picture.Tint.WithAlpha(share * own.Picture);
        trail?.Tint = trail.Tint.WithAlpha(share * own.Trail);
    }

    private void EnableCollider() => _collider2D!.Enabled = true;
}
