namespace Quorvel.Game.Kit;

/// <summary>What a battle asks about the game around it.</summary>
public static class BattleContext
{
    public static bool IsReplay => GameContext.CURRENTLEVEL < CacheGame.GetMaxLevel(GameContext.DIFFICULT_CAMPAIGN);

    public static bool IsCampaign => GameContext.modeGamePlay == GameContext.ModeGamePlay.Campaign;

    /// <summary>Coins of one enemy: at least, and below.</summary>
    public static (int Least, int Below) CoinDrop =>
        LevelCoinDropInGameSheetSource.GetDictionary().TryGetValue(GameContext.CURRENTLEVEL, out var row) ? (row.minDrop, row.maxDrop) : (0, 0);

    public static DataEnemyNewSheetSource? EnemyRow(string id) => DataEnemyNewSheetSource.GetDictionary().GetValueOrDefault(id);
}
