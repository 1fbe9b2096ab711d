/*
 * Supplies the session with the campaign's answers: texts, drops, revivals, bonuses, endings and
 * the way home. What a result is worth is left to CampaignProgress and what is reported to
 * CampaignReports. Decide may turn a win into a defeat, so Victory looks at the session's result
 * again before it chooses a popup. Ways home end in Session.LeaveForHome, with CampaignWayHome
 * choosing the page.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The campaign: a victory needs enough kills, two defeats can be bought back, and stars and gifts wait at the end.</summary>
[RulesOf(GameContext.ModeGamePlay.Campaign)]
public sealed partial class CampaignRules : ModeRules
{
    private const string ExtraEnding = "Ex";
    private const float SecondsOfSteering = 1.5f;
    private const int FullMedals = 120, MostMedalsOfWeek = 7000;

    private static bool IsExtra => GameContext.levelCampaignMode == GameContext.LevelCampaignMode.Extra;

    public override bool IsCampaign => true;

    public override PopupLevelPrepareInfoType? SkipsFrom => PopupLevelPrepareInfoType.Campaign;

    /// <summary>
    /// Null allows the skip; it is refused once no saved star is missing.
    /// </summary>
    public override string? SkipRefusal => StarRow.Saved().Contains(false) ? ScriptLocalization.msg_passed_level_3_star : null;

    public override string[] PlayMissions => ["play_a_campain_levels"];

    public override string Title => IsExtra
        ? ScriptLocalization.level_extra_name.Replace("%{number}", $"{GameContext.CURRENTLEVEL}")
        : LevelTexts.Level;

    public override string DifficultyText => IsExtra ? "" : LevelTexts.Difficulty;

    public override bool OffersRestart => true;

    public override bool OffersBoosters => true;

    public override string Detail => LevelTexts.Detail;

    public override string[] GoldMissions => ["earn_a_gold_in_campain", "collect_gold_fastest", "collect_most_gold"];

    public override string[] BossMissions => ["kill_a_boss_campain"];

    public override EnemyDamageRule Hits => new(GameContext.DamageByDifficult(), ReadsEventRows: false);

    public override string MedalDropKey => "drop_campain_level";

    public override bool EndsWithBoss => true;

    public override bool TakesLaunchItems => true;

    public override double ToughnessOfMeteors
    {
        get
        {
            var remote = DataRemoteEnemy.Instance;
            var byDifficulty = GameContext.DIFFICULT_CAMPAIGN switch { "Hard" => remote?.HP_Hard, "Hell" => remote?.HP_Hell, _ => remote?.HP_Normal };
            // Without remote data the factor is 1, and the level's server value still applies.
            return (double)(byDifficulty ?? 1) * CacheGame.GetValueLevelModifiServer(GameContext.CURRENTLEVEL);
        }
    }

    public override void Skip(SkipRewards rewards)
    {
        LevelCounters.Tell(1, "skip_campaign_level_a_times");
        _ = rewards.GetRewardCampaign();
    }

    /// <summary>The level that is flown is the level that is paid.</summary>
    public override void Prepare(string sceneName)
    {
        // A scene name that gives no positive number leaves the flight's level as it was.
        if (Levels.NumberOf(WithoutExtra(sceneName)) is > 0 and var level) Change(Flight with { Level = level });
    }

    public override void OnStart() => Session.GetTimePlayLevel();

    /// <summary>
    /// Handlers are added to NextWave, so a second call for the same session would show each wave
    /// twice. Waves arrive counted from 0, hence the + 1.
    /// </summary>
    public override void SetUpTopPanel(PanelUITop top)
    {
        top.ShowPurse();
        top.passGroup.Active = !GameContext.inSceneTutorial;
        Session.NextWave += top.changeTextWaveInGame.OnNextWaveCampaign;
        if (GameContext.levelCampaignType == GameContext.LevelCampaignType.Survivor) Session.NextWave += top.changeTextWaveInGame.OnNextWaveCampaignSurvivor;
        else Session.NextWave += wave => FxWaveInGameController.Instance?.StartWaveStep1(wave + 1, Session.WaveCount);
    }

    public override void SetUpDrops(ResourceDropInGameController drops) => drops.PlanCampaign(Session);

    /// <summary>
    /// Exactly 7000 medals still allow more; beyond that there are none. By plays the limit falls
    /// from 120 to 96, 72, 48 and 0. Multiplying before dividing matters with whole numbers: 8 / 10
    /// alone would be 0.
    /// </summary>
    public override int MostMedals(IWeeklyMedals week) => week.medalCollectInGame > MostMedalsOfWeek ? 0 : week.GetTimePlayMode(MedalDropKey) switch
    {
        <= 5 => FullMedals,
        <= 10 => FullMedals * 8 / 10,
        <= 15 => FullMedals * 6 / 10,
        <= 180 => FullMedals * 4 / 10,
        _ => 0,
    };

    public override void FillPause(PopupPause pause) => pause.SetNumStar();

    /// <summary>
    /// The first defeat costs the level's own price and allows a backup, the second a fixed price,
    /// and from the third on there is no offer.
    /// </summary>
    public override RevivalOffer? RevivalAfter(int defeats) => defeats switch
    {
        1 => new RevivalOffer(LevelClearRewardNormalSheetSource.Get(GameContext.CURRENTLEVEL).RevivalGem, AllowsBackup: true),
        2 => new RevivalOffer(PopupRevival.DearRevival),
        _ => null,
    };

    public override LevelResult Decide(LevelResult result) => CampaignProgress.Decide(result, Session);

    /// <summary>
    /// The drop ratio is a factor, so 1 is taken off to leave its bonus: a ratio of 1.2 with a side
    /// bonus of 0.1 gives 0.3. A defeat keeps only the side bonus.
    /// </summary>
    public override float GoldBonusShare(LevelResult result) => result.End switch
    {
        LevelEnd.Won => (Side?.CoinPercentBonus ?? 0) + (Loot.ratioGoldInGame - 1),
        LevelEnd.Lost => Side?.CoinPercentBonus ?? 0,
        _ => 0,
    };

    public override string BonusDetail(LevelResult result) => result.IsWon ? LevelTexts.RewardDetail : Detail;

    /// <summary>
    /// A level that was left is neither a win nor a counted defeat.
    /// </summary>
    public override void TakeResult(LevelResult result)
    {
        if (result.IsWon) CampaignProgress.TakeVictory(result, Session);
        else if (result.End == LevelEnd.Lost)
            CacheGame.SetNumLoseInOneLevel(result.Level, result.Difficulty, CacheGame.GetNumLoseInOneLevel(result.Level, result.Difficulty) + 1);
    }

    public override void Report(LevelResult result)
    {
        base.Report(result);
        CampaignReports.Send(result, Session);
    }

    /// <summary>
    /// Needs Session.Result to be set. Too few kills also lead here: the ships fly off, but the
    /// lose popup follows and the method ends before the win popup and the advertisement.
    /// </summary>
    public override IEnumerator Victory()
    {
        var isPassed = Session.Result!.IsWon;
        Session.FlyOff();
        if (isPassed)
        {
            ResourceDropInGameController.Instance?.onDropBoxAnni?.Invoke(MainScene.AboveView);
            yield return SeeOff(SecondsOfVictory, SecondsOfSteering, Clock.Game);
        }
        else
        {
            yield return Linger(SecondsOfVictory, Clock.Game);
            Session.ShowLosePopup();
            yield break;
        }
        Session.ShowWinPopup()?.ChangeUiCampaign();
        IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.Campaign);
    }

    public override IEnumerator Defeat()
    {
        yield return Wait.Seconds(1);
        Session.ShowLosePopup();
        IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.Campaign);
    }

    public override void Quit()
    {
        // Set before leaving, so that quitting the tutorial counts as having done it.
        if (GameContext.inSceneTutorial) CacheGame.SetTutorialGame(1);
        GoHome();
    }

    /// <summary>By way of the preparation, where boosters are chosen anew.</summary>
    public override void Restart() => Session.LeaveForHome(Towards(ReloadPopupEnum.LevelCampaignRetry));

    /// <summary>
    /// Takes the way of giving up whatever the result says, while Towards does so only for
    /// LevelEnd.Left.
    /// </summary>
    public override void Dismiss() => Session.LeaveForHome(CampaignWayHome.AfterGivingUp(WayHome));

    /// <summary>After a world's last level the map opens at the next world.</summary>
    public override void GoHome()
    {
        // If a world had 7 levels, leaving level 14 with the furthest at 15 would count. It stays
        // true on replays until level 15 is beaten.
        var hasOpenedWorld = GameContext.CURRENTLEVEL % GameContext.LevelsInWorld == 0 && CacheGame.GetMaxLevel3Difficult() == GameContext.CURRENTLEVEL + 1;
        Session.LeaveForHome(Towards(WayHome), hasOpenedWorld ? GameContext.TypeLoadPopupSelectCampaign.Home : GameContext.TypeLoadPopupSelectCampaign.InGame);
    }

    private ReloadPopupEnum Towards(ReloadPopupEnum way) =>
        Session.Result is { End: LevelEnd.Left } ? CampaignWayHome.AfterGivingUp(way) : CampaignWayHome.OrLesson(way);

    /// <summary>
    /// The ending is matched by exact case: "Level12Ex" becomes "Level12", and other names pass
    /// unchanged.
    /// </summary>
    private static string WithoutExtra(string sceneName) =>
        sceneName.EndsWith(ExtraEnding, StringComparison.Ordinal) ? sceneName[..^ExtraEnding.Length] : sceneName;
}
