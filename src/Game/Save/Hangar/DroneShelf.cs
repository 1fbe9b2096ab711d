/*
 * Answers for drones what HangarShelf asks of each kind, drawing on the save, the sheets and the
 * remote config. HangarUpgrade works through the base class and reaches this code by
 * HangarShelf.Drones. Unlike ships, drones have two places in a squad, so the side decides which
 * one is read or filled.
 */
namespace Quorvel.Game.Meta;

public sealed class DroneShelf : HangarShelf
{
    public override HangarType Kind => HangarType.Drone;

    /// <summary>
    /// HighestRankOfTier clamps this between the two drone constants, so the config cannot move the
    /// limit beyond them.
    /// </summary>
    protected override int ConfiguredMergedRank => RemoteConfigManager.Config.maxRankUnlockDroneTier2;

    public override ShelfLedger Ledger { get; } =
        new(Where_SourceSink.Drone, Why_SourceSink.UnlockDrone, Why_SourceSink.UpgradeDrone, Why_SourceSink.EvolveDrone, Why_SourceSink.UnlockDrone_Tier_2);

    public override UnlockVideos Videos =>
        new(Constant.MAX_OPEN_ADS_DRONE_DAY, AnticheatCache.numAdsDroneUnlock, AnticheatCache.timeOpenAdsDroneDay, AnticheatCache.nextTimeResetAdsDrone);

    public override bool IsOwned(int type) => CacheGame.GetWingManIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetWingmanLevel(type);

    public override Rank RankOf(int type) => (Rank)CacheGame.GetWingmanRank(type);

    public override RankRow RowOf(Rank rank) => new(RankWingmanSheetSource.Get((int)rank));

    /// <summary>
    /// General cards are one pool for all drones, which is why CardsToEvolve adds them once and not
    /// per source.
    /// </summary>
    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetWingmanCards(type), OrrinCacheGame.GetWingmanGeneralCards());

    public override int MemberOf(SquadData squad, DroneType side = DroneType.Left) => side == DroneType.Left ? squad.LeftDroneType : squad.RightDroneType;

    public override void Seat(SquadData squad, int type, DroneType side = DroneType.Left)
    {
        if (side == DroneType.Left) squad.LeftDroneType = type;
        else squad.RightDroneType = type;
    }

    /// <summary>
    /// An empty right place counts only once its gate is open: with left 4 and right 0 the answer
    /// is the gate's.
    /// </summary>
    public override bool HasRoom(SquadData squad) =>
        squad.LeftDroneType == 0 || (squad.RightDroneType == 0 && Gates.RightDrone.IsOpen);

    public override void SetLevel(int type, int level) => CacheGame.SetWingmanLevel(type, level);

    public override void SetRank(int type, Rank rank) => CacheGame.SetWingmanRank(type, (int)rank);

    /// <summary>
    /// Takes new totals, not differences. With 30 own and 25 general cards against a price of 50,
    /// PayEvolveCards passes 0 and 5.
    /// </summary>
    public override void SetCards(int type, int own, int general, Why_SourceSink why, bool isSilent)
    {
        OrrinCacheGame.SetWingmanCards(type, own, why, Ledger.Where, $"{UnitOf(type).Type}", isSilent);
        OrrinCacheGame.SetWingmanGeneralCards(general, why, Ledger.Where, isSilent);
    }

    protected override (HangarPrice Usual, HangarPrice Gems) PricesOfLevel(int level, int tier)
    {
        IGoldPriceRow row = tier == 1 ? WingMUpgradeCostSheetSource.Get(level) : WingMTier2UpgradeCostSheetSource.Get(level);
        return (new HangarPrice(ItemTypeEnum.Gold, row.gold), HangarPrice.Gems(row.gem));
    }

    /// <summary>
    /// Type 0 stands for an empty place in a squad, so it must not be listed as a drone.
    /// </summary>
    protected override IEnumerable<int> AllTypes() => WingmanSheetSource.GetDictionary().Keys.Where(type => type > 0);

    protected override IHangarRow RowOf(int type) => WingmanSheetSource.Get(type);
}
