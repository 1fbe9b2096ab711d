using System.Collections;

namespace Quorvel.Game.Kit;

/// <summary>Runs a level: starts its waves, counts who came and who is gone, and decides victory.</summary>
public partial class LevelManager : TwlSingleton<LevelManager>
{
    /// <summary>Seconds between the set-up and the first wave; a negative time waits for a call.</summary>
    public float startLevelDelay;

    private static readonly Predicate<BaseEnemy> GoneFromPlay = enemy => !enemy.Alive() || !enemy.Object.ActiveInTree;

    public readonly Dictionary<string, int> EnemyKilled = [];
    public readonly Dictionary<string, int> EnemySpawned = [];
    public readonly List<BaseEnemy> AliveEnemy = [];
    public readonly List<SequenceWave> listSequenceWave = [];
    public readonly List<PointWave> listPointWave = [];

    private long _score;
    private LevelState _state;

    /// <summary>Tells the change, not the total.</summary>
    public event Action<long>? OnScoreChange;

    /// <summary>Fires at every writing of the state, also when it stays the same.</summary>
    public event Action? OnGameStateChange;

    /// <summary>A sequence wave is about to start; tells its index.</summary>
    public event Action<int>? onNextWave;

    /// <summary>Fires at every advance with the wave that was current before.</summary>
    public event Action<SequenceWave>? OnNextSequenceWave;

    public long Score
    {
        get => _score;
        set
        {
            var change = value - _score;
            _score = value;
            OnScoreChange?.Invoke(change);
        }
    }

    public LevelState State
    {
        get => _state;
        set
        {
            _state = value;
            OnGameStateChange?.Invoke();
        }
    }

    /// <summary>-1 before the first wave.</summary>
    public int CurrentSequenceWaveIndex { get; private set; } = -1;

    public double LastTimeEnemyDie { get; private set; }

    public bool passAllSequenceWave { get; private set; }

    public bool passAllPointWave { get; private set; }

    /// <summary>
    /// The last boss is beaten and nobody else is to come: what he leaves behind comes too late to take the victory away, and so does the clock.
    /// </summary>
    public bool IsDecided { get; private set; }

    /// <summary>The first wave before the first advance and after the last.</summary>
    public SequenceWave CurrentSequenceWave =>
        listSequenceWave[CurrentSequenceWaveIndex >= 0 && CurrentSequenceWaveIndex < listSequenceWave.Count ? CurrentSequenceWaveIndex : 0];

    public virtual int WaveCount => listSequenceWave.Count;

    /// <summary>What a feeder does to its own enemies, for those that a boss calls in.</summary>
    public Action<BaseEnemy>? OnInitFreeEnemy { get; set; }

    protected Routine? startLevelStream { get; private set; }

    /// <summary>The wave that runs, if it is the last one.</summary>
    protected virtual WaveManager? LastWave =>
        CurrentSequenceWaveIndex >= 0 && CurrentSequenceWaveIndex == listSequenceWave.Count - 1 ? listSequenceWave[^1] : null;

    protected override void OnEnable()
    {
        if (Instance == null) Instance = this;
    }

    protected override void OnStart() => Run(FirstFrame());

    protected override void OnDisable()
    {
        if (MainScene.Instance is { } scene) OnGameStateChange -= scene.SetupStateFinishGame;
        else OnGameStateChange = null;
        if (Instance == this) Instance = null;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // What it still owed to the next kill, and what partners knew of its enemies.
        KillDrops.PowerUp = null;
        CoopEnemies.Clear();
    }

    protected override void OnUpdate()
    {
        LookForDecision();
        if (State == LevelState.Started)
        {
            SkipLostWave();
            if (!passAllSequenceWave || !passAllPointWave) return;
            State = LevelState.PassAllWave;
            if (IsDecided) Summons.SendOffAll();
        }
        else if (State == LevelState.PassAllWave)
        {
            ForgetLostEnemies();
            if (AliveEnemy.Count == 0) EndLevel(true);
        }
    }

    public virtual void StartLevel()
    {
        startLevelStream?.Dispose();
        State = LevelState.Started;
        if (listSequenceWave.Count > 0) NextSequenceWave(1);
    }

    /// <summary>Every sequence wave calls this at its end.</summary>
    public virtual void NextSequenceWave(int n)
    {
        if (MainScene.Instance is { gameFinished: true }) return;
        var previous = CurrentSequenceWave;
        CurrentSequenceWaveIndex += n;
        OnNextSequenceWave?.Invoke(previous);
        if (CurrentSequenceWaveIndex < listSequenceWave.Count)
        {
            TellWave(CurrentSequenceWaveIndex);
            listSequenceWave[CurrentSequenceWaveIndex].StartWave();
            return;
        }
        passAllSequenceWave = true;
        // Waves are told as they begin, so nobody else would count the last one as survived.
        if (GameContext.levelCampaignType == GameContext.LevelCampaignType.Survivor)
            MissionLevelCampaign.Instance?.panelProgressMissionCampaign.SetProgressMission(GameContext.LevelCampaignType.Survivor, CurrentSequenceWaveIndex);
        if (passAllPointWave) return;
        var waiting = listPointWave.Where(wave => wave.State != WaveState.Stopped).Select(wave => wave.Object.Name + ", ");
        Log.Info("Point Wave Remain: " + string.Concat(waiting));
    }

    public virtual void EndPointWave(PointWave pointWave) => passAllPointWave = listPointWave.TrueForAll(wave => wave.State == WaveState.Stopped);

    /// <summary>The first answer counts.</summary>
    public virtual void EndLevel(bool isVictory)
    {
        if (State is LevelState.Victory or LevelState.Defeat) return;
        State = isVictory ? LevelState.Victory : LevelState.Defeat;
    }

    public virtual void OnEnemySpawned(BaseEnemy enemy)
    {
        EnemySpawned[enemy.ID] = EnemySpawned.GetValueOrDefault(enemy.ID) + 1;
        AliveEnemy.Add(enemy);
    }

    public virtual void OnEnemyDie(BaseEnemy enemy, EnemyKilledBy type)
    {
        if (type == EnemyKilledBy.Player)
        {
            EnemyKilled[enemy.ID] = EnemyKilled.GetValueOrDefault(enemy.ID) + 1;
            LastTimeEnemyDie = Time.Now;
            Score += enemy.score;
        }
        AliveEnemy.Remove(enemy);
    }

    public virtual void OnStartTurn(TurnManager turn) { }

    public virtual void OnEndTurn(TurnManager turn) { }

    public void AddSequenceWave(SequenceWave wave)
    {
        wave.TakeID(Const.GetSequenceWaveID(listSequenceWave.Count));
        listSequenceWave.Add(wave);
        passAllSequenceWave = false;
    }

    public void AddPointWave(PointWave wave)
    {
        wave.TakeID(Const.GetPointWaveID(listPointWave.Count));
        listPointWave.Add(wave);
        passAllPointWave = false;
    }

    public void LookForDecision() => IsDecided = IsDecided || (passAllPointWave && LastWave is { IsBeaten: true });

    internal void TellWave(int index) => onNextWave?.Invoke(index);

    protected void ForgetLostEnemies() => AliveEnemy.RemoveAll(GoneFromPlay);

    protected virtual int GetTotalEnemy() => listSequenceWave.Sum(wave => wave.GetTotalEnemy()) + listPointWave.Sum(wave => wave.GetTotalEnemy());

    protected virtual IEnumerator FirstFrame()
    {
        PointWave.topCamera = View.Height / 2;
        (passAllSequenceWave, passAllPointWave) = (true, true);
        foreach (var wave in Object.GetAll<SequenceWave>()) AddSequenceWave(wave);
        foreach (var wave in Object.GetAll<PointWave>()) AddPointWave(wave);
        JoinSession();
        foreach (var scene in Scenes.All)
            foreach (var root in scene.Roots.ToArray())
                foreach (var part in root.GetAll<IJoinsLevel>()) part.JoinLevel(this);
        CountEnemies();
        yield return null;
        startLevelStream = Delay(startLevelDelay, StartLevel);
    }

    private void JoinSession()
    {
        if (MainScene.Instance is not { } scene) return;
        scene.levelManagerNew = this;
        OnGameStateChange += scene.SetupStateFinishGame;
        scene.StartMainScene();
    }

    private void CountEnemies()
    {
        if (!BattleContext.IsCampaign) return;
        var total = GetTotalEnemy();
        if (MainScene.Instance is { } scene) scene.totalEnemy = total;
        Log.Info("========= total enemy in scene : " + total);
    }

    /// <summary>
    /// A wave that ended while the squad was down, or was taken out of the scene in the middle of its run, would hold up the level for ever.
    /// </summary>
    private void SkipLostWave()
    {
        if (passAllSequenceWave || CurrentSequenceWaveIndex < 0 || CurrentSequenceWaveIndex >= listSequenceWave.Count) return;
        var wave = listSequenceWave[CurrentSequenceWaveIndex];
        var isThere = wave.Alive() && wave.Object.ActiveInTree;
        if (isThere && wave.State != WaveState.Stopped) return;
        if (!isThere) Log.Error($"Wave {CurrentSequenceWaveIndex} left the scene while it ran");
        NextSequenceWave(1);
    }
}
