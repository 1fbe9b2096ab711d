using Quorvel.Game.Tests.Flow;
using Simple;
using static Quorvel.Game.Events.define;

namespace Quorvel.Game.Tests.Events;

public sealed class EventSaleTests : HomeTest
{
    private const login_event_type Autumn = login_event_type.module_of_mid_autumn;

    private static int Gems { get => CacheGame.GetTotalGem(); set => CacheGame.SetTotalGem(value, Why_SourceSink.Test, Where_SourceSink.Unknown); }

    public override void Dispose()
    {
        Center.Instance.Clear();
        base.Dispose();
    }

    [Theory]
    [InlineData(-1, 7, 100, false, true)]
    [InlineData(0, 7, 100, false, true)]
    [InlineData(3, 2, 100, true, true)]
    [InlineData(3, 3, 100, true, false)]
    [InlineData(3, 0, 99, true, false)]
    [InlineData(0, 0, 100, true, false, true)]
    public void One_rule_of_limit_and_price_draws_the_button_and_sells(int limit, int taken, int gems, bool hasCounter, bool sells,
        bool isAlwaysLimited = false)
    {
        StartOnline(30);
        Gems = gems;
        var (tile, granted) = (Templates.Spawn("EventPackTile", Home.Object), 0);
        var (count, button) = (tile.Find("count")!.Need<Label>(), tile.Find("buy")!.Need<Picture>());
        var sale = new EventSale(EventSale.Gem, _ => granted++) { Price = 100, Limit = limit, HasLimit = isAlwaysLimited, Taken = () => taken };
        sale.Show(count, button);
        sale.Buy();

        Assert.Equal((hasCounter, sells ? "UI5_Shop_Btn_Buy" : "UI5_Btn_New_Shop_Grey"), (count.Object.Active, button.Sprite));
        Assert.Equal(sells ? (1, 0) : (0, gems), (granted, Gems));
    }

    [Theory]
    [InlineData(EventSale.Ads, false, false, true)]
    [InlineData(EventSale.Ads, true, false, true)]
    [InlineData(EventSale.Ads, true, true, false)]
    [InlineData(EventSale.Gem, false, false, false)]
    public void A_packs_button_is_grey_while_the_video_that_it_costs_is_not_ready(string key, bool isMember, bool membersSkip, bool isGrey)
    {
        StartOnline(30);
        (((HouseAds)Outside.Services.Ads).IsOn, RoyaltyCache.IsSubscribedRoyaltyFire) = (false, isMember);
        var button = Templates.Spawn("EventPackTile", Home.Object).Find("buy")!.Need<Button>();
        // One tile shows many packs in turn.
        foreach (var shown in new[] { EventSale.Ads, key }) new EventSale(shown, _ => { }) { MembersSkipVideo = membersSkip }.Show(null, button);
        Assert.Equal(isGrey, button.Dull);
    }

    [Theory]
    [InlineData(50, 0, 1)]
    [InlineData(49, 0, 0)]
    [InlineData(50, 1, 0)]
    public void A_yes_checks_price_and_limit_again(int gemsAtYes, int takenAtYes, int sold)
    {
        StartOnline(30);
        (Gems, var taken, var granted) = (500, 0, 0);
        new EventSale(EventSale.Gem, _ => granted++) { Price = 50, Limit = 1, Taken = () => taken, Asks = true }.Buy();
        World.Run(1);
        (Gems, taken) = (gemsAtYes, takenAtYes);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(1);

        Assert.Equal((sold, gemsAtYes - 50 * sold), (granted, Gems));
        Assert.IsType<PopupHome>(PopupStack.Peek());
    }

    [Theory]
    [InlineData(50, true)]
    [InlineData(49, false)]
    public void A_price_in_gems_can_be_declined_and_who_lacks_them_is_only_led_to_the_shop(int gems, bool hasNo)
    {
        StartOnline(30);
        Gems = gems;
        new EventSale(EventSale.Gem, _ => { }) { Price = 50, Asks = true }.Buy();
        World.Run(1);
        var notice = Assert.IsType<PopupNotice>(PopupStack.Peek());
        Assert.Equal((true, hasNo), (notice.bOK.Active, notice.bCancel.Active));
    }

    [Fact]
    public void A_store_pack_is_granted_whole_after_its_screen_has_gone_and_an_exchange_stops_with_its_currency()
    {
        StartOnline(30);
        var stall = new SampleStall();
        Center.Instance.Add(stall);
        var page = Templates.Spawn("SampleStall", Home.Object);
        for (var i = 0; i < 3; i++) Take(page.GetInChildren<SampleChargePack>()!.OnClickBuy);
        Assert.Equal((50, 2), (stall.Shells, stall.Taken[4]));

        var gold = CacheGame.GetTotalCoin();
        page.GetInChildren<SampleStorePack>()!.OnClickBuy();
        World.Run(1);
        Assert.Equal("event_pack_sale_pack_3_inapp_event_5_usd", IAPCallbackManager.Instance.wherePurchaseLog);
        page.DestroyNow();
        Take(Assert.IsType<PopupPurchase>(PopupStack.Peek()).Take);
        Assert.Equal((1, gold + 9000), (stall.Taken[3], CacheGame.GetTotalCoin()));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(0, false)] // tomorrow there is no event
    public void What_comes_back_every_day_is_promised_for_tomorrow_until_the_last_one(int daysLeft, bool comesBack)
    {
        StartOnline(30);
        var stall = new SampleStall { SecondsLeft = TimeServer.GetTimeNextDay - TimeServer.totalSeconds + daysLeft * TimeServer.SecondsPerDay };
        new EventSale(EventSale.Gem, _ => { }) { Event = stall, Limit = 1, Taken = () => 1, IsDaily = true }.Buy();
        Assert.Equal(comesBack ? ScriptLocalization.notifi_comeback_tomorrow : ScriptLocalization.limit_reached, Notifier.Instance!.lNotification.Text);
    }

    [Fact]
    public void An_event_that_ends_under_its_open_screen_sells_and_trades_nothing_more()
    {
        StartOnline(30);
        var stall = new SampleStall();
        Center.Instance.Add(stall);
        (var page, Gems, stall.State) = (Templates.Spawn("SampleStall", Home.Object), 500, EventState.Ended);
        foreach (var pack in page.GetAll<UIEventSalePack<SampleStall>>()) Take(pack.OnClickBuy);
        Assert.Equal((500, 0), (Gems, stall.Taken.Sum()));
        Assert.IsType<PopupHome>(PopupStack.Peek());

        var shells = stall.Shells;
        Take(page.GetInChildren<SampleChargePack>()!.OnClickBuy);
        Assert.Equal((500, shells), (Gems, stall.Shells));
    }

    [Fact]
    public void A_page_of_the_log_in_sale_opens_on_its_day_and_keeps_the_players_choice_to_itself()
    {
        StartOnline(30);
        Told(sequence: 0);
        var (screen, other) = (Templates.Spawn("LogInSaleMidAutumn", Home.Object), Templates.Spawn("LogInSaleMidAutumn", Home.Object));
        var (second, gems) = (screen.Find("day2")!, Gems);
        screen.Need<TabSelector>().Open(second.Need<ITab>());
        var gift = second.GetInChildren<UIEventFreePackElement>()!;
        Take(gift.OnClickBuy);
        Assert.Equal((gems, 0), (Gems, gift.manager.GetBuyTime(0)));

        TimeServer.totalSeconds += TimeServer.SecondsPerDay;
        Take(gift.OnClickBuy);
        Take(gift.OnClickBuy);
        Assert.Equal((gems + 20, 1), (Gems, gift.manager.GetBuyTime(0)));

        var set = gift.manager.GetPack<IAPMidAutumnPack>(4).sources.OfType<EngineSource>();
        Assert.Equal([0, 1, 2, 3, 4, 5], set.Select(engine => (int.Parse(engine.id) - 1) % 6));
        Assert.All(((IAPMidAutumnPack)other.Find("day2")!.Need<PackContainerSource>().packs[4]).sources.OfType<EngineSource>(),
            engine => Assert.Empty(engine.id));
    }

    [Theory]
    [InlineData(1, 7, false, 1)]
    [InlineData(2, 7, false, 0)]
    [InlineData(1, 8, false, 0)]
    [InlineData(1, 7, true, 0)]
    public void The_devices_record_stays_only_while_it_is_ahead_in_the_same_run(int sequence, int id, bool isForced, int taken)
    {
        StartOnline(30);
        Told(sequence: 0);
        var sale = WrapperLogInSale.Of(Autumn)!;
        sale.TakenOn(0)[0]++;
        sale.SendAndSaveAndReload();
        Center.Instance.By($"{Autumn}").Remove<WrapperLogInSale>();

        Told(sequence, id, isForced);
        Assert.Equal(taken, WrapperLogInSale.Of(Autumn)!.TakenOn(0)[0]);
    }

    private static void Told(int sequence, int id = 7, bool isForced = false) => new SCEventLogInSale2022
    {
        type = (int)Autumn, timeServer = TimeServer.totalSeconds * 1000,
        client = new()
        {
            id = id, code = "4711", sequence = sequence, foreUpdate = isForced, remainTime = 500_000, dayStart = TimeServer.ToDay,
            packTime = [new int[5], new int[5]]
        },
    }.OnData();

    private static void Take(Action press)
    {
        press();
        World.Run(1);
        if (PopupStack.Peek() is PopupRewardItem) PressBack();
    }
}
