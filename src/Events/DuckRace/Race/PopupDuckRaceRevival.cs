using System.Collections;

namespace DuckRace;

/// <summary>Offers to go on, for a video or gems, until its count is through. It gives one answer.</summary>
public sealed class PopupDuckRaceRevival : BasePopupScale<PopupDuckRaceRevival>, IShowAds
{
    private const float CountFrom = 5, SecondsOfCount = 8, SecondsToShow = 0.3f, Apart = 170;

    public Label lTime = null!, lGem = null!;
    public Picture Ring = null!;
    public SceneObject btnAds = null!, btnGem = null!;

    private Tween tweenTime;
    private int numGem = WrapperDuckRace.NUM_GEM_REVIVAL[0];
    private bool _hasAnswered;

    /// <summary>A look away from the game takes none of its seconds.</summary>
    protected override void OnUpdate() => tweenTime.Paused = World.IsPaused;

    public PopupDuckRaceRevival SetNumRevival(int numRevival)
    {
        lGem.Number = numGem = WrapperDuckRace.NUM_GEM_REVIVAL[Math.Min(1, numRevival)];
        (btnAds.Active, btnGem.LocalPosition) = (numRevival == 0, btnGem.LocalPosition with { X = numRevival == 0 ? Apart : 0 });
        return this;
    }

    public void OnClickRevivalAds()
    {
        if (Presses.MayAct()) this.ShowAdsForce(OnRevival, nameof(LocationClickVideo.DuckRaceRevival), tweenTime);
    }

    public void OnClickRevivalGem()
    {
        if (_hasAnswered || !Presses.MayAct()) return;
        if (CacheGame.GetTotalGem() < numGem)
        {
            Notifier.Tell(ScriptLocalization.notifi_not_enough_gem, clickSuccess: false, 1.3f);
            return;
        }

        Purse.Gems.Pay(numGem, Why_SourceSink.DuckRaceRevival, Where_SourceSink.Event, "Event Duck Race");
        OnRevival();
    }

    /// <summary>Needs no connection: after a failed video it is the only way on.</summary>
    public void OnClickCancel()
    {
        if (!PopupStageManager.isWaiting) OnCancel();
    }

    public override void OnClickBtnBack() => OnClickCancel();

    protected override IEnumerator AnimShow()
    {
        _hasAnswered = false;
        ShowCount(1);
        yield return Wait.RealSeconds(SecondsToShow);
        tweenTime = Tweens.To(() => 1f, ShowCount, 0, SecondsOfCount).Ease(Ease.Linear).For(Object).Real().WhenDone(OnCancel);
        yield return base.AnimShow();
    }

    private void ShowCount(float share) => (lTime.Number, Ring.Amount) = ((long)MathF.Ceiling(share * CountFrom), share);

    private void OnRevival() => Answer(RaceNews.Revival);

    private void OnCancel() => Answer(RaceNews.Over);

    private void Answer(string news)
    {
        if (_hasAnswered) return;

        _hasAnswered = true;
        tweenTime.Kill();
        Chain.Start().Play(Close(news));
    }

    private IEnumerator Close(string news)
    {
        while (!PopupStageManager.isTop(GetType())) yield return null;

        // The count to the start begins, or the result comes, while the popup still leaves.
        base.OnClickBtnBack();
        Messages.Send(news);
    }
}
