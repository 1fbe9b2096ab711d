namespace Quorvel.Game.Flow;

/// <summary>A skipped boss assault.</summary>
public sealed partial class SkipRewards
{
    private const int BoxesOfAssault = AssaultRun.Stages;

    /// <summary>Pays the highest difficulty that was completed, whichever is chosen.</summary>
    public SkipRewards GetRewardBossAssault(int highestOpen)
    {
        Where = Where_SourceSink.BossAssault;
        if (highestOpen > HighestDifficulty) WexoCacheGame.CurrentDifficultBossAssaultSelected = HighestDifficulty;
        WexoCacheGame.ClearDataBossAssaultSkip();
        AddMedals(30, 50);
        for (var box = 0; box < BoxesOfAssault; box++)
        {
            var drawn = WexoCacheGame.GetNextRewardResult(Completed(highestOpen));
            listReward.Add(new KeyValueItem(drawn.key, Math.Max(1, (int)(Rng.Play.Range(0.6f, 1f) * drawn.value)), drawn.item));
        }
        // They are granted with the skip: the mode's own result must not offer them again.
        WexoCacheGame.SetRewardResultBossAssault("");
        WexoCacheGame.SetCurrentWaveBossAssault(1);
        PopupMainBossAssault.isHaveData = false;
        AddBonus("on_complete_boss_assault", BoxesOfAssault);
        WexoCacheGame.SetTimePlayBossAssaultInDay(WexoCacheGame.GetTimePlayBossAssaultInDay() + 1);
        return this;
    }
}
