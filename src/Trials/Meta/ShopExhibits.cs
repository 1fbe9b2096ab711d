namespace Quorvel.Game.Meta;

/// <summary>
/// "Shop-Hot", "Shop-Card" and "Shop-Gem" with sample stock and a grown player's gold, "Shop-InLevel", where a paused player lacks gems, and "ShopRows1" to
/// "ShopRows5": every kind of row, also those that no page makes. "Shop-Offers" is the first page on a day when every offer runs.
/// </summary>
public sealed class ShopExhibits : IExhibitFamily
{
    private const int Level = 84, Seconds = 200_000, RowsAPage = 6, RowStep = 208;
    private const string Product = "inapp_event_10_usd";

    private static readonly (string Template, Func<object?> Data)[] Rows =
    [
        (nameof(ElementStarterPack), () => Offer(ShopDataKey.starter_pack, ShopDataKey.starter_pack, Gold, Gems)),
        (nameof(ElementVipPack), () => Offer(ShopDataKey.vip_pack, ShopDataKey.vip_pack, Gems, Energy, new(ItemTypeEnum.KeyMystic, 5))),
        (nameof(ElementPremiumPack), () => Offer(ShopDataKey.premium_pack, ShopDataKey.premium_pack, Gold, Gems, Energy)),
        (nameof(ElementPremiumPack2), () => Offer(ShopDataKey.premium_pack, ShopDataKey.premium_pack, Gold, Gems, Energy)),
        (nameof(ElementUpgradePack), () => Offer(ShopDataKey.big_upgrade_2, ShopDataKey.big_upgrade_2, Gems, Energy)),
        (nameof(ElementEvolvePack), () => Offer(ShopDataKey.evolve_2, ShopDataKey.evolve_2, Gems, new(ItemTypeEnum.Aircraft7Card, 60))),
        (nameof(ElementDroneZipZap), () => Offer(ShopDataKey.drone_zipzap, Product, Gold, Gems)),
        (nameof(ElementGeneralCardPack), () => Offer(ShopDataKey.lny_juggernaut_card_20, Product, new RewardInfo(ItemTypeEnum.Aircraft14Card, 130))),
        (nameof(ElementLimited2022), () => Offer(ShopDataKey.new_year_2022_limited, Product, Gems, Energy, new(ItemTypeEnum.WingRandomCard, 20))),
        (nameof(ElementEnginePackXmas), () => Offer(ShopDataKey.xmas_engine_pack, Product, Gold, Gems)),
        (nameof(ElementShopTier2), () => Offer(ShopDataKey.tier_2_general_card_50, Product)),
        (nameof(ElementPackUnlockAircraft), () => Offer("Wing_4", "inapp_5usd", new RewardInfo(ItemTypeEnum.Wing, 4))),
        (nameof(ElementRoyaltyPackVer2), () => Offer(ShopDataKey.royalty_pack, "royalty_7_day_sub", new(ItemTypeEnum.Gold, 3000), new(ItemTypeEnum.Gem, 30))),
        (nameof(ElementBossSlayerPackShop), () => Offer(ShopDataKey.support_pack, Product)),
        (nameof(ElementDailyPack), () => null),
        (nameof(ElementUnlockWorldPack),
            () => (IAPPackManager.Instance.listShopUnlockWord = [.. Enumerable.Range(0, 3)
                .Select(_ => Offer(ShopDataKey.unlock_world_pack, "inapp_2usd", Gold, Gems, Energy))])[0]),
        (nameof(ElementReviewIosPack), () => Offer("", "")),
        (nameof(ElementGoldenQuorvelPack), () => null),
        (nameof(ElementRoyaltyPack), () => Row(4)),
        (nameof(ElementCardOfferPack), () => Row(6, new(ItemTypeEnum.Aircraft6Card, 60), Gems)),
        (nameof(ElementEnginePack), () => Row(9, Gold, Gems)),
        (nameof(ElementAircraftPack), () => Row(12)),
        (nameof(ElementDronePack), () => Row(15, Gold, Gems)),
        (nameof(ElementPackWingArtemis), () => Row(16, Gold, Gems)),
        (nameof(ElementPackEnergy), () => Row(19, Energy)),
        (nameof(ElementCardSupplyPack), () => Row(23, [.. CardManager.AllCardGeneral.Select(card => new RewardInfo(card, 45))])),
    ];

    private static RewardInfo Gold => new(ItemTypeEnum.Gold, 80000);

    private static RewardInfo Gems => new(ItemTypeEnum.Gem, 500);

    private static RewardInfo Energy => new(ItemTypeEnum.Energy, 24000);

    public bool Show(string name)
    {
        if (name == "Shop-InLevel")
        {
            ResultExhibits.OpenLevel(LackGems);
            return true;
        }

        Action<PopupRoom>? show = name switch
        {
            "Shop-Hot" or nameof(TabHotShop) or nameof(TabShopNavigator) => room => Open(room, ResourceType.None),
            "Shop-Offers" => room => Open(room, ResourceType.None, Rows.Length),
            "Shop-Card" or nameof(TabCardShop) => OpenCards,
            "Shop-Gem" or nameof(TabGemShop) => room => Open(room, ResourceType.Gem),
            nameof(PopupGoldShop) => room => room.GetPopup<PopupGoldShop>()!.ShowPopup(),
            "ShopRows1" or "ShopRows2" or "ShopRows3" or "ShopRows4" or "ShopRows5" => room => ShowRows(room.Object, name[^1] - '1'),
            _ => null,
        };
        if (show == null) return false;
        var room = PopupRoom.Open();
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, Level);
        Purse.Gold.Become(16_529_000);
        show(room);
        return true;
    }

    private static ItemShop Offer(string key, string product, params List<RewardInfo> rewards) =>
        new() { key = key, productID = product, rewards = rewards, active = 1, buyNum = 1, save = 80, remainTime = Seconds, duration = Seconds };

    private static IAPPackInfo Row(int index, params List<RewardInfo> rewards)
    {
        var row = IAPPackManager.Instance.ListPackInfo[index];
        row.SetPackServerInfo(new IAPPackTriggerInfo(Seconds, rewards, 1));
        return row;
    }

    private static void LackGems(MainScene session)
    {
        FillOffers();
        CachePvp.canPause = true;
        session.PauseButtonClick();
        Tweens.Later(1, ReuseFunctions.NotEnoughGemInGame, Clock.Real);
    }

    /// <summary>Rows of the pack table run from then on, the others are told as the server does.</summary>
    private static void FillOffers(int most = 3)
    {
        IAPPackManager.Instance.quorvelPack = [.. Rows.Take(most).Select(row => row.Data()).OfType<ItemShop>()];
        IAPPackManager.Instance.CountAnew();
        RoyaltyCache.PackSaleGem = [100, 200, 200, 100, 200, 200];
    }

    private static void Open(PopupRoom room, ResourceType page, int offers = 3)
    {
        FillOffers(offers);
        room.GetPopup<PopupGemShop>()!.SetResourceType(page).ShowPopup();
    }

    private static void OpenCards(PopupRoom room)
    {
        Open(room, ResourceType.Card);
        var items = CardManager.AllCard.Where((_, place) => place % 3 == 0).Select((card, place) =>
            new ShopCardItem
            {
                id = place, type = (int)card, quantity = 4, extraAmount = 2, currency = place % 2, price = place % 2 == 0 ? 12000 : 60, sale = place % 4 == 1,
                soldOut = place == 2
            });
        new SCShopCard { shop = new()
        {
            cardItems = [.. items], dayPrice = 20, dayResetCount = 3, dayResetTime = 30_000, weekPrice = 100, weekResetTime = Seconds
        } }.OnData();
    }

    private static void ShowRows(SceneObject room, int page)
    {
        new SCGoldenQuorvelPack { remainTime = Seconds, goldenPacks = [new()] }.OnData();
        foreach (var (place, (template, data)) in Rows.Skip(page * RowsAPage).Take(RowsAPage).Index())
        {
            var row = Templates.Spawn(template, room);
            row.LocalPosition = new Vector2(0, (RowsAPage / 2f - place - 0.5f) * RowStep);
            if (data() is IAPPackInfo pack) row.Need<ElementTabHotShop>().CreateElement(pack, 0);
            if (data() is ItemShop offer) row.Need<ElementTabHotShop2>().CreateElement(offer, 0);
            row.Need<IElementTabHotShop>().OnActive();
        }

        if (Rows.Length < (page + 1) * RowsAPage) ShowTiles(Templates.Spawn("ShopTileShelf", room));
    }

    private static void ShowTiles(SceneObject shelf)
    {
        foreach (var (place, tile) in shelf.GetAll<ElementIAPShopBase>().Index())
        {
            tile.Create(2, 5, tile is ElementIAPShopGold ? 50000 : 550, "inapp_5usd");
            ((Action[])[tile.ActiveRewardNormal, tile.ActiveRewardX2, tile.ActiveRewardX3])[place]();
        }

        shelf.GetInChildren<ToolTipShop>()!.ChangeToolTipOpen(0, -210, 0, ScriptLocalization.shop_refresh_every_day);
    }
}
