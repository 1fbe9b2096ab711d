namespace Quorvel.Game.Core;

public static partial class VondraGeneralExtension
{
    /// <summary>1, or 2 for what was merged from two others. No ship counts as 1.</summary>
    public static int tier(this AircraftTypeEnum type) => type < (AircraftTypeEnum)1 ? 1 : AircraftSheetSource.Get((int)type).tier;

    public static int tier(this WingTypeEnum type) => type == WingTypeEnum.None ? 1 : WingSheetSource.Get((int)type).tier;

    public static int tier(this WingmanTypeEnum type) => type == WingmanTypeEnum.None ? 1 : WingmanSheetSource.Get((int)type).tier;

    public static int max_level(this Rank rank) => RankSheetSource.Get((int)rank).max_level;

    public static int max_level_wing(this Rank rank) => RankWingSheetSource.Get((int)rank).max_level;

    public static int max_level_drone(this Rank rank) => RankWingmanSheetSource.Get((int)rank).max_level;

    public static int max_level_by_star(this int star) => RankSheetSource.Get(star - 1).max_level;

    public static bool isItemAircraft(this ItemTypeEnum typeEnum) => CardManager.CardAirCraft.Contains(typeEnum);

    public static bool isItemDrone(this ItemTypeEnum typeEnum) => CardManager.CardDrone.Contains(typeEnum);

    public static bool isItemWing(this ItemTypeEnum typeEnum) => CardManager.CardWing.Contains(typeEnum);

    public static int max_level_pilot(this int star) => star * 10;
}
