/*
 * Holds the season's price and prize tables: bullet packs, sale packs and the exchange. Tables
 * that belong together are matched by index, the SHOP ones with PACK_SHOP_PRICE and the other PACK
 * ones with SALE_PACK. The player's record keeps its counts by index too, and Adopt pads them to
 * the lengths of SHOP_KEY, PACK_KEY and EXCHANGE_LIMITED_TIME. New packs therefore belong at the
 * end, since one put in between would shift saved counts onto other goods.
 */
using static Quorvel.Game.Ui.ItemTypeEnum;

namespace HuntingSeason;

/// <summary>What the season sells and trades.</summary>
public sealed partial class WrapperHuntingSeason
{
    /// <summary>
    /// GetNewDay clears the counts of the first four, by DailyPacks, so the daily packs have to
    /// stay in front.
    /// </summary>
    public static readonly string[] SHOP_KEY = ["Ads", "Gem", "Gem", "Gem", "inapp_event_5_usd", "inapp_event_20_usd", "inapp_event_50_usd_2",
        "inapp_event_100_usd_2"];
    public static readonly int[] SHOP_GAME_LIMITED_TIME = [1, 1, 1, 1, 0, 0, 0, 0], PACK_SHOP_PRICE = [0, 150, 300, 1500, 0, 0, 0, 0];

    /// <summary>
    /// The last two share one key, so a pack is told by its index and not by its key.
    /// </summary>
    public static readonly string[] PACK_KEY = ["Ads", "inapp_event_5_usd", "inapp_event_10_usd", "inapp_event_20_usd_2", "inapp_event_50_usd_2",
        "inapp_event_50_usd_2"];
    public static readonly int[] PACK_LIMITED_TIME = [1, 1, 1, 2, 2, 2];

    public static readonly List<RewardInfo>[] SALE_PACK =
    [
        [new(AircraftRandomCard, 5), new(Gem, 5), new(HuntingThigh, 10)],
        [new(Random4StarPilot, 1), new(Gold, 15000), new(HuntingThigh, 150)],
        [new(Random4StarPilot, 1), new(AircraftRandomCard, 200), new(HuntingBullet, 17)],
        [new(Random4StarPilot, 1), new(Gem, 2375), new(HuntingBullet, 79)],
        [new(Random5StarPilot, 1), new(Gem, 5400), new(HuntingBullet, 120)],
        [new(Random5StarPilot, 1), new(Random5StarPilot, 1), new(HuntingBullet, 133)],
    ];

    /// <summary>The entries beyond these have no limit.</summary>
    public static readonly int[] EXCHANGE_LIMITED_TIME = [2, 2, 2, 2];

    /// <summary>
    /// The first four are paid in whole chickens and line up with EXCHANGE_LIMITED_TIME; the rest
    /// cost thighs.
    /// </summary>
    public static readonly (IReward Reward, int Price, TypeResource Currency)[] EXCHANGE_SHOP =
    [
        (new RewardInfo(Random5StarPilot, 1), 15, TypeResource.Chicken),
        (new PilotReward(PilotTypeEnum.Constantin, 1), 20, TypeResource.Chicken),
        (new PilotReward(PilotTypeEnum.Hiroyoshi, 1), 20, TypeResource.Chicken),
        (new PilotReward(PilotTypeEnum.MinJun, 1), 20, TypeResource.Chicken),
        ForThighs(Random4StarPilot, 1, 3000),
        ForThighs(AircraftGeneralCard, 50, 1500), ForThighs(DroneGeneralCard, 50, 1500), ForThighs(WingGeneralCard, 50, 1500),
        ForThighs(KeyGolden, 5, 300), ForThighs(KeyMystic, 5, 300), ForThighs(KeyEngine, 5, 300),
        ForThighs(AircraftRandomCard, 50, 500), ForThighs(DroneRandomCard, 50, 500), ForThighs(WingRandomCard, 50, 500),
        ForThighs(ItemSelectBoxAircraftCard, 1, 1000, "50"), ForThighs(ItemSelectBoxDroneCard, 1, 1000, "50"), ForThighs(ItemSelectBoxWingCard, 1, 1000, "50"),
        ForThighs(Gem, 100, 1000), ForThighs(Energy, 5000, 100), ForThighs(Gold, 5000, 50),
    ];

    public static RewardInfo[] GetRwBulletPack(int indexPack) => HuntRewards.Pack(HuntingGameShopSheetSource.Get(indexPack));

    /// <summary>
    /// Amount comes before price and both are int, so a swap still compiles: AircraftGeneralCard,
    /// 50, 1500 is 50 cards for 1500 thighs.
    /// </summary>
    private static (IReward, int, TypeResource) ForThighs(ItemTypeEnum item, int amount, int price, string data = "") =>
        (new RewardInfo(item, amount, data), price, TypeResource.ChickenThigh);
}
