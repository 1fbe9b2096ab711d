namespace Quorvel.Game.Kit;

/// <summary>Leaves out some waves when a level that was passed before is played again.</summary>
public sealed class LevelManagerCustomWave : Behaviour
{
    public SceneObject[] waveDeActive = [];

    protected override void OnWake()
    {
        if (!BattleContext.IsReplay) return;
        foreach (var wave in waveDeActive) wave.Active = false;
    }
}
