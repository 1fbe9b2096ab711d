using System.Collections;

namespace Tarnwell;

/// <summary>Whatever a level of the older kit can start as a wave.</summary>
public interface IWaveManager
{
    void StartWave();
}

/// <summary>
/// The older kit's level: its counts and its announcements. Session, squads and enemies meet it through its <see cref="Frame"/>, as they meet any level.
/// </summary>
public abstract class LevelManagerCore : TwlSingleton<LevelManagerCore>
{
    /// <summary>Tells the total, not the change.</summary>
    public event Action<long>? OnScoreChange;

    public event Action<GameStateType>? OnGameStateChange;

    public static long Score
    {
        get;
        set
        {
            field = value;
            Instance?.OnScoreChange?.Invoke(value);
        }
    }

    public static Dictionary<string, int> enemyKilled { get; } = [];

    public static Dictionary<string, int> enemySpawned { get; } = [];

    /// <summary>-1 until the first kill.</summary>
    public static double lastTimeEnemyDie { get; protected set; }

    /// <summary>Whoever ends the level writes it here, and the session follows.</summary>
    public GameStateType GameState
    {
        get;
        set
        {
            field = value;
            OnGameStateChange?.Invoke(value);
        }
    }

    /// <summary>The waves in order; one that is over and cleared away is none.</summary>
    public List<IWaveManager?> mWM { get; } = [];

    public LevelFrame Frame { get; private set; } = null!;

    protected override void OnWake()
    {
        base.OnWake();
        (lastTimeEnemyDie, Score) = (-1, 0);
        enemyKilled.Clear();
        enemySpawned.Clear();
        mWM.AddRange(Object.GetAll<IWaveManager>());
        Frame = (LevelFrame)Object.Add(new LevelFrame { Level = this });
    }

    protected override void OnDestroy()
    {
        OnGameStateChange = null;
        base.OnDestroy();
    }

    public abstract void NextWave();

    public abstract void NextWaveTime();

    public abstract void EndLevel();

    public abstract IWaveManager? GetCurrentWave();

    /// <summary>The level's first frame, before the session hears of it.</summary>
    protected internal virtual void SetUp() => Run(StartWaveOnFirstUpdate());

    protected virtual IEnumerator StartWaveOnFirstUpdate()
    {
        yield return null;
        NextWave();
    }
}
