/*
 * Adds further members to two static classes: spellings of level and mode, two stored counters,
 * some events, and many methods with empty bodies. The events go through the private Tell of
 * QuorvelFirebaseLogger and the counters through its Save and Load, so the same rules hold here:
 * an event is dropped while the service is not ready, a counter is written in any case. A call to
 * an empty method leaves no trace, though its arguments are still worked out by the caller.
 */
namespace Quorvel.Game.Sdk;

// What these classes offer besides, and the game itself never calls.

public static partial class FirebaseLogVelkor
{
    public const string PROPERTY_CURRENT_USER_STATUS = "CurrentLevel";
    public const string PROPERTY_MAX_LEVEL_STATUS = "MaxLevel";

    /// <summary>
    /// The tutorial is asked first, so it wins even if the battle also counts as campaign. Outside
    /// both, the given level is ignored and "000" stands for it.
    /// </summary>
    public static string FormatLevelName(string level) => GameContext.inSceneTutorial ? "Tutorial" : BattleContext.IsCampaign ? level : "000";

    /// <summary>
    /// A mode with a name of its own for the log hides the difficulty; only where LoggedAs is null
    /// does the argument come through.
    /// </summary>
    public static string FormatModePlaying(string difficulty) => ModeRules.Now.LoggedAs ?? difficulty;

    /// <summary>
    /// The numbers agree with DifficultyLevel, where "Hell" is Hardest. The match is exact: "hard"
    /// in small letters, null and unknown words all give 3.
    /// </summary>
    public static int FormatModePlayingQuang(string? difficulty) => difficulty switch { "Normal" => 0, "Hard" => 1, "Hell" => 2, _ => 3 };
    public static void LogLevelFail() { }
    public static void LogLevelComplete() { }
    public static void LogLevelCompleteLv5() { }
    public static void LogLevelCompleteLv10() { }
    public static void LogTimeLoadAssetBundle(string time) { }
    public static void LogInappPurchase(string product, float value) { }
    public static void LogTimePlayLevel(int level, float time) { }
    public static void LogShowIntertitialStatus(string status) { }
    public static void LogGoldIn(int value, string why, string where) { }
    public static void LogGoldOut(int value, string why, string where) { }
    public static void LogGemIn(int value, string why, string where) { }
    public static void LogGemOut(int value, string why, string where) { }
    public static void LogCardIn(int value, string why, string where) { }
    public static void LogCardOut(int value, string why, string where) { }

    public static void LogUserDead(string waveName) { }
}

public static partial class QuorvelFirebaseLogger
{
    /// <summary>
    /// Each read and write goes to the stored preferences, so adding one to it is a load followed
    /// by a save, and the count outlasts the run.
    /// </summary>
    public static int InAppCount { get => Load("InAppCount"); set => Save("InAppCount", value); }

    public static int MaxLevelFailCount { get => Load("MaxLevelFailCount"); set => Save("MaxLevelFailCount", value); }
    public static void ClickBtnPremiumPack(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonPremiumPack, clicks);
    public static void ClickBtnStarterPack(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonStarterPack, clicks);
    public static void ClickBtnVipPack(int clicks) => Tell(FirebaseLogType.ButtonClick, FirebaseLogSubType.ButtonVipPack, clicks);
    /// <summary>
    /// The value is the present time, where the other events of type FinishEvent carry the player's
    /// code or a level.
    /// </summary>
    public static void FinisthTutorial() => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishTutorial, Time.RealNow);

    // Moments that the game announces and that are not recorded, on purpose.
    public static void ExtraGameStart(ExtraGameMode mode, DifficultyLevel difficulty, int level) { }
    public static void ExtraGameFail(ExtraGameMode mode, DifficultyLevel difficulty, int level) { }
    public static void ExtraGameComplete(ExtraGameMode mode, DifficultyLevel difficulty, int level) { }
    public static void ExtraGamePlayerDied(ExtraGameMode mode, DifficultyLevel difficulty, int level, string waveName) { }
    public static void LevelStart(DifficultyLevel difficulty, int level) { }
    public static void LevelFail(DifficultyLevel difficulty, int level) { }
    public static void InappPurchase(string productName, float value) { }
    public static void LogGoldIn(int value, string why, string where) { }
    public static void LogGoldOut(int value, string why, string where) { }
    public static void LogGemIn(int value, string why, string where) { }
    public static void LogGemOut(int value, string why, string where) { }
    /// <summary>
    /// Takes one more argument than its namesake in FirebaseLogVelkor, the kind of card, so the two
    /// cannot be exchanged without changing the call.
    /// </summary>
    public static void LogCardIn(int value, string why, string where, string cardType) { }
    public static void LogCardOut(int value, string why, string where, string cardType) { }
    public static void SetDeviceUID() { }

    /// <summary>
    /// Sends "FinishEvent" with the code under "FinishLevel10". FinishLevel(10) is another event,
    /// named "GamePlay_Pass_Lv10".
    /// </summary>
    public static void FinishLevel10() => Tell(FirebaseLogType.FinishEvent, FirebaseLogSubType.FinishLevel10, CachePvp.Code);

    public static void PlayerDied(DifficultyLevel difficulty, int level, string waveName) { }
}
