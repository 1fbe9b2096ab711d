/*
 * Starts the counts of a day afresh as one batch under Prefs.Together: ResetDrops handles what the
 * player collected, ResetOffers what was offered, and quests and interstitials are handed to their
 * own classes. It does not look at the date, so the caller has to see that it runs once a day.
 */
namespace Quorvel.Game.Save;

/// <summary>What begins anew with a new day, but for features that see to it themselves.</summary>
public static class DailyCounters
{
    private const int RandomVideos = 5;
    private const int ChatModes = 4;

    public static void Reset() => Prefs.Together(() =>
    {
        ResetDrops();
        ResetOffers();
        DailyQuests.Clear();
        IntertistialAdManager.Instance.ResetIntertistalInDay();
        foreach (var type in Enum.GetValues<AircraftTypeEnum>()) OrrinCacheGame.SetAircraftUsedTimePerDay(type, 0);
        // Modes are numbered from 1, so this clears 1 to 4.
        for (var mode = 1; mode <= ChatModes; mode++) OrrinCacheGame.SetSpamEmoji(mode, 0);
        QuibCacheGame.ResetFlightHour();
        // Moves on only when all seven gifts have reached status 2 or more. A second Reset on the
        // same day would add another one.
        if (WexoCacheGame.IsAllReadyGifts7DayLogin()) WexoCacheGame.SetTimeReady7DayLogin(WexoCacheGame.GetTimeReady7DayLogin() + 1);
    });

    private static void ResetDrops()
    {
        CacheGame.SetNumGemGetToday(0);
        CacheGame.SetNumCardGetToday(0);
        CacheGame.SetNumEnergyGetToday(0);
        CacheGame.SetNumEngineToDay(0);
        CacheGame.SetNumItemEvent(0);
        WexoCacheGame.SetCoinLimitDay(0);
        WexoCacheGame.ClearAllTimePlayLevel();
    }

    private static void ResetOffers()
    {
        CacheGame.SetTotalShowX4CoinWin(0);
        CacheGame.SetTotalShowX4CoinLose(0);
        CacheGame.SetNumShowStarterPackInLose(0);
        // This one counts down, so a new day begins with the full allotment and not with 0.
        CacheGame.SetRemainWatchAdsToGetPackToday(CacheGame.PackVideosADay);
        CacheGame.SetNumUseVideoEndGameOneDay(0);
        CacheGame.SetIndexRandomVideoEndGameFirst(Rng.Play.Range(1, RandomVideos + 1));
        CacheGame.DataPopupTrigger = new DataPopupTrigger().ResetTrigger();
        WexoCacheGame.SetNumberWatchAdsInDay(0);
        WexoCacheGame.SetNumberWatchAdsInDaySkip(0);
        WexoCacheGame.SetTimeGetUpgradePack3InDay(0);
        AnticheatCache.SetNumberCountReset1DayShopTrial(0);
    }
}
