namespace Quorvel.Game.Save;

/// <summary>How far the player is on the map.</summary>
public static partial class CacheGame
{
    /// <summary>The next level to win in a difficulty: 1 for a new player.</summary>
    public static int GetMaxLevel(string difficulty) => AntiCheat.GetIntConverted(KeptText.Of("MaxLevel", difficulty), MaxLevelKey(difficulty), 1);

    public static void SetMaxLevel(string difficulty, int max) => AntiCheat.SetIntConverted(MaxLevelKey(difficulty), max);

    /// <summary>The highest level over the three difficulties; never below 1.</summary>
    public static int GetMaxLevel3Difficult()
    {
        var most = Math.Max(GetMaxLevel(GameContext.DIFFICULT_NOMAL),
            Math.Max(GetMaxLevel(GameContext.DIFFICULT_HARD), GetMaxLevel(GameContext.DIFFICULT_HELL)));
        SetMaxLevel3Difficult(most);
        return most;
    }

    /// <summary>Where the player's next new level is: the furthest of the difficulties that still have one, the easiest of equals.</summary>
    public static string GetDifficultOfNextLevel() =>
        LogServerManager.LIST_LEVEL_DIFFICULTY.Where(difficulty => GetMaxLevel(difficulty) <= GameContext.TOTAL_LEVEL).MaxBy(GetMaxLevel)
            ?? GameContext.DIFFICULT_NOMAL;

    public static void SetMaxLevel3Difficult(int max) => AntiCheat.SetIntConverted("CapDo_Lon_Nhat_3DoKho", max);

    /// <summary>The world of the highest level, not of the one being played.</summary>
    public static int GetCurrentWorld() => GameContext.WorldOf(GetMaxLevel3Difficult());

    /// <summary>The level being played, or last chosen.</summary>
    public static int GetCurrentLevel() => AntiCheat.GetIntConverted("CurentLevelPlay", "CapDoDangChoi", 1);

    public static void SetCurrentLevel(int level) => AntiCheat.SetIntConverted("CapDoDangChoi", level);

    public static string GetDifficultCampaign() => Prefs.GetText("SetDifficultCampaign", GameContext.DIFFICULT_NOMAL);

    public static void SetDifficultCampaign(string difficulty) => Prefs.SetText("SetDifficultCampaign", difficulty);

    /// <summary>Lost attempts: the more, the kinder the drops.</summary>
    public static int GetNumLoseInOneLevel(int level, string difficulty) =>
        AntiCheat.GetIntConverted(KeptText.Of("NumLoseToGetMaxItemPower_", level, difficulty), KeyOfLosses(level, difficulty));

    public static void SetNumLoseInOneLevel(int level, string difficulty, int count) =>
        AntiCheat.SetIntConverted(KeyOfLosses(level, difficulty), count);

    private static string KeyOfLosses(int level, string difficulty) => KeptText.Of("SoLanThua", level, KeptText.Of("1CapDo", difficulty));

    private static string MaxLevelKey(string difficulty) => KeptText.Of("CapDo_Lon_Nhat_Tung_DoKho", AntiCheat.GetString3Difficult(difficulty));
}
