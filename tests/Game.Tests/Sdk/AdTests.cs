/*
 * Plays videos and interstitials against the game's own ad service or OddAds and checks what is
 * paid, closed, counted and logged. Most videos start through Watch, which lets the reward and
 * closing callbacks raise _paid and _closed, while the quest centre adds the missions it counts to
 * _missions. World.Run moves the time on, and the runs of 4.8 and 0.3 seconds stop just before and
 * just after a video's end. The constructor and Dispose set and clear static state, which would
 * otherwise reach other tests.
 */
using QuorvelSDK;
using Simple;
using Screen = Quorvel.Game.Sdk.IntertistialAdManager.Localtion;

namespace Quorvel.Game.Tests;

public sealed class AdTests : GameTest, IShowAds
{
    private readonly List<string> _missions = [];
    private readonly FakeServer _server = FakeServer.Start();
    private int _paid, _closed;

    public AdTests()
    {
        Outside.HasWindow = true;
        CachePvp.isConnectServer = true;
        PopupRoom.Open();
        // Quest is removed first so that GetOrCreate makes a new one, and the handler hears just
        // this test's missions.
        Center.Instance.Remove<Quest>();
        Center.Instance.GetOrCreate<Quest>()!.Counted += (key, _) => _missions.Add(key);
    }

    private static AdOverlay? Overlay => Scenes.Find<AdOverlay>();

    private static IntertistialAdManager Gate => IntertistialAdManager.Instance;

    public override void Dispose()
    {
        (RoyaltyCache.IsSubscribedRoyaltyFire, RoyaltyCache.IsSubscribedRoyaltyIce) = (false, false);
        Center.Instance.Remove<Quest>();
        base.Dispose();
    }

    /// <summary>
    /// At 4.8 seconds the video is still unpaid with Time.Scale at 0, and by 5.1 it has ended, so
    /// its length does not hang on scaled time. The viewer who leaves early still gets the closing
    /// callback, but no pay. The interstitial afterwards must not wake the old callbacks: it adds
    /// one "watch_a_ads" mission, hence paid + 1, but no further "update_ad_log".
    /// </summary>
    [Theory]
    [InlineData(true, 1, "Success")]
    [InlineData(false, 0, "Fail")]
    public void A_video_pays_once_if_it_is_watched_and_a_later_interstitial_never(bool watches, int paid, string logged)
    {
        Watch();
        World.Run(4.8);
        Assert.Equal((0, 0f, true), (_paid, Time.Scale, PopupStageManager.isWaiting));
        if (!watches) Tap(Overlay!.Leave.Need<Button>());
        World.Run(0.3);
        Assert.Equal((paid, 1, 1f, false), (_paid, _closed, Time.Scale, PopupStageManager.isWaiting));

        QvAdsManager.Instance.ShowIntertistialAd();
        Assert.NotNull(Overlay);
        World.Run(3.1);
        Assert.Null(Overlay);
        Assert.Equal((paid, 1, paid + 1), (_paid, _closed, _missions.Count(key => key == "watch_a_ads")));
        Assert.Equal([logged], _server.Heard.Where(told => told.Event == "update_ad_log").Select(told => told.Body.GetProperty("status").GetString()));
    }

    [Fact]
    public void Seconds_without_focus_do_not_count()
    {
        // The 20 seconds spent paused would be enough for four videos, yet the full running time
        // is still needed after the return.
        Watch();
        World.TellPaused(true);
        World.Run(20);
        World.TellPaused(false);
        World.Run(4.8);
        Assert.Equal(0, _paid);
        World.Run(0.3);
        Assert.Equal(1, _paid);
    }

    [Fact]
    public void An_interstitial_in_place_of_a_video_cannot_be_left_and_pays()
    {
        // The reward listener is added by hand because this path goes round Watch.
        QvAdsManager.Instance.AddRewardedListenner(() => _paid++);
        QvAdsManager.Instance.ShowInterstitialAds(LocationClickInterstitial.ClimbTower, isVideo: true);
        // Back is pressed at the very start; the overlay still standing at 4.8 seconds shows that
        // the key did not close it.
        Input.FeedKey(GameKey.Back, true);
        World.Run(4.8);
        Assert.NotNull(Overlay);
        World.Run(0.3);
        Assert.Equal(1, _paid);
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Without_advertisements_only_members_are_paid(bool isMember, int paid)
    {
        (((HouseAds)Outside.Services.Ads).IsOn, RoyaltyCache.IsSubscribedRoyaltyFire) = (false, isMember);
        // No time is run after this call, so the pay for a member, or the notice for anybody else,
        // has to come at once.
        Watch();
        Assert.Equal((paid, paid, !isMember), (_paid, _missions.Count, Notifier.Instance!.Showing));
    }

    /// <summary>
    /// The first row shows the interstitial and the others each change one thing that holds it
    /// back: the switch, membership, or ten already shown.
    /// </summary>
    [Theory]
    [InlineData(true, false, 0, true)]
    [InlineData(false, false, 0, false)]
    [InlineData(true, true, 0, false)]
    [InlineData(true, false, 10, false)]
    public void The_third_visit_home_after_a_minute_gets_an_interstitial(bool isOn, bool isMember, int shownBefore, bool shows)
    {
        (Gate.isShowInter, RoyaltyCache.IsSubscribedRoyaltyIce) = (isOn, isMember);
        WexoCacheGame.SetNumberShowIntertistialAd(shownBefore);
        World.Run(59.9);
        // This Pvp call does not bring the third visit forward: if it counted, the overlay would
        // already come with the second Home call and the null check would fail.
        Gate.ShowIntertistial(Screen.Pvp);
        World.Run(0.2);
        Gate.ShowIntertistial(Screen.Home);
        Gate.ShowIntertistial(Screen.Home);
        Assert.Null(Overlay);
        Gate.ShowIntertistial(Screen.Home);
        Assert.Equal(shows, Overlay != null);
    }

    [Fact]
    public void A_wild_tier_and_a_damaged_count_break_no_video()
    {
        // The stored JSON breaks off after its first key. The video must still pay, and the text
        // written afterwards must be whole again and end with entry 4.
        WexoCacheGame.SetIntertistalInDay("{\"1\":");
        (Gate.isShowInter, Gate.geoTier) = (true, 9);
        Watch();
        World.Run(5.1);
        Assert.Equal(1, _paid);
        Assert.EndsWith("""
            "4":{"Item1":1,"Item2":4}}
            """, WexoCacheGame.GetIntertistalInDay());
    }

    [Fact]
    public void A_service_that_pays_late_and_twice_pays_once_and_its_revenue_is_passed_on()
    {
        var service = new OddAds();
        Outside.Services.Ads = service;
        Watch();
        // Closing is told before paying, and both are told twice. The reward may therefore not
        // depend on the order, and repeats must change nothing.
        foreach (var what in (AdEvent[])[AdEvent.Impression, AdEvent.VideoClosed, AdEvent.VideoPaid, AdEvent.VideoPaid, AdEvent.VideoClosed])
            service.Tell(what);
        Assert.Equal((1, 1, "ads_box_gold"), (_paid, _closed, service.Placement));
        Assert.Equal(3, Outside.Services.Journal.Lines.Count(line => line.Contains(":0.17", StringComparison.Ordinal)));
        // The information text is read in groups of four fields: "A;0;x;" has an empty last field
        // and becomes Other, while the "C" of the second group becomes IronSource.
        Assert.Equal(["A;False;x;Other", "SupersonicAdMob;True;y;IronSource"], MediationInfo.GetAdsInformation()!.Select(network => $"{network}"));
        Errors.Clear();
    }

    [Fact]
    public void The_older_words_for_a_videos_end_pay_once_too()
    {
        Outside.Services.Ads = new OddAds();
        Watch();
        var ads = QvAdsManager.Instance;
        // These handlers are called directly, without the event of the service, and must guard
        // against repeats just as the newer path does.
        foreach (var told in (Action[])[ads.OnOlderVideoCompleted, ads.OnOlderVideoCompleted, ads.OnOlderVideoClosed, ads.OnOlderVideoClosed]) told();
        Assert.Equal((1, 1, 1), (_paid, _closed, _missions.Count(key => key == "watch_a_ads")));
        Errors.Clear();
    }

    [Fact]
    public void The_icon_makes_its_passes_and_a_group_that_is_not_there_never_ends()
    {
        var icon = Templates.Spawn("AdsIcon", PopupRoom.Instance!.Object).Need<IconAdsRoyalty>();
        World.Run(1.7);
        Assert.Equal("menu_vip", icon.sprite.Sprite);
        icon.loop = 2;
        // Both Play calls raise the same counter, so the expected 1 means that the two end
        // callbacks together ran once.
        icon.Play(0, delay: 0, () => _closed++);
        World.Run(0.3);
        icon.Play(2, delay: 0, () => _closed++);
        World.Run(3);
        Assert.Equal(("menu_video", 1), (icon.sprite.Sprite, _closed));
    }

    /// <summary>
    /// The band is the index of the highest bound reached, or -1 below the first: 0.17 passes 0.15
    /// but not 0.2 and gives 3. As a double, 0.06f is slightly less than 0.06, so a bare comparison
    /// with the bound would put the second row in band -1.
    /// </summary>
    [Theory]
    [InlineData(0.05f, -1)]
    [InlineData(0.06f, 0)]
    [InlineData(0.17f, 3)]
    [InlineData(0.25f, 4)]
    public void Revenue_falls_into_bands(float revenue, int band) => Assert.Equal(band, QvAdsManager.BandOf(revenue, [0.06, 0.08, 0.1, 0.15, 0.2]));

    [Fact]
    public void The_last_video_for_a_pack_closes_its_panel()
    {
        var panel = Templates.Spawn("WatchAdsBuyPack", PopupRoom.Instance!.Object).Need<WatchAdsBuyPack>();
        // Nine videos are already counted, so the one watched here is the tenth; it hides the
        // panel and sets the count back to 0.
        CacheGame.SetNumberWatchAdsToGetPack(9);
        panel.ButtonWatchAds();
        World.Run(5.5);
        Assert.Equal((false, 0, 4), (panel.Object.Active, CacheGame.GetNumberWatchAdsToGetPack(), CacheGame.GetRemainWatchAdsToGetPackToday()));
    }

    private void Watch()
    {
        QvAdsManager.Instance.AddClosedListenner(() => _closed++);
        this.ShowAds(() => _paid++, "Video_Top_Gold");
    }

    /// <summary>
    /// A service that does nothing by itself: it claims to have a video ready, notes the placement,
    /// and reports events just when a test calls Tell. Init throws, so the game also has to get by
    /// with a service that fails to start.
    /// </summary>
    private sealed class OddAds : IAdMediation
    {
        public event Action<AdEvent, AdInfo>? Happened;

        public string? Placement { get; private set; }
        public bool IsVideoReady => true;
        public bool IsInterstitialReady => false;
        public bool IsOfferWallReady => false;
        public string Information => "A;0;x;;SupersonicAdMob;1;y;C";

        public void Tell(AdEvent what) => Happened?.Invoke(what, new AdInfo("A", Revenue: 0.17));
        public void Init(string key, string? userId) => throw new InvalidOperationException("Broken");
        public void SetClientCallbacks(bool areOn) { }
        public void Diagnose() { }
        public void AskOfferWallCredits() { }
        public void SetConsent(bool isGiven) { }
        public void SetPaused(bool isPaused) { }
        public void LoadInterstitial() { }
        public void ShowInterstitial(bool replacesVideo) { }
        public void ShowVideo(string placement) => Placement = placement;
    }
}
