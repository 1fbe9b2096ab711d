namespace Quorvel.Game.Flow;

/// <summary>What a campaign level brought, won or lost: stars, score, gold, finds, and the video that multiplies the gold.</summary>
public sealed class ResultSheet : Behaviour
{
    private const int LastLevelWithoutDifficulty = 6;

    public StarRow stars = null!;
    public Label lNumLevel = null!, lDifficultMode = null!, lNumScore = null!, lNumCoin = null!, lCoinLimit = null!;
    public SceneObject saleWeekend = null!, panelRewardExtra = null!;
    public Grid gridRewardExtra = null!;
    public SceneObject ItemRewardPrefab = null!;
    public Button btn_Ads = null!;
    public Label lTextInBtnVideoAds = null!, lNumGoldAddBtnVideoAds = null!, lNumWatchVideoInDay = null!;
    public SceneObject objIconVideoAds = null!;

    /// <summary>Behind a lucky draw's number, which is as green as the button.</summary>
    public SceneObject LuckyPlate = null!;

    /// <summary>Shines on the offer while it can be taken.</summary>
    public SceneObject fxVideoAds = null!;

    /// <summary>Only there when the flight has brought some.</summary>
    public SceneObject credit = null!;
    public Label lCredit = null!;

    /// <summary>How near a victory came to the stars that it missed; a defeat has a bar for it.</summary>
    public SceneObject killed = null!;
    public Label lKilled = null!;

    private static BattleLoot Loot => BattleLoot.Current;

    public void Show(LevelResult result, string title, string road)
    {
        (lNumLevel.Text, lDifficultMode.Text) = (title, road);
        lDifficultMode.Object.Active = !result.IsWon || CacheGame.GetMaxLevel3Difficult() > LastLevelWithoutDifficulty;
        lCoinLimit.Object.Active = !CacheGameStatic.unlimitedGold;
        lCoinLimit.Text = LevelTexts.GoldLimit;
        var share = new CheckMissionCampaign(0, 0, false, 0, result.Level).ShareBeside(result.Stars, result.PercentKilled, GameContext.levelCampaignType);
        (killed.Active, lKilled.Text) = (result is { IsWon: true, Enemies: > 0 }, PercentText.Of(share));
        var earned = MainScene.Instance?.HouseCreditEarned ?? 0;
        (credit.Active, lCredit.Text) = (earned > 0 && HouseStore.TakesCredit, "+" + HouseCredit.Text(earned));
        saleWeekend.Active = CacheGame.isWeekend && !CacheGameStatic.unlimitedGold;
        var scoreBonus = LevelBank.BonusOf(Loot.Score, AllPlayerManager.Instance?.playerCampaign.ScorePercentBonus ?? 0);
        Count(lNumScore, 0, Loot.Score, scoreBonus, seconds: 2, after: result.IsWon ? 0.3f : 1.2f);
        CountGold(lNumCoin, after: result.IsWon ? 0.5f : 1);
        panelRewardExtra.Active = ShowFinds(gridRewardExtra, ItemRewardPrefab, [.. Loot.Finds, .. result.Extras]);
    }

    /// <summary>None hides the button.</summary>
    public void ShowOffer(GoldVideo? video)
    {
        var config = RemoteConfigManager.Config;
        btn_Ads.Object.Active = video is { Added: > 0 } && CacheGame.GetMaxLevel3Difficult() > config.level_show_video_x2_endGame;
        if (video == null) return;
        var (watched, isLimited) = (WexoCacheGame.GetNumberWatchAdsInDay(), config.show_limmit_watch_ads_end_game == 1);
        (lNumWatchVideoInDay.Object.Active, lNumWatchVideoInDay.Text) = (isLimited, $"{watched}/{config.numberWatchAdsEndGame}");
        lNumGoldAddBtnVideoAds.Object.Active = fxVideoAds.Active = btn_Ads.Usable = !isLimited || watched < config.numberWatchAdsEndGame;
        lNumGoldAddBtnVideoAds.Text = "+" + ScriptLocalization.count_gold.WithNumber(video.Added);
        var times = config.test_ads_button_endgame == 0 ? video.Times : 2;
        (lTextInBtnVideoAds.Text, LuckyPlate.Active) = (LevelTexts.TimesGold(times), times > 2);
        ChangeBtnVideoByPPack();
    }

    public void ChangeBtnVideoByPPack() => objIconVideoAds.Active = !Clips.AreWaived;

    public void ShowPaid(GoldVideo video)
    {
        btn_Ads.Object.Active = false;
        lCoinLimit.Text = LevelTexts.GoldLimit;
        var (gold, bonus) = (Loot[ItemTypeEnum.Gold], Loot.CoinBonus);
        Tweens.KillAll(lNumCoin);
        if (bonus > 0) lNumCoin.Text = LevelTexts.WithBonus(gold * video.Times, (long)bonus * video.Times);
        else Count(lNumCoin, gold, gold * video.Times, bonus: 0, seconds: 2, after: 0.2f);
    }

    /// <summary>Counts the level's gold; then its bonus comes into the purse.</summary>
    public static void CountGold(Label label, float after)
    {
        var purse = InGameUIManager.Instance?.currencyBarInGame;
        purse?.AwaitBonus(Loot.CoinBonus);
        Count(label, 0, Loot[ItemTypeEnum.Gold], Loot.CoinBonus, seconds: 1, after, () => purse?.ShowBonus());
    }

    /// <summary>Counts up in real time; then the bonus stands beside the number.</summary>
    public static void Count(Label label, long from, long to, long bonus, float seconds, float after, Action? counted = null)
    {
        Tweens.KillAll(label);
        label.Number = from;
        _ = Tweens.To(() => from, value => label.Number = value, to, seconds).For(label).Real().After(after).Ease(Ease.OutCubic).WhenDone(() =>
        {
            if (bonus > 0) label.Text = LevelTexts.WithBonus(to, bonus);
            counted?.Invoke();
        });
    }

    /// <summary>A slot for each; false when there is none.</summary>
    public static bool ShowFinds(Grid grid, SceneObject slot, IReadOnlyList<object> finds)
    {
        foreach (var old in grid.Object.Children.ToArray()) old.DestroyNow();
        foreach (var find in finds) _ = slot.Copy(grid.Object).Need<UIItemReward>().Show(find);
        grid.Object.GetInParent<ScrollView>()?.ResetPosition();
        return finds.Count > 0;
    }
}
