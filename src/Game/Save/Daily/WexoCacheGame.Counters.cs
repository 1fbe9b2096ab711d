/*
 * Keeps small counters under fixed keys in Prefs and AntiCheat, mostly as a plain getter and
 * setter for each key. The setters store what they are given, except that the day's gold is
 * capped, so ranges are the caller's duty. A getter and its setter must use the same key, and a
 * changed key loses what players have saved. On top of these stand two checks of the seven-day
 * login and a small parser for the rule that sets how many videos are offered.
 */
namespace Quorvel.Game.Save;

/// <summary>Counters of the day that offers and limits compare with.</summary>
public static partial class WexoCacheGame
{
    /// <summary>
    /// Used only while nothing is stored; once a count is saved, changing this does not alter it.
    /// </summary>
    private const int EnergyRefills = 2;
    private const int FullEnergy = 100;
    private const int VideosWithoutRule = 6;

    public static int GetNumberWatchAdsInDay() => Prefs.GetSecureInt("NumberWatchAdsInDay");

    public static void SetNumberWatchAdsInDay(int value) => Prefs.SetSecureInt("NumberWatchAdsInDay", value);

    public static int GetNumberWatchAdsInDaySkip() => Prefs.GetSecureInt("NumberWatchAdsInDaySkip");

    public static void SetNumberWatchAdsInDaySkip(int value) => Prefs.SetSecureInt("NumberWatchAdsInDaySkip", value);

    /// <summary>Gold collected today toward the day's limit.</summary>
    public static int GetCoinLimitDay() => Prefs.GetSecureInt("CoinLimitDay");

    /// <summary>Never above the limit, which is twice as high on double weekends.</summary>
    public static void SetCoinLimitDay(int value) => Prefs.SetSecureInt("CoinLimitDay", Math.Min(value, GameContext.GoldLimitToday));

    public static int GetTimeGetUpgradePack3InDay() => Prefs.GetSecureInt("TimeGetUpgradePack3InDay");

    public static void SetTimeGetUpgradePack3InDay(int value) => Prefs.SetSecureInt("TimeGetUpgradePack3InDay", value);

    /// <summary>Refills of skip energy left today.</summary>
    public static int GetTimeBuyEnergy() => Prefs.GetSecureInt("GetTimeBuyEnergy", EnergyRefills);

    /// <summary>
    /// The key begins with Get like the method that reads it; both must keep that spelling.
    /// </summary>
    public static void SetTimeBuyEnergy(int value) => Prefs.SetSecureInt("GetTimeBuyEnergy", value);

    /// <summary>0 to 100: skipping a level costs some.</summary>
    public static int GetEnergySkip() => Prefs.GetSecureInt("EnergySkip", FullEnergy);

    /// <summary>
    /// Nothing is clamped here, so the caller keeps the value within 0 to 100.
    /// </summary>
    public static void SetEnergySkip(int value) => Prefs.SetSecureInt("EnergySkip", value);

    /// <summary>
    /// Its partner is SetTimeAircraftUnlock: the method names differ, but the key is the same.
    /// </summary>
    public static int GetTimeBuyAircraftUnlock() => Prefs.GetSecureInt("TimeAircraftUnlock");

    public static void SetTimeAircraftUnlock(int value) => Prefs.SetSecureInt("TimeAircraftUnlock", value);

    public static int GetNumberShowIntertistialAd() => Prefs.GetSecureInt("NumberShowIntertistialAd");

    public static void SetNumberShowIntertistialAd(int value) => Prefs.SetSecureInt("NumberShowIntertistialAd", value);

    public static string GetIntertistalInDay() => AntiCheat.GetString("IntertistalInDay");

    public static void SetIntertistalInDay(string value) => AntiCheat.SetString("IntertistalInDay", value);

    public static int GetTimeWatchAdsHighValue() => Prefs.GetSecureInt("TimeWatchAdsHighValue");

    public static void SetTimeWatchAdsHighValue(int value) => Prefs.SetSecureInt("TimeWatchAdsHighValue", value);

    public static int GetResetConsent() => Prefs.GetSecureInt("ResetConsent");

    public static void SetResetConsent(int value) => Prefs.SetSecureInt("ResetConsent", value);

    public static int GetNumberReset() => Prefs.GetSecureInt("numberReset");

    public static void SetNumberReset(int value) => Prefs.SetSecureInt("numberReset", value);

    public static string GetProgressFunnel() => AntiCheat.GetString("ProgressFunnel");

    public static void SetProgessFunnelString(string value) => AntiCheat.SetString("ProgressFunnel", value);

    public static DateTime GetDateTimeUTC() => StoredDate.Secure("DateTimeUTC", CachePvp.dateTime);

    public static void SetDateTimeUTC(DateTime value) => StoredDate.SetSecure("DateTimeUTC", value);

    public static int GetTimeReady7DayLogin() => Prefs.GetInt("TimeReady7DayLogin");

    public static void SetTimeReady7DayLogin(int value) => Prefs.SetInt("TimeReady7DayLogin", value);

    /// <summary>
    /// The default of -1 matches no real day, so a save without the key does not look as if the
    /// login had been shown on day 0.
    /// </summary>
    public static int LastDayShowLogin
    {
        get => Prefs.GetInt("LastDayShowLogin", -1);
        set => Prefs.SetInt("LastDayShowLogin", value);
    }

    /// <summary>
    /// Status 3, which stands for claimed, passes as well, so this stays true after the gifts are
    /// taken. The daily reset moves TimeReady7DayLogin on only while it holds.
    /// </summary>
    public static bool IsAllReadyGifts7DayLogin() => Enumerable.Range(1, 7).All(day => CacheGame.GetStatusClaimDailyLogin(day) >= 2);

    public static bool IsClaimAllGifts7DayLogin() => Enumerable.Range(1, 7).All(day => CacheGame.GetStatusClaimDailyLogin(day) == 3);

    /// <summary>How many videos are offered after levels in a day, by a rule like "vip:6,default:10,level5:3,level10:5".</summary>
    public static int GetNumberShowVideoEndGame(string rule)
    {
        // Position decides, not the name: the first piece is for VIP players, the second is the
        // default, and the rest are level tiers.
        var pieces = rule.Split(',').Select(piece => piece.Split(':')).ToArray();
        // Any VIP points take the first piece, whatever level the player has reached.
        if (CachePvp.myVipPoint != 0) return Videos(pieces[0]);
        foreach (var tier in pieces.Skip(2))
        {
            // Cuts the five letters of "level", so "level10" gives 10. A tier that cannot be read
            // ends the search with 6, not with the default piece.
            if (tier[0].Length < 5 || !int.TryParse(tier[0][5..], out var level)) return VideosWithoutRule;
            // The first tier above the player's level wins, so tiers must rise. By the example
            // rule, level 3 gets 3 videos, level 7 gets 5, and level 12 passes both tiers and gets
            // the default 10.
            if (CacheGame.GetMaxLevel3Difficult() < level) return Videos(tier);
        }
        return pieces.Length > 1 ? Videos(pieces[1]) : VideosWithoutRule;
    }

    /// <summary>
    /// A piece without a colon, or with something other than a whole number after it, counts as 6.
    /// </summary>
    private static int Videos(string[] piece) => piece.Length > 1 && int.TryParse(piece[1], out var videos) ? videos : VideosWithoutRule;
}
