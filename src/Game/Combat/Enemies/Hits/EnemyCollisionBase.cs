namespace Quorvel.Game.Combat;

/// <summary>Whether a hit takes a shot out of play.</summary>
public enum ShotEnd { Never, UnlessHazard, Always }

/// <summary>Where the player's weapons meet an enemy: it reads what a shot carries, and takes the shot out of play or lets it fly on.</summary>
public abstract partial class EnemyCollisionBase : Behaviour, ICrashBody
{
    /// <summary>The server's answer to a report of the damage to a clan's boss.</summary>
    public static readonly News<SCMessage> DamageAnswered = new(nameof(EventName.ClanWar.ClanWarTakeDamage));

    private const float SecondsBetweenSparks = 0.04f;
    private const float Margin = 0.3f;
    private const float SpeedOfLettingGo = 4;

    /// <summary>The least time between two hits of a weapon that keeps touching.</summary>
    public float timeInterval = 0.2f;

    private static readonly BulletDataBase CrashRecord = new();

    private Shape? _shape;
    private CheckEnemyInScene? enemyInScene;
    private Life _now;

    /// <summary>The hit sides of all enemies in view. Whoever may kill while walking it walks a copy.</summary>
    public static List<EnemyCollisionBase> enemyCollisionBases { get; } = new(64);

    /// <summary>Whom it belongs to. Only a wall, or a part that nobody owns, has none.</summary>
    public BaseEnemy baseEnemy { get; set; } = null!;

    /// <summary>A limb, core or shield that can be broken by itself.</summary>
    public virtual bool IsPart => false;

    /// <summary>It only stops shots. Weapons that seek their own targets pass it over, or they would never reach whom it guards.</summary>
    public virtual bool IsUnbreakable => false;

    /// <summary>It belongs to the field: nothing hurts it, and what seeks enemies flies through.</summary>
    public bool IsHazard => Object.Tag == BattleTags.Hazard;

    /// <summary>What its flight out of the field counts as.</summary>
    public virtual EnemyKilledBy LostAs => EnemyKilledBy.DeadZone;

    /// <summary>Its hit area is switched on.</summary>
    public bool IsOpen => _shape is { InPlay: true };

    /// <summary>A weapon that stays on the enemy may hit it again.</summary>
    public bool IsTakeDamageStay
    {
        get => Time.Now >= _now.StayHitFrom;
        set
        {
            if (value) _now.StayHitFrom = 0;
            else ResetTakeDamageStay();
        }
    }

    string ICrashBody.CrashingType => baseEnemy?.crashingType ?? "";

    long ICrashBody.CrashDamage => baseEnemy?.damageCrash ?? 0;

    protected virtual bool IsBoss => false;

    protected static bool LevelIsOver => BattleState.GameFinished || BattleState.GameStopping;

    /// <summary>Whoever has no watcher of its own counts as seen.</summary>
    protected bool IsOnScreen => enemyInScene?.IsInReach != false;

    /// <summary>Shots show that they glance off.</summary>
    protected virtual bool RepelsShots => IsImmune || IsHazard;

    /// <summary>Shots glance off, and weapons that keep touching do nothing.</summary>
    protected virtual bool IsImmune => baseEnemy is { isTakeDamage: false } && !IsPart;

    public void SetTimeInterval(float seconds) => timeInterval = seconds;

    /// <summary>Everything that hurts an enemy comes through here.</summary>
    public virtual void TakeDamage(BulletDataBase damage, bool fromServer = false) { }

    /// <summary>A shot hits it, and ends there or flies on.</summary>
    public void Meet(Contact shot, ShotEnd end, bool sparks = true)
    {
        var place = shot.Point;
        var value = shot.Object.GetInParent<IShotValue>();
        if (IsHazard) SoundManager.SoundBullet_Enemy();
        else if (value != null) TakeDamage(value.bulletDataBase);
        if (sparks) Pool_EffectTriggerBullet(place);
        if (end == ShotEnd.Always || (end == ShotEnd.UnlessHazard && !IsHazard)) value?.Despawn();
    }

    /// <summary>One of many that hurt it together only once in so many seconds.</summary>
    public void MeetOneOfMany(Contact shot, float secondsBetween)
    {
        // A co-op partner's, which hurts nobody here, must not keep the player's own away.
        if (Time.RealNow >= _now.NextOfMany && shot.Object.GetInParent<IShotValue>() is { bulletDataBase.powerTotal: > 0 })
        {
            _now.NextOfMany = Time.RealNow + secondsBetween;
            Meet(shot, ShotEnd.Never);
            return;
        }
        SoundManager.SoundBullet_Enemy();
        Pool_EffectTriggerBullet(shot.Point);
    }

    /// <summary>A beam of the player's side burns it.</summary>
    public void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase damage, Vector2 place)
    {
        if (LevelIsOver) return;
        if (!IsHazard) LaserOnOnLaserHitTriggeredEnemy(damage);
        Pool_EffectTriggerBullet(place);
    }

    /// <summary>What a beam does to it. Beams reach beyond the screen, but hurt only there.</summary>
    public virtual void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase laserPower)
    {
        if (!LevelIsOver && IsOnScreen) TakeDamage(laserPower);
    }

    /// <summary>The spark of a hit; under steady fire not every hit has one.</summary>
    public virtual void Pool_EffectTriggerBullet(Vector2 place)
    {
        if (Time.Now < _now.NextSpark) return;
        _now.NextSpark = Time.Now + SecondsBetweenSparks;
        Fu.SpawnExplosion(RepelsShots ? EffectList.Instance?.EnemyImmortalTriggerBullet : EffectList.Instance?.EnemyTriggerBullet, place);
    }

    /// <summary>Its explosion.</summary>
    public virtual void Pool_EffectDie() { }

    /// <summary>The hit flash; afterwards a slowed sprite wears the colour of cold.</summary>
    public void PoolExplosiveSmall(Sprite? sprite, bool isSlow = false)
    {
        if (sprite == null) return;
        sprite.Flash();
        if (isSlow && EffectList.Instance is { } effects) (_now.Chilled, sprite.Tint) = (sprite, effects.colorSlowEnemy);
        else if (_now.Chilled == sprite) Thaw();
    }

    void ICrashBody.OnCrashed(int shipDamage, bool diesOfIt)
    {
        if (diesOfIt) baseEnemy.Die(EnemyKilledBy.Player);
        else TakeDamage(CrashRecord.Fill(shipDamage, shipDamage));
    }

    // Who hovers where its lunge ended would bite again and again. One on a path flies on by itself, and bosses have ways of their own.
    void ICrashBody.LetGo(Vector2 ship)
    {
        if (IsBoss || baseEnemy?.Object != Object) return;
        var away = Object.Position - ship;
        Object.Position += (away == Vector2.Zero ? Vector2.UnitY : Vector2.Normalize(away)) * (SpeedOfLettingGo * Time.Delta);
    }

    protected override void OnWake()
    {
        baseEnemy = Object.GetInParent<BaseEnemy>()!;
        _shape = Get<Shape>();
        enemyInScene = baseEnemy?.Object == Object ? Object.GetOrAdd<CheckEnemyInScene>() : null;
    }

    protected override void OnEnable()
    {
        _now = new Life { FirstHit = true };
        if (ModeRules.Now.IsBossOfServer) Listen(DamageAnswered, OnClanWarTakeDamage);
    }

    protected override void OnDisable()
    {
        Thaw();
        LeaveList();
    }

    protected override void OnUpdate()
    {
        if (View.Holds(Object.Position, Margin) == _now.IsSeen) return;
        if (_now.IsSeen)
        {
            LeaveList();
            return;
        }
        _now.IsSeen = true;
        enemyCollisionBases.Add(this);
        if (_shape != null && !IsHazard && !IsUnbreakable) BattleTargets.Enemies.Add(_shape);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (!LevelIsOver || CoopRelay.IsOn) ShotKinds.Of(contact.Tag)?.AtEnemy?.Invoke(this, contact);
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (LevelIsOver || IsImmune || !IsTakeDamageStay) return;
        if (ValueOf(contact) is not { isDamageStay: true } weapon) return;
        _ = HelperHits.HitIfDue(this, weapon.bulletDataBase, weapon.timeIntervalDamage);
        Pool_EffectTriggerBullet(contact.Point);
    }

    /// <summary>What a hit really does, with the squad's bonuses.</summary>
    protected virtual long BeforeTakeDamage(BulletDataBase damage) =>
        GetBonusFortePilotDamage(damage, (long)((1 + DamageBonus.Against(IsBoss)) * damage.powerTotal));

    protected virtual long GetBonusFortePilotDamage(BulletDataBase damage, long total)
    {
        var first = _now.FirstHit;
        var bonus = PilotForte.Bonus(damage, Object.Position, enemyCollisionBases.Count, ref first);
        _now.FirstHit = first;
        // Nothing kills a boss outright.
        if (damage.typeForte == BulletDataBase.TypeForte.Forte4 && !IsBoss && PilotForte.KillsOutright()) bonus = baseEnemy?.currentHP ?? 0;
        return total + bonus;
    }

    /// <summary>Slow, fire and lightning that a shot may carry.</summary>
    protected virtual void TakeSpecialDamage(BulletDataBase damage) { }

    /// <summary>The last step of every hit: the ship may have something that answers to it, and a co-op partner is told.</summary>
    protected virtual void AfterTakeDamage(BulletDataBase damage, bool fromServer)
    {
        AllPlayerManager.Ship?.TellDamageCaused();
        if (!CoopRelay.IsOn || fromServer || IsHazard || baseEnemy is not { } enemy) return;

        // What a shield or a limb has taken is not off the enemy's own health.
        CoopRelay.Send(RelayCode.EnemyHealth, enemy.uid, int.CreateSaturating(enemy.currentHP), IsPart ? 0 : int.CreateSaturating(damage.powerTotal));
    }

    /// <summary>In the clan war: the server's answer to the damage that was sent.</summary>
    protected virtual void OnClanWarTakeDamage(Message<SCMessage> message) { }

    /// <summary>Notes the health that is left to the boss, for a run that goes on with it.</summary>
    protected static void CacheHpBossAssault(long health) => ModeRules.Now.NoteBossHealth(health);

    // Counted in the squad's own time, or its beams would burn less while a skill slows the world.
    private void ResetTakeDamageStay() => _now.StayHitFrom = Time.Now + timeInterval / BattleClock.Player.Rate;

    private void Thaw()
    {
        if (_now.Chilled != null) _now.Chilled.Tint = Colour.White;
        _now.Chilled = null;
    }

    private void LeaveList()
    {
        _now.IsSeen = false;
        enemyCollisionBases.Remove(this);
        if (_shape != null) BattleTargets.Enemies.Remove(_shape);
    }

    private static BulletPlayerValue? ValueOf(Contact contact) => contact.Object.Get<BulletPlayerValue>() ?? contact.Object.GetInParent<BulletPlayerValue>();

    private struct Life
    {
        public bool FirstHit, IsSeen;
        public Sprite? Chilled;
        public double StayHitFrom, NextSpark, NextOfMany;
    }
}

/// <summary>Stops the player's shots and never breaks.</summary>
public sealed class WallCollision : EnemyCollisionBase
{
    public override bool IsUnbreakable => true;
}
