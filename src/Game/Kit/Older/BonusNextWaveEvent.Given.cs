namespace Quorvel.Game.Kit;

/// <summary>Counts the waves of an event's level in a label; in any other mode it hides.</summary>
public sealed class BonusNextWaveEvent : Behaviour
{
    public Label lnumWave = null!;
    public int maxWave;

    public int numWave { get; private set; }

    protected override void OnEnable() => Tarnwell.LevelManager.OnNextWave += OnNextWave;

    protected override void OnStart()
    {
        Log.Info($"{GameContext.modeGamePlay}");
        if (!ModeRules.Now.NamesEventWaves) Object.Active = false;
        else if (Tarnwell.LevelManagerCore.Instance is Tarnwell.LevelManager { waveCacheManager: { } feeder })
            lnumWave.Text = $"wave 1/{maxWave = feeder.MAX_INIT_WAVE}";
    }

    protected override void OnDisable() => Tarnwell.LevelManager.OnNextWave -= OnNextWave;

    public void OnNextWave(int numWaveOrigi)
    {
        numWave = numWaveOrigi + 1;
        if (numWave >= 1) lnumWave.Text = $"wave {Math.Min(numWave, maxWave)}/{maxWave}";
    }
}
