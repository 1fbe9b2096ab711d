using System.Collections;

namespace Quorvel.Game.Flow;

/// <summary>What the win and the lose popup share. They only show: all but the video's gold is saved before they open.</summary>
public abstract class ResultPopup<T> : BasePopup<T> where T : ResultPopup<T>
{
    private const float SecondsToGifts = 0.15f;
    private const int FirstLevelOfLuck = 3;

    public ResultSheet sheet = null!;
    public NamedAnimations skeletonAnimation = null!;

    /// <summary>Rewards that get a popup of their own, once this one stands.</summary>
    private readonly List<IReward> _presents = [];

    private IReward? _boxed;
    private bool _isLeft, _hasToldShown;
    private double _began;

    public GoldVideo? Video { get; private set; }

    protected static MainScene Session => MainScene.Instance!;

    /// <summary>Nothing moves, and no way out has been taken.</summary>
    protected static bool CanAct => !PopupStageManager.isWaiting && !Session.IsLeaving;

    protected abstract RewardConfigManager.Where VideoSwitch { get; }

    protected abstract LevelVideos.Place VideoPlace { get; }

    /// <summary>Lucky draws that were paid today.</summary>
    protected abstract int LuckyDraws { get; set; }

    /// <summary>False where the player may have as many as he draws.</summary>
    protected virtual bool CountsLuckyDraws => true;

    protected virtual float Darkness => DimAlpha;

    /// <summary>The stars stand and the takings are counted: only then gifts may cover them.</summary>
    protected abstract bool IsSeen { get; }

    protected double SecondsShown => Time.RealNow - _began;

    /// <summary>Whether the player's gold, gems and energy stand above it.</summary>
    protected virtual bool ShowsPurse => true;

    protected override void OnWake()
    {
        base.OnWake();
        skeletonAnimation.Completed += OnSpineAnimationComplete;
    }

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, Darkness, OnTapBeside));
        if (ShowsPurse) InGameUIManager.Instance?.currencyBarInGame?.Object.Active = true;
        _ = Run(AwaitSeen());
    }

    /// <summary>By way of the preparation.</summary>
    public void ButtonReplay()
    {
        if (CanAct && !MeetsOffers(ButtonReplay)) Session.Leave(rules => rules.Restart());
    }

    public void BackListLevel()
    {
        if (!CanAct || GameContext.inSceneTutorial || MeetsOffers(BackListLevel)) return;
        SoundManager.PlayClickButton();
        Session.Leave(rules => rules.GoHome());
    }

    public override void OnClickBtnBack() => BackListLevel();

    public void ButtonVideoAds()
    {
        if (!CanAct || Video is not { IsPaid: false } || !LevelVideos.IsOpen(VideoSwitch)) return;
        if (Clips.AreWaived) LevelVideos.Waive(CallBackFinishVideoAds);
        else _ = LevelVideos.Watch(VideoPlace, CallBackFinishVideoAds, CallBackClosedVideoAds);
    }

    /// <summary>A video that was broken off leaves the offer standing.</summary>
    public virtual void CallBackClosedVideoAds() { }

    public void CallBackFinishVideoAds()
    {
        Log.Info("Call back ads");
        if (Video is not { } video || !video.Pay(Why_SourceSink.Campaign_RewardADS, Where_SourceSink.EndGame, $"{LevelTexts.RewardDetail}, x{video.Times}"))
            return;
        if (Object.Alive()) sheet.ShowPaid(video);
    }

    /// <summary>Opens the anniversary's box, if the level gave one.</summary>
    public void ShowDataBoxEventAnni() => (_boxed, Session.BoxedGift, Session.isHaveBoxEvent) = (Session.BoxedGift, null, false);

    protected abstract void OnSpineAnimationComplete(string animation);

    /// <summary>Questions and offers wait until the player leaves, or they would cover his takings. He goes his way when they are closed.</summary>
    protected bool MeetsOffers(Action way)
    {
        if (_isLeft) return false;
        _isLeft = true;
        var below = PopupStack.PopupStackCount;
        AfterShow();
        if (_hasToldShown && !PopupStageManager.isWaiting && PopupStack.PopupStackCount == below) return false;
        _ = Run(GoOn(below, way));
        return true;
    }

    /// <summary>It is filled at once, but may have to wait until the popup before it has gone.</summary>
    protected void WakeUnseen()
    {
        _began = Time.RealNow;
        if (Object.Active) return;
        Object.Active = true;
        fadeEffect.ResetFadeIn();
    }

    protected void ShowLater(IReward? granted)
    {
        if (granted != null) _presents.Add(granted);
    }

    /// <summary>A level that was played long enough may offer four times its gold.</summary>
    protected void RandomShowX4Coin(int leastSeconds, int firstLuckyRoll)
    {
        var mayDraw = LuckyDraws < GoldVideo.MostLuckyDraws && CacheGame.GetMaxLevel3Difficult() >= FirstLevelOfLuck && Session.Result!.Seconds >= leastSeconds;
        var times = mayDraw ? GoldVideo.Draw(firstLuckyRoll) : 2;
        Video = new GoldVideo(BattleLoot.Current[ItemTypeEnum.Gold] + BattleLoot.Current.CoinBonus, times, () =>
        {
            WexoCacheGame.SetNumberWatchAdsInDay(WexoCacheGame.GetNumberWatchAdsInDay() + 1);
            if (times > 2 && CountsLuckyDraws) LuckyDraws++;
        });
    }

    private IEnumerator GoOn(int below, Action way)
    {
        while (!_hasToldShown || PopupStageManager.isWaiting || PopupStack.PopupStackCount > below) yield return null;
        way();
    }

    private IEnumerator AwaitSeen()
    {
        yield return Wait.RealSeconds(SecondsToGifts);
        while (!IsSeen) yield return null;
        if (!_isLeft) AfterShow();
    }

    private void AfterShow()
    {
        if (Session.IsLeaving || _hasToldShown) return;
        if (_boxed is { } gift && InGameUIManager.Instance is { PopupReward: { } reward } popups && popups.GetPopup<IRewardBox>() is { } box)
        {
            _boxed = null;
            box.Open(gift, () => reward.SetOneReward(gift).AutoClaim(false).SetOnClosePopup(GoOnToGifts).ShowPopupAfter(box));
            return;
        }
        if (_presents.Count == 0 || InGameUIManager.Instance?.PopupReward is not { } popup)
        {
            if (!_isLeft) return;
            _hasToldShown = true;
            Session.TellResultShown();
            return;
        }
        popup.SetRewards(_presents.ToArray()).AutoClaim(false).SetOnClosePopup(GoOnToGifts).ShowPopup();
        _presents.Clear();
    }

    private void GoOnToGifts() => Delay(SecondsToGifts, AfterShow, Clock.Real);
}
