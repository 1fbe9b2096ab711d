/*
 * Draws its gifts anew whenever it is enabled, then pays them at most once, after a video or at
 * once where videos are waived. Both ways end in CallBackFinishVideoAds, which gives the gifts and
 * then shows what was received.
 */
namespace Quorvel.Game.Flow;

/// <summary>Offers a few small gifts for a video at a level's end.</summary>
public sealed class PopupEndGameVideo : BasePopup<PopupEndGameVideo>
{
    public UIItemReward[] listItemReward = [];

    private RewardInfo[] _gifts = [];
    private bool _isPaid;

    public string keyGetData { get; private set; } = "";

    protected override void OnEnable() => SetData();

    public PopupEndGameVideo SetData()
    {
        (keyGetData, _isPaid) = (EndGameVideo.Key, false);
        // Cut to the slots there are, since this same array is paid later: with three slots a
        // fourth gift is neither shown nor given.
        _gifts = [.. EndGameVideo.GiftsOf(keyGetData).Take(listItemReward.Length)];
        ShowGiftInReward();
        return this;
    }

    public void ShowGiftInReward()
    {
        foreach (var (slot, gift) in listItemReward.Zip(_gifts)) _ = slot.Show(gift);
    }

    public void ButtonVideoAds()
    {
        if (_isPaid || PopupStageManager.isWaiting || !LevelVideos.IsOpen(RewardConfigManager.Where.reward_popup_video_endgame)) return;
        if (Clips.AreWaived) LevelVideos.Waive(CallBackFinishVideoAds);
        else _ = LevelVideos.Watch(LevelVideos.Place.EndGame, CallBackFinishVideoAds);
    }

    public void CallBackFinishVideoAds()
    {
        if (_isPaid) return;
        // Set before anything is given, so a second callback finds it and stops.
        _isPaid = true;
        var got = EndGameVideo.AddGiftToPlayer(_gifts);
        PvpUtil.SendUpdatePlayer("EndGameVideo", "");
        // The gifts are already given here; a popup that is gone or covered only skips showing
        // them.
        if (Object.Alive() && PopupStack.IsTopType(this))
            PopupRegistry.Current?.GetPopup<PopupItemReward>()?.ShowPopupReplace2(canBack: false).ShowItems([.. got.OfType<RewardInfo>()]);
    }

    public override void OnClickBtnBack()
    {
        if (PopupStageManager.isTop(PopupUIStage)) base.OnClickBtnBack();
    }
}
