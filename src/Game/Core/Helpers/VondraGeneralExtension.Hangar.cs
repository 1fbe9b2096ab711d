namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    /// <summary>1, or 2 for what was merged from two others. No ship counts as 1.</summary>
    public static int tier(this AircraftTypeEnum type) => type < (AircraftTypeEnum)1 ? 1 : AircraftSheetSource.Get((int)type).tier;

    public static int tier(this WingTypeEnum type) => type == WingTypeEnum.None ? 1 : WingSheetSource.Get((int)type).tier;

    public static int tier(this WingmanTypeEnum type) => type == WingmanTypeEnum.None ? 1 : WingmanSheetSource.Get((int)type).tier;

    public static int max_level(this Rank rank) => RankSheetSource.Get((int)rank).max_level;

    /// <summary>The player owns it and can pay for its next level, with one of the two currencies.</summary>
    public static bool is_notify_upgrade(this AircraftTypeEnum type) => NextLevel(HangarShelf.Ships, (int)type) is { } level && (type.tier() == 1
        ? CanPay(CacheGame.GetTotalCoin(), AirCUpgradeCostSheetSource.Get(level).gold, AirCUpgradeCostSheetSource.Get(level).gem)
        : CanPay(CacheGame.GetTotalCoin(), Tier_2_AirCUpgradeCostSheetSource.Get(level).gold, Tier_2_AirCUpgradeCostSheetSource.Get(level).gem));

    public static bool is_notify_upgrade(this WingTypeEnum type) => NextLevel(HangarShelf.Wings, (int)type) is { } level && (type.tier() == 1
        ? CanPay(CacheGame.GetTotalEnergy(), WingUpgradeCostSheetSource.Get(level).energy, WingUpgradeCostSheetSource.Get(level).gem)
        : CanPay(CacheGame.GetTotalEnergy(), WingTier2UpgradeCostSheetSource.Get(level).energy, WingTier2UpgradeCostSheetSource.Get(level).gem));

    public static bool is_notify_upgrade(this WingmanTypeEnum type) => NextLevel(HangarShelf.Drones, (int)type) is { } level && (type.tier() == 1
        ? CanPay(CacheGame.GetTotalCoin(), WingMUpgradeCostSheetSource.Get(level).gold, WingMUpgradeCostSheetSource.Get(level).gem)
        : CanPay(CacheGame.GetTotalCoin(), WingMTier2UpgradeCostSheetSource.Get(level).gold, WingMTier2UpgradeCostSheetSource.Get(level).gem));

    public static int max_level_pilot(this int star) => star * 10;

    private static int? NextLevel(HangarShelf shelf, int type) =>
        type > 0 && shelf.IsOwned(type) && shelf.LevelOf(type) < shelf.HighestLevelOf(type) ? shelf.LevelOf(type) + 1 : null;

    private static bool CanPay(int held, int price, int gems) => (price > 0 && held >= price) || (gems > 0 && CacheGame.GetTotalGem() >= gems);
}
