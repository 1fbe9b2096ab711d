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

    // What is flown is read here by its older names; the page that offers a flight chooses it.
    public static ModeGamePlay modeGamePlay => Flight.Current.Mode;
    public static LevelCampaignMode levelCampaignMode => Flight.Current.Campaign;
    public static LevelCampaignType levelCampaignType => Flight.Current.Kind;
    public static DifficultModeEnum difficultModeEnum => Flight.Current.Difficulty;
    public static TypeEvent typeEvent => Flight.Current.Event;
    public static ClimbTowerRoomType climbTowerRoomType => Flight.Current.Room;
    public static TypeTryWingman typeTryWingman => Flight.Current.TriedSide;
    public static TypeOpenPopupFromTry typeOpenPopupFromTry => Flight.Current.Tried;

    public static TypeOpenSceneFromTry typeOpenSceneFromTry = TypeOpenSceneFromTry.NotShow;
    public static TypeShowBarFromScene typeShowBarFromScene = TypeShowBarFromScene.Home;

    /// <summary>A level runs: the save is not sent to the server meanwhile.</summary>
    public static bool isInGameCampaign;

    /// <summary>The server's settings have arrived.</summary>
    public static bool isLoadConfigdataComplete;

    /// <summary>A new level has opened: if a side mode did with it, the map celebrates that once.</summary>
    public static bool unlockMode;

    /// <summary>Power-ups picked up in the running level.</summary>
    public static int numItemPowerGet;

    /// <summary>World of a campaign level: seven levels a world, the last with its boss.</summary>
    public static int WorldOf(int level) => Math.Clamp((level + LevelsInWorld - 1) / LevelsInWorld, 1, TOTAL_WORLD);

    public static string FormatNumber(long number) => number.ToString("N0", CultureInfo.CurrentCulture);
}
