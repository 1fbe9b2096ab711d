namespace Quorvel.Game.Combat;

/// <summary>What a merged ship, drone or wing gains from the ranks of the two that it is made of.</summary>
public static class StarBonus
{
    /// <summary>Nothing for two of rank SSS, at which they are merged; a share for each rank above.</summary>
    public static float Of(int rank1, int rank2) => Constant.BONUS_DAMAGE_BY_REDUNDANT_STAR * (rank1 + rank2 - 2 * (int)Constant.RANK_TO_MERGE_TIER_2) / 100f;
}
