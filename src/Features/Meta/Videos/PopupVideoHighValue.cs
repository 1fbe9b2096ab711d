/*
 * Offers a single video for gems, cards and energy together. The tier arrives through Take or
 * SetDataReward, which must run before showing, as it fills the slots and frees the button. The
 * same tier is used again when the video ends, so the player is paid what was shown.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>One video for a whole bundle; the more the video is worth, the larger the bundle.</summary>
public sealed class PopupVideoHighValue : BasePopup<PopupVideoHighValue>, ICastReward, ITakesData
{
    private static readonly (int Gems, int Cards, int Energy)[] listRewardInfo = [(5, 5, 500), (8, 10, 800), (10, 15, 1000), (12, 20, 2000), (15, 25, 5000)];

    public UIItemAdapter[] listItemReward = [];

    private int _indexData;
    /// <summary>
    /// Holds back further presses once a video was accepted; a new tier clears it.
    /// </summary>
    private bool _isClickVideoAds;

    private RewardInfo[] Bundle
    {
        get
        {
            // Tiers outside the table use its nearest end: -1 gives 5 gems, 5 cards and 500
            // energy, while 9 gives 15, 25 and 5000.
            var (gems, cards, energy) = listRewardInfo[Math.Clamp(_indexData, 0, listRewardInfo.Length - 1)];
            return [new(ItemTypeEnum.Gem, gems), new(ItemTypeEnum.BoxCard1, cards), new(ItemTypeEnum.Energy, energy)];
        }
    }

    /// <summary>How valuable the video is.</summary>
    public bool Take(object? data)
    {
        // Null or anything but an int is turned down and leaves the tier as it was.
        if (data is not int tier) return false;
        SetDataReward(tier);
        return true;
    }

    public PopupVideoHighValue SetDataReward(int tier)
    {
        (_indexData, _isClickVideoAds) = (tier, false);
        // Zip stops at the shorter side, so slots beyond the three rewards are not touched.
        foreach (var (slot, reward) in listItemReward.Zip(Bundle)) slot.Create(reward).Active = true;
        return this;
    }

    public void ButtonVideoAds()
    {
        if (_isClickVideoAds || !NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action)) return;
        // Keeps the result of the offer, so the button still works if no video could be started.
        _isClickVideoAds = QvAdsManager.Instance.Offer(LocationClickVideo.AdsHighValue, LocationClickInterstitial.AdsHighValue, CallBackFinishVideoAds,
            CallBackClosedVideoAds, QvAdsManager.ShortRefusal);
    }

    /// <summary>It pays also when the offer has been closed meanwhile.</summary>
    public void CallBackFinishVideoAds()
    {
        WexoCacheGame.SetTimeWatchAdsHighValue(WexoCacheGame.GetTimeWatchAdsHighValue() + 1);
        if (PopupStack.IsTopType(this)) this.ClaimManyRewardReplace(Bundle, Why_SourceSink.AdsHighValue, Where_SourceSink.Home);
        else this.ClaimManyReward(Bundle, Why_SourceSink.AdsHighValue, Where_SourceSink.Home);
    }

    public void CallBackClosedVideoAds()
    {
        // Goes back only while this popup is on top, so that a reward popup lying over it is not
        // closed instead.
        if (PopupStageManager.isTop(PopupUIStage)) OnClickBtnBack();
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 1));
    }

    public override IEnumerator OnHidePopup()
    {
        yield return base.OnHidePopup();
        // A popup that is still in the stack can come back, so its slots are kept; they are
        // emptied only once it has left.
        if (IsInStack) yield break;
        foreach (var slot in listItemReward) slot.DisposeAndDeActive();
    }
}
