namespace Quorvel.Game.Combat;

/// <summary>Where the player's weapons meet an enemy: it reads what a shot carries, and takes the shot out of play or lets it fly on.</summary>
public abstract class EnemyCollisionBase : Behaviour, ICrashBody
{
    private const float SecondsBetweenSparks = 0.04f;
    private const float SecondsBetweenBirds = 0.3f;
    private const float Margin = 0.3f;

    /// <summary>The least time between two hits of a weapon that keeps touching.</summary>
    public float timeInterval = 0.2f;

    private static readonly BulletDataBase CrashRecord = new();

    private Shape? _shape;
    private Life _now;

    /// <summary>The hit sides of all enemies in view. Whoever may kill while walking it walks a copy.</summary>
    public static List<EnemyCollisionBase> enemyCollisionBases { get; } = new(64);

    public BaseEnemy baseEnemy { get; private set; } = null!;

    /// <summary>A weapon that stays on the enemy may hit it again.</summary>
    public bool IsTakeDamageStay
    {
        get => Time.Now >= _now.StayHitFrom;
        set => _now.StayHitFrom = value ? 0 : Time.Now + timeInterval;
    }

    string ICrashBody.CrashingType => baseEnemy.crashingType;

    long ICrashBody.CrashDamage => baseEnemy.damageCrash;

    protected virtual bool IsBoss => false;

    protected static bool LevelIsOver => BattleState.GameFinished || BattleState.GameStopping;

    private bool IsHazard => Object.Tag == BattleTags.Hazard;

    public void SetTimeInterval(float seconds) => timeInterval = seconds;

    /// <summary>Everything that hurts an enemy comes through here.</summary>
    public abstract void TakeDamage(BulletDataBase damage, bool fromServer = false);

    /// <summary>A beam of the player's side burns it.</summary>
    public virtual void LaserOnOnLaserHitTriggeredEnemy(BulletDataBase damage, Vector2 place)
    {
        if (LevelIsOver) return;
        if (!IsHazard) TakeDamage(damage);
        Spark(place);
    }

    void ICrashBody.OnCrashed(int shipDamage, bool diesOfIt)
    {
        if (diesOfIt) baseEnemy.Die(EnemyKilledBy.Player);
        else TakeDamage(CrashRecord.Fill(shipDamage, shipDamage));
    }

    protected override void OnWake()
    {
        baseEnemy = Object.GetInParent<BaseEnemy>()!;
        _shape = Get<Shape>();
    }

    protected override void OnEnable() => _now = new Life { FirstHit = true };

    protected override void OnDisable() => LeaveList();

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
        if (_shape != null && !IsHazard) BattleTargets.Enemies.Add(_shape);
    }

    protected override void OnTriggerEnter(Contact contact)
    {
        if (LevelIsOver && GameContext.modeGamePlay != GameContext.ModeGamePlay.PVP2vs2) return;
        switch (contact.Tag)
        {
            case "PlayerBullet" or "PlayerBulletBurstShot": Meet(contact, ShotEnd.Always); break;
            case "PlayerBulletHoming" or "PlayerBullet_AtomicBlaster" or "PlayerBulletStarbomb": Meet(contact, ShotEnd.UnlessHazard); break;
            case "PlayerBulletUndestroy" or "BulletPlayerDestroyBulletEnemy" or "WingmanCrystalArcheroBullet" or "PlayerBulletWindSlash"
                or "BulletItemUndestroy": Meet(contact, ShotEnd.Never); break;
            case "BulletItem" or "MagicBullet": Meet(contact, ShotEnd.Always); break;
            case "Wing2SmallBird": MeetBird(contact); break;
            case "PlayerMissile": Pools.Return(contact.Object); break;
        }
    }

    protected override void OnTriggerStay(Contact contact)
    {
        if (LevelIsOver || !baseEnemy.isTakeDamage || !IsTakeDamageStay) return;
        if (ValueOf(contact) is not { isDamageStay: true } weapon) return;
        TakeDamage(weapon.bulletDataBase);
        SetTimeInterval(weapon.timeIntervalDamage);
        IsTakeDamageStay = false;
        Spark(contact.Point);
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
        if (damage.typeForte == BulletDataBase.TypeForte.Forte4 && !IsBoss && PilotForte.KillsOutright()) bonus = baseEnemy.currentHP;
        return total + bonus;
    }

    /// <summary>The last step of every hit: the ship may have something that answers to it.</summary>
    protected static void AfterTakeDamage() => AllPlayerManager.Ship?.TellDamageCaused();

    protected void Spark(Vector2 place)
    {
        if (Time.Now < _now.NextSpark) return;
        _now.NextSpark = Time.Now + SecondsBetweenSparks;
        Fu.SpawnExplosion(baseEnemy.isTakeDamage ? EffectList.Instance?.EnemyTriggerBullet : EffectList.Instance?.EnemyImmortalTriggerBullet, place);
    }

    private void Meet(Contact contact, ShotEnd end)
    {
        var place = contact.Point;
        var value = contact.Object.GetInParent<IShotValue>();
        if (IsHazard) SoundManager.SoundBullet_Enemy();
        else if (value != null) TakeDamage(value.bulletDataBase);
        Spark(place);
        if (end == ShotEnd.Always || (end == ShotEnd.UnlessHazard && !IsHazard)) value?.Despawn();
    }

    private void MeetBird(Contact contact)
    {
        if (Time.RealNow >= _now.NextBird)
        {
            _now.NextBird = Time.RealNow + SecondsBetweenBirds;
            Meet(contact, ShotEnd.Never);
        }
        else Spark(contact.Point);
    }

    private void LeaveList()
    {
        _now.IsSeen = false;
        enemyCollisionBases.Remove(this);
        if (_shape != null) BattleTargets.Enemies.Remove(_shape);
    }

    private static BulletPlayerValue? ValueOf(Contact contact) => contact.Object.Get<BulletPlayerValue>() ?? contact.Object.GetInParent<BulletPlayerValue>();

    private enum ShotEnd { Never, UnlessHazard, Always }

    private struct Life
    {
        public bool FirstHit, IsSeen;
        public double StayHitFrom, NextSpark, NextBird;
    }
}

/// <summary>Stops the player's shots and never breaks.</summary>
public sealed class WallCollision : EnemyCollisionBase
{
    public override void TakeDamage(BulletDataBase damage, bool fromServer = false) { }
}
