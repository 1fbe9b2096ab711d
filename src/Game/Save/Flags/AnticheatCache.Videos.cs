/*
 * Keeps per-type numbers for ships, drones and wings in lists, each under its own key and with 0
 * as its default. Every list takes its length through a function over the matching enum, so a new
 * enum member lengthens the lists of its kind. Both type arguments of each list are the same,
 * which is why the two converters return their argument untouched.
 */
namespace Quorvel.Game.Save;

/// <summary>Videos watched toward ships, drones and wings, one number for each type.</summary>
public static partial class AnticheatCache
{
    public static int TotalAirCraft => Enum.GetValues<AircraftTypeEnum>().Length;

    /// <summary>
    /// One less than the enum's members: six members give a length of five. Ships take the full
    /// count, so the two rules must not be mixed.
    /// </summary>
    public static int TotalDrone => Enum.GetValues<WingmanTypeEnum>().Length - 1;

    public static int TotalWing => Enum.GetValues<WingTypeEnum>().Length - 1;

    public static CacheGame.CacheList<int, int> numAdsAircraftUnlock { get; } = new("NumAdsAircraftUnlock", 0, () => TotalAirCraft, Convert, Convert);

    public static CacheGame.CacheList<int, int> numAdsDroneUnlock { get; } = new("NumAdsDroneUnlock", 0, () => TotalDrone, Convert, Convert);

    public static CacheGame.CacheList<int, int> numAdsWingUnlock { get; } = new("NumAdsWingUnlock", 0, () => TotalWing, Convert, Convert);

    public static CacheGame.CacheList<int, int> timeOpenAdsAircraftDay { get; } = new("TimeOpenAdsAircraftDay", 0, () => TotalAirCraft, Convert, Convert);

    public static CacheGame.CacheList<int, int> timeOpenAdsDroneDay { get; } = new("TimeOpenAdsDroneDay", 0, () => TotalDrone, Convert, Convert);

    public static CacheGame.CacheList<int, int> timeOpenAdsWingDay { get; } = new("TimeOpenAdsWingDay", 0, () => TotalWing, Convert, Convert);

    public static CacheGame.CacheList<long, long> nextTimeResetAdsAircraft { get; } = new("NextTimeResetAdsAircraft", 0, () => TotalAirCraft, ConvertLong,
        ConvertLong);

    public static CacheGame.CacheList<long, long> nextTimeResetAdsDrone { get; } = new("NextTimeResetAdsDrone", 0, () => TotalDrone, ConvertLong, ConvertLong);

    public static CacheGame.CacheList<long, long> nextTimeResetAdsWing { get; } = new("NextTimeResetAdsWing", 0, () => TotalWing, ConvertLong, ConvertLong);

    public static int Convert(int value) => value;

    public static long ConvertLong(long value) => value;
}
