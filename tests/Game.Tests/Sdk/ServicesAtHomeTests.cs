/*
 * Starts the game on its real home screen at level 15, with a window and a server, and follows the
 * buttons and visits that lead to ads, the offer wall and the privacy text. Tests press what a
 * player would press and let World.Run carry out the openings and answers. _server both gives the
 * replies set with Say and keeps the requests, which TakeHeard hands over.
 */
namespace Quorvel.Game.Tests.Flow;

/// <summary>The ways from the real home screen to the outside services.</summary>
public sealed class ServicesAtHomeTests : HomeTest
{
    /// <summary>
    /// Field initializers run before the constructor body, so the server is already there when
    /// StartAtHome makes the first requests.
    /// </summary>
    private readonly FakeServer _server = FakeServer.Start();

    public ServicesAtHomeTests()
    {
        (Outside.HasWindow, CachePvp.isConnectServer) = (true, true);
        StartAtHome(level: 15);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void The_third_visit_gets_an_interstitial_where_they_are_switched_on(bool areOn, int shown)
    {
        IntertistialAdManager.Instance.isShowInter = areOn;
        World.Run(61);
        // The start at home is the first visit, so this return is the second and must show
        // nothing; the next one is the third.
        ComeHomeAgain();
        World.Run(3);
        Assert.Equal(0, WexoCacheGame.GetNumberShowIntertistialAd());
        ComeHomeAgain();
        World.Run(3);
        Assert.Equal((shown, areOn), (WexoCacheGame.GetNumberShowIntertistialAd(), Scenes.Find<AdOverlay>() != null));
    }

    [Fact]
    public void The_video_centre_leads_to_the_offer_wall_whose_gems_come_when_it_closes()
    {
        _server.Say("offerwall_reward", """{"status":1}""");
        World.Run(0.1);
        var gems = CacheGame.GetTotalGem();
        Tap(Scenes.Find<Ads_Home>()!.Object.Need<Button>());
        World.Run(1);
        Tap(Scenes.Find<PopupSpecialVideoReward>()!.btnOfferWall.Need<Button>());
        Tap(Scenes.Find<OfferRow>()!.Watch);
        World.Run(5.1);
        // Empties the list of requests, so that the one found at the end must have been sent after
        // the wall was closed.
        _server.TakeHeard();
        PressBack();
        World.Run(1);
        // The clip earned 2 gems, and they arrive together with the reward popup once Back has
        // closed the wall.
        Assert.Equal((gems + 2, true), (CacheGame.GetTotalGem(), PopupStack.IsTopType(typeof(PopupRewardItem))));
        Assert.Contains("offerwall_reward", _server.TakeHeard());
    }

    [Fact]
    public void Home_asks_what_the_server_owes_and_grants_it_once()
    {
        var gems = CacheGame.GetTotalGem();
        Assert.Contains("offerwall_reward", _server.TakeHeard());
        // Item 2 stands for gems here: a volume of 5 raises the total by exactly 5, so a second
        // grant would be noticed.
        _server.Say("offerwall_reward", """{"promotionItems":[{"itemIndex":2,"volume":5}]}""");
        World.Run(2);
        PressBack();
        Assert.Equal(gems + 5, CacheGame.GetTotalGem());
    }

    /// <summary>
    /// The number is how often the bundle was already taken up; at 3 the offer stays away although
    /// the minute has passed.
    /// </summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    public void A_minute_after_the_start_the_next_video_is_offered_with_a_bundle_three_times_in_all(int watched, bool isOffered)
    {
        CacheGame.SetMaxLevel(GameContext.DIFFICULT_NOMAL, 10);
        WexoCacheGame.SetTimeWatchAdsHighValue(watched);
        World.Run(61);
        QvAdsManager.Instance.ShowRewardedAds(LocationClickVideo.General);
        // Waits for the video's whole length and one second more, since the offer opens after it.
        World.Run(HouseAds.VideoSeconds + 1);
        Assert.Equal(isOffered, PopupStack.IsTopType(typeof(Quorvel.Game.Meta.PopupVideoHighValue)));
    }

    [Fact]
    public void The_settings_lead_to_the_privacy_text()
    {
        var settings = HomeUIManager.Instance!.GetPopup<PopupSetting>()!;
        settings.ShowPopup();
        World.Run(1);
        Tap(settings.Object.Find("privacy")!.Need<Button>());
        World.Run(1);
        Assert.True(PopupStack.IsTopType(typeof(PopupPrivacyPolicy)));
    }
}
