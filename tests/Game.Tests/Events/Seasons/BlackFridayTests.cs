/*
 * Plays the Black Friday sale, the gifts for returning players and the gift lists through their
 * real popups. A test calls Start, feeds a server message in with Say, opens a popup and taps its
 * controls, then reads gems, toasts and the wrapper's record. The wrappers are looked up in Center
 * on each access, so a test that reads one must have pushed its message first. BackTo and
 * World.Run stand between taps to clear popups on top and let time pass. ListOf and PushLists
 * build the messages for the gift lists.
 */
using System.Globalization;
using Simple;

namespace Quorvel.Game.Tests;

/// <summary>Black Friday, the welcome of those who have come back, and the gift lists.</summary>
public sealed class BlackFridayTests : EventTest
{
    private static WrapperBlackFriday2023 Sale => Center.Instance.Get<WrapperBlackFriday2023>()!;

    private static WrapperBlackFriday Lists => Center.Instance.Get<WrapperBlackFriday>()!;

    /// <summary>
    /// This one may be null, unlike the two above: it is there once a come-back message of this
    /// type has arrived.
    /// </summary>
    private static WrapperComeBack? Welcome => WrapperComeBack.Of(define.come_back_event_type.event_black_friday);

    [Fact]
    public void Purchases_open_gifts_wherever_they_are_made_and_each_gift_is_paid_once()
    {
        // One purchase is made before the sale's record arrives and five after it, so the count
        // must not depend on an open page.
        Start();
        QuibCacheGame.AddIAPBuyPerDay(0.99f);
        var (push, client) = EventRows.First("black_friday");
        Say(push, new { status = 0, client });
        for (var i = 0; i < 5; i++) QuibCacheGame.AddIAPBuyPerDay(0.99f);
        Assert.Equal([UniqueStage.Open, UniqueStage.Open, UniqueStage.Open, UniqueStage.Locked], Enumerable.Range(0, 4).Select(Sale.StageOf));

        var gift = Open<PopupBlackFriday2023>().Object.GetInChildren<UIRewardUniqueBF>()!;
        // The second tap must pay nothing: 80 gems are there once and the stage stays Claimed.
        for (var tap = 0; tap < 2; tap++) gift.itemAdapter.OnClick();
        Assert.Equal((80, UniqueStage.Claimed), (Gems, Sale.StageOf(0)));
    }

    [Fact]
    public void The_track_is_taken_in_order_and_its_store_pack_is_delivered_without_its_screen()
    {
        Start();
        // With three points the fourth step of the track is next, and only that one may be bought.
        var (push, client) = EventRows.First("black_friday", ("pointInteresting", 3));
        Say(push, new { status = 0, client });
        var popup = Open<PopupBlackFriday2023>();
        var packs = popup.Object.GetAll<UIPackInterestingBF2023InApp>().ToList();
        // Ties the first pack in the list to the track's own buy button, so that packs[0] below is
        // surely the step that is next.
        Assert.Same(packs[0].Object, popup.Object.GetInChildren<UIProgressInterestingBF2023>()!.btnBuy.Object.Parent);
        packs[1].OnClickBuy();
        Assert.Equal((3, ScriptLocalization.msg_not_available_yet), (Sale.client.pointInteresting, Toast));
        packs[0].OnClickBuy();
        // The payment ends with the popup gone, so delivery can't rely on it: the point moves from
        // 3 to 4, one store purchase is counted and 75 gems arrive.
        PayWithout(popup);
        Assert.Equal((4, 1, 75), (Sale.client.pointInteresting, Sale.client.inAppTime, Gems));
    }

    [Fact]
    public void Its_page_stands_also_when_the_sale_is_over_and_gems_change()
    {
        // No sale is pushed here, so whatever runs on a change of gems has to cope without a
        // record.
        Start();
        var popup = Open<PopupBlackFriday2023>();
        CacheGame.SetTotalGem(7, Why_SourceSink.Test, Where_SourceSink.Unknown);
        World.Run(0.5);
        Assert.True(popup.Object.Active);
    }

    /// <summary>
    /// The bar is cut into sevenths, one for each gift, and fills evenly between two gifts: 3
    /// purchases lie halfway from the second to the third, hence 2.5 / 7. More purchases than the
    /// last gift needs stop at 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1 / 7f)]
    [InlineData(3, 2.5f / 7)]
    [InlineData(7, 4.5f / 7)]
    [InlineData(40, 1)]
    public void The_bar_reaches_each_gift_with_its_purchases(int purchases, float share) => Assert.Equal(share, UIProgressUniqueBF2023.ShareOf(purchases), 4);

    [Fact]
    public void The_whole_track_in_one_pack_adds_up_what_is_alike()
    {
        var merged = UIProgressInterestingBF2023.Merge([new RewardInfo(ItemTypeEnum.Gold, 1000), new RewardInfo(ItemTypeEnum.Gold, 500),
            new RewardInfo(ItemTypeEnum.Gem, 10)]);
        // 1000 and 500 gold become one entry of 1500, which keeps the place of the first of them.
        Assert.Equal([("Gold", 1500), ("Gem", 10)], merged.Select(reward => (reward.rs, reward.ra)));
    }

    [Fact]
    public void All_packs_in_one_are_worth_what_it_says_and_cost_no_more_than_one_by_one()
    {
        // In this sheet keyPrice is a number of gems, while in the sheet of the track below it is
        // the id of a store product.
        var packs = BlackFriday_EngagingSheetSource.dictionary.Values.Select(row => (Gems: int.Parse(row.keyPrice, CultureInfo.InvariantCulture), row.sale))
            .ToList();
        Assert.Equal(37_000, packs.Sum(pack => UIPackEngagingBF2023.PriceBefore(pack.Gems, pack.sale)));
        // One by one the packs need more gems than the 99.99 gem pack gives. Single also demands
        // that just one gem pack has that price.
        Assert.True(packs.Sum(pack => pack.Gems)
            > TabGemShopSheetSource.GetDictionary().Values.Single(pack => Products.PriceOf(pack.product_id) == 99.99m).gem_receive);
        // A product without a known price counts as 0, which can only make this comparison harder
        // to pass.
        Assert.True(BlackFriday_InterestingPackSheetSource.dictionary.Values.Sum(pack => Products.PriceOf(pack.keyPrice) ?? 0)
            > Products.PriceOf("inapp_20usd"));
    }

    [Fact]
    public void Who_has_come_back_gets_a_gift_a_day_and_nothing_after_the_end()
    {
        Start();
        // The welcome ends three days from now and has three daily gifts, none of them taken.
        Say(Net.Events.COME_BACK_EVENT,
            new { status = 0, type = 1,
                client = new { id = 1, code = "4711", timeEnd = TimeServer.totalSeconds + 3 * 86_400, packTime = new int[7], stageLogin = new int[3] } });
        Assert.Equal([true, false, false], Enumerable.Range(0, 3).Select(Welcome!.IsOpen));
        // The welcome is shown on a page of the sale's popup, so the sale needs its record as
        // well.
        Say(EventRows.First("black_friday").Push, new { status = 0, client = EventRows.First("black_friday").Record });
        var panel = Page<UIComeBackBF2023>(Open<PopupBlackFriday2023>(), "back");
        var gold = CacheGame.GetTotalCoin();
        panel.OnClickClaimDay1();
        // Day 2 is still closed, so this tap must leave its stage at 0 and add no gold to the
        // 20,000 of day 1.
        panel.OnClickClaimDay2();
        World.Run(1);
        Assert.Equal("1 0 0 20000", $"{string.Join(' ', Welcome.client.stageLogin!)} {CacheGame.GetTotalCoin() - gold}");
        BackTo<PopupBlackFriday2023>();

        PassDays(1);
        World.Run(1.1);
        Assert.True(Welcome.IsOpen(1));
        // Four days have now passed and timeEnd was three days ahead. The gift of day 2 was open
        // and not taken, yet it is lost and the panel's content is hidden.
        PassDays(3);
        World.Run(1.1);
        panel.OnClickClaimDay2();
        Assert.Equal((false, 0), (panel.content.Active, Welcome.client.stageLogin![1]));
    }

    /// <summary>
    /// The first place is the current level and the next two follow it; after the last gift the
    /// count goes back to the third from the end. At level 4 of 5 that gives 4, then 2 and 3.
    /// </summary>
    [Theory]
    [InlineData(0, 6, 0, 1, 2)]
    [InlineData(4, 5, 4, 2, 3)]
    [InlineData(3, 5, 3, 4, 2)]
    public void A_list_shows_three_gifts_and_its_last_three_come_round(int level, int count, params int[] places) =>
        Assert.Equal(places, WrapperBlackFriday.PlacesAt(level, count));

    [Fact]
    public void A_gift_moves_its_list_on_and_a_kept_record_takes_the_server_s_lists()
    {
        Start();
        PushLists(amount: 10);
        var gift = Open<PopupEvent_BlackFriday>().Object.GetInChildren<ILBlackGift_2021>()!;
        gift.OnClickBtnBuy();
        Assert.Equal((10, 1), (Gems, Lists.info!.levelPack[0]));
        // The message says level 0 again, but the level reached here stays at 1 while the new
        // amounts are taken over.
        PushLists(amount: 99);
        Assert.Equal((1, 99), (Lists.info.levelPack[0], Lists.info.blackPack[0][1].reward[0].ra));
        // The list has five gifts, so from level 1 the four steps go to 2, 3, 4 and back to 2, the
        // first of the last three.
        for (var take = 0; take < 4; take++) Lists.SetLevelPack(0, Lists.info.levelPack[0] + 1).Send();
        Assert.Equal(2, Lists.info.levelPack[0]);
    }

    [Fact]
    public void Its_dot_counts_the_lists_whose_next_gift_is_free()
    {
        Start();
        PushLists(amount: 10);
        Assert.Equal(1, ((IEWrapper)Lists).Notices);
        // The second gift gets a store product before the first is taken, so after the tap the
        // next gift is no longer free and the dot goes out.
        Lists.info!.blackPack[0][1].productId = "inapp_event_1_usd";
        Open<PopupEvent_BlackFriday>().Object.GetInChildren<ILBlackGift_2021>()!.OnClickBtnBuy();
        Assert.Equal(0, ((IEWrapper)Lists).Notices);
    }

    [Fact]
    public void Chosen_cards_outlast_a_gift_of_another_list_and_nothing_is_sold_after_the_end()
    {
        Start();
        Say(Net.Events.EVENT_BLACKFRIDAY,
            new { status = 0,
                info = new { eventId = 7, code = 4711, remainTimeEndEvent = 500, levelPack = new int[2],
                    blackPack = new[] { ListOf("Gem", 10), ListOf(nameof(ItemTypeEnum.ItemSelectBoxDroneCard), 1, "40") } } });
        var first = Open<PopupEvent_BlackFriday>().Object.GetAll<BF_LI_BlackGift_Generator_2021>()
            .Select(list => list.Object.GetInChildren<ILBlackGift_2021>()!).ToArray();
        // The cards are chosen in the second list, then a gift of the first is taken. If that
        // forgot the choice, the second list could not reach level 1.
        first[1].OnClickSelectCard();
        World.Run(1);
        var picker = Assert.IsType<PopupSelectCard>(PopupStack.Peek());
        picker.Object.GetAll<BaseSelection>().Last().OnClick();
        picker.OnClickAccept();
        BackTo<PopupEvent_BlackFriday>();
        first[0].OnClickBtnBuy();
        BackTo<PopupEvent_BlackFriday>();
        first[1].OnClickBtnBuy();
        BackTo<PopupEvent_BlackFriday>();
        Assert.Equal([1, 1], Lists.info!.levelPack);

        // Both the record and the countdown are run out, and the tick lets the end take effect.
        // The tap after it must change neither level nor gems.
        Lists.info.remainTimeEndEvent = 0;
        TimeCountdownManager.Instance.InitCountDown(CountDownType.BlackFriday, 0);
        TimeCountdownManager.Instance.Tick();
        first[0].OnClickBtnBuy();
        Assert.Equal((1, 10, ScriptLocalization.msg_event_ended, EventSale.GreyButton), (Lists.info.levelPack[0], Gems, Toast, first[0].btnBuy.Sprite));
    }

    [Fact]
    public void Random_cards_of_a_gift_are_all_of_one_wing()
    {
        Start();
        PushLists(amount: 1200, "WingRandomCard");
        Open<PopupEvent_BlackFriday>().Object.GetInChildren<ILBlackGift_2021>()!.OnClickBtnBuy();
        // The highest count of a single wing equals the whole 1200, which fails as soon as the
        // cards are spread over two wings.
        Assert.Equal(1200, Enumerable.Range(1, 30).Max(OrrinCacheGame.GetWingCards));
    }

    [Fact]
    public void Lists_that_are_only_announced_are_no_news_yet_and_give_nothing_away()
    {
        Start();
        // A timeStart above 0 means that the lists are announced but not begun. The same gift that
        // is refused now pays its 10 gems once timeStart is 0.
        Say(Net.Events.EVENT_BLACKFRIDAY,
            new { status = 0,
                info = new { eventId = 7, code = 4711, timeStart = 90, remainTimeEndEvent = 500, levelPack = new int[1],
                    blackPack = new[] { ListOf("Gem", 10) } } });
        Assert.False(PopupHighlightContent.SetUpConditionOpenPopup());
        var gift = Open<PopupEvent_BlackFriday>().Object.GetInChildren<ILBlackGift_2021>()!;
        gift.OnClickBtnBuy();
        Assert.Equal((0, ScriptLocalization.msg_not_available_yet), (Gems, Toast));
        Lists.info!.timeStart = 0;
        gift.OnClickBtnBuy();
        Assert.Equal((10, true), (Gems, PopupHighlightContent.SetUpConditionOpenPopup()));
    }

    /// <summary>
    /// Gives five gifts that differ only in level; the test that goes round the list counts on this
    /// length.
    /// </summary>
    private static object[] ListOf(string item, int amount, string data = "") =>
        [.. Enumerable.Range(0, 5).Select(level => new { level, key = "gift", productId = "", reward = new[] { new { rs = item, ra = amount, dt = data } } })];

    private void PushLists(int amount, string item = "Gem")
    {
        // The pushed level is 0 every time, so a second push shows whether the level reached in
        // the game is kept.
        Say(Net.Events.EVENT_BLACKFRIDAY,
            new { status = 0,
                info = new { eventId = 7, code = 4711, remainTimeEndEvent = 500, levelPack = new int[1], blackPack = new[] { ListOf(item, amount) } } });
    }
}
