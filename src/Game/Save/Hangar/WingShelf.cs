namespace Quorvel.Game.Meta;

public sealed class WingShelf : HangarShelf
{
    public override HangarType Kind => HangarType.Wing;

    protected override int ConfiguredMergedRank => RemoteConfigManager.Config.maxRankUnlockWingTier2;

    public override ShelfLedger Ledger { get; } =
        new(Where_SourceSink.Wing, Why_SourceSink.UnlockWing, Why_SourceSink.UpgradeWing, Why_SourceSink.EvolveWing, Why_SourceSink.UnlockWing_Tier_2);

    public override UnlockVideos Videos =>
        new(Constant.MAX_OPEN_ADS_WING_DAY, AnticheatCache.numAdsWingUnlock, AnticheatCache.timeOpenAdsWingDay, AnticheatCache.nextTimeResetAdsWing);

    public override bool IsOwned(int type) => CacheGame.GetWingIsUnlocked(type) == 1;

    public override int LevelOf(int type) => CacheGame.GetWingLevel(type);

    public override Rank RankOf(int type) => (Rank)CacheGame.GetWingRank(type);

    public override RankRow RowOf(Rank rank) => new(RankWingSheetSource.Get((int)rank));

    public override (int Own, int General) CardsOf(int type) => (OrrinCacheGame.GetWingCards(type), OrrinCacheGame.GetWingGeneralCards());

    public override int MemberOf(SquadData squad, DroneType side = DroneType.Left) => squad.WingType;

    public override void Seat(SquadData squad, int type, DroneType side = DroneType.Left) => squad.WingType = type;

    public override bool HasRoom(SquadData squad) =>
        squad.WingType == 0 && (CacheGame.GetMaxLevel3Difficult() >= LevelOfWing || AnticheatCache.IsUnlockWingByIAP());

    public override void SetLevel(int type, int level) => CacheGame.SetWingLevel(type, level);

    public override void SetRank(int type, Rank rank) => CacheGame.SetWingRank(type, (int)rank);

    public override void SetCards(int type, int own, int general, Why_SourceSink why, bool isSilent)
    {
        OrrinCacheGame.SetWingCards(type, own, why, Ledger.Where, $"{UnitOf(type).Type}", isSilent);
        OrrinCacheGame.SetWingGeneralCards(general, why, Ledger.Where, isSilent);
    }

    protected override (HangarPrice Usual, HangarPrice Gems) PricesOfLevel(int level, int tier) => tier == 1
        ? Prices(ItemTypeEnum.Energy, WingUpgradeCostSheetSource.Get(level).energy, WingUpgradeCostSheetSource.Get(level).gem)
        : Prices(ItemTypeEnum.Energy, WingTier2UpgradeCostSheetSource.Get(level).energy, WingTier2UpgradeCostSheetSource.Get(level).gem);

    protected override IEnumerable<int> AllTypes() => WingSheetSource.GetDictionary().Keys.Where(type => type > 0);

    protected override (string Name, int Tier, UnlockRow Unlock) RowOf(int type)
    {
        var row = WingSheetSource.Get(type);
        return (row.name, row.tier, new(row.event_unlock, row.level_unlock, row.ads_unlock, row.card_unlock, row.gem_unlock));
    }

    protected override int[][] SkillsOf(int type)
    {
        var row = WingSheetSource.Get(type);
        return
        [
            row.skill_rank_c, row.skill_rank_b, row.skill_rank_a, row.skill_rank_s, row.skill_rank_ss, row.skill_rank_sss, row.skill_rank_x,
            row.skill_rank_x1, row.skill_rank_x2, row.skill_rank_x3, row.skill_rank_x4, row.skill_rank_x5, row.skill_rank_x6,
        ];
    }
}
