/*
 * Shows a pack's popup under its own class name, filled with sample offers. Samples holds a
 * function for each name; Show runs the one asked for and hands its result to OfferPopups.Show.
 * Some functions just build an offer, while others also change shared state on the way: Row writes
 * into the pack manager's list, Told handles a server message, and the one for PopupShopTier2
 * replaces the manager's packs. They therefore run after the room is open and the level set.
 */
namespace Quorvel.Game.Meta;

/// <summary>Every pack's popup with sample offers, by its own name. "PackPieces" has the widgets that stand in other screens.</summary>
public sealed class PackExhibits : IExhibitFamily
{
    private const int Level = 84, Seconds = 200_000, Hour = 3600;
    /// <summary>
    /// Stands in for the product wherever a sample names none of its own.
    /// </summary>
    private const string Product = "inapp_event_10_usd";

    /// <summary>
    /// The values are functions so that no manager is touched and no message handled until a name
    /// is asked for. A new popup needs just an entry here, unless it takes a further step as
    /// PopupPushSaleGoldGem does in Show.
    /// </summary>
    private static readonly Dictionary<string, Func<object?>> Samples = new()
    {
        [nameof(PopupStarterPack)] = () => Offer(ShopDataKey.starter_pack, ShopDataKey.starter_pack, Gold(100000), Gems(500)),
        [nameof(PopupPremiumPack)] = () => Offer(ShopDataKey.premium_pack, ShopDataKey.premium_pack, Gold(200000), Gems(2000), Energy(20000)),
        [nameof(PopupPremiumPack2)] = () => Offer(ShopDataKey.premium_pack, ShopDataKey.premium_pack, Gold(500000), Gems(7000), Energy(50000)),
        [nameof(PopupVipPack)] = () => Offer(ShopDataKey.vip_pack, ShopDataKey.vip_pack, Gems(500), Energy(3000), new(ItemTypeEnum.KeyMystic, 5)),
        [nameof(Popup2022LimitedPack)] = () => Offer(ShopDataKey.new_year_2022_limited, Product, Gems(500), Energy(2022), new(ItemTypeEnum.WingRandomCard, 20),
            new(ItemTypeEnum.ItemSelectBoxWingCard, 1, "10")),
        [nameof(PopupDroneZipZapPack)] = () => Offer(ShopDataKey.drone_zipzap, Product, Gold(100000), Gems(800)),
        [nameof(PopupUpgradePack)] = () => Brief(Offer(ShopDataKey.big_upgrade_2, ShopDataKey.big_upgrade_2, Gems(400), Gold(80000))),
        [nameof(PopupEvolvePack)] = () => Brief(Offer(ShopDataKey.evolve_2, ShopDataKey.evolve_2, Gems(200), new(ItemTypeEnum.Aircraft7Card, 60))),
        [nameof(PopupEngineXmas)] = () => Offer(ShopDataKey.xmas_engine_pack, Product, Gold(50000), Gems(500)),
        [nameof(PopupSaleUnlockAircraft)] = () => Brief(Offer("Aircraft_9", "inapp_1usd", new RewardInfo(ItemTypeEnum.Aircraft, 9))),
        [nameof(PopupCardEventPack)] = () => Offer(ShopDataKey.lny_juggernaut_card_20, Product, new RewardInfo(ItemTypeEnum.Aircraft14Card, 130)),
        [nameof(PopupGeoPack)] = () => Brief(Offer("geo_pack", "inapp_3usd", Gems(400), Gold(30000), Energy(3000), new(ItemTypeEnum.KeyMystic, 2))),
        [nameof(PopupCardPack)] = () => Row(5, new(ItemTypeEnum.Aircraft6Card, 30), Gems(100)),
        [nameof(PopupEngine3Pack)] = () => Row(9,
            [Gold(50000), Gems(600), .. Enumerable.Range(1, 6).Select(type => new RewardInfo(ItemTypeEnum.Engine, 1, $"{type + 6}_5_4_{type}"))]),
        [nameof(PopupSaleDrone)] = () => Row(15, Gold(50000), Gems(500)),
        [nameof(PopupSaleWingPack)] = () => Row(16, Gold(80000), Gems(800)),
        [nameof(PopupSaleEnergyPack)] = () => Row(19, Energy(24000)),
        [nameof(PopupCardSupplyPack)] = () => Row(23, [.. CardManager.AllCardGeneral.Select(card => new RewardInfo(card, 45))]),
        [nameof(PopupShopTier2)] = () => IAPPackManager.Instance.tier2Pack = Cards(ShopDataKey.tier_2_general_card_50, ShopDataKey.tier_2_general_card_gem_50,
            ShopDataKey.tier_2_general_card_gem_100),
        [nameof(PopupCardPackSupply2023)] = () => Told(new SCCardPack { listCardPack = Cards("1", "2", "3") }),
        [nameof(PopupIOSLunarPack)] = () => Told(new SCLunarIOS { timeRemain = Seconds }),
        [nameof(PopupGoldenQuorvelPack)] = () =>
            Told(new SCGoldenQuorvelPack
            {
                remainTime = Seconds, enemies = 320, goldenPacks = [Golden(Gold(40000), 500), Golden(Energy(16000), 300), Golden(Gems(2400), 3000)]
            }),
        [nameof(PopupBossSlayerPack)] = () =>
            Told(new SCSupportPack { packSupportGold = Track(Gold(8000)), packSupportGem = Track(Gems(20)), packSupportEnergy = Track(Energy(300)) }),
        [nameof(PopupSuprisePack)] = () =>
            Told(new SCSupprisePack { listSupriseDaily = Surprises(), listSupriseWeekly = Surprises(), listSupriseMonthly = Surprises() }),
        [nameof(PopupDailyPack)] = () => Told(new SCIAPPackTrigger { dailyPack = Dailies(), dailyPackFree = [new() { buyNum = 1 }, new()] }),
        [nameof(PopupPushSaleGoldGem)] = () => null,
    };

    public bool Show(string name)
    {
        // "PackPieces" has no sample, so it is let through by name. Past this line the lookup in
        // Samples cannot miss.
        if (name != "PackPieces" && !Samples.ContainsKey(name)) return false;
        var room = PopupRoom.Open();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, Level);
        if (name == "PackPieces")
            Templates.Spawn("PackPieceShelf", room.Object).GetInChildren<EventCardPack>()!.SetData(Offer("cards", Product,
                new RewardInfo(ItemTypeEnum.Aircraft13Card, 60)), null);
        else OfferPopups.Show(name, Samples[name]());
        // Its sample is null; what it shows is set here, once the popup has been opened.
        if (name == nameof(PopupPushSaleGoldGem)) room.GetPopup<PopupPushSaleGoldGem>()!.ShowDataStart(PopupPushSaleGoldGem.TYPE_SHOW_GEM, 3);
        return true;
    }

    private static RewardInfo Gold(int amount) => new(ItemTypeEnum.Gold, amount);

    private static RewardInfo Gems(int amount) => new(ItemTypeEnum.Gem, amount);

    private static RewardInfo Energy(int amount) => new(ItemTypeEnum.Energy, amount);

    /// <summary>
    /// The product also decides the vip points, and one without an entry gets the default instead
    /// of an error. The remaining 200000 seconds stay below the duration of 259200.
    /// </summary>
    private static ItemShop Offer(string key, string product, params List<RewardInfo> rewards) => new()
    {
        key = key, productID = product, rewards = rewards, active = 1, buyNum = 1, data = "1", save = 80, priceOrigin = 300, remainTime = Seconds,
        duration = 259_200,
        vip = Products.VipPoints.GetValueOrDefault(product),
    };

    /// <summary>
    /// Changes the offer it is given and returns the same one, now with 2500 of 3600 seconds left,
    /// for popups that show an offer of under an hour.
    /// </summary>
    private static ItemShop Brief(ItemShop offer)
    {
        (offer.remainTime, offer.duration) = (2500, Hour);
        return offer;
    }

    /// <summary>
    /// The index is a place in the manager's own list, so it must exist there and depends on that
    /// list's order. The row is changed in place and stays so after the popup closes.
    /// </summary>
    private static IAPPackInfo Row(int index, params List<RewardInfo> rewards)
    {
        var row = IAPPackManager.Instance.ListPackInfo[index];
        row.SetPackServerInfo(new IAPPackTriggerInfo(Seconds, rewards, 1));
        return row;
    }

    /// <summary>
    /// Handles the message before returning it, so whatever OnData stores is there by the time the
    /// popup opens.
    /// </summary>
    private static SCMessage Told(SCMessage message)
    {
        message.OnData();
        return message;
    }

    /// <summary>
    /// One offer for each key, and in each 150 of every general card.
    /// </summary>
    private static List<ItemShop> Cards(params string[] keys) =>
        [.. keys.Select(key => Offer(key, Product, [.. CardManager.AllCardGeneral.Select(card => new RewardInfo(card, 150))]))];

    /// <summary>
    /// The range runs from a quarter of the amount to the whole: 40000 gold begins at 10000. The
    /// division drops any remainder.
    /// </summary>
    private static GoldenQuorvelPack Golden(RewardInfo reward, int kills) =>
        new() { reward = reward.rs, beginValue = reward.ra / 4, endValue = reward.ra, totalEnemies = kills, buyNum = 1, productId = Product };

    /// <summary>
    /// Amounts grow with the square of the tier, so 8000 gold becomes 32000 in tier 2. Each tier
    /// has 16 cells; the first two of tier 1 are claimed and the others open, which shows both
    /// states at once.
    /// </summary>
    private static List<ItemShop> Track(RewardInfo reward) => [.. Enumerable.Range(1, BossSlayerTracks.Tiers).Select(tier => Offer($"{tier}", Product,
        [.. Enumerable.Range(0, 16)
            .Select(cell => new RewardInfo(reward.rs, reward.ra * tier * tier, tier == 1 && cell < 2 ? BossSlayerTracks.Claimed : BossSlayerTracks.Open))]))];

    /// <summary>
    /// Called once for each of the three periods, so they hold equal offers in separate lists.
    /// </summary>
    private static List<ItemShop> Surprises() =>
    [
        Offer("free", "", Gold(1000), Gems(5)), Offer("1", Product, Gems(80), Gold(125000), Energy(500)),
        Offer("2", Product, Gems(100), new(ItemTypeEnum.ItemSelectBoxAircraftCard, 12)),
        Offer("3", Product, Gems(300), new(ItemTypeEnum.RareEngineBox, 3, "3"), new(ItemTypeEnum.KeyMystic, 2)),
    ];

    /// <summary>
    /// The place counts from 0 and the product's number from 1: the first has 100 gems and the
    /// fifth 500. The first alone has a buyNum of 1. The cast gives the bracketed list a type,
    /// without which Select could not be called on it.
    /// </summary>
    private static List<ItemShop> Dailies() =>
    [
        .. ((string[])["AircraftGeneralCard", "KeyMystic", "SelectiveDroneCard", "SelectiveAircraftCard", "SelectiveWingCard"])
            .Select((second, place) => new ItemShop
            {
                productID = $"quorvel_daily_pack_{place + 1}", rewards = [Gems(100 * (place + 1)), new(second, 40)], buyNum = place == 0 ? 1 : 0, save = 50,
                vip = 10, remainTime = 9 * Hour,
            }),
    ];
}
