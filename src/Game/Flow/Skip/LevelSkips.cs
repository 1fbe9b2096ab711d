namespace Quorvel.Game.Flow;

/// <summary>Finishing a play without flying it: who may, what it costs, and the deal itself.</summary>
public static class LevelSkips
{
    public const int energySkipRequire = 10, FullEnergy = 100;
    public const int gemResetEnergy = 50, timeMaxBuyEnergy = 2;

    public static int levelUnlock => Gates.Skips.Number;

    public static bool IsUnlocked => Gates.Skips.IsOpen;

    /// <summary>The mode whose plays can be skipped from that page of the preparation.</summary>
    public static ModeRules? ModeOf(PopupLevelPrepareInfoType kind) => ModeRules.All.FirstOrDefault(rules => rules.SkipsFrom == kind);

    /// <summary>Whether nothing but energy or a new day is missing.</summary>
    public static bool IsEarned(PopupLevelPrepareInfoType kind) => IsUnlocked && ModeOf(kind) is { SkipRefusal: null };

    /// <summary>Why this play can't be skipped now; none when it can.</summary>
    public static string? Refusal(PopupLevelPrepareInfoType kind)
    {
        if (!IsUnlocked) return Gates.Skips.Words;
        var mode = ModeOf(kind);
        if (mode is not { IsDayFull: false }) return ScriptLocalization.msg_error_wait_for_next_round;
        if (WexoCacheGame.GetEnergySkip() < energySkipRequire) return ScriptLocalization.notifi_not_enough_resources;
        return mode.SkipRefusal;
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
            ModeOf(kind)!.Skip(rewards);
            rewards.Grant();
        });
        return rewards;
    }

    /// <summary>False, and nothing taken, without gems, without a refill left, or when the energy is full: midnight may have come before the answer.</summary>
    public static bool Refill()
    {
        if (WexoCacheGame.GetEnergySkip() >= FullEnergy || WexoCacheGame.GetTimeBuyEnergy() < 1 || CacheGame.GetTotalGem() < gemResetEnergy) return false;
        Prefs.Together(() =>
        {
            WexoCacheGame.SetTimeBuyEnergy(WexoCacheGame.GetTimeBuyEnergy() - 1);
            WexoCacheGame.SetEnergySkip(FullEnergy);
            Purse.Gems.Pay(gemResetEnergy, Why_SourceSink.SkipLevel, Where_SourceSink.BuyEnergySkip, "Buy Energy Skip");
        });
        return true;
    }
}
