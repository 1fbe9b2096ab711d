namespace Quorvel.Game.Modes;

/// <summary>The waves of one rank: which stages of the common pool follow one another.</summary>
[SettingsGroup]
public sealed class WaveCacheRecipe
{
    public int[] stages = [];

    /// <summary>Each wave follows the last after the pool's seconds, so that two machines keep in step.</summary>
    public bool byClock;

    /// <summary>One for each wave, where no room says how strong they are.</summary>
    public float[] strengths = [];

    /// <summary>What lies behind these waves; none leaves it to the room.</summary>
    public SceneObject? background;

    /// <summary>
    /// The pool may be the feeder itself. Squads that are further than their rank meet what the campaign has for them, up to their own level.
    /// </summary>
    public WaveCacheManager Fill(WaveCacheManager feeder, WaveCacheManager pool, int levelOfSquads = 0)
    {
        var further = Math.Max(0, Math.Min(levelOfSquads, pool.wavePrefabos[^1].hardLevel) - stages.Max());
        feeder.wavePrefabos = [.. stages.Select((stage, place) =>
        {
            var waves = pool.wavePrefabos.First(one => one.hardLevel == stage + further);
            return new GOContainer { hardLevel = place + 1, waveTime = byClock ? waves.waveTime : -1, gos = waves.gos };
        })];
        feeder.zigZags = strengths.Length > 0
            ? [.. strengths.Select((strength, place) => new ZigZag($"{place + 1}", strength))]
            : [new ZigZag(string.Join(',', Enumerable.Range(1, stages.Length)), 1)];
        feeder.background = background;
        return feeder;
    }
}

/// <summary>Builds a match's level from the room's waves, under the room's sky.</summary>
public abstract class MatchLevelRoot : Behaviour
{
    /// <summary>One for each rank.</summary>
    public List<WaveCacheRecipe> waveCaches = [];

    /// <summary>The level whose feeder holds the pool.</summary>
    public string levelManager = "MatchWaves";

    /// <summary>The worlds whose skies a match may have.</summary>
    public int[] BGPrefabs = [];

    /// <summary>What the room says; without a room the level begins by itself.</summary>
    protected virtual MatchWaves? Waves =>
        PvPDataHelper.Instance is var room ? new MatchWaves(room.GetDataForPvP(), room.pLevel, room.minTier, room.minPower, room.Seed) : null;

    protected virtual int Cache => PvPDataHelper.Instance.GetWaveCacheIndexForPvP();

    /// <summary>The campaign's level for the weakest squad of the match; 0 leaves the waves to the rank.</summary>
    protected virtual int LevelOfSquads =>
        PvPDataHelper.Instance is { minTier: <= 1 } room ? BattleContext.PowerRow(room.minPower, room.minTier).match_level : GameContext.TOTAL_LEVEL;

    /// <summary>Switched off.</summary>
    public Tarnwell.LevelManager BuildPool() => Levels.Build(levelManager)!.Need<Tarnwell.LevelManager>();

    protected override void OnWake()
    {
        var level = BuildPool();
        WaveCacheManager.Match = Waves;
        var feeder = waveCaches[Math.Min(Cache, waveCaches.Count - 1)].Fill(level.waveCacheManager!, level.waveCacheManager!, LevelOfSquads);
        if (feeder.background is { } own) _ = own.Copy(Object);
        else ChangeBackground.Instance?.ShowWorld(BGPrefabs[Math.Max(0, CachePvp.indexBG % BGPrefabs.Length)]);
        level.WaitsForMatch = WaveCacheManager.Match != null;
        level.Object.SetParent(Object);
        level.Object.Active = true;
    }

    protected override void OnDestroy() => WaveCacheManager.Match = null;
}

/// <summary>The level of a duel.</summary>
public sealed class PvPLevelManager : MatchLevelRoot;

/// <summary>The level of two against two.</summary>
public sealed class PVP2v2LevelManager : MatchLevelRoot;

/// <summary>The level of a tournament's match: one set of waves for everybody.</summary>
public sealed class TournamentLevelManager : MatchLevelRoot
{
    protected override int LevelOfSquads => 0;

    protected override int Cache => 0;
}

/// <summary>The level of a play of the competition: its maps are known before it begins, and nobody waits for anybody.</summary>
public sealed class PvpCompetitionLevelManager : MatchLevelRoot
{
    protected override MatchWaves? Waves => null;

    protected override int LevelOfSquads => 0;

    protected override int Cache => 0;
}

/// <summary>Hands the waves of every kind of match to <see cref="PvPDataHelper"/>, and keeps them through all scenes.</summary>
public sealed class InitPvPLevel : Behaviour
{
    public MatchLevelRoot? pvPLevelManager, pvP2v2LevelManager, tournamentLevelManager, competitionLevelManager;

    private readonly Dictionary<string, WaveCacheManager> _pools = [];

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        var helper = PvPDataHelper.Instance;
        (helper.waveCaches, helper.waveCaches2vs2) = (CachesOf(pvPLevelManager), CachesOf(pvP2v2LevelManager));
        (helper.waveCachesTournament, helper.waveCachesPvpCompetition) = (CachesOf(tournamentLevelManager), CachesOf(competitionLevelManager));
    }

    private WaveCacheManager[] CachesOf(MatchLevelRoot? root)
    {
        if (root == null) return [];
        if (!_pools.TryGetValue(root.levelManager, out var pool))
        {
            var level = root.BuildPool();
            level.Object.SetParent(Object);
            _pools[root.levelManager] = pool = level.waveCacheManager!;
        }
        return [.. root.waveCaches.Select(recipe => recipe.Fill(pool.Object.AddChild("Cache").Add<WaveCacheManager>(), pool))];
    }
}
