using System.Collections;

namespace Tarnwell;

/// <summary>A wave of the older kit; it may hold turns of either kit.</summary>
public sealed partial class WaveManager : Quorvel.Game.Kit.WaveManager, IWaveManager
{
    /// <summary>Above 0 the next wave follows after so many seconds.</summary>
    public float waveTime;

    /// <summary>Waves that have ended in a clan's collection run.</summary>
    public static int count { get; internal set; }

    public WaveManager() => StartTurnAsync = false;

    /// <summary>Its turns start one frame apart.</summary>
    [Setting] public bool StartTurnAsync { get => startTurnOverMultipleFrames; set => startTurnOverMultipleFrames = value; }

    public bool IsRunning => !IsPause && State is not (WaveState.NotStarted or WaveState.Stopped);

    /// <summary>It only fills time among timed waves; among others it is passed at once.</summary>
    public bool IsDelayWave => ActiveTurns.Count == 0;

    private bool IsPause => IsDelayWave && InactiveTurns.Count == 0 && LevelManagerCore.Instance is LevelManager { waveWithTime: not null };

    public override void StartWave()
    {
        TakeID(Const.GetWaveID((LevelManagerCore.Instance as LevelManager)?.currentWave ?? 0));
        base.StartWave();
    }

    public override void EndWave()
    {
        base.EndWave();
        var level = LevelManagerCore.Instance;
        if (ModeRules.Now.WavesToWin is { } waves && !IsDelayWave && ++count >= waves) level?.EndLevel();
        level?.NextWave();
    }

    /// <summary>A pause never ends by itself: what it hands out by its own clock comes until the next wave.</summary>
    protected override IEnumerator StartWaveCoroutine()
    {
        if (!IsPause) yield return base.StartWaveCoroutine();
    }
}
