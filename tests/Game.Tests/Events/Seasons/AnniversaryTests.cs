using Simple;

namespace Quorvel.Game.Tests;

public sealed class AnniversaryTests : EventTest
{
    private static readonly RewardInfo[] Days = [.. Enumerable.Range(1, 15).Select(day => new RewardInfo(ItemTypeEnum.Gem, day))];

    private static Anniversary4th Party => Center.Instance.Get<Anniversary4th>()!;

    [Fact]
    public void Login_days_that_were_missed_are_paid_one_after_the_other()
    {
        Start();
        Push(loginDays: 3);
        var before = Gems;
        var page = Page<UIAnni15DayLogin>(Open<PopupAnniversary4th>(), "days");
        for (var claim = 0; claim < 4; claim++)
        {
            page.OnClickBtnClaim();
            BackTo<PopupAnniversary4th>();
        }

        Assert.Equal((before + 1 + 2 + 3, 3), (Gems, Party.client!.loginDayRewarded));
    }

    [Fact]
    public void A_full_collection_pays_once_and_outlives_an_older_copy_of_the_server()
    {
        Start();
        Push(pictures: [1, 1, 0]);
        var before = Gems;
        var popup = Open<PopupAnniversary4th>();
        var (page, call) = (popup.uIAnniversary4ThMain, popup.Object.Find("pictures")!.Child("notice")!);
        page.BtnClaim();
        Assert.Equal((before, 0, false), (Gems, Party.client!.isReceivedSpecial, call.Active));

        _ = new BaseCollector().Claim(new[] { ((IAnniversaryBoxes)Party).Picture(2) }, GetType(), Where_SourceSink.Event, Why_SourceSink.Event);
        Assert.Equal((true, ""), (call.Active, page.lAbout.Text));
        page.BtnClaim();
        BackTo<PopupAnniversary4th>();
        Assert.False(call.Active);
        Push(pictures: [1, 1, 0]);
        page.BtnClaim();
        Assert.Equal((before + 240, 1, 1), (Gems, Party.client!.isReceivedSpecial, Party.client.numPictures![2]));
    }

    [Fact]
    public void The_shop_offers_a_missing_picture_first_and_takes_its_price_with_it()
    {
        Start();
        Push(pictures: [1, 0, 0]);
        CacheGame.SetTotalGem(100, Why_SourceSink.Event, Where_SourceSink.Event);
        var shop = Page<UIEAnniversary4thShop>(Open<PopupAnniversary4th>(), "shop");
        Assert.Equal(("1", "picture"), (Party.client!.rewardShopCache![0].rs, Party.client.rewardShopCache[0].data));
        shop.OnClickBtnReward0();
        World.Run(0.6);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        World.Run(1);
        Assert.Equal((70, 1, 1), (Gems, Party.client.numPictures![1], Party.client.isPurchased![0]));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_shop_takes_no_gems_once_the_event_has_ended(bool asksBefore)
    {
        Start();
        Push(pictures: [1, 0, 0]);
        CacheGame.SetTotalGem(100, Why_SourceSink.Event, Where_SourceSink.Event);
        var shop = Page<UIEAnniversary4thShop>(Open<PopupAnniversary4th>(), "shop");
        if (asksBefore) shop.OnClickBtnReward0();
        World.Run(0.6);
        Party.server!.timeEventLogin = 0;
        if (asksBefore) Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();
        else shop.OnClickBtnReward0();
        World.Run(1);
        shop.OnClickBtnResetByGem();
        World.Run(1);
        Assert.Equal((100, true), (Gems, PopupStageManager.isTop(typeof(PopupAnniversary4th))));
    }

    [Fact]
    public void The_calendar_stays_closed_when_the_party_ends_before_the_eyes_of_who_turns_its_pages()
    {
        Start();
        Push(loginDays: 1);
        var popup = Open<PopupAnniversary4th>();
        var days = Page<UIAnni15DayLogin>(popup, "days");
        var clocks = Center.Instance.Get<ScheduleManager>()!;
        clocks.Get(Anniversary4th.GetTag("end_in"))!.tick = 1;
        clocks.Tick();
        _ = Page<UIEAnniversary4thShop>(popup, "shop");
        _ = Page<UIAnni15DayLogin>(popup, "days");
        days.OnClickBtnClaim();
        Assert.Equal((0, false, false), (Party.client!.loginDayRewarded, days.sClaimActive.Active, popup.Object.Find("home")!.Find("notice")!.Active));
    }

    [Fact]
    public void Going_back_closes_the_album_before_the_event()
    {
        Start();
        Push();
        var popup = Open<PopupAnniversary4th>();
        popup.OnClickBtnPicture();
        popup.OnClickBtnBack();
        Assert.Equal((false, true), (popup.uIAnniversary4ThMain.panelPicture.Active, PopupStack.IsTopType(popup)));
        popup.OnClickBtnBack();
        Assert.False(PopupStack.IsTopType(popup));
    }

    [Fact]
    public void A_gift_is_opened_once()
    {
        Start();
        Push();
        Say(Net.Events.ANNIVERSARY_4TH_GRATEFUL,
            new { anniversary4thGrateful = new { id = 1, rewardInfos = new[] { new RewardInfo(ItemTypeEnum.Gem, 100) } } });
        var before = Gems;
        var popup = Open<PopupAnniversary4th>();
        popup.OnClickBtnGrateful();
        World.Run(0.6);
        Assert.Equal((before + 100, 1),
            (Gems, Sent(Net.Events.UPDATE_ANNIVERSARY_4TH_GRATEFUL)[^1].GetProperty("anniversary4ThGrateful").GetProperty("isReceived").GetInt32()));
        Assert.Null(Party.Open(Party.grateful));
    }

    [Fact]
    public void Who_has_not_opened_a_gift_when_the_party_ends_still_comes_in_by_its_icon()
    {
        Start();
        Push();
        Say(Net.Events.ANNIVERSARY_4TH_GRATEFUL,
            new { anniversary4thGrateful = new { id = 1, rewardInfos = new[] { new RewardInfo(ItemTypeEnum.Gem, 100) } } });
        var tab = HomeUIManager.Instance!.GetPopup<Popup_Event_Home_2022>()!;
        tab.Active();
        var clocks = Center.Instance.Get<ScheduleManager>()!;
        clocks.Get(Anniversary4th.GetTag("end_in"))!.tick = 1;
        clocks.Tick();
        tab.Object.GetAll<UIEAnniversary4th>().Single().OnClick();
        World.Run(0.6);
        var popup = Assert.IsType<PopupAnniversary4th>(PopupStack.Peek());
        Assert.Equal(ScriptLocalization.msg_event_ended, popup.lCountDown.Text);
        var before = Gems;
        popup.OnClickBtnGrateful();
        Assert.Equal(before + 100, Gems);
    }

    [Fact]
    public void Midnight_brings_other_offers_into_the_open_shop_and_a_pack_is_counted()
    {
        Start();
        Push();
        CacheGame.SetTotalGem(100, Why_SourceSink.Event, Where_SourceSink.Event);
        var popup = Open<PopupAnniversary4th>();
        var shop = Page<UIEAnniversary4thShop>(popup, "shop");
        Party.client!.isPurchased![1] = 1;
        Push(sequence: 99);
        shop.OnClickBtnReward1();
        World.Run(0.6);
        Assert.IsType<PopupNotice>(PopupStack.Peek());

        BackTo<PopupAnniversary4th>();
        shop.OnClickBtnBuyPack50();
        PayWithout(popup);
        Assert.Equal((600, "Maximum 1/3"), (Gems, shop.lNumberPurchasePack[0].Text));
    }

    [Fact]
    public void What_a_broken_line_kept_from_the_server_stays_but_the_day_begins_anew()
    {
        Start();
        Push(pictures: [1, 0, 0]);
        Party.client!.resetShop = 1;
        Party.CountBox();
        Push(pictures: [0, 0, 0]);
        Assert.Equal((1, 1, 1), (Party.client.numPictures![0], Party.client.numBoxInday, Party.client.resetShop));
        PassDays(1);
        Push(pictures: [0, 0, 0]);
        Assert.Equal((1, 0, 0), (Party.client.numPictures![0], Party.client.numBoxInday, Party.client.resetShop));

        // A day that begins while the line is away.
        (Party.client.numBoxInday, Party.client.resetShop) = (10, 1);
        Party.Save();
        PassDays(1);
        Party.CountBox();
        Push(pictures: [0, 0, 0]);
        Assert.Equal((1, 0), (Party.client.numBoxInday, Party.client.resetShop));
    }

    [Fact]
    public void The_next_player_finds_nothing_of_the_one_before_him()
    {
        Start();
        Push();
        Say(Net.Events.ANNIVERSARY_4TH_GRATEFUL, new { anniversary4thGrateful = new { id = 1, rewardInfos = Array.Empty<RewardInfo>() } });
        CachePvp.Code = "4712";
        Party.OnReConnect();
        Assert.Equal((0, 0, null, null),
            (Sent(Net.Events.UPDATE_ANNIVERSARY_4TH_GRATEFUL).Count, Sent(Net.Events.UPDATE_ANNIVERSARY_4TH).Count, Party.client, Party.grateful));
    }

    private void Push(int loginDays = 0, int[]? pictures = null, int sequence = 0) => Say(Net.Events.ANNIVERSARY_4TH, new
    {
        anniversary4ThClient = new { id = 1, sequence, numPictures = pictures ?? [0], isPurchased = new int[3], remainPurchaseNum = new int[2],
            rewardShopCache = Array.Empty<RewardInfo>() },
        anniversary4ThServer = new
        {
            tag = 1, timeEventLogin = 900_000, timeEventAnniCollect = 800_000, loginDayReward = loginDays, loginRewards = Days, list4Picture = new[] { 2 },
            specialRewards = new[] { new RewardInfo(ItemTypeEnum.Gem, 240) },
            gemPackRewards = Enumerable.Range(1, 4).Select(i => new RewardInfo(ItemTypeEnum.Gold, i, "40")), gemPackCost = new[] { 40 },
            iapPackKey = new[] { "inapp_event_5_usd", "inapp_event_10_usd" },
            iapPackRewards = new[] { new RewardInfo(ItemTypeEnum.Gem, 500), new RewardInfo(ItemTypeEnum.Gem, 1100) },
        },
    });
}
