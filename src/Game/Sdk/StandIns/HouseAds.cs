namespace Quorvel.Game.Sdk;

/// <summary>
/// Stands in for advertisements: clips that tell the player what helps him next. Nobody earns from them.
/// Each flight that was won makes one ready, so that flying pays more than watching.
/// </summary>
public sealed class HouseAds : IAdMediation
{
    public const float VideoSeconds = 5;

    /// <summary>So many wait at most; a new player finds them there.</summary>
    public const int MostWaiting = 2;

    private const float InterstitialSeconds = 3;
    private const string WaitingKey = "HouseClips";

    private static readonly string? Setting = StandInSetting.Of("QUORVEL_ADS");
    private static readonly AdInfo House = new("House");

    /// <summary>A waiting clip counts as a valuable one, so that the bundle for those is offered. What was shown has brought nothing.</summary>
    private static readonly AdInfo Ready = House with { Revenue = 0.1 };

    private bool _isShowing;
    private int _shown;

    public event Action<AdEvent, AdInfo>? Happened;

    /// <summary>Off: there is never anything to show.</summary>
    public bool IsOn { get; set; } = Setting != "none";

    /// <summary>For looking around: one is always ready.</summary>
    public bool IsFree { get; set; } = Setting == "free";

    public static int Waiting { get => Prefs.GetSecureInt(WaitingKey, MostWaiting); private set => Prefs.SetSecureInt(WaitingKey, value); }

    /// <summary>What the player said about statistics; none while nobody asked. Our clips are the same for all.</summary>
    public bool? Consent { get; private set; }

    public bool IsVideoReady => IsOn && !_isShowing && (IsFree || Waiting > 0);

    /// <summary>It may take a video's place, and would pay like one.</summary>
    public bool IsInterstitialReady => IsVideoReady;

    public bool IsOfferWallReady => false;

    public string Information => "House;1;house";

    /// <summary>For a flight that was won.</summary>
    public static void EarnClip()
    {
        Waiting = Math.Min(MostWaiting, Waiting + 1);
        Messages.Send(Clips.Changed);
    }

    public void Init(string key, string? userId) => World.Post(TellReady);

    /// <summary>There is no server behind our clips: the game is always told.</summary>
    public void SetClientCallbacks(bool areOn) { }

    public void Diagnose() => Log.Info($"House clips: {(IsOn ? string.Join(", ", HouseClip.All) : "switched off")}");

    /// <summary>The clips have no wall of their own, so nothing is ever owed.</summary>
    public void AskOfferWallCredits() { }

    public void SetConsent(bool isGiven) => Consent = isGiven;

    /// <summary>The overlay hears that for itself.</summary>
    public void SetPaused(bool isPaused) { }

    /// <summary>Our clips are always there.</summary>
    public void LoadInterstitial() { }

    public void ShowInterstitial(bool replacesVideo)
    {
        if (!IsInterstitialReady) Tell(AdEvent.InterstitialFailed);
        else Play(replacesVideo ? VideoSeconds : InterstitialSeconds, canLeave: !replacesVideo, pays: replacesVideo, AdEvent.InterstitialShown,
            _ => Tell(AdEvent.InterstitialClosed));
    }

    public void ShowVideo(string placement)
    {
        if (!IsVideoReady) Tell(AdEvent.VideoFailed);
        else Play(VideoSeconds, canLeave: true, pays: true, AdEvent.VideoOpened, EndVideo);
    }

    private void EndVideo(bool isWatched)
    {
        if (isWatched) Tell(AdEvent.VideoPaid);
        Tell(AdEvent.VideoClosed);
    }

    private void Play(float seconds, bool canLeave, bool pays, AdEvent opened, Action<bool> ended)
    {
        AdOverlay.Play(ClipTopic.Next(_shown++), seconds, canLeave, pays, isWatched =>
        {
            _isShowing = false;
            Prefs.Together(() =>
            {
                // Whoever leaves early keeps the clip.
                if (isWatched && pays && !IsFree) Waiting--;
                ended(isWatched);
            });
            TellReady();
        });
        _isShowing = true;
        Tell(opened);
        Tell(AdEvent.Impression);
    }

    private void TellReady()
    {
        if (IsVideoReady) Happened?.Invoke(AdEvent.VideoAvailable, Ready);
    }

    private void Tell(AdEvent what) => Happened?.Invoke(what, House);
}
