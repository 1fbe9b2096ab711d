/*
 * Answers for wings what HangarShelf asks of each kind of unit: ownership, level, rank, cards,
 * prices and the place in a squad. Nearly all of it passes straight through to CacheGame,
 * OrrinCacheGame and the sheets, so a setter changes the stored game at once and the shelf has no
 * copy to refresh. What a squad carries is kept in its SquadData, where WingType 0 means no wing.
 */
namespace Quorvel.Game.Meta;

public sealed class WingShelf : HangarShelf
{
    /// <summary>Wings fly from a level on, or from the purchase that opens their place in a squad.</summary>
    public static bool AreFlying => Gates.Wing.IsOpen || AnticheatCache.IsUnlockWingByIAP();

    public override HangarType Kind => HangarType.Wing;

    protected override int ConfiguredMergedRank => RemoteConfigManager.Config.maxRankUnlockWingTier2;

    public override ShelfLedger Ledger { get; } =
        new(Where_SourceSink.Wing, Why_SourceSink.UnlockWing, Why_SourceSink.UpgradeWing, Why_SourceSink.EvolveWing, Why_SourceSink.UnlockWing_Tier_2);

    /// <summary>
    /// A new object at each reading loses nothing, because the counts live in the AnticheatCache
    /// lists handed to it, where a type's entry is at type - 1.
    /// </summary>
    public override UnlockVideos Videos =>
        new(Constant.MAX_OPEN_ADS_WING_DAY, AnticheatCache.numAdsWingUnlock, AnticheatCache.timeOpenAdsWingDay, AnticheatCache.nextTimeResetAdsWing);

    public override bool IsOwned(int type) => CacheGame.GetWingIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetWingLevel(type);

    public override Rank RankOf(int type) => (Rank)CacheGame.GetWingRank(type);

    public override RankRow RowOf(Rank rank) => new(RankWingSheetSource.Get((int)rank));

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetWingCards(type), OrrinCacheGame.GetWingGeneralCards());

    /// <summary>
    /// A squad carries one wing, so the side matters neither here nor in Seat.
    /// </summary>
    public override int MemberOf(SquadData squad, DroneType side = DroneType.Left) => squad.WingType;

    public override void Seat(SquadData squad, int type, DroneType side = DroneType.Left) => squad.WingType = type;

    public override bool HasRoom(SquadData squad) => squad.WingType == 0 && AreFlying;

    /// <summary>Sells what only a wing can use. A newcomer is told first from which level on wings fly.</summary>
    public static void Sell(int gems, Action buy)
    {
        // Once wings fly, the purchase runs at once and the gems given here are not looked at.
        // Before that, buy is handed to the question; while PopupStageManager is waiting, the call
        // does nothing at all.
        if (AreFlying) buy();
        else if (!PopupStageManager.isWaiting)
            GemQuestion.Ask($"[FFE27A]{ScriptLocalization.wing}\n{Gates.Wing.Words}[-]\n{ScriptLocalization.msg_only_for_wings}", gems, buy);
    }

    public override void SetLevel(int type, int level) => CacheGame.SetWingLevel(type, level);

    public override void SetRank(int type, Rank rank) => CacheGame.SetWingRank(type, (int)rank);

    public override void SetCards(int type, int own, int general, Why_SourceSink why, bool isSilent)
    {
        // Both amounts are new totals, not differences, so a caller must pass the unchanged one
        // too.
        OrrinCacheGame.SetWingCards(type, own, why, Ledger.Where, $"{UnitOf(type).Type}", isSilent);
        OrrinCacheGame.SetWingGeneralCards(general, why, Ledger.Where, isSilent);
    }

    protected override (HangarPrice Usual, HangarPrice Gems) PricesOfLevel(int level, int tier)
    {
        // Every tier other than 1 reads the second table. Both rows share IEnergyPriceRow, which
        // lets one line build the two prices.
        IEnergyPriceRow row = tier == 1 ? WingUpgradeCostSheetSource.Get(level) : WingTier2UpgradeCostSheetSource.Get(level);
        return (new HangarPrice(ItemTypeEnum.Energy, row.energy), HangarPrice.Gems(row.gem));
    }

    /// <summary>
    /// Type 0 has to stay out, since a squad uses it for an empty place.
    /// </summary>
    protected override IEnumerable<int> AllTypes() => WingSheetSource.GetDictionary().Keys.Where(type => type > 0);

    protected override IHangarRow RowOf(int type) => WingSheetSource.Get(type);
}
