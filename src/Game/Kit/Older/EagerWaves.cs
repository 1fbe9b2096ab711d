namespace Tarnwell;

/// <summary>Nobody waits for the last bug in a level of the older kit either, duels among them. Where its waves come by the clock, that decides.</summary>
public sealed class EagerWaves : Overlap
{
    private LevelManager Level => field ??= Object.Need<LevelManager>();

    protected override bool GoesByClock => Level.waveWithTime != null;

    protected override Quorvel.Game.Kit.WaveManager? Wave => Level.GetCurrentWave() is WaveManager { State: not WaveState.Stopped } wave ? wave : null;

    protected override Quorvel.Game.Kit.WaveManager? NextWave => Level.mWM.ElementAtOrDefault(Level.currentWave + 1) as WaveManager;

    /// <summary>A trial may end with any wave, so nobody is left behind who still wants saving.</summary>
    protected override bool MayPass(Quorvel.Game.Kit.WaveManager wave) =>
        base.MayPass(wave) && !Level.Frame.AliveEnemy.Exists(static one => WantsSaving(one));
}
