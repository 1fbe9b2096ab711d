namespace Quorvel.Game.Save;

/// <summary>Boosters switched on for the next level, and what running ones do to drops. Nothing here outlives the program.</summary>
public static partial class CacheGameStatic
{
    /// <summary>What a running booster makes of a drop.</summary>
    public const int TimesOfBooster = 2;

    public static bool[] _enableBooster { get; } = new bool[4];

    public static bool[] _enableTimerBooster { get; } = new bool[4];

    /// <summary>No daily limit of gold.</summary>
    public static bool unlimitedGold => RoyaltyCache.IsSubscribedRoyaltyIce || isUnlimitedGoldByEvent;

    public static bool isUnlimitedGoldByEvent => IsRunning(PelloCacheGame.GetUnlimitedGoldEnd());

    public static float ratioGoldInGame => Ratio(PelloCacheGame.GetX2GoldTimeEnd());

    public static float ratioGemInGame => Ratio(PelloCacheGame.GetX2GemTimeEnd());

    public static float ratioCardInGame => Ratio(PelloCacheGame.GetX2CardTimeEnd());

    public static float ratioEnergyInGame => Ratio(PelloCacheGame.GetX2EnergyTimeEnd());

    public static void EnableBooster(BoosterType type) => _enableBooster[(int)type] = true;

    public static void DisableBooster(BoosterType type) => _enableBooster[(int)type] = false;

    public static bool IsBoosterActived(BoosterType type) => _enableBooster[(int)type];

    /// <summary>On by a running timer: the next level spends none.</summary>
    public static void EnableTimerBooster(BoosterType type) => _enableTimerBooster[(int)type] = true;

    public static void DisableTimerBooster(BoosterType type) => _enableTimerBooster[(int)type] = false;

    public static bool IsBoosterTimerActive(BoosterType type) => _enableTimerBooster[(int)type];

    private static float Ratio(long end) => IsRunning(end) ? TimesOfBooster : 1;

    // 0 is a booster that never ran.
    private static bool IsRunning(long end) => end > 0 && end >= TimeServer.totalSeconds;
}
