namespace Quorvel.Game.Sdk;

/// <summary>The sign on a button that shows a video: while none is ready the button is grey, and a tap says what brings the next.</summary>
public sealed class ClipSign : Behaviour
{
    /// <summary>Members watch it as well; elsewhere they are paid without.</summary>
    public bool IsForMembers;

    private IAdMediation? _ads;

    /// <summary>For a button that shows a video only at times, and else has another price beside the same sign.</summary>
    public static void Show(Picture sign, bool isVideo, bool isForMembers)
    {
        if (!isVideo && sign.Object.Get<ClipSign>() == null) return;
        var clip = sign.Object.GetOrAdd<ClipSign>();
        clip.Enabled = false;
        (clip.IsForMembers, clip.Enabled) = (isForMembers, isVideo);
    }

    protected override void OnEnable()
    {
        _ads = Outside.Services.Ads;
        _ads.Happened += OnAdEvent;
        Look();
    }

    protected override void OnDisable()
    {
        if (_ads != null) _ads.Happened -= OnAdEvent;
        // The button may go on without its sign, and ask for something else.
        Show(isReady: true);
    }

    private void OnAdEvent(AdEvent what, AdInfo info)
    {
        if (what is AdEvent.VideoClosed or AdEvent.InterstitialClosed or AdEvent.VideoAvailable) Look();
    }

    private void Look() => Show(QvAdsManager.Instance.HasOffer || (!IsForMembers && IsMember));

    private static bool IsMember => RoyaltyCache.IsSubscribedRoyaltyFire || OrrinCacheGame.IsAlreadyPurchasePremiumPack();

    private void Show(bool isReady)
    {
        if (Object.GetInParent<Button>() is { } button) button.Dull = !isReady;
    }
}
