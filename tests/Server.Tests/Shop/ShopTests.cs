using System.Text.Json;
using Quorvel.Game.Data;
using Quorvel.Game.Events;
using Quorvel.Game.Meta;
using Quorvel.Game.Sdk;
using Quorvel.Game.Ui;
using Simple;

namespace Quorvel.Server.Tests;

public class ShopTests
{
    private static int Gems => CacheGame.GetTotalGem();

    [Fact]
    public async Task An_item_is_sold_once_stays_sold_over_a_restart_and_is_nobody_elses()
    {
        using var meeting = new Meeting();
        var (ann, bob) = (await meeting.Join("Ann"), await meeting.Join("Bob"));
        var first = await Open(ann);
        var id = first.cardItems[0].id;
        Assert.Equal((9, 12 * 3600, 108 * 3600), (first.cardItems.Count, first.dayResetTime, first.weekResetTime));
        Assert.Equal((0, 4, 3), (await Buy(ann, id), await Buy(ann, id), await Buy(ann, 9999)));
        Assert.DoesNotContain((await Open(bob)).cardItems, item => item.soldOut);

        await meeting.Restart();
        ann = await meeting.Join("Ann");
        Assert.Equal([id], (await Open(ann)).cardItems.Where(item => item.soldOut).Select(item => item.id));
        await meeting.Pass(TimeSpan.FromHours(12));
        var next = await Open(ann);
        Assert.Equal(first.cardItems[6..].Select(item => item.id), next.cardItems.Select(item => item.id).Intersect(first.cardItems.Select(item => item.id)));
        Assert.Equal(3, await Buy(ann, id));
    }

    /// <summary>The chests open at 6, the wheel at 12, the wings at 15 and the engine chest at 22.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(11)]
    [InlineData(14)]
    [InlineData(21)]
    [InlineData(22)]
    public async Task Nine_different_cards_are_sold_of_which_each_can_be_used_by_then(int level)
    {
        using var meeting = new Meeting();
        var shops = await meeting.Get(server => Enumerable.Range(1, 60).Select(player =>
        {
            server.Players.Run("INSERT OR REPLACE INTO event_player VALUES ($0, $1, 0)", player, level);
            return server.Get<CardShop>().Open(player).cardItems.ConvertAll(item => (ItemTypeEnum)item.type);
        }).ToArray());
        Assert.All(shops, items => Assert.Equal((9, 6), (items.Count, items[..6].Distinct().Count())));
        ItemTypeEnum[] late =
        [
            .. level < 6 ? [ItemTypeEnum.KeyGolden, ItemTypeEnum.KeyMystic] : Array.Empty<ItemTypeEnum>(),
            .. level < 12 ? [ItemTypeEnum.TicketLuckyWheel] : Array.Empty<ItemTypeEnum>(),
            .. level < 15 ? [ItemTypeEnum.Wing1Card, ItemTypeEnum.Wing4Card, ItemTypeEnum.WingGeneralCard] : Array.Empty<ItemTypeEnum>(),
            .. level < 22 ? [ItemTypeEnum.KeyEngine] : Array.Empty<ItemTypeEnum>(),
        ];
        Assert.Empty(shops.SelectMany(items => items).Intersect(late));
    }

    [Fact]
    public async Task A_key_costs_nobody_more_than_its_chest()
    {
        using var meeting = new Meeting();
        var items = await meeting.Get(server => Enumerable.Range(1, 60).SelectMany(player =>
        {
            server.Players.Run("INSERT OR REPLACE INTO event_player VALUES ($0, 301, 0)", player);
            return server.Get<CardShop>().Open(player).cardItems;
        }).ToArray());
        foreach (var (key, chest) in new[] { (ItemTypeEnum.KeyGolden, 10_000), (ItemTypeEnum.KeyMystic, 30), (ItemTypeEnum.KeyEngine, 30) })
            Assert.InRange(items.Where(item => item.type == (int)key).Max(item => item.price / item.quantity), 1, chest);
    }

    // The stars are those that the best ship has by then.
    [Theory]
    [InlineData(30, 5)]
    [InlineData(40, 6)]
    [InlineData(90, 8)]
    [InlineData(150, 10)]
    [InlineData(301, 14)]
    public async Task A_pack_of_gold_or_energy_holds_more_than_gems_for_the_same_money(int level, int star)
    {
        using var meeting = new Meeting();
        var table = await meeting.Get(server => server.Get<Offers>().Table);
        var asked = table.asked.Where(pack => pack.Value.gold > 0)
            .SelectMany(pack => new RewardInfo[] { new(ItemTypeEnum.Gold, pack.Value.gold), new(ItemTypeEnum.Energy, pack.Value.energy) }
                .Select(more => new OfferRow { key = pack.Key, rewards = [new(ItemTypeEnum.Gem, pack.Value.gems), more] }));
        OfferRow[] packs = [.. table.packInfo, .. table.surpriseDaily, .. table.surpriseWeekly, .. table.surpriseMonthly, .. table.goldenPack, .. asked];
        packs = Array.FindAll(packs,
            pack => pack.level <= level && pack.productID != "" && pack.unlocks.Count == 0 && pack.rewards.Count > 0
                && pack.rewards.All(reward => reward.rs is "Gold" or "Gem" or "Energy"));
        Assert.InRange(packs.Length, 15, 50);
        Assert.All(packs, pack => Assert.True(pack.rewards.Sum(InGems) > GemsFor(Products.PriceOf(pack.productID ?? pack.key)!.Value), pack.key));
        // The first is free, and stands right above the second.
        Assert.All([table.surpriseDaily, table.surpriseWeekly, table.surpriseMonthly],
            surprises => Assert.True(surprises[0].rewards.Sum(InGems) < surprises[1].rewards.Sum(InGems)));

        double InGems(RewardInfo reward) => InGemsAt(level, star, reward);
    }

    [Fact]
    public async Task Offers_of_gems_and_gold_are_worth_the_price_that_they_strike_out()
    {
        using var meeting = new Meeting();
        var table = await meeting.Get(server => server.Get<Offers>().Table);
        (string Product, List<RewardInfo> Rewards, int PercentOff)[] offers =
            [(table.geoPack!.productID!, table.geoPack.rewards, 75), (table.goldenPack[^1].productID!, table.goldenPack[^1].rewards, 71),
                (table.support.worldProduct, table.support.worldRewards, 80),
                .. table.asked.Where(pack => pack.Value.gold > 0)
                    .Select(pack => (pack.Key, new List<RewardInfo> { new(ItemTypeEnum.Gem, pack.Value.gems), new(ItemTypeEnum.Gold, pack.Value.gold) },
                        pack.Value.save))];
        Assert.All(offers,
            offer => Assert.InRange(offer.Rewards.Where(reward => reward.rs is "Gem" or "Gold" or "Energy").Sum(reward => InGemsAt(30, 5, reward))
                / GemsFor(Products.PriceOf(offer.Product)!.Value), 100.0 / (100 - offer.PercentOff), 110.0 / (100 - offer.PercentOff)));
    }

    [Fact]
    public async Task A_bought_track_of_the_boss_slayer_holds_more_than_gems_for_the_same_money()
    {
        using var meeting = new Meeting();
        var support = await meeting.Get(server => server.Get<Offers>().Table.support);
        foreach (var (track, amounts) in support.tracks)
            for (var tier = 1; tier < amounts.Length; tier++)
                Assert.InRange(Enumerable.Range(0, support.milestones)
                    .Sum(cell => InGemsAt(BossSlayerTracks.LevelOf(cell), StarAt(BossSlayerTracks.LevelOf(cell)), new(track, amounts[tier]))),
                    1.2 * GemsFor(Products.PriceOf(support.products[tier])!.Value), 3 * GemsFor(Products.PriceOf(support.products[tier])!.Value));

        static int StarAt(int level) => level switch { <= 30 => 5, <= 40 => 6, <= 90 => 8, <= 150 => 10, _ => 14 };
    }

    [Fact]
    public async Task A_pack_of_cards_holds_what_its_badge_promises_by_the_prices_of_the_card_shop()
    {
        using var meeting = new Meeting();
        var (table, shop) = await meeting.Get(server => (server.Get<Offers>().Table, server.Content.Read<CardShopTable>("card_shop")));
        var ofNewYear =
            await meeting.Get(server => server.Get<EventCalendar>().Rows.First(row => row.Name == "new_year_login").first["pack"]
                .Deserialize<OfferRow>(Wire.Options)!);
        var prices = shop.daily.goods.Concat(shop.weekly.goods).Where(good => good.gems > 0)
            .SelectMany(good => good.items, (good, item) => (Item: item, Gems: good.gems / (double)good.quantity))
            .GroupBy(one => one.Item, one => one.Gems).ToDictionary(same => same.Key, same => same.Min());

        // The game itself has the badges of the card supply and of the card offers; the first surprise pack has that of all.
        Dictionary<string, double> badges = new()
        {
            ["21"] = 3, ["22"] = 2.25, ["23"] = 1.5, ["24"] = 1.5, ["25"] = 1.25, ["card_great_offer_10"] = 1.5, ["card_great_offer_20"] = 1.75
        };
        OfferRow[] surprises = [.. table.surpriseDaily, .. table.surpriseWeekly, .. table.surpriseMonthly];
        foreach (var pack in surprises) badges[pack.key] = surprises[0].save / 100.0;

        var packs = Array.FindAll([.. table.quorvelPack, .. table.dailyPack, .. table.tier2Pack, .. table.packInfo, .. table.cardPack, .. surprises],
            pack => pack.rewards.Exists(reward => reward.rs.EndsWith("Card", StringComparison.Ordinal)));
        Assert.InRange(packs.Length, 25, 60);
        Assert.All([.. packs, ofNewYear, .. LogInSalePacks()], pack =>
        {
            var promised = badges.GetValueOrDefault(pack.key, pack.priceOrigin > 0 ? pack.priceOrigin / 100.0 : 100.0 / (100 - pack.save));
            Assert.InRange(pack.rewards.Sum(InGems) / GemsFor(Products.PriceOf(pack.productID ?? pack.key)!.Value), Math.Max(1.05, promised), promised + 0.5);
        });

        // Gold and energy come on top.
        double InGems(RewardInfo reward) =>
            reward.rs switch { "Gem" => reward.ra, "Gold" or "Energy" => 0, var item => Amount(reward) * prices.GetValueOrDefault(item, DearestLike(item)) };

        static int Amount(RewardInfo reward) =>
            reward.rs.StartsWith("ItemSelectBox", StringComparison.Ordinal) ? RewardData.Number(reward.dt, reward.ra) : reward.ra;

        double DearestLike(string item) =>
            prices.Where(one => Array.Exists(["Aircraft", "Drone", "Wing"], kind => item.Contains(kind, StringComparison.Ordinal)
                && one.Key.StartsWith(kind, StringComparison.Ordinal) && char.IsDigit(one.Key[kind.Length]))).Select(one => one.Value).DefaultIfEmpty().Max();
    }

    /// <summary>Those of both seasons' seven days. No shop sells engines like theirs, so packs with engines are left out.</summary>
    private static OfferRow[] LogInSalePacks()
    {
        var packs =
            ((string[])["LogInSaleNewYear", "LogInSaleMidAutumn"]).SelectMany(sale => Templates.Get(sale).GetAll<PackContainerSource>(alsoInactive: true))
                .SelectMany(day => day.packs)
                .OfType<IAPMidAutumnPack>().Where(pack => !pack.sources.OfType<EngineSource>().Any()).ToArray();
        Assert.Equal(2 * 7 * 2, packs.Length);
        return Array.ConvertAll(packs, pack => new OfferRow
        {
            key = $"{pack.iap} {string.Concat(pack.sources.Select(source => source.ToClaim()))}", productID = pack.iap, save = pack.saleOff,
            rewards = [.. pack.sources.Cast<RewardInfoSource>().Select(thing => new RewardInfo(thing.key, thing.amount, thing.data))],
        });
    }

    /// <summary>What the gem shop asks for so much gold or energy when the best ship has that star, and the offer has grown with the level.</summary>
    private static double InGemsAt(int level, int star, RewardInfo reward) =>
        reward.rs == "Gem" ? reward.ra : 500 * reward.ra * (OfferScaleSheetSource.Get(level).percent / 100.0)
            / (reward.rs == "Gold" ? GemExchange.GetExchangeGoldTier1(3, star) : GemExchange.GetExchangeEneryTier1(3, star));

    /// <summary>At the rate of the best pack of gems that the money buys.</summary>
    private static double GemsFor(decimal dollars) =>
        TabGemShopSheetSource.GetDictionary().Values.Where(pack => pack.index == 1 || Products.PriceOf(pack.product_id) <= dollars)
            .Max(pack => pack.gem_receive / (double)Products.PriceOf(pack.product_id)!.Value) * (double)dollars;

    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 1)]
    [InlineData(2, 0)]
    public async Task A_group_has_only_so_many_paid_refreshes(int type, int allowed)
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        await Open(ann);
        for (var i = 0; i <= allowed; i++)
            Assert.Equal(i < allowed ? 0 : 1, (await ann.Ask(Events.ON_RESET_SHOP_CARD, new { type })).GetProperty("status").GetInt32());
    }

    [Fact]
    public async Task Gems_are_on_sale_until_bought_and_again_next_month_which_home_tells()
    {
        using var meeting = new Meeting();
        var ann = await meeting.Join("Ann");
        await ann.Say(Events.IAP_SHOP_GOLD_GEM_SALE, """{"productId":"inapp_gem_5usd_sale","sale":900}""");
        await ann.Say(Events.IAP_SHOP_GOLD_GEM_SALE, """{"productId":"inapp_gem_10usd","sale":0}""");
        await ann.Say(Events.IAP_SHOP_GOLD_GEM_SALE, """{"productId":"no such thing"}""");
        await meeting.Restart();
        Assert.Equal(("[200,100,200,200,200,200]", false), await SaleAtLogin());
        await meeting.Restart(TimeSpan.FromDays(28));
        Assert.Equal(("[200,200,200,200,200,200]", true), await SaleAtLogin());

        async Task<(string, bool)> SaleAtLogin()
        {
            var (line, _) = await TestLine.Register(meeting.Server, "the-device-of-Ann     ");
            var sale = await line.Hear(Events.IAP_SHOP_GOLD_GEM_SALE);
            return (sale.GetProperty("packSaleGem").GetRawText(),
                line.TakeHeard().Exists(told => told.Event == Events.PACK_SHOW_HOME && $"{told.Body}".Contains("x2_gem_shop", StringComparison.Ordinal)));
        }
    }

    [Fact]
    public async Task Gems_bought_on_a_dying_line_are_not_on_sale_again_before_next_month()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        var link = new BreakingLink(meeting.Server);
        game.Start(link, () => PopupRoom.Open());
        PopupRegistry.Current!.GetPopup<PopupGemShop>()!.SetResourceType(ResourceType.Gem).ShowPopup();
        Installation.WaitUntil(() => RoyaltyCache.PackSaleGem.Length > 0 && !PopupStageManager.isWaiting);
        link.LosesWhatIsSent = true;
        Assert.IsType<TabGemShop>(TabShopNavigator.Shown!.currentTab).element[1].OnClickBtnBuy();
        Installation.WaitUntil(() => PopupStageManager.isTop(typeof(PopupPurchase)) && !PopupStageManager.isWaiting);
        PopupRegistry.Current.GetPopup<PopupPurchase>()!.Take();
        Installation.WaitUntil(() => Gems >= 275);
        Assert.Equal((SCShopGoldGem.Double, SCShopGoldGem.NoSale, 1), SaleAtNextStart());
        Assert.Equal((SCShopGoldGem.Double, SCShopGoldGem.NoSale, 0), SaleAtNextStart());
        await meeting.Pass(TimeSpan.FromDays(28));
        Assert.Equal((SCShopGoldGem.Double, SCShopGoldGem.Double, 0), SaleAtNextStart());

        (int First, int Bought, int Reports) SaleAtNextStart()
        {
            game.Quit();
            link = new BreakingLink(meeting.Server);
            game.Start(link, () => PopupRoom.Open());
            Installation.WaitUntil(() => RoyaltyCache.PackSaleGem.Length > 0);
            return (RoyaltyCache.PackSaleGem[0], RoyaltyCache.PackSaleGem[1], link.Sent.Count(name => name == Events.IAP_SHOP_GOLD_GEM_SALE));
        }
    }

    [Fact]
    public async Task At_a_month_s_first_midnight_its_sale_begins_also_for_a_game_whose_clock_is_a_little_behind()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        await meeting.Pass(new DateTime(2026, 3, 31, 23, 50, 0, 900, DateTimeKind.Utc) - meeting.Now);
        game.Start(new BreakingLink(meeting.Server), () => PopupRoom.Open());
        Installation.WaitUntil(() => RoyaltyCache.PackSaleGem.Length > 0);
        GemPacksBought.Tell(2, new() { productId = "inapp_gem_5usd_sale", sale = SCShopGoldGem.Double }, isInSale: true);
        Installation.WaitUntil(() => RoyaltyCache.PackSaleGem[1] == SCShopGoldGem.NoSale);

        await meeting.Pass(TimeSpan.FromSeconds(599.2));
        Installation.WaitUntil(() => RoyaltyCache.PackSaleGem[1] == SCShopGoldGem.Double);
    }

    [Fact]
    public async Task The_game_gets_its_item_after_leaving_the_page_and_both_groups_renew_for_nothing_over_sunday_midnight()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        await meeting.Pass(TimeSpan.FromHours(108) - TimeSpan.FromSeconds(20));
        game.Start(new BreakingLink(meeting.Server), () => PopupRoom.Open());
        CacheGame.SetTotalGem(1000, Why_SourceSink.Test, Where_SourceSink.Unknown);
        PopupRegistry.Current!.GetPopup<PopupGemShop>()!.SetResourceType(ResourceType.Card).ShowPopup();
        var shop = TabShopNavigator.Shown!;
        var page = shop.tabRandomCardShop;
        Installation.WaitUntil(() => page.content.Active && !PopupStageManager.isWaiting);

        var player = long.Parse(CachePvp.Code);
        var before = await meeting.Get(server => server.Get<CardShop>().Open(player));
        page.elementRandomCards[8].OnClickBtnBuy();
        shop.OnClickBtnGem();
        Installation.WaitUntil(() => !CardShopDeals.Current.IsWaiting && !PopupStageManager.isWaiting);
        var gems = 1000 - before.cardItems[8].price;
        Assert.Equal(gems, Gems);
        Assert.IsType<PopupRewardItem>(PopupStack.Peek());

        shop.SetOpenType(TabShopType.Card);
        Installation.WaitUntil(() => page.content.Active);
        Assert.True(page.elementRandomCards[8].disableBtnBuy.Active);
        await meeting.Pass(TimeSpan.FromSeconds(21));
        for (var i = 0; i < 21; i++) TimeCountdownManager.Instance.Tick();
        Installation.WaitUntil(() =>
        {
            if (!CardShopDeals.Current.IsWaiting) TimeCountdownManager.Instance.Tick();
            return page.content.Active && !page.elementRandomCards[8].disableBtnBuy.Active;
        });
        var after = await meeting.Get(server => server.Get<CardShop>().Open(player));
        Assert.Equal((gems, 3, 1), (Gems, after.dayResetCount, after.weekResetCount));
        Assert.Empty(after.cardItems.Select(item => item.id).Intersect(before.cardItems.Select(item => item.id)));
    }

    [Fact]
    public async Task A_refresh_whose_answer_was_lost_with_the_game_is_paid_when_the_shop_opens_again_and_once()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        var link = new BreakingLink(meeting.Server);
        game.Start(link, () => PopupRoom.Open());
        CacheGame.SetTotalGem(1000, Why_SourceSink.Test, Where_SourceSink.Unknown);
        var player = long.Parse(CachePvp.Code);
        var before = await meeting.Get(server => server.Get<CardShop>().Open(player));
        link.LosesWhatIsTold = true;
        CardShopDeals.Current.Reset(ShopCard.Daily, isFree: false);
        Installation.WaitUntil(() => link.Heard.Contains(Events.ON_RESET_SHOP_CARD));
        Assert.Equal(1000, Gems);
        for (var start = 0; start < 2; start++)
        {
            game.Quit();
            game.Start(new BreakingLink(meeting.Server), () => PopupRoom.Open());
            PopupRegistry.Current!.GetPopup<PopupGemShop>()!.SetResourceType(ResourceType.Card).ShowPopup();
            var page = TabShopNavigator.Shown!.tabRandomCardShop;
            Installation.WaitUntil(() => page.content.Active && Gems < 1000);
            Assert.Equal(1000 - before.dayPrice, Gems);
        }

        Assert.Equal(before.dayResetCount - 1, (await meeting.Get(server => server.Get<CardShop>().Open(player))).dayResetCount);
    }

    [Fact]
    public async Task The_two_log_in_sales_keep_their_own_counts_on_the_server()
    {
        using var meeting = new Meeting();
        using var game = new Installation();
        meeting.Server.Get<EventCalendar>().Opened = ["log_in_sale_new_year", "log_in_sale_mid_autumn"];
        var (newYear, autumn) = (define.login_event_type.module_of_new_year, define.login_event_type.module_of_mid_autumn);
        try
        {
            Start();
            var sale = WrapperLogInSale.Of(newYear)!;
            sale.TakenOn(0)[2]++;
            sale.SendAndSaveAndReload();
            await meeting.Server.Tick();
            game.Quit();
            game.LoseSave();

            Start();
            Assert.Equal((1, 0), (WrapperLogInSale.Of(newYear)!.TakenOn(0)[2], WrapperLogInSale.Of(autumn)!.TakenOn(0)[2]));
            Assert.Equal((true, false), (WrapperLogInSale.Of(newYear)!.HasOpened(0), WrapperLogInSale.Of(newYear)!.HasOpened(1)));
        }
        finally { Center.Instance.Clear(); }

        void Start()
        {
            Center.Instance.Clear();
            game.Start(new BreakingLink(meeting.Server));
            CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 8);
            PvpUtil.SendUpdatePlayer("level", "test");
            Installation.WaitUntil(() => WrapperLogInSale.Of(newYear) != null && WrapperLogInSale.Of(autumn) != null);
        }
    }

    private static async Task<ShopCard> Open(TestLine line) =>
        (await line.Ask(Events.ON_RANDOM_SHOP_CARD, new { })).GetProperty("shop").Deserialize<ShopCard>(Wire.Options)!;

    private static async Task<int> Buy(TestLine line, int itemId)
    {
        var answer = await line.Ask(Events.ON_BUY_SHOP_CARD_ITEM, new { itemId });
        Assert.Equal(itemId, answer.GetProperty("itemId").GetInt32());
        return answer.GetProperty("status").GetInt32();
    }
}
