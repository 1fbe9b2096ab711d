/*
 * Pays for an endless run that is skipped: gold by the highest wave reached and a random
 * percentage, then medals and quest counts.
 */
namespace Quorvel.Game.Flow;

/// <summary>A skipped endless run.</summary>
public sealed partial class SkipRewards
{
    public SkipRewards GetRewardEndless()
    {
        Where = Where_SourceSink.EndLess;
        // Read before the count of remaining runs goes down below. When it fails, both gold fields
        // stay as they were, but quests and medals still follow.
        if (PelloCacheGame.NumRemainEndless > 0 && (GoldLeftToday > 0 || CacheGameStatic.unlimitedGold))
        {
            var gold = NextWaveCoinEnlessSheetSource.GetDictionary().Values.Where(row => row.numWave < WexoCacheGame.GetHighestWaveEndless()).Sum(row => row.NumResourcesGet);
            var rows = DataCoefficientEnemyEndlessSheetSource.GetDictionary().Count;
            var bonus = (int)(GetBonusCoin() * gold * DataCoefficientEnemyEndlessSheetSource.Get(GameContext.MAXWORLD > rows ? rows - 1 : GameContext.MAXWORLD).bonusRatio);
            // One draw scales both sums: at 75, gold of 1,000 gives 750. The long product cannot
            // overflow as an int would.
            var percent = Rng.Play.Range(60, 101);
            (goldCollect, goldBonus) = ((int)((long)gold * percent / 100), (int)((long)bonus * percent / 100));
        }
        LevelCounters.CountDaily(1, GameContext.TypeItemDailyQuest.PlayEndlessEasy, GameContext.TypeItemDailyQuest.PlayEndlessHard);
        AddMedals(80, 130, "drop_endless");
        WexoCacheGame.SetTimeCollectEndless(Math.Max(0, --PelloCacheGame.NumRemainEndless));
        return this;
    }
}
