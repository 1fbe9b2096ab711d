using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>Waves without end: each pays gold, every tenth deals bonus cards, and the only result is how far one came.</summary>
[RulesOf(GameContext.ModeGamePlay.EndLess)]
public sealed partial class EndlessRules : ModeRules
{
    private const int FullMedals = 150;
    private const float SecondsBetweenMedals = 2;
    private const int QuestIsDone = 2;
    private const int PlannedWaves = 100;

    private static int Waves => Loot.WavesPassed;

    public override SideMode SideMode =>
        new(GameContext.ModeGamePlay.EndLess, Gates.Endless, PopupSelectLevelHome.OnHidePopupCase.Endless, WayHome,
            RewardConfigManager.Where.reward_campaign_endless);

    public override PopupLevelPrepareInfoType? SkipsFrom => PopupLevelPrepareInfoType.EndLess;

    public override string ShortTitle => Title;

    public override string[] PlayMissions => ["play_endless_a_times"];

    public override string Title => ScriptLocalization.endless;

    public override ResultPanel Panel => ResultPanel.Endless;

    public override ReloadPopupEnum WayHome => ReloadPopupEnum.LevelEndLess;

    public override Why_SourceSink Reason => Why_SourceSink.Endless;

    public override string Detail => "Play Endless Level";

    public override string MedalDropKey => "drop_endless";

    public override string MedalFinishKey => "complete_endless";

    /// <summary>It has no end but the player's own, so that a passed wave has to do.</summary>
    public override bool IsFinished(LevelResult result) => Waves > 0;

    public override bool CanBeLost => false;

    public override EnemyDrops Drops => EnemyDrops.Coins;

    public override float GrowthBeyondPlan => 5;

    public override bool BossesHoldBack => true;

    public override float Fist => DataCoefficientEnemyEndlessSheetSource.Get(Math.Clamp(Waves, 1, PlannedWaves)).fist;

    public override double ToughnessOfMeteors => DataRemoteEnemy.Instance?.HP_Noel ?? 1;

    public override bool TakesLaunchItems => true;

    public override bool DealsAllCards => true;

    public override void OnSkipOffered() => PelloCacheGame.NumRemainEndless = WexoCacheGame.GetTimeCollectEndless();

    /// <summary>Nothing once the day's paid runs are used up; beyond the table, its last row without the world's factor.</summary>
    public static int GoldOfWave(int wave)
    {
        if (!IsPaid) return 0;
        var waves = NextWaveCoinEnlessSheetSource.GetDictionary().Count;
        if (wave >= waves) return NextWaveCoinEnlessSheetSource.Get(waves - 1).NumResourcesGet;
        var world = Math.Min(GameContext.GetMaxWorldByDifficult(GameContext.DIFFICULT_NOMAL), BonusCoinEndlessSheetSource.GetDictionary().Count);
        return (int)(NextWaveCoinEnlessSheetSource.Get(wave).NumResourcesGet * BonusCoinEndlessSheetSource.Get(world).bonusRatioCoin);
    }

    public override void Skip(SkipRewards rewards) => rewards.GetRewardEndless();

    public override void PlanWaves(WaveCacheManager feeder) =>
        feeder.OneLevelAWave(PlannedWaves, wave => DataCoefficientEnemyEndlessSheetSource.Get(wave).coeff);

    /// <summary>Saved with the next wave.</summary>
    public override void OnKill(WexoCacheGame.EnemyEnum kind)
    {
        var session = MainScene.Instance!;
        session.numberEnemyEndLessKilled++;
        if (kind != WexoCacheGame.EnemyEnum.None) session.listEnemyTypeDieEndless.Add((int)kind);
    }

    public override void OnShipSkill() => WexoCacheGame.SetNumberUsedSkillAirCraft(WexoCacheGame.GetNumberUsedSkillAirCraft() + 1);

    public override void OnBossKill(WexoCacheGame.EnemyEnum kind, bool counts)
    {
        if (kind != WexoCacheGame.EnemyEnum.None) WexoCacheGame.SetNumberKill(kind, WexoCacheGame.GetNumberKill(kind) + 1);
        if (!counts) return;
        WexoCacheGame.SetNumberBossKilled(WexoCacheGame.GetNumberBossKilled() + 1);
        WexoCacheGame.SetNumberEnemyKilled(WexoCacheGame.GetNumberEnemyKilled() + 1);
    }

    public override void SetUpTopPanel(PanelUITop top)
    {
        top.ShowPurse();
        top.ShowWaves(Session, top.changeTextWaveInGame.OnNextWaveEndless);
    }

    public override void SetUpDrops(ResourceDropInGameController drops)
    {
        drops.timeIntervalDropItemWeekly = SecondsBetweenMedals;
        drops.PlanVideoBox(Session, WexoCacheGame.GetHighestWaveEndless());
    }

    public override int MostMedals(IWeeklyMedals week) => week.GetTimePlayMode(MedalFinishKey) switch { <= 5 => FullMedals, <= 10 => FullMedals / 2, _ => 0 };

    public override void FillPause(PopupPause pause)
    {
        Session.CacheDataEndless();
        pause.ChangeUiQuestEndLess([Quest(RuvoCacheGame.GetEndlessQuest1(), 1), Quest(RuvoCacheGame.GetEndlessQuest2(), 2),
            Quest(RuvoCacheGame.GetEndlessQuest3(), 3)]);

        static (string, int, int, bool) Quest(string quest, int slot) =>
            (RuvoCacheGame.GetEndlessQuestDescription(quest), RuvoCacheGame.GetCurrentQuest(quest), RuvoCacheGame.GetMaxCurrentQuest(quest),
                RuvoCacheGame.GetStatusQuest(slot) == QuestIsDone);
    }

    public override string PriceOfLeaving
    {
        get
        {
            var text = ScriptLocalization.msg_leave_run;
            if (IsPaid && Waves > 0) text += $"\n{ScriptLocalization.msg_leave_run_counts}";
            var bonus = LevelBank.BonusOf(Loot[ItemTypeEnum.Gold], Side?.CoinPercentBonus ?? 0);
            return bonus < 1 ? text : $"{text}\n{ScriptLocalization.msg_leave_run_bonus.WithNumber(bonus)}";
        }
    }

    /// <summary>One of the day's runs that pay gold.</summary>
    private static bool IsPaid => PelloCacheGame.NumRemainEndless >= 0;

    /// <summary>Who leaves sees what the run has brought, too.</summary>
    public override void Quit() => Session.ShowLosePopup();

    public override float GoldBonusShare(LevelResult result) => result.End == LevelEnd.Left ? 0 : Side?.CoinPercentBonus ?? 0;

    public override string BonusDetail(LevelResult result) => "";

    public override void TakeResult(LevelResult result)
    {
        Session.CacheDataEndless();
        // The start has taken one of the day's paid runs; this one was left before it paid.
        if (result.End == LevelEnd.Left && Waves == 0 && IsPaid) WexoCacheGame.SetTimeCollectEndless(PelloCacheGame.NumRemainEndless + 1);
        if (Waves > CacheGame.GetMaxWavesEndlessReached()) CacheGame.SetMaxWavesEndlessReached(Waves);
        LevelCounters.CountDaily(1, GameContext.TypeItemDailyQuest.PlayEndlessEasy, GameContext.TypeItemDailyQuest.PlayEndlessHard);
    }

    /// <summary>
    /// The season's board pays prizes, so a run waits for a line that is broken. It names its day, since the season may end before: of equal runs only the
    /// latest is sure to count.
    /// </summary>
    public override void TellScore() => OpenClaims.AskAnew(new CSEndlessUpdate { highestWaveEndless = Waves, day = TimeServer.ToDay }, $"{Waves}");

    public override IEnumerator Defeat()
    {
        yield return Wait.Seconds(1);
        Session.ShowLosePopup();
        IntertistialAdManager.Instance.ShowIntertistial(IntertistialAdManager.Localtion.Endless);
    }
}
