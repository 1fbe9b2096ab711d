/*
 * Answers for ships what HangarShelf asks of each kind, drawing on the save, the sheets and the
 * remote config. Changes go through the announcing setters of CacheGame, so a new level or rank
 * also reaches messages, quests and followers.
 */
namespace Quorvel.Game.Meta;

public sealed class ShipShelf : HangarShelf
{
    public override HangarType Kind => HangarType.Aircraft;

    protected override int ConfiguredMergedRank => RemoteConfigManager.Config.maxRankUnlockTier2;

    public override ShelfLedger Ledger { get; } =
        new(Where_SourceSink.Aircraft, Why_SourceSink.UnlockAircraft, Why_SourceSink.UpgradeAircraft, Why_SourceSink.EvolveAircraft,
            Why_SourceSink.UnlockAircraft_Tier_2);

    /// <summary>
    /// Built anew on each access, while Ledger is made once with the shelf.
    /// </summary>
    public override UnlockVideos Videos => new(Constant.MAX_OPEN_ADS_AIRCRAFT_DAY, AnticheatCache.numAdsAircraftUnlock, AnticheatCache.timeOpenAdsAircraftDay,
        AnticheatCache.nextTimeResetAdsAircraft);

    public override bool IsOwned(int type) => CacheGame.GetZizurShipIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetZizurShipLevel(type);

    public override Rank RankOf(int type) => (Rank)CacheGame.GetZizurShipRank(type);

    public override RankRow RowOf(Rank rank) => new(RankSheetSource.Get((int)rank));

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetZizurShipCards(type), OrrinCacheGame.GetZizurShipGeneralCards());

    /// <summary>
    /// A squad has one ship, so the side is ignored. IsIn asks for both sides and simply gets the
    /// same answer twice.
    /// </summary>
    public override int MemberOf(SquadData squad, DroneType side = DroneType.Left) => squad.AircraftType;

    public override void Seat(SquadData squad, int type, DroneType side = DroneType.Left) => squad.AircraftType = type;

    public override bool HasRoom(SquadData squad) => squad.AircraftType == 0;

    public override void SetLevel(int type, int level) => CacheGame.SetZizurShipLevel(type, level);

    public override void SetRank(int type, Rank rank) => CacheGame.SetZizurShipRank(type, (int)rank);

    /// <summary>
    /// Both counts are new totals and are written each time, even if only one of them has changed.
    /// </summary>
    public override void SetCards(int type, int own, int general, Why_SourceSink why, bool isSilent)
    {
        OrrinCacheGame.SetZizurShipCards(type, own, why, Ledger.Where, $"{UnitOf(type).Type}", isSilent);
        OrrinCacheGame.SetZizurShipGeneralCards(general, why, Ledger.Where, isSilent);
    }

    /// <summary>
    /// Returns both prices and leaves the choice to the base class: a row with gold 0 and gem 20
    /// makes PriceOfLevel ask 20 gems. Any tier but 1 uses the second table.
    /// </summary>
    protected override (HangarPrice Usual, HangarPrice Gems) PricesOfLevel(int level, int tier)
    {
        IGoldPriceRow row = tier == 1 ? AirCUpgradeCostSheetSource.Get(level) : Tier_2_AirCUpgradeCostSheetSource.Get(level);
        return (new HangarPrice(ItemTypeEnum.Gold, row.gold), HangarPrice.Gems(row.gem));
    }

    /// <summary>
    /// The two named ships are left out of Types, so the searches in HangarUpgrade that run over
    /// it, such as HasNews and HasSpare, pass them by. RowOf can still be asked for them.
    /// </summary>
    protected override IEnumerable<int> AllTypes() =>
        AircraftSheetSource.GetDictionary().Keys.Where(type => type is not ((int)AircraftTypeEnum.CandyPine or (int)AircraftTypeEnum.RadiantStar));

    protected override IHangarRow RowOf(int type) => AircraftSheetSource.Get(type);
}
