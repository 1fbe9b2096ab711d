namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    /// <summary>1, or 2 for what was merged from two others. No ship counts as 1.</summary>
    public static int tier(this AircraftTypeEnum type) => type < (AircraftTypeEnum)1 ? 1 : AircraftSheetSource.Get((int)type).tier;

    public static int tier(this WingTypeEnum type) => type == WingTypeEnum.None ? 1 : WingSheetSource.Get((int)type).tier;

    public static int tier(this WingmanTypeEnum type) => type == WingmanTypeEnum.None ? 1 : WingmanSheetSource.Get((int)type).tier;

    public static int max_level(this Rank rank) => RankSheetSource.Get((int)rank).max_level;

    /// <summary>The player owns it and can pay for its next level, with one of the two currencies.</summary>
    public static bool is_notify_upgrade(this AircraftTypeEnum type) => CanRaise(HangarShelf.Ships, (int)type);

    public static bool is_notify_upgrade(this WingTypeEnum type) => CanRaise(HangarShelf.Wings, (int)type);

    public static bool is_notify_upgrade(this WingmanTypeEnum type) => CanRaise(HangarShelf.Drones, (int)type);

    public static int max_level_pilot(this int star) => star * 10;

    private static bool CanRaise(HangarShelf shelf, int type) =>
        type > 0 && shelf.IsOwned(type) && shelf.LevelOf(type) < shelf.HighestLevelOf(type)
        && shelf.HoldsPriceOfLevel(shelf.LevelOf(type) + 1, shelf.TierOf(type));
}
