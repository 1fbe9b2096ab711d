/*
 * Fills one of three panels, chosen by the mode's rules: campaign, endless or event. SetData is
 * the entry: it needs the session's result, has ChangeUiMode switch the panels and fill the chosen
 * one, then plays the animation. The choice of panel also settles the texts, the sound and where
 * the main button leads. The ways out go through the session's Leave, with the mode's rules
 * deciding the target unless the hangar is offered.
 */
namespace Quorvel.Game.Flow;

/// <summary>The result of every level that ends without a win popup: a lost one, an endless run, an event's level.</summary>
public sealed partial class PopupGameLose : ResultPopup<PopupGameLose>, IConfirm
{
    private const int SecondsForLuck = 51, FirstLuckyRoll = 41;

    public SceneObject panelCampaignMode = null!, panelEndLessMode = null!, panelEventsMode = null!;
    public Label title = null!, lReplay = null!;
    public Picture header = null!;
    public SceneObject btnConfirm = null!, btnReplay = null!, btnList = null!;

    /// <summary>How near the victory was.</summary>
    public ProgressBar Near = null!;
    public Label lNear = null!, lAdvice = null!;

    /// <summary>Marks how many kills a victory asks for, until they are reached: whoever falls later did not lose for want of them.</summary>
    public SceneObject Needed = null!;

    public Label lNumWave = null!, lGoldBonusEndLess = null!, lPlaytime = null!, lNumCoinEndLess = null!;
    public Grid gridRewardExtraEndless = null!;

    public Label lNumScoreEvents = null!;
    public Picture sIconRescue = null!;
    public Grid gridRewardEvents = null!;

    private const string Gold = "button_gold", Blue = "button_blue";

    private const float SecondsToCount = 2.2f;

    /// <summary>
    /// Written by ShowWayOn together with the button's text and read by ButtonRetry, so that the
    /// press does what the label says.
    /// </summary>
    private bool _leadsToHangar;

    protected override RewardConfigManager.Where VideoSwitch => RewardConfigManager.Where.reward_video_endgame_lose;

    protected override LevelVideos.Place VideoPlace => LevelVideos.Place.Lose;

    protected override int LuckyDraws { get => CacheGame.GetTotalShowX4CoinLose(); set => CacheGame.SetTotalShowX4CoinLose(value); }

    protected override bool IsSeen => SecondsShown > SecondsToCount;

    /// <summary>An event's level too, whose page comes before the word in the sky is read.</summary>
    private bool IsLost => panelCampaignMode.Active || (Session.Rules.CanBeLost && !Session.Result!.IsWon);

    public void SetData()
    {
        WakeUnseen();
        ChangeUiMode(Session.Rules, Session.Result!);
        // Has to follow ChangeUiMode, because IsLost reads which panel is active.
        skeletonAnimation.Play(IsLost ? "lose" : "over");
        ShowDataBoxEventAnni();
    }

    /// <summary>The way on, in the first flight too: to what would win the level, if that can be paid.</summary>
    public void ButtonRetry()
    {
        if (!CanAct || MeetsOffers(ButtonRetry)) return;
        if (_leadsToHangar) Session.Leave(_ => Session.LeaveForHome(ReloadPopupEnum.HangarToUpgrade));
        else Session.Leave(rules => rules.GoHome());
    }

    public void Confirm() => ButtonRetry();

    public override void OnClickBtnBack()
    {
        Log.Info($"isClickButton : {Session.IsLeaving}");
        // The back key is dead during the tutorial scene, which leaves ButtonRetry as the way on
        // there.
        if (!CanAct || GameContext.inSceneTutorial || MeetsOffers(OnClickBtnBack)) return;
        SoundManager.PlayClickButton();
        Session.Leave(rules => rules.Dismiss());
    }

    protected override void OnSpineAnimationComplete(string animation)
    {
        if (animation == "lose") skeletonAnimation.Play("idle", loops: true);
        // Runs after "over" as well, which gets no idle animation behind it.
        btnConfirm.Need<TweenScale>().Restart();
    }

    private void ChangeUiMode(ModeRules rules, LevelResult result)
    {
        // Tells which panel is used, not how the fight ended: an event's level can be lost while
        // this is false. The header's colour goes by IsLost instead, which is read only after the
        // panels are switched.
        var isDefeat = rules.Panel == ResultPanel.Campaign;
        (panelCampaignMode.Active, panelEndLessMode.Active, panelEventsMode.Active) = (isDefeat, rules.Panel == ResultPanel.Endless,
            rules.Panel == ResultPanel.Event);
        (title.Text, header.Sprite) = (isDefeat ? ScriptLocalization.defeat : rules.Title, IsLost ? "panel_header_red" : "panel_header_gold");
        ShowWayOn(isDefeat);
        (btnReplay.Active, btnList.Active) = (rules.OffersRestart, !GameContext.inSceneTutorial);
        // With a replay button the two stand mirrored around the middle, for example at 150 and
        // -150; alone, the confirm button moves to 0.
        btnConfirm.LocalPosition = btnConfirm.LocalPosition with { X = btnReplay.Active ? -btnReplay.LocalPosition.X : 0 };
        if (isDefeat) ShowDefeat(rules, result);
        else if (rules.Panel == ResultPanel.Endless) ShowRun(result);
        else ShowEvent(rules, result);
        if (isDefeat) SoundManager.SoundGameLose();
        else SoundManager.SoundGameWin();
    }

    /// <summary>A lesson that is due goes before the hangar.</summary>
    private void ShowWayOn(bool isDefeat)
    {
        // The hangar is offered only after a campaign defeat outside the tutorial, with nothing
        // holding back the home screen's start and a slot that can be upgraded. If one of these
        // fails, the button leads back by the mode's own rules.
        _leadsToHangar = isDefeat && BattleContext.IsCampaign && !GameContext.inSceneTutorial && !HomeUIManager.IsStartupHeldBack
            && HangarUpgrade.SlotToUpgrade() != null;
        lReplay.Text = !isDefeat ? ScriptLocalization.confirm : _leadsToHangar ? ScriptLocalization.upgrade : BattleContext.IsCampaign
            ? ScriptLocalization.to_map : ScriptLocalization.back;
        (btnConfirm.Need<Button>().Sprite, btnReplay.Need<Button>().Sprite) = _leadsToHangar || !isDefeat ? (Gold, Blue) : (Blue, Gold);
    }

    private void ShowDefeat(ModeRules rules, LevelResult result)
    {
        var isCampaign = BattleContext.IsCampaign;
        // Other modes can use this panel too; they bring their own title and difficulty text, and
        // their stars are hidden below.
        sheet.Show(result, isCampaign ? LevelTexts.Level : rules.Title, isCampaign ? LevelTexts.Road : rules.DifficultyText);
        sheet.stars.Object.Active = isCampaign;
        sheet.stars.Show(result.EarlierStars);
        // Only campaign levels draw for a multiplied offer, and the draw comes before ShowOffer
        // reads Video.
        if (isCampaign) RandomShowX4Coin(SecondsForLuck, FirstLuckyRoll);
        sheet.ShowOffer(Video);
        (Near.Object.Active, Near.Value, lNear.Text) = (result.Enemies > 0, 0, PercentText.Of(result.PercentKilled));
        // Excused enemies count as killed for this test, though the bar and its percentage show
        // PercentKilled. The mark's state also picks the sentence added below: the share of kills
        // still missing, or that stars need a victory.
        Needed.Active = !LevelResult.IsPassed(result.Killed + result.Excused, result.Enemies, GameContext.levelCampaignType);
        // Whoever reached the end alive wonders why it's a defeat; by the kills alone some stars would be earned.
        if (isCampaign) lNear.Text += " · " + (Needed.Active
            ? ScriptLocalization.victory_needs_kills.Replace("%{share}", PercentText.OfShare(RemoteConfigManager.Config.percentRequirePassLevel))
            : ScriptLocalization.stars_need_victory);
        // The bar was set to 0 above and takes a share, not a percentage: 75 percent killed runs
        // it to 0.75.
        _ = Near.RunTo(result.PercentKilled / 100f, 0.8f).After(0.3f);
        (lAdvice.Object.Active, lAdvice.Text) = (!sheet.panelRewardExtra.Active, LoadingSceneTooltip.Another());
    }

    private void ShowRun(LevelResult result)
    {
        var loot = BattleLoot.Current;
        lNumWave.Text = WithNumber(ScriptLocalization.mission_endless_wavereached, $"{loot.WavesPassed}");
        lGoldBonusEndLess.Text = WithNumber(ScriptLocalization.mission_endless_bonusgold, $"{loot.GoldOfWaves:N0}");
        lPlaytime.Text = WithNumber(ScriptLocalization.mission_endless_playtime, TimeUnits.SecondsApart(result.Seconds));
        ResultSheet.CountGold(lNumCoinEndLess, after: 1);
        // What was found in the run comes first, the result's extras behind it.
        _ = ResultSheet.ShowFinds(gridRewardExtraEndless, sheet.ItemRewardPrefab, [.. loot.Finds, .. result.Extras]);
    }

    private void ShowEvent(ModeRules rules, LevelResult result)
    {
        var loot = BattleLoot.Current;
        // The bonus is a share of the score with its fraction cut off: 0.15 of 1005 is 150.75 and
        // counts as 150. Without a player manager it is 0.
        var bonus = (long)((decimal)(AllPlayerManager.Instance?.playerCampaign.ScorePercentBonus ?? 0) * loot.Score);
        ResultSheet.Count(lNumScoreEvents, 0, loot.Score, bonus, seconds: 2, after: 1.2f);
        sIconRescue.Sprite = rules.Mascot;
        _ = ResultSheet.ShowFinds(gridRewardEvents, sheet.ItemRewardPrefab, [.. loot.GoldAndFinds, .. result.Extras]);
        // Presents are handed to ShowLater one by one, in the order the rules give them, and are
        // not part of the grid above.
        foreach (var present in rules.Presents(result)) ShowLater(present);
    }

    /// <summary>Some of these texts mark the place of their number, right behind the colon.</summary>
    private static string WithNumber(string text, string number) => text.Replace("%{number}", "").BeforeValue() + number;
}
