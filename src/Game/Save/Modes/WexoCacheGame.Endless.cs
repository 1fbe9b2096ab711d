namespace Quorvel.Game.Save;

/// <summary>Records of the endless mode, and the counters that its quests read.</summary>
public static partial class WexoCacheGame
{
    public const int EndlessRunsWithGold = 3;

    /// <summary>Runs left today that still collect gold.</summary>
    public static int GetTimeCollectEndless() => Prefs.GetSecureInt("TimeCollectEndless", EndlessRunsWithGold);

    public static void SetTimeCollectEndless(int count) => Prefs.SetSecureInt("TimeCollectEndless", count);

    public static int GetHighestWaveEndless() => Prefs.GetSecureInt("HighestWaveEndless");

    /// <summary>Only a reset lowers it.</summary>
    public static void SetHighestWaveEndless(int wave, bool reset = false) =>
        Prefs.SetSecureInt("HighestWaveEndless", reset ? wave : Math.Max(wave, GetHighestWaveEndless()));

    public static int GetWavePassedLevelEndless() => Prefs.GetSecureInt("WavePassedLevelEndless");

    /// <summary>Only force lowers it.</summary>
    public static void SetWavePassedLevelEndless(int wave, bool force = false) =>
        Prefs.SetSecureInt("WavePassedLevelEndless", force ? wave : Math.Max(wave, GetWavePassedLevelEndless()));

    public static int GetNumberPlayLevelEndless() => Prefs.GetSecureInt("NumberPlayLevelEndless");

    public static void SetNumberPlayLevelEndless(int count) => Prefs.SetSecureInt("NumberPlayLevelEndless", count);

    public static int GetNumberEnemyKilled() => Prefs.GetSecureInt("NumberEnemyKilled");

    public static void SetNumberEnemyKilled(int count) => Prefs.SetSecureInt("NumberEnemyKilled", count);

    public static int GetNumberBossKilled() => Prefs.GetSecureInt("NumberBossKilled");

    public static void SetNumberBossKilled(int count) => Prefs.SetSecureInt("NumberBossKilled", count);

    public static int GetNumberUsedSkillAirCraft() => Prefs.GetSecureInt("NumberUsedSkillAirCraft");

    public static void SetNumberUsedSkillAirCraft(int count) => Prefs.SetSecureInt("NumberUsedSkillAirCraft", count);

    public static int GetCoinCollectEndless() => Prefs.GetSecureInt("CoinCollectEndless");

    public static void SetCoinCollectEndless(int count) => Prefs.SetSecureInt("CoinCollectEndless", count);

    public static int GetNumberAirCraftUsed(int type) => Prefs.GetSecureInt($"NumberAirCraftUsed_{type}");

    public static void SetNumberAirCraftUsed(int count, int type) => Prefs.SetSecureInt($"NumberAirCraftUsed_{type}", count);

    public static int GetNumberDroneUsed(int type) => Prefs.GetSecureInt($"NumberDroneUsed_{type}");

    public static void SetNumberDroneUsed(int count, int type) => Prefs.SetSecureInt($"NumberDroneUsed_{type}", count);

    public static int GetNumberWingUsed(int type) => Prefs.GetSecureInt($"NumberWingUsed_{type}");

    public static void SetNumberWingUsed(int count, int type) => Prefs.SetSecureInt($"NumberWingUsed_{type}", count);

    public static int GetNumberKill(EnemyEnum kind) => Prefs.GetSecureInt($"NumberKill_{(int)kind}");

    public static void SetNumberKill(EnemyEnum kind, int count) => Prefs.SetSecureInt($"NumberKill_{(int)kind}", count);
}
