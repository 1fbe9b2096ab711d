namespace Quorvel.Game.Flow;

public static partial class GameContext
{
    // Made when first asked for: the context is used before the tables are read.
    public static List<AircraftTypeEnum> AIR_CRAFT_TIER_1 => field ??= GetAirCrafts(1);

    public static List<AircraftTypeEnum> AIR_CRAFT_TIER_2 => field ??= GetAirCrafts(2);

    public static List<WingTypeEnum> WINGS_TIER_1 => field ??= GetWing(1);

    public static List<WingmanTypeEnum> DRONES_TIER_1 => field ??= GetDrone(1);

    /// <summary>Two numbers belong to ships that no player can own.</summary>
    public static List<AircraftTypeEnum> GetAirCrafts(int tier) =>
        [.. Enum.GetValues<AircraftTypeEnum>()
            .Where(type => type is not (0 or AircraftTypeEnum.CandyPine or AircraftTypeEnum.RadiantStar) && type.tier() == tier)];

    public static List<WingTypeEnum> GetWing(int tier) => [.. Enum.GetValues<WingTypeEnum>().Where(type => type != 0 && type.tier() == tier)];

    public static List<WingmanTypeEnum> GetDrone(int tier) => [.. Enum.GetValues<WingmanTypeEnum>().Where(type => type != 0 && type.tier() == tier)];
}
