/*
 * Pays for a skipped trial with a random share of the coins that its completed difficulties are
 * worth.
 */
namespace Quorvel.Game.Flow;

/// <summary>A skipped trial.</summary>
public sealed partial class SkipRewards
{
    public SkipRewards GetRewardTrail(Type_Mode_Extra kind, int highestOpen)
    {
        Where = kind == Type_Mode_Extra.Drone ? Where_SourceSink.Trial_Drone : Where_SourceSink.Trial_Aircraft;
        if (highestOpen > HighestDifficulty) WexoCacheGame.selectDifficultExtraMode = HighestDifficulty;
        // A Wing trial brings no medals and counts no play, but still gets the coins below.
        if (kind != Type_Mode_Extra.Wing)
        {
            AddMedals(30, 50);
            WexoCacheGame.SetTimePlayTrialInDay(kind, WexoCacheGame.GetTimePlayTrialInDay(kind) + 1);
        }
        var most = Trials.CoinsAt(Completed(highestOpen));
        // The share lies between 0.6 and 1, cut to whole coins: 200 gives 120 to 200.
        listReward.Add(new RewardInfo(ItemTypeEnum.ResourceTrialMode, (int)(Rng.Play.Range(0.6f, 1f) * most)));
        AddBonus("on_complete_trial", -1);
        return this;
    }
}
