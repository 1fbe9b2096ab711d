namespace Quorvel.Game.Sdk;

// For services that run out of videos: an interstitial in a video's place, and the pause after each.
public sealed partial class QvAdsManager
{
    /// <summary>In a video's place it pays when it closes.</summary>
    public void ShowInterstitialAds(LocationClickInterstitial location, bool isVideo)
    {
        IntertistialAdManager.Instance.CheckCancelShow();
        var showing = isVideo ? TakeListeners(isVideo: false) : null;
        if (!(isVideo ? Rules.isReplaceVideoByInter : IsPlainOneDue() && readyShowInterAgain) || !IsLoadedElseLoad()) return;
        locationShowInterstitial = $"{location}";
        if (!isVideo) WaitForShowInterAgain();
        ShowInterstitial(showing);
    }

    private bool IsPlainOneDue() => CacheGame.GetMaxLevel3Difficult() > levelStartShowInter && isRationShowInterAds();

    private static bool isRationShowInterAds() => Rng.Play.Range(1, 101) <= Rules.intertitiRatio;

    private void WaitForShowInterAgain()
    {
        Stop(_coolDown);
        readyShowInterAgain = false;
        _coolDown = Delay(Math.Max(0, Rules.intertitialCountDown), () =>
        {
            readyShowInterAgain = true;
            ReLoadloadInter();
        }, Clock.Real);
    }
}
