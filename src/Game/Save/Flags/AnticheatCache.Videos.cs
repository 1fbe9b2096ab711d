namespace Quorvel.Game.Save;

/// <summary>Videos watched toward ships, drones and wings, one number for each type.</summary>
public static partial class AnticheatCache
{
    public static int TotalAirCraft => Enum.GetValues<AircraftTypeEnum>().Length;

    public static int TotalDrone => Enum.GetValues<WingmanTypeEnum>().Length - 1;

    public static int TotalWing => Enum.GetValues<WingTypeEnum>().Length - 1;

    public static CacheGame.CacheList<int> numAdsAircraftUnlock { get; } = new("NumAdsAircraftUnlock", 0, () => TotalAirCraft, Report);

    public static CacheGame.CacheList<int> numAdsDroneUnlock { get; } = new("NumAdsDroneUnlock", 0, () => TotalDrone, Report);

    public static CacheGame.CacheList<int> numAdsWingUnlock { get; } = new("NumAdsWingUnlock", 0, () => TotalWing, Report);

    public static CacheGame.CacheList<int> timeOpenAdsAircraftDay { get; } = new("TimeOpenAdsAircraftDay", 0, () => TotalAirCraft, Report);

    public static CacheGame.CacheList<int> timeOpenAdsDroneDay { get; } = new("TimeOpenAdsDroneDay", 0, () => TotalDrone, Report);

    public static CacheGame.CacheList<int> timeOpenAdsWingDay { get; } = new("TimeOpenAdsWingDay", 0, () => TotalWing, Report);

    public static CacheGame.CacheList<long> nextTimeResetAdsAircraft { get; } = new("NextTimeResetAdsAircraft", 0, () => TotalAirCraft, Report);

    public static CacheGame.CacheList<long> nextTimeResetAdsDrone { get; } = new("NextTimeResetAdsDrone", 0, () => TotalDrone, Report);

    public static CacheGame.CacheList<long> nextTimeResetAdsWing { get; } = new("NextTimeResetAdsWing", 0, () => TotalWing, Report);

    private static void Report() => PvpUtil.SendUpdatePlayer("", "");
}
