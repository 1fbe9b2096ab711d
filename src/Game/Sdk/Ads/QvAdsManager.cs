/*
 * Picks, shows and loads advertisements through the mediation that Outside.Services supplies.
 * Offer is the way in for a button: it stores the callbacks, then shows a video or, failing that,
 * an interstitial in its place. The showing methods move those callbacks into _showing before they
 * call the mediation, and its events come back through OnAdEvent, which pays and closes that
 * showing. Interstitials have two brakes in real time: one between loads, and one before the next
 * plain interstitial.
 */
using MorvaneGame.Tools;

namespace Quorvel.Game.Sdk;

/// <summary>Shows videos and interstitials. A video, or the interstitial in its place, pays whoever asked for it, once.</summary>
public sealed partial class QvAdsManager : PersistentSingleton<QvAdsManager>
{
    /// <summary>How long levels, calendars and the great bundle say that there is no video; all others a little longer.</summary>
    public const float ShortRefusal = 1.3f;

    private const float SecondsBetweenLoads = 5;
    private const float SecondsOfRefusal = 1.5f;
    private const int ManyVideosADay = 20;

    public string IRON_KEY_ANDROID = "";
    public string IRON_KEY_IOS = "";

    /// <summary>Plain interstitials come only above this level.</summary>
    public int levelStartShowInter = 1;

    private IAdMediation _mediation = null!;
    /// <summary>
    /// One slot each, so a later listener replaces an earlier one; TakeListeners empties both when
    /// a showing begins.
    /// </summary>
    private Action? VideoRewardedEvent, VideoClosedEvent;
    private Routine? _coolDown;

    public string locationShowInterstitial { get; private set; } = "";

    public string locationShowRewarded { get; private set; } = "";

    /// <summary>
    /// False for five real seconds after a load request; ReloadInterstitial drops requests made
    /// meanwhile.
    /// </summary>
    public bool readyReloadInterAgain { get; private set; } = true;

    /// <summary>
    /// False while the pause set by WaitForShowInterAgain runs; it holds back plain interstitials
    /// and the loads asked for by ReLoadloadInter.
    /// </summary>
    public bool readyShowInterAgain { get; private set; } = true;

    private static SCClientConfig Rules => CachePvp.sCClientConfig;

    protected override void OnWake()
    {
        base.OnWake();
        // Must come before the check of _enabled, because the availability methods read it without
        // asking whether advertisements are on.
        _mediation = Outside.Services.Ads;
        if (!_enabled) return;
        // An empty player code is passed on as null, not as an empty id.
        var user = CachePvp.Code.Length > 0 ? CachePvp.Code : null;
        Outside.Try(() => _mediation.SetClientCallbacks(true));
        Outside.Try(() => _mediation.Init(IRON_KEY_ANDROID, user));
        Outside.Try(() => Outside.Services.AdQuality.Init(IRON_KEY_ANDROID, user, error => Log.Info("Ad quality: " + (error ?? "ready"))));
        Outside.Try(_mediation.Diagnose);
        Outside.Try(() => _mediation.SetClientCallbacks(false));
        ReLoadloadInter();
    }

    protected override void OnEnable()
    {
        if (!_enabled) return;
        // Taken off again in OnDisable under the same condition; without that, enabling twice
        // would handle each event twice.
        _mediation.Happened += OnAdEvent;
        World.Paused += _mediation.SetPaused;
    }

    protected override void OnStart() => QuorvelMain.Init();

    protected override void OnUpdate()
    {
        // Stops at or just below 0, which is why CheckHighValue tests for more than 0.
        if (timeMinShow > 0) timeMinShow -= Time.Delta;
    }

    protected override void OnDisable()
    {
        if (!_enabled) return;
        _mediation.Happened -= OnAdEvent;
        World.Paused -= _mediation.SetPaused;
    }

    public bool isRewardedVideoAvailable() => _mediation.IsVideoReady;

    public bool IsInterstitialAvailable() => _mediation.IsInterstitialReady;

    /// <summary>There is a video, or something that may take its place.</summary>
    public bool HasOffer => isRewardedVideoAvailable() || (Rules.isReplaceVideoByInter && IsInterstitialAvailable());

    /// <summary>Who is paid for the next video; there is only one.</summary>
    public void AddRewardedListenner(Action? callback) => VideoRewardedEvent = callback;

    /// <summary>Who is told when the next video has ended, paid or not.</summary>
    public void AddClosedListenner(Action? callback) => VideoClosedEvent = callback;

    /// <summary>
    /// A video, or an interstitial in its place where the server allows that. False when there is neither; then the caller tells the player, or else a toast
    /// does.
    /// </summary>
    public bool Offer(LocationClickVideo video, LocationClickInterstitial inItsPlace, Action paid, Action? closed = null,
        float secondsOfRefusal = SecondsOfRefusal, Action? refuse = null)
    {
        if (!HasOffer)
        {
            // Asks for an interstitial now, so that a later tap may find one where it can replace
            // a video.
            ReloadInterstitial();
            if (refuse != null) refuse();
            else Notifier.Tell(ScriptLocalization.notifi_ads_not_available, clickSuccess: false, secondsOfRefusal);
            return false;
        }
        // The listeners must be in place before either show method runs, since that is where they
        // are taken.
        AddRewardedListenner(paid);
        // Without a closed callback, one set earlier through AddClosedListenner stays and is told
        // of this showing.
        if (closed != null) AddClosedListenner(closed);
        if (isRewardedVideoAvailable()) ShowRewardedAds(video);
        else ShowInterstitialAds(inItsPlace, isVideo: true);
        return true;
    }

    public void ShowRewardedAds(LocationClickVideo location)
    {
        IntertistialAdManager.Instance.CheckCancelShow();
        locationShowRewarded = $"{location}";
        LogServerManager.LogAds(AdsType.RewardedVideo, locationShowRewarded);
        CountVideoOfToday();
        // Set before the mediation is called, so that its events find this showing and its
        // callbacks.
        _showing = TakeListeners(isVideo: true);
        // When the call fails no close event can be counted on, so OnClosed logs the failure and
        // tells the closed listener here.
        if (!Outside.Try(() => _mediation.ShowVideo(ConvertPlacement(location)))) OnClosed();
        // Where interstitials do not stand in for videos, a video also starts the pause before the
        // next plain one.
        if (!Rules.isReplaceVideoByInter) WaitForShowInterAgain();
    }

    /// <summary>For the gate, which has rules of its own. It pays nobody, yet counts for the missions.</summary>
    public void ShowIntertistialAd()
    {
        // Passing null leaves no showing to pay, and OnInterstitialClosed then counts the missions
        // alone.
        if (IsLoadedElseLoad()) ShowInterstitial(null);
    }

    public void ReloadInterstitial()
    {
        if (!readyReloadInterAgain) return;
        // Lowered before the load, so that a failure event which leads back here cannot ask again
        // at once.
        readyReloadInterAgain = false;
        Delay(SecondsBetweenLoads, () => readyReloadInterAgain = true, Clock.Real);
        Outside.Try(_mediation.LoadInterstitial);
    }

    /// <summary>
    /// The arms are tried from the top, so places inside the event range that have their own name,
    /// such as Suprise_Pack_Daily, must stand above it. AdsHighValue, Test and others without an
    /// arm go out under their enum name.
    /// </summary>
    public static string ConvertPlacement(LocationClickVideo location) => location switch
    {
        LocationClickVideo.Video_Top_Gold => "ads_box_gold",
        LocationClickVideo.Video_Top_Gem => "ads_box_gem",
        LocationClickVideo.Video_Top_Card => "ads_box_card",
        LocationClickVideo.Video_Top_Energy => "ads_box_energy",
        LocationClickVideo.Video_Top_Random => "ads_box_random",
        LocationClickVideo.Video_LuckyWheel => "ads_lucky_wheel",
        LocationClickVideo.Video_X2GoldWin => "ads_endgame_win",
        LocationClickVideo.Video_X2GoldLose => "ads_endgame_lose",
        LocationClickVideo.Video_RandomEndgame => "ads_endgame_random",
        LocationClickVideo.Video_Revival => "ads_revival",
        LocationClickVideo.Video_LuckyBox => "ads_golden_chest",
        LocationClickVideo.Video_30DaysLogin or LocationClickVideo.Video_7_Days_Login => "ads_login",
        LocationClickVideo.Video_Endless_Quest => "ads_endless_quest",
        LocationClickVideo.Video_Daily_Pack => "ads_daily_pack",
        LocationClickVideo.Video_Unlock_Aircraft => "ads_unlock_aircraft",
        LocationClickVideo.Video_Unlock_Wing => "ads_unlock_wing",
        LocationClickVideo.Video_Unlock_Drone => "ads_unlock_drone",
        LocationClickVideo.Suprise_Pack_Daily => "ads_suprise_daily",
        LocationClickVideo.Suprise_Pack_Weekly => "ads_suprise_weekly",
        LocationClickVideo.Suprise_Pack_Monthly => "ads_suprise_monthly",
        LocationClickVideo.Event7DaysPack => "ads_7days",
        LocationClickVideo.BoxAdsInGame => "ads_level_lucky_box",
        LocationClickVideo.AdsSkip => "ads_skip",
        >= LocationClickVideo.SummerPack and <= LocationClickVideo.BlackFridayPack and not LocationClickVideo.AdsHighValue => "ads_event",
        _ => $"{location}",
    };

    /// <summary>
    /// A null means a plain interstitial; otherwise it holds the callbacks of the video that this
    /// one replaces, and the mediation is told so.
    /// </summary>
    private void ShowInterstitial(Showing? replaced)
    {
        _showing = replaced;
        LogServerManager.LogAds(AdsType.Interstitial, locationShowInterstitial);
        if (!Outside.Try(() => _mediation.ShowInterstitial(replaced != null))) OnClosed();
    }

    /// <summary>
    /// A load started here serves a later request: the current one gets false and shows nothing.
    /// </summary>
    private bool IsLoadedElseLoad()
    {
        if (IsInterstitialAvailable()) return true;
        ReloadInterstitial();
        return false;
    }

    private void ReLoadloadInter()
    {
        // Where interstitials replace videos, one is requested even if another is ready. Otherwise
        // none may be ready and a plain one must be due, which includes a fresh random draw at
        // each call, so the same state may load one time and not the next.
        if (readyShowInterAgain && (Rules.isReplaceVideoByInter || (!IsInterstitialAvailable() && IsPlainOneDue()))) ReloadInterstitial();
    }

    private static void CountVideoOfToday()
    {
        var count = QuorvelFirebaseLogger.Load("Watch20AdsPerDay") + 1;
        QuorvelFirebaseLogger.Save("Watch20AdsPerDay", count);
        // With 19 stored, this video makes 20 and is reported; further ones are reported too, each
        // with its own count.
        if (count >= ManyVideosADay) QuorvelFirebaseLogger.Watch20AdsPerDay(count);
    }
}
