namespace Quorvel.Game.Kit;

/// <summary>The root of every enemy and boss: who it is, how strong, and how it comes into play and leaves it.</summary>
public partial class BaseEnemy : Behaviour
{
    /// <summary>Health of an enemy whose numbers came to nothing.</summary>
    private const long HealthWithoutData = 10000000000;

    /// <summary>The kind, as the level counts spawns and kills.</summary>
    public string ID = "";
    public long score;
    public long maxHP;
    public long currentHP;

    /// <summary>Its effect at death; the common one when it has none.</summary>
    public SceneObject? dieExplosion;
    public string audioClipDie = "";
    public bool fxDie;
    public bool isSoundDie;
    public float startTime;

    /// <summary>Its row in the tables; without one the template's own numbers count.</summary>
    public string iDGetData = "";
    public int indexHP;

    /// <summary>
    /// Fodder of the first worlds: in each one after this it has an eighth less of its health, so that old enemies burst in rows. 0 keeps up for ever.
    /// </summary>
    public int LastOwnWorld;

    /// <summary>What a collision costs the player.</summary>
    public long damageCrash;
    public int indexDmgCrash;
    public string crashingType = "";
    public bool isSetCoinDrop = true;

    /// <summary>Off while nothing can hurt it.</summary>
    public bool isTakeDamage = true;
    public bool isRemoved;
    public TypeEnemyDropResource typeEnemyDropResource = TypeEnemyDropResource.Elite_Enemy;

    /// <summary>Raised when the player killed it, and when its turn tells it to leave. Emptied at each restart.</summary>
    public EventCalls deadEvent = new();
    public EventCalls forceRemoveEvent = new();

    private (long Hp, long Crash) _own;
    private bool _counted;
    private bool _gone;

    /// <summary>The turn that spawned it for this life.</summary>
    public TurnManager? MotherTurn { get; set; }

    public virtual EnemyState State { get; protected set; }

    /// <summary>A number that tells wave, turn and enemy apart.</summary>
    public int LevelUID { get; set; }

    public virtual int Index { get; set; }

    public virtual long CurrentHP { get; set; }

    public IDropsCoins? enemyDropItem { get; private set; }

    public IHoldsShotDamage? enemyDamageController { get; private set; }

    internal int TurnStart { get; set; }

    protected override void MakeRoom() => EnemyMembers.Of(GetType());

    protected override void OnWake()
    {
        _own = (maxHP, damageCrash);
        enemyDamageController = Get<IHoldsShotDamage>();
        enemyDropItem = Get<IDropsCoins>();
        Object.GetOrAdd<CheckEnemyInScene>();
    }

    protected override void OnDisable()
    {
        // Taken out of play without a death: it still has to count out, or its turn waits for ever.
        if (_counted && MotherTurn is { Object.ActiveInTree: true }) Leave(EnemyKilledBy.TimeOut);
    }

    /// <summary>Its place in its turn, and with that its number in the level, which others who fly the same level know too.</summary>
    public virtual void TakeNumber(int index, int turn) => (Index, LevelUID) = (index, Const.GetEnemyID(index, turn));

    /// <summary>Begins a life: its turn calls this after all settings are written.</summary>
    public virtual void Restart()
    {
        GetDataNew();
        if (typeEnemyDropResource == TypeEnemyDropResource.Elite_Enemy && EffectList.Instance?.EnemyTriggerBulletBurstShot is { } effect)
            dieExplosion = effect;
        if (isSetCoinDrop) SetCoinDrop();
        if (!ModeRules.Now.IsAssault) FillHealth();
        fxDie = false;
        isSoundDie = false;
        isRemoved = false;
        _gone = false;
        State = EnemyState.Started;
        deadEvent.Clear();
        forceRemoveEvent.Clear();
        _counted = true;
        LevelManager.Instance?.OnEnemySpawned(this);
    }

    /// <summary>Leaves play for good; a second call in the same life does nothing.</summary>
    public virtual void Die(EnemyKilledBy killedBy)
    {
        if (_gone) return;
        _gone = true;
        State = EnemyState.InPool;
        if (killedBy == EnemyKilledBy.Player)
        {
            KillDrops.Release(this);
            CoopEnemies.TellKill(this);
        }
        Leave(killedBy);
    }

    /// <summary>Its turn is over: it still plays, but it flies off, and can be killed on its way.</summary>
    public virtual void ForceRemove()
    {
        if (State != EnemyState.Started) return;
        State = EnemyState.Removed;
        var ownWayOut = timeout != null;
        timeout?.Invoke();
        isRemoved = true;
        forceRemoveEvent.Invoke();
        if (typeEnemyDropResource != TypeEnemyDropResource.Boss) Run(FlyOff(ownWayOut));
    }

    public virtual void ClearData()
    {
        foreach (var field in EnemyMembers.Of(GetType()).Events)
        {
            if (field.FieldType == typeof(EnemyEvent)) field.SetValue(this, null);
            else (field.GetValue(this) as IClearedEvent)?.ClearEvent();
        }
        ResetFields();
        CurrentHP = maxHP;
    }

    public virtual void OnTakeDamage(int damage)
    {
        currentHP -= damage;
        if (currentHP < 1) Die(EnemyKilledBy.Player);
    }

    private void Leave(EnemyKilledBy killedBy)
    {
        (_gone, State) = (true, EnemyState.InPool);
        if (_counted)
        {
            _counted = false;
            MotherTurn.OrNull()?.CountOut(this);
            if (killedBy == EnemyKilledBy.Player)
            {
                killedByPlayer?.Invoke();
                deadEvent.Invoke();
            }
            LevelManager.Instance?.OnEnemyDie(this, killedBy);
        }
        BattlePools.EnemyPool.Despawn(Object);
        BattlePools.PathPool.Despawn(newPathTransform);
        (newPathTransform, MotherTurn) = (null, null);
        ClearData();
    }
}
