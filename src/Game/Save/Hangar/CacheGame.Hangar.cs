/*
 * Answers what the player owns and how far it is upgraded by joining saved values with the ship,
 * drone and wing sheets. Rank falls back to the sheet's begin_rank when none is saved, level is
 * never below the sheet's base_level, and tier comes from the sheet alone. The IsOwn methods
 * combine ownership and rank over the types of a kind. The private key builders fix the spelling
 * under which ranks, levels and most unlocks are saved.
 */
namespace Quorvel.Game.Save;

/// <summary>Which ships, drones and wings the player owns, and how far each is upgraded.</summary>
public static partial class CacheGame
{
    /// <summary>1 when owned. The first ship always is.</summary>
    public static int GetZizurShipIsUnlocked(int indexZizurShip) =>
        indexZizurShip == 1 ? 1 : AntiCheat.GetIntConverted($"ZizurShipIsUnlocked_{indexZizurShip}", ShipUnlockKey(indexZizurShip));

    /// <summary>1 when owned. The first drone always is.</summary>
    public static int GetWingManIsUnlocked(int indexWingMan) =>
        indexWingMan == 1 ? 1 : AntiCheat.GetIntConverted($"SetWingManIsUnlocked_{indexWingMan}", DroneUnlockKey(indexWingMan));

    /// <summary>1 when owned.</summary>
    public static int GetWingIsUnlocked(int index) => AntiCheat.GetInt($"UnlockWing_{index}");

    /// <summary>The number of its <see cref="Rank"/>; the star that players see is one more.</summary>
    public static int GetZizurShipRank(int type) => AntiCheat.GetInt(ShipRankKey(type), AircraftSheetSource.Get(type).begin_rank);

    /// <summary>
    /// A saved rank wins even when it is below begin_rank, unlike the level, which is raised to its
    /// sheet minimum.
    /// </summary>
    public static int GetWingmanRank(int type) => AntiCheat.GetInt(DroneRankKey(type), WingmanSheetSource.Get(type).begin_rank);

    public static int GetWingRank(int type) => AntiCheat.GetInt(WingRankKey(type), WingSheetSource.Get(type).begin_rank);

    /// <summary>
    /// With 0 saved and a base_level of 10 this gives 10; with 25 saved, 25. Raising base_level in
    /// the sheet lifts lower ships without touching the save.
    /// </summary>
    public static int GetZizurShipLevel(int type) => Math.Max(AntiCheat.GetInt(ShipLevelKey(type)), AircraftSheetSource.Get(type).base_level);

    public static int GetWingmanLevel(int type) => Math.Max(AntiCheat.GetInt(DroneLevelKey(type)), WingmanSheetSource.Get(type).base_level);

    public static int GetWingLevel(int type) => Math.Max(AntiCheat.GetInt(WingLevelKey(type)), WingSheetSource.Get(type).base_level);

    public static int GetZizurShipTier(AircraftTypeEnum type) => AircraftSheetSource.Get((int)type).tier;

    public static int GetZizurShipTier(int type) => GetZizurShipTier((AircraftTypeEnum)type);

    public static int GetWingmanTier(WingmanTypeEnum type) => WingmanSheetSource.Get((int)type).tier;

    public static int GetWingTier(WingTypeEnum type) => WingSheetSource.Get((int)type).tier;

    /// <summary>Owns a ship of at least so many stars. Types 4 and 5 never count.</summary>
    public static bool IsOwnAircraft(int star) =>
        Enum.GetValues<AircraftTypeEnum>()
            .Any(type => (int)type is not (4 or 5) && GetZizurShipIsUnlocked((int)type) == 1 && GetZizurShipRank((int)type) + 1 >= star);

    /// <summary>
    /// Rank counts from 0 and stars from 1, so star 3 needs rank 2. Ownership is tested first, so
    /// no rank is looked up for a drone that is not owned.
    /// </summary>
    public static bool IsOwnDrone(int star) =>
        Enum.GetValues<WingmanTypeEnum>().Any(type => GetWingManIsUnlocked((int)type) == 1 && GetWingmanRank((int)type) + 1 >= star);

    /// <summary>
    /// No wing is owned from the start, so this is false until an unlock is stored, even for star
    /// 0.
    /// </summary>
    public static bool IsOwnWing(int star) =>
        Enum.GetValues<WingTypeEnum>().Any(type => GetWingIsUnlocked((int)type) == 1 && GetWingRank((int)type) + 1 >= star);

    /// <summary>
    /// Unlock keys hold the type's number: ship 3 gives MoKhoa31MayBay.
    /// </summary>
    private static string ShipUnlockKey(int type) => $"MoKhoa{type}1MayBay";

    private static string DroneUnlockKey(int type) => $"DaMoKhoaMayBayPhu{type}HayChua";

    /// <summary>
    /// Rank and level keys hold the member's name, so renaming a type cuts it off from its saved
    /// progress.
    /// </summary>
    private static string ShipRankKey(int type) => $"1maybayrank{(AircraftTypeEnum)type}capdonangcap";

    private static string DroneRankKey(int type) => $"{(WingmanTypeEnum)type}_Wingman_Rank";

    private static string WingRankKey(int type) => $"WingRank_{(WingTypeEnum)type}";

    /// <summary>
    /// Aicraft is part of the saved key and must stay as spelled.
    /// </summary>
    private static string ShipLevelKey(int type) => $"{(AircraftTypeEnum)type}_Aicraft_Level";

    private static string DroneLevelKey(int type) => $"{(WingmanTypeEnum)type}_Wingman_Level";

    private static string WingLevelKey(int type) => $"WingLevel_{(WingTypeEnum)type}";
}
