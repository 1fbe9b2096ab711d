/*
 * Lets the player earn a pack by watching rewarded videos, and draws how far he has come. A click
 * checks today's remaining chances and whether a video is available, then hands Pay to the ads
 * manager. Pay stores the new numbers in CacheGame, and ShowData reads them back from there, so
 * the panel keeps no count of its own. The stored count takes no pack type: the type goes out only
 * with the message.
 */
namespace Quorvel.Game.Sdk;

/// <summary>A panel on which a pack is earned by watching videos, a few a day.</summary>
public sealed class WatchAdsBuyPack : Behaviour
{
    private const float SecondsToPayout = 0.38f;

    public TypePackWatchAds typePackWatchAds;
    public int numWatchAdsNeed = 10;
    public TweenScale scalePopupScript = null!;
    public Picture sBtnAds = null!;
    public SceneObject packObj = null!;
    public Label lFillBar = null!, lRemainToday = null!;
    public ProgressBar sFillBar = null!;

    public enum TypePackWatchAds { StarterPack = 0, PremiumPack = 1, VipPack = 2 }

    protected override void OnEnable()
    {
        // A moment later, when home has given the new day's chances.
        Listen(SecondTicker.NewDay, _ => Delay(1, ShowData, Clock.Real));
        ShowData();
    }

    protected override void OnStart() => scalePopupScript.Enabled = true;

    public void ButtonWatchAds()
    {
        var ads = QvAdsManager.Instance;
        if (CacheGame.GetRemainWatchAdsToGetPackToday() < 1) Notifier.Tell(ScriptLocalization.notifi_videoads_tomorrow, clickSuccess: false, showTime: 1.6f);
        else if (!ads.isRewardedVideoAvailable()) Notifier.Tell(ScriptLocalization.notifi_ads_not_available, clickSuccess: false, showTime: 1.5f);
        else
        {
            ads.AddRewardedListenner(Pay);
            ads.AddClosedListenner(null);
            ads.ShowRewardedAds(LocationClickVideo.General);
        }
    }

    /// <summary>Counted at once, whatever becomes of the panel; shown a moment later.</summary>
    private void Pay()
    {
        var watched = CacheGame.GetNumberWatchAdsToGetPack() + 1;
        // With 10 needed and 9 stored, watched is 10: the pack is earned and 0 is stored. With 3
        // stored, 4 is stored.
        var isEarned = watched >= numWatchAdsNeed;
        Prefs.Together(() =>
        {
            CacheGame.SetNumberWatchAdsToGetPack(isEarned ? 0 : watched);
            CacheGame.SetRemainWatchAdsToGetPackToday(CacheGame.GetRemainWatchAdsToGetPackToday() - 1);
        });
        // The stored count may already be back at 0 here, so the callback goes by the captured
        // isEarned. The message follows each paid video, earned or not, and also when the panel is
        // gone.
        Chain.StartLasting().Wait(SecondsToPayout, Clock.Real).Call(() =>
        {
            if (this.Alive())
            {
                ShowData();
                if (isEarned) Object.Active = false;
            }
            Messages.Send(MessageID.ON_WATCH_ADS_BUY_PACK, typePackWatchAds);
        });
    }

    private void ShowData()
    {
        var (watched, left) = (CacheGame.GetNumberWatchAdsToGetPack(), CacheGame.GetRemainWatchAdsToGetPackToday());
        lFillBar.Text = $"{watched}/{numWatchAdsNeed}";
        // The cast keeps the fraction: 3 of 10 gives 0.3, where whole numbers would give 0.
        sFillBar.Value = (float)watched / numWatchAdsNeed;
        lRemainToday.Text = ScriptLocalization.pack_videos_today.Replace("%{number}", $"{left}");
        sBtnAds.Sprite = left < 1 ? "btn_free_d" : "btn_video_ads";
    }
}
