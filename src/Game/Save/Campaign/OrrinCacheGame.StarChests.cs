/*
 * Keeps a list of numbers per difficulty for the campaign's chests and another for the extra
 * map's, where 1 means opened. Getters, setters and syncs reach them through Chests or
 * ExtraChests, which take the list from StarChests by its save key or build it on first use.
 */
namespace Quorvel.Game.Save;

/// <summary>Star chests that were opened: three a world in the campaign, one on the extra map, for each difficulty.</summary>
public static partial class OrrinCacheGame
{
    /// <summary>
    /// Three chests for each of 43 worlds, so it has to grow by ChestsPerWorld for each world
    /// added.
    /// </summary>
    public const int star_chest_length = 129;
    public const int star_chest_extra_length = 43;

    private const int ChestsPerWorld = 3;

    private static readonly Dictionary<string, CacheGame.CacheList<int>> StarChests = [];

    public static int[] LoadStarChestClaimed(string difficulty) => [.. Chests(difficulty).Load()];

    public static int[] LoadStarChestExtraClaimed(string difficulty) => [.. ExtraChests(difficulty).Load()];

    /// <summary>Worlds and chests count from 1.</summary>
    public static bool IsStarChestClaimed(int world, string difficulty, int chest) => Chests(difficulty)[(world - 1) * ChestsPerWorld + chest - 1] == 1;

    public static bool IsStarChestExtraClaimed(int world, string difficulty) => ExtraChests(difficulty)[world - 1] == 1;

    public static void SetStarChestClaimed(int world, string difficulty, int chest) => Chests(difficulty)[(world - 1) * ChestsPerWorld + chest - 1] = 1;

    public static void SetStarChestExtraClaimed(int world, string difficulty) => ExtraChests(difficulty)[world - 1] = 1;

    public static void SyncStarChestClaimed(int[] list, string difficulty) => Chests(difficulty).Sync(list);

    public static void SyncStarChestExtraClaimed(int[] list, string difficulty) => ExtraChests(difficulty).Sync(list);

    /// <summary>
    /// The key handed over as Older undoes the index sum of the methods above: slot 5 gives world 5
    /// / 3 + 1 = 2 and chest 5 % 3 + 1 = 3, and world 2, chest 3 lies at (2 - 1) * 3 + 3 - 1 = 5.
    /// </summary>
    private static CacheGame.CacheList<int> Chests(string difficulty) =>
        List("StarChests_Claimed_" + difficulty, star_chest_length,
            i => AntiCheat.GetInt($"M_StarChestClaimed_{i / ChestsPerWorld + 1}_{difficulty}_{i % ChestsPerWorld + 1}"));

    private static CacheGame.CacheList<int> ExtraChests(string difficulty) =>
        List("StarChests_Claimed_Extra_" + difficulty, star_chest_extra_length, i => AntiCheat.GetInt($"M_StarChestExtraClaimed_{i + 1}_{difficulty}"));

    private static CacheGame.CacheList<int> List(string key, int length, Func<int, int> older)
    {
        // Length and older reader count only when the key is new; later calls get the list already
        // held.
        if (!StarChests.TryGetValue(key, out var list)) StarChests[key] = list = new CacheGame.CacheList<int>(key, 0, () => length) { Older = older };
        return list;
    }
}
