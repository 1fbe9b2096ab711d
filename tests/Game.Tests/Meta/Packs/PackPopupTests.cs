/*
 * Follows pack offers from the server's message to the popup, the store and the reward, and also
 * checks their clocks, free boxes, milestones and kill counts. The popup tests begin with
 * StartOnline, bring offers in through a message's OnData or straight into IAPPackManager, open
 * the popup through HomeWays, and then act as the player would. Popups, store answers and scene
 * changes need time, so World.Run stands between an act and what is read after it. Managers and
 * caches are shared between tests: Dispose clears some of them, and several tests compare a
 * balance with the one they read before.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

public sealed class PackPopupTests : HomeTest
{
    public override void Dispose()
    {
        // The connection, the tried craft, the held golden pack and the schedule all live in
        // shared places. They are cleared before the base class tears down, so that the next test
        // does not begin with this one's offers.
        NetManager.Instance.Stop();
        Flight.Choose(Flight.Current with { Tried = default });
        Simple.Center.Instance.Remove<SCGoldenQuorvelPack>().Remove<ScheduleManager>();
        base.Dispose();
    }

    /// <summary>
    /// 90061 seconds are 86400 + 3600 + 60 + 1, one of each unit. The spaced style drops its day
    /// part one second below a full day, the hour style counts on past 24 (360000 / 3600 = 100),
    /// and time below zero is written as none left.
    /// </summary>
    [Theory]
    [InlineData(PackClockStyle.Days, 90061, "01:01:01:01")]
    [InlineData(PackClockStyle.SpacedDays, 86400, "01 :00:00:00")]
    [InlineData(PackClockStyle.SpacedDays, 86399, "23:59:59")]
    [InlineData(PackClockStyle.Hours, 360000, "100:00:00")]
    [InlineData(PackClockStyle.Units, 3725, "1h 2m 5s")]
    [InlineData(PackClockStyle.Units, -1, "0s")]
    [InlineData(PackClockStyle.PartedUnits, 61, "1m : 1s")]
    public void Each_clock_writes_its_own_way(PackClockStyle style, long seconds, string text) =>
        Assert.Equal("Ends in " + text, new PackClock { Style = style }.TextOf(seconds));

    /// <summary>
    /// Levels 34 and 35 get the same roll of 50 and yet different kinds, so one band ends at 34 and
    /// the next begins at 35. Rolls 0 and 100 are the two ends of the range.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "Gem")]
    [InlineData(34, 50, "Gold")]
    [InlineData(35, 50, "Energy")]
    [InlineData(300, 100, "KeyGolden")]
    public void A_box_is_drawn_by_the_band_of_the_level(int level, int roll, string kind) =>
        Assert.Equal(kind, DailyBoxes.Draw(isSilver: true, level, roll).rs);

    /// <summary>
    /// The message brings two fresh boxes and no word of their being opened, so the status in the
    /// local cache has to decide. With only the silver one opened the gold one still lights the
    /// dot; with both opened nothing does.
    /// </summary>
    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(1, 1, false)]
    public void Opened_boxes_light_no_dot_though_the_server_never_heard_of_it(int silver, int gold, bool isLit)
    {
        FakeServer.LetIn();
        AnticheatCache.SetStatusSilverBoxDailyPack(silver);
        AnticheatCache.SetStatusGoldBoxDailyPack(gold);
        new SCIAPPackTrigger { dailyPackFree = [new(), new()] }.OnData();
        Assert.Equal(isLit, IAPPackManager.Instance.HasFreeBox);
    }

    /// <summary>
    /// The server's time and the time left add up to the week's end. Day 3 has 4 days left and
    /// still ends on day 7, so what was taken stays taken. Day 7 has 7 left and ends on day 14,
    /// which shows a new week even without the flag.
    /// </summary>
    [Theory]
    [InlineData(3, false, 1)]
    [InlineData(7, false, 0)]
    [InlineData(3, true, 0)]
    public void A_new_week_frees_its_surprise_also_when_its_first_message_was_lost(int daysLater, bool saysSo, int taken)
    {
        Tell(day: 0, isNew: true);
        WexoCacheGame.SetFreeSurprise(1, 1);
        Tell(daysLater, saysSo);
        // Each message tells a buyNum of 1, and a surprise that is noted as taken brings it down
        // to 0. The two numbers therefore add up to one in all three cases.
        Assert.Equal((taken, 1 - taken), (WexoCacheGame.GetFreeSurprise(1), IAPPackManager.Instance.listSupriseWeekly[0].buyNum));

        static void Tell(int day, bool isNew) => new SCSupprisePack
        {
            timeServer = (20000 + day) * 86_400_000L, newWeekly = isNew, listSupriseWeekly = [new() { buyNum = 1, remainTime = (7 - day % 7) * 86400 }],
        }.OnData();
    }

    /// <summary>
    /// The steps are 7 levels up to 70, then 14 up to 196, and the last one is 7 again. No single
    /// multiplication gives this row, so it is written out in full.
    /// </summary>
    [Fact]
    public void The_milestones_stand_at_their_levels() =>
        Assert.Equal([35, 42, 49, 56, 63, 70, 84, 98, 112, 126, 140, 154, 168, 182, 196, 203], Enumerable.Range(0, 16).Select(BossSlayerTracks.LevelOf));

    [Fact]
    public void The_boss_slayer_list_stays_in_place_when_the_tracks_are_told_anew()
    {
        StartOnline(200);
        Tell();
        HomeWays.Show(nameof(PopupBossSlayerPack));
        World.Run(1);
        var list = Assert.IsType<PopupBossSlayerPack>(PopupStack.Peek()).tabGold.list;
        list.ScrollTo(8);
        var place = list.FirstInView;
        // The second message brings new ItemShop objects with equal content while the popup is
        // open, so the list has to be filled again without going back to its top.
        Tell();
        World.Run(1);
        // The place must also be above 0: a list that never scrolled would keep its place too, and
        // the comparison would prove nothing.
        Assert.Equal((true, place), (place > 0, list.FirstInView));

        static void Tell() => new SCSupportPack { packSupportGold = Track(), packSupportGem = Track(), packSupportEnergy = Track() }.OnData();
        static List<ItemShop> Track() => [.. Enumerable.Range(0, 3)
            .Select(_ => new ItemShop
            {
                buyNum = 1, rewards = [.. Enumerable.Range(0, 16).Select(_ => new RewardInfo(ItemTypeEnum.Gold, 5, BossSlayerTracks.Open))]
            })];
    }

    [Fact]
    public void What_the_server_has_not_heard_to_be_bought_is_not_sold_again()
    {
        // This stands for a purchase that the client keeps while the server still offers the tier.
        // OnData matches it by key and takes gold_10 down to 0; its neighbours keep their 1.
        CacheGame.Add(new() { transactionID = "7", key = "gold_10" });
        new SCSupportPack { packSupportGold = [new() { key = "free", buyNum = 1 }, new() { key = "gold_10", buyNum = 1 },
            new() { key = "gold_50", buyNum = 1 }] }.OnData();
        Assert.Equal([1, 0, 1], IAPPackManager.Instance.packSupportGold.Select(tier => tier.buyNum));
    }

    [Fact]
    public void A_new_offer_is_laid_out_anew_and_sells_only_while_it_has_time()
    {
        StartOnline(30);
        var (ended, fresh) = (Upgrade("upgrade_1", new(ItemTypeEnum.Gold, 5000), 2), Upgrade("big_upgrade_2", new(ItemTypeEnum.Energy, 500), 900));
        IAPPackManager.Instance.listUpgrade = [ended, fresh];
        // The list is set here without a message, so the countdown has to be told of it before the
        // ticks below can take time from the offers.
        IAPPackManager.Instance.CountAnew();
        var popup = HomeUIManager.Instance!.GetPopup<PopupUpgradePack>()!.SetData(ended).ShowPopup2();
        // Two ticks by hand use up the 2 seconds of the first offer, while the second keeps 898 of
        // its 900.
        for (var second = 0; second < 2; second++) TimeCountdownManager.Instance.Tick();
        World.Run(1);
        // Buy is called directly, past the button that can no longer be pressed, to show that the
        // popup itself starts no order once the time is up.
        popup.Buy();
        Assert.Equal((false, false), (popup.View.btnBuy.Usable, Outside.Services.Store.IsBusy));

        // The same popup gets the second offer without being closed. Button, title and reward
        // fields must all change with it: the gold part hides, because this offer brings 500
        // energy instead.
        popup.SetData(fresh);
        Assert.Equal((true, "Big Upgrade Pack", false, "500"),
            (popup.View.btnBuy.Usable, popup.View.lTitle.Text, popup.goGold.Active, popup.lEnergyValue.Text));
    }

    [Fact]
    public void A_pack_whose_popup_stays_says_that_it_was_bought()
    {
        StartOnline(30);
        new SCPackGeo { pack = new()
        {
            key = "geo_pack", productID = "inapp_3usd", active = 1, buyNum = 1, remainTime = 900, rewards = [new(ItemTypeEnum.Gem, 400)]
        } }.OnData();
        HomeWays.Show("PopupGeoPack");
        World.Run(1);
        var popup = Assert.IsType<PopupGeoPack>(PopupStack.Peek());
        popup.OnClickBuyInapp();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(2);
        // With a buyNum of 1 the one purchase uses the pack up. The popup stays open, so its
        // button goes dead and the clock's label tells of the purchase in place of the time.
        Assert.Equal((false, ScriptLocalization.pack_purchased), (popup.View.btnBuy.Usable, popup.View.Clock.lEndIn.Text));
    }

    [Fact]
    public void Of_several_upgrade_offers_home_opens_the_newest_and_none_for_who_has_gold_or_no_credit_or_no_use_for_it()
    {
        StartOnline(30);
        // Both offers last 900 seconds. The one with 800 left began 100 seconds ago and the one
        // with 300 left 600 seconds ago, so upgrade_2 is the newer.
        IAPPackManager.Instance.listUpgrade = [Upgrade("upgrade_2", new(ItemTypeEnum.Gold, 5000), 800),
            Upgrade("upgrade_1", new(ItemTypeEnum.Gold, 5000), 300)];
        CacheGame.SetTotalCoinRuvoQB(0);
        Assert.Equal("upgrade_2", (HomeWays.Prepare(nameof(PopupUpgradePack)) as PopupUpgradePack)?.Offer?.key);
        // From here on one condition changes at a time and is put back before the next, so that
        // each null has a single cause. Here it is a purse that is full already.
        CacheGame.SetTotalCoinRuvoQB(100_000);
        Assert.Null(HomeWays.Prepare(nameof(PopupUpgradePack)));
        CacheGame.SetTotalCoinRuvoQB(0);
        ((HouseStore)Outside.Services.Store).IsFree = false;
        Assert.Null(HomeWays.Prepare(nameof(PopupUpgradePack)));
        ((HouseStore)Outside.Services.Store).IsFree = true;
        // The offer is back once the store is free again, which shows that the null before came
        // from the store and not from something the earlier steps left behind.
        Assert.NotNull(HomeWays.Prepare(nameof(PopupUpgradePack)));
        var squad = CacheGame.GetSquadData(CacheGame.GetStartSquad());
        // Each unit in the squad goes to its highest level, which leaves the gold nothing to be
        // spent on. Both sides are asked for because the right drone may differ from the left; an
        // empty seat gives no id above 0 and is skipped.
        foreach (var shelf in (HangarShelf[])[HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings])
            foreach (var unit in (int[])[shelf.MemberOf(squad), shelf.MemberOf(squad, DroneType.Right)])
                if (unit > 0) shelf.SetLevel(unit, shelf.HighestLevelOf(unit));
        Assert.Null(HomeWays.Prepare(nameof(PopupUpgradePack)));
    }

    [Fact]
    public void A_purchase_of_the_same_product_elsewhere_brings_no_pack_that_was_cancelled()
    {
        StartOnline(30);
        new SCPackGeo { pack = new()
        {
            key = "geo_pack", productID = "inapp_3usd", active = 1, buyNum = 1, remainTime = 900, rewards = [new(ItemTypeEnum.Gem, 400)]
        } }.OnData();
        HomeWays.Show("PopupGeoPack");
        World.Run(1);
        var gems = CacheGame.GetTotalGem();
        Assert.IsType<PopupGeoPack>(PopupStack.Peek()).OnClickBuyInapp();
        World.Run(1);
        // Back closes the store's question and cancels the pack's order. The next order is for the
        // same product but comes from the shop, so the product's id alone cannot tell whose
        // payment arrives.
        PressBack();
        StoreOrder.Place(this, (_, _) => { }, "inapp_3usd", "shop", "", "");
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(1);

        // The 3 VIP points show that the second payment did go through. The gems are unchanged and
        // the pack is still listed, so the payment was not credited to the cancelled order.
        Assert.Equal((gems, 3, 1), (CacheGame.GetTotalGem(), CachePvp.myVipPoint, IAPPackManager.Instance.listGeoPack.Count));
    }

    [Fact]
    public void A_pack_that_is_paid_when_its_screen_has_closed_leaves_home_in_its_place()
    {
        StartOnline(30);
        new SCPackGeo { pack = new()
        {
            key = "geo_pack", productID = "inapp_3usd", active = 1, buyNum = 1, remainTime = 900, rewards = [new(ItemTypeEnum.Gem, 400)]
        } }.OnData();
        HomeWays.Show("PopupGeoPack");
        World.Run(1);
        Assert.IsType<PopupGeoPack>(PopupStack.Peek()).OnClickBuyInapp();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        // Everything is closed right after the payment is accepted, with no World.Run between, so
        // the store's answer finds the pack's popup gone.
        HomeWays.CloseAll();
        // The loop gives the answer two seconds, then steps back out of whatever it has opened,
        // one popup a second, until a single one is left on the stack. That one must be home, and
        // in play.
        for (World.Run(2); PopupStack.PopupStackCount > 1; World.Run(1)) PopupStack.Peek()!.OnClickBtnBack();

        Assert.Equal((Home, true), (PopupStack.Peek(), Home.InPlay));
    }

    [Fact]
    public void The_days_offer_that_was_bought_over_a_level_has_no_icon_at_home_any_more()
    {
        StartOnline(30);
        new SCPackGeo { pack = new()
        {
            key = "geo_pack", productID = "inapp_3usd", active = 1, buyNum = 1, remainTime = 900, rewards = [new(ItemTypeEnum.Gem, 400)]
        } }.OnData();
        Assert.True(HomeOffers.IsOffered("GeoPack"));
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level2", Flight.OnMap(2));
        World.Run(3);
        // The pack is bought over a running level. Home is loaded again only after the level is
        // quit, and has to find by itself that the single pack is used up.
        OfferPopups.Show(nameof(PopupGeoPack), IAPPackManager.Instance.listGeoPack[0]);
        World.Run(1);
        var gems = CacheGame.GetTotalGem();
        Assert.IsType<PopupGeoPack>(PopupStack.Peek()).OnClickBuyInapp();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(1);
        Assert.Equal(400, CacheGame.GetTotalGem() - gems);

        MainScene.Instance!.Rules.Quit();
        World.Run(4);
        Assert.Equal((true, false), (LoadingSceneManager.isHomeActive, HomeOffers.IsOffered("GeoPack")));
    }

    [Fact]
    public void The_new_years_pack_asks_for_the_wing_before_the_store_and_gives_its_cards()
    {
        StartOnline(30);
        HomeWays.Show("Popup2022LimitedPack", new ItemShop
        {
            key = ShopDataKey.new_year_2022_limited, productID = "inapp_5usd", active = 1, buyNum = 2, remainTime = 900,
            rewards = [new(ItemTypeEnum.ItemSelectBoxWingCard, 1, "10")],
        });
        World.Run(1);
        var popup = Assert.IsType<Popup2022LimitedPack>(PopupStack.Peek());
        // The reward is a box of cards whose wing is still open, so the choice comes first and the
        // store is asked only after it has been accepted.
        popup.OnClickBuyIAP();
        World.Run(1);
        Assert.IsType<PopupSelectCard>(PopupStack.Peek()).OnClickAccept();
        World.Run(1);
        Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take();
        World.Run(1);

        // The choice is accepted as it stands, which is wing 1, and the reward's "10" arrives as
        // ten cards for it. A buyNum of 2 leaves one more purchase, so the button stays usable.
        Assert.Equal((10, true), (OrrinCacheGame.GetWingCards(1), popup.View.btnBuy.Usable));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void The_free_surprise_is_spent_only_by_a_video_that_pays(bool watches, int taken)
    {
        StartOnline(30);
        Outside.HasWindow = true;
        new SCSupprisePack { listSupriseDaily = [new() { buyNum = 1, remainTime = 900, rewards = [new(ItemTypeEnum.Gem, 5)] }] }.OnData();
        Home.OnClickBtnSuprisePack();
        World.Run(1);
        var gems = CacheGame.GetTotalGem();
        Scenes.Find<PopupSuprisePackElementFree>()!.OnClickWatchAds();
        // The click waits for word that the internet is there. The test gives that word itself,
        // and then the clip can begin.
        ReuseFunctions.OnVerifyInternetSuccessed();
        World.Run(1);
        // Leaving the clip early must pay nothing and spend nothing, so the dot at home stays lit.
        // In the other case the six seconds below let the clip run to its end.
        if (!watches) Scenes.Find<AdOverlay>()!.Leave.Need<Button>().Click();
        World.Run(6);

        Assert.Equal((taken, 5 * taken, !watches), (WexoCacheGame.GetFreeSurprise(0), CacheGame.GetTotalGem() - gems, HomeOffers.HasDot("SuprisePack")));
    }

    [Fact]
    public void The_starter_packs_trial_flight_leads_back_to_the_pack()
    {
        StartOnline(30);
        SampleOffers.Tell(SampleOffers.Starter);
        HomeWays.Show(OfferPopups.Starter);
        World.Run(1);
        Assert.IsType<PopupStarterPack>(PopupStack.Peek()).BtnTry();
        World.Run(1);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(5);
        Assert.Equal((false, GameContext.ModeGamePlay.TryPlane), (LoadingSceneManager.isHomeActive, GameContext.modeGamePlay));

        // Quitting the trial must lead home with the pack on top again, although the scene change
        // has done away with the popup the flight began from.
        MainScene.Instance!.Rules.Quit();
        World.Run(4);
        Assert.IsType<PopupStarterPack>(PopupStack.Peek());
    }

    [Fact]
    public void Who_has_got_the_ship_meanwhile_buys_its_cards_in_the_unlock_sale()
    {
        StartOnline(30);
        CacheGame.SetTotalGem(1050, default, default);
        HomeWays.Show("PopupSaleUnlockAircraft",
            new ItemShop
            {
                key = "Aircraft_9", productID = "inapp_1usd", active = 1, buyNum = 1, remainTime = 900, rewards = [new(ItemTypeEnum.Aircraft, 9)]
            });
        World.Run(1);
        // The ship is unlocked while the popup is already open, so the popup has to look at the
        // save again when the button is pressed. All 1050 gems then go into 160 cards and none
        // into a ship that is already there.
        CacheGame.SetZizurShipIsUnlocked(9, 1);
        Assert.IsType<PopupSaleUnlockAircraft>(PopupStack.Peek()).OnClickByGem();
        World.Run(1);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(1);

        Assert.Equal((0, 160), (CacheGame.GetTotalGem(), OrrinCacheGame.GetZizurShipCards(9)));
    }

    [Theory]
    [InlineData(ItemTypeEnum.Aircraft, "Aircraft_9")]
    [InlineData(ItemTypeEnum.Drone, "Wing_2")]
    [InlineData(ItemTypeEnum.Wing, "Wing_2")]
    public void Who_has_tried_a_thing_is_offered_one_of_its_kind_or_else_a_wing(ItemTypeEnum tried, string offered)
    {
        StartOnline(30);
        // The wing stands first in the list, yet a tried ship still brings the ship's sale, so the
        // kind counts before the order. No drone is on sale, and there the wing steps in.
        IAPPackManager.Instance.listUnlock = [Sale("Wing_2", ItemTypeEnum.Wing, 2), Sale("Aircraft_9", ItemTypeEnum.Aircraft, 9)];
        Assert.Equal(offered, Assert.IsType<PopupSaleUnlockAircraft>(HomeWays.Prepare("PopupSaleUnlockAircraft", tried)).Offer!.key);

        static ItemShop Sale(string key, ItemTypeEnum kind, int type) =>
            new() { key = key, productID = "inapp_1usd", active = 1, buyNum = 1, remainTime = 900, rewards = [new(kind, type)] };
    }

    [Fact]
    public void The_kills_of_a_level_that_is_left_fill_the_golden_pack()
    {
        StartOnline(3);
        new SCGoldenQuorvelPack { remainTime = 900, enemies = 100, goldenPacks = [new() { totalEnemies = 500 }] }.OnData();
        LoadingSceneManager.Instance.LoadSceneBaseLevel("Level2", Flight.OnMap(2));
        World.Run(3);
        var level = MainScene.Instance!;
        // When the first enemy falls is left to the flight, so the level runs second by second for
        // at most 30. The assertion below also asks for a kill, since 100 + 0 would prove nothing.
        for (var second = 0; second < 30 && level.numEnemyKilled == 0; second++) World.Run(1);
        var kills = level.numEnemyKilled;
        level.Rules.Quit();
        World.Run(4);

        Assert.Equal((true, 100 + kills), (kills > 0, SCGoldenQuorvelPack.Held!.enemies));

        // A dying line has kept them from the server; the next packs begin anew.
        foreach (var (secondsLeft, counted) in ((long, int)[])[(890, 100 + kills), (3 * TimeServer.SecondsPerDay, 100)])
        {
            // With 890 seconds left this is still the pack that was told with 900, so the higher
            // local count stays. Three days left cannot belong to that pack, and the server's 100
            // is taken as it is.
            new SCGoldenQuorvelPack { remainTime = secondsLeft, enemies = 100, goldenPacks = [new() { totalEnemies = 500 }] }.OnData();
            Assert.Equal(counted, SCGoldenQuorvelPack.Held.enemies);
        }
    }

    /// <summary>
    /// The seconds are what is left of a fixed 900, so a smaller number makes an older offer as
    /// well as a shorter one.
    /// </summary>
    private static ItemShop Upgrade(string key, RewardInfo reward, int seconds) =>
        new() { key = key, productID = key, active = 1, buyNum = 1, remainTime = seconds, duration = 900, rewards = [new(ItemTypeEnum.Gem, 100), reward] };
}
