/*
 * Plays the shop through the home screen: gem packs, cards, offers, memberships, exchanges and the
 * trial shop. Most tests go online at a chosen player level, open a page by calling its click
 * handlers through Do, and compare gems, cards and the popup on top. Server answers are message
 * objects whose OnData is called directly, so a test decides when they arrive, how often, or
 * whether they come at all. Balances, offers and sale marks sit in static caches and singletons,
 * which is why a test sets what it relies on first and Dispose clears Center.
 */
using Quorvel.Game.Tests.Flow;

namespace Quorvel.Game.Tests.Meta;

public sealed class ShopTests : HomeTest
{
    /// <summary>
    /// One purchase costs 60 gems and grants 10 + 5 = 15 cards.
    /// </summary>
    private static readonly ShopCardItem Cards = new()
    {
        id = 7, type = (int)ItemTypeEnum.AircraftGeneralCard, quantity = 10, extraAmount = 5, sale = true, price = 60, currency = 1
    };

    private static int Gems { get => CacheGame.GetTotalGem(); set => CacheGame.SetTotalGem(value, Why_SourceSink.Test, Where_SourceSink.Unknown); }

    private static int CardsOwned => HangarShelf.Ships.CardsOf(1).General;

    private static TabShopNavigator Shop => TabShopNavigator.Shown!;

    public override void Dispose()
    {
        Simple.Center.Instance.Clear();
        base.Dispose();
    }

    /// <summary>
    /// In packSaleGem 200 marks a pack on sale and 100 one that is not. The second pack is the one
    /// bought, so only its entry may change.
    /// </summary>
    [Theory]
    [InlineData(false, 200, 200)] // bought at its usual price
    [InlineData(true, 200, 100)]  // the server has not heard of it
    [InlineData(true, 100, 200)]  // it has, and begins another sale
    public void Only_a_pack_that_was_bought_in_a_sale_is_taken_out_of_it(bool wasInSale, int toldFirst, int sale)
    {
        GemPacksBought.Tell(2, new() { productId = "inapp_gem_5usd" }, wasInSale);
        // Two messages are needed to tell a stale sale from a new one: after a sale purchase a
        // repeated 200 is shown as 100, but a 100 in between ends that correction and the next 200
        // counts.
        foreach (var told in (int[])[toldFirst, 200])
            new SCShopGoldGem { packSaleGold = [], packSaleGem = [200, told], timeServer = TimeServer.totalSeconds * 1000 }.OnData();
        Assert.Equal([200, sale], RoyaltyCache.PackSaleGem);
    }

    [Fact]
    public void Too_few_gems_in_the_hangar_lead_to_a_pack_and_back_with_reward_and_toast_in_front()
    {
        StartOnline(30);
        new SCShopGoldGem { packSaleGold = [], packSaleGem = [100, 200] }.OnData();
        Gems = 0;
        Do(Home.OnClickBtnAirCraft);
        Do(ReuseFunctions.NotEnoughGem);
        Do(Top<PopupNotice>().OnOK);
        var tile = Assert.IsType<TabGemShop>(Shop.currentTab).element[1];
        // The second pack is on sale, so its tile carries the sale product until the purchase;
        // afterwards it must show the usual one.
        Assert.Equal((23000, "inapp_gem_5usd_sale"), (Shop.Get<Panel>()!.SortingOrder, tile.productID));

        Tap(tile.Object.Find("buy")!.Need<Button>());
        World.Run(1);
        Do(Top<PopupPurchase>().Take);
        var reward = Top<PopupRewardItem>().uiPanel.SortingOrder;
        // The reward has to lie above the shop's panel at 23000 and below the notifier, or the
        // shop would hide it or it would hide the toast.
        Assert.InRange(reward!.Value, 23011, Notifier.Instance!.Get<Panel>()!.SortingOrder!.Value - 1);
        Assert.Equal((275, "inapp_gem_5usd"), (Gems, tile.productID));

        // The first press closes the reward and the second the shop, which uncovers the squad
        // popup the shortage began in.
        PressBack();
        PressBack();
        Assert.True(Top<PopupSquad>().InPlay);
        Assert.Null(TabShopNavigator.Shown);
    }

    [Theory]
    [InlineData(ResourceType.Card, typeof(TabCardShop))]
    [InlineData(ResourceType.Energy, typeof(TabGemShop))] // on its shelf, as gold
    [InlineData(ResourceType.Gold, typeof(TabGemShop))]
    public void The_shell_opens_the_page_asked_for_once_and_gives_homes_tab_its_page_back(ResourceType asked, Type page)
    {
        StartOnline(30);
        // The gem page is opened in home's tab first, so that there is a page to give back once
        // the shell closes.
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Gem));
        var shell = HomeUIManager.Instance!.GetPopup<PopupGemShop>()!;
        Do(shell.SetResourceType(asked).ShowPopup);
        Assert.IsType(page, Shop.currentTab);
        var raised = Shop.Body.WorldBounds.Min.Y;

        Do(HomeWays.CloseAll);
        Assert.IsType<TabGemShop>(Shop.currentTab);
        // Raised over home the body reaches further down, since there is no tab bar to leave room
        // for.
        Assert.True(raised < Shop.Body.WorldBounds.Min.Y, "It leaves room for home's tabs where there are none");
        Assert.Equal((2, false, ResourceType.Gem), (Shop.Get<Panel>()!.SortingOrder, TabShopNavigator.isActiveFromCurrencyBar, shell.resourceType));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_shortage_under_a_popup_that_covers_the_shop_brings_the_gems_into_view(bool isRaised)
    {
        StartOnline(30);
        Do(isRaised ? () => HomeWays.Show(nameof(PopupGemShop), ResourceType.None) : () => Home.tabNavigator.OnClickBtnShop(TabShopType.Hot));
        Do(() => HomeWays.Show(nameof(PopupVip)));
        Do(ReuseFunctions.NotEnoughGem);
        Do(Top<PopupNotice>().OnOK);
        Assert.IsType<TabGemShop>(TabShopNavigator.InFront!.currentTab);

        // A shop raised as a popup is gone after one press. Opened as home's tab it takes two
        // presses to get back to home, and the tab stays shown.
        for (var i = 0; i < (isRaised ? 1 : 2); i++) PressBack();
        Assert.Equal((typeof(PopupHome), !isRaised), (PopupStageManager.Current, TabShopNavigator.Shown != null));
    }

    /// <summary>
    /// The booster and the energy cost 25 gems together. At level 14 both ask first, so cancelling
    /// keeps 100 and accepting leaves 75; at level 20 they are bought without a question.
    /// </summary>
    [Theory]
    [InlineData(14, false, 100)]
    [InlineData(14, true, 75)]
    [InlineData(20, false, 75)]
    public void No_gems_go_unasked_for_what_only_a_wing_can_use_before_there_are_wings(int level, bool buys, int left)
    {
        StartOnline(level);
        Gems = 100;
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Gem));
        var energy = Assert.IsType<TabGemShop>(Shop.currentTab);
        var boosters = HomeUIManager.Instance!.GetPopup<PopupBuyBooster>()!;
        Do(boosters.ShowPopup);
        foreach (var press in new[] { boosters.ClickBuy1_CDRup, energy.OnClickBtnExEnergy1 })
        {
            Do(press);
            if (PopupStack.Peek() is not PopupNotice notice) continue;

            Assert.Contains("Unlocks at level 15", notice.lContent.Text);
            Do(buys ? notice.OnOK : notice.OnCancel);
        }
        Assert.Equal(left, Gems);
    }

    [Theory]
    [InlineData(20, "premium_pack quorvel_vip_pack")]
    [InlineData(21, "quorvel_vip_pack premium_pack")]
    public void Rows_stand_by_the_players_level_count_down_from_the_start_and_go_with_their_offer(int level, string order)
    {
        StartOnline(level);
        var packs = IAPPackManager.Instance;
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Hot));
        // The two offers carry opposite priorities for new and old players, so their order must
        // turn round between levels 20 and 21.
        packs.quorvelPack = [Offer(ShopDataKey.vip_pack, 1, 2), Offer(ShopDataKey.premium_pack, 2, 1)];
        Do(packs.CountAnew);
        var rows = Shop.tabHotShop.elementsGrid.Object.GetAll<ElementTabHotShop2>().ToList();
        Assert.Equal(order, string.Join(' ', rows.Select(row => row.itemshop.key)));
        // 90,061 seconds are 86,400 + 3,600 + 60 + 1: one day, one hour, one minute and one
        // second.
        packs.quorvelPack[0].SetReMainTime(90_061);
        Assert.Contains(rows, row => row.lCountDown!.Text == "Ends in 01:01:01:01");

        packs.quorvelPack = [Offer(ShopDataKey.premium_pack, 2, 1)];
        Do(packs.CountAnew);
        Assert.Equal([ShopDataKey.premium_pack], Shop.tabHotShop.elementsGrid.Object.GetAll<ElementTabHotShop2>().Select(row => row.itemshop.key));
    }

    [Fact]
    public void A_dearer_pack_gives_more_gems_for_each_dollar()
    {
        var packs = TabGemShopSheetSource.GetDictionary().Values.OrderBy(pack => pack.vip_point);
        // Dollars are taken from vip_point. Equal rates pass; a dearer pack with a lower rate
        // breaks the order.
        var rates = packs.Select(pack => pack.gem_receive / (double)pack.vip_point).ToList();
        Assert.Equal(rates.Order(), rates);
    }

    [Fact]
    public void The_worlds_packs_turn_no_further_than_their_ends()
    {
        StartOnline(20);
        IAPPackManager.Instance.listShopUnlockWord = [.. Enumerable.Range(0, 5).Select(_ => Offer(ShopDataKey.unlock_world_pack, 1, 1))];
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Hot));
        var row = (ElementUnlockWorldPack)Shop.tabHotShop.dictElement[ShopDataKey.unlock_world_pack];
        // Five packs make three entries, so two presses reach the end and the other two must do
        // nothing.
        for (var i = 0; i < 4; i++) Do(row.Next);
        Assert.Equal((3, false), (row.list.itemData.Count, row.btnNext.Usable));
        Do(row.Prev);
        // One step back from the last of three entries is the middle, 1 / 2 of the way.
        Assert.Equal(0.5, row.springPanel.DragAmount.X, 2);
    }

    /// <summary>
    /// Both rows hold the first-generation membership; the click leads to the gift popup only where
    /// the ice pack is held too.
    /// </summary>
    [Theory]
    [InlineData("royalty_7_day_ice_pack", true)]
    [InlineData("", false)]
    public void An_ice_member_gets_to_the_days_gift_also_as_a_member_of_the_first_generation(string other, bool opens)
    {
        StartOnline(60);
        RoyaltyCache.Begin(Products.FirstMembership);
        RoyaltyCache.Begin(other);
        RoyaltyCache.listReceive = [];
        IAPPackManager.Instance.quorvelPack = [Offer(ShopDataKey.royalty_pack, 1, 1)];
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Hot));
        Do(((ElementRoyaltyPackVer2)Shop.tabHotShop.dictElement[ShopDataKey.royalty_pack]).OnClick);
        Assert.Equal(opens, PopupStack.Peek() is PopupRoyaltyVer2);
    }

    [Fact]
    public void A_members_dot_comes_back_with_the_new_day_while_the_shop_is_open()
    {
        const string ice = CSDailyReceiveReward.ROYALTY_PACK_VER_2_ICE_PACK;
        StartOnline(60);
        RoyaltyCache.Begin("royalty_30_day_ice_pack");
        new SCDailyReceiveReward { listReceive = new() { [ice] = 1 } }.OnData();
        IAPPackManager.Instance.quorvelPack = [Offer(ShopDataKey.royalty_pack, 1, 1)];
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Hot));
        // The dot is fetched once and checked after each message, so the row on screen must be
        // updated in place.
        var dot = ((ElementRoyaltyPackVer2)Shop.tabHotShop.dictElement[ShopDataKey.royalty_pack]).View.sNotice;
        Assert.Equal((false, false), (dot.Active, Home.tabNavigator.nNoticeShop.Active));

        // A 0 in listReceive means the gift is still to be taken, so both the row's dot and the
        // one on home's shop tab light up.
        new SCDailyReceiveReward { listReceive = new() { [ice] = 0 }, isNewDay = true }.OnData();
        Assert.Equal((true, true), (dot.Active, Home.tabNavigator.nNoticeShop.Active));

        new SCDailyReceiveReward { listReceive = new() { [ice] = 1 } }.OnData();
        Assert.Equal((false, false), (dot.Active, Home.tabNavigator.nNoticeShop.Active));
    }

    [Fact]
    public void A_worlds_pack_is_handed_over_also_when_the_offers_change_meanwhile()
    {
        StartOnline(60);
        // Only the first pack has the key under which the row is found; the others need keys of
        // their own.
        IAPPackManager.Instance.listShopUnlockWord = [.. Enumerable.Range(0, 8)
            .Select(world => Offer(world == 0 ? ShopDataKey.unlock_world_pack : $"world {world}", 1, 1))];
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Hot));
        var row = (ElementUnlockWorldPack)Shop.tabHotShop.dictElement[ShopDataKey.unlock_world_pack];
        for (var i = 0; i < 7; i++) Do(row.Next);
        var gems = Gems;
        Do(row.Object.GetAll<UIItemUnlockWorld>().Single(pack => pack.lName.Text.Contains('8')).OnClick);
        // The offers are counted anew while the purchase popup is open, so the purchase must still
        // reach the eighth pack: 5 gems are added and its buyNum goes from 1 to 0.
        Do(IAPPackManager.Instance.CountAnew);
        Do(Top<PopupPurchase>().Take);

        Assert.Equal((5, 0), (Gems - gems, IAPPackManager.Instance.listShopUnlockWord[7].buyNum));
    }

    [Fact]
    public void The_cards_are_asked_for_again_when_a_broken_line_is_back()
    {
        StartOnline(30);
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Card));
        // No answer is sent, so one second past the patience the page must show itself offline;
        // the validated token then makes it load again.
        World.Run(CardShopDeals.SecondsOfPatience + 1);
        var page = Shop.tabRandomCardShop;
        Assert.True(page.Offline.Active);
        Messages.Send(MessageID.ON_VALIDATE_TOKEN_SUCCESSED);
        Assert.True(page.fxLoading.Active);
    }

    /// <summary>
    /// A late success still counts. With no answer at all, the next stock decides: sold out means
    /// bought, otherwise nothing was. A refusal, here status 4, costs and grants nothing.
    /// </summary>
    [Theory]
    [InlineData("late", 1)]
    [InlineData("lost, sold", 1)]
    [InlineData("lost", 0)]
    [InlineData("refused", 0)]
    public void A_card_is_paid_and_granted_once_or_not_at_all_and_its_button_lives_on(string answer, int bought)
    {
        StartOnline(30);
        (Gems, var cards) = (60, CardsOwned);
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Card));
        var page = Shop.tabRandomCardShop;
        Stock(soldOut: false);
        // Pressed without Do, whose 1.1 seconds would already use up part of the patience.
        page.elementRandomCards[0].OnClickBtnBuy();
        if (answer != "refused") World.Run(CardShopDeals.SecondsOfPatience + 0.5);
        if (answer is "late" or "refused") new SCShopCardItem { itemId = 7, status = bought == 1 ? 0 : 4 }.OnData();
        // In the refused row the stock is sold out as well, but the refusal has settled the
        // purchase, so nothing may be granted.
        Stock(soldOut: answer != "lost");
        // One more success answer arrives when nothing is awaited any longer; it must not pay or
        // grant again.
        new SCShopCardItem { itemId = 7 }.OnData();

        Assert.Equal((60 - 60 * bought, cards + 15 * bought), (Gems, CardsOwned));
        Assert.Equal((false, true), (CardShopDeals.Current.IsWaiting, page.content.Active));
    }

    [Theory]
    [InlineData(0, 20, 80)]
    [InlineData(0, 0, 100)]
    [InlineData(1, 0, 100)]
    public void A_refresh_costs_its_gems_once_and_only_when_the_server_has_used_one_up(int status, int price, int gems)
    {
        StartOnline(30);
        Gems = 100;
        CardShopDeals.Current.Reset(ShopCard.Daily, isFree: false);
        // The same answer comes twice, but only the first meets a waiting reset: 100 - 20 = 80,
        // not 60. A status of 1 takes nothing.
        for (var i = 0; i < 2; i++) new SCShopCardReset { status = status, gems = price, shop = new() }.OnData();
        Assert.Equal((gems, false), (Gems, CardShopDeals.Current.IsWaiting));
    }

    [Fact]
    public void The_exchange_pays_what_it_shows_also_after_an_evolution()
    {
        StartOnline(30);
        Gems = 20;
        // The gold paid depends on the ship's rank: tier_1_star_4 at A, tier_1_star_6 at SS.
        CacheGame.SetZizurShipRank(1, (int)Rank.A);
        Do(() => Home.tabNavigator.OnClickBtnShop(TabShopType.Gem));
        var (page, gold) = (Shop.tabGemShop, CacheGame.GetTotalCoin());
        Assert.Equal(GameContext.FormatNumber(GoldShopSheetSource.Get(1).tier_1_star_4), page.lExchangeGold[0].Text);

        Do(Shop.OnClickBtnHot);
        // The rank rises while another page is open, so the gem page must renew its figure on
        // return, or it would show less than it pays.
        CacheGame.SetZizurShipRank(1, (int)Rank.SS);
        Do(Shop.OnClickBtnGem);
        Do(page.OnClickBtnExGold1);
        PressBack();
        // The 20 gems cover one exchange; this second press must add no gold.
        Do(page.OnClickBtnExGold1);
        var paid = GoldShopSheetSource.Get(1).tier_1_star_6;
        Assert.Equal((GameContext.FormatNumber(paid), gold + paid, 0), (page.lExchangeGold[0].Text, CacheGame.GetTotalCoin(), Gems));
    }

    [Theory]
    [InlineData(-31)]
    [InlineData(200)] // drawn on a wrong date
    public void The_trial_shop_doubles_its_refreshes_gives_a_box_as_the_picked_cards_and_renews_what_is_over(int daysSinceDraw)
    {
        StartOnline(30);
        Gems = 400;
        AnticheatCache.SetNumberResourceModeTrial(2000, Why_SourceSink.Test, Where_SourceSink.Unknown);
        var shop = OpenTrialShop();
        // The refreshes cost 50, 100 and 200 gems: 400, 350, 250, 50.
        foreach (var left in (int[])[350, 250, 50])
        {
            Do(shop.ClickButtonResetItem1Day);
            Do(Top<PopupNotice>().OnOK);
            Assert.Equal(left, Gems);
        }

        Assert.Single(AnticheatCache.GetGroupItemElementShopTrial(1)!.itemElementShopTrials,
            item => item.isSale && item.itemName.EndsWith("Card", StringComparison.Ordinal));
        // The first press on a box only opens the picker. Once a card is accepted, the second
        // press asks for the price, 1,800 of the 2000, which leaves 200.
        Do(shop.element30Day[0].OnClickBuy);
        var picker = Top<PopupSelectCard>();
        var card = picker.Object.GetAll<BaseSelection>().Last();
        var ship = HangarUnit.OfCard((ItemTypeEnum)card.value)!.Value.Number;
        // Read before the choice, so that the 60 cards can be checked on the very ship that was
        // picked.
        var before = HangarShelf.Ships.CardsOf(ship).Own;
        card.OnClick();
        Do(picker.OnClickAccept);
        Do(shop.element30Day[0].OnClickBuy);
        Assert.Equal("1,800", Top<PopupNotice>().lBtnOk.Text.Trim());
        Do(Top<PopupNotice>().OnOK);
        Assert.Equal((before + 60, 200), (HangarShelf.Ships.CardsOf(ship).Own, AnticheatCache.GetNumberResourceModeTrial()));

        Do(HomeWays.CloseAll);
        Assert.True(OpenTrialShop().element30Day[0].sSold.Active);
        Do(HomeWays.CloseAll);
        // Group 3 holds the 30-day goods. A start 31 days back has run out, and one 200 days ahead
        // cannot be right; both must bring the goods back unsold.
        AnticheatCache.SetTimeStartTrialShopGroupElement(3, WallClock.Now.AddDays(daysSinceDraw));
        Assert.False(OpenTrialShop().element30Day[0].sSold.Active);
    }

    [Fact]
    public void Goods_that_come_anew_by_themselves_are_not_refreshed_for_gems_by_a_question_that_was_open()
    {
        StartOnline(30);
        Gems = 400;
        // Opened and closed once, so that the start time written next replaces the one the shop
        // sets itself.
        OpenTrialShop();
        Do(HomeWays.CloseAll);
        // The day's goods now have six seconds left. The refresh question is opened before that,
        // and eight ticks carry the countdown past the end.
        AnticheatCache.SetTimeStartTrialShopGroupElement(1, WallClock.Now.AddDays(-1).AddSeconds(6));
        Do(OpenTrialShop().ClickButtonResetItem1Day);
        for (var second = 0; second < 8; second++) TimeCountdownManager.Instance.Tick();
        AwaitTime();
        Assert.True(AnticheatCache.GetTimeStartTrialShopGroupElement(1) > WallClock.Now.AddMinutes(-1));
        // The question is answered only after the free renewal, so accepting it must not cost
        // anything.
        Do(Top<PopupNotice>().OnOK);
        Assert.Equal(400, Gems);
    }

    /// <summary>
    /// A clock one hour ahead of the server is used as it is, so the start lies one hour after
    /// server time; at three hours ahead the server's time is stored instead.
    /// </summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 0)]
    public void The_trial_shop_believes_a_clock_only_near_the_servers_time(int hoursAhead, int hoursCounted)
    {
        StartOnline(30);
        var server = WallClock.UtcNow.AddHours(-hoursAhead);
        TimeServer.totalSeconds = (long)(server - DateTime.UnixEpoch).TotalSeconds;
        OpenTrialShop();
        Assert.Equal(hoursCounted, Math.Round((AnticheatCache.GetTimeStartTrialShopGroupElement(1).ToUniversalTime() - server).TotalHours));
    }

    private static PopupShopTrial OpenTrialShop()
    {
        HomeWays.Show(nameof(PopupShopTrial));
        AwaitTime();
        return Top<PopupShopTrial>();
    }

    private static void AwaitTime()
    {
        // Every round lets the world run before the time is delivered, so a request made meanwhile
        // is answered, and later rounds serve what begins after that.
        for (var i = 0; i < 3; i++)
        {
            World.Run(0.5);
            TimeServer.Excute(TimeServer.totalSeconds);
        }
    }

    private static T Top<T>() => Assert.IsType<T>(PopupStack.Peek());

    private static void Do(Action press)
    {
        press();
        // Gives popups and pages time to settle, since the next step often looks at the top of the
        // stack.
        World.Run(1.1);
    }

    /// <summary>
    /// The offer can be bought once and gives 5 gems; forNew and forOld set its place in the hot
    /// shop.
    /// </summary>
    private static ItemShop Offer(string key, int forNew, int forOld) =>
        new()
        {
            key = key, productID = "inapp_2usd", active = 1, buyNum = 1, remainTime = 900, priorityNew = forNew, priorityOld = forOld,
            rewards = [new(ItemTypeEnum.Gem, 5)]
        };

    private static void Stock(bool soldOut)
    {
        // The flag is set on a twin, as Cards is shared by all the tests here.
        var item = Twin.Of<ShopCardItem>(Cards);
        item.soldOut = soldOut;
        new SCShopCard { shop = new() { cardItems = [item], dayResetTime = 900, weekResetTime = 900 } }.OnData();
    }
}
