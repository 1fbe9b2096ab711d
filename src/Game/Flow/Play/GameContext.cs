using System.Globalization;

namespace Quorvel.Game.Flow;

public static partial class GameContext
{
    public const int TOTAL_LEVEL = 301;
    public const int maxStarPilot = 10;
    public const int levelRequiredLogData = 1;
    public const int EXPIRED_TIME_PREMIUM_PACK = 7;
    public const string DIFFICULT_NOMAL = "Normal";
    public const string DIFFICULT_HARD = "Hard";
    public const string DIFFICULT_HELL = "Hell";
    public const string LIFE = "Life", GOLD = "Gold", WINGMAN = "Wingman", POWER = "Power", QUANTITY = "Quantity", DROP_CHANCE = "DropChance", VALUE = "Value";
    public const string VALUE_ACHIEVEMENTS = "Value", TYPEGIFT_ACHIEVEMENTS = "TypeGift", NUMGIFT_ACHIEVEMENTS = "NumGift";
    public const int CALLING_BACKUP_TIMES = 1;
    public const int TOTAL_TYPE_ACHIEVEMENTS = 6;
    public const int TOTAL_TYPE_DAILYQUEST = 22;

    public static ModeGamePlay modeGamePlay = ModeGamePlay.Campaign;
    public static LevelCampaignMode levelCampaignMode = LevelCampaignMode.Normal;
    public static LevelCampaignType levelCampaignType = LevelCampaignType.Classic;
    public static string DIFFICULT_CAMPAIGN = DIFFICULT_NOMAL;
    public static DifficultModeEnum difficultModeEnum = DifficultModeEnum.Normal;
    public static TypeEvent typeEvent = TypeEvent.Summer;
    public static ClimbTowerRoomType climbTowerRoomType;
    public static TypeTryWingman typeTryWingman;
    public static TypeOpenSceneFromTry typeOpenSceneFromTry = TypeOpenSceneFromTry.NotShow;
    public static TypeOpenPopupFromTry typeOpenPopupFromTry;
    public static TypeShowBarFromScene typeShowBarFromScene = TypeShowBarFromScene.Home;

    /// <summary>A level runs: the save is not sent to the server meanwhile.</summary>
    public static bool isInGameCampaign;

    /// <summary>The server's settings have arrived.</summary>
    public static bool isLoadConfigdataComplete;

    /// <summary>The map celebrates the side mode that has just opened.</summary>
    public static bool unlockMode;

    /// <summary>Power-ups picked up in the running level.</summary>
    public static int numItemPowerGet;

    /// <summary>World of a campaign level: seven levels a world, the last with its boss.</summary>
    public static int WorldOf(int level) => Math.Clamp((level + LevelsInWorld - 1) / LevelsInWorld, 1, TOTAL_WORLD);

    public static string FormatNumber(long number) => number.ToString("N0", CultureInfo.CurrentCulture);

    public static string FormatNumber(decimal number) => number.ToString("N0", CultureInfo.CurrentCulture);

    public static string FormatNumber(float number) => number.ToString("N2", CultureInfo.CurrentCulture);
}
