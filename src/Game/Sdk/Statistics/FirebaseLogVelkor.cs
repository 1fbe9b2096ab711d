namespace Quorvel.Game.Sdk;

/// <summary>Names of levels and modes as statistics spell them, and moments of play that are announced but not recorded.</summary>
public static class FirebaseLogVelkor
{
    public const string PROPERTY_CURRENT_USER_STATUS = "CurrentLevel";
    public const string PROPERTY_MAX_LEVEL_STATUS = "MaxLevel";

    public static string FormatLevelName(string level) => GameContext.inSceneTutorial ? "Tutorial" : BattleContext.IsCampaign ? level : "000";

    public static string FormatModePlaying(string difficulty) => ModeRules.Now.LoggedAs ?? difficulty;

    public static int FormatModePlayingQuang(string? difficulty) => difficulty switch { "Normal" => 0, "Hard" => 1, "Hell" => 2, _ => 3 };

    public static void LogLevelStart() { }
    public static void LogLevelFail() { }
    public static void LogLevelComplete() { }
    public static void LogLevelCompleteLv5() { }
    public static void LogLevelCompleteLv10() { }
    public static void LogUserDead(string waveName) { }
    public static void LogTimeLoadAssetBundle(string time) { }
    public static void LogInappPurchase(string product, float value) { }
    public static void LogTimePlayLevel(int level, float time) { }
    public static void LogClickButton(string buttonName) { }
    public static void LogShowIntertitialStatus(string status) { }
    public static void LogOtherEvent(string eventName) { }
    public static void LogGoldIn(int value, string why, string where) { }
    public static void LogGoldOut(int value, string why, string where) { }
    public static void LogGemIn(int value, string why, string where) { }
    public static void LogGemOut(int value, string why, string where) { }
    public static void LogCardIn(int value, string why, string where) { }
    public static void LogCardOut(int value, string why, string where) { }
}
