using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>Brings one group of enemies onto the screen and ends when the last of them is gone, or when its time is up.</summary>
public abstract partial class TurnManager : Behaviour
{
    /// <summary>Seconds after the wave's start; a negative time leaves the start to other code.</summary>
    public float timeToBegin;

    /// <summary>Seconds after which the turn ends by itself; 0 for no end but the last enemy's.</summary>
    public float timeToEnd;

    /// <summary>The template that is spawned when none is named.</summary>
    public BaseEnemy? enemy;

    /// <summary>Where its enemies set out; none leaves them to themselves.</summary>
    public PathEntry? entry;

    /// <summary>The ground's speed from its start on.</summary>
    public ChangeDurationCamera? changeCamera;

    public readonly List<BaseEnemy> EnemyList = new(UsualSize);

    private const int UsualSize = 16;

    private readonly List<Routine> _ofThisStart = [];
    private int _enemyRemain = -1;
    private int _goneMeanwhile;
    private bool _spawning;
    private bool _isDue, _isLeftBehind;
    private Routine? _wait;

    public event Action? onStartTurn;

    /// <summary>Told at the end of the turn, every time.</summary>
    public event Action? onEndTurn;

    /// <summary>Has the last word on each enemy's strength, just after its restart.</summary>
    public Action<BaseEnemy>? OnInitEnemy { get; set; }

    public int ID { get; set; }

    public WaveManager? MotherWave { get; set; }

    public bool IsRunning { get; private set; }

    /// <summary>How many enemies the last start announced.</summary>
    public int TotalEnemy { get; private set; }

    /// <summary>Announced enemies that have not left play yet; the turn ends when it falls to 0.</summary>
    public int EnemyRemain
    {
        get => _enemyRemain;
        set
        {
            _enemyRemain = value;
            if (value == 0 && IsRunning) EndTurn();
        }
    }

    /// <summary>Which start this is: stragglers of an earlier one do not count.</summary>
    internal int StartNumber { get; private set; }

    /// <summary>In a match each turn has chances of its own, the same on every machine.</summary>
    protected Rng Dice { get; private set; } = Rng.Play;

    protected Routine? checkEndTurnByTime { get; set; }

    /// <summary>What still spawns enemies.</summary>
    protected Routine? spawnStream { get; set; }

    /// <summary>The index that the next enemy gets.</summary>
    protected int enemyIndex { get; private set; }

    // Its enemies live under it.
    protected override void OnWake() => Object.ReserveChildren(UsualSize);

    protected override void OnDisable()
    {
        // Switched off with its object: its wave must not wait for it.
        if (Object.ActiveInTree || !MotherWave.Alive() || !MotherWave.Object.ActiveInTree) return;
        if (IsRunning) EndTurn();
        else if (_isDue && timeToBegin >= 0) MotherWave.TurnRemain--;
        _isDue = false;
    }

    /// <summary>Started, or waiting for its time to begin.</summary>
    public bool IsBusy => IsRunning || _isDue;

    /// <summary>Waiting for its time to begin.</summary>
    public bool IsDue => _isDue;

    /// <summary>Tells a turn who calls it; most come where they were placed all the same.</summary>
    public virtual void Aim(SceneObject? caller) { }

    /// <summary>Nobody comes any more, and those who are there fly off.</summary>
    public void GiveUp()
    {
        if (!IsRunning) return;
        EndTurn();
        StopAll();
    }

    public virtual void StartWithDelayAndDisplay()
    {
        if (!Enabled) return;
        _isDue = timeToBegin > 0;
        if (_isDue) _wait = Delay(timeToBegin, StartTurn);
        else StartTurn();
    }

    /// <summary>Begins before its time, if it still waits for it.</summary>
    public void BeginEarly()
    {
        if (!_isDue) return;
        _wait?.Dispose();
        StartTurn();
    }

    public virtual void StartTurn()
    {
        _isDue = _isLeftBehind = false;
        if (IsRunning)
        {
            TwlLog.LogError($"Turn: {Object.Name} đang chạy rồi, không gọi thêm nữa");
            return;
        }
        ForgetLastStart();
        enemyIndex = 0;
        if (BattleState.IsAgainstPlayers && WaveCacheManager.Match is { } match) Dice = new Rng(match.Seed + (ulong)ID);
        IsRunning = true;
        changeCamera?.Apply();
        checkEndTurnByTime = timeToEnd > 0 ? Delay(timeToEnd, EndTurn) : null;
        StartNumber++;
        (_spawning, _goneMeanwhile) = (true, 0);
        var announced = TrySpawn();
        _spawning = false;
        EnemyRemain = announced - _goneMeanwhile;
        TotalEnemy = announced;
        onStartTurn?.Invoke();
        LevelManager.Instance?.OnStartTurn(this);
    }

    public virtual void EndTurn()
    {
        if (!IsRunning) return;
        IsRunning = false;
        checkEndTurnByTime?.Dispose();
        if (EnemyRemain > 0)
            for (var i = EnemyList.Count - 1; i >= 0 && i < EnemyList.Count; i--)
                if (CanBeRemoved(EnemyList[i])) EnemyList[i].ForceRemove();
        EnemyList.Clear();
        if (MotherWave.Alive() && timeToBegin >= 0 && !_isLeftBehind) MotherWave.TurnRemain--;
        onEndTurn?.Invoke();
        LevelManager.Instance?.OnEndTurn(this);
    }

    /// <summary>One more that it has not announced, such as a mother's young: the turn waits for it too.</summary>
    public void Adopt(BaseEnemy one)
    {
        if (!IsRunning) return;
        (one.MotherTurn, one.TurnStart) = (this, StartNumber);
        EnemyList.Remove(one);
        EnemyList.Add(one);
        if (_spawning) _goneMeanwhile--;
        else EnemyRemain++;
    }

    /// <summary>One of the turn's enemies has left play, in whatever way.</summary>
    public void CountOut(BaseEnemy one)
    {
        if (one.TurnStart != StartNumber) return;
        if (_spawning) _goneMeanwhile++;
        else EnemyRemain--;
    }

    /// <summary>Who is saved flies home while the next ones come: nobody waits until he is out of sight. Players who share a fight share its clock.</summary>
    public void StopWaitingFor(BaseEnemy one)
    {
        if (CoopRelay.IsOn || BattleState.IsAgainstPlayers) return;
        CountOut(one);
        one.TurnStart = 0;
    }

    /// <summary>Its wave has ended for it, and whoever is left fights on beside the next one.</summary>
    public void LeaveBehind()
    {
        if (!IsRunning || _isLeftBehind) return;
        _isLeftBehind = true;
        if (MotherWave.Alive()) MotherWave.TurnRemain--;
    }

    /// <summary>Enemies that are in play, also those that were told to leave.</summary>
    public List<BaseEnemy> GetAliveEnemy() => EnemyList.FindAll(Leads);

    /// <summary>Its bosses that are in play, but beaten.</summary>
    public int CountBeaten()
    {
        var beaten = 0;
        foreach (var one in EnemyList)
            if (one is IBoss { IsBeaten: true } && Leads(one)) beaten++;
        return beaten;
    }

    public virtual void KillAllEnemies(EnemyKilledBy killedBy)
    {
        if (EnemyRemain < 1) return;
        for (var i = EnemyList.Count - 1; i >= 0 && i < EnemyList.Count; i--)
            if (CanBeRemoved(EnemyList[i])) EnemyList[i].Die(killedBy);
    }

    /// <summary>Its enemies die as if the player had killed them.</summary>
    public virtual void ForceStopAndKillAllEnemies()
    {
        KillAllEnemies(EnemyKilledBy.Player);
        spawnStream?.Dispose();
        EndTurn();
    }

    /// <summary>Those who fell stay in its list, and the pool may have handed them to another turn since.</summary>
    protected bool Leads(BaseEnemy one) => one.MotherTurn == this && one.State != EnemyState.InPool;

    /// <summary>Runs on after the turn's end, but not into its next start: a turn that is called twice must not send its enemies out twice.</summary>
    protected void RunForThisStart(IEnumerator steps) => _ofThisStart.Add(Run(steps));

    /// <summary>Spawns the turn's own template, the first at once. Tells how many will come: none when no time can bring them.</summary>
    protected int SpawnOneByOne(float interval, int count)
    {
        if (count <= 0) return 0;
        if (interval < 0)
        {
            TwlLog.LogError($"Turn {Object.Name} has a negative time between enemies: none comes");
            return 0;
        }
        spawnStream = this.DoActionEveryTime(interval, count, () => SpawnEnemy(), doOnStart: true);
        return count;
    }

    /// <summary>Sends some of those that are ready out to do what the level bound to their choosing.</summary>
    protected void ChooseAndInvoke(int number)
    {
        foreach (var one in GetAliveEnemy().OrderBy(_ => Dice.Range(0, 1000000)).OfType<TweenEnemy>()
            .Where(static one => one.hasAction && one.isDoTranformComplete).Take(number).ToArray())
            one.OnChoosingMe();
    }

    /// <summary>Picks again and again while the turn runs.</summary>
    protected IEnumerator ChooseEndlessly(float delay, float interval, int number)
    {
        if (delay <= 0) yield break;
        yield return Wait.Seconds(delay);

        // An endless level changes both just after the turn's start.
        if (this is ITurnCanIntegrateEndless scaled) (interval, number) = (scaled.TimeToNextAction, scaled.NumberOfEnemySelected);
        while (IsRunning)
        {
            ChooseAndInvoke(number);
            yield return Wait.Seconds(interval);
        }
    }

    /// <summary>Starts the spawning and tells how many enemies will come.</summary>
    protected abstract int Spawn();

    /// <summary>The same number without a start.</summary>
    public abstract int GetTotalEnemy();

    protected BaseEnemy SpawnEnemy() => SpawnEnemy(enemy ?? throw new InvalidOperationException($"Turn {Object} has no enemy to spawn"));

    protected virtual BaseEnemy SpawnEnemy(BaseEnemy template)
    {
        var one = BattlePools.EnemyPool.Spawn(template.Object, parent: Object).Need<BaseEnemy>();
        InitEnemy(one);
        if (one.State == EnemyState.Started) entry?.Begin(one);
        return one;
    }

    protected virtual void InitEnemy(BaseEnemy one)
    {
        one.TakeNumber(enemyIndex, ID);
        (one.MotherTurn, one.TurnStart) = (this, StartNumber);
        if (BeforeSetFieldAndAction(one))
        {
            if (finalFields != null) one.SetField(finalFields);
            if (finalEvents != null) one.SetAction(finalEvents);
        }
        EnemyList.Remove(one);
        EnemyList.Add(one);
        enemyIndex++;
        one.Restart();
        if ((OnInitEnemy ?? (MotherWave == null ? LevelManager.Instance?.OnInitFreeEnemy : null)) is { } strengthen && one.State == EnemyState.Started)
        {
            strengthen(one);
            (one as IBoss)?.SetHpBoss();
        }
        CoopEnemies.Meet(one);
        // Who comes after the turn's time is up is not in its list any more, and must leave by itself.
        if (!IsRunning && timeToEnd > 0) one.Delay(timeToEnd, one.ForceRemove);
    }

    /// <summary>Places a fresh enemy; the answer says whether the turn's settings apply to it.</summary>
    protected virtual bool BeforeSetFieldAndAction(BaseEnemy one) => true;

    /// <summary>A turn that fails ends with those who have come: the level must go on.</summary>
    private int TrySpawn()
    {
        try { return Spawn(); }
        catch (Exception e)
        {
            Log.Error(e, $"Turn {Object}");
            return GetAliveEnemy().Count + _goneMeanwhile;
        }
    }

    private void ForgetLastStart()
    {
        spawnStream?.Dispose();
        foreach (var rest in _ofThisStart) rest.Stop();
        _ofThisStart.Clear();
    }

    private bool CanBeRemoved(BaseEnemy one) => Leads(one) && BattlePools.EnemyPool.Holds(one.Object) && one.State != EnemyState.Removed;
}
