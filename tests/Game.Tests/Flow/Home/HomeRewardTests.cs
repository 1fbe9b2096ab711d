/*
 * Checks the dots, chests and notices by which home tells of rewards, and that claiming them puts
 * the dots out. The tests seed the save, the clock or the server's packs, bring home up with
 * StartAtHome or StartOnline, and read the dots after a message, a back press or some run time.
 * What is seeded before the start decides which dots are lit on arrival, so that order matters.
 * Where a chest or gift is claimed, the dot is read again afterwards to show that it does not
 * linger.
 */
namespace Quorvel.Game.Tests.Flow;

public class HomeRewardTests : HomeTest
{
    [Fact]
    public void A_notice_of_the_server_opens_at_home_and_gives_its_rewards_even_to_the_back_key()
    {
        StartAtHome(5);
        var gems = CacheGame.GetTotalGem();

        // One promotion item must give one child in the grid. The back key has to pay like a
        // claim: 30 gems are added and the reward popup replaces the notice above home, which
        // makes a stack of 2.
        new SCNotifyMessage { message = "A new rank", type = 100, promotionItems = [new() { itemIndex = 2, volume = 30 }] }.OnData();
        World.Run(1);
        var notice = Assert.IsType<PopupNotify>(PopupStack.Peek());
        Assert.Equal(("A new rank", 1), (notice.lMessage.Text, notice.gird.Object.Children.Count));
        PressBack();
        World.Run(1);

        Assert.IsType<PopupRewardItem>(PopupStack.Peek());
        Assert.Equal((gems + 30, 2), (CacheGame.GetTotalGem(), PopupStack.PopupStackCount));
    }

    [Fact]
    public void The_dot_of_the_videos_goes_out_once_they_were_seen_and_comes_back_with_the_next_day()
    {
        // The last videos of a day come at 16 o'clock: their end is the day's.
        WallClock.Set(() => new DateTime(2027, 3, 8, 17, 0, 0));
        StartOnline(15);
        var dot = Home.Object.GetInChildren<Ads_Home>()!.Object.Child("notice")!;
        Assert.True(dot.ActiveInTree);

        HomeWays.Show(nameof(PopupSpecialVideoReward));
        World.Run(1);
        foreach (var offer in VideoOffer.All) offer.SetUsed(VideoOffer.Cap);
        PressBack();
        Assert.False(dot.Active);

        // One second past the reset begins the next day. No message tells home of it, so the run
        // of 31 seconds leaves it time to notice by itself.
        TimeServer.totalSeconds = CacheGame.GetNextTimeResetAds() + 1;
        World.Run(31);
        Assert.True(dot.Active);
    }

    [Fact]
    public void The_dot_of_the_options_goes_out_with_the_days_gift_and_comes_with_the_next_day()
    {
        WallClock.Set(() => new DateTime(2027, 3, 8, 12, 0, 0));
        StartAtHome(4, withGifts: true);
        GoOnline();
        var dot = Home.Object.GetInChildren<Options_Home>()!.sNotice;
        Assert.True(dot.Active);

        HomeWays.Show(nameof(Popup30DaysLogin));
        World.Run(1);
        ((Popup30DaysLogin)PopupStack.Peek()!).OnClickBtnClaim();
        Assert.False(dot.Active);

        // The clock jumps from noon to one second past midnight while home stays open; two seconds
        // must be enough to light the dot again.
        WallClock.Set(() => new DateTime(2027, 3, 9, 0, 0, 1));
        World.Run(2);
        Assert.True(dot.Active);
    }

    [Fact]
    public void The_hangars_dot_comes_with_the_cards_that_it_waited_for()
    {
        CacheGame.SetTotalGem(5000, default, default);
        CacheGame.SetTotalCoin(0, default, default);
        StartOnline(2);
        Assert.False(Home.noticeAirCraft.Active);

        // Gems are there from the start and gold stays at 0, so the cards are the one thing that
        // changes here, and a single step has to light the dot.
        OrrinCacheGame.SetZizurShipCards(1, 500, default, default);
        World.Step();

        Assert.True(Home.noticeAirCraft.Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_maps_dot_tells_of_a_star_chest_until_it_is_opened(bool comesFromALevel)
    {
        // Three levels with three stars each make nine stars on the normal difficulty. They are
        // set before the start, so the dot is expected on arrival.
        for (var level = 1; level <= 3; level++)
            for (var star = 1; star <= 3; star++) CacheGame.SetNumStarLevel(level, star, 1, GameContext.DIFFICULT_NOMAL, GameContext.LevelCampaignMode.Normal);
        StartAtHome(4);
        Assert.True(Home.noticeMap.Active);

        if (comesFromALevel)
        {
            // Both branches must leave the player at the same depth, because a single back press
            // below has to lead home from either.
            PopupStackReload.HeadStackReload = ReloadPopupEnum.LevelCampaignNext;
            ComeHomeAgain();
            PressBack();
        }
        else
        {
            Home.OnClickBtnCampaign();
        }
        World.Run(1);
        StarChests.Open(1, GameContext.DIFFICULT_NOMAL, 1);
        // The chest was opened directly and not through its popup, so the message of the popup's
        // closing is sent by hand.
        Messages.Send(PopupStarChest.Closes);
        PressBack();
        World.Run(1);
        Assert.True(Home.Object.Active);
        Assert.False(Home.noticeMap.Active);
    }

    /// <summary>Whoever presses "Next" after each victory never sees the map.</summary>
    [Fact]
    public void The_small_chest_beside_a_passed_level_calls_from_home_and_from_other_worlds()
    {
        // Level 11 is left out here, so its chest is the one still to be collected. At level 11 it
        // does not call yet; with 17 reached, level 11 is passed and it does.
        foreach (var level in (int[])[4, 7, 14]) AnticheatCache.SetMiniChestLevel(level, level);
        StartAtHome(11);
        Assert.False(Home.noticeMap.Active);

        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 17);
        ComeHomeAgain();
        Assert.True(Home.noticeMap.Active);
        Home.OnClickBtnCampaign();
        World.Run(1);
        var map = HomeUIManager.Instance!.GetPopup<PopupSelectLevelHome>()!.Object;
        var head = map.GetInChildren<ChangeDifficultCampaign>()!;
        // Level 17 opens the map in world 3, while the waiting chest of level 11 lies in world 2.
        // So the arrow back has a dot and the arrow forward has none.
        Assert.Equal((3, true, false), (ChangeDifficultCampaign.World, head.sNoticPrev.Active, head.sNoticNext.Active));

        map.GetInChildren<ButtonWorldListControl>()!.OnClickShowGrid();
        World.Run(1);
        var called = map.GetAll<ElementWorldControl>().Single(world => world.sNotice.Active);
        Assert.Equal(2, called.indexWorld);
        called.OnClickElementWorld();
        World.Run(1);
        map.GetAll<MiniChestLevelCaimPaign>().Find(chest => chest.level == 11)!.GetMiniChest();
        World.Run(1);
        PressBack();
        World.Run(1);
        PressBack();
        World.Run(1);
        Assert.Equal((true, false), (Home.Object.Active, Home.noticeMap.Active));
    }

    [Fact]
    public void A_star_chest_of_another_difficulty_is_called_for_and_the_map_opens_there()
    {
        // Marking the small chests of levels 1 to 59 keeps them from lighting the dot, which
        // leaves the nine stars on hell as its cause.
        for (var level = 1; level < 60; level++) AnticheatCache.SetMiniChestLevel(level, level);
        for (var level = 1; level <= 3; level++)
            for (var star = 1; star <= 3; star++) CacheGame.SetNumStarLevel(level, star, 1, GameContext.DIFFICULT_HELL, GameContext.LevelCampaignMode.Normal);
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_HELL, 4);
        StartOnline(60);
        Assert.Equal((GameContext.DIFFICULT_NOMAL, true), (GameContext.DIFFICULT_CAMPAIGN, Home.noticeMap.Active));
        Home.OnClickBtnCampaign();
        Assert.Equal(GameContext.DIFFICULT_HELL, GameContext.DIFFICULT_CAMPAIGN);
    }

    [Fact]
    public void What_a_clip_pays_calls_as_long_as_there_is_one_and_a_server()
    {
        StartOnline(40);
        var ads = (HouseAds)Outside.Services.Ads;
        IAPPackManager.Instance.listSupriseDaily = [new() { buyNum = 1 }];
        Messages.Send(MessageID.ON_UPDATE_SUPRISE_PACK);
        Assert.True(HomeOffers.HasDot("SuprisePack"));

        ads.IsOn = false;
        Messages.Send(Clips.Changed);
        Assert.False(HomeOffers.HasDot("SuprisePack"));

        // A victory brings the next one.
        ads.IsOn = true;
        HouseAds.EarnClip();
        Assert.True(HomeOffers.HasDot("SuprisePack"));

        // No message follows, so HasDot must look at the connection when it is asked and not at a
        // stored result.
        CachePvp.isConnectServer = false;
        Assert.False(HomeOffers.HasDot("SuprisePack"));
    }

    [Fact]
    public void Whoever_lacks_gold_in_the_shop_is_led_to_its_gems()
    {
        StartAtHome(5);
        Assert.False(ReuseFunctions.DealInTabNavigator());
        HomeWays.Tabs!.OnClickBtnShop(TabShopType.Hot);

        // The shop was opened on its Hot page, so the gem page found at the end comes from the
        // notice's OK.
        ReuseFunctions.NotEnoughGold();
        World.Run(1);
        Assert.IsType<PopupNotice>(PopupStack.Peek()).OnOK();

        Assert.IsType<TabGemShop>(TabShopNavigator.Shown!.currentTab);
    }
}
