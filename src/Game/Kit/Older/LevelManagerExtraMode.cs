namespace Quorvel.Game.Kit;

/// <summary>Puts a trial's level together: its manager, the feeder of the chosen difficulty, and a sky.</summary>
public sealed class LevelManagerExtraMode : Behaviour
{
    public WaveCacheManager[] listWaveCache = [];
    public SceneObject[] listBG = [];
    public Tarnwell.LevelManager levelManager = null!;

    protected override void OnWake()
    {
        var level = levelManager.Object.Copy(Object).Need<Tarnwell.LevelManager>();
        var feeder = listWaveCache[Math.Clamp(WexoCacheGame.selectDifficultExtraMode, 1, listWaveCache.Length) - 1];
        level.waveCacheManager = feeder.Object.Copy(Object).Need<WaveCacheManager>();

        // The last sky is a spare: it shows only where there is no other.
        if (listBG.Length > 0) _ = listBG[Rng.Looks.Range(0, Math.Max(1, listBG.Length - 1))].Copy(Object);
    }
}
