namespace Quorvel.Game.Sdk;

public enum FirebaseLogType { ButtonClick = 0, DailyEvent = 1, FinishEvent = 2, FirstTime = 3, ThirtyMinutesPerDay = 4 }

public enum FirebaseLogSubType
{
    ButtonChest = 0, ButtonGemTop = 1, ButtonGoldTop = 2, ButtonHardMode = 3, ButtonHellMode = 4, ButtonLuckyWheel = 5, ButtonPremiumPack = 6,
    ButtonStarterPack = 7, ButtonVipPack = 8, Day3 = 9, Day7 = 10, FinishDailyLogin7Day = 11, FinishLevel10 = 12, FinishMaxLevel = 13,
    FinishTutorial = 14, FirstInApp = 15, Watch20Ads = 16, Day14 = 17,
}

/// <summary>Events of play for the event statistics, and their counters. Until that service is ready, events are dropped.</summary>
public static class QuorvelFirebaseLogger
{
    private const string Prefix = "FirebaseCache_";

    public enum ExtraGameMode { EndLess = 0, PvP = 1, CoOp = 2, TryPlane = 3, Tutorial = 4, Boss = 5, Other = 6 }

    public enum DifficultyLevel { Normal = 0, Hard = 1, Hardest = 2, Other = 3 }

    public static int InAppCount { get => Load("InAppCount"); set => Save("InAppCount", value); }

    public static int MaxLevelFailCount { get => Load("MaxLevelFailCount"); set => Save("MaxLevelFailCount", value); }

    public static string UserID { get => LoadString("UserID"); set => Save("UserID", value); }

    public static void Save(string name, int value) => Prefs.SetSecureInt(Prefix + name, value);

    public static void Save(string name, string value) => Prefs.SetSecureText(Prefix + name, value);

    public static int Load(string name) => Prefs.GetSecureInt(Prefix + name);

    public static string LoadString(string name) => Prefs.GetSecureText(Prefix + name, "EMPTY");

    public static void ClickBtnHardMode(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonHardMode, clicks);
    public static void ClickBtnHellMode(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonHellMode, clicks);
    public static void ClickBtnLuckyWheel(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonLuckyWheel, clicks);
    public static void ClickBtnPremiumPack(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonPremiumPack, clicks);
    public static void ClickBtnStarterPack(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonStarterPack, clicks);
    public static void ClickBtnVipPack(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonVipPack, clicks);
    public static void ThirtyMinutesPerDay(FirebaseLogSubType day) => Tell(FirebaseLogType.ThirtyMinutesPerDay, day, CachePvp.Code);
    public static void FinishDailyLogin7Days() => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishDailyLogin7Day, CachePvp.Code);
    public static void FinishLevel10() => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishLevel10, CachePvp.Code);
    public static void FinishMaxLevel(int level) => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishMaxLevel, level);
    public static void FinisthTutorial() => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishTutorial, Time.RealNow);
    public static void Watch20AdsPerDay(int count) => Tell(FirebaseLogType.DailyEvent, FirebaseLogSubType.Watch20Ads, $"{count}");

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

    public static void LogBuyStarterPack() => Tell("Buy_Starter_Pack", () => new() { ["Level_BuyStarterPack"] = QuorvelLog.NormalLevel, ["Country_BuyStarterPack"] = QuorvelLog.Country });
    public static void FinishLevel(int level) => Tell($"GamePlay_Pass_Lv{level}", () => new() { ["Code"] = CachePvp.Code });
    public static void LogEnterEvent(string name) => Tell("EnterEvent_" + name, () => new() { ["Level"] = QuorvelLog.NormalLevel });
    public static void LogCompleteProgressEvent(string name) => Tell("LogCompleteProgessEvent_" + name, () => new() { ["Level"] = QuorvelLog.NormalLevel });

    // Moments that the game announces and that are not recorded, on purpose.
    public static void ExtraGameStart(ExtraGameMode mode, DifficultyLevel difficulty, int level) { }
    public static void ExtraGameFail(ExtraGameMode mode, DifficultyLevel difficulty, int level) { }
    public static void ExtraGameComplete(ExtraGameMode mode, DifficultyLevel difficulty, int level) { }
    public static void ExtraGamePlayerDied(ExtraGameMode mode, DifficultyLevel difficulty, int level, string waveName) { }
    public static void LevelStart(DifficultyLevel difficulty, int level) { }
    public static void LevelFail(DifficultyLevel difficulty, int level) { }
    public static void PlayerDied(DifficultyLevel difficulty, int level, string waveName) { }
    public static void InappPurchase(string productName, float value) { }
    public static void LogGoldIn(int value, string why, string where) { }
    public static void LogGoldOut(int value, string why, string where) { }
    public static void LogGemIn(int value, string why, string where) { }
    public static void LogGemOut(int value, string why, string where) { }
    public static void LogCardIn(int value, string why, string where, string cardType) { }
    public static void LogCardOut(int value, string why, string where, string cardType) { }
    public static void LogLuckyWhell(string type, int value) { }
    public static void SetDeviceUID() { }

    private static void Tell(FirebaseLogType type, FirebaseLogSubType subType, object value) => Tell($"{type}", () => new() { [$"{subType}"] = value });

    private static void Tell(string name, Func<Dictionary<string, object>> parameters)
    {
        if (FireBaseRemote.IsReady) Outside.Try(() => Outside.Services.Analytics.LogEvent(name, parameters()));
    }
}
