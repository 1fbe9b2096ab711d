namespace Quorvel.Game.Flow;

/// <summary>The videos that levels and their results offer.</summary>
public static class LevelVideos
{
    public enum Place { Win, Lose, Revival, EndGame, Skip }

    /// <summary>Members of the royalty pay nothing for their first revival.</summary>
    public static bool RevivesForNothing => RoyaltyCache.IsSubscribedRoyaltyFire || RoyaltyCache.Runs(Membership.First);

    /// <summary>The server's switch for the place is on, and there is a line; else the player is told.</summary>
    public static bool IsOpen(RewardConfigManager.Where place) =>
        CachePvp.rewardConfigManager.isClaimEnable(place) && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action);

    public static void Waive(Action paid)
    {
        LevelCounters.Tell(1, "watch_a_ads");
        paid();
    }

    /// <summary>False, and the player is told, when there is none to show.</summary>
    public static bool Watch(Place place, Action paid, Action? closed = null)
    {
        var (video, interstitial) = LocationsOf(place);
        return QvAdsManager.Instance.Offer(video, interstitial, paid, closed, QvAdsManager.ShortRefusal);
    }

    private static (LocationClickVideo, LocationClickInterstitial) LocationsOf(Place place) => place switch
    {
        Place.Win => (LocationClickVideo.Video_X2GoldWin, LocationClickInterstitial.Video_X2GoldWin),
        Place.Lose => (LocationClickVideo.Video_X2GoldLose, LocationClickInterstitial.Video_X2GoldLose),
        Place.Revival => (LocationClickVideo.Video_Revival, LocationClickInterstitial.Video_Revival),
        Place.EndGame => (LocationClickVideo.Video_RandomEndgame, LocationClickInterstitial.Video_RandomEndgame),
        _ => (LocationClickVideo.AdsSkip, LocationClickInterstitial.Video_X2GoldWin),
    };
}
