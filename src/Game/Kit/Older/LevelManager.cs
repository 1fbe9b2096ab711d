using System.Collections;

namespace Tarnwell;

/// <summary>Plays a flat list of waves, or a queue of waves by the clock. A feeder may add to either while it runs.</summary>
public sealed class LevelManager : LevelManagerCore
{
    private const float SecondsToFirstWave = 0.75f;

    public WaveCacheManager? waveCacheManager;

    /// <summary>The first wave comes only when it is called: all who fly a match begin together.</summary>
    public bool WaitsForMatch;

    /// <summary>Flown by the enemies of turns that name no way of their own.</summary>
    public WaypointPath? path;

    private readonly List<WaveManager> _past = [];
    private Routine? _countWaveTimeStream, _countEnemy;
    private bool _owesWave;

    /// <summary>How much too late the running wave began, where two partners keep step.</summary>
    private double _secondsLate;

    /// <summary>Every advance, with the index of the wave that was just passed: -1 at first.</summary>
    public static event Action<int>? OnNextWave;

    public event Action<int>? OnStartWave;

    public static IReadOnlyList<BaseEnemy> aliveEnemy => Instance?.Frame.AliveEnemy ?? [];

    /// <summary>-1 before the first.</summary>
    public int currentWave { get; private set; } = -1;

    /// <summary>The waves that stood ready at the first frame.</summary>
    public int totalWave { get; private set; }

    /// <summary>None in a level whose waves wait for each other.</summary>
    public Queue<(IWaveManager Wave, float Seconds)>? waveWithTime { get; private set; }

    public (IWaveManager? Wave, float Seconds) currentWaveWithTime { get; private set; }

    private bool IsOver => GameState != GameStateType.Playing || MainScene.Instance is { gameFinished: true };

    protected override void OnWake()
    {
        base.OnWake();
        WaveManager.count = 0;
    }

    protected override void OnUpdate()
    {
        ClearAwayPastWaves();
        if (IsOver) return;
        if (_owesWave) Advance();
        else if (waveWithTime == null && GetCurrentWave() is Behaviour wave && currentWave >= 0 && _countEnemy == null
            && !(wave.Alive() && wave.Object.ActiveInTree))
        {
            Log.Error($"Wave {currentWave} left the scene while it ran");
            NextWave();
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        OnNextWave = null;
        KillDrops.PowerUp = null;
        CoopEnemies.Clear();
    }

    public static void OnEnemySpawned(string id) => enemySpawned[id] = enemySpawned.GetValueOrDefault(id) + 1;

    public static void OnEnemyDie(string id, long enemyScore)
    {
        enemyKilled[id] = enemyKilled.GetValueOrDefault(id) + 1;
        lastTimeEnemyDie = Time.Now;
        Score += enemyScore;
    }

    /// <summary>With seconds above 0 the next wave follows by the clock, whatever has become of this one.</summary>
    public void AddWave(WaveManager wave, float waveTime)
    {
        wave.Object.SetParent(Object);
        if (waveTime > 0) (waveWithTime ??= new()).Enqueue((wave, waveTime));
        else mWM.Add(wave);
    }

    public override void NextWave()
    {
        if (waveWithTime != null || !MayAdvance()) return;
        OnNextWave?.Invoke(currentWave);

        // The news may have won the level: then nobody comes any more.
        if (!MayAdvance()) return;
        if (currentWave + 1 < mWM.Count) Begin(mWM[currentWave + 1]!);
        else _countEnemy ??= Run(EndWithLastEnemy());
    }

    public override void NextWaveTime()
    {
        if (waveWithTime == null || !MayAdvance()) return;
        _countWaveTimeStream?.Dispose();
        OnNextWave?.Invoke(currentWave);
        if (!MayAdvance()) return;
        PassOverMissedWaves(waveWithTime);
        if (!waveWithTime.TryDequeue(out var next))
        {
            EndLevel();
            return;
        }
        Begin(next.Wave, next.Seconds);
        _countWaveTimeStream = Run(NextWaveAfter(next.Seconds));
    }

    public override void EndLevel()
    {
        if (GameState == GameStateType.Playing) GameState = GameStateType.Victory;
    }

    public override IWaveManager? GetCurrentWave() => waveWithTime != null ? currentWaveWithTime.Wave : mWM.ElementAtOrDefault(Math.Max(0, currentWave));

    protected internal override void SetUp()
    {
        waveCacheManager?.Begin(this);
        if (waveWithTime == null && mWM.Exists(wave => wave is WaveManager { waveTime: > 0 })) waveWithTime = new();
        if (waveWithTime != null)
            waveWithTime = new([.. mWM.OfType<WaveManager>().Where(wave => wave.waveTime > 0).Select(wave => ((IWaveManager)wave, wave.waveTime)),
                .. waveWithTime]);
        totalWave = waveWithTime?.Count ?? mWM.Count;
        base.SetUp();
    }

    protected override IEnumerator StartWaveOnFirstUpdate()
    {
        yield return Wait.Seconds(SecondsToFirstWave);
        // Two partners' clocks must start together: their match does that.
        if (currentWave < 0 && !WaitsForMatch && !(CoopRelay.IsOn && waveWithTime != null)) Advance();
    }

    private void Advance()
    {
        if (waveWithTime == null) NextWave();
        else NextWaveTime();
    }

    /// <summary>A wave that is due while the squad is down comes after its revival.</summary>
    private bool MayAdvance() => !(_owesWave = IsOver);

    private void Begin(IWaveManager wave, float seconds = 0)
    {
        if (currentWave >= 0 && GetCurrentWave() is WaveManager before) _past.Add(before);
        currentWave++;
        if (waveWithTime != null) currentWaveWithTime = (wave, seconds);
        OnStartWave?.Invoke(currentWave);
        Frame.TellWave(currentWave);
        wave.StartWave();
    }

    private IEnumerator EndWithLastEnemy()
    {
        do yield return null;
        while (aliveEnemy.Count > 0 || IsOver);
        EndLevel();
    }

    // Slow motion does not stretch a wave, but a pause holds it: nobody wins by waiting in the menu.
    private IEnumerator NextWaveAfter(float seconds)
    {
        if (CoopRelay.IsOn) yield return WaitWithPartner(seconds);
        else
            do
            {
                yield return null;
                if (Time.Delta > 0) seconds -= Time.RealDelta;
            }
            while (seconds > 0);
        _countWaveTimeStream = null;
        NextWaveTime();
    }

    /// <summary>
    /// By the machine's clock, which runs on where a game is slow or has stood still: a game behind its partner's would meet only what that has killed.
    /// </summary>
    private IEnumerator WaitWithPartner(float seconds)
    {
        var (game, machine, due) = (Time.RealNow, WallClock.SteadySeconds, seconds - _secondsLate);
        do
        {
            yield return null;
            _secondsLate = Math.Max(Time.RealNow - game, WallClock.SteadySeconds - machine) - due;
        }
        while (_secondsLate < 0);
    }

    /// <summary>They are announced all the same: the feeder makes a new wave for each, and counts them.</summary>
    private void PassOverMissedWaves(Queue<(IWaveManager Wave, float Seconds)> waves)
    {
        while (waves.TryPeek(out var missed) && _secondsLate >= missed.Seconds)
        {
            _secondsLate -= waves.Dequeue().Seconds;
            OnStartWave?.Invoke(++currentWave);
        }
    }

    private static bool HasStragglers(WaveManager wave) => wave.ActiveTurns.Exists(static turn => turn is { IsRunning: true, EnemyRemain: > 0 });

    /// <summary>A level without end must not keep all that it has played.</summary>
    private void ClearAwayPastWaves()
    {
        for (var i = _past.Count - 1; i >= 0; i--)
        {
            var wave = _past[i];
            if (wave.Alive() && (wave.IsRunning || wave.Object.GetInChildren<BaseEnemy>() != null || HasStragglers(wave))) continue;
            _past.RemoveAt(i);
            if (mWM.IndexOf(wave) is >= 0 and var place) mWM[place] = null;
            if (wave.Alive()) wave.Object.Destroy();
        }
    }
}
