/*
 * Turns moments of play into named events with parameters, and keeps small counters and texts in
 * the secure preferences. The public methods lead to one of two Tell overloads; the one with types
 * builds a name and a single parameter and hands them to the other, which sends only while
 * FireBaseRemote.IsReady. The counters do not depend on that: FireBaseRemote reads and writes them
 * before the service has answered.
 */
namespace Quorvel.Game.Sdk;

public enum FirebaseLogType { ButtonClick = 0, DailyEvent = 1, FinishEvent = 2, FirstTime = 3, ThirtyMinutesPerDay = 4 }

/// <summary>
/// The member names are sent as parameter keys, and those of FirebaseLogType as event names, so
/// renaming one changes what the statistics receive. The numbers are not sent.
/// </summary>
public enum FirebaseLogSubType
{
    ButtonChest = 0, ButtonGemTop = 1, ButtonGoldTop = 2, ButtonHardMode = 3, ButtonHellMode = 4, ButtonLuckyWheel = 5, ButtonPremiumPack = 6,
    ButtonStarterPack = 7, ButtonVipPack = 8, Day3 = 9, Day7 = 10, FinishDailyLogin7Day = 11, FinishLevel10 = 12, FinishMaxLevel = 13,
    FinishTutorial = 14, FirstInApp = 15, Watch20Ads = 16, Day14 = 17,
}

/// <summary>Events of play for the event statistics, and their counters. Until that service is ready, events are dropped.</summary>
public static partial class QuorvelFirebaseLogger
{
    private const string Prefix = "FirebaseCache_";

    public enum ExtraGameMode { EndLess = 0, PvP = 1, CoOp = 2, TryPlane = 3, Tutorial = 4, Boss = 5, Other = 6 }

    public enum DifficultyLevel { Normal = 0, Hard = 1, Hardest = 2, Other = 3 }

    public static string UserID { get => LoadString("UserID"); set => Save("UserID", value); }

    /// <summary>
    /// Numbers and texts get the same prefix, so "CountDay" is kept as "FirebaseCache_CountDay".
    /// Load and LoadString must be given the name without it.
    /// </summary>
    public static void Save(string name, int value) => Prefs.SetSecureInt(Prefix + name, value);

    public static void Save(string name, string value) => Prefs.SetSecureText(Prefix + name, value);

    public static int Load(string name) => Prefs.GetSecureInt(Prefix + name);

    /// <summary>
    /// A text that was never saved comes back as "EMPTY", not as null or "", and so does UserID.
    /// </summary>
    public static string LoadString(string name) => Prefs.GetSecureText(Prefix + name, "EMPTY");

    public static void ClickBtnHardMode(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonHardMode, clicks);
    public static void ClickBtnHellMode(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonHellMode, clicks);
    public static void ClickBtnLuckyWheel(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonLuckyWheel, clicks);
    /// <summary>
    /// FireBaseRemote calls this at the end of its Initialize, with the day that its CountDay
    /// noted.
    /// </summary>
    public static void ThirtyMinutesPerDay(FirebaseLogSubType day) => Tell(FirebaseLogType.ThirtyMinutesPerDay, day, CachePvp.Code);
    public static void FinishDailyLogin7Days() => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishDailyLogin7Day, CachePvp.Code);
    public static void FinishMaxLevel(int level) => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishMaxLevel, level);
    public static void Watch20AdsPerDay(int count) => Tell(FirebaseLogType.DailyEvent, FirebaseLogSubType.Watch20Ads, $"{count}");

    /// <summary>
    /// The cast cuts off the started day: 2.9 days since the account was made are sent as "2".
    /// </summary>
    public static void LogFirstInApp(string productId) => Tell("First_In_App", () => new()
    {
        ["CreateAccount_FirstInApp"] = $"{(int)OrrinCacheGame.GetTotalDaysSinceCreationDate()}",
        ["Level_FirstInApp"] = QuorvelLog.NormalLevel,
        ["Country_FirstInApp"] = QuorvelLog.Country,
        ["Pack_FirstInApp"] = productId,
    });

    // These two names end with a blank, and whoever reads the events knows them so.
    public static void LogPassLevel(int level) => Tell("PassLevel", () => new() { ["PassLevel_Level "] = $"{level}" });
    public static void LogBuyGem100(string productId) => Tell("BuyGem100", () => new() { ["BuyGem100_Pack "] = productId });

    public static void LogBuyStarterPack() =>
        Tell("Buy_Starter_Pack", () => new() { ["Level_BuyStarterPack"] = QuorvelLog.NormalLevel, ["Country_BuyStarterPack"] = QuorvelLog.Country });
    /// <summary>
    /// The level is part of the event's name, so each level is an event of its own: level 7 gives
    /// "GamePlay_Pass_Lv7".
    /// </summary>
    public static void FinishLevel(int level) => Tell($"GamePlay_Pass_Lv{level}", () => new() { ["Code"] = CachePvp.Code });
    public static void LogEnterEvent(string name) => Tell("EnterEvent_" + name, () => new() { ["Level"] = QuorvelLog.NormalLevel });
    public static void LogCompleteProgressEvent(string name) => Tell("LogCompleteProgessEvent_" + name, () => new() { ["Level"] = QuorvelLog.NormalLevel });
    public static void LogLuckyWhell(string type, int value) { }

    /// <summary>
    /// ClickBtnHardMode(3) becomes the event "ButtonClick" with the one parameter "ButtonHardMode"
    /// = 3.
    /// </summary>
    private static void Tell(FirebaseLogType type, FirebaseLogSubType subType, object value) => Tell($"{type}", () => new() { [$"{subType}"] = value });

    /// <summary>
    /// The parameters come as a function so that they are built only when the event is really sent;
    /// the player's level, country and code are not even read before that.
    /// </summary>
    private static void Tell(string name, Func<Dictionary<string, object>> parameters)
    {
        if (FireBaseRemote.IsReady) Outside.Try(() => Outside.Services.Analytics.LogEvent(name, parameters()));
    }
}
