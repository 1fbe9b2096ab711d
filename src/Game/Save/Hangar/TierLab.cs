namespace Quorvel.Game.Meta;

/// <summary>The lab's recipes: which two of the first tier make one of the second, and what a merge asks for.</summary>
public static partial class TierLab
{
    public const int GEM_MERGE_AIRCRAFT = 5000, GEM_MERGE_DRONE = 2000, GEM_MERGE_WING = 3000;
    public const int STAR_MERGE = 7, STAR_AT_LEAST = 14, LEVEL_MERGE = 210;

    // The first of a pair is shown, tested and paid first.
    private static readonly Dictionary<int, int[]> Ships = new()
    {
        [15] = [1, 6], [16] = [11, 3], [17] = [9, 12], [18] = [8, 13], [19] = [10, 2], [20] = [7, 14], [23] = [21, 22], [26] = [24, 25],
    };

    private static readonly Dictionary<int, int[]> Drones = new()
    {
        [13] = [1, 4], [14] = [3, 7], [15] = [8, 9], [16] = [5, 10], [17] = [2, 11], [18] = [6, 12], [21] = [19, 20], [24] = [22, 23],
    };

    private static readonly Dictionary<int, int[]> Wings = new()
    {
        [13] = [1, 12], [14] = [6, 10], [15] = [8, 2], [16] = [9, 4], [17] = [5, 3], [18] = [7, 11], [21] = [19, 20], [24] = [22, 23],
    };

    /// <summary>The two that it is made from; none without a recipe.</summary>
    public static IReadOnlyList<int>? GetChild(HangarShelf shelf, int type) => shelf.Pick(Ships, Drones, Wings).GetValueOrDefault(type);

    /// <summary>What it is an ingredient of.</summary>
    public static int? GetParent(HangarShelf shelf, int type) =>
        shelf.Pick(Ships, Drones, Wings).Where(recipe => recipe.Value.Contains(type)).Select(recipe => (int?)recipe.Key).FirstOrDefault();

    public static HangarPrice PriceOf(HangarShelf shelf) => HangarPrice.Gems(shelf.Pick(GEM_MERGE_AIRCRAFT, GEM_MERGE_DRONE, GEM_MERGE_WING));

    /// <summary>The player has brought one of the kind to the last star.</summary>
    public static bool HasMaster(HangarShelf shelf) =>
        shelf.Pick<Func<int, bool>>(CacheGame.IsOwnAircraft, CacheGame.IsOwnDrone, CacheGame.IsOwnWing)(STAR_AT_LEAST);

    /// <summary>True also for what is made of nothing.</summary>
    public static bool ArePartsAt(HangarShelf shelf, int type, int star, int level) =>
        GetChild(shelf, type)?.All(part => shelf.RankOf(part).ToStar() >= star && shelf.LevelOf(part) >= level) ?? true;

    /// <summary>Only the gems may still be missing.</summary>
    public static bool IsReadyFor(HangarShelf shelf, int type) =>
        GetChild(shelf, type)?.All(shelf.IsOwned) == true && HasMaster(shelf) && ArePartsAt(shelf, type, STAR_MERGE, LEVEL_MERGE);

    /// <summary>The percent that an ingredient's ranks above SSS add to what is made of it.</summary>
    public static float BonusPercentOf(Rank rank) => Constant.BONUS_DAMAGE_BY_REDUNDANT_STAR * Math.Max(0, rank - Constant.RANK_TO_MERGE_TIER_2);

    /// <summary>The share that a merged one gets from its ingredients' ranks above SSS.</summary>
    public static float BonusShareOf(HangarShelf shelf, int type) => (GetChild(shelf, type)?.Sum(part => BonusPercentOf(shelf.RankOf(part))) ?? 0) / 100;
}
