/*
 * Fills the caches of stars, passed levels, star chests, engines and the pilot in one run, then
 * starts the ticker and the count of the day's remaining time. The check for a first install comes
 * ahead of the loading.
 */
namespace Quorvel.Game.Save;

/// <summary>Runs before the first scene: what the first screens read is in memory when they come.</summary>
public static class DataLoader
{
    public static void LoadBeforeLoadScene()
    {
        World.Quitting += CacheGame.KillSendInApp;
        CacheGame.VerifyData();
        foreach (var difficulty in LogServerManager.LIST_LEVEL_DIFFICULTY)
        {
            CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Normal);
            CacheGame.LoadStar(difficulty, GameContext.LevelCampaignMode.Extra);
            CacheGame.LoadPassLevelExtra(difficulty);
            OrrinCacheGame.LoadStarChestClaimed(difficulty);
            OrrinCacheGame.LoadStarChestExtraClaimed(difficulty);
        }
        // Called to fill the cached list of each type; the array it returns is not needed.
        foreach (var type in Enum.GetValues<EngineTypeEnum>()) OrrinCacheGame.LoadEngine(type);
        QuibCacheGame.LoadPilot();
        SecondTicker.Start();
        TimeServer.CountTimeRemainDay();
        Log.Info("[early game load cache][stop]");
    }
}
