/*
 * Offers videos for rewards. A watch button goes through Watch, which checks the offer and starts
 * the video, and the offer's callback then goes through Pay, which credits the reward and shows
 * it. What was used, the caps and the time to the reset live in VideoOffer; this popup only reads
 * them again every second. Rows follow the order of VideoOffer.All, with the random offer first,
 * whose picture and highest amount keep changing. The two small classes below draw a row and
 * explain the rewards.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>Five rewards for watching videos, and how long it is until they come anew.</summary>
public sealed partial class PopupSpecialVideoReward : BasePopup<PopupSpecialVideoReward>, IVideoOffers, IShowAds
{
    private const float SecondsBetweenPresses = 1, SecondsOfPicture = 1.5f, SecondsToReward = 0.2f;
    private const int OfferWallOn = 2;

    /// <summary>In the order of <see cref="VideoOffer.All"/>.</summary>
    public VideoOfferRow[] Rows = [];

    public SceneObject gCoin = null!, gGem = null!, gCard = null!;
    public Label lNextVideoReset = null!;
    public SceneObject btnOfferWall = null!;

    /// <summary>
    /// Presses before this moment of real time are ignored.
    /// </summary>
    private double _deafUntil;

    /// <summary>How many of the offers can still be watched.</summary>
    public static int NotifyVideoAds() => VideoOffer.All.Count(offer => offer.CanRewardNow);

    public void ButtonWatchRandom() => Watch(VideoOffer.Random, CallBackFinishVideoAdsRandom);

    public void ButtonWatchGold() => Watch(VideoOffer.Gold, CallBackFinishVideoAdsGold);

    public void ButtonWatchGem() => Watch(VideoOffer.Gem, CallBackFinishVideoAdsGem);

    public void ButtonWatchCard() => Watch(VideoOffer.Card, CallBackFinishVideoAdsCard);

    public void ButtonWatchEnergy() => Watch(VideoOffer.Energy, CallBackFinishVideoAdsEnergy);

    public void ButtonRandomDeactive() => TellSoldOut();

    public void ButtonGoldDeactive() => TellSoldOut();

    public void ButtonGemDeactive() => TellSoldOut();

    public void ButtonCardDeactive() => TellSoldOut();

    public void ButtonEnergyDeactive() => TellSoldOut();

    public void CallBackFinishVideoAdsRandom() => Pay(VideoOffer.Random);

    public void CallBackFinishVideoAdsGold() => Pay(VideoOffer.Gold);

    public void CallBackFinishVideoAdsGem() => Pay(VideoOffer.Gem);

    public void CallBackFinishVideoAdsCard() => Pay(VideoOffer.Card);

    public void CallBackFinishVideoAdsEnergy() => Pay(VideoOffer.Energy);

    public void ButtonInfo()
    {
        if (!PopupStageManager.isWaiting) PopupRegistry.Current?.GetPopup<PopupVideoReward>()?.ShowPopup();
    }

    public void ButtonBack() => OnClickBtnBack();

    public override IEnumerator OnHidePopup()
    {
        Messages.Send(MessageID.ON_UPDATE_AD_CENTER);
        return base.OnHidePopup();
    }

    protected override void OnEnable()
    {
        _deafUntil = 0;
        SeenToday.Add(nameof(PopupSpecialVideoReward));
        // Row 0 is left out because CycleRandom fills it. With five rows, kinds 0 to 3 go to rows
        // 1 to 4.
        for (var kind = 0; kind < Rows.Length - 1; kind++) Rows[kind + 1].ShowMost(VideoOffer.MostOf(kind));
        TapjoyManager.Instance?.ResetRequestContent();
        // The wall needs both the remote setting and an available offer wall.
        btnOfferWall.Active = RemoteConfigManager.Config.OfferWallState == OfferWallOn && CachePvp.isOfferwallAvailable;
        Run(CycleRandom());
        ShowState();
        // Keeps the remaining time running, and gives the watch buttons back once the used counts
        // have been reset.
        Repeat(1, ShowState, clock: Clock.Real);
    }

    private static void TellSoldOut() => Notifier.Tell(ScriptLocalization.sold_out, clickSuccess: false);

    private void Watch(VideoOffer offer, Action pay)
    {
        if (Time.RealNow < _deafUntil || PopupStageManager.isWaiting || !offer.CanRewardNow) return;
        // Set before the checks below, so a press that they turn down also starts the one second
        // pause.
        _deafUntil = Time.RealNow + SecondsBetweenPresses;
        // The connection is looked at only if the offer's switch is on.
        if (CachePvp.rewardConfigManager.isClaimEnable(offer.Switch) && NetworkUtil.IsConnectionAvailable(NetworkUtil.notify_type.connect2_perform_action))
            this.ShowAds(pay, $"{offer.Location}");
    }

    /// <summary>A video that ends after this has closed still pays.</summary>
    private void Pay(VideoOffer offer)
    {
        // Credits the offer before anything is drawn, so ShowState already counts this video.
        var got = offer.Pay();
        // The rows are touched only while the popup is open, as a video may end later.
        if (InPlay) ShowState();
        _ = Tweens.Later(SecondsToReward,
            () => PelloGeneralExtension.GetPopupRewardItem(got, Why_SourceSink.VideoReward, Where_SourceSink.Home, autoClaim: false)?.ShowPopup(), Clock.Real);
    }

    private void ShowState()
    {
        // Each row needs an offer at the same index, so there may not be more rows than offers.
        for (var i = 0; i < Rows.Length; i++) Rows[i].ShowUsed(VideoOffer.All[i].Used);
        lNextVideoReset.Text = ScriptLocalization.reset_in.Replace("%{time}", VideoOffer.SecondsToReset.ToTime("hh:mm:ss"));
    }

    private IEnumerator CycleRandom()
    {
        // Has no end of its own. With three amounts the phase runs 0, 1, 2, 0; the pictures cover
        // just these three, so a fourth amount would be shown without one.
        for (var phase = 0; ; phase = (phase + 1) % VideoOffer.MostOfRandom.Count)
        {
            (gCoin.Active, gGem.Active, gCard.Active) = (phase == 0, phase == 1, phase == 2);
            Rows[0].ShowMost(VideoOffer.MostOfRandom[phase]);
            yield return Wait.RealSeconds(SecondsOfPicture);
        }
    }
}

/// <summary>One offer: the most it gives, how often it was watched, and its button.</summary>
public sealed class VideoOfferRow : Behaviour
{
    public Label lUpTo = null!, lRate = null!;
    public SceneObject Watch = null!, SoldOut = null!;

    public void ShowMost(int most) => lUpTo.Text = ScriptLocalization.up_to_number.Replace("%{number}", CalculatePower.FormatNumber(most, "0"));

    /// <summary>
    /// Exactly one of the two buttons is on: if the cap were 5, 4 used would still show Watch and 5
    /// would show SoldOut.
    /// </summary>
    public void ShowUsed(int used) => (lRate.Text, Watch.Active, SoldOut.Active) = ($"{used}/{VideoOffer.Cap}", used < VideoOffer.Cap, used >= VideoOffer.Cap);
}

/// <summary>Explains the rewards for videos.</summary>
public sealed class PopupVideoReward : BasePopup<PopupVideoReward>, IConfirm
{
    public void bClose() => OnClickBtnBack();

    public void Confirm() => bClose();

    public override IEnumerator OnShowPopup()
    {
        SoundManager.PlayShowPopup();
        yield return Chain.Start().Parallel(fadeEffect.FadeIn, FadeUtil.ShowFade(uiPanel, 1));
    }
}
