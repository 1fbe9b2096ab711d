namespace Quorvel.Game.Meta;

public sealed class ShipShelf : HangarShelf
{
    public override HangarType Kind => HangarType.Aircraft;

    protected override int ConfiguredMergedRank => RemoteConfigManager.Config.maxRankUnlockTier2;

    public override ShelfLedger Ledger { get; } =
        new(Where_SourceSink.Aircraft, Why_SourceSink.UnlockAircraft, Why_SourceSink.UpgradeAircraft, Why_SourceSink.EvolveAircraft,
            Why_SourceSink.UnlockAircraft_Tier_2);

    public override UnlockVideos Videos => new(Constant.MAX_OPEN_ADS_AIRCRAFT_DAY, AnticheatCache.numAdsAircraftUnlock, AnticheatCache.timeOpenAdsAircraftDay,
        AnticheatCache.nextTimeResetAdsAircraft);

    public override bool IsOwned(int type) => CacheGame.GetZizurShipIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetZizurShipLevel(type);

    public override Rank RankOf(int type) => (Rank)CacheGame.GetZizurShipRank(type);

    public override RankRow RowOf(Rank rank) => new(RankSheetSource.Get((int)rank));

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetZizurShipCards(type), OrrinCacheGame.GetZizurShipGeneralCards());

    public override int MemberOf(SquadData squad, DroneType side = DroneType.Left) => squad.AircraftType;

    public override void Seat(SquadData squad, int type, DroneType side = DroneType.Left) => squad.AircraftType = type;

    public override bool HasRoom(SquadData squad) => squad.AircraftType == 0;

    public override void SetLevel(int type, int level) => CacheGame.SetZizurShipLevel(type, level);

    public override void SetRank(int type, Rank rank) => CacheGame.SetZizurShipRank(type, (int)rank);

    public override void SetCards(int type, int own, int general, Why_SourceSink why, bool isSilent)
    {
        OrrinCacheGame.SetZizurShipCards(type, own, why, Ledger.Where, $"{UnitOf(type).Type}", isSilent);
        OrrinCacheGame.SetZizurShipGeneralCards(general, why, Ledger.Where, isSilent);
    }

    protected override (HangarPrice Usual, HangarPrice Gems) PricesOfLevel(int level, int tier) => tier == 1
        ? Prices(ItemTypeEnum.Gold, AirCUpgradeCostSheetSource.Get(level).gold, AirCUpgradeCostSheetSource.Get(level).gem)
        : Prices(ItemTypeEnum.Gold, Tier_2_AirCUpgradeCostSheetSource.Get(level).gold, Tier_2_AirCUpgradeCostSheetSource.Get(level).gem);

    protected override IEnumerable<int> AllTypes() =>
        AircraftSheetSource.GetDictionary().Keys.Where(type => type is not ((int)AircraftTypeEnum.CandyPine or (int)AircraftTypeEnum.RadiantStar));

    protected override (string Name, int Tier, UnlockRow Unlock) RowOf(int type)
    {
        var row = AircraftSheetSource.Get(type);
        return (row.name, row.tier, new(row.event_unlock, row.level_unlock, row.ads_unlock, row.card_unlock, row.gem_unlock));
    }

    protected override int[][] SkillsOf(int type)
    {
        var row = AircraftSheetSource.Get(type);
        return
        [
            row.skill_rank_c, row.skill_rank_b, row.skill_rank_a, row.skill_rank_s, row.skill_rank_ss, row.skill_rank_sss, row.skill_rank_x,
            row.skill_rank_x1, row.skill_rank_x2, row.skill_rank_x3, row.skill_rank_x4, row.skill_rank_x5, row.skill_rank_x6,
        ];
    }
}
