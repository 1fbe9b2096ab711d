using Quorvel.Game.Core;
using Quorvel.Game.Data;
using Quorvel.Game.Flow;
using Quorvel.Game.Meta;
using Quorvel.Game.Save;
using Quorvel.Game.Sdk;
using Quorvel.Game.Ui;

namespace Quorvel.Server.Tests;

/// <summary>The packs of the real game against the real server.</summary>
public sealed class PackTests : IDisposable
{
    private readonly Meeting _meeting = new();
    private readonly Installation _game = new();

    /// <summary>All of them, unless a test is about their turns.</summary>
    private int _salesAtOnce = 99;

    private static IAPPackManager Packs => IAPPackManager.Instance;

    public void Dispose()
    {
        _game.Dispose();
        _meeting.Dispose();
        Simple.Center.Instance.Remove<WrapperFirstPurchase>().Remove<HomeOffers>().Remove<SCGoldenQuorvelPack>().Remove<SCCardPack>()
            .Remove<ScheduleManager>();
    }

    [Theory]
    [InlineData("10-20")]
    [InlineData("12-20")]
    public async Task Each_offer_gives_what_it_shows_once_and_a_cancel_gives_nothing(string day)
    {
        await PassTo(day);
        Start(level: 140);
        var offers = Packs.quorvelPack.Where(offer => offer.IsActive() && offer.key != ShopDataKey.royalty_pack).Concat(Packs.listGeoPack).ToList();
        var rows = day == "10-20" ? Packs.ListPackInfo.Where(row => row.IsActive() && row.Index > 4).ToList() : [];
        Assert.Equal(day == "10-20" ? (9, 17) : (9, 0), (offers.Count, rows.Count));
        var left = offers.ToDictionary(offer => offer.key, offer => offer.buyNum - 1);

        foreach (var offer in offers)
            TakeFrom(offer.key switch { "geo_pack" => "PopupGeoPack", ShopDataKey.drone_zipzap => "PopupDroneZipZapPack",
                _ => ItemShopWrapper.SlideOf(offer)!.Popup! }, offer, offer.rewards);
        foreach (var row in rows) TakeFrom(new IAPPackInfoWrapper(row).PackSlideInfos[$"{row.Index}"].Popup!, row, row.ServerInfo!.rewardInfos);
        await Restart();

        Assert.All(Packs.quorvelPack.Where(offer => left.ContainsKey(offer.key)), offer => Assert.Equal(left[offer.key], offer.IsActive() ? offer.buyNum : 0));
        Assert.Empty(Packs.listGeoPack);
        Assert.All(rows, row => Assert.False(Packs.ListPackInfo[row.Index].IsActive(), $"{row.Index}"));
        Assert.Contains(day == "10-20" ? ("15", 7, EngineRarity.Legendary) : ("9", 5, EngineRarity.Legendary),
            EngineWorkshop.Owned((EngineTypeEnum)3).Select(one => (one.ID, one.StarLevel, one.Rarity)));
        Assert.True(OrrinCacheGame.IsAlreadyPurchasePremiumPack());
        Assert.Equal((4, 4), (CacheGame.GetZizurShipRank(11), CacheGame.GetWingRank(5)));
    }

    [Fact]
    public async Task Small_sales_take_turns_and_so_do_the_icons_of_packs()
    {
        _salesAtOnce = 2;
        await PassTo("10-20");
        Start(level: 140);
        var first = OnSale();
        Assert.Equal((true, true, 0), (SCGoldenQuorvelPack.Held != null, Packs.listCardPack.Count > 0, Packs.listGeoPack.Count(pack => pack.IsActive())));
        await Restart(days: 4);
        var second = OnSale();
        Assert.Equal((2, 2), (first.Count, second.Count));
        Assert.Empty(first.Intersect(second));

        static List<int> OnSale() => [.. Packs.ListPackInfo.Where(row => row.IsActive() && row.Index > 4).Select(row => row.Index)];
    }

    [Fact]
    public async Task Each_pack_of_a_list_gives_what_it_shows_and_is_counted()
    {
        Start(level: 140);
        SCGoldenQuorvelPack.Held!.UploadEnemies(3000);
        TakeEach<UIPackTier2>("PopupShopTier2", () => Packs.tier2Pack.ConvertAll(offer => offer.rewards), tile => tile.OnClickBtnBuyIAP());
        TakeEach<ElementCardPackInApp>("PopupCardPackSupply2023", () => Packs.listCardPack.ConvertAll(offer => offer.rewards), row => row.OnClickBuy());
        TakeEach<UIGoldenPack>("PopupGoldenQuorvelPack",
            () => [.. SCGoldenQuorvelPack.Held!.goldenPacks.Select(pack => new List<RewardInfo> { new(pack!.reward, pack.endValue) })],
            page => page.OnClickBtnBuy());
        TakeEach<ElementPopupDailyPack>("PopupDailyPack", () => Packs.listDailyPack.ConvertAll(offer => offer.rewards), row => row.OnClickBuy(),
            row => !row.isFree);
        TakeEach<PopupSuprisePackElement>("PopupSuprisePack",
            () => [.. ((List<ItemShop>[])[Packs.listSupriseDaily, Packs.listSupriseWeekly, Packs.listSupriseMonthly])
                .SelectMany(list => list.Skip(1)).Select(offer => offer.rewards)], row => row.OnClickBtnBuy());
        await Restart();

        Assert.Equal("222 000 000 11111 1000 1000 1000", string.Join(' ', ((IEnumerable<int>[])
        [
            Left(Packs.tier2Pack), Left(Packs.listCardPack), SCGoldenQuorvelPack.Held!.goldenPacks.Select(pack => pack!.buyNum), Left(Packs.listDailyPack),
            Left(Packs.listSupriseDaily), Left(Packs.listSupriseWeekly), Left(Packs.listSupriseMonthly),
        ]).Select(list => string.Concat(list))));

        static IEnumerable<int> Left(List<ItemShop> offers) => offers.Select(offer => offer.buyNum);
    }

    [Fact]
    public async Task The_way_to_three_packs_stays_until_the_last_is_sold()
    {
        Start(level: 140);
        var player = long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture);
        Assert.Equal(["1:0 1:3 1:3", "1:0 1:0 1:3", "0:0 0:0 0:0"], new[] { await SellOut(0), await SellOut(1), await SellOut(2) });

        async Task<string> SellOut(int place)
        {
            var key = Packs.tier2Pack[place].key;
            await _meeting.Server.Do(() =>
            {
                for (var time = 0; time < 3; time++) _meeting.Server.Get<Offers>().Bought(player, key);
            });
            Settle();
            return string.Join(' ', Packs.tier2Pack.Select(offer => $"{offer.active}:{offer.buyNum}"));
        }
    }

    [Fact]
    public async Task The_days_offer_ends_when_the_server_hears_late_that_it_was_bought()
    {
        Start(level: 45);
        Assert.Single(Packs.listGeoPack);
        var player = long.Parse(CachePvp.Code, System.Globalization.CultureInfo.InvariantCulture);
        await _meeting.Server.Do(() => _meeting.Server.Get<Offers>().Bought(player, "geo_pack"));
        Settle();
        Assert.Empty(Packs.listGeoPack);
    }

    [Fact]
    public void An_energy_pack_is_sold_by_itself_and_not_by_lunar_tickets_that_are_the_same_product()
    {
        const string product = "inapp_event_5_usd";
        Start(level: 60);
        var pack = Packs.ListPackInfo[17];
        Assert.Equal((product, true, true, false), (pack.ProductID, pack.IsActive(), IsActiveAfter("lunar ticket"), IsActiveAfter("Energy")));

        bool IsActiveAfter(string item)
        {
            StoreOrder.Place(this, (_, _) => { }, product, PackSeller.Shop, item, product);
            Answer(takes: true);
            Settle();
            return pack.IsActive();
        }
    }

    [Fact]
    public void An_engine_tier_has_its_own_points_and_counter_and_one_that_is_not_on_sale_is_not_opened()
    {
        Start(level: 45);
        var popup = Open<PopupEngine3Pack>(8);
        var shown = new List<string>();
        for (var turn = 0; turn < 5; turn++, World.Run(3)) shown.Add(popup.Info.lEngineName.Text);
        Assert.Equal(["Forceful Artillery", "Striker Gun", "Radiant Core", "Advanced Circuit", "Forceful Artillery"], shown);

        popup.OnClickBtnPack2();
        popup.OnClickBtnPack3();
        Assert.Equal(("20", "300"), (popup.View.Price.lVipPoint!.Text, popup.lGem.Text));
        popup.OnClickBtnBuy();
        Answer(takes: true);
        Assert.Equal((20, 0, 1),
            (CachePvp.myVipPoint, AnticheatCache.GetIAPPackBuyNum(IAPPackBuyNumType.EnginePack5),
                AnticheatCache.GetIAPPackBuyNum(IAPPackBuyNumType.EnginePack20)));
    }

    [Theory]
    [InlineData("PopupUpgradePack", "upgrade_2", "Energy")]
    [InlineData("PopupEvolvePack", "evolve_2", "Aircraft6Card")]
    public async Task What_the_hangar_has_asked_for_is_sold_once(string name, string key, string reward)
    {
        Start(level: 30);
        new CSSendIAPTriggerData(key, reward, 3600, "").Send(false);
        Installation.WaitUntil(() => Running().Count == 1);
        var (offer, popup) = (Running()[0], Open(name, Running()[0]));
        AssertShown(popup.Object, offer.rewards);
        CancelAndTake(() =>
        {
            World.Run(3);
            popup.Object.GetInChildren<PackView>()!.btnBuy.Click();
        }, offer.rewards);

        await Restart();
        Assert.Empty(Running());

        static List<ItemShop> Running() => [.. Packs.listUpgrade.Concat(Packs.listEvolve).Where(offer => offer.IsActive())];
    }

    [Fact]
    public void Of_two_successes_in_an_hour_one_brings_a_pack_but_a_tap_always_does()
    {
        Start(level: 30);
        Assert.Equal(1, Ask("upgrade_1", "Gold", SCSendIAPTriggerData.popup_evolve_success));
        Assert.Equal(1, Ask("upgrade_1", "Energy", SCSendIAPTriggerData.popup_evolve_success));
        Assert.Equal(1, Ask("evolve_1", "Aircraft1Card", ""));
        Assert.Equal(2, Ask("upgrade_1", "Energy", ""));

        int Ask(string key, string reward, string why)
        {
            new CSSendIAPTriggerData(key, reward, 3600, why).Send(false);
            Settle();
            return Packs.listUpgrade.Concat(Packs.listEvolve).Count(offer => offer.IsActive());
        }
    }

    [Fact]
    public void The_starter_pack_gives_the_cards_of_a_ship_that_is_owned_and_the_drones_at_their_ranks()
    {
        Start(level: 10);
        CacheGame.SetZizurShipIsUnlocked(6, 1);
        var before = Owned();
        Open<PopupStarterPack>(Packs.ActivePack(ShopDataKey.starter_pack)).OnClickBtnBuyIAP();
        Answer(takes: true);

        Assert.Equal("Gold 4000, Gem 50, Aircraft6Card 160", Gains(before));
        Assert.Equal((1, 2, 1, 3),
            (CacheGame.GetWingManIsUnlocked(2), CacheGame.GetWingmanRank(2), CacheGame.GetWingManIsUnlocked(5), CacheGame.GetWingmanRank(5)));
    }

    [Fact]
    public async Task What_was_tried_is_sold_for_gems_with_its_bonus_in_one_step_also_after_a_new_list()
    {
        Start(level: 30);
        CacheGame.SetTotalGem(1050, default, default);
        new CSTriggerUnlockAircraft
        {
            key = "Aircraft_9", productID = "inapp_1usd", rewardInfo = new(ItemTypeEnum.Aircraft, 9), remainTime = 3600
        }.Send(false);
        Installation.WaitUntil(() => Packs.listUnlock.Count == 1);
        var (popup, shown) = (Open<PopupSaleUnlockAircraft>(ItemTypeEnum.Aircraft), Packs.listUnlock[0]);
        new CSUpdateStatusBoxDailyPack("daily_box_gold").Send(false);
        Installation.WaitUntil(() => Packs.listUnlock[0] != shown);
        var before = Owned();
        popup.OnClickByGem();
        Installation.WaitUntil(() => PopupStageManager.isTop(typeof(PopupNotice)) && !PopupStageManager.isWaiting);
        PopupRegistry.Current!.GetPopup<PopupNotice>()!.OnOK();
        Installation.WaitUntil(() => CacheGame.GetZizurShipIsUnlocked(9) == 1);

        Assert.Equal(("Gold 20000, Gem -1050, Energy 2000", 1, false), (Gains(before), CacheGame.GetZizurShipIsUnlocked(9), Packs.listUnlock[0].IsActive()));
        await Restart();
        Assert.Equal((0, 1), (Packs.listUnlock.Count, WexoCacheGame.GetTimeBuyAircraftUnlock()));
    }

    [Fact]
    public async Task At_level_69_five_cells_of_a_tier_pay_once_and_the_sixth_is_refused()
    {
        Start(level: 69);
        var before = Owned();
        foreach (var track in (string[])["Gold", "Gem", "Energy"])
            foreach (var (tier, cell) in ((int, int)[])[(0, 0), (0, 1), (0, 2), (0, 3), (0, 4), (0, 4), (0, 5), (1, 0), (3, 0), (0, -1)])
                BossSlayerTracks.Ask(track, tier, cell);
        await Restart();
        Assert.Equal(
            $"Gold {Packs.packSupportGold[0].rewards.Take(5).Sum(one => one.ra)}, Gem 100, "
            + $"Energy {Packs.packSupportEnergy[0].rewards.Take(5).Sum(one => one.ra)}", Gains(before));
        Assert.Equal("0000011111111111", string.Concat(Packs.packSupportGem[0].rewards.Select(reward => reward.data)));

        var popup = Open<PopupBossSlayerPack>(null);
        popup.Get<TabSelector>()!.Open(popup.tabGem.Get<TabBehaviour>()!);
        popup.tabGem.OnClickBuy10();
        Answer(takes: true);
        before = Owned();
        popup.tabGem.Object.GetAll<UIItemBossSlayerPack>().First(row => row.lLevel.Text == "35").element_Pack10.ClickClaim();
        Installation.WaitUntil(() => PopupStack.Peek() is PopupRewardItem);
        foreach (var cell in (int[])[1, 2, 3, 4, 5]) BossSlayerTracks.Ask("Gem", 1, cell);
        await Restart();
        Assert.Equal(("Gem 300", 0), (Gains(before), Packs.packSupportGem[1].buyNum));
    }

    [Fact]
    public async Task A_tap_beneath_the_reward_that_opens_claims_no_second_one()
    {
        Start(level: 69);
        var (before, rows) = (Owned(), Open<PopupBossSlayerPack>(null).tabGold.Object.GetAll<UIItemBossSlayerPack>());
        rows.First(row => row.lLevel.Text == "35").element_Free.ClickClaim();
        Installation.WaitUntil(() => PopupStack.Peek() is PopupRewardItem);
        rows.First(row => row.lLevel.Text == "42").element_Free.ClickClaim();
        await Restart();
        Assert.Equal($"Gold {Packs.packSupportGold[0].rewards[0].ra}", Gains(before));
    }

    [Fact]
    public async Task Claims_whose_answers_were_lost_are_paid_at_the_next_login()
    {
        Start(level: 69);
        var before = Owned();
        foreach (var cell in (int[])[0, 1]) BossSlayerTracks.Ask("Gem", 0, cell);
        await Restart(settles: false);
        await Restart();
        Assert.Equal("Gem 40", Gains(before));
    }

    [Fact]
    public async Task Kills_fill_the_golden_packs_until_their_run_is_over()
    {
        Start(level: 30);
        SCGoldenQuorvelPack.Held!.UploadEnemies(100);
        OfferWatch.Instance.OnLevelEnd(new LevelNotice(GameContext.ModeGamePlay.Campaign, default, new LevelResult(LevelEnd.Lost, 30, "Normal", 37, 90, 60),
            null!));
        new CSGoldenQuorvelPack { enemies = 5 }.Send(false);
        await Restart();
        Assert.Equal(137, SCGoldenQuorvelPack.Held!.enemies);

        await Restart(days: 14);
        Assert.Equal(0, SCGoldenQuorvelPack.Held!.enemies);
    }

    [Fact]
    public async Task Boxes_and_the_days_surprise_come_back_at_midnight_and_the_weeks_on_Monday()
    {
        await _meeting.Pass(TimeSpan.FromDays(8 - (int)_meeting.Now.DayOfWeek));
        Start(level: 30);
        Assert.Equal((true, true, true, true), TakeFreeOnes());
        Assert.Equal((false, false, false, false), TakeFreeOnes());

        await Pass(days: 1);
        Assert.Equal((true, true, true, false), TakeFreeOnes());
        await Pass(days: 6);
        Assert.Equal((true, true, true, true), TakeFreeOnes());
    }

    [Fact]
    public async Task Offers_come_with_their_level_and_their_season_but_never_to_an_owner()
    {
        await PassTo("02-03");
        Start(level: 5);
        Assert.Equal((0, null), (Packs.listSupriseDaily.Count, SCGoldenQuorvelPack.Held));
        CacheGame.SetWingManIsUnlocked(10, 1);
        Reach(60);
        Assert.Equal((false, true, null),
            (Packs.ListPackInfo[15].IsActive(), Packs.ListPackInfo[16].IsActive(), Packs.ActivePack(ShopDataKey.xmas_engine_pack)));

        var (before, lunar) = (Owned(), Open<PopupIOSLunarPack>(null));
        lunar.OnClickBuyPack();
        Answer(takes: true);
        Assert.Equal("Gold 437500, Gem 13125, Energy 218750", Gains(before));
        await Restart();
        Assert.Null(Simple.Center.Instance.Get<ScheduleManager>()!.Get(SCLunarIOS.Countdown));
    }

    private static Dictionary<string, int> Owned()
    {
        Dictionary<string, int> owned = new()
        {
            ["Gold"] = CacheGame.GetTotalCoin(), ["Gem"] = CacheGame.GetTotalGem(), ["Energy"] = CacheGame.GetTotalEnergy(),
            ["KeyMystic"] = WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.mysticChest),
            ["KeyEngine"] = WexoCacheGame.GetKeyOpenLuckyBox(KeyOpenLuckyBox.engineChest),
            ["AircraftGeneralCard"] = OrrinCacheGame.GetZizurShipGeneralCards(), ["DroneGeneralCard"] = OrrinCacheGame.GetWingmanGeneralCards(),
            ["WingGeneralCard"] = OrrinCacheGame.GetWingGeneralCards(),
            ["Engine"] = Enum.GetValues<EngineTypeEnum>().Sum(type => EngineWorkshop.Owned(type).Count()),
            ["Drone1Card"] = OrrinCacheGame.GetWingmanCards(1), ["Wing1Card"] = OrrinCacheGame.GetWingCards(1),
        };
        foreach (var ship in (int[])[1, 6, 13]) owned[$"Aircraft{ship}Card"] = OrrinCacheGame.GetZizurShipCards(ship);
        return owned;
    }

    private static string Gains(Dictionary<string, int> before) =>
        string.Join(", ", Owned().Where(now => now.Value != before[now.Key]).Select(now => $"{now.Key} {now.Value - before[now.Key]}"));

    /// <summary>The first card of a choice is taken, and every engine box becomes an engine.</summary>
    private static string Promised(IEnumerable<RewardInfo> rewards)
    {
        var sums = rewards.ToLookup(reward => reward.rs switch
        {
            "SelectiveAircraftCard" or "ItemSelectBoxAircraftCard" => "Aircraft1Card", "SelectiveDroneCard" => "Drone1Card",
            "SelectiveWingCard" => "Wing1Card",
            var kind => kind.EndsWith("EngineBox", StringComparison.Ordinal) ? "Engine" : kind,
        }, reward => reward.ra);
        return string.Join(", ", Owned().Keys.Where(sums.Contains).Select(kind => $"{kind} {sums[kind].Sum()}"));
    }

    private static T Open<T>(object? data) => (T)(object)Open(typeof(T).Name, data);

    private static PopupBase Open(string name, object? data)
    {
        CloseAll();
        Assert.True(OfferPopups.Show(name, data), name);
        World.Run(0.5);
        return (PopupBase)PopupStack.Peek()!;
    }

    private static void CloseAll()
    {
        World.Run(0.5);
        while (PopupStack.PopupStackCount > 0) PopupStack.Pop()!.OnForceClosePopup();
        PopupStageManager.StartWith(null);
    }

    private static void Answer(bool takes)
    {
        World.Run(0.6);
        var dialog = Assert.IsType<PopupPurchase>(PopupStack.Peek());
        if (takes) dialog.Take();
        else dialog.OnClickBtnBack();
        World.Run(1);
    }

    private static void TakeFrom(string name, object offer, List<RewardInfo> rewards)
    {
        var popup = Open(name, offer);
        var view = popup.Object.GetInChildren<PackView>()!;
        if (popup is PopupEngineXmas xmas)
        {
            ChooseEngine(xmas);
            rewards = [.. rewards, new(ItemTypeEnum.Engine, 1)];
        }
        AssertShown(popup.Object, rewards);
        CancelAndTake(view.btnBuy.Click, rewards);
        if (offer is not ItemShop { buyNum: > 0 }) Assert.False(view.btnBuy is { Usable: true, InPlay: true }, name);
    }

    private static void ChooseEngine(PopupEngineXmas popup)
    {
        popup.OnClickBtnBuy();
        Assert.False(Outside.Services.Store.IsBusy);
        popup.OnClickEngineSlot();
        World.Run(0.5);
        var chooser = Assert.IsType<PopupSelectEngine>(PopupStack.Peek());
        chooser.entries.Children[8].Need<SelectEngine>().OnClick();
        chooser.OnClickBtnConfirm();
        World.Run(0.5);
        Assert.Equal("Fusion Core", popup.Info.lEngineName.Text);
    }

    private static void TakeEach<T>(string name, Func<List<List<RewardInfo>>> promised, Action<T> buy, Func<T, bool>? isMeant = null) where T : Behaviour
    {
        for (var i = 0; i < promised().Count; i++)
        {
            var popup = Open(name, null);
            var widgets = popup.Object.GetAll<T>(alsoInactive: true).Where(isMeant ?? (_ => true)).ToList();
            Assert.Equal(promised().Count, widgets.Count);
            var (widget, rewards) = (widgets[i], promised()[i]);
            if (popup.Get<TabSelector>() is { } tabs)
                tabs.Open(tabs.Object.GetAll<TabBehaviour>(alsoInactive: true).First(tab => tab.Object.GetAll<T>(alsoInactive: true).Contains(widget)));
            AssertShown(widget.Object, rewards);
            if (rewards.Exists(reward => reward.rs.Contains("Select", StringComparison.Ordinal)))
            {
                buy(widget);
                World.Run(0.5);
                Assert.IsType<PopupSelectCard>(PopupStack.Peek()).OnClickAccept();
                World.Run(0.5);
            }
            CancelAndTake(() => buy(widget), rewards);
        }
    }

    private static void AssertShown(SceneObject place, List<RewardInfo> rewards)
    {
        var texts = place.GetAll<Label>().Select(label => string.Concat(label.Text.Where(char.IsDigit))).ToList();
        // Slots and the limited card packs shorten large amounts.
        var isShortened = place.GetInChildren<UIItemAdapter>() != null || place.Get<ElementCardPackInApp>() != null;
        Assert.All(rewards.Where(reward => reward.ra > 1 && !(isShortened && reward.ra >= 1000)), reward => Assert.Contains($"{reward.ra}", texts));
    }

    private static void CancelAndTake(Action buy, List<RewardInfo> rewards)
    {
        var before = Owned();
        buy();
        Answer(takes: false);
        Assert.Equal("", Gains(before));
        buy();
        Answer(takes: true);
        Assert.Equal(Promised(rewards), Gains(before));
    }

    private static (bool Silver, bool Gold, bool Day, bool Week) TakeFreeOnes()
    {
        return (Pays(() => Open<PopupDailyPack>(null).elementPopupDailyPackFree[0].OnClickFree()),
            Pays(() => Open<PopupDailyPack>(null).elementPopupDailyPackFree[1].OnClickWatchAds()),
            Pays(() => Surprise(0)), Pays(() => Surprise(1)));

        static void Surprise(int tab) =>
            ((PopupSuprisePackElementFree)Open<PopupSuprisePack>(null).popupSuprisePackTabs[tab].popupSuprisePackElementBases[0]).OnClickWatchAds();

        static bool Pays(Action tap)
        {
            tap();
            Installation.WaitUntil(() => !PopupStageManager.isWaiting);
            World.Run(1.5);
            Settle();
            return PopupStack.Peek() is PopupRewardItem;
        }
    }

    /// <summary>Until the server has heard and answered all that was said so far.</summary>
    private static void Settle()
    {
        var isAnswered = false;
        Game.Net.ReuseFunctions.VerifyInternet(() => isAnswered = true, time: float.MaxValue);
        Installation.WaitUntil(() => isAnswered);
    }

    private static void Reach(int level)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, level);
        CachePvp.sequence++;
        PvpUtil.SendUpdatePlayer("", "");
        World.Run(1);
        Settle();
    }

    private void Start(int level = 0)
    {
        Simple.Center.Instance.Remove<SCGoldenQuorvelPack>().Remove<ScheduleManager>();
        var table = _meeting.Server.Get<Offers>().Table;
        table.smallSales = table.packsAtHome = _salesAtOnce;
        _game.Start(new BreakingLink(_meeting.Server), scene: () => PopupRoom.Open());
        Installation.WaitUntil(() => Packs.packSupportGold.Count > 0 && Packs.quorvelPack.Count > 0);
        if (level > 0) Reach(level);
        else Settle();
    }

    /// <summary>The game is open up to the last midnight, and beyond it.</summary>
    private async Task Pass(int days)
    {
        await _meeting.Pass(_meeting.Now.Date.AddDays(days).AddSeconds(-5) - _meeting.Now);
        World.Run(2);
        await _meeting.Pass(TimeSpan.FromSeconds(10));
        Settle();
    }

    private Task PassTo(string day)
    {
        var date = DateTime.Parse($"{_meeting.Now.Year + 1}-{day} 12:00", System.Globalization.CultureInfo.InvariantCulture);
        return _meeting.Restart(date - _meeting.Now);
    }

    private async Task Restart(int days = 0, bool settles = true)
    {
        if (settles)
        {
            World.Run(1);
            Settle();
        }
        else while (await _meeting.Get(server => server.Players.Number("SELECT count(*) FROM belonging WHERE mark LIKE 'slayer %'")) < 2) await Task.Yield();
        _game.Quit();
        await _meeting.Restart(TimeSpan.FromDays(days));
        Start();
    }
}
