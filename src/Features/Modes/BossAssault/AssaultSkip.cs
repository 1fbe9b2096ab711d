namespace Quorvel.Game.Modes;

/// <summary>A skipped boss assault.</summary>
public static class AssaultSkip
{
    private const int Boxes = AssaultRun.Stages;

    /// <summary>Pays the highest difficulty that was completed, whichever is chosen.</summary>
    public static SkipRewards GetRewardBossAssault(this SkipRewards skip, int highestOpen)
    {
        skip.Where = Where_SourceSink.BossAssault;
        if (highestOpen > SkipRewards.HighestDifficulty) WexoCacheGame.CurrentDifficultBossAssaultSelected = SkipRewards.HighestDifficulty;
        WexoCacheGame.ClearDataBossAssaultSkip();
        skip.AddMedals(30, 50);
        for (var box = 0; box < Boxes; box++)
        {
            var drawn = WexoCacheGame.GetNextRewardResult(SkipRewards.Completed(highestOpen));
            skip.listReward.Add(new KeyValueItem(drawn.key, Math.Max(1, (int)(Rng.Play.Range(0.6f, 1f) * drawn.value)), drawn.item));
        }
        // They are granted with the skip: the mode's own result must not offer them again.
        WexoCacheGame.SetRewardResultBossAssault("");
        WexoCacheGame.SetCurrentWaveBossAssault(1);
        PopupMainBossAssault.isHaveData = false;
        skip.AddBonus("on_complete_boss_assault", Boxes);
        WexoCacheGame.SetTimePlayBossAssaultInDay(WexoCacheGame.GetTimePlayBossAssaultInDay() + 1);
        return skip;
    }
}
