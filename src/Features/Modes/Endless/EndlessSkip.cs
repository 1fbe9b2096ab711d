/*
 * Settles an endless run that is skipped: gold by the waves already reached, a step for the daily
 * quests, medals, and one of the day's paid runs used up. Without paid runs or gold left for
 * today, the gold is left out and the rest still happens.
 */
namespace Quorvel.Game.Modes;

/// <summary>A skipped endless run.</summary>
public static class EndlessSkip
{
    public static SkipRewards GetRewardEndless(this SkipRewards skip)
    {
        skip.Where = Where_SourceSink.EndLess;
        if (PelloCacheGame.NumRemainEndless > 0 && (SkipRewards.GoldLeftToday > 0 || CacheGameStatic.unlimitedGold))
        {
            var highest = WexoCacheGame.GetHighestWaveEndless();
            var gold = NextWaveCoinEnlessSheetSource.GetDictionary().Values.Where(row => row.numWave < highest).Sum(row => row.NumResourcesGet);
            var rows = DataCoefficientEnemyEndlessSheetSource.GetDictionary().Count;
            var world = GameContext.MAXWORLD > rows ? rows - 1 : GameContext.MAXWORLD;
            var bonus = (int)(SkipRewards.GetBonusCoin() * gold * DataCoefficientEnemyEndlessSheetSource.Get(world).bonusRatio);
            // One roll scales both amounts: at 75, gold of 2,000 becomes 1,500. The product is a
            // long, since 30 million times 100 would overflow an int.
            var percent = Rng.Play.Range(60, 101);
            (skip.goldCollect, skip.goldBonus) = ((int)((long)gold * percent / 100), (int)((long)bonus * percent / 100));
        }
        LevelCounters.CountDaily(1, GameContext.TypeItemDailyQuest.PlayEndlessEasy, GameContext.TypeItemDailyQuest.PlayEndlessHard);
        skip.AddMedals(80, 130, "drop_endless");
        // Comes after the gold check, so that the last paid run still pays.
        WexoCacheGame.SetTimeCollectEndless(Math.Max(0, --PelloCacheGame.NumRemainEndless));
        return skip;
    }
}
