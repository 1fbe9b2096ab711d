/*
 * Sets how a boss assault is played, resumed, skipped and paid. A run goes on over several
 * attempts, so PlanWaves and PlanOf leave out the waves already passed. During play the health of
 * the fought boss is kept in a cache; TakeResult saves it, moves the run on and pays the boxes of
 * beaten bosses. Victory, Defeat and Quit then lead to the result scene.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>Five bosses, one in every third wave. Each that falls brings a box.</summary>
[RulesOf(GameContext.ModeGamePlay.BossAssault)]
public sealed class BossAssaultRules : ModeRules
{
    public const int Medals = 60;

    private const int Waves = AssaultRun.Waves, WavesOfBoss = AssaultRun.WavesOfStage;
    private const string ResultScene = "BossAssaultEndGame";

    private int Difficulty => Flight.AssaultDifficulty;

    /// <summary>
    /// A win raises this to the difficulty after the one played, so the highest open one has not
    /// been won yet.
    /// </summary>
    private static int HighestOpen => WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.BossAssault, Type_Mode_Extra.Aircraft);

    public override SideMode SideMode =>
        new(Flight.Mode, Gates.BossAssault, PopupSelectLevelHome.OnHidePopupCase.BossAssault, ReloadPopupEnum.LevelBossAssault)
        {
            Place = RewardConfigManager.Where.reward_campaign_bossAssault, Page = PopupLevelInfoType.BossAssault,
        };

    public override PopupLevelPrepareInfoType? SkipsFrom => PopupLevelPrepareInfoType.BossAssault;

    public override Type_Mode_Extra[] KindsWithDifficulty => [Type_Mode_Extra.Aircraft];

    public override string ShortTitle => ScriptLocalization.title_boss_assault;

    public override bool IsDayFull => WexoCacheGame.GetTimePlayBossAssaultInDay() >= AssaultRun.AttemptsADay;

    protected override bool TakesTry => true;

    /// <summary>
    /// Only a difficulty below the highest open one can be skipped: with 3 open, 2 is allowed and 3
    /// is refused.
    /// </summary>
    public override string? SkipRefusal => Difficulty >= HighestOpen ? LevelSkips.ClearFirst(ShortTitle, HighestOpen) : null;

    public override string[] PlayMissions => ["play_boss_assault_a_times"];

    public override string Title => $"{ScriptLocalization.title_boss_assault} {ScriptLocalization.level_upgrade} {Difficulty}";

    public override string Mascot => "menu_boss";

    public override Why_SourceSink Reason => Why_SourceSink.BossAssault;

    public override string Detail => $"Play Boss Assault level : {Difficulty}";

    public override string MedalFinishKey => "complete_boss_assault";

    /// <summary>
    /// The sky is saved with the run, so later attempts of the same run keep it.
    /// </summary>
    public override int SkyWorld => BossAssaultLevelManager.SkyWorld;

    public override EnemyDrops Drops => EnemyDrops.Coins;

    public override bool IsAssault => true;

    public override bool TakesLaunchItems => true;

    public override SceneObject? BuildLevel(string sceneName)
    {
        var level = base.BuildLevel(sceneName);
        // The watcher needs a LevelManager on the same object when it starts, so it is added only
        // where there is one.
        if (level?.Get<Tarnwell.LevelManager>() != null) _ = level.Add<BossAssaultLevelManager>();
        return level;
    }

    /// <summary>
    /// Takes the highest open difficulty, not the chosen one, because the payment follows the
    /// highest completed.
    /// </summary>
    public override void Skip(SkipRewards rewards) => rewards.GetRewardBossAssault(HighestOpen);

    public override void PlanWaves(WaveCacheManager feeder)
    {
        var passed = AssaultRun.WavesPassed;
        // At saved wave 8, seven waves are passed and eight remain. The feeder's wave 1 then has
        // to read row 8, hence the shift in the next step.
        feeder.MAX_INIT_WAVE = Waves - passed;
        feeder.OneLevelAWave(DataCoefficientEnemyModeSheetSource.GetDictionary().Count, wave => WaveCacheManager.RowOf(wave + passed).coeff_Assault);
    }

    /// <summary>An attempt begins where the last one ended.</summary>
    public override string? PlanOf(WaveCacheManager feeder)
    {
        // Only an endless feeder plays the saved run; others take the usual plan.
        if (!feeder.isEndless) return base.PlanOf(feeder);
        var plan = DataForLevel.CreateFromData(WexoCacheGame.GetDataWaveBossAssault());
        return new DataForLevel { miniDatas = [.. plan.miniDatas.Skip(AssaultRun.WavesPassed)] }.ToString();
    }

    /// <summary>
    /// For an endless feeder this also replaces the saved bosses, not just the plan it returns.
    /// </summary>
    public override string DrawPlan(WaveCacheManager feeder) => feeder.isEndless ? feeder.GetRandomZigZagBossAssault() : base.DrawPlan(feeder);

    public override float StrengthOf(WaveCacheManager feeder) => WexoCacheGame.CoeffBossAssaultByDifficult(Difficulty);

    public override bool BossesHoldBack => !AssaultRun.IsLastDifficulty;

    /// <summary>
    /// Below the last difficulty the table's value is not used. The row follows the saved wave of
    /// the run, not the wave of this attempt.
    /// </summary>
    public override float Fist => AssaultRun.IsLastDifficulty ? WaveCacheManager.RowOf(AssaultRun.Wave).fist_Assault : 1;

    /// <summary>The run saves it as it ends.</summary>
    public override void NoteBossHealth(long health)
    {
        WexoCacheGame.currentHPBossAssaultCache = Math.Max(0, health);
        // A defeat is saved at once, while the health of a boss who still stands waits in the
        // cache for TakeResult.
        if (health < 1) WexoCacheGame.SetCurrentHPBossAssault(0);
    }

    /// <summary>Who leaves before a boss is there has not touched him.</summary>
    public override void OnStart() => WexoCacheGame.currentHPBossAssaultCache = WexoCacheGame.GetCurrentHPBossAssault();

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.ShowMedals();
        // The handler saves each counted wave through AdvanceTo, so TakeResult finds the wave that
        // was reached already in the save.
        top.ShowWaves(Session, top.changeTextWaveInGame.OnNextWaveBossAssault);
    }

    public override void SetUpDrops(ResourceDropInGameController drops) => drops.PlanVideoBox(Session, Waves);

    public override int MostMedals(IWeeklyMedals week) => Medals;

    public override void Quit() => Session.LeaveFor(ResultScene, WayHome);

    /// <summary>A boss that fell together with the squad is beaten.</summary>
    public override void TakeResult(LevelResult result)
    {
        // Must come first: both the check for a fallen boss and MarkProgress read the saved
        // health.
        WexoCacheGame.SetCurrentHPBossAssault(WexoCacheGame.currentHPBossAssaultCache);
        var wave = WexoCacheGame.GetCurrentWaveBossAssault();
        // Noted before the run moves on, so that it holds the wave reached and not the next one.
        WexoCacheGame.SetHighestWaveBossAssault(wave);
        // Moving on is what makes a boss count as beaten. A squad lost at wave 6 with the boss at
        // 0 goes to 7, and BossesBeaten becomes 2 instead of 1. The lower limit keeps out wave 0,
        // which also divides by three.
        if (result.IsWon) AssaultRun.AdvanceTo(Waves + 1);
        else if (wave >= WavesOfBoss && wave % WavesOfBoss == 0 && WexoCacheGame.GetCurrentHPBossAssault() == 0) AssaultRun.AdvanceTo(wave + 1);
        // Runs after the move, so that a boss who has just fallen is stored with no health.
        AssaultRun.MarkProgress();

        // Counted before PayBoxes draws more, to tell earlier boxes from those of this attempt.
        PopupCompleteBossAssault.OpenedBefore = WexoCacheGame.GetListRewardResult().listRewards.Count;

        // Events count what a day may give as soon as they are asked, so a run without a beaten boss doesn't ask.
        PopupCompleteBossAssault.Granted = AssaultRun.PayBoxes(Difficulty,
            AssaultRun.BossesBeaten < 1 ? [] : ModeScreens.BonusOf(define.@where.on_complete_boss_assault, AssaultRun.BossesBeaten));
        // Winning opens the next difficulty, which also lets this one be skipped.
        if (result.IsWon) WexoCacheGame.SetDifficultOtherMode(GameContext.ModeGamePlay.BossAssault, Difficulty + 1, Type_Mode_Extra.Aircraft);
    }

    public override IEnumerator Victory()
    {
        yield return FlyOff();
        // Quit is handed over as a callback, so the scene changes only when it is called.
        PackPopupCondition.Instance.TriggerBoxAdsBossAssault(Quit);
    }

    public override IEnumerator Defeat()
    {
        // Unlike Victory, there is no fly-off to wait for, just a pause of one second.
        yield return Wait.Seconds(1);
        PackPopupCondition.Instance.TriggerBoxAdsBossAssault(Quit);
    }
}
