/*
 * Holds the fixed tables of the first week: boxes for purchases and for score, supply packs, daily
 * packs and gem checkpoints. Tables that belong together are matched by index, and the same index
 * addresses the take counters in the player's record, so moving an entry would tie stored takes to
 * another reward. The views read the tables to show and grant rewards, and the rest of the class
 * compares the record with their thresholds.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace Quorvel.Game.Events;

// What its boxes, packs and checkpoints hold.
public sealed partial class WrapperEvent7Days
{
    /// <summary>
    /// Each equals the last threshold of its table. Adding stops once a value has reached it, but
    /// the value is not cut to it: a score of 980 plus 20 becomes 1000.
    /// </summary>
    public const int MAX_PACKAGE = 12, MAX_SCORE = 990, MAX_CHECK_POINT = 16000;
    public const int DAILY_PACK_LIMITED_TIME_DAILY = 1, DAILY_PACK_DAY_7_PRICE = 5;
    /// <summary>
    /// Days count from 0, so this is the seventh.
    /// </summary>
    public const int LastDay = 6;

    /// <summary>The supply packs from this one on are sold once, the others once a day.</summary>
    public const int FirstLastingPack = 4;

    public const string GemKey = "Gem", ClaimKey = "Claim";

    /// <summary>
    /// Numbers of purchases, matched by index with SUPPLY_BOX: the fourth purchase opens index 2,
    /// the 100 gems.
    /// </summary>
    public static IReadOnlyList<int> PACKAGE_POINT { get; } = [1, 2, 4, 6, 8, 10, 12];

    public static IReadOnlyList<RewardInfo> SUPPLY_BOX { get; } =
        [new(Gem, 80), new(Aircraft6Card, 30), new(Gem, 100), new(RandomEngineBox, 1, "7"), new(Gem, 120), new(RandomPilot, 1), new(Aircraft7Card, 100)];

    public static IReadOnlyList<(RewardInfo Reward, int Score)> CHALLENGE_BOX { get; } =
    [
        (new(Aircraft6Card, 20), 100),
        (new(KeyMystic, 5), 200),
        (new(KeyEngine, 5), 300),
        (new(ItemTypeEnum.Wing, 2, "50"), 400),
        (new(Gem, 200), 500),
        (new(ItemTypeEnum.Engine, 1, QuibCacheGame.GetEngineSuperArtillery(star: 7, rarity: 4)), 650),
        (new(Gem, 200), 800),
        (new(ItemTypeEnum.Aircraft, 7, "150"), MAX_SCORE),
    ];

    /// <summary>
    /// The key decides how a pack is had: free, for a video, or as a store product under this id.
    /// SUPPLY_LIMITED_TIME, SUPPLY_WHY and SUPPLY_SALE_PACK each need an entry at the same index.
    /// </summary>
    public static IReadOnlyList<string> SUPPLY_SALE_KEY { get; } = ["Free", "Ads", "inapp_event_1_usd", "inapp_event_5_usd", "inapp_event_10_usd",
        "inapp_event_20_usd_2"];

    public static IReadOnlyList<int> SUPPLY_LIMITED_TIME { get; } = [1, 1, 1, 1, 1, 1];

    public static IReadOnlyList<Why_SourceSink> SUPPLY_WHY { get; } =
    [
        Why_SourceSink.Event7DayFreePack, Why_SourceSink.Event7DayAdsPack, Why_SourceSink.Event7DayInAppPack1,
        Why_SourceSink.Event7DayInAppPack5, Why_SourceSink.Event7DayInAppPack10, Why_SourceSink.Event7DayInAppPack20,
    ];

    public static IReadOnlyList<RewardInfo[]> SUPPLY_SALE_PACK { get; } =
    [
        [new(Gem, 5)],
        [new(AircraftRandomCard, 10)],
        [new(Gem, 200), new(AircraftRandomCard, 40), new(AircraftRandomCard, 40)],
        [new(KeyGolden, 20), new(KeyEngine, 20), new(KeyMystic, 20)],
        [new(Gem, 1000), new(AircraftGeneralCard, 200), new(AircraftGeneralCard, 200)],
        [new(Gem, 3600), new(LegendaryEngineBox, 2, "10"), new(LegendaryEngineBox, 2, "10")],
    ];

    public static IReadOnlyList<string> DAILY_PACK_KEY { get; } = [GemKey, GemKey, GemKey, GemKey, GemKey, GemKey, ClaimKey];

    /// <summary>
    /// The 0 goes with ClaimKey: nothing is paid on the last day, and the money spent that day
    /// decides instead.
    /// </summary>
    public static IReadOnlyList<int> DAILY_PACK_PRICE { get; } = [75, 100, 150, 150, 500, 700, 0];

    public static IReadOnlyList<RewardInfo[]> DAILY_PACK_PER_DAY { get; } =
    [
        [new(Aircraft6Card, 20), new(Drone2Card, 20), new(Drone5Card, 20)],
        [new(Aircraft6Card, 30), new(Drone2Card, 30), new(Drone5Card, 30)],
        [new(Wing2Card, 30), new(KeyMystic, 5), new(KeyGolden, 5)],
        [new(Wing2Card, 60), new(RandomEngineBox, 1, "5"), new(Gold, 10000)],
        [new(AircraftGeneralCard, 50), new(DroneGeneralCard, 50), new(WingGeneralCard, 50)],
        [new(RandomPilot, 1), new(AircraftGeneralCard, 100), new(Gold, 50000)],
        [new(Gem, 300), new(Aircraft6Card, 50), new(Aircraft7Card, 100), new(RandomEngineBox, 1, "7"), new(RandomPilot, 1)],
    ];

    /// <summary>
    /// Thresholds must ascend, since HeightAt counts the points reached to find its place, and
    /// ProgressByPart divides by the gap to the next one.
    /// </summary>
    public static IReadOnlyList<(RewardInfo[] Rewards, int Gems)> ACCUMULATION_PACK { get; } =
    [
        ([new(Aircraft6Card, 15), new(Drone2Card, 15), new(Drone5Card, 15)], 160),
        ([new(Gold, 12000), new(Gem, 65), new(KeyGolden, 2)], 460),
        ([new(Gem, 90), new(AircraftRandomCard, 15), new(DroneRandomCard, 15), new(WingRandomCard, 15)], 1000),
        ([new(Gem, 140), new(Energy, 5500), new(KeyGolden, 2), new(KeyMystic, 2), new(KeyEngine, 2)], 2500),
        ([new(Gold, 80000), new(Gem, 250), new(Aircraft7Card, 50), new(DroneRandomCard, 50), new(WingRandomCard, 50)], 5000),
        ([new(Gold, 90000), new(KeyGolden, 3), new(KeyMystic, 3), new(KeyEngine, 3), new(EpicEngineBox, 1, "8")], 10000),
        ([new(Gold, 100000), new(Gem, 500), new(Aircraft7Card, 100), new(KeyEngine, 5), new(LegendaryEngineBox, 1, "10")], MAX_CHECK_POINT),
    ];
}
