namespace Quorvel.Game.Sdk;

/// <summary>A service that has advertisements to show. Its events come on the game's own thread.</summary>
public interface IAdMediation
{
    event Action<AdEvent, AdInfo>? Happened;

    bool IsVideoReady { get; }

    bool IsInterstitialReady { get; }

    bool IsOfferWallReady { get; }

    /// <summary>Name, state and id of each network, all parted by semicolons.</summary>
    string? Information { get; }

    void Init(string key, string? userId);

    /// <summary>Whether it tells the game of rewards, and not only its own server.</summary>
    void SetClientCallbacks(bool areOn);

    /// <summary>Has it check its own set-up and write what its networks do.</summary>
    void Diagnose();

    /// <summary>What its own offer wall owes is paid through the game's server.</summary>
    void AskOfferWallCredits();

    void SetConsent(bool isGiven);

    void SetPaused(bool isPaused);

    void LoadInterstitial();

    void ShowInterstitial(bool replacesVideo);

    void ShowVideo(string placement);
}

public enum AdEvent
{
    VideoAvailable, VideoOpened, VideoClicked, VideoPaid, VideoClosed, VideoFailed,
    InterstitialShown, InterstitialClicked, InterstitialClosed, InterstitialFailed, InterstitialLoadFailed,
    Impression,
}

/// <summary>Who supplied an advertisement, and what it brings in US dollars where that is known.</summary>
public sealed record AdInfo(string Network, string Unit = "", string Instance = "", double? Revenue = null, double? LifetimeRevenue = null);
