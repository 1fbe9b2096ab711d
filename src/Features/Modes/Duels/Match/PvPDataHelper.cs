namespace Quorvel.Game.Modes;

/// <summary>Proposes waves for a match by the player's rank, and holds the room's choice until its level is built.</summary>
public sealed class PvPDataHelper
{
    public const int HighestCache = 7;

    private static readonly PerRun<PvPDataHelper?> Current = new(() => null);

    public WaveCacheManager?[] waveCaches = [], waveCaches2vs2 = [], waveCachesTournament = [], waveCachesPvpCompetition = [];
    public int waveCacheIndexForPvP, minPower, minTier;
    public string dataForPvP = "";
    public List<float> pLevel = [];

    public static PvPDataHelper Instance => Current.Value ?? Create();

    /// <summary>What the turns of the room's level draw their chances from.</summary>
    public ulong Seed { get; private set; }

    public int GetMyWaveCacheIndex(int type) =>
        type is MatchKind.Duel or MatchKind.Teams
            ? Math.Min(HighestCache, DuelLadder.RankOf((type == MatchKind.Duel ? CachePvp.PlayerLevel : CachePvp.PlayerLevel2vs2).code) - 1) : 0;

    /// <summary>Empty where there are no waves of that kind.</summary>
    public string GetMyDataString(int type)
    {
        var caches = type switch { MatchKind.Duel => waveCaches, MatchKind.Teams => waveCaches2vs2, _ => waveCachesTournament };
        var cache = caches.ElementAtOrDefault(GetMyWaveCacheIndex(type))
            ?? (type is MatchKind.Duel or MatchKind.Teams ? caches.FirstOrDefault(other => other != null) : null);
        return cache?.GetRandomZigZag() ?? "";
    }

    public string GetDataMapPvpCompetition() =>
        waveCachesPvpCompetition.ElementAtOrDefault(Rng.Play.Range(0, waveCachesPvpCompetition.Length))?.GetRandomZigZag() ?? "";

    public int GetWaveCacheIndexForPvP() => waveCacheIndexForPvP;

    public void SetWaveCacheIndexForPvP(int index) => waveCacheIndexForPvP = Math.Clamp(index, 0, HighestCache);

    public string GetDataForPvP() => dataForPvP;

    public void SetDataForPvP(string data) => Log.Info("DATA " + (dataForPvP = data));

    /// <summary>A room that names no waves leaves each player their own.</summary>
    public void TakeRoom(string? id, int type, int cache, string? plan, List<float> strengths, int tier, int power)
    {
        var isGiven = cache != -1 && !string.IsNullOrEmpty(plan);
        SetWaveCacheIndexForPvP(isGiven ? cache : GetMyWaveCacheIndex(type));
        SetDataForPvP(isGiven ? plan! : GetMyDataString(type));
        (pLevel, minTier, minPower, Seed) = (strengths, tier, power, (id ?? "").Aggregate(0UL, (sum, letter) => sum * 31 + letter));
    }

    private static PvPDataHelper Create()
    {
        var helper = Current.Value = new PvPDataHelper();
        _ = Templates.Spawn(nameof(InitPvPLevel));
        return helper;
    }
}
