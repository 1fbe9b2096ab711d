/*
 * Shows the outcome of a skip that LevelSkips has already paid, so closing the popup loses
 * nothing. SetData has to run before it is shown: it fills the labels, places gold and finds, and
 * in the campaign prepares the video offer. A watched video ends in CallBackFinishVideoAds, which
 * pays the extra gold and rewrites the labels. Claiming passes the finds on to the reward popup,
 * or just closes when there are none.
 */
namespace Quorvel.Game.Flow;

/// <summary>What a skipped play has paid; in the campaign a video multiplies its gold.</summary>
public sealed class PopupGameWinSkip : BasePopup<PopupGameWinSkip>, IConfirm
{
    private const int FirstLuckyRoll = 37;
    private const float GoldOverLimit = 165, GoldAlone = 140, FindsBelowGold = 10, FindsAlone = 75;

    public Label lLevel = null!, lMode = null!, lGold = null!, lGoldLimit = null!, lValueCoeffVideoAds = null!, lWatchAdsToday = null!;
    public SceneObject btnWatchAds = null!, itemAdapterPrefab = null!;

    /// <summary>The gold that is not among the finds; some modes pay none.</summary>
    public SceneObject Purse = null!;
    public SceneObject Finds = null!;

    /// <summary>Behind a lucky draw's number, which is as green as the button.</summary>
    public SceneObject LuckyPlate = null!;
    public Grid uIGrid = null!;

    /// <summary>
    /// Empty rather than null, so that claiming before SetData finds no rewards and simply closes.
    /// </summary>
    private SkipRewards _rewards = new();

    /// <summary>After a lucky draw the next skips' offers are as good, until enough of them were paid today.</summary>
    public int valueRandomX4 { get; private set; } = 2;

    public GoldVideo? Video { get; private set; }

    public PopupGameWinSkip SetData(GameContext.ModeGamePlay mode, SkipRewards rewards)
    {
        _rewards = rewards;
        var rules = ModeRules.Of(mode);
        var isCampaign = rules.IsCampaign;
        lLevel.Text = rules.ShortTitle;
        (lMode.Text, lGold.Text) = (isCampaign ? LevelTexts.Road : "", LevelTexts.WithBonus(rewards.goldCollect, rewards.goldBonus));
        // A skipped level keeps to it even when flown gold has no limit.
        (lGoldLimit.Text, lGoldLimit.Object.Active) =
            (LevelTexts.GoldLimit, isCampaign || mode == GameContext.ModeGamePlay.EndLess && !CacheGameStatic.unlimitedGold);
        // The gold moves up to make room for the line of the limit below it.
        lGold.Object.LocalPosition = lGold.Object.LocalPosition with { Y = lGoldLimit.Object.Active ? GoldOverLimit : GoldAlone };
        // Gold of zero still shows where the limit does, so the player can see why nothing came.
        // Without a limit and without gold the purse goes, and the finds move up from 10 to 75.
        Purse.Active = lGoldLimit.Object.Active || rewards.goldCollect + rewards.goldBonus > 0;
        Finds.LocalPosition = new Vector2(0, Purse.Active ? FindsBelowGold : FindsAlone);
        Video = isCampaign ? RandomShowX4Coin(rewards.goldCollect + rewards.goldBonus) : null;
        var (watched, most) = (WexoCacheGame.GetNumberWatchAdsInDaySkip(), RemoteConfigManager.Config.maxAdsSkip);
        // Hidden outside the campaign, where there is no Video, and when the video would add no
        // gold, as on a day whose gold is used up.
        btnWatchAds.Active = Video is { Added: > 0 } && watched <= most;
        (lWatchAdsToday.Text, lValueCoeffVideoAds.Text) = ($"{watched}/{most}", LevelTexts.TimesGold(Video?.Times ?? 2));
        // Without a Video the comparison with null is false, so the plate stays hidden.
        LuckyPlate.Active = Video?.Times > 2;
        _ = ResultSheet.ShowFinds(uIGrid, itemAdapterPrefab, rewards.listReward);
        return this;
    }

    public void ButtonVideoAds()
    {
        // An offer that is already paid starts no further clip.
        if (!PopupStageManager.isWaiting && Video is { IsPaid: false } && LevelVideos.IsOpen(RewardConfigManager.Where.reward_video_endgame_win))
            _ = LevelVideos.Watch(LevelVideos.Place.Skip, CallBackFinishVideoAds);
    }

    public void CallBackFinishVideoAds()
    {
        // Pays first and asks afterwards whether the popup still lives: closed during the clip, it
        // leaves the player his gold and only the labels are skipped. A payment that is refused
        // changes nothing here.
        if (Video is not { } video || !video.Pay(Why_SourceSink.SkipLevel, Where_SourceSink.Campain_RewardAds, $"{_rewards.Detail} x{video.Times}")
            || !Object.Alive()) return;
        btnWatchAds.Active = false;
        // Both parts are multiplied: 100 (+20) becomes 200 (+40) at two times.
        lGold.Text = $"{GameContext.FormatNumber(_rewards.goldCollect * video.Times)} (+{GameContext.FormatNumber(_rewards.goldBonus * video.Times)})";
        lGoldLimit.Text = LevelTexts.GoldLimit;
    }

    public void OnClickBtnClaim()
    {
        if (PopupStageManager.isWaiting) return;
        // The finds were granted with the skip, so the reward popup is told not to claim them by
        // itself.
        if (_rewards.listReward.Count == 0) OnClickBtnBack();
        else PopupRegistry.Current?.GetPopup<PopupRewardItem>()?.SetRewards(_rewards.listReward).AutoClaim(false).ShowPopupAfter(this);
    }

    public void Confirm() => OnClickBtnClaim();

    private GoldVideo RandomShowX4Coin(int gold)
    {
        // The better of the last factor and a new draw counts, so a 3 is not lost to a later 2.
        // Once the count of paid lucky offers reaches its limit, the factor falls back to 2.
        var times = valueRandomX4 = CacheGame.GetTotalShowX4CoinWin() < GoldVideo.MostLuckyDraws ? Math.Max(valueRandomX4, GoldVideo.Draw(FirstLuckyRoll)) : 2;
        return new GoldVideo(gold, times, () =>
        {
            WexoCacheGame.SetNumberWatchAdsInDaySkip(WexoCacheGame.GetNumberWatchAdsInDaySkip() + 1);
            // Reads the local times, not valueRandomX4, which a later skip may have changed by
            // then.
            if (times > 2) CacheGame.SetTotalShowX4CoinWin(CacheGame.GetTotalShowX4CoinWin() + 1);
        });
    }
}
