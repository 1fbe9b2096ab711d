/*
 * Books a skipped trial on the given rewards: source, medals, coins and bonus, and for ships and
 * drones one of today's plays.
 */
namespace Quorvel.Game.Modes;

/// <summary>A skipped trial.</summary>
public static class TrialSkip
{
    public static SkipRewards GetRewardTrail(this SkipRewards skip, Type_Mode_Extra kind, int highestOpen)
    {
        skip.Where = kind == Type_Mode_Extra.Drone ? Where_SourceSink.Trial_Drone : Where_SourceSink.Trial_Aircraft;
        // Choice is lowered only when the open difficulty lies past the last one.
        if (highestOpen > SkipRewards.HighestDifficulty) Flight.Choose(Flight.Current with { TrialDifficulty = SkipRewards.HighestDifficulty });
        if (kind != Type_Mode_Extra.Wing)
        {
            skip.AddMedals(30, 50);
            WexoCacheGame.SetTimePlayTrialInDay(kind, WexoCacheGame.GetTimePlayTrialInDay(kind) + 1);
        }
        var most = Trials.CoinsAt(SkipRewards.Completed(highestOpen));
        // Pays 60 to 100 percent, rounded down: 0.75 of 50 gives 37.
        skip.listReward.Add(new RewardInfo(ItemTypeEnum.ResourceTrialMode, (int)(Rng.Play.Range(0.6f, 1f) * most)));
        skip.AddBonus("on_complete_trial", -1);
        return skip;
    }
}
