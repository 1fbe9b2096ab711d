/*
 * Checks the daily limits of the whole game against one change of date. A table pairs each limit
 * with a way to use it up, a way to read it and the value a new day gives. The test sets the
 * server clock by hand and calls HomeScene.ChangeDataByDate at noon, at 23:00 and at 01:00,
 * expecting the used-up values to outlast the second call and to be gone after the third. All
 * limits share the same saved state and the same run.
 */
namespace Quorvel.Game.Tests.Flow;

/// <summary>Whoever has used up all that a day gives has it anew after midnight, and not before.</summary>
public sealed class MidnightTests : GameTest
{
    /// <summary>
    /// Setting and reading must name the same ship, as the calls for help are counted per ship.
    /// </summary>
    private const AircraftTypeEnum Ship = AircraftTypeEnum.BataFD;

    /// <summary>
    /// What names the entry in a failure, and UseUp must leave a value other than Anew, or the
    /// check before midnight fails. Some entries count up from 0, such as videos set to 99; others
    /// count down what is left, such as endless runs, set to 0 and back at 10. Lists and flags are
    /// turned into numbers, so that one comparison serves them all. A new daily limit needs just
    /// another row here.
    /// </summary>
    private static readonly (string What, Action UseUp, Func<int> Used, int Anew)[] OfTheDay =
    [
        ("energy that levels drop", () => CacheGame.SetNumEnergyGetToday(99), CacheGame.GetNumEnergyGetToday, 0),
        ("gems that levels drop", () => CacheGame.SetNumGemGetToday(99), CacheGame.GetNumGemGetToday, 0),
        ("cards that levels drop", () => CacheGame.SetNumCardGetToday(99), CacheGame.GetNumCardGetToday, 0),
        ("engines that levels drop", () => CacheGame.SetNumEngineToDay(99), CacheGame.GetNumberEngineToDay, 0),
        ("finds of events", () => CacheGame.SetNumItemEvent(99), CacheGame.GetNumItemEvent, 0),
        ("gold that levels drop", () => WexoCacheGame.SetCoinLimitDay(99), WexoCacheGame.GetCoinLimitDay, 0),
        ("full pay for a level", () => WexoCacheGame.UpdateTimePlayLevel(3, GameContext.DIFFICULT_NOMAL, 9),
            () => WexoCacheGame.GetTimePlayLevel(3, GameContext.DIFFICULT_NOMAL), 0),
        ("more gold after a victory", () => CacheGame.SetTotalShowX4CoinWin(9), CacheGame.GetTotalShowX4CoinWin, 0),
        ("more gold after a defeat", () => CacheGame.SetTotalShowX4CoinLose(9), CacheGame.GetTotalShowX4CoinLose, 0),
        ("gifts for videos after levels", () => CacheGame.SetNumUseVideoEndGameOneDay(9), CacheGame.GetNumUseVideoEndGameOneDay, 0),
        ("videos", () => WexoCacheGame.SetNumberWatchAdsInDay(99), WexoCacheGame.GetNumberWatchAdsInDay, 0),
        ("videos in place of skip energy", () => WexoCacheGame.SetNumberWatchAdsInDaySkip(9), WexoCacheGame.GetNumberWatchAdsInDaySkip, 0),
        ("the pack of upgrades", () => WexoCacheGame.SetTimeGetUpgradePack3InDay(9), WexoCacheGame.GetTimeGetUpgradePack3InDay, 0),
        ("new goods in the trial shop", () => AnticheatCache.SetNumberCountReset1DayShopTrial(9), AnticheatCache.GetNumberCountReset1DayShopTrial, 0),
        ("boxes of the daily missions", () => CacheGame.SetTypeShowGiftBoxDailyQuest(1, DailyQuests.Claimed), () => CacheGame.GetTypeShowGiftBoxDailyQuest(1),
            DailyQuests.Locked),
        ("a daily mission", () => CacheGame.SetCompleteItemDailyQuest("PassLevelEasy", 1), () => CacheGame.GetCompleteItemDailyQuest("PassLevelEasy"), 0),
        ("a ship's calls for help", () => OrrinCacheGame.SetAircraftUsedTimePerDay(Ship, 9), () => OrrinCacheGame.GetAircraftUsedTimePerDay(Ship), 0),
        ("emojis in a chat", () => OrrinCacheGame.SetSpamEmoji(1, 99), () => OrrinCacheGame.GetSpamEmoji(1), 0),
        ("endless runs", () => CacheGame.SetTotalPlayEndless(0), CacheGame.GetTotalPlayEndless, 10),
        ("endless runs that pay gold", () => WexoCacheGame.SetTimeCollectEndless(0), WexoCacheGame.GetTimeCollectEndless, 3),
        ("cheap new endless quests", () => RuvoCacheGame.SetCountResetQuestEndLess(9), RuvoCacheGame.GetCountResetQuestEndLess, 0),
        ("ships' trials", () => WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Aircraft, 9),
            () => WexoCacheGame.GetTimePlayTrialInDay(Type_Mode_Extra.Aircraft), 0),
        ("drones' trials", () => WexoCacheGame.SetTimePlayTrialInDay(Type_Mode_Extra.Drone, 9),
            () => WexoCacheGame.GetTimePlayTrialInDay(Type_Mode_Extra.Drone), 0),
        ("ships for the trials", () => RuvoCacheGame.SetListAircraftUsedString("1;2"), () => RuvoCacheGame.GetListAircraftUsed().Count, 0),
        ("boss assaults", () => WexoCacheGame.SetTimePlayBossAssaultInDay(9), WexoCacheGame.GetTimePlayBossAssaultInDay, 0),
        ("ships for the boss assault", () => WexoCacheGame.SetListAircraftUsedString("1;2"), () => WexoCacheGame.GetListAircraftUsed().Count, 0),
        ("energy to skip levels", () => WexoCacheGame.SetEnergySkip(0), WexoCacheGame.GetEnergySkip, 100),
        ("refills of that energy", () => WexoCacheGame.SetTimeBuyEnergy(0), WexoCacheGame.GetTimeBuyEnergy, 2),
        ("pages with offers", () => SeenToday.Add("shop"), () => SeenToday.Has("shop") ? 1 : 0, 0),
    ];

    [Fact]
    public void What_a_day_gives_is_there_anew_after_midnight_and_not_before()
    {
        // Noon of day 20,000 is 1,728,000,000 + 43,200 = 1,728,043,200 seconds, which still fits
        // an int. A whole number of days plus twelve hours puts midnight exactly twelve hours
        // ahead.
        const int Hour = 3600, Noon = 20_000 * 24 * Hour + 12 * Hour;
        TimeServer.totalSeconds = Noon;
        // Settles the current date before anything is used up. Otherwise the call at 23:00 could
        // be the first to notice this day and would reset everything too early.
        HomeScene.ChangeDataByDate();
        foreach (var (_, useUp, _, _) in OfTheDay) useUp();
        TimeServer.totalSeconds = Noon + 11 * Hour;
        HomeScene.ChangeDataByDate();
        // It is 23:00 of the same day. Collecting the names lets a failure list every limit that
        // was reset too soon, or that UseUp never changed, instead of stopping at the first.
        Assert.Empty(OfTheDay.Where(one => one.Used() == one.Anew).Select(one => one.What));
        TimeServer.totalSeconds = Noon + 13 * Hour;
        HomeScene.ChangeDataByDate();
        // Now it is 01:00 of the next day, and whatever is still listed was not given back.
        Assert.Empty(OfTheDay.Where(one => one.Used() != one.Anew).Select(one => one.What));
    }
}
