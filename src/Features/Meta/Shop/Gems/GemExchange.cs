/*
 * Works out how much gold or energy an exchange offer gives, from the sheet row of the offer and
 * the stars of the best owned ship. Tier 2 goes first: with any star there, its columns are used,
 * even if a ship of tier 1 has more stars. Without one, the tier 1 columns serve, also for a
 * player with no ships.
 */
namespace Quorvel.Game.Meta;

/// <summary>How much gold and energy gems buy. It grows with the stars of the player's best ship.</summary>
public static class GemExchange
{
    public static (int Tier1, int Tier2) GetStarExchange() => (BestStar(isTier2: false), BestStar(isTier2: true));

    /// <summary>Offers count from 1.</summary>
    public static int GetExchangedGold(int index) =>
        GetStarExchange() is var best && best.Tier2 > 0 ? GetExchangeGoldTier2(index, best.Tier2) : GetExchangeGoldTier1(index, best.Tier1);

    public static int GetExchangedEnergy(int index) =>
        GetStarExchange() is var best && best.Tier2 > 0 ? GetExchangeEnergyTier2(index, best.Tier2) : GetExchangeEneryTier1(index, best.Tier1);

    public static int GetExchangeGoldTier1(int index, int star) => OfTier1(GoldShopSheetSource.Get(index), star);

    public static int GetExchangeGoldTier2(int index, int star) => OfTier2(GoldShopSheetSource.Get(index), star);

    public static int GetExchangeEneryTier1(int index, int star) => OfTier1(EnergyShopSheetSource.Get(index), star);

    public static int GetExchangeEnergyTier2(int index, int star) => OfTier2(EnergyShopSheetSource.Get(index), star);

    private static int BestStar(bool isTier2)
    {
        var ships = HangarShelf.Ships;
        // Reads as (tier == 2) == isTier2, so false takes in each tier other than 2.
        // DefaultIfEmpty gives 0 when no ship fits, where Max would throw.
        return ships.Types.Where(ship => ships.IsOwned(ship) && ships.TierOf(ship) == 2 == isTier2).Select(ship => ships.RankOf(ship).ToStar())
            .DefaultIfEmpty().Max();
    }

    // The first column of the first tier reaches one star further.
    private static int OfTier1(IGemExchangeRow row, int star) => star == 3 ? row.tier_1_star_3 : OfPair(star, row.tier_1_star_3, row.tier_1_star_4,
        row.tier_1_star_6, row.tier_1_star_8, row.tier_1_star_10, row.tier_1_star_12, row.tier_1_star_14);

    /// <summary>
    /// Stars 1 and 2 read the first column, 3 and 4 the second; 0 falls into the first, and 15 is
    /// clamped to the last.
    /// </summary>
    private static int OfTier2(IGemExchangeRow row, int star) => OfPair(star, row.tier_2_star_2, row.tier_2_star_4, row.tier_2_star_6, row.tier_2_star_8,
        row.tier_2_star_10, row.tier_2_star_12, row.tier_2_star_14);

    /// <summary>Two stars share a column.</summary>
    private static int OfPair(int star, params ReadOnlySpan<int> columns) => columns[Math.Clamp((star - 1) / 2, 0, columns.Length - 1)];
}
