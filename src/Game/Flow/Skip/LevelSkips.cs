namespace Quorvel.Game.Flow;

/// <summary>Finishing a play without flying it: who may, what it costs, and the deal itself.</summary>
public static class LevelSkips
{
    public const int energySkipRequire = 10, FullEnergy = 100;
    public const int gemResetEnergy = 50, timeMaxBuyEnergy = 2;
    public const int levelUnlock = 50;


    public static bool IsUnlocked => CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) >= levelUnlock;

    private static Type_Mode_Extra Trial => RuvoCacheGame.typeModeExtra;

    private static int OpenAssault => WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.BossAssault, Type_Mode_Extra.Aircraft);

    private static int OpenTrial => WexoCacheGame.GetDifficultOtherMode(GameContext.ModeGamePlay.Extra, Trial);

    public static bool IsDayFull(PopupLevelPrepareInfoType kind) => kind switch
    {
        PopupLevelPrepareInfoType.BossAssault => WexoCacheGame.GetTimePlayBossAssaultInDay() >= AssaultRun.AttemptsADay,
        PopupLevelPrepareInfoType.Extra when Trial != Type_Mode_Extra.Wing =>
            WexoCacheGame.GetTimePlayTrialInDay(Trial) >= Trials.PlaysADay,
        _ => false,
    };

    /// <summary>Why this play can't be skipped now; none when it can.</summary>
    public static string? Refusal(PopupLevelPrepareInfoType kind)
    {
        if (!IsUnlocked) return ScriptLocalization.msg_unlock_by_level.Replace("%{level_number}", $"{levelUnlock}");
        if (IsDayFull(kind)) return ScriptLocalization.msg_error_wait_for_next_round;
        if (WexoCacheGame.GetEnergySkip() < energySkipRequire) return ScriptLocalization.notifi_not_enough_resources;
        return kind switch
        {
            PopupLevelPrepareInfoType.BossAssault when WexoCacheGame.CurrentDifficultBossAssaultSelected >= OpenAssault => ClearFirst(ScriptLocalization.title_boss_assault, OpenAssault),
            PopupLevelPrepareInfoType.Extra when WexoCacheGame.selectDifficultExtraMode >= OpenTrial => ClearFirst(ScriptLocalization.title_select_mode, OpenTrial),
            PopupLevelPrepareInfoType.Campaign when StarRow.Saved().Contains(false) => ScriptLocalization.msg_passed_level_3_star,
            _ => null,
        };
    }

    public static string ClearFirst(string mode, int difficulty) =>
        ScriptLocalization.msg_complete_unlock_skip.Replace("{%num_1}", mode).Replace("{%num_2}", difficulty.ToStarString());

    /// <summary>Pays, draws and grants in one write; none when it is refused.</summary>
    public static SkipRewards? Skip(PopupLevelPrepareInfoType kind)
    {
        if (Refusal(kind) != null) return null;
        var rewards = new SkipRewards();
        Prefs.Together(() =>
        {
            WexoCacheGame.SetEnergySkip(WexoCacheGame.GetEnergySkip() - energySkipRequire);
            if (kind == PopupLevelPrepareInfoType.Campaign) LevelCounters.Tell(1, "skip_campaign_level_a_times");
            (kind switch
            {
                PopupLevelPrepareInfoType.Campaign => rewards.GetRewardCampaign(),
                PopupLevelPrepareInfoType.EndLess => rewards.GetRewardEndless(),
                PopupLevelPrepareInfoType.BossAssault => rewards.GetRewardBossAssault(OpenAssault),
                _ => rewards.GetRewardTrail(Trial, OpenTrial),
            }).Grant();
        });
        return rewards;
    }

    /// <summary>False, and nothing taken, without gems or without a refill left.</summary>
    public static bool Refill()
    {
        if (WexoCacheGame.GetTimeBuyEnergy() < 1 || CacheGame.GetTotalGem() < gemResetEnergy) return false;
        Prefs.Together(() =>
        {
            WexoCacheGame.SetTimeBuyEnergy(WexoCacheGame.GetTimeBuyEnergy() - 1);
            WexoCacheGame.SetEnergySkip(FullEnergy);
            CacheGame.SetTotalGem(CacheGame.GetTotalGem() - gemResetEnergy, Why_SourceSink.SkipLevel, Where_SourceSink.BuyEnergySkip, "Buy Energy Skip");
        });
        return true;
    }
}
