/*
 * Turns the mediation's events into pay, close calls, mission counts and offers of valuable
 * videos. TakeListeners moves the waiting callbacks into a Showing, which the showing methods keep
 * in _showing; OnAdEvent then leads to Pay and OnClosed, whose flags let each callback run once. A
 * video that becomes available goes to CheckHighValue instead, which may have the home screen
 * offer it.
 */
using Simple;

namespace Quorvel.Game.Sdk;

public sealed partial class QvAdsManager
{
    private const float SecondsBetweenHighValues = 120;
    private const int LevelOfHighValues = 4;

    /// <summary>The last showing that somebody may be paid for. It outlives its close, since some services pay late.</summary>
    private Showing? _showing;

    /// <summary>Seconds until a video may count as a valuable one.</summary>
    public float timeMinShow { get; private set; } = 60;

    /// <summary>
    /// Set by CheckHighValue together with indexReward; CountRevenue clears both once an impression
    /// reports its revenue.
    /// </summary>
    public bool haveHighAdsValue { get; private set; }

    /// <summary>How valuable the waiting video is; -1 for none.</summary>
    public int indexReward { get; private set; } = -1;

    /// <summary>Which of the rising bounds a revenue has reached; -1 below the first, and where there is only one.</summary>
    public static int BandOf(float revenue, IReadOnlyList<double> bounds) => bounds.Count < 2 ? -1 : bounds.Count(bound => revenue >= (float)bound) - 1;

    public static void OnOfferWallClosed()
    {
        if (CachePvp.isConnectServer) SCOfferWallReward.Ask();
    }

    /// <summary>
    /// Empties both slots, so that the callbacks serve one showing and the next request starts with
    /// none. An interstitial in a video's place passes false, which makes its close the moment of
    /// pay.
    /// </summary>
    private Showing TakeListeners(bool isVideo)
    {
        var showing = new Showing(isVideo, VideoRewardedEvent) { Closed = VideoClosedEvent };
        (VideoRewardedEvent, VideoClosedEvent) = (null, null);
        return showing;
    }

    private void OnAdEvent(AdEvent what, AdInfo ad)
    {
        switch (what)
        {
            case AdEvent.VideoPaid: OnVideoPaid(); break;
            case AdEvent.VideoClosed: OnVideoClosed(); break;
            case AdEvent.InterstitialClosed: OnInterstitialClosed(); break;
            case AdEvent.VideoFailed or AdEvent.InterstitialFailed: OnClosed(); break;
            case AdEvent.InterstitialLoadFailed: ReLoadloadInter(); break;
            case AdEvent.VideoAvailable: CheckHighValue(ad); break;
            case AdEvent.Impression:
                if (ad.Revenue is { } revenue) CountRevenue(ad, revenue);
                break;
            default: Log.Info($"Advertisement of {ad.Network}: {what}"); break;
        }
        // Sent after the handlers, so that buttons which ask Clips again see the state they left.
        if (what is AdEvent.VideoClosed or AdEvent.InterstitialClosed or AdEvent.VideoAvailable) Messages.Send(Clips.Changed);
    }

    private void OnVideoPaid()
    {
        // A closed video still passes, as pay may follow the close; a second pay event, or one
        // without a video showing, stops here.
        if (_showing is not { IsVideo: true, IsPaid: false } showing) return;
        Pay(showing);
        LogServerManager.UpdateLogAds(AdsStatus.Success);
        YarroUtils.AdsAppsFlyerCompleteEventTracking(YarroUtils.ad_type_video);
    }

    private void OnVideoClosed()
    {
        YarroUtils.AdsAppsFlyerOpenEventTracking(YarroUtils.ad_type_video);
        OnClosed();
    }

    private void OnInterstitialClosed()
    {
        ReLoadloadInter();
        if (_showing is { IsVideo: false, IsPaid: false, IsClosed: false } showing) Pay(showing);
        else if (_showing == null) CountMissions();
        YarroUtils.AdsAppsFlyerOpenEventTracking(YarroUtils.ad_type_inter);
        OnClosed();
    }

    private void OnClosed()
    {
        // A repeated close, or a failure after the close, finds the flag set and tells nobody
        // twice.
        if (_showing is not { IsClosed: false } showing) return;
        showing.IsClosed = true;
        if (showing is { IsVideo: true, IsPaid: false }) LogServerManager.UpdateLogAds(AdsStatus.Fail);
        Outside.Try(showing.Closed);
    }

    private static void Pay(Showing showing)
    {
        // Marked before the callback runs, so that another pay event meanwhile cannot pay again.
        showing.IsPaid = true;
        Outside.Try(showing.Rewarded);
        CountMissions();
    }

    private static void CountMissions()
    {
        CountMission("watch_a_ads");
        CountMission("watch_a_ads_event");
    }

    internal static void CountMission(string key) =>
        Center.Instance.GetOrCreate<Quest>()!.Add(key, 1, Why_SourceSink.Event_InGame, Where_SourceSink.EndGame, "");

    private void CheckHighValue(AdInfo ad)
    {
        Log.Info($"A video is ready; revenue {ad.Revenue}, in all {ad.LifetimeRevenue}");
        var config = RemoteConfigManager.Config;
        // Needs a known revenue, a wait that has run out and a count still below the configured
        // limit.
        if (ad.Revenue is not { } revenue || timeMinShow > 0 || WexoCacheGame.GetTimeWatchAdsHighValue() >= config.timeHighAdValue) return;
        if (!LoadingSceneManager.isHomeActive || HomeUIManager.Instance == null || CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) < LevelOfHighValues)
            return;
        // No bounds means no offer. With a single bound the offer is still made, but BandOf gives
        // -1.
        if (config.rangeAdValue is not { Count: > 0 } bounds) return;
        (timeMinShow, haveHighAdsValue, indexReward) = (SecondsBetweenHighValues, true, BandOf((float)revenue, bounds));
        // With bounds 1, 2 and 5, a revenue of 3 reaches two of them and gives index 1; below 1 it
        // gives -1.
        HomeUIManager.Instance.OfferHighValueVideo(indexReward);
    }

    /// <summary>
    /// The two flags are independent, because a showing may be paid before or after it closes.
    /// </summary>
    private sealed record Showing(bool IsVideo, Action? Rewarded)
    {
        public Action? Closed { get; init; }

        public bool IsPaid { get; set; }

        public bool IsClosed { get; set; }
    }
}
