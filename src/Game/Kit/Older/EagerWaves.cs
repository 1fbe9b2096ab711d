namespace Tarnwell;

/// <summary>In a duel nobody waits for the last bug: the next turn or wave begins beside the few who are left. Two partners keep to the clock.</summary>
public sealed class EagerWaves : Behaviour
{
    private const int Few = 2, MostTogether = 5;
    private const float SecondsOfBreath = 0.5f;

    private LevelManager _level = null!;
    private float _seconds;

    protected override void OnWake() => _level = Object.Need<LevelManager>();

    protected override void OnEnable() => _seconds = 0;

    protected override void OnUpdate()
    {
        if (_level.waveWithTime != null || _level.GameState != GameStateType.Playing) return;
        if (_level.GetCurrentWave() is not WaveManager { State: WaveState.Running } wave) return;
        var (came, left) = Overlap.Count(wave);
        if (came == 0 || left > Few || LevelManager.aliveEnemy.Count > MostTogether) _seconds = 0;
        else if ((_seconds += Time.Delta) >= SecondsOfBreath) GoOn(wave);
    }

    private void GoOn(WaveManager wave)
    {
        _seconds = 0;
        if (Overlap.NextOf(wave) is { } next) next.BeginEarly();
        else
            foreach (var turn in wave.ActiveTurns) turn.LeaveBehind();
    }
}
