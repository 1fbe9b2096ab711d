namespace Quorvel.Game.Core;

/// <summary>Whoever has a button that pays for a video.</summary>
public interface IShowAds;

public static partial class PelloGeneralExtension
{
    /// <summary>The gate before such a button: members are paid at once, everybody else after the video.</summary>
    public static void ShowAds(this IShowAds? context, Action CallBackFinishVideoAds, string where, Action? refuse = null)
    {
        if (!Clips.AreWaived)
        {
            context.ShowAdsForce(CallBackFinishVideoAds, where, refuse: refuse);
            return;
        }
        QvAdsManager.CountMission("watch_a_ads");
        CallBackFinishVideoAds();
    }

    /// <summary>
    /// A video, else an interstitial in its place, else a word that there is none. The tween that called for attention ends with the showing.
    /// </summary>
    public static void ShowAdsForce(this IShowAds? context, Action CallBackFinishVideoAds, string where, Tween? tween = null, Action? refuse = null)
    {
        var ads = QvAdsManager.Instance;
        var hasVideo = ads.isRewardedVideoAvailable();
        Log.Info($"============= Call Show Ads ========== QvAdsManager.Instance.isRewardedVideoAvailable() : {hasVideo}");
        if (!hasVideo)
            Log.Info($"============= Call Show Interstitial ========== QvAdsManager.Instance.IsInterstitialAvailable() : {ads.IsInterstitialAvailable()}");
        var video = Enum.TryParse<LocationClickVideo>(where, out var place) ? place : LocationClickVideo.General;
        var inItsPlace = Enum.TryParse<LocationClickInterstitial>(where, out var other) ? other : LocationClickInterstitial.General;
        if (ads.Offer(video, inItsPlace, CallBackFinishVideoAds, refuse: refuse)) tween?.Kill();
    }
}
