namespace Quorvel.Game.Save;

/// <summary>Chance rolls, what more squads cost, and tutorial notes that were shown.</summary>
public static partial class QuibCacheGame
{
    public const int GemUnlockSquad2 = 200;
    public const int GemUnlockSquad3 = 500;
    public const int WORL_START_FIRST_KILL_BOSS = 1;

    /// <summary>Takes the place of the saved squad on some levels; -1 leaves a part as saved.</summary>
    public static SquadData cacheSquad { get; set; } = new() { AircraftType = -1, LeftDroneType = -1, RightDroneType = -1, WingType = -1 };

    public static int GetTutorialLevel10() => AntiCheat.GetInt("TutorialLevel10");

    public static void SetTutorialLevel10(int value) => AntiCheat.SetInt("TutorialLevel10", value);

    public static int GetTutorialLevel25() => AntiCheat.GetInt("TutorialLevel25");

    public static void SetTutorialLevel25(int value) => AntiCheat.SetInt("TutorialLevel25", value);

    /// <summary>The highest level has a tutorial, and it is not done.</summary>
    public static bool CheckLevelTutorial()
    {
        var level = CacheGame.GetMaxLevel3Difficult();
        if (!NetworkUtil.IsConnectionAvailable(ignoreByRemoteConfig: true, showText: false) || !TutorialSheetSource.GetDictionary().ContainsKey(level))
            return false;
        if (AnticheatCache.GetStatusLevelTutorial() is [var last, var done, ..] && last == level) return done == 0;

        // A lesson that was left half way must not make this one begin in its middle.
        AnticheatCache.SetStepCacheTutorial(0);
        AnticheatCache.SetStatusLevelTutorial([level, 0]);
        return true;
    }

    /// <summary>A cell of a table that holds several things.</summary>
    public static string[] SplitStringExcel(string text) => text.Split('_');

    /// <summary>Enters the time of a won boss fight for the board of its world.</summary>
    public static void CSUpdateFirstKillByWorld(long time)
    {
        if (GameContext.CURRENTWORLD >= WORL_START_FIRST_KILL_BOSS)
            new CSFirstPlayerKillBossCampaign(GameContext.CURRENTWORLD, GameContext.DIFFICULT_CAMPAIGN, time).Tell();
    }
}
