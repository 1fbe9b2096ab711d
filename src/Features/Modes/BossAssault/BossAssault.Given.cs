namespace Quorvel.Game.Modes;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PopupMainBossAssault
{
    /// <summary>For developers: a run of five small, wounded bosses.</summary>
    public static void CreateDataTest()
    {
        var bosses = Enumerable.Range(1, AssaultRun.Stages)
            .Select(stage => new MiniDataBossAssault(Rng.Play.Range(0, stage < AssaultRun.Stages ? 3 : 2), 100 * stage, 100 * stage - 80, 100 * stage));
        WexoCacheGame.SetDataBossAssault(new DataBossAssault { miniDataBossAssaults = [.. bosses] }.ToString());
        WexoCacheGame.SetCurrentWaveBossAssault(0);
        WexoCacheGame.ClearAircraftUsed();
        WexoCacheGame.ClearListAircraftCanUse();
        WexoCacheGame.SetRewardResultBossAssault("");
    }
}

/// <summary>A bubble that lists what a box may hold. Its template says all of it; only the gallery shows it.</summary>
public sealed class PopupItemInfoBossAssault : Behaviour
{
    public static void SetData(ItemTypeEnum type) { }
}

public sealed partial class BossAssaultLevelManager
{
    public WaveCacheManager? waveCacheManager => levelManager.waveCacheManager;
}
